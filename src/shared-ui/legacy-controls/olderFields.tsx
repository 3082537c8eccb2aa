/*
 * Lets callers keep an older set of field props while the design system's fields do the rendering.
 * Props such as `hasError`, `helperText` and `noMargin` pass through one translating function,
 * whose result is spread onto a text, select or stepper field. The colour field renders the text
 * field defined here, so its props are translated there and must not be translated beforehand. The
 * textarea stays outside this path and converts its error flag itself. Nothing here holds state.
 */
import type { ReactNode } from 'react';
import {
  type AnyElementProps,
  getHtmlProps,
  type HtmlProps,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { FieldLabel } from '#src/design-system/fields/FieldLabel.tsx';
import { TextArea, type TextAreaProps } from '#src/design-system/fields/TextArea.tsx';
import { TextField, type TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { StepperField, type StepperFieldProps } from '#src/design-system/number-fields/StepperField.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import type { SelectNativeProps } from '#src/design-system/select/SelectNative.tsx';
import { Swatch } from '#src/design-system/swatch/Swatch.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * The explicit space is needed because JSX drops line breaks between elements, so the label and
 * its addition would otherwise touch.
 */
const optionalPart = (optionalLabel: ReactNode) =>
  optionalLabel && (
    <>
      {' '}
      <Text as="span" font="body-s-regular" color="neutralFaded">
        {optionalLabel}
      </Text>
    </>
  );

/** `id` is that of the labelled control. */
export const LegacyLabel = ({
  id,
  optionalLabel,
  children,
  ...rest
}: HtmlProps<'label', { optionalLabel?: ReactNode }>) => (
  <FieldLabel htmlFor={id} {...rest}>
    {children}
    {optionalPart(optionalLabel)}
  </FieldLabel>
);

const helper = css({
  marginBlockStart: '100',
  textStyle: 'body.xs.regular',
  color: 'foreground.neutralFaded',
});

export const LabelFieldHelperText = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, helper)} />;
LabelFieldHelperText.displayName = 'Quorvel.LabelField.HelperText';

interface OlderFrame {
  label?: ReactNode;
  optionalLabel?: ReactNode;
  /** With `hasError`, this is the error's text. */
  helperText?: ReactNode;
  hasError?: boolean;
  /**
   * Leaves out the space below that a field otherwise gets.
   */
  noMargin?: boolean;
  /** Older fields could be joined at their edges; these are separate. */
  xpos?: string;
  ypos?: string;
  className?: string;
}

const spaced = css({ marginBlockEnd: '300' });

/**
 * Takes the older keys out of the props, so that `rest` carries just what the newer field
 * understands. `xpos` and `ypos` are accepted and dropped.
 */
function inNewerWords<Props extends OlderFrame>({
  label,
  optionalLabel,
  helperText,
  hasError,
  noMargin,
  xpos: _xpos,
  ypos: _ypos,
  className,
  ...rest
}: Props) {
  // The helper text lands under one of two keys. With `hasError` and the text "Too short" the
  // result has `error: 'Too short'` and `isError: true`; without it the same text becomes
  // `description`. The optional part is rendered inside the label's node, so without a `label` it
  // is left out too.
  return {
    ...rest,
    ...(hasError ? { error: helperText } : { description: helperText }),
    isError: hasError,
    className: cx(!noMargin && spaced, className),
    label: label && (
      <>
        {label}
        {optionalPart(optionalLabel)}
      </>
    ),
  };
}

export const LegacyTextField = (props: TextFieldProps & OlderFrame) => <TextField {...inNewerWords(props)} />;

/** Its children are plain `option`s. */
export const LegacySelectField = (props: SelectNativeProps & OlderFrame) => (
  <Select {...inNewerWords(props)} />
);

/**
 * `prefix` comes after the spread, so the swatch wins over a caller's prefix, while `inputDir`
 * comes before it and can be replaced. With an empty `color` the swatch gets no colour but a white
 * background. `color` itself isn't handed on to the text field.
 */
export const ColorField = ({ color, ...rest }: TextFieldProps & OlderFrame) => (
  <LegacyTextField
    inputDir="ltr"
    {...rest}
    prefix={
      <TextField.Prefix>
        <Swatch size="s" color={color || undefined} style={color ? undefined : { backgroundColor: '#fff' }} />
      </TextField.Prefix>
    }
  />
);

/**
 * `qaType` is set last and comes from `inputQaType` alone; `type` is set first, so a caller can
 * choose another.
 */
export const MobileQuantityField = ({
  inputQaType,
  ...rest
}: StepperFieldProps & OlderFrame & { inputQaType?: string }) => (
  <StepperField type="compact" {...inNewerWords(rest)} qaType={inputQaType} />
);
MobileQuantityField.displayName = 'Quorvel.MobileQuantityField';

type TextareaProps = TextAreaProps &
  Pick<AnyElementProps, 'as'> & { autoSelect?: boolean; hasError?: boolean };

/**
 * `as` may name another element or component. The error flag then goes out as `aria-invalid`,
 * because `isError` is a prop of the design system's `TextArea`.
 */
export const Textarea = ({
  as: Element = TextArea,
  autoSelect,
  hasError,
  onFocus,
  ...rest
}: TextareaProps) => (
  <Element
    {...rest}
    {...(Element === TextArea ? { isError: hasError } : { 'aria-invalid': hasError })}
    onFocus={(event: Parameters<NonNullable<typeof onFocus>>[0]) => {
      // The caller's handler runs before the selection, so text that it selects itself is replaced
      // by a selection of the whole value.
      onFocus?.(event);
      if (autoSelect) event.target.select();
    }}
  />
);
Textarea.displayName = 'Quorvel.Textarea';
