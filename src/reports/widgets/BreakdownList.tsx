import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useFigureTexts } from '#src/reports/charts/figureTexts.ts';
import { LegendDot } from '#src/reports/charts/LegendDot.tsx';
import type { BreakdownEntry } from '#src/reports/wire.ts';
import { ComparisonBadge } from './ComparisonBadge.tsx';

const list = css({ display: 'grid', gap: '150', margin: '0', padding: '0', listStyle: 'none' });
const row = css({ display: 'flex', alignItems: 'center', gap: '100', minWidth: '0' });
const atEnd = css({
  display: 'flex',
  flex: 'none',
  alignItems: 'center',
  gap: '150',
  marginInlineStart: 'auto',
  fontVariantNumeric: 'tabular-nums',
});

interface BreakdownListProps {
  breakdown: readonly (BreakdownEntry | null)[];
  /** By place: the colours of the chart that it belongs to. */
  seriesColors?: readonly string[];
  currencyCode?: string | null;
}

/** What a widget's value is made of. */
export function BreakdownList({ breakdown, seriesColors = [], currencyCode }: BreakdownListProps) {
  const { textOf } = useFigureTexts(currencyCode);
  const entries = breakdown.filter((entry) => entry !== null);
  if (!entries.length) return null;
  return (
    <ul className={list}>
      {entries.map(({ label, value, mainValue, supportingValue, diff }, index) => {
        const main = mainValue ?? value;
        const color = seriesColors[index];
        return (
          <li key={label} className={row}>
            {color && <LegendDot color={color} />}
            <Text as="span" overflow="ellipsis">
              {label}
            </Text>
            <span className={atEnd}>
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
