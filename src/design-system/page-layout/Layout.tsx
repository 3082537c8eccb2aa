/*
 * Turns layout options into class names and CSS variables for a page's container, title, content
 * and sidebar. The container shares its direction, type and sidebar width through a context, from
 * which the sidebar derives its width class and border, so callers set them once. Title and
 * content only add their class.
 */
import { use, useMemo } from 'react';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { layoutClasses, type LayoutColumnGap, type LayoutRowGap } from './layoutClasses.ts';
import { LayoutContext, type LayoutShape } from './LayoutContext.ts';

export type LayoutProps = HtmlProps<
  'div',
  Partial<LayoutShape> & { rowGap?: LayoutRowGap; columnGap?: LayoutColumnGap }
>;

/** Arranges a page's title, content and sidebar. */
export function Layout({
  direction = 'horizontal',
  type = 'single',
  sidebarWidth = 'm',
  rowGap = 'm',
  columnGap = 'm',
  ...rest
}: LayoutProps) {
  // Memoised so that the context value changes only with these three options; a new object on each
  // render would make the sidebar render again every time.
  const shape = useMemo(() => ({ direction, type, sidebarWidth }), [direction, type, sidebarWidth]);
  const attributes = getHtmlProps(
    rest,
    layoutClasses.container,
    layoutClasses.arrangement(shape),
    layoutClasses.columnGap(columnGap),
    layoutClasses.rowGap(rowGap),
  );
  // Spread before the caller's own styles below, so a caller can replace the variable.
  const width: InlineStyle = { '--layout-sidebar-width': layoutClasses.sidebarWidthValue(sidebarWidth) };
  return (
    <LayoutContext value={shape}>
      <div {...attributes} style={{ ...width, ...attributes.style }} />
    </LayoutContext>
  );
}
Layout.displayName = 'Quorvel.DesignSystem.Layout';

const Title = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, 's-layV2__title')} />;
Title.displayName = 'Quorvel.DesignSystem.Layout.Title';

const Content = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, 's-layV2__content')} />;
Content.displayName = 'Quorvel.DesignSystem.Layout.Content';

/**
 * Any other `top` is used as it is: "headerHeight" becomes 108px, while "20px" stays 20px.
 */
const NAMED_TOPS: Record<string, string> = { headerHeight: '108px', headerWithTopSlotHeight: '124px' };

interface SidebarOptions {
  hasOffset?: boolean;
  isSticky?: boolean;
  /** The distance at which it sticks: a length, "headerHeight" or "headerWithTopSlotHeight". */
  top?: string;
  /** Adds a line on the side that faces the content. */
  withBorder?: boolean;
}

export type LayoutSidebarProps = HtmlProps<'div', SidebarOptions>;

/**
 * Outside a `Layout` it falls back to the context's default: horizontal, "single" and width "m".
 */
function Sidebar({ hasOffset = false, isSticky = false, top, withBorder, ...rest }: LayoutSidebarProps) {
  const { direction, type, sidebarWidth } = use(LayoutContext);
  // Stacked vertically, the sidebar has no side that faces the content, so it gets no line.
  const isLined = withBorder && direction === 'horizontal';
  // A vertical layout uses `--width-full` whatever the sidebar width; a horizontal one with "ml"
  // uses `--width-ml`. Matching the start of the type covers the variants with a title, and
  // "single" gets no border.
  const attributes = getHtmlProps(
    rest,
    's-layV2__sidebar',
    `--width-${direction === 'vertical' ? 'full' : sidebarWidth}`,
    isSticky && '--sticky',
    hasOffset && '--has-offset',
    top && '--top',
    isLined && type.startsWith('sidebarBefore') && '--border-right',
    isLined && type.startsWith('sidebarAfter') && '--border-left',
  );
  const place: InlineStyle = { '--top-position': top && (NAMED_TOPS[top] ?? top) };
  return <div {...attributes} style={{ ...place, ...attributes.style }} />;
}
Sidebar.displayName = 'Quorvel.DesignSystem.Layout.Sidebar';

Layout.Title = Title;
Layout.Content = Content;
Layout.Sidebar = Sidebar;
