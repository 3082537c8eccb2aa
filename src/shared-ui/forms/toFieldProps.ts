import type { ReactNode, Ref } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { gridLayoutItemClasses } from '#src/design-system/layout/GridLayout.tsx';
import type { FieldBinding } from './withFormField.tsx';

interface FieldPlacement {
  /** How many of the twelve columns of a `FieldsGridWrapper` it spans; by default all. */
  gridColspan?: number;
  gridColspanMobile?: number;
  gridColspanTablet?: number;
  gridColspanDesktop?: number;
  className?: string;
  disabled?: boolean;
  isDisabled?: boolean;
  description?: ReactNode;
  /** Has no effect: bound fields never have a margin. */
  noMargin?: boolean;
}

/** The form properties of a control with the properties `Props`. */
export type Bound<Props, Value = string> = Omit<Props, keyof FieldBinding> &
  FieldBinding<Value> &
  FieldPlacement;

type Given = FieldPlacement & {
  hasError?: boolean;
  error?: ReactNode;
  helperText?: ReactNode;
  selfRef?: Ref<HTMLInputElement>;
};

/** Converts a form binding to the properties of the design system's fields. */
export function toFieldProps<Props extends Given>({
  gridColspan: colspan,
  gridColspanMobile: colspanMobile,
  gridColspanTablet: colspanTablet,
  gridColspanDesktop: colspanDesktop,
  className,
  isDisabled,
  disabled = isDisabled,
  noMargin: _noMargin,
  hasError,
  error,
  helperText,
  description = hasError ? undefined : helperText,
  selfRef,
  ...rest
}: Props) {
  return {
    ...rest,
    ref: selfRef,
    disabled,
    description,
    // Nobody could correct a disabled field.
    error: disabled ? undefined : error,
    className: cx(
      gridLayoutItemClasses({ colspan, colspanMobile, colspanTablet, colspanDesktop }),
      className,
    ),
  };
}

/** Keeps an input controlled even while it has no value. */
export function toTextProps<Props extends Given & { value?: string | number | null }>(props: Props) {
  return { ...toFieldProps(props), value: props.value ?? '' };
}

/** For checkboxes, switches and groups of them. */
export function toChoiceProps<Props extends Given>(props: Props) {
  const { disabled, ref: _ref, ...rest } = toFieldProps(props);
  return { ...rest, isDisabled: disabled };
}
