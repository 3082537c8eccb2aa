/*
 * Joins `ToggleBase`, as a native radio, with the mark and texts from `RadioParts`. `isSelected`
 * is passed to both sides, to the input as `isChecked` and to the mark as its look, so that the
 * two agree.
 */
import { cx } from '#src/design-system/foundations/css.ts';
import { RadioParts } from './RadioParts.tsx';
import { focusRingClasses } from './rowStates.ts';
import { ToggleBase, type ToggleProps } from './ToggleBase.tsx';

export interface RadioProps extends ToggleProps {
  isSelected?: boolean;
}

/** A single radio, such as in a table row; the same `name` forms a group. For a list, use `ChoiceListRadio`. */
export function Radio({ isSelected, css, className, ...props }: RadioProps) {
  // A missing label counts as a hidden one, both here and for the texts below. The row then
  // shrinks to the mark, so the input covering it catches no presses in empty space.
  const style = props.isLabelHidden || !props.label ? { width: 'fit-content' as const, ...css } : css;
  const wrapper = RadioParts.getWrapperProps({ addWrapperClass: true, css: style });
  return (
    <ToggleBase {...props} type="radio" isChecked={isSelected} className={cx(wrapper.className, className)}>
      {({ id }) => (
        <RadioParts.Content
          {...props}
          id={id}
          isSelected={isSelected}
          focusRingClasses={focusRingClasses}
          isLabelHidden={props.isLabelHidden || !props.label}
        />
      )}
    </ToggleBase>
  );
}
Radio.displayName = 'Quorvel.DesignSystem.Radio';
