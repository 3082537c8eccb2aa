/*
 * Frames several controls as one field, with a shared label, description and error around a
 * fieldset. The id made here ties the frame's label and status message to the fieldset, which
 * refers to either of them only while there is one to refer to.
 */
import { type ReactNode, useId } from 'react';
import { useFocusWithin } from 'react-aria/useFocusWithin';
import { FieldFrame } from '#src/design-system/fields/FieldFrame.tsx';
import { fieldLabelId, fieldStatusMessageId } from '#src/design-system/fields/fieldIds.ts';
import type { FieldOptions } from '#src/design-system/fields/useField.ts';
import { css } from '#src/design-system/foundations/css.ts';

export type FieldGroupProps = Pick<
  FieldOptions,
  'label' | 'isLabelHidden' | 'description' | 'error' | 'className' | 'qaType'
>;

const whole = css({ flexGrow: 1, minWidth: '0' });

/** Several controls for one value, below one label. */
export function FieldGroup({
  onBlur,
  children,
  ...props
}: FieldGroupProps & { onBlur: () => void; children: ReactNode }) {
  const id = useId();
  // Moving between two controls of the group isn't a blur. `onBlur` runs only when focus leaves
  // the fieldset altogether, so a half-finished value isn't treated as done.
  const { focusWithinProps } = useFocusWithin({ onBlurWithin: onBlur });
  const { label, isLabelHidden, description, error, className, qaType } = props;
  return (
    <FieldFrame
      id={id}
      label={label}
      isLabelHidden={isLabelHidden}
      description={description}
      error={error}
      className={className}
      qaType={qaType}
    >
      <fieldset
        className={whole}
        aria-labelledby={label ? fieldLabelId(id) : undefined}
        aria-describedby={error ? fieldStatusMessageId(id) : undefined}
        {...focusWithinProps}
      >
        {children}
      </fieldset>
    </FieldFrame>
  );
}
