/*
 * Draws one timeline event as a two-column grid: the path with its head and line on the left, the
 * content on the right. The alignment sets `--head-middle`, from which both the head's place and
 * the ends of the line are calculated, so they move together. `TimelineItem` takes its defaults
 * from `TimelineContext` and publishes its resolved look in `TimelineItemContext`, where
 * `CustomHead` reads it.
 */
import { type ReactNode, use, useMemo } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import {
  TimelineContext,
  TimelineItemContext,
  type TimelineItemLook,
  type TimelineLook,
} from './TimelineContext.ts';

// `--head-middle` is the distance from the item's top to the middle of its head.
const look = recipe({
  base: { display: 'grid', gridTemplateColumns: 'auto minmax(0, 1fr)', columnGap: '150' },
  variants: {
    alignment: {
      textS: { '--head-middle': '8px' },
      textM: { '--head-middle': '10px' },
      card: { '--head-middle': '28px' },
    },
  },
});
const path = recipe({
  base: { position: 'relative', display: 'flex', flexDirection: 'column', alignItems: 'center' },
  variants: { structure: { default: { minWidth: '150' }, badge: { minWidth: '400' } } },
});
/**
 * Twice the distance to the middle, so a centred head lands exactly on it: for cards, a box of
 * 56px puts the centre at 28px. The relative position also paints the head above the line, which
 * comes earlier in the markup.
 */
const headPlace = css({
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  height: '[calc(2 * var(--head-middle))]',
});
// From the middle of this head to the middle of the next.
const line = recipe({
  base: {
    position: 'absolute',
    insetBlock: '[var(--head-middle) calc(-1 * var(--head-middle))]',
    borderInlineStart: '1px solid var(--color-border-neutral)',
  },
  variants: {
    isDashed: { true: { borderInlineStartStyle: 'dashed' } },
    isHighlighted: { true: { borderColor: 'foreground.accent' } },
    isLast: { true: { insetBlockEnd: '0', maskImage: 'linear-gradient(black, transparent)' } },
  },
});
/**
 * The ring in the page's colour leaves a 3px gap between the head and the line.
 */
const mark = recipe({
  base: {
    display: 'grid',
    placeItems: 'center',
    borderRadius: 'rounded',
    boxShadow: '[0 0 0 3px {colors.background.page}]',
  },
  variants: {
    shape: {
      dot: { width: '100', height: '100', background: 'foreground.ghost' },
      badge: {
        width: '400',
        height: '400',
        border: '1px solid var(--color-border-neutral-faded)',
        background: 'background.base',
        color: 'foreground.neutralFaded',
      },
      bare: { background: 'background.page' },
    },
    isHighlighted: { true: { color: 'foreground.accent', borderColor: 'border.accent' } },
  },
  compoundVariants: [{ shape: 'dot', isHighlighted: true, css: { background: 'foreground.accent' } }],
});
/**
 * The space between items is padding inside the item, not a margin, so the path stretches along
 * with it and the line has no gap.
 */
const content = recipe({ variants: { isLast: { false: { paddingBlockEnd: '250' } } } });

/** An icon or an avatar instead of the dot. */
function CustomHead({ head }: { head: ReactNode }) {
  // Without the badge structure the head gets no border or fixed size, just a page-coloured ground
  // that hides the line behind it.
  const { structure, isHighlighted } = use(TimelineItemContext);
  return (
    <div className={mark({ shape: structure === 'badge' ? 'badge' : 'bare', isHighlighted })}>{head}</div>
  );
}
CustomHead.displayName = 'Quorvel.DesignSystem.Timeline.Item.CustomHead';

interface ItemOptions extends Partial<TimelineItemLook> {
  alignment?: TimelineLook['itemsAlignment'];
  /** A `Timeline.Item.CustomHead`. */
  head?: ReactNode;
}

export function TimelineItem({
  alignment,
  structure: ownStructure,
  isHighlighted = false,
  isDashed = false,
  hasTerminalLine = true,
  isLast = false,
  head,
  children,
  ...rest
}: HtmlProps<'li', ItemOptions>) {
  const { itemsAlignment, itemsStructure } = use(TimelineContext);
  // The item's own structure wins over the timeline's, as its `alignment` does below.
  const structure = ownStructure ?? itemsStructure;
  const item = useMemo(
    () => ({ isHighlighted, isDashed, hasTerminalLine, isLast, structure }),
    [isHighlighted, isDashed, hasTerminalLine, isLast, structure],
  );
  // `hasTerminalLine` matters for the last item alone; others get their line regardless. That line
  // runs below the item by this item's `--head-middle`, so it meets the next head's middle if both
  // have the same alignment. For the last item it ends at the item's bottom edge.
  return (
    <TimelineItemContext value={item}>
      <li {...getHtmlProps(rest, look({ alignment: alignment ?? itemsAlignment }))}>
        <div className={path({ structure })}>
          {(!isLast || hasTerminalLine) && <div className={line({ isDashed, isHighlighted, isLast })} />}
          <div className={headPlace}>{head ?? <div className={mark({ shape: 'dot', isHighlighted })} />}</div>
        </div>
        <div className={content({ isLast })}>{children}</div>
      </li>
    </TimelineItemContext>
  );
}
TimelineItem.displayName = 'Quorvel.DesignSystem.Timeline.Item';
TimelineItem.CustomHead = CustomHead;
