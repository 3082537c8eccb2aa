/*
 * Lays out one field as a column and offers its parts as properties of `FieldStructure`, for
 * callers to arrange as children. The status message and the description render nothing without
 * content, so a caller can include them unconditionally. The order on screen is simply that of the
 * children; nothing here sorts or checks them.
 */
import './errorAnchor.css';
import type { ReactNode } from 'react';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { FIELD_ERROR_CLASS } from '#src/design-system/foundations/elementIds.ts';
import { FieldLabel, LabelContext } from './FieldLabel.tsx';

const look = recipe({
  base: {
    position: 'relative',
    display: 'flex',
    flexDirection: 'column',
    flexGrow: 1,
    gap: '50',
    minWidth: '0',
    maxWidth: 'fullWidth',
    // Grows in width, not in height.
    maxHeight: '[max-content]',
  },
});

/** The frame of one field. The order of its parts: error anchor, label, inputs, status, description. */
export function FieldStructure(props: HtmlProps<'div'>) {
  return <div {...getHtmlProps(props, look())} />;
}
FieldStructure.displayName = 'Quorvel.DesignSystem.FieldStructure';

/**
 * Items align at the top, so a low suffix isn't stretched to the height of a tall control.
 */
const group = recipe({ base: { display: 'flex', alignItems: 'flex-start', flexGrow: 1, gap: '100' } });

const InputGroup = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, group())} />;
InputGroup.displayName = 'Quorvel.DesignSystem.FieldStructure.InputGroup';

/**
 * Shared by status and description. `overflowWrap` lets a long address or code break within a word
 * instead of widening the field.
 */
const NOTE: StyleObject = {
  maxWidth: 'fullWidth',
  marginBlockStart: '50',
  textStyle: 'body.xs.regular',
  wordBreak: 'normal',
  overflowWrap: 'anywhere',
};
const status = recipe({
  base: { ...NOTE, display: 'flex', gap: '50' },
  variants: { isError: { true: { color: 'foreground.danger' }, false: { color: 'foreground.positive' } } },
});

type StatusMessageProps = HtmlProps<'p', { error?: ReactNode; success?: ReactNode }>;

function StatusMessage({ error, success, ...rest }: StatusMessageProps) {
  // An error wins over a success: if both are set, the icon, role, colour and text all come from
  // the error.
  if (!error && !success) return null;
  const Sign = error ? WarningCircleIcon : CheckCircleIcon;
  // Screen readers announce an `alert` at once, while a `status` waits for a pause.
  return (
    <p role={error ? 'alert' : 'status'} {...getHtmlProps(rest, status({ isError: Boolean(error) }))}>
      <Sign size="s" />
      <span>{error || success}</span>
    </p>
  );
}
StatusMessage.displayName = 'Quorvel.DesignSystem.FieldStructure.StatusMessage';

const description = recipe({ base: { ...NOTE, color: 'foreground.neutralFaded' } });

function Description({ text, ...rest }: HtmlProps<'p', { text?: ReactNode }>) {
  // An empty string counts as no text, so no blank paragraph with its margin stays behind.
  return text ? <p {...getHtmlProps(rest, description())}>{text}</p> : null;
}
Description.displayName = 'Quorvel.DesignSystem.FieldStructure.Description';

/**
 * Even without a size, the anchor is an item of the column and adds a gap of 50. The negative
 * margin takes that back, so the label doesn't move down when an error appears.
 */
const anchor = css({ width: '0', height: '0', marginBottom: '-50', pointerEvents: 'none' });
const ErrorAnchor = () => <div className={cx(FIELD_ERROR_CLASS, anchor)} />;

FieldStructure.Label = FieldLabel;
FieldStructure.LabelContext = LabelContext;
FieldStructure.InputGroup = InputGroup;
FieldStructure.StatusMessage = StatusMessage;
FieldStructure.Description = Description;
FieldStructure.ErrorAnchor = ErrorAnchor;
