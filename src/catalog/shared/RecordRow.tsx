/*
 * Lays out one record as a card: a colour edge, a prefix, two lines of text and whatever stands at
 * the end. With `onOpen` the texts become a button whose invisible overlay stretches over the
 * whole card, while the other controls stay usable above it.
 */
import type { ReactNode } from 'react';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * The overlay of `opener` fills the nearest positioned ancestor, which must be this row. The texts
 * are therefore left out of `position: relative`; otherwise the overlay would cover only them.
 * Children are positioned and come later, so they lie above the overlay; a button before it needs
 * the `zIndex`.
 */
const row = css({
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minHeight: '700',
  paddingBlock: '100',
  paddingInline: '[16px 8px]',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  background: 'background.base',
  '&:has([data-opens]:hover)': { boxShadow: 'card' },
  '& > :not([data-texts], [data-edge])': { position: 'relative', flex: 'none' },
  // A drag handle stands before the opener, which covers the row.
  '& > button:not([data-texts])': { zIndex: 1 },
});
const edge = css({
  position: 'absolute',
  insetBlock: '[10px]',
  insetInlineStart: '[6px]',
  width: '[3px]',
  borderRadius: 'rounded',
});
/**
 * Without `minWidth: '0'` a long title would widen the row instead of ending in an ellipsis.
 */
const texts = css({ flex: '1', minWidth: '0', textAlign: 'start' });
const opener = css({ cursor: 'pointer', '&::after': { content: '""', position: 'absolute', inset: '0' } });
const LINE = {
  display: 'block',
  overflow: 'hidden',
  textOverflow: 'ellipsis',
  whiteSpace: 'nowrap',
} as const;

interface RecordRowProps {
  title: string;
  description?: ReactNode;
  color?: string;
  prefix?: ReactNode;
  /** What a press on the row does. */
  onOpen?: () => void;
  /** At its end: a price, a menu. */
  children?: ReactNode;
}

/** One record of the catalog as a card: a service, a variant, an add-on, a resource. */
export function RecordRow({ title, description, color, prefix, onOpen, children }: RecordRowProps) {
  const lines = (
    <>
      <Text as="span" font="body-s-semibold" css={LINE}>
        {title}
      </Text>
      {description && (
        <Text as="span" font="body-xs-regular" color="neutralFaded" css={LINE}>
          {description}
        </Text>
      )}
    </>
  );
  return (
    <div className={row} data-qa="record-row">
      {color && <span data-edge className={edge} style={{ background: color }} />}
      {prefix}
      {onOpen ? (
        <button type="button" data-texts data-opens className={cx(texts, opener)} onClick={onOpen}>
          {lines}
        </button>
      ) : (
        <div data-texts className={texts}>
          {lines}
        </div>
      )}
      {children}
    </div>
  );
}
