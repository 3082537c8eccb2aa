/*
 * Checks the times and dates that a write receives and gives its common answer. Malformed input
 * leaves as a Refusal before a write uses it, and a successful write ends with changed, which
 * publishes the touched ids.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { TimeRange } from '#sandbox/model/shifts.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import type { TableName } from '#src/core/wire.ts';

export interface SentTimes {
  startTime: string;
  endTime: string;
}

export const invalid = (message: string) => new Refusal(422, message, { code: 'INVALID' });

/**
 * Hours, minutes and seconds need two digits each, from 00:00:00 to 23:59:59. "9:00:00" and
 * "24:00:00" both fail.
 */
const TIME = /^([01]\d|2[0-3])(:[0-5]\d){2}$/;

/**
 * The pattern is tested first because times of equal width sort as text in clock order. Equal
 * times are refused, and so is a range past midnight: "22:00:00" to "02:00:00" fails.
 */
export function readRange({ startTime: start, endTime: end }: SentTimes): TimeRange {
  if (!TIME.test(start) || !TIME.test(end) || start >= end)
    throw invalid('The end time has to be after the start time.');
  return { start, end };
}

/**
 * A missing end is accepted, and so is an end on the start day itself.
 */
export function readDays(start: string, end: string | null | undefined) {
  readDay(start);
  if (end && readDay(end).toString() < start) throw invalid('The end date can’t be before the start date.');
}

/** Tells open pages, and gives the answer of a write that has worked. */
export function changed({ world, workspace }: Visit, table: TableName, ...ids: string[]) {
  world.publish({ table, businessId: workspace.id, ids });
  return { success: true };
}
