import { formatTime } from './formatDate.ts';
import { Temporal } from './temporal.ts';

export const SECONDS_IN_DAY = 86_400;

/** "10:30" gives 37,800; a missing or empty part counts as 0. */
export function hmsToSeconds(text: string): number {
  const [hours = 0, minutes = 0, seconds = 0] = text.split(':').map(Number);
  return hours * 3600 + minutes * 60 + seconds;
}

/** 37,800 gives "10:30:00". */
export const secondsToHms = (seconds: number) =>
  [seconds / 3600, (seconds / 60) % 60, seconds % 60]
    .map((part) => String(Math.floor(part)).padStart(2, '0'))
    .join(':');

/** The time that the business's clock shows so many seconds after midnight. */
export function formatSecondsOfDay({
  slotInSeconds,
  timeFormat24H,
}: {
  slotInSeconds: number;
  timeFormat24H: boolean;
}) {
  const time = new Temporal.PlainTime().add({ seconds: slotInSeconds });
  return formatTime(time, { timeFormat: timeFormat24H ? '24h' : '12h' });
}
