/*
 * Shows the lock screen themes as a row of picture cards that work as one radio group. The wrapper
 * holds the form's current theme and passes a new choice to `setValue`, while each card learns
 * from `useChoiceListItem` whether it is selected. The options come from the caller, but the value
 * belongs to the form of `SetupValues`, so the field must be rendered inside it.
 */
import type { LockScreenTheme } from '#src/accounts/wire.ts';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { ChoiceListWrapper } from '#src/design-system/choices/ChoiceListWrapper.tsx';
import { useChoiceListItem } from '#src/design-system/choices/useChoiceListItem.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ownFocusRingCss } from '#src/design-system/toggles/rowStates.ts';
import { ToggleInput } from '#src/design-system/toggles/ToggleInput.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { PIN_SWITCHING_FORM_FIELDS, type SetupValues } from './setupValues.ts';

const Fields = FormBinding.of<SetupValues>();

interface ThemeOption {
  value: LockScreenTheme;
  label: string;
  src: string;
}

/**
 * A basis of 0 and no minimum width give the cards equal widths, however long their labels are.
 */
const choice = css({ flex: '1 1 0', minWidth: '0', borderRadius: 'l', ...ownFocusRingCss });
/**
 * The fixed ratio reserves the height before the picture has loaded, so the row doesn't jump.
 */
const picture = css({ display: 'block', width: 'fullWidth', aspectRatio: '[8 / 5]', borderRadius: 'sm' });

function LockScreenThemeOption({ option: { value, label, src } }: { option: ThemeOption }) {
  // The name is given to the input itself, because the visible label is inside the part that is
  // hidden from screen readers.
  const { wrapperProps, inputProps, isSelected } = useChoiceListItem({
    value,
    inputType: 'radio',
    'aria-label': label,
  });
  // `className` comes after the spread and would replace the hook's own class, so `cx` joins the
  // two. The input stays outside the `aria-hidden` part, since an element that takes the focus
  // must not be hidden from screen readers.
  return (
    <div {...wrapperProps} className={cx(wrapperProps.className, choice)}>
      <SelectableCard isInteractive hasPressAnimation isSelected={isSelected}>
        <Flex aria-hidden direction="vertical" gap="100" padding="100">
          <img src={src} alt={`lockscreen-thumbnail-${value}`} className={picture} />
          <Text font="body-s-medium" align="center">
            {label}
          </Text>
        </Flex>
      </SelectableCard>
      <ToggleInput {...inputProps} />
    </div>
  );
}

export function LockScreenThemeField({ label, options }: { label: string; options: readonly ThemeOption[] }) {
  const { value, setValue } = Fields.useFormField(PIN_SWITCHING_FORM_FIELDS.LOCK_SCREEN_VARIANT);
  // An unset theme is passed as `null`, so the group starts without a selected card.
  return (
    <Flex direction="vertical" gap="150">
      <Text as="h2" font="header-xs-semibold">
        {label}
      </Text>
      <ChoiceListWrapper
        choiceType="single"
        name="status-display"
        aria-label={label}
        value={value ?? null}
        onChange={setValue}
      >
        <Flex gap="300">
          {options.map((option) => (
            <LockScreenThemeOption key={option.value} option={option} />
          ))}
        </Flex>
      </ChoiceListWrapper>
    </Flex>
  );
}
