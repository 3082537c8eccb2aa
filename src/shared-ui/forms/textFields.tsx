/*
 * Binds the design system's text inputs and its select to a form. Each field converts its binding
 * with `toTextProps` or `toFieldProps` and spreads the result: what is written after the spread
 * replaces the binding's property, and what is written before it is only a default. That is how
 * the date field gets its own blur handler, and how the code field stores nothing but digits, cut
 * to `length`: "12-34 567" becomes "123456".
 */
import type { FocusEvent, ReactNode, Ref } from 'react';
import { EmailField as DSEmailField } from '#src/design-system/fields/EmailField.tsx';
import {
  PasswordField as DSPasswordField,
  type PasswordFieldProps,
} from '#src/design-system/fields/PasswordField.tsx';
import {
  SearchField as DSSearchField,
  type SearchFieldProps,
} from '#src/design-system/fields/SearchField.tsx';
import { TextArea as DSTextArea, type TextAreaProps } from '#src/design-system/fields/TextArea.tsx';
import { TextField as DSTextField, type TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { Select as DSSelect } from '#src/design-system/select/Select.tsx';
import type { SelectNativeProps } from '#src/design-system/select/SelectNative.tsx';
import { type Bound, toFieldProps, toTextProps } from './toFieldProps.ts';

type TextProps = Bound<TextFieldProps>;

export const TextField = (props: TextProps) => <DSTextField {...toTextProps(props)} />;

export const EmailField = (props: TextProps) => <DSEmailField {...toTextProps(props)} />;

export const PasswordField = (props: Bound<PasswordFieldProps>) => (
  <DSPasswordField {...toTextProps(props)} />
);

/**
 * `readOnly` comes after the spread, so a caller can't switch it off.
 */
export const StaticField = (props: TextProps) => <DSTextField {...toTextProps(props)} readOnly />;

/**
 * Without `onReset`, clearing stores an empty text. A given `onReset` is called instead of that.
 */
export const SearchField = ({
  onReset,
  ...props
}: Bound<Omit<SearchFieldProps, 'onReset'>> & { onReset?: () => void }) => (
  <DSSearchField {...toTextProps(props)} onClear={onReset ?? (() => props.onChange(''))} />
);

/** Some phones' date pickers fire no event when they are cleared, so the text is read once more on leaving. */
export const DateNativeField = (props: TextProps) => (
  <DSTextField
    {...toTextProps(props)}
    type="date"
    onBlur={({ target }: FocusEvent<HTMLInputElement>) => props.onChange(target.value)}
  />
);

/**
 * Tabular figures are equally wide, so the digits stay evenly spaced.
 */
const SPACED_DIGITS = { letterSpacing: '[0.4em]', fontVariantNumeric: 'tabular-nums' } as const;

/** A single input, so that pasting and the phone's autofill work. */
export const DigitCodeField = ({ length = 6, ...props }: TextProps & { length?: number }) => (
  <DSTextField
    inputMode="numeric"
    inputDir="ltr"
    autoComplete="one-time-code"
    inputCss={SPACED_DIGITS}
    {...toTextProps(props)}
    onChange={({ target }) => props.onChange(target.value.replace(/\D/g, '').slice(0, length))}
  />
);

interface AreaOptions {
  /**
   * Takes the place of the form's `selfRef`, which is then not attached to the element.
   */
  domRef?: Ref<HTMLTextAreaElement>;
  /** The caret keeps its position either way. */
  cursorAwareNormalize?: boolean;
}

/**
 * `cursorAwareNormalize` is taken out here only so that it doesn't reach the design system's
 * component.
 */
export const TextArea = ({
  domRef,
  cursorAwareNormalize: _always,
  ...props
}: Bound<TextAreaProps> & AreaOptions) => (
  <DSTextArea {...toTextProps(props)} ref={domRef ?? (props.selfRef as Ref<HTMLTextAreaElement>)} />
);

interface SelectOptions {
  /** Shown for a value that matches none of the options. */
  invalidValueLabel?: string;
  hideInvalidLabel?: boolean;
  children?: ReactNode;
}

/**
 * A given `placeholder` wins over `invalidValueLabel`, even when `hideInvalidLabel` is set.
 */
export function Select({
  invalidValueLabel,
  hideInvalidLabel,
  placeholder = hideInvalidLabel ? undefined : invalidValueLabel,
  ...props
}: Bound<SelectNativeProps, string | number> & SelectOptions) {
  return (
    <DSSelect
      {...toFieldProps(props)}
      ref={props.selfRef as Ref<HTMLSelectElement>}
      value={props.value ?? ''}
      placeholder={placeholder}
    />
  );
}
