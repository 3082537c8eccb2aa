import {
  type ComponentType,
  memo,
  type ReactNode,
  type Ref,
  type SyntheticEvent,
  useLayoutEffect,
} from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { getDisplayName } from '#src/core/components/getDisplayName.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { composeValidators, type Validator } from '#src/core/validators/formValidators.ts';
import { replaceTypedText } from '#src/design-system/fields/replaceTypedText.ts';
import { afterPress } from './afterPress.ts';
import { getFieldErrorState } from './formErrors.ts';
import { useFormContext, useFormInside, valueAt } from './formState.tsx';
import type { FieldWords } from './storedValues.ts';

/** The properties that a control receives from the form. */
export interface FieldBinding<Value = unknown> {
  name: string;
  value?: Value;
  /** Replaces `value` for the type "checkbox". */
  checked?: boolean;
  /** Receives the new value, or the change event of an input. */
  onChange: (change: Value | SyntheticEvent) => void;
  onBlur: (event?: unknown) => void;
  onFocus?: (event?: unknown) => void;
  hasError: boolean;
  error?: ReactNode;
  /** The error while it is shown, or else the caller's own text. */
  helperText?: ReactNode;
  selfRef: Ref<HTMLInputElement>;
}

export interface FieldRules {
  validate?: Validator<never> | readonly Validator<never>[];
  /** Shows the error even before the field has been left. */
  alwaysShowError?: boolean;
  /** The name of the value in the question about two people's changes. */
  words?: FieldWords;
}

/** The properties that every bound field accepts. */
interface BoundFieldProps extends FieldRules {
  name: string;
  /** Corrects each new value before it is stored. The caret keeps its position. */
  normalize?: (value: never) => unknown;
  helperText?: ReactNode;
  /** Shown instead of the form's value or error. */
  value?: unknown;
  error?: ReactNode;
  /** These handlers are called after the form has processed the event. */
  onChange?: (change: never) => unknown;
  onBlur?: (event: never) => unknown;
  onFocus?: (event: never) => unknown;
  selfRef?: Ref<HTMLInputElement>;
}

export interface FormField<Value> {
  value: Value | undefined;
  hasError: boolean;
  error?: string;
  setValue: (value: Value) => void;
  setTouched: () => void;
}

/** Binds one value of the enclosing form to a custom control. */
export function useFormField<Value = unknown>(
  name: string,
  { validate, alwaysShowError, words }: FieldRules = {},
): FormField<Value> {
  const { values, errors, touched, setFieldValue, setFieldTouched } = useFormContext();
  const { register } = useFormInside();
  const check = useStableCallback((value: unknown) =>
    composeValidators(...[validate ?? []].flat())(value as never),
  );
  const readWords = useStableCallback((): ReturnType<FieldWords> => words?.() ?? {});
  useLayoutEffect(() => register(name, check, readWords), [register, name, check, readWords]);

  const { hasError, statusMessage } = getFieldErrorState({
    error: valueAt(errors, name),
    touched: valueAt(touched, name),
    alwaysShowError,
  });
  return {
    value: valueAt(values, name) as Value | undefined,
    hasError,
    error: statusMessage,
    setValue: useStableCallback((value: Value) => void setFieldValue(name, value)),
    setTouched: useStableCallback(() => afterPress(() => void setFieldTouched(name, true))),
  };
}

const isEvent = (
  change: unknown,
): change is SyntheticEvent<HTMLInputElement> & { target: HTMLInputElement } =>
  typeof change === 'object' && change !== null && 'nativeEvent' in change;

/** Creates a field that reads and writes one named value. The control renders again only when its properties change. */
export function withFormField<Props extends object>(
  Control: ComponentType<Props>,
  { type }: { type?: 'checkbox' } = {},
) {
  const SteadyControl = memo(Control) as unknown as ComponentType<Record<string, unknown>>;

  function BoundField({
    validate,
    alwaysShowError,
    normalize,
    value,
    error: ownError,
    helperText,
    onChange,
    onBlur,
    onFocus,
    selfRef,
    ...rest
  }: Omit<Props, keyof FieldBinding | keyof BoundFieldProps> & BoundFieldProps) {
    const field = useFormField(rest.name, {
      validate,
      alwaysShowError,
      words: () => rest as ReturnType<FieldWords>,
    });
    const error = field.error ?? ownError;
    const shown = value === undefined ? field.value : value;

    const change = useStableCallback((reported: unknown) => {
      const input = isEvent(reported) ? reported.target : undefined;
      const given = input ? input[type === 'checkbox' ? 'checked' : 'value'] : reported;
      const next = normalize ? normalize(given as never) : given;
      if (input && next !== given && typeof next === 'string' && 'setSelectionRange' in input) {
        replaceTypedText(input, next);
      }
      field.setValue(next);
      onChange?.(reported as never);
    });
    const blur = useStableCallback((event: unknown) => {
      field.setTouched();
      onBlur?.(event as never);
    });
    const focus = useStableCallback((event: unknown) => onFocus?.(event as never));

    return (
      <SteadyControl
        {...rest}
        {...(type === 'checkbox' ? { checked: Boolean(shown) } : { value: shown })}
        onChange={change}
        onBlur={blur}
        onFocus={focus}
        hasError={Boolean(error)}
        error={error}
        helperText={error ?? helperText}
        selfRef={useObjectRef(selfRef)}
      />
    );
  }
  BoundField.displayName = `Quorvel.FormBinding.${getDisplayName(Control as ComponentType<never>)}`;
  return BoundField;
}
