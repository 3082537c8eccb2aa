import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { FigureChange } from '#src/reports/wire.ts';
import { displayedTrendDirection, formatChange, VARIANCE_COLOURS } from './changeTexts.ts';
import { LegendDot } from './LegendDot.tsx';
import { TREND_ICONS } from './trendIcons.tsx';

/** A column, a point or a slice, with its details and its position. */
export interface ChartSpot {
  title: string;
  /** With a name for each value; a total has no colour. */
  lines: readonly { name: string; color?: string; text: string; diff?: FigureChange | null }[];
  x: number;
  y: number;
  /** The part of the chart's width that is highlighted with the details. */
  mark?: { left: number; width: number };
}

const DISTANCE = 12;
const FARTHEST = 40;
/** Enough for a day, a name and an amount. */
const ROOM = 180;

const tip = css({
  position: 'absolute',
  zIndex: 1,
  display: 'grid',
  gap: '50',
  width: 'max-content',
  padding: '150',
  borderRadius: 'm',
  background: 'background.elevated',
  boxShadow: 'elevated',
  textStyle: 'body.xs.regular',
  pointerEvents: 'none',
});
const line = css({ display: 'flex', alignItems: 'center', gap: '75' });
const atEnd = css({
  marginInlineStart: 'auto',
  paddingInlineStart: '100',
  fontVariantNumeric: 'tabular-nums',
});
const change = css({ display: 'inline-flex', alignItems: 'center', gap: '25' });

/** Beside its spot, on the side that has more room; where there is too little, over a part of it. */
export function ChartTip({ spot, width, height }: { spot: ChartSpot; width: number; height: number }) {
  const { title, lines, x, y, mark } = spot;
  // Keeps its distance, so that the bars it describes stay visible.
  const distance = DISTANCE + Math.min((mark?.width ?? 0) / 2, FARTHEST);
  const isLeft = x > width / 2;
  const start = Math.min((isLeft ? width - x : x) + distance, Math.max(width - ROOM, 0));
  const place = {
    [isLeft ? 'right' : 'left']: start,
    top: Math.min(y, height * 0.4),
    maxWidth: width - start,
  };
  return (
    <div className={tip} style={place}>
      <Text font="body-xs-semibold">{title}</Text>
      {lines.map(({ name, color, text, diff }) => {
        const TrendIcon = diff && TREND_ICONS[displayedTrendDirection(Number(diff.value.value))];
        return (
          <div key={name} className={line}>
            {color && <LegendDot color={color} />}
            <span>{name}</span>
            <bdi className={atEnd}>{text}</bdi>
            {TrendIcon && (
              <span className={change} style={{ color: VARIANCE_COLOURS[diff.sentiment] }}>
                <TrendIcon size="xs" />
                <bdi>{formatChange(diff)}</bdi>
              </span>
            )}
          </div>
        );
      })}
    </div>
  );
}
