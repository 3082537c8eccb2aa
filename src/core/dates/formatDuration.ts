import { plainBlanks } from '#src/core/values/plainBlanks.ts';
import { keepFormatters } from '#src/localisation/locale/keepFormatters.ts';
import { getNumberFormat } from '#src/localisation/numbers/formatNumber.ts';
import { Temporal } from './temporal.ts';

type Unit = 'day' | 'hour' | 'minute' | 'second' | 'millisecond';
type Duration = string | Temporal.Duration | { [unit in `${Unit}s`]?: number };

interface DurationOptions {
  /** "1 hr, 30 min", "1 hour, 30 minutes" or "1h 30m". */
  style?: 'short' | 'long' | 'narrow';
  largestUnit?: Unit;
  /** Smaller units are cut off. */
  smallestUnit?: Unit;
}

const UNITS: Unit[] = ['day', 'hour', 'minute', 'second', 'millisecond'];

/** "2 h 15 min" is how French, Spanish, Italian and Portuguese write it, not "2 h et 15 min". */
const WORD_BETWEEN = / (?:et|y|e) (?=\d)/g;

const getListFormat = keepFormatters<Intl.ListFormatOptions, Intl.ListFormat>(Intl.ListFormat);

function readDuration(value: Duration): Temporal.Duration {
  if (typeof value === 'string' || value instanceof Temporal.Duration) return Temporal.Duration.from(value);
  const counts = Object.entries(value).map(([unit, count]) => [
    unit,
    Number.isFinite(count) ? Math.trunc(count) : 0,
  ]);
  return Temporal.Duration.from(Object.fromEntries(counts));
}

export function formatDuration(value: Duration, options: DurationOptions = {}): string {
  const { style = 'short', largestUnit = 'hour', smallestUnit } = options;
  const duration = readDuration(value).round({ largestUnit, smallestUnit, roundingMode: 'trunc' });
  const units = UNITS.filter((unit) => duration[`${unit}s`] !== 0);
  if (units.length === 0) units.push('minute');

  // For browsers without Intl.DurationFormat: joins the parts as it would.
  const texts = units.map((unit, index) => {
    const signDisplay = index === 0 ? 'auto' : 'never';
    const formatter = getNumberFormat({ style: 'unit', unit, unitDisplay: style, signDisplay });
    return formatter.format(duration[`${unit}s`]);
  });
  const text = plainBlanks(getListFormat({ type: 'unit', style }).format(texts));
  return style === 'short' ? text.replace(WORD_BETWEEN, ' ') : text;
}

/** One duration to the minute, or "30 min - 1 hr" when the second is longer. Both in seconds. */
export function formatDurationRangeText(shortest: number, longest: number): string {
  const [from, to] = [shortest, longest].map((seconds) =>
    formatDuration({ seconds }, { smallestUnit: 'minute' }),
  );
  return longest > shortest ? `${from} - ${to}` : from!;
}
