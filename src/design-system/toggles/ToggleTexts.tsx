/*
 * Renders the label, error and description of a toggle, and builds the attributes by which its
 * input refers to them. Both halves derive the element ids from the input's `id` with the same
 * helpers, so they must be given the same one. An `aria-label` takes the place of the visible
 * label as the name, but error and description are still read with it.
 */
import type { ReactNode } from 'react';
import { css, cx } from '#src/design-system/foundations/css.ts';
import {
  descriptionId,
  errorId,
  FIELD_ERROR_CLASS,
  labelId,
} from '#src/design-system/foundations/elementIds.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

export interface ToggleTextProps {
  label?: ReactNode;
  description?: ReactNode;
  /**
   * Comes before the description, both on screen and in `aria-describedby`. It keeps its danger
   * colour when the toggle is disabled.
   */
  error?: ReactNode;
  /** Hidden texts are still read out. */
  isLabelHidden?: boolean;
}

/**
 * A flex item doesn't shrink below its content by default. `minWidth: '0'` allows it, so that long
 * words break instead of pushing the row wider.
 */
const block = css({ display: 'grid', alignContent: 'start', gap: '25', paddingBlock: '25', minWidth: '0' });

/** The texts beside a checkbox, a radio or a switch. `id` is that of the input. */
export function ToggleTexts({
  id,
  label,
  description,
  error,
  isLabelHidden,
  isDisabled,
}: ToggleTextProps & { id?: string; isDisabled?: boolean }) {
  // A hidden label hides the whole block, error and description included. The elements remain in
  // the document because the input refers to their ids.
  const Block = isLabelHidden ? VisuallyHidden : 'span';
  // The label's element is rendered even if it is empty. Error and description are left out when
  // empty, by the same test that drops their ids in `namedByTexts`.
  return (
    <Block className={cx(!isLabelHidden && block)}>
      <Text as="span" id={labelId(id)} color={isDisabled ? 'disabled' : 'neutral'} overflow="break">
        {label}
      </Text>
      {error && (
        <Text as="span" id={errorId(id)} font="body-xs-regular" color="danger" className={FIELD_ERROR_CLASS}>
          {error}
        </Text>
      )}
      {description && (
        <Text
          as="span"
          id={descriptionId(id)}
          font="body-xs-regular"
          color={isDisabled ? 'disabled' : 'neutralFaded'}
          overflow="break"
        >
          {description}
        </Text>
      )}
    </Block>
  );
}

/** Connects an input to its texts. */
export const namedByTexts = (id: string, texts: ToggleTextProps & { 'aria-label'?: string }) => ({
  'aria-label': texts['aria-label'],
  'aria-labelledby': texts['aria-label'] ? undefined : labelId(id),
  'aria-describedby':
    [texts.error && errorId(id), texts.description && descriptionId(id)].filter(Boolean).join(' ') ||
    undefined,
});
