/*
 * Converts a booking sequence into the flat values of the repeat form and back. The form has one
 * field for the end, so a number of visits travels as text: 5 occurrences become "5" and then 5
 * again.
 */
import type { BookingSequence } from '#src/appointments/booking-items/BookingItem.ts';

type Rule = BookingSequence['attributes'];

export interface RecurrenceFormValues {
  frequency: 'none' | 'custom' | Rule['intervalBase'];
  customFrequencyCount: number;
  customFrequencyInterval: Rule['intervalBase'];
  /** "ongoing", "by_date", or how many times as text. */
  endType: string;
  endDate: string | null;
}

export function toRecurrenceFormValues(sequence: BookingSequence | null | undefined): RecurrenceFormValues {
  const rule: Partial<Rule> = sequence?.attributes ?? {};
  const { intervalBase = 'weekly', intervalMultiplier, endType = 'ongoing' } = rule;
  // Every 2 weeks is "custom" with a count of 2. A custom pace of 1 week comes back as "weekly",
  // since both store the same rule.
  const pace = intervalMultiplier === 1 ? intervalBase : 'custom';
  return {
    frequency: sequence ? pace : 'none',
    customFrequencyCount: intervalMultiplier || 1,
    customFrequencyInterval: intervalBase,
    endType: endType === 'by_occurrences' ? String(rule.occurrences ?? 2) : endType,
    endDate: rule.endDate ?? null,
  };
}

export function toBookingSequence(values: RecurrenceFormValues, id = ''): BookingSequence | null {
  const { frequency, endType } = values;
  if (frequency === 'none') return null;
  // Any text other than the two keywords is taken as a number. The end date and the occurrences
  // exclude each other, so the unused one is null.
  const isCounted = endType !== 'ongoing' && endType !== 'by_date';
  return {
    id,
    type: 'booking-sequences',
    attributes: {
      intervalBase: frequency === 'custom' ? values.customFrequencyInterval : frequency,
      intervalMultiplier: frequency === 'custom' ? values.customFrequencyCount : 1,
      endType: isCounted ? 'by_occurrences' : endType,
      endDate: endType === 'by_date' ? values.endDate : null,
      occurrences: isCounted ? Number(endType) : null,
    },
  };
}
