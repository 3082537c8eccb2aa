/*
 * Builds a CSS grid from a few props and offers an item component to go with it. Both components
 * take their layout options out of the props, turn them into a class with a look function, and
 * hand the rest to getHtmlProps for the element. The item is attached to Grid as a property, so
 * one import gives access to both.
 */
import { mergeStyles } from '#src/design-system/foundations/css.ts';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { responsiveStyle } from '#src/design-system/conventions/responsiveStyle.ts';

type Alignment = 'start' | 'center' | 'end' | 'stretch' | 'baseline';

interface GridOptions {
  columnCount?: ResponsiveValue<number>;
  /** "auto" columns are as wide as their content; otherwise all have the same width. */
  columnSize?: 'auto';
  /** In px. */
  columnGap?: ResponsiveValue<number>;
  rowGap?: ResponsiveValue<number>;
  justifyContent?: Alignment | 'space-between';
  alignItems?: Alignment;
  /** Takes the remaining space in the surrounding flex box. */
  grow?: boolean;
}

/**
 * Every column gets a minimum of 0, without which long content could push it wider than its share.
 * A count of 3 becomes repeat(3, minmax(0, 1fr)); a count of 2 with "auto" becomes repeat(2,
 * minmax(0, auto)). The column size is read only here, while a count is turned into a template.
 */
const lookOf = lookFrom((grid: GridOptions) =>
  mergeStyles(
    { display: 'grid', justifyContent: grid.justifyContent, alignItems: grid.alignItems },
    grid.grow && { flexGrow: 1 },
    responsiveStyle(grid.columnCount, (count) => ({
      gridTemplateColumns: `repeat(${count}, minmax(0, ${grid.columnSize ?? '1fr'}))`,
    })),
    responsiveStyle(grid.columnGap, (gap) => ({ columnGap: `[${gap}px]` })),
    responsiveStyle(grid.rowGap, (gap) => ({ rowGap: `[${gap}px]` })),
  ),
);

export type GridProps = AnyElementProps<GridOptions>;

export function Grid({
  as: Element = 'div',
  columnCount,
  columnSize,
  columnGap,
  rowGap,
  justifyContent,
  alignItems,
  grow,
  ...rest
}: GridProps) {
  const look = lookOf({ columnCount, columnSize, columnGap, rowGap, justifyContent, alignItems, grow });
  return <Element {...getHtmlProps(rest, look)} />;
}
Grid.displayName = 'Quorvel.DesignSystem.Grid';

/**
 * A grid item is by default no narrower than its content; the 0 lifts that limit.
 */
const itemLook = lookFrom((item: { alignSelf?: Alignment }) => ({ minWidth: '0', ...item }));

function GridItem({ as: Element = 'div', alignSelf, ...rest }: AnyElementProps<{ alignSelf?: Alignment }>) {
  return <Element {...getHtmlProps(rest, itemLook({ alignSelf }))} />;
}
GridItem.displayName = 'Quorvel.DesignSystem.Grid.Item';
Grid.Item = GridItem;
