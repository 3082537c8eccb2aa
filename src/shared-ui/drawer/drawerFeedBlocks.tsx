/*
 * Provides the headers and the spacing wrapper for a feed inside a drawer. The plain header is one
 * sticky component for all screens, the coloured one picks between two design-system components,
 * and the wrapper is a one-column grid whose ground colour and minimum height are looked up in
 * class tables.
 */
import type { ComponentProps, ReactNode } from 'react';
import { ColoredFeedHeader, ColoredFeedHeaderPhone } from '#src/design-system/drawer/DrawerFeedHeaders.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { GridLayout } from '#src/design-system/layout/GridLayout.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { groundClassNames } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import {
  type ClassKey,
  classOf,
  classTable,
  entryFor,
  pixelTable,
} from '#src/shared-ui/legacy-layout/classTable.ts';
import { SnappingHeader } from '#src/shared-ui/view-header/SnappingHeader.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/**
 * The doubled class outranks a rule with a single class, so this inline padding holds from the
 * tablet width up.
 */
const header = classOf({ '&&': { tablet: { paddingInline: '[24px 12px]' } } });

/** Stays at the top of its section. Children, such as the close button, come after the title. */
export const DrawerFeedHeader = ({
  feedTitle,
  children,
  ...rest
}: {
  feedTitle?: ReactNode;
  qaType?: string;
  children?: ReactNode;
}) => (
  <SnappingHeader sticky scrollThreshold={40} className={header} {...rest}>
    <Text as="h2" font="header-s-semibold" overflow="ellipsis" css={{ flexGrow: 1 }}>
      {feedTitle}
    </Text>
    {children}
  </SnappingHeader>
);

export function DrawerFeedHeaderColored({
  secondaryIcon,
  ...rest
}: ComponentProps<typeof ColoredFeedHeaderPhone>) {
  // `secondaryIcon` is taken out of the rest so that only the phone header receives it; on wider
  // screens it is dropped.
  return useIsMobile() ? (
    <ColoredFeedHeaderPhone {...rest} secondaryIcon={secondaryIcon} />
  ) : (
    <ColoredFeedHeader {...rest} />
  );
}
DrawerFeedHeaderColored.displayName = 'Quorvel.DesignSystem.Drawer.DrawerFeedHeaderColored';

/**
 * The spread joins two tables into one lookup, so `minHeight` can name a pixel height such as 200
 * or the word `full`.
 */
const minHeights = {
  ...pixelTable([100, 200, 300, 400], (minHeight) => ({ minHeight })),
  ...classTable({ full: { minHeight: 'fullHeight' } }),
};
/**
 * Without this, a grid taller than its content would stretch its rows to fill the minimum height.
 */
const fromTop = classOf({ alignContent: 'start' });

interface SeparatorWrapperProps {
  backgroundColor?: string;
  minHeight?: ClassKey;
  grow?: boolean;
  qaType?: string;
  children?: ReactNode;
}

/** Separates the entries of a feed. */
export function DrawerFeedSeparatorWrapper({
  backgroundColor = 'transparent',
  minHeight,
  ...rest
}: SeparatorWrapperProps) {
  // The gap between entries is 16 on a phone and 24 elsewhere. The hook sits inside the JSX but
  // runs on each render, as no condition precedes it.
  return (
    <GridLayout
      columnCount={1}
      rowGap={useIsMobile() ? 16 : 24}
      className={cx(fromTop, entryFor(groundClassNames, backgroundColor), entryFor(minHeights, minHeight))}
      {...rest}
    />
  );
}
