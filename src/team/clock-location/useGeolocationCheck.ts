import { useState } from 'react';
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { TIMESHEET_MODAL_PATHS } from '#src/team/paths.ts';
import { readProviderSettings } from '#src/team/timesheet-settings/providerSettings.ts';
import { refusedDistance } from '#src/team/timesheets/timesheetErrors.ts';
import { type Coordinates, useCoordinates } from './useCoordinates.ts';

export type ClockActionKind = 'CLOCK_IN' | 'CLOCK_OUT' | 'START_BREAK' | 'END_BREAK';

/** Empty where it doesn't count. */
export type ClockPosition = Partial<Coordinates>;

/** A clock action has not been done, and a modal says why. */
export class ClockActionStopped extends Error {}

/** What was pressed before the position was missing. "Check again" does it. */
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

/** Puts the device's position into a clock action where the business wants to know it. */
export function useGeolocationCheck(locationId: string) {
  const { requestCoords, requestPermission } = useCoordinates();
  /** What waits for the position. */
  const [geolocationLoadingState, setLoadingState] = useState<ClockActionKind>();

  async function locate(kind: ClockActionKind): Promise<ClockPosition> {
    if (!(await readProviderSettings()).proximityControl) return {};
    setLoadingState(kind);
    // Not every browser tells what is allowed. Asking for the position shows it.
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
