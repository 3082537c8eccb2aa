import { formatDuration } from '#src/core/dates/formatDuration.ts';

const MINUTE = 60;
const HOUR = 3600;

const every = (step: number, from: number, until: number) =>
  Array.from({ length: (until - from) / step }, (_, index) => from + index * step);

/** The text is written when read, so that it follows the language. */
const withText = (value: number) => ({
  value,
  get text() {
    return formatDuration({ seconds: value });
  },
});

/** The lengths to choose from, in seconds: the longer they are, the wider the steps. */
export const DURATION_OPTIONS: readonly { value: number; text: string }[] = [
  ...every(5 * MINUTE, 5 * MINUTE, 2 * HOUR),
  ...every(15 * MINUTE, 2 * HOUR, 4 * HOUR),
  ...every(30 * MINUTE, 4 * HOUR, 8 * HOUR),
  ...every(HOUR, 8 * HOUR, 13 * HOUR),
].map(withText);

/** Also has a length that isn't among the usual ones, at its place. */
export const durationOptionsWith = (current: number) =>
  DURATION_OPTIONS.some(({ value }) => value === current)
    ? DURATION_OPTIONS
    : [...DURATION_OPTIONS, withText(current)].toSorted((a, b) => a.value - b.value);
