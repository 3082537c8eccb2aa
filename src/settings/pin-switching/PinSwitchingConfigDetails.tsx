/*
 * Shows a lock configuration as a list of titled details. The settings page passes in the
 * configuration it has loaded, and the summary step of the setup passes in unsaved form values, so
 * both describe the lock in the same words. The page also borrows the QA ids from here, and the
 * summary borrows the counting text.
 */
import { LOCK_SCREEN_THEMES } from '#src/accounts/lock-screen/lockScreenThemes.ts';
import { PIN_SWITCHING_FLAGS } from '#src/accounts/pin-switching/pinSwitchingFlags.ts';
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { __, n__ } from '#src/settings/texts.ts';
import type { PinSwitchingConfig } from './pinSwitchingSettings.ts';
import { formatLockDuration } from './setupValues.ts';

export const PIN_SETTINGS_CARD_QA = {
  STATUS: 'status',
  SET_UP_BUTTON: 'set-up-button',
  ENABLE_DISABLE_BUTTON: 'enable-disable-button',
  EDIT_BUTTON: 'edit-button',
  CONFIG_DETAIL: 'config-detail',
} as const;

type LockConfig = Pick<
  PinSwitchingConfig,
  'lockScreenTheme' | 'lockWhenInactive' | 'lockWhenInactiveTimeout' | 'lockAfterCheckout'
>;

export const countTeamMembers = (count: number) =>
  n__('%{count} team member', '%{count} team members', count);

/** With `numEmployeesEnabled` it also tells who has a PIN. */
export function PinSwitchingConfigDetails({
  config,
}: {
  config: LockConfig & { numEmployeesEnabled?: number };
}) {
  const offersLockAfterCheckout = useFlag(PIN_SWITCHING_FLAGS.FANTROS_LOCK_SCREEN_AFTER_CHECKOUT_ENABLED);
  // Stays falsy when the lock is off, even if a timeout is still stored, and also when the timeout
  // is null or 0. The row then reads Off. With the lock on and 300 stored, it reads 5 minutes.
  const timeout = config.lockWhenInactive && config.lockWhenInactiveTimeout;
  // A row that doesn't apply is `false` and gets filtered out. The count is compared with
  // undefined, so 0 still gives a row.
  const details = [
    config.numEmployeesEnabled !== undefined && [
      __('PIN codes'),
      countTeamMembers(config.numEmployeesEnabled),
    ],
    [__('Theme'), LOCK_SCREEN_THEMES[config.lockScreenTheme].name()],
    [__('Lock when inactive'), timeout ? formatLockDuration(timeout) : __('Off')],
    offersLockAfterCheckout && [__('Lock after checkout'), config.lockAfterCheckout ? __('On') : __('Off')],
    [
      __('Keyboard shortcut to lock'),
      deviceDetails.osDetails.isMacOs() ? 'Cmd + Ctrl + L' : 'Shift + Ctrl + L',
    ],
  ].filter((detail) => detail !== false);

  // The titles serve as keys, so two rows must not share one.
  return (
    <DescriptionList>
      {details.map(([title, description]) => (
        <DescriptionList.Item
          key={title}
          colspan={{ default: 12, tablet: 6 }}
          direction="column"
          qaType={PIN_SETTINGS_CARD_QA.CONFIG_DETAIL}
          title={title}
          description={description}
        />
      ))}
    </DescriptionList>
  );
}
