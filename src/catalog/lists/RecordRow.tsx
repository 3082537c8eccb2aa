import type { MouseEvent, ReactNode } from 'react';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { isPlainClick } from '#src/design-system/links/useLink.ts';
import { Text } from '#src/design-system/text/Text.tsx';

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
  // Keeps a drag handle above the button that covers the row.
  '& > button:not([data-texts])': { zIndex: 1 },
});
// A coloured edge like that of the checkout's tiles, clipped by the card's corners.
const edge = css({
  position: 'absolute',
  inset: '[-1px]',
  borderRadius: 'inherit',
  overflow: 'hidden',
  pointerEvents: 'none',
  '& > *': { display: 'block', width: '[4px]', height: '[100%]' },
});
const texts = css({ flex: '1', minWidth: '0', textAlign: 'start' });
const opener = css({ cursor: 'pointer', '&::after': { content: '""', position: 'absolute', inset: '0' } });

interface RecordRowProps {
  title: ReactNode;
  description?: ReactNode;
  color?: string;
  prefix?: ReactNode;
  /** Called when the row is pressed. */
  onOpen?: () => void;
  /** Returns the address to which the row leads. It may depend on the page's own, so it is asked again when pressed. */
  linkTo?: () => string;
  /** At its end: a price, a menu. */
  children?: ReactNode;
}

/** One record of the catalog as a card: a service, a variant, an add-on, a resource. */
export function RecordRow({ title, description, color, prefix, onOpen, linkTo, children }: RecordRowProps) {
  function follow(event: MouseEvent) {
    if (!linkTo || !isPlainClick(event)) return;
    event.preventDefault();
    navigateTo(linkTo());
  }
  const lines = (
    <>
      <Text as="span" font="body-s-semibold" overflow="ellipsis">
        {title}
      </Text>
      {description && (
        <Text as="span" font="body-xs-regular" color="neutralFaded" lineLimit={2}>
          {description}
        </Text>
      )}
    </>
  );
  return (
    <div className={row} data-qa="record-row">
      {color && (
        <span data-edge className={edge}>
          <span style={{ background: color }} />
        </span>
      )}
      {prefix}
      {linkTo ? (
        <BaseAnchor data-texts data-opens className={cx(texts, opener)} linkTo={linkTo()} onClick={follow}>
          {lines}
        </BaseAnchor>
      ) : onOpen ? (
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
