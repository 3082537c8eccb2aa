import { useState } from 'react';
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { TIMESHEET_MODAL_PATHS } from '#src/team/paths.ts';
import { readProviderSettings } from '#src/team/timesheet-settings/providerSettings.ts';
import { refusedDistance } from '#src/team/timesheets/timesheetErrors.ts';
import { type Coordinates, useCoordinates } from './useCoordinates.ts';

type ClockActionKind = 'CLOCK_IN' | 'CLOCK_OUT' | 'START_BREAK' | 'END_BREAK';

/** Empty if the business doesn't check positions. */
export type ClockPosition = Partial<Coordinates>;

/** Thrown if a clock action couldn't be carried out and a modal has said why. */
export class ClockActionStopped extends Error {}

/** The action that was pressed while the position was missing. "Check again" repeats it. */
let waiting: (() => Promise<unknown>) | undefined;

export function takeWaitingClockAction() {
  const action = waiting;
  waiting = undefined;
  return action;
}

function stopWith(modal: string, locationId: string, userState?: object): never {
  navigateTo(getModalRouteUrl(`${modal}/:locationId`)({ locationId }), { userState });
  throw new ClockActionStopped();
}

/** Adds the device's position to a clock action, if the business requires it. */
export function useGeolocationCheck(locationId: string) {
  const { requestCoords, requestPermission } = useCoordinates();
  /** The action that is waiting for the position. */
  const [geolocationLoadingState, setLoadingState] = useState<ClockActionKind>();

  async function locate(kind: ClockActionKind): Promise<ClockPosition> {
    if (!(await readProviderSettings()).proximityControl) return {};
    setLoadingState(kind);
    // Not every browser reports its permissions. Requesting the position shows whether it is allowed.
    const permission = await requestPermission().catch(() => undefined);
    const position = permission?.location === 'denied' ? null : (await requestCoords()).value;
    setLoadingState(undefined);
    return position ?? stopWith(TIMESHEET_MODAL_PATHS.LOCATION_REQUIRED, locationId);
  }

  const executeWithGeolocationCheck = <Arguments extends unknown[]>(
    action: (...args: [...Arguments, ClockPosition]) => Promise<unknown>,
    kind: ClockActionKind,
  ) =>
    async function run(...args: Arguments) {
      waiting = () => run(...args);
      const position = await locate(kind);
      waiting = undefined;
      try {
        await action(...args, position);
      } catch (error) {
        const distanceMeters = refusedDistance(error);
        if (distanceMeters === undefined) throw error;
        stopWith(TIMESHEET_MODAL_PATHS.OUTSIDE_LOCATION, locationId, { distanceMeters });
      }
    };

  return { executeWithGeolocationCheck, geolocationLoadingState };
}
