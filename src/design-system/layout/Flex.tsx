/*
 * Turns layout props into a flex box that can itself be placed in another one. The props split
 * into two paths: those about the children become generated classes through lookOf, those about
 * the box as an item become classes of Flex.css plus inline variables through flexItemProps. Both
 * meet in getHtmlProps together with the caller's remaining props, and the inline styles are
 * joined last.
 */
import './Flex.css';
import { mergeStyles, type StyleObject } from '#src/design-system/foundations/css.ts';
import type { SpacingToken } from '#src/design-system/foundations/tokenNames.ts';
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { responsiveStyle } from '#src/design-system/conventions/responsiveStyle.ts';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { type Direction, flexDirection } from './flexDirection.ts';
import { type Alignment, type FlexItemOptions, flexItemProps } from './flexItem.ts';

type Sides = readonly [SpacingToken, SpacingToken?, SpacingToken?, SpacingToken?];

interface ContainerOptions {
  direction?: ResponsiveValue<Direction>;
  gap?: ResponsiveValue<SpacingToken>;
  rowGap?: ResponsiveValue<SpacingToken>;
  columnGap?: ResponsiveValue<SpacingToken>;
  alignItems?: ResponsiveValue<Alignment | 'baseline' | 'stretch'>;
  justifyContent?: ResponsiveValue<Alignment | 'space-between'>;
  wrap?: ResponsiveValue<'wrap' | 'nowrap'>;
  /** One to four distances in the order of the CSS shorthand; "right" is the end of the line. */
  padding?: ResponsiveValue<SpacingToken | Sides>;
  display?: ResponsiveValue<'flex' | 'inline-flex'>;
}

export type FlexProps = AnyElementProps<
  ContainerOptions &
    FlexItemOptions & {
      /** The colour theme of the box and everything in it. */
      theme?: 'light' | 'dark';
    }
>;

/**
 * Missing sides are filled in as in the CSS shorthand: the end and the bottom copy the top, the
 * start copies the end. For example, ['150', '200'] gives 150 above and below and 200 at both ends
 * of the line, while a single '100' applies to all four.
 */
function paddingStyle(padding: SpacingToken | Sides): StyleObject {
  // A lone token is wrapped first, because destructuring a string would take it apart into
  // characters. Each default may refer only to names on its left, so the order top, end, bottom,
  // start matters.
  const [top, end = top, bottom = top, start = end] = typeof padding === 'string' ? [padding] : padding;
  return {
    paddingBlockStart: top,
    paddingInlineEnd: end,
    paddingBlockEnd: bottom,
    paddingInlineStart: start,
  };
}

/**
 * The display falls back to flex here, so that a box without that prop still lays out its
 * children.
 */
const lookOf = lookFrom((box: ContainerOptions) =>
  mergeStyles(
    responsiveStyle(box.display ?? 'flex', (display) => ({ display })),
    responsiveStyle(box.direction, (direction) => ({ flexDirection: flexDirection(direction) })),
    responsiveStyle(box.gap, (gap) => ({ gap })),
    responsiveStyle(box.rowGap, (rowGap) => ({ rowGap })),
    responsiveStyle(box.columnGap, (columnGap) => ({ columnGap })),
    responsiveStyle(box.alignItems, (alignItems) => ({ alignItems })),
    responsiveStyle(box.justifyContent, (justifyContent) => ({ justifyContent })),
    responsiveStyle(box.wrap, (flexWrap) => ({ flexWrap })),
    responsiveStyle(box.padding, paddingStyle),
  ),
);

/** Arranges its children in a row or a column, and is itself a flex item of the surrounding box. */
export function Flex({
  as: Element = 'div',
  direction,
  gap,
  rowGap,
  columnGap,
  alignItems,
  justifyContent,
  wrap,
  padding,
  display,
  alignSelf,
  basis,
  grow,
  shrink,
  theme,
  ...rest
}: FlexProps) {
  const item = flexItemProps({ alignSelf, basis, grow, shrink });
  const look = lookOf({
    direction,
    gap,
    rowGap,
    columnGap,
    alignItems,
    justifyContent,
    wrap,
    padding,
    display,
  });
  const attributes = getHtmlProps(rest, look, item.className);
  // The caller's inline style is spread last and wins over the item's variables: grow={1} sets
  // --grow-default to 1, and an unsafeStyle with 3 for the same name leaves 3.
  return <Element data-theme={theme} {...attributes} style={{ ...item.style, ...attributes.style }} />;
}
Flex.displayName = 'Quorvel.DesignSystem.Flex';
