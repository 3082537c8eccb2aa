/*
 * Converts between the stored configuration, the values that the setup form edits and the input
 * for the server. The duration is text in the form and a number of seconds on the other two sides.
 * Team members arrive as ids, become a row selection, and leave either as everybody or as ids
 * again.
 */
import type { LockScreenTheme } from '#src/accounts/wire.ts';
import { chosenIdsOf, type Team } from '#src/settings/shared/teamSelection.ts';
import { n__ } from '#src/settings/texts.ts';
import {
  EMPTY_ROWS_CONFIG,
  isEverythingSelected,
  type RowsConfig,
} from '#src/shared-ui/row-selection/rowsConfig.ts';
import type { PinSwitchingConfig, PinSwitchingInput } from './pinSwitchingSettings.ts';

/**
 * `satisfies` ties these names to `SetupValues`, so renaming a field there without changing it
 * here is a type error.
 */
export const PIN_SWITCHING_FORM_FIELDS = {
  AUTOMATICALLY_LOCK_SCREEN_AFTER_CHECKOUT: 'lockAfterCheckout',
  AUTOMATICALLY_LOCK_SCREEN_WHEN_INACTIVE: 'lockWhenInactive',
  AUTOMATICALLY_LOCK_SCREEN_WHEN_INACTIVE_DURATION_IN_SECONDS: 'seconds',
  LOCK_SCREEN_VARIANT: 'lockScreenTheme',
  SELECTED_TEAM_MEMBERS: 'teamMembers',
} as const satisfies Record<string, keyof SetupValues>;

export interface SetupValues {
  lockAfterCheckout: boolean;
  lockWhenInactive: boolean;
  /**
   * Seconds as text, or undefined if the stored configuration has no timeout.
   */
  seconds: string | undefined;
  lockScreenTheme: LockScreenTheme;
  teamMembers: RowsConfig;
}

export const LOCK_DURATIONS = [30, 60, 120, 300, 600];
export const DEFAULT_LOCK_DURATION = '300';

const DEFAULT_VALUES: SetupValues = {
  lockAfterCheckout: false,
  lockWhenInactive: true,
  seconds: DEFAULT_LOCK_DURATION,
  lockScreenTheme: 'LIGHT',
  teamMembers: EMPTY_ROWS_CONFIG,
};

export function toPinSwitchingFormValues(config: PinSwitchingConfig | null | undefined): SetupValues {
  // This is the shared constant and not a copy, so it must not be changed in place.
  if (!config) return DEFAULT_VALUES;
  return {
    lockAfterCheckout: config.lockAfterCheckout,
    lockWhenInactive: config.lockWhenInactive,
    seconds: config.lockWhenInactiveTimeout?.toString(),
    lockScreenTheme: config.lockScreenTheme,
    teamMembers: { ...EMPTY_ROWS_CONFIG, included: config.enabledEmployeeIds ?? [] },
  };
}

/** The server knows no exclusions: "all but one" goes out as ids. */
export function toPinSwitchingInput(
  { teamMembers, seconds, ...lock }: SetupValues,
  team: Team,
): PinSwitchingInput {
  // `enabled` is set here, so finishing the setup also turns on a configuration that was disabled.
  // The duration goes out even when the inactivity lock is off.
  return {
    ...lock,
    enabled: true,
    lockWhenInactiveTimeout: Number(seconds || DEFAULT_LOCK_DURATION),
    selector: isEverythingSelected(teamMembers)
      ? { allEmployeesSelected: true }
      : { allEmployeesSelected: false, employeeIds: chosenIdsOf(teamMembers, team) },
  };
}

export function formatLockDuration(secondsCount: number): string {
  // 300 gives 5 minutes, but 90 gives 1.5 and stays in seconds. The lower bound matters for 0,
  // which is a whole number too and would otherwise read as 0 minutes.
  const minutesCount = secondsCount / 60;
  return minutesCount >= 1 && Number.isInteger(minutesCount)
    ? n__('%{minutesCount} minute', '%{minutesCount} minutes', minutesCount, { minutesCount })
    : n__('%{secondsCount} second', '%{secondsCount} seconds', secondsCount, { secondsCount });
}
