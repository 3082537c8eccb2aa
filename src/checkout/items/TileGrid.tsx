/*
 * Lays out tiles under optional headings and keeps long lists light by rendering just the first
 * block and those near the visible part. The list is cut into blocks that reserve their full
 * height through CSS variables, so the scroll position holds while tiles come and go. The last
 * block also reports when the end is near, which lets the caller load another page. The skeleton
 * shares the same grid, so tiles take its place without a jump.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { findScrollableParent } from '#src/core/browser/scrollableParent.ts';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * Fixed, because the height of a block without its tiles is worked out from it.
 */
const TILE_HEIGHT = 72;
/** Even, so that no block ends with half a row. */
export const BLOCK_SIZE = 40;

const column = css({ display: 'flex', flexDirection: 'column', gap: '150' });
const head = css({ display: 'flex', alignItems: 'center', gap: '100', minHeight: '300' });
// The rows keep their height even while their tiles aren't rendered.
const grid = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gridTemplateRows: `repeat(var(--tiles), ${TILE_HEIGHT}px)`,
  gap: '150',
  tablet: {
    gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
    gridTemplateRows: `repeat(var(--pairs), ${TILE_HEIGHT}px)`,
  },
});
/**
 * Both row counts are set and the screen width picks one: 5 tiles need 5 rows in one column, or 3
 * in two.
 */
const rowsFor = (count: number): InlineStyle => ({ '--tiles': count, '--pairs': Math.ceil(count / 2) });

interface SectionProps {
  title?: string;
  /**
   * Like the action, shown only if there is a title.
   */
  count?: number;
  action?: ReactNode;
  children: ReactNode;
}

export const ResultSection = ({ title, count, action, children }: SectionProps) => (
  <div className={column}>
    {title && (
      <div className={head}>
        <Text as="h3" font="header-xs-semibold" overflow="ellipsis">
          {title}
        </Text>
        {count !== undefined && <Badge value={count} color="neutral" emphasis="low" />}
        {action}
      </div>
    )}
    {children}
  </div>
);

interface TileGridProps<Item> {
  items: readonly Item[];
  /**
   * Has to put a key on the tile, since the block maps the items with it directly.
   */
  children: (item: Item) => ReactNode;
  /** The last tiles have come near. */
  onEnd?: () => void;
}

/** Tiles in one or two columns. In a long list only the blocks near the visible part are rendered. */
export function TileGrid<Item>({ items, children, onEnd }: TileGridProps<Item>) {
  // 85 items make blocks of 40, 40 and 5. An empty list makes none, so onEnd isn't called for it.
  // Blocks are keyed by position, so a further page fills up the last one and adds more without
  // remounting the earlier ones.
  const count = Math.ceil(items.length / BLOCK_SIZE);
  return Array.from({ length: count }, (_, index) => (
    <Block
      key={index}
      items={items.slice(index * BLOCK_SIZE, (index + 1) * BLOCK_SIZE)}
      isFirst={index === 0}
      onEnd={index === count - 1 ? onEnd : undefined}
    >
      {children}
    </Block>
  ));
}

function Block<Item>({ items, children, isFirst, onEnd }: TileGridProps<Item> & { isFirst: boolean }) {
  const ref = useRef<HTMLDivElement>(null);
  // False until the observer first reports; the first block is rendered regardless, so the top of
  // the list doesn't start out blank.
  const [isNear, setIsNear] = useState(false);
  useEffect(() => {
    // Several changes can arrive at once, and the last one is the current state. The margin gets
    // tiles rendered 400px before they scroll into view.
    const observer = new IntersectionObserver((entries) => setIsNear(entries.at(-1)!.isIntersecting), {
      root: findScrollableParent(ref.current),
      rootMargin: '400px 0px',
    });
    observer.observe(ref.current!);
    return () => observer.disconnect();
  }, []);

  // Blocks other than the last pass undefined, which leaves the trigger idle.
  const endRef = useInfiniteScrollTrigger(onEnd);
  return (
    <div>
      <div ref={ref} className={grid} style={rowsFor(items.length)}>
        {(isFirst || isNear) && items.map(children)}
      </div>
      {onEnd && <div ref={endRef} />}
    </div>
  );
}

function useInfiniteScrollTrigger(onLoadMore: (() => void) | undefined) {
  const ref = useRef<HTMLDivElement>(null);
  // A new callback gets a new observer, which reports its position at once. So if a loaded page
  // doesn't push the end out of reach, a new callback loads the next one. A callback recreated on
  // every render would repeat this check each time.
  useEffect(() => {
    if (!onLoadMore) return undefined;
    const observer = new IntersectionObserver((entries) => entries.at(-1)!.isIntersecting && onLoadMore(), {
      root: findScrollableParent(ref.current),
      rootMargin: '400px 0px',
    });
    observer.observe(ref.current!);
    return () => observer.disconnect();
  }, [onLoadMore]);
  return ref;
}

/**
 * An output element has the role of a status, so assistive technology can announce the loading.
 */
export const SkeletonList = ({ length = 6 }: { length?: number }) => (
  <output className={grid} style={rowsFor(length)} aria-label={__('Loading')}>
    {Array.from({ length }, (_, index) => (
      <Skeleton key={index} height={TILE_HEIGHT} />
    ))}
  </output>
);
