import { CHART_COLORS } from '#src/reports/charts/chartColors.ts';
import type { InsightsBar, InsightsTheme } from '#src/reports/wire.ts';

interface BarColours {
  color: string;
  highlightedColor?: string;
  futureDateColor?: string;
}

interface ThemeLook {
  /** Undefined if the card has a border instead. */
  background?: string;
  color: string;
  dotLeader: string;
  bars: BarColours;
  ticks: { backgroundColor: string; highlightedTextColor: string; color: string };
  /** Replaces the spaces in a label that must not wrap. */
  space: string;
}

const token = (name: string) => `var(--color-${name})`;
const NO_BREAK = '\u00a0';
const INK = token('foreground-neutral');
const FADED = token('foreground-neutral-faded');

const BARS: BarColours = {
  color: CHART_COLORS.PREVIOUS_PERIOD,
  highlightedColor: CHART_COLORS.THIS_PERIOD,
  futureDateColor: token('border-neutral-faded'),
};
const TICKS = { backgroundColor: token('background-accent-faded'), highlightedTextColor: INK, color: FADED };

export const INSIGHTS_THEMES: Record<InsightsTheme, ThemeLook> = {
  PRIMARY_1: {
    color: INK,
    dotLeader: token('border-neutral'),
    bars: BARS,
    ticks: TICKS,
    space: NO_BREAK,
  },
  SECONDARY_1: {
    background: token('background-accent-faded'),
    color: INK,
    dotLeader: FADED,
    bars: BARS,
    ticks: { ...TICKS, backgroundColor: token('background-accent-faded-active') },
    space: NO_BREAK,
  },
  SECONDARY_2: {
    background: token('background-neutral-faded'),
    color: INK,
    dotLeader: FADED,
    bars: BARS,
    ticks: { ...TICKS, backgroundColor: token('background-neutral-faded-active') },
    space: NO_BREAK,
  },
};

/** A theme that this version doesn't know looks like the first one. */
export const themeNamed = (name: string): InsightsTheme =>
  Object.hasOwn(INSIGHTS_THEMES, name) ? (name as InsightsTheme) : 'PRIMARY_1';

const isSecondary = (theme: InsightsTheme) => theme !== 'PRIMARY_1';

export const unbroken = (label: string, theme: InsightsTheme) =>
  label.replaceAll(' ', INSIGHTS_THEMES[theme].space);

/** The colours of one bar, depending on whether it or another one is being pointed at. */
export function insightsBarColors(
  theme: InsightsTheme,
  { isFutureDate, valueHighlighted }: Pick<InsightsBar, 'isFutureDate' | 'valueHighlighted'>,
  { isHovered = false, isAnyHovered = isHovered }: { isHovered?: boolean; isAnyHovered?: boolean } = {},
) {
  const { color, highlightedColor, futureDateColor } = INSIGHTS_THEMES[theme].bars;
  const future = isFutureDate && futureDateColor;
  return {
    fill: future || (!isAnyHovered && valueHighlighted && highlightedColor) || color,
    opacity: isSecondary(theme) || !isAnyHovered || isHovered ? 1 : 0.8,
    /** The colour in the marker and the legend. */
    marker: future || (isSecondary(theme) && highlightedColor) || color,
  };
}
