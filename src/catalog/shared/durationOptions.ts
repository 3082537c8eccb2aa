import { formatDuration } from '#src/core/dates/formatDuration.ts';

const MINUTE = 60;
const HOUR = 3600;

const every = (step: number, from: number, until: number) =>
  Array.from({ length: (until - from) / step }, (_, index) => from + index * step);

/** The lengths to choose from, in seconds: the longer they are, the wider the steps. */
export const DURATION_OPTIONS: readonly { value: number; text: string }[] = [
  ...every(5 * MINUTE, 5 * MINUTE, 2 * HOUR),
  ...every(15 * MINUTE, 2 * HOUR, 4 * HOUR),
  ...every(30 * MINUTE, 4 * HOUR, 8 * HOUR),
  ...every(HOUR, 8 * HOUR, 13 * HOUR),
].map((value) => ({
  value,
  // Written when read, so that it follows the language.
  get text() {
    return formatDuration({ seconds: value });
  },
}));
