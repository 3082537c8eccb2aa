/*
 * Checks the preset ranges on fixed days, then their labels, their form as zoned moments and the
 * week offsets. The days in the table sit on calendar edges: a leap day, short months, the turn of
 * a year, and weeks that start on Sunday or Monday.
 */
import { expect, test } from 'vitest';
import { addCatalog, clearCatalogs } from '#src/localisation/texts/catalogs.ts';
import { dateRangePresets, getDateRangePreset, getPastPresetRanges } from './dateRangePresets.ts';
import { Temporal } from './temporal.ts';
import { WEEK_OFFSET_PRESETS } from './weekOffsetPresets.ts';
import { getZonedDateRange } from './zonedDateRanges.ts';

// 17 May 2026 is a Sunday: a week from Monday began six days earlier, a week from Sunday begins
// that very day. A month before 31 March 2024 is 29 February, as the day is cut to fit the month.
test.each([
  ['last_7_days', '2026-05-15', 0, '2026-05-08', '2026-05-14'],
  ['last_week', '2026-05-11', 1, '2026-05-04', '2026-05-10'],
  ['last_month', '2024-03-31', 0, '2024-02-01', '2024-02-29'],
  ['last_year', '2024-02-29', 0, '2023-01-01', '2023-12-31'],
  ['week_to_date', '2026-05-13', 1, '2026-05-11', '2026-05-13'],
  ['week_to_date', '2026-05-17', 1, '2026-05-11', '2026-05-17'],
  ['week_to_date', '2026-05-17', 0, '2026-05-17', '2026-05-17'],
  ['quarter_to_date', '2026-05-15', 0, '2026-04-01', '2026-05-15'],
  ['quarter_to_date', '2026-12-31', 0, '2026-10-01', '2026-12-31'],
  ['next_7_days', '2026-12-28', 0, '2026-12-29', '2027-01-04'],
  ['next_month', '2026-01-31', 0, '2026-02-01', '2026-02-28'],
  ['all_time', '2026-05-15', 0, '2015-01-01', '2036-12-31'],
])('%s on %s, weeks from %i', (value, today, firstDayOfWeek, start, end) => {
  const range = getDateRangePreset(value).range!({ today: Temporal.PlainDate.from(today), firstDayOfWeek });
  expect([`${range.startDate}`, `${range.endDate}`]).toEqual([start, end]);
});

test('what is unknown is custom and has no range', () => {
  expect(getDateRangePreset('fortnight')).toMatchObject({
    value: 'custom',
    label: 'Custom',
    range: undefined,
  });
});

test('past ranges leave out the future and what is not wanted', () => {
  const ranges = getPastPresetRanges(1, {
    today: Temporal.PlainDate.from('2026-05-15'),
    blackList: ['all_past_time'],
  });
  // Twelve past presets less the unwanted one. As that was the last, `year_to_date` now ends the
  // list.
  expect(ranges).toHaveLength(11);
  expect(ranges.at(-1)).toMatchObject({ key: 'year_to_date', dateFrom: new Date(2026, 0, 1) });
});

test('a label speaks the language that arrives later', () => {
  const messages = {
    '': { domain: 'toolbox_default', plural_forms: 'nplurals=1; plural=0;', lang: 'de_DE' },
    Today: ['Heute'],
  };
  addCatalog({ domain: 'toolbox_default', locale_data: { toolbox_default: messages } });
  // The presets were built on import, before this catalog was added, so the label has to be looked
  // up at the moment it is read.
  expect(dateRangePresets[0]!.label).toBe('Heute');
  // Catalogs outlive a test, so they are cleared for those that follow.
  clearCatalogs();
});

test('as moments the days are those of the business', () => {
  const providerMoment = () => Temporal.ZonedDateTime.from('2026-05-15T08:30[Asia/Tokyo]');
  const texts = (value: string) =>
    Object.values(getZonedDateRange(value, { providerMoment }) ?? {}).map((date) =>
      date.toPlainDateTime().toString(),
    );
  // Ranges of past days carry the current time of day at both ends, whereas `month_to_date` runs
  // from midnight until now and `all_time` to the last millisecond of its final day.
  expect(texts('last_7_days')).toEqual(['2026-05-08T08:30:00', '2026-05-14T08:30:00']);
  expect(texts('month_to_date')).toEqual(['2026-05-01T00:00:00', '2026-05-15T08:30:00']);
  expect(texts('all_time')).toEqual(['2015-01-01T00:00:00', '2036-12-31T23:59:59.999']);
  // Without a range the result falls back to `{}`, hence no texts.
  expect(texts('custom')).toEqual([]);
});

test('a follow-up lies as many weeks ahead as its name says', () => {
  const today = Temporal.PlainDate.from('2026-12-28');
  const days = Object.values(WEEK_OFFSET_PRESETS).map(
    ({ label, value }) => `${label()}: ${today.add(value())}`,
  );
  // Six weeks are 42 days, from 28 December to 8 February. The check relies on the presets being
  // listed from nearest to farthest.
  expect([days[0], days.at(-1)]).toEqual(['In 1 week: 2027-01-04', 'In 6 weeks: 2027-02-08']);
});
