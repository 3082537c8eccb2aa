/*
 * Checks the times and days that somebody sent before they are used as a range.
 */
import type { TimeRange } from '#sandbox/model/shifts.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { invalid } from './answers.ts';

export interface SentTimes {
  startTime: string;
  endTime: string;
}

/**
 * Two digits everywhere make the order of the texts the order of the times, which `readRange`
 * relies on. "24:00:00" doesn't match, and a range past midnight is refused.
 */
const TIME = /^([01]\d|2[0-3])(:[0-5]\d){2}$/;

export function readRange({ startTime: start, endTime: end }: SentTimes): TimeRange {
  if (!TIME.test(start) || !TIME.test(end) || start >= end)
    throw invalid('The end time has to be after the start time.');
  return { start, end };
}

/**
 * A missing end is accepted, and so is one on the same day as the start.
 */
export function readDays(start: string, end: string | null | undefined) {
  readDay(start);
  if (end && readDay(end).toString() < start) throw invalid('The end date can’t be before the start date.');
}
