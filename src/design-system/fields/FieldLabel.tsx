/*
 * Renders a field's label and, on request, a note on whether the field is required. The label
 * passes both flags down through a context, and `FieldLabel.Text` reads them there, so the note
 * appears only if the label's content uses that part.
 */
import { createContext, use, useMemo } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { __ } from '#src/design-system/texts.ts';

/**
 * These defaults apply to a `FieldLabel.Text` outside a label, which then shows no hint.
 */
export const LabelContext = createContext({ isRequired: false, showRequiredHint: false });
LabelContext.displayName = 'Quorvel.DesignSystem.FieldStructure.LabelContext';

export interface FieldLabelOptions {
  isRequired?: boolean;
  /** Shows beside the label whether the field is required. */
  showRequiredHint?: boolean;
  /** Shows the label only to screen readers. */
  isLabelHidden?: boolean;
}

const look = recipe({
  base: {
    alignSelf: 'flex-start',
    maxWidth: 'fullWidth',
    marginBlockEnd: '50',
    textStyle: 'body.s.medium',
    color: 'foreground.neutral',
    overflowWrap: 'anywhere',
  },
});
const hint = css({ textStyle: 'body.s.regular', color: 'foreground.neutralFaded' });

export function FieldLabel({
  isRequired = false,
  showRequiredHint = false,
  isLabelHidden,
  htmlFor,
  children,
  ...rest
}: HtmlProps<'label', FieldLabelOptions>) {
  // Keeps the same object while both flags stay the same; a new one on each render would make
  // every reader of the context render again.
  const context = useMemo(() => ({ isRequired, showRequiredHint }), [isRequired, showRequiredHint]);
  const label = (
    <label {...getHtmlProps(rest, look())} htmlFor={htmlFor}>
      <LabelContext value={context}>{children}</LabelContext>
    </label>
  );
  // A hidden label stays in the document with its `htmlFor`, so it still names the control.
  return isLabelHidden ? <VisuallyHidden>{label}</VisuallyHidden> : label;
}
FieldLabel.displayName = 'Quorvel.DesignSystem.FieldStructure.Label';

function LabelText({ children, ...rest }: HtmlProps<'span'>) {
  // `isRequired` alone shows nothing here: it only chooses between the two wordings once
  // `showRequiredHint` is set.
  const { isRequired, showRequiredHint } = use(LabelContext);
  return (
    <span {...getHtmlProps(rest)}>
      {children}
      {/* Screen readers get this from the input. */}
      {showRequiredHint && (
        <span aria-hidden className={hint}>
          {' '}
          {isRequired ? __('(required)') : __('(optional)')}
        </span>
      )}
    </span>
  );
}
LabelText.displayName = 'Quorvel.DesignSystem.FieldStructure.Label.Text';
FieldLabel.Text = LabelText;
