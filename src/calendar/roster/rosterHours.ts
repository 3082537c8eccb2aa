import { formatDuration } from '#src/core/dates/formatDuration.ts';

/** "39 hr, 30 min". Where that is too long for a line, each number stays beside its unit. */
export const rosterHours = (minutes: number) =>
  formatDuration({ minutes }).replaceAll(/(\p{N}) /gu, '$1\u00a0');
