/*
 * Words a delay for display and turns typed text into a valid one.
 */
import { n__ } from '#src/communication/texts.ts';
import { type DelayUnit, SERVICE_DELAY_LIMITS as LIMITS } from '#src/communication/wire.ts';

export const formatServiceDelay = (unit: DelayUnit, count: number) =>
  unit === 'Days'
    ? n__('%{dayCount} day after', '%{dayCount} days after', count, { dayCount: count })
    : n__('%{weekCount} week after', '%{weekCount} weeks after', count, { weekCount: count });

/** Whole and within the bounds of its unit; an empty field stays empty. */
export function normaliseServiceDelay(typed: string | null | undefined, unit: DelayUnit): string {
  // Blank text is caught first, because Number(' ') is 0 and would become the least delay.
  if (!typed?.trim() || Number.isNaN(Number(typed))) return '';
  // Rounds down before limiting: '2.9' gives '2', and '400' days gives '365'.
  return String(Math.min(Math.max(Math.floor(Number(typed)), LIMITS.LEAST), LIMITS[unit]));
}
