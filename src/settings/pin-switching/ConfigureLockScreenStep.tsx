/*
 * Renders the setup step that chooses the lock screen's theme and when a device locks. It keeps no
 * state of its own: the fields read and write the surrounding form of `SetupValues`, so the step
 * works only inside that form. The duration shows only while locking on inactivity is on, and the
 * checkout switch only while its flag is on. The preview takes its theme from the form as well, so
 * it shows a choice that isn't saved yet.
 */
import { LOCK_SCREEN_THEMES } from '#src/accounts/lock-screen/lockScreenThemes.ts';
import { PIN_SWITCHING_FLAGS } from '#src/accounts/pin-switching/pinSwitchingFlags.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LockScreenPreviewModal } from './LockScreenPreviewModal.tsx';
import { LockScreenThemeField } from './LockScreenThemeField.tsx';
import { SetupStepFrame } from './SetupStepFrame.tsx';
import {
  DEFAULT_LOCK_DURATION,
  formatLockDuration,
  LOCK_DURATIONS,
  PIN_SWITCHING_FORM_FIELDS as NAMES,
  type SetupValues,
} from './setupValues.ts';

const Fields = FormBinding.of<SetupValues>();

function LockDurationSelect() {
  // The default is only shown here. The form gets a duration once somebody picks one.
  const { value = DEFAULT_LOCK_DURATION, setValue } = Fields.useFormField(
    NAMES.AUTOMATICALLY_LOCK_SCREEN_WHEN_INACTIVE_DURATION_IN_SECONDS,
  );
  // Adds the current duration to the offered ones, so that a saved value outside the list can
  // still be shown as selected. The set drops it if it's already there. If 60 and 300 were offered
  // and 120 is saved, the select lists 60, 120 and 300. The compare function is needed because the
  // default sort goes by text and would put 120 before 60.
  const durations = [...new Set([...LOCK_DURATIONS, Number(value)])].toSorted((a, b) => a - b);
  // Option values are strings, so a picked duration reaches the form as a string. This is why the
  // list above converts the value with `Number`.
  return (
    <Select label={__('Lock after')} value={value} onChange={({ target }) => setValue(target.value)}>
      {durations.map((seconds) => (
        <Select.Option key={seconds} value={String(seconds)}>
          {formatLockDuration(seconds)}
        </Select.Option>
      ))}
    </Select>
  );
}

export function ConfigureLockScreenStep() {
  const { values } = Fields.useFormContext();
  // Decides only whether the switch is shown. Hiding it leaves the form's value as it is.
  const offersLockAfterCheckout = useFlag(PIN_SWITCHING_FLAGS.FANTROS_LOCK_SCREEN_AFTER_CHECKOUT_ENABLED);
  // Turns the themes into the options that `LockScreenThemeField` expects. The names are called
  // during rendering, so they come out translated.
  const themes = Object.values(LOCK_SCREEN_THEMES).map(({ value, name, thumbnailSrc }) => ({
    value,
    label: name(),
    src: thumbnailSrc,
  }));
  // The modal's route is rendered along with the step, so the preview button has something to
  // open, and the form stays mounted behind it.
  return (
    <SetupStepFrame
      title={__('Configure lock screen')}
      subtitle={__('Choose when shared devices lock, and what their lock screen looks like.')}
    >
      <Flex direction="vertical" gap="400">
        <Flex direction="vertical" gap="200">
          <LockScreenThemeField label={__('Theme')} options={themes} />
          <Button
            variant="secondary"
            shape="pill"
            icon={EyeIcon}
            iconPosition="left"
            css={{ alignSelf: 'flex-start' }}
            onAction={() => LockScreenPreviewModal.navigateTo()}
          >
            {__('Preview')}
          </Button>
        </Flex>
        <Flex direction="vertical" gap="250">
          <Text as="h2" font="header-xs-semibold">
            {__('Automatic lock')}
          </Text>
          <Fields.SwitchField
            name={NAMES.AUTOMATICALLY_LOCK_SCREEN_WHEN_INACTIVE}
            label={__('Lock when inactive')}
            description={__('You’ll see a warning 5 seconds before the screen locks.')}
          />
          {values.lockWhenInactive && <LockDurationSelect />}
          {offersLockAfterCheckout && (
            <Fields.SwitchField
              name={NAMES.AUTOMATICALLY_LOCK_SCREEN_AFTER_CHECKOUT}
              label={__('Lock after checkout')}
              description={__('The next sale starts with a PIN, so it’s recorded under the right name.')}
            />
          )}
        </Flex>
      </Flex>
      <LockScreenPreviewModal.Route theme={values.lockScreenTheme} />
    </SetupStepFrame>
  );
}
