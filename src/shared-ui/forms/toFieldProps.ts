import type { ReactNode, Ref } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { gridLayoutItemClasses } from '#src/design-system/layout/GridLayout.tsx';
import type { FieldBinding } from './withFormField.tsx';

export interface FieldPlacement {
  /** Of the twelve columns of a `FieldsGridWrapper`; all of them unless given. */
  gridColspan?: number;
  gridColspanMobile?: number;
  gridColspanTablet?: number;
  gridColspanDesktop?: number;
  className?: string;
  disabled?: boolean;
  isDisabled?: boolean;
  description?: ReactNode;
  /** Bound fields have no margin anyway. */
  noMargin?: boolean;
}

/** The properties of a control that stands for `Props` in a form. */
export type Bound<Props, Value = string> = Omit<Props, keyof FieldBinding> &
  FieldBinding<Value> &
  FieldPlacement;

type Given = FieldPlacement & {
  hasError?: boolean;
  error?: ReactNode;
  helperText?: ReactNode;
  selfRef?: Ref<HTMLInputElement>;
};

/** A binding in the words of the design system's fields. */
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
    // Nobody could mend it.
    error: disabled ? undefined : error,
    className: cx(
      gridLayoutItemClasses({ colspan, colspanMobile, colspanTablet, colspanDesktop }),
      className,
    ),
  };
}

/** An input keeps to the form's value even while there is none. */
export function toTextProps<Props extends Given & { value?: string | number | null }>(props: Props) {
  return { ...toFieldProps(props), value: props.value ?? '' };
}

/** For boxes, switches and groups of them. */
export function toChoiceProps<Props extends Given>(props: Props) {
  const { disabled, ref: _ref, ...rest } = toFieldProps(props);
  return { ...rest, isDisabled: disabled };
}
