/*
 * Builds a day's clock times at a fixed step, each with a label and a value. The requested kind
 * selects a converter from a table and also fixes the type of the value, so callers get numbers or
 * strings without a cast.
 */
import { formatTime } from './formatDate.ts';
import { Temporal } from './temporal.ts';

const STEP_SECONDS = 300;
/**
 * The step must divide the day evenly: 86,400 / 300 = 288 entries, the last at 287 × 300 = 86,100
 * seconds. One more would wrap round to 00:00.
 */
const STEPS = 86_400 / STEP_SECONDS;

const VALUES = {
  secondsAsNumber: (seconds: number) => seconds,
  secondsAsString: (seconds: number) => String(seconds),
  '24hformat': (_: number, time: Temporal.PlainTime) => time.toString({ smallestUnit: 'minute' }),
  timeString: (_: number, time: Temporal.PlainTime) => time.toString({ smallestUnit: 'second' }),
};

type ValueKind = keyof typeof VALUES;
interface TimeOfDayOption<Kind extends ValueKind> {
  value: ReturnType<(typeof VALUES)[Kind]>;
  text: string;
}

/** Every 5 minutes from 00:00 to 23:55, for time pickers. */
export function buildTimeOfDayOptions<Kind extends ValueKind = 'secondsAsNumber'>(
  is24Hours: boolean,
  valueKind = 'secondsAsNumber' as Kind,
): TimeOfDayOption<Kind>[] {
  const midnight = new Temporal.PlainTime();
  return Array.from({ length: STEPS }, (_, step) => {
    const seconds = step * STEP_SECONDS;
    const time = midnight.add({ seconds });
    return {
      value: VALUES[valueKind](seconds, time) as TimeOfDayOption<Kind>['value'],
      text: formatTime(time, { timeFormat: is24Hours ? '24h' : '12h' }),
    };
  });
}
