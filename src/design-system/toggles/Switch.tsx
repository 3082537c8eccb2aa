/*
 * Draws a switch row from `ToggleBase` and `switchParts`. The wrapper's layout follows the
 * position and the disabled flag, and `isSelected` goes both to the native input and to the drawn
 * track.
 */
import { cx, mergeStyles } from '#src/design-system/foundations/css.ts';
import { switchParts, type SwitchPosition } from './switchParts.tsx';
import { ToggleBase, type ToggleProps } from './ToggleBase.tsx';

export interface SwitchProps extends ToggleProps {
  isSelected?: boolean;
  switchPosition?: SwitchPosition;
}

/** Turns something on or off. */
export function Switch({ isSelected, switchPosition, css, className, ...props }: SwitchProps) {
  // This style is merged first, so the narrow width for a hidden label and then the caller's `css`
  // can override it.
  const wrapper = switchParts.getWrapperProps({ switchPosition, isDisabled: props.isDisabled });
  return (
    <ToggleBase
      {...props}
      type="switch"
      isChecked={isSelected}
      className={cx(wrapper.className, className)}
      css={mergeStyles(wrapper.css, props.isLabelHidden && { width: 'fit-content' }, css)}
    >
      {(drawing) => <switchParts.Content {...props} {...drawing} isSelected={isSelected} />}
    </ToggleBase>
  );
}
Switch.displayName = 'Quorvel.DesignSystem.Switch';
