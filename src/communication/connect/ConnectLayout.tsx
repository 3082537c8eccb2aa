/*
 * Turns a layout configuration into a grid of panels with one column for each area that the layout
 * names. The layout's name gives the areas in order, an optional modifier gives each its width,
 * and `panels` gives the component to draw in it. Each panel learns through a context whether a
 * left sidebar stands beside it, which decides the level of its headings.
 */
import './connect.css';
import type { ComponentType } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { BesideListContext } from './PanelTitle.tsx';
import type { ConnectDevice } from './useConnectDevice.ts';

type ConnectArea = 'main' | 'main_sidebar_left' | 'main_sidebar_right';

export interface ConnectLayoutConfig {
  /** "msl" and "msr" are the sidebars before and after the main panel. */
  layout: 'm' | 'm_msr' | 'msl_m' | 'msl_m_msr';
  modifiers?: { [Area in ConnectArea]?: { size: 's' | 'm' | 'l' } };
  panels: { [Area in ConnectArea]?: ComponentType };
}

/** Which panels stand side by side, by the route's name and the available width. */
export type ConnectLayouts<RouteName extends string = string> = Readonly<
  Record<RouteName, Readonly<Record<ConnectDevice, ConnectLayoutConfig>>>
>;

/**
 * The order here is both the order of the columns and that of the cells in the document, so the
 * two have to change together.
 */
const AREAS = {
  m: ['main'],
  m_msr: ['main', 'main_sidebar_right'],
  msl_m: ['main_sidebar_left', 'main'],
  msl_m_msr: ['main_sidebar_left', 'main', 'main_sidebar_right'],
} as const satisfies Record<string, readonly ConnectArea[]>;

const SIDEBAR = { s: '256px', m: '320px', l: '400px' } as const;
/**
 * The zero minimum lets the main column become narrower than its content instead of pushing the
 * sidebars out.
 */
const FREE = 'minmax(0, 1fr)';

const CONNECT_LAYOUT_COLUMNS = {
  main: { s: FREE, m: FREE, l: FREE },
  main_sidebar_left: SIDEBAR,
  main_sidebar_right: SIDEBAR,
} as const;

const grid = css({
  flexGrow: 1,
  display: 'grid',
  gridTemplateRows: '[minmax(0, 1fr)]',
  minHeight: '0',
  background: 'background.page',
});
const cell = css({
  display: 'flex',
  flexDirection: 'column',
  minWidth: '0',
  minHeight: '0',
  '&:not(:first-child)': { borderInlineStart: '1px solid var(--color-border-neutral-faded)' },
});

/** The panels of one address side by side. One that two addresses share stays mounted between them. */
export function ConnectLayout({ layout, modifiers = {}, panels }: ConnectLayoutConfig) {
  const areas: readonly ConnectArea[] = AREAS[layout];
  // Without a modifier an area has size m: "msl_m" gives "320px minmax(0, 1fr)".
  const columns = areas.map((area) => CONNECT_LAYOUT_COLUMNS[area][modifiers[area]?.size ?? 'm']);
  return (
    <div id="connect" className={grid} style={{ gridTemplateColumns: columns.join(' ') }}>
      {areas.map((area) => {
        // Cells take the columns in turn, so each area of the layout needs its panel: without one,
        // the next cell would move into its column.
        const Panel = panels[area];
        return (
          Panel && (
            <div key={area} className={cell} data-area={area}>
              <BesideListContext value={Boolean(panels.main_sidebar_left)}>
                <Panel />
              </BesideListContext>
            </div>
          )
        );
      })}
    </div>
  );
}
