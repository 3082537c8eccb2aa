/*
 * Builds the columns of a drawer, each scrolling separately. All of them go through `Section`,
 * which wraps a borderless card in `ScrollableContentView` and gives the card's element to it as
 * the scroll container. The exported columns differ only in the classes they add for width and
 * dividing lines, and a caller's class is merged in last.
 */
import type { ReactNode } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { DIVIDING_LINE } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { Card, type LegacyCardProps } from '#src/shared-ui/legacy-card/Card.tsx';
import {
  type ClassKey,
  classOf,
  classTable,
  entryFor,
  pixelTable,
} from '#src/shared-ui/legacy-layout/classTable.ts';
import { ScrollableContentView } from '#src/shared-ui/scrolling/ScrollableContentView.tsx';

/**
 * Ends just short of 48rem, which is 767.84px at a root size of 16px, so a screen of exactly 48rem
 * does not match.
 */
const PHONE = '@media (max-width: 47.99rem)';

/**
 * The pixel widths apply only from the tablet width up, so a column is not limited on a phone. The
 * key `none` lifts the limit at any size.
 */
const widths = {
  ...pixelTable([160, 216, 240, 280, 320, 330, 400, 480, 540, 600, 720], (maxWidth) => ({
    tablet: { maxWidth },
  })),
  ...classTable({ none: { maxWidth: 'none' } }),
};

// The class is doubled to override the card's own clipping and border.
const scrolling = classOf({
  '&&': { overflow: 'hidden auto', borderWidth: '0' },
  flex: '1 1 0',
  minWidth: '0',
  overscrollBehavior: 'contain',
  scrollbarWidth: 'thin',
  '& > *': { flexShrink: 0 },
});
/**
 * The class is tripled because `scrolling` sets the border width to 0 with a doubled one; with
 * fewer repeats the line could vanish.
 */
const lineAtEnd = classOf({ tablet: { '&&&': { borderInlineEnd: DIVIDING_LINE } } });
/**
 * The doubled class beats the `flex: '1 1 0'` in `scrolling`, so the column keeps the width of its
 * content. On a phone it may take at most half the row.
 */
const narrow = classOf({ '&&': { flex: 'none' }, [PHONE]: { maxWidth: '[50%]' } });
/**
 * Draws the line on the opposite edge, between the addon column and the left section.
 */
const besideAddons = classOf({ tablet: { '&&&': { borderInlineStart: DIVIDING_LINE } } });

type SectionProps = Pick<LegacyCardProps, 'className' | 'qaType' | 'aria-label' | 'tabIndex'> & {
  children?: ReactNode;
};

/** Scrolls on its own, and is the scroll view for a feed header inside it. */
const Section = ({ className, ...rest }: SectionProps & { background?: string }) => (
  <ScrollableContentView>
    {({ containerRef }) => (
      <Card
        {...rest}
        ref={containerRef}
        flex="column"
        roundedCorners={false}
        border={false}
        className={cx(scrolling, className)}
      />
    )}
  </ScrollableContentView>
);

/** A column as narrow as its content, before the left section. */
export const DrawerAddon = ({ className, ...rest }: SectionProps) => (
  <Section {...rest} className={cx(narrow, className)} />
);
DrawerAddon.displayName = 'Quorvel.DrawerAddon';

/**
 * The line at the end is always added, while the one at the start needs `drawerWithAddons`.
 * `background` travels to the card with the rest.
 */
export const DrawerLeftSection = ({
  maxWidth = '330',
  drawerWithAddons,
  className,
  ...rest
}: SectionProps & { maxWidth?: ClassKey; drawerWithAddons?: boolean; background?: string }) => (
  <Section
    {...rest}
    className={cx(entryFor(widths, maxWidth), lineAtEnd, drawerWithAddons && besideAddons, className)}
  />
);
DrawerLeftSection.displayName = 'Quorvel.DrawerLeftSection';

/** With `maxWidth="none"`, it takes the remaining width. */
export const DrawerMiddleSection = ({
  maxWidth = '330',
  withBorder,
  className,
  ...rest
}: SectionProps & { maxWidth?: ClassKey; withBorder?: boolean }) => (
  <Section
    {...rest}
    background="transparent"
    className={cx(entryFor(widths, maxWidth), withBorder && lineAtEnd, className)}
  />
);
DrawerMiddleSection.displayName = 'Quorvel.DrawerMiddleSection';
