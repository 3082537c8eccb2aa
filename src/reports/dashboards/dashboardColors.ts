/*
 * Picks chart colours by dashboard id. Both lookups read the same table of dashboards with a
 * palette of their own, and differ only in what they fall back to for an id that isn't in it. The
 * palettes are built once, when the module loads.
 */
import { CHART_COLORS, chartColors, type ChartColorsConfig } from '#src/reports/charts/chartColors.ts';
import { DASHBOARD_ID } from '#src/reports/wire.ts';

/** For dashboards inside other areas' views, which compare two periods. */
const EMBEDDED_COLORS = chartColors({
  COLOR1: CHART_COLORS.QUORVEL_MARKETPLACE,
  COLOR2: CHART_COLORS.PREVIOUS_PERIOD,
  GREY: CHART_COLORS.WALK_IN,
});

/**
 * Has to stand above the table below, which spreads it into the loyalty palette while the module
 * is still loading.
 */
const USUAL_COLORS = chartColors({
  COLOR1: CHART_COLORS.THIS_PERIOD,
  COLOR2: CHART_COLORS.PREVIOUS_PERIOD,
  GREY: CHART_COLORS.WALK_IN,
});

/**
 * Partial makes a lookup possibly undefined, which is what the `??` in both functions relies on.
 */
const COLORS: Partial<Record<string, ChartColorsConfig>> = {
  /** Where clients come from. */
  [DASHBOARD_ID.ONLINE_PRESENCE]: chartColors({
    COLOR1: CHART_COLORS.QUORVEL_MARKETPLACE,
    COLOR2: CHART_COLORS.BOOK_NOW,
    COLOR3: CHART_COLORS.SOCIAL,
    COLOR4: CHART_COLORS.MARKETING,
    COLOR5: CHART_COLORS.REVIEWS,
    GREY: CHART_COLORS.WALK_IN,
  }),
  [DASHBOARD_ID.AUTOMATION_PERFORMANCE]: chartColors({
    COLOR1: CHART_COLORS.THIS_PERIOD,
    COLOR2: '#FF7D36',
    COLOR3: '#1F8900',
  }),
  [DASHBOARD_ID.LOYALTY]: chartColors({
    ...USUAL_COLORS,
    AMETHYST: '#9966CC',
    BRONZE: '#B0703C',
    DIAMOND: '#5FB4D3',
    EMERALD: '#2FA36B',
    GOLD: '#D9A521',
    SILVER: '#9AA3AE',
    RHODONITE: '#D36A86',
    RUBY: '#C4314B',
    SAPPHIRE: '#3257C2',
  }),
};

/** The colours of an embedded dashboard: those for comparing two periods, or its own. */
export const embeddedColorsOf = (dashboardId: string) => COLORS[dashboardId] ?? EMBEDDED_COLORS;

export const colorsOf = (dashboardId: string) => COLORS[dashboardId] ?? USUAL_COLORS;
