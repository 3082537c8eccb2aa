import { scaleBand, scaleLinear } from '@visx/scale';
import type { ChartColumn, Figure } from '#src/reports/wire.ts';

const TOP = 8;
/** A label of several words may take two lines. */
const BELOW = { oneLine: 28, twoLines: 44 };
const TICKS = 4;
const LETTER = 7;
const ROOM = 10;
/** A longer word is broken, so that the columns beside it keep their names. */
const LONGEST_WORD = 9;

export const numberIn = (figure: Figure | null | undefined) => Number(figure?.value ?? 0);

const sumOf = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0);

interface Plane {
  width: number;
  height: number;
  yAxisWidth: number;
  /** Whether the page reads from right to left: then the chart does, too. */
  isRtl: boolean;
  isStacked?: boolean;
}

/** The positions of everything in a chart with axes. Refunds may be negative, and the axis always includes zero. */
export function layOutPlane(
  columns: readonly ChartColumn[],
  { width, height, yAxisWidth, isRtl, isStacked }: Plane,
) {
  const ends = columns.flatMap(({ values }) => {
    const numbers = values.map(({ value }) => numberIn(value));
    if (!isStacked) return numbers;
    return [sumOf(numbers.filter((one) => one > 0)), sumOf(numbers.filter((one) => one < 0))];
  });
  const lowest = Math.min(0, ...ends);
  const highest = Math.max(0, ...ends);
  const bottom = height - (columns.some(({ name }) => name.includes(' ')) ? BELOW.twoLines : BELOW.oneLine);
  const y = scaleLinear<number>({
    domain: [lowest, lowest === highest ? 1 : highest],
    range: [bottom, TOP],
    nice: TICKS,
  });
  const [left, right] = isRtl ? [0, width - yAxisWidth] : [yAxisWidth, width];
  const x = scaleBand<number>({
    domain: columns.map((_, index) => index),
    range: isRtl ? [right, left] : [left, right],
  });
  // Whole values get whole ticks, because nobody sells half a haircut.
  const isWhole = ends.every(Number.isInteger);
  return {
    left,
    right,
    bottom,
    y,
    zero: y(0),
    step: x.bandwidth(),
    leftOf: (index: number) => x(index) ?? left,
    middleOf: (index: number) => (x(index) ?? left) + x.bandwidth() / 2,
    ticks: y.ticks(TICKS).filter((tick) => !isWhole || Number.isInteger(tick)),
  };
}
export type PlaneLayout = ReturnType<typeof layOutPlane>;

/** How many columns share a label, so that no two labels touch. A label breaks between its words. */
export function columnsPerLabel(names: readonly string[], step: number) {
  const longest = Math.max(0, ...names.flatMap((name) => name.split(' ')).map(({ length }) => length));
  return Math.max(1, Math.ceil((Math.min(longest, LONGEST_WORD) * LETTER + ROOM) / step));
}

/** For a line, which needs no more than its ends. */
export const firstAndLastTicks = <Point, Field extends keyof Point>(
  field: Field,
  data: readonly Point[],
): Point[Field][] => [...data.slice(0, 1), ...data.slice(1).slice(-1)].map((point) => point[field]);
