import { Children, cloneElement, type ReactElement } from 'react';
import type { CommonProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { responsiveStyle } from '#src/design-system/conventions/responsiveStyle.ts';
import { css, cx, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { mergeUnsafeClassName } from '#src/design-system/foundations/mergeUnsafeClassName.ts';
import { Grid, type GridProps } from './Grid.tsx';

const FULL_WIDTH = 12;

const columns = lookFrom(({ columnCount = FULL_WIDTH }: Pick<GridProps, 'columnCount'>) => ({
  ...responsiveStyle(columnCount, (count) => ({ '--grid-columns': count })),
  // A twelfth is too narrow for any content, so there a child without a span takes the whole row.
  ...(columnCount === FULL_WIDTH && { '& > *': { gridColumn: '1 / -1' } }),
}));

/** A grid of twelve columns, or of `columnCount`, whose items span some of them. */
export function GridLayout({ columnCount = FULL_WIDTH, className, ...rest }: GridProps) {
  return <Grid {...rest} columnCount={columnCount} className={cx(columns({ columnCount }), className)} />;
}
GridLayout.displayName = 'Quorvel.DesignSystem.GridLayout';

interface GridPlacement {
  alignSelf?: 'start' | 'center' | 'end' | 'stretch' | 'baseline';
  colspan?: number;
  /** Below 768 px. */
  colspanMobile?: number;
  /** From 768 to 1023 px. */
  colspanTablet?: number;
  /** From 1024 px. */
  colspanDesktop?: number;
}

const item = recipe({ base: { minWidth: '0' } });
const span = (count: number): StyleObject => ({
  gridColumn: `span min(${count}, var(--grid-columns, ${FULL_WIDTH}))`,
});
// The doubled class wins over `colspan`, regardless of which was used first.
function spanAt(widths: string, count?: number) {
  const style: StyleObject = {};
  if (count) style[`@media ${widths}`] = { '&&': span(count) };
  return css(style);
}

export const gridLayoutItemClasses = ({
  alignSelf,
  colspan,
  colspanMobile,
  colspanTablet,
  colspanDesktop,
}: GridPlacement) =>
  cx(
    item(),
    alignSelf && css({ alignSelf }),
    colspan && css(span(colspan)),
    spanAt('(width < 48rem)', colspanMobile),
    spanAt('(48rem <= width < 64rem)', colspanTablet),
    spanAt('(width >= 64rem)', colspanDesktop),
  );

export interface GridLayoutItemProps
  extends GridPlacement, Pick<CommonProps, 'css' | 'className' | 'unsafeClassName'> {
  children: ReactElement<{ className?: string }>;
}

/** Positions its only child without an element of its own. */
function GridLayoutItem({ children, css: style, ...rest }: GridLayoutItemProps) {
  const child = Children.only(children);
  const className = cx(
    gridLayoutItemClasses(rest),
    style && css(style),
    child.props.className,
    mergeUnsafeClassName(rest),
  );
  return cloneElement(child, { className });
}
GridLayoutItem.displayName = 'Quorvel.DesignSystem.GridLayout.Item';
GridLayout.Item = GridLayoutItem;
