/*
 * Draws a number field with a minus and a plus button, in one of two layouts. `StepperField` hands
 * the value and limits to `useStepperField` and gives the layout the resulting text and handlers,
 * together with two finished buttons. The layouts only decide where those buttons go. The field
 * shows the hook's text, which may be an unfinished draft, while the buttons judge their limits by
 * the caller's `value`.
 */
import type { ReactElement, Ref } from 'react';
import { MinusIcon } from '#src/design-icons/MinusIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { boxLook } from '#src/design-system/fields/inputLook.ts';
import type { TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { css, cx, type StyleObject } from '#src/design-system/foundations/css.ts';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import type { DecimalValue } from './decimalText.ts';
import { NumberField } from './NumberField.tsx';
import { type Bound, canStep, type StepperOptions, useStepperField } from './useStepperField.ts';

interface StepperButtonProps {
  onAction: () => void;
  value: DecimalValue;
  /** The limit in this button's direction. */
  bound: Bound;
  isIncrease?: boolean;
  disabled?: boolean;
  qaType?: string;
  ref?: Ref<HTMLElement>;
}

/**
 * Disables itself at its limit, using the same `canStep` check that the hook repeats before it
 * steps. With a value of 5 and a maximum of 5, 5 < 5 is false and the plus button is disabled,
 * while minus with a minimum of 0 still works because 5 > 0.
 */
function StepperButton({ value, bound, isIncrease = false, disabled, ...rest }: StepperButtonProps) {
  const { increase, decrease } = useDSTexts().StepperField;
  return (
    <NumberField.Prefix
      noFocus
      css={isIncrease ? { paddingInlineStart: '0', paddingInlineEnd: '75' } : { paddingInlineStart: '75' }}
    >
      <Button
        {...rest}
        variant="tertiary"
        isLabelHidden
        isCompact
        icon={isIncrease ? PlusIcon : MinusIcon}
        isDisabled={disabled || !canStep(value, bound, isIncrease)}
      >
        {isIncrease ? increase : decrease}
      </Button>
    </NumberField.Prefix>
  );
}
StepperButton.displayName = 'Quorvel.DesignSystem.StepperField.Button';

/**
 * What both layouts accept: the field's own properties plus the two buttons, already wired up.
 */
type FormProps = TextFieldProps & { decrease: ReactElement; increase: ReactElement };

const CENTRED: StyleObject = {
  minWidth: '400',
  paddingInline: '50',
  textStyle: 'body.s.semibold',
  textAlign: 'center',
};

/**
 * The field's properties are spread last, so a `prefix`, `suffix` or `inputCss` among them
 * replaces the one set here, and with it a button.
 */
const Compact = ({ decrease, increase, ...field }: FormProps) => (
  <NumberField inputCss={CENTRED} prefix={decrease} suffix={increase} {...field} />
);
Compact.displayName = 'Quorvel.DesignSystem.StepperField.Compact';

const pair = css({ flex: 'none', gap: '50' });

function WithInput({ decrease, increase, ...field }: FormProps) {
  // The buttons sit in a box of their own beside the input. It takes its look from the field's
  // size and disabled state so that the two match.
  const buttons = (
    <div className={cx(boxLook({ size: field.size, isDisabled: field.disabled }), pair)}>
      {decrease}
      {increase}
    </div>
  );
  return <NumberField inputCss={{ minWidth: '400' }} fieldSuffix={buttons} {...field} />;
}
WithInput.displayName = 'Quorvel.DesignSystem.StepperField.WithInput';

/**
 * The width comes from a custom property that `StepperField` sets in `style`, so the rule itself
 * can stay constant while the width varies per field. Without `flexGrow: 0` a flex row could
 * stretch the field beyond it.
 */
const FIXED_WIDTH: StyleObject = { inlineSize: '[var(--stepper-width)]', flexGrow: 0 };

export interface StepperFieldProps
  extends StepperOptions, Omit<TextFieldProps, keyof StepperOptions | 'type'> {
  /** "compact" has the buttons inside the field, on either side of the number. */
  type?: 'compact' | 'withInput';
  /**
   * A CSS length, such as "120px". If it is left out, the field gets neither the fixed inline size
   * nor the ban on growing.
   */
  fixedWidth?: string;
}

/** A number that can be typed, or changed in steps of one. */
export function StepperField({
  type,
  value,
  onChange,
  onBlur,
  min,
  max,
  allowEmpty,
  precision,
  fixedWidth,
  css: look,
  style,
  ...field
}: StepperFieldProps) {
  // With a minimum of 1, typing "0" reports "1". Once the caller returns that, the field still
  // shows "0", but the buttons compare 1 with the minimum, so minus is disabled.
  const stepper = useStepperField({ value, onChange, onBlur, min, max, allowEmpty, precision });
  const { disabled, qaType } = field;
  const qaOf = (side: string) => getQaId(`${qaType}-${side}`, qaType);
  // Leaving out `type` gives the layout with separate buttons. Both candidates are defined at
  // module level: a component created during render would be a new type each time, and the input
  // would be mounted again and lose its focus.
  const Form = type === 'compact' ? Compact : WithInput;
  // The caller's `css` and `style` are spread after the defaults, so they win over the fixed width
  // where they set the same property.
  return (
    <Form
      {...field}
      value={stepper.text}
      onChange={stepper.handleChange}
      onBlur={stepper.handleBlur}
      css={fixedWidth ? { ...FIXED_WIDTH, ...look } : look}
      style={{ '--stepper-width': fixedWidth, ...style }}
      decrease={
        <StepperButton
          value={value}
          disabled={disabled}
          bound={min}
          qaType={qaOf('decrease')}
          onAction={stepper.handleDecrease}
        />
      }
      increase={
        <StepperButton
          value={value}
          disabled={disabled}
          isIncrease
          bound={max}
          qaType={qaOf('increase')}
          onAction={stepper.handleIncrease}
        />
      }
    />
  );
}
StepperField.displayName = 'Quorvel.DesignSystem.StepperField';
StepperField.Compact = Compact;
StepperField.WithInput = WithInput;
StepperField.Button = StepperButton;
