/*
 * Lays widgets out in a CSS grid described by one template for desktops and another for narrower
 * screens. The template is parsed into named areas, a column count and a number of places, and the
 * widget at index n goes to area n, so the order of the children must follow the numbers in the
 * template.
 */
import { Children, type ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsMobile, useIsTablet } from '#src/shared-ui/viewport/useIsMobile.ts';
import { gridAreaName, type GridTemplate, parseGridTemplate } from './dashboardGridHelpers.ts';

const grid = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });

interface DashboardGridProps {
  desktopGridTemplate: GridTemplate;
  tabletGridTemplate: GridTemplate;
  /** Widgets, or a function that returns as many as there are places. */
  children: ReactNode | ((itemsCount: number) => ReactNode);
}

/** Puts each widget in its place. On a phone they follow one another. */
export function DashboardGrid({ desktopGridTemplate, tabletGridTemplate, children }: DashboardGridProps) {
  const isPhone = useIsMobile();
  const isTablet = useIsTablet();
  // A phone uses this template too, but only for its number of places; areas and columns are left
  // off there.
  const template = isPhone || isTablet ? tabletGridTemplate : desktopGridTemplate;
  const { itemsCount, columnCount, gridTemplateAreas } = parseGridTemplate(template);
  const columns = { gridTemplateAreas, gridTemplateColumns: `repeat(${columnCount}, minmax(0, 1fr))` };
  const widgets = typeof children === 'function' ? children(itemsCount) : children;
  return (
    <div className={grid} style={isPhone ? undefined : columns}>
      {Children.map(widgets, (widget, index) => (
        <div style={isPhone ? undefined : { gridArea: gridAreaName(index) }}>{widget}</div>
      ))}
    </div>
  );
}
