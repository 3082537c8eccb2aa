/*
 * Checks the rules for commission dates, cancellation fees and default terms by calling the
 * functions directly, without rendering or loading anything. The clock is stopped before each test
 * and released afterwards. Only the split by status reads it; the other date rules are given their
 * "today" as an argument. Expected texts are the English source texts with their placeholders
 * filled in.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { splitCampaignsByStatus } from './campaignStatus.ts';
import {
  buildCancellationItems,
  describeCancellationPassOn,
  readCancellationPercentages,
  validateCancellationPercentages,
} from './cancellationFees.ts';
import { createCommissionDefaults } from './commissionTerms.ts';
import { getEarliestStartDate, getInitialStartOption } from './effectiveDates.ts';

// Half an hour before midnight in London, where it is still the 19th, while in Tokyo it is already
// 08:30 on the 20th. One instant thus gives two business days.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-03-19T23:30:00Z') }));
afterEach(() => void vi.useRealTimers());

const from = (validFrom: string, validTo: string | null = null) => ({ validFrom, validTo });

test('the lists go by the business’s day, wherever the browser is', () => {
  // One ended yesterday, one lasts only today and one starts tomorrow, as seen from London.
  const campaigns = [from('2026-01-01', '2026-03-18'), from('2026-03-19', '2026-03-19'), from('2026-03-20')];
  const { activeCampaigns, deactivatedCampaigns } = splitCampaignsByStatus(campaigns, 'Europe/London');
  expect(
    activeCampaigns.map(({ index, isScheduled, isSameDayStart }) => [index, isScheduled, isSameDayStart]),
  ).toEqual([
    [1, false, true],
    [2, true, false],
  ]);
  expect(deactivatedCampaigns).toEqual([{ campaign: campaigns[0], index: 0 }]);
  // In Tokyo the campaign of the 19th is over as well, which makes two.
  expect(splitCampaignsByStatus(campaigns, 'Asia/Tokyo').deactivatedCampaigns).toHaveLength(2);
});

test.each([
  [0, 0, 'Late cancellation and no-show fees not passed on'],
  [undefined, undefined, 'Late cancellation and no-show fees passed on'],
  [0, 100, '0% of late cancellation fees and 100% of no-show fees passed on'],
])('%s and %s per cent passed on', (cancellationPercentage, noShowPercentage, text) => {
  const percentages = { cancellationPercentage, noShowPercentage };
  expect(describeCancellationPassOn(percentages)).toBe(text);
  // Writing the percentages as items and reading them back must not change the meaning. Undefined
  // is written as '100' and so still counts as passed on.
  expect(describeCancellationPassOn(readCancellationPercentages(buildCancellationItems(percentages)))).toBe(
    text,
  );
});

test('what is missing and what is too much is told, late cancellations first', () => {
  expect(
    validateCancellationPercentages({ cancellationPercentage: '100.5', noShowPercentage: '' }).errors,
  ).toEqual([
    'Late cancellation percentage value cannot be higher than 100',
    'Please enter a no-show commission percentage',
  ]);
  // Both limits are valid, and the number 0 must not be taken for a missing entry.
  expect(
    validateCancellationPercentages({ cancellationPercentage: 0, noShowPercentage: 100 }).errors,
  ).toEqual([]);
});

// The next start is the day after the last one. Without the hold it may lie in the past, as the
// 11th does here; with it, today is the minimum. A last start in the future gives the same result
// either way.
test.each([
  [null, false, '2026-03-19'],
  ['2026-03-18', true, '2026-03-19'],
  ['2026-03-10', false, '2026-03-11'],
  ['2026-03-21', false, '2026-03-22'],
  ['2026-03-21', true, '2026-03-22'],
])('after one from %s (held at today: %s) the next begins on %s', (last, isHeld, first) =>
  expect(getEarliestStartDate(last, '2026-03-19', isHeld)).toBe(first),
);

test('a start today is no chosen date, unless the last one is kept', () => {
  const today = '2026-03-19';
  expect(getInitialStartOption(today, today, false)).toBe('today');
  expect(getInitialStartOption('2026-04-01', today, false)).toBe('choose');
  // The same date as in the line before: the flag alone makes the difference.
  expect(getInitialStartOption('2026-04-01', today, true)).toBe('last_start_date');
});

test('each wizard has tiers of its own', () => {
  const tiersOf = () => createCommissionDefaults('TIERED').tieredCommission!.tieredCommissionRates;
  // Changes a tier of one set of defaults. If the tiers were shared, the next set would show 99
  // instead of 10.
  Object.assign(tiersOf()[0]!, { value: '99' });
  expect(tiersOf()[0]!.value).toBe('10');
});
