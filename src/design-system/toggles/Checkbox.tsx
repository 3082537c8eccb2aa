/*
 * Draws a checkbox row by joining two parts: `ToggleBase` brings the row and its native input,
 * `CheckboxParts` the visible box and texts. The base calls back with the `id` and the focus ring,
 * which are passed on to the drawing.
 */
import { cx } from '#src/design-system/foundations/css.ts';
import { CheckboxParts } from './CheckboxParts.tsx';
import { ToggleBase, type ToggleProps } from './ToggleBase.tsx';

export interface CheckboxProps extends ToggleProps {
  isChecked?: boolean;
  /** Whether some but not all of the things it controls are selected. */
  isIndeterminate?: boolean;
}

export function Checkbox({ css, className, ...props }: CheckboxProps) {
  // The invisible input covers the whole row, so without a visible label the row shrinks to the
  // box and presses beside it do nothing. The caller's `css` comes last and can still set another
  // width.
  const style = props.isLabelHidden ? { width: 'fit-content' as const, ...css } : css;
  const wrapper = CheckboxParts.getWrapperProps({ addWrapperClass: true, css: style });
  return (
    <ToggleBase {...props} className={cx(wrapper.className, className)}>
      {(drawing) => <CheckboxParts.Content {...props} {...drawing} />}
    </ToggleBase>
  );
}
Checkbox.displayName = 'Quorvel.DesignSystem.Checkbox';
