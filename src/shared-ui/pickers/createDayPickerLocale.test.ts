// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { Temporal } from '#src/core/dates/temporal.ts';
import { createDayPickerLocale } from './createDayPickerLocale.ts';

/**
 * Now is fixed at 1 June 2026 in Sydney, so the results don't depend on the machine's clock or
 * time zone.
 */
const words = createDayPickerLocale({
  firstDayOfWeek: 1,
  providerMoment: (date = new Date('2026-06-01')) =>
    Temporal.Instant.fromEpochMilliseconds(date.getTime()).toZonedDateTimeISO('Australia/Sydney'),
});

test("a month's title has its year only in another year, by the business's clock", () => {
  expect(words.formatMonthTitle(new Date('2026-03-10'))).toBe('March');
  // Sydney is 11 hours ahead in summer, so this is already 07:00 on 1 January 2027 there.
  expect(words.formatMonthTitle(new Date('2026-12-31T20:00Z'))).toBe('January 2027');
});

test('weekdays count from Sunday, wherever the week begins', () => {
  expect([words.formatWeekdayShort(0), words.formatWeekdayLong(6)]).toEqual(['S', 'Saturday']);
  expect(words.getMonths().at(-1)).toBe('December');
});
