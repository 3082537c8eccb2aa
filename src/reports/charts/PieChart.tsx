/*
 * Draws a ring in which each slice takes its share of the positive values. The end angles in
 * `ends` run clockwise from the top, and the tooltip spots, the pointer lookup and the paths all
 * derive from them. They are stored unmirrored, so each of the three applies `way` itself for
 * right-to-left pages.
 */
import { arc } from '@visx/shape';
import { css } from '#src/design-system/foundations/css.ts';
import type { Figure } from '#src/reports/wire.ts';
import type { ChartDrawingProps } from './chartDrawing.ts';
import { ChartStage } from './ChartStage.tsx';
import { toPieData } from './pieData.ts';

const WHOLE = 2 * Math.PI;
const HOLE = 0.62;
const GAP = 0.015;
const nothing = css({ fill: 'none', stroke: 'background.neutralFaded' });

/** Parts of a whole. What is below zero is no part of it. */
export function PieChart({
  chart,
  breakdown,
  label,
  colorsConfig,
  texts,
  width,
  height,
  isRtl,
}: ChartDrawingProps) {
  // Dropping zeros and negatives also keeps the sum above zero whenever there is a slice to divide
  // by it.
  const slices = toPieData(chart, breakdown).filter(({ value }) => value > 0);
  const sum = slices.reduce((total, { value }) => total + value, 0);
  const radius = Math.min(width, height) / 2;
  const [middleX, middleY] = [width / 2, height / 2];
  const way = isRtl ? -1 : 1;

  // Values 3 and 1 end at 1.5π and 2π. Each slice starts where the previous one ends.
  const ends: number[] = [];
  for (const { value } of slices) ends.push((ends.at(-1) ?? 0) + (value / sum) * WHOLE);
  const spots = slices.map(
    ({ name, value, color, format = 'NUMBER', breakdownValue, breakdownFormat }, index) => {
      const figure: Figure = { value, format };
      const share: Figure = {
        value: breakdownValue ?? (value / sum) * 100,
        format: breakdownFormat ?? 'PERCENTAGE',
      };
      const angle = ((ends[index - 1] ?? 0) + ends[index]!) / 2;
      return {
        title: name,
        lines: [{ name: texts.textOf(share), color: colorsConfig[color], text: texts.textOf(figure) }],
        x: middleX + way * Math.sin(angle) * radius * 0.8,
        y: middleY - Math.cos(angle) * radius * 0.8,
      };
    },
  );
  function indexAt(x: number, y: number) {
    const [across, up] = [(x - middleX) * way, middleY - y];
    // Only the outer edge is checked, so the hole belongs to the slice in that direction.
    if (Math.hypot(across, up) > radius) return -1;
    // Passing across first measures from the top. Adding WHOLE makes the left half positive: -π/2
    // becomes 1.5π.
    const angle = (Math.atan2(across, up) + WHOLE) % WHOLE;
    return ends.findIndex((end) => angle < end);
  }

  const outline = arc<{ startAngle: number; endAngle: number }>({
    innerRadius: radius * HOLE,
    outerRadius: radius,
    padAngle: slices.length > 1 ? GAP : 0,
  });
  // Without slices, a thick circle fills the ring's place: for radius 100 it is centred at 81 and
  // 38 wide, covering 62 to 100.
  return (
    <ChartStage label={label} width={width} height={height} spots={spots} indexAt={indexAt}>
      <g transform={`translate(${middleX},${middleY})`}>
        {slices.length === 0 && (
          <circle className={nothing} r={(radius * (1 + HOLE)) / 2} strokeWidth={radius * (1 - HOLE)} />
        )}
        {slices.map(({ name, color }, index) => (
          <path
            key={name}
            fill={colorsConfig[color]}
            d={
              outline({ startAngle: way * (ends[index - 1] ?? 0), endAngle: way * ends[index]! }) ?? undefined
            }
          />
        ))}
      </g>
    </ChartStage>
  );
}
