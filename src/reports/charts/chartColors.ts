import type { ChartColorName, TierColour } from '#src/reports/wire.ts';

/** The lighter shade keeps a contrast of 3:1 in the dark theme. */
const PURPLE = 'light-dark(#5C4ACE, #6950F3)';

/** The palette of all charts, by meaning. Some colours have several meanings. */
export const CHART_COLORS = {
  SALES_REVENUE: PURPLE,
  NEW_CLIENT_FEE: '#F19101',
  /** Fainter than the current period in both themes. */
  PREVIOUS_PERIOD: 'light-dark(#B0B1FD, #4E4991)',
  THIS_PERIOD: PURPLE,
  QUORVEL_MARKETPLACE: '#8880FF',
  BOOK_NOW: PURPLE,
  SOCIAL: '#E66422',
  MARKETING: '#F19101',
  WALK_IN: 'var(--color-foreground-disabled)',
  VARIANCE_POSITIVE: 'var(--color-foreground-positive)',
  VARIANCE_NEGATIVE: 'var(--color-foreground-danger)',
  REVIEWS: '#FFC00A',
  /** For colours that a page doesn't use. */
  NOOP: 'var(--color-foreground-ghost)',
} as const;

const TIER_COLOURS: readonly TierColour[] = [
  'AMETHYST',
  'BRONZE',
  'DIAMOND',
  'EMERALD',
  'GOLD',
  'SILVER',
  'RHODONITE',
  'RUBY',
  'SAPPHIRE',
];

export type ChartColorsConfig = Record<ChartColorName, string>;

const UNUSED = Object.fromEntries(
  ['COLOR1', 'COLOR2', 'COLOR3', 'COLOR4', 'COLOR5', 'GREY', ...TIER_COLOURS].map((name) => [
    name,
    CHART_COLORS.NOOP,
  ]),
) as ChartColorsConfig;

/** The colours of a page's charts, by the names that the service gives them. */
export const chartColors = (used: Partial<ChartColorsConfig>): ChartColorsConfig => ({ ...UNUSED, ...used });
