/*
 * Translates the older `checked` and `disabled` props into the names of the design system's
 * toggles and sends `qaType` to the input. Other props are spread last, so a design-system prop
 * given directly wins over its older counterpart.
 */
import type { MouseEventHandler } from 'react';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Radio as DSRadio, type RadioProps } from '#src/design-system/toggles/Radio.tsx';
import { Switch as DSSwitch, type SwitchProps } from '#src/design-system/toggles/Switch.tsx';

interface OlderState {
  checked?: boolean;
  disabled?: boolean;
}

/**
 * While disabled, the radio is not given the caller's click handler.
 */
export const Radio = ({
  checked,
  disabled,
  qaType,
  onClick,
  ...rest
}: RadioProps & OlderState & { onClick?: MouseEventHandler }) => (
  <DSRadio
    isSelected={checked}
    isDisabled={disabled}
    inputQaType={qaType}
    onClick={disabled ? undefined : onClick}
    {...rest}
  />
);
Radio.displayName = 'Quorvel.Radio';

const frame = css({ position: 'relative', display: 'inline-flex' });
/**
 * The lock lies on top of the switch, so it has to let the pointer through to it.
 */
const inKnob = css({
  position: 'absolute',
  top: '75',
  insetInlineStart: '75',
  display: 'flex',
  pointerEvents: 'none',
});
/**
 * Shifts the lock to where the knob is when switched on. It follows `checked`, so a locked switch
 * should get its state through that prop.
 */
const inMovedKnob = css({ marginInlineStart: '200' });

/** It has no label of its own: name it with `aria-label`. */
export const Switch = ({
  checked,
  disabled,
  locked,
  className,
  qaType,
  ...rest
}: SwitchProps & OlderState & { locked?: boolean }) => (
  <div className={cx(frame, className)}>
    <DSSwitch
      isLabelHidden
      isSelected={checked}
      isDisabled={disabled || locked}
      inputQaType={qaType}
      css={{ gap: '0' }}
      {...rest}
    />
    {locked && (
      <span className={cx(inKnob, checked && inMovedKnob)}>
        <LockIcon size="xs" color="accent" />
      </span>
    )}
  </div>
);
Switch.displayName = 'Quorvel.Switch';

/**
 * Variant and compact size are defaults that a caller can override.
 */
export const PlainActionButton = (props: ButtonProps) => <Button variant="tertiary" isCompact {...props} />;
