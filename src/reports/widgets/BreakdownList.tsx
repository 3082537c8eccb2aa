/*
 * Lists the parts of a widget's value, each with a label, its figures and its change. Missing
 * entries are dropped first, then every remaining one gets a colour from the chart's series or
 * from its icon, so that the dot can tie it to the chart. The three recipes share the "variant"
 * and change together at the same container width, which lets the list respond to its card and not
 * to the screen.
 */
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { ChartColorsConfig } from '#src/reports/charts/chartColors.ts';
import { useFigureTexts } from '#src/reports/charts/figureTexts.ts';
import { LegendDot } from '#src/reports/charts/LegendDot.tsx';
import type { BreakdownEntry } from '#src/reports/wire.ts';
import { ComparisonBadge } from './ComparisonBadge.tsx';

/** The width of the card around it. */
const WIDE = '@container (min-width: 640px)';
/**
 * In the wide form as many columns of at least 150px are made as fit, and they share what is left.
 * Below 640px "columns" looks the same as "inline".
 */
const list = recipe({
  base: { display: 'grid', gap: '150', margin: '0', padding: '0', listStyle: 'none' },
  variants: {
    variant: {
      inline: {},
      columns: { [WIDE]: { gridTemplateColumns: 'repeat(auto-fit, minmax(150px, 1fr))', gap: '250' } },
    },
  },
});
/**
 * Wide columns put the label above its figures; otherwise both share a line.
 */
const row = recipe({
  base: { display: 'flex', alignItems: 'center', columnGap: '100', rowGap: '50', minWidth: '0' },
  variants: {
    variant: { inline: {}, columns: { [WIDE]: { flexDirection: 'column', alignItems: 'stretch' } } },
  },
});
const name = css({ display: 'flex', alignItems: 'center', gap: '100', minWidth: '0' });
/**
 * The automatic margin pushes the figures to the end of the line. In wide columns it is reset and
 * the row reversed, so the figures begin under the label. Reversing puts the change first and the
 * supporting value last on screen, while the order in the document stays the same.
 */
const figures = recipe({
  base: {
    display: 'flex',
    flex: 'none',
    alignItems: 'center',
    gap: '150',
    marginInlineStart: 'auto',
    fontVariantNumeric: 'tabular-nums',
  },
  variants: {
    variant: {
      inline: {},
      columns: {
        [WIDE]: {
          flexDirection: 'row-reverse',
          justifyContent: 'flex-end',
          gap: '100',
          marginInlineStart: '0',
        },
      },
    },
  },
});

interface BreakdownListProps {
  /**
   * Null entries are allowed and take up no line.
   */
  breakdown: readonly (BreakdownEntry | null)[];
  /** The colours of the chart that it belongs to, in the order of its series. */
  seriesColors?: readonly string[];
  /** For entries that have a colour of their own. */
  colorsConfig?: ChartColorsConfig;
  /** Entries below each other, or side by side if there is room. */
  variant?: 'inline' | 'columns';
  /**
   * Passed to useFigureTexts for all values of the list, so one list can't mix currencies by this
   * prop.
   */
  currencyCode?: string | null;
}

/** What a widget's value is made of. */
export function BreakdownList({
  breakdown,
  seriesColors = [],
  colorsConfig,
  variant = 'inline',
  currencyCode,
}: BreakdownListProps) {
  const { textOf } = useFigureTexts(currencyCode);
  // Filtered before the lines are made, so the index used for colours below counts only the
  // entries that are shown.
  const entries = breakdown.filter((entry) => entry !== null);
  // Without entries there is no empty list element left in the page.
  if (!entries.length) return null;
  return (
    <ul className={list({ variant })}>
      {entries.map(({ label, icon, value, mainValue, supportingValue, diff }, index) => {
        // An entry may bring its figure under either name, and "value" goes first if both are
        // there.
        const main = value ?? mainValue;
        // The colour by position wins. Without one, the icon's name is looked up in colorsConfig,
        // and if that fails too the label has no dot. With two series colours, a third entry
        // depends on its icon.
        const color = seriesColors[index] ?? (icon && colorsConfig?.[icon]);
        return (
          <li key={label} className={row({ variant })}>
            <span className={name}>
              {color && <LegendDot color={color} />}
              <Text as="span" overflow="ellipsis">
                {label}
              </Text>
            </span>
            <span className={figures({ variant })}>
              {supportingValue && (
                <Text as="bdi" font="body-xs-regular" color="neutralFaded">
                  {textOf(supportingValue)}
                </Text>
              )}
              {main && (
                <Text as="bdi" font="body-s-semibold">
                  {textOf(main)}
                </Text>
              )}
              {diff && <ComparisonBadge diff={diff} inline />}
            </span>
          </li>
        );
      })}
    </ul>
  );
}
