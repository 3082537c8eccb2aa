/*
 * Builds a complete field around InputLoudStructure: a label above it and an error message below.
 * One id, given or generated, ties the three together, and one test name, which falls back to the
 * field's name, is passed on to each part. Styling props are split off for the outer column, and
 * the remaining ones go to the structure.
 */
import { type ReactNode, useId } from 'react';
import {
  getHtmlProps,
  getQaId,
  type HtmlProps,
  splitStylingProps,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { fieldLabelId, fieldStatusMessageId } from '#src/design-system/fields/fieldIds.ts';
import { FieldStructure } from '#src/design-system/fields/FieldStructure.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { InputLoudStructure, type InputLoudStructureProps, loudColumn } from './InputLoudStructure.tsx';

const inputLoudLabelQa = fieldLabelId;
const inputLoudErrorQa = (name?: string) => getQaId(`${name}-error`, name);

const labelLook = css({ textStyle: 'body.s.semibold', color: 'foreground.neutral' });

function Label({
  label,
  isLabelHidden,
  htmlFor,
  ...rest
}: HtmlProps<'label', { label: ReactNode; isLabelHidden?: boolean }>) {
  const element = (
    <label {...getHtmlProps(rest, labelLook)} htmlFor={htmlFor}>
      {label}
    </label>
  );
  // A hidden label is still rendered, so the input keeps its accessible name through htmlFor.
  return isLabelHidden ? <VisuallyHidden>{element}</VisuallyHidden> : element;
}
Label.displayName = 'Quorvel.DesignSystem.InputLoud.Label';

/**
 * The caller's css is spread last and so replaces single defaults, such as the margin. The error
 * itself travels in the rest props.
 */
const ErrorText = ({ css: look, ...rest }: HtmlProps<'p', { error: ReactNode }>) => (
  <FieldStructure.StatusMessage
    {...rest}
    css={{ margin: '0', alignItems: 'center', textStyle: 'body.s.medium', ...look }}
  />
);
ErrorText.displayName = 'Quorvel.DesignSystem.InputLoud.Error';

interface InputLoudProps extends InputLoudStructureProps {
  label: ReactNode;
  isLabelHidden?: boolean;
  error?: ReactNode;
}

/** The single most important number of a screen. For an amount, spread the result of `useLoudDecimalInput` onto it. */
export function InputLoud({
  label,
  isLabelHidden,
  error,
  isError,
  alignment = 'left',
  css: look,
  ...props
}: InputLoudProps) {
  const generatedId = useId();
  const { styling, rest } = splitStylingProps(props);
  // The id must be settled here rather than in the structure, since the label and the message need
  // it too.
  const { id = generatedId, qaType = rest.name } = rest;
  // The label points to inputId(id), the same id that the structure gives its input when it
  // receives this one. The description is set only while there is an error, and stands before the
  // spread, so a caller's own aria-describedby wins. An error text marks the input as invalid by
  // itself; isError does so without a text.
  return (
    <div {...getHtmlProps({ ...styling, qaType, css: look }, loudColumn({ alignment }))}>
      {error && (
        <div className={css({ position: 'absolute' })}>
          <FieldStructure.ErrorAnchor />
        </div>
      )}
      <Label
        label={label}
        isLabelHidden={isLabelHidden}
        htmlFor={inputId(id)}
        qaType={inputLoudLabelQa(qaType)}
      />
      <InputLoudStructure
        aria-describedby={error ? fieldStatusMessageId(id) : undefined}
        {...rest}
        id={id}
        alignment={alignment}
        isError={Boolean(error) || isError}
        qaType={getQaId(`input-loud-structure-${qaType}`, qaType)}
      />
      <ErrorText error={error} id={fieldStatusMessageId(id)} qaType={inputLoudErrorQa(qaType)} />
    </div>
  );
}
InputLoud.displayName = 'Quorvel.DesignSystem.InputLoud';
// The parts are attached so that they can be used through InputLoud alone, such as
// InputLoud.TextAffix for a currency sign.
InputLoud.Label = Label;
InputLoud.Error = ErrorText;
InputLoud.TextAffix = InputLoudStructure.TextAffix;
