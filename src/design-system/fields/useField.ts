import { type ReactNode, useId } from 'react';
import type { CommonProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';
import { counterText, fieldCounterId, fieldDescriptionId, fieldStatusMessageId } from './fieldIds.ts';
import type { FieldLabelOptions } from './FieldLabel.tsx';

/** The properties of every field. Style properties (`css`, class names, styles) go to its outer element. */
export interface FieldOptions extends FieldLabelOptions, CommonProps {
  /** The input gets "input-<id>". */
  id?: string;
  label?: ReactNode;
  description?: ReactNode;
  error?: ReactNode;
  /** Shows the error look without a text, for errors that are explained elsewhere. */
  isError?: boolean;
  success?: ReactNode;
  /** Shown beside the input's box. */
  fieldSuffix?: ReactNode;
  /** Counts the characters against `maxLength`. */
  showCounter?: boolean;
  /** A counter with the caller's own text. */
  getCounterText?: (value: string, maxLength?: number) => string;
}

interface ControlOptions {
  name?: string;
  value?: unknown;
  maxLength?: number;
  'aria-describedby'?: string;
}

/** Splits a field's properties into those of its `FieldFrame` and those of its control, and connects the two. */
export function useField<Props extends FieldOptions & ControlOptions>(props: Props) {
  const generatedId = useId();
  const {
    id = generatedId,
    qaType = props.name,
    label,
    isLabelHidden,
    isRequired,
    showRequiredHint,
    description,
    error,
    isError: looksFailed,
    success,
    fieldSuffix,
    showCounter,
    getCounterText = showCounter ? counterText : undefined,
    css,
    className,
    unsafeClassName,
    style,
    unsafeStyle,
    ...rest
  } = props;
  const isError = Boolean(error || looksFailed);
  const counter = getCounterText?.(String(props.value ?? ''), props.maxLength);
  const describedBy = [
    (error || success) && fieldStatusMessageId(id),
    description && fieldDescriptionId(id),
    counter && fieldCounterId(id),
    props['aria-describedby'],
  ];

  return {
    frame: {
      id,
      qaType,
      label,
      isLabelHidden,
      isRequired,
      showRequiredHint,
      description,
      error,
      isError,
      success,
      counter,
      fieldSuffix,
      css,
      className,
      unsafeClassName,
      style,
      unsafeStyle,
    },
    control: {
      ...rest,
      id,
      qaType: inputId(qaType),
      isError,
      isSuccess: Boolean(success),
      'aria-required': isRequired || undefined,
      'aria-describedby': describedBy.filter(Boolean).join(' ') || undefined,
    },
  };
}
