/*
 * Checks that the business's clock setting picks the pattern, that a null setting still gives a
 * time, and that a pattern without a time is found as well.
 */
import { expect, test, vi } from 'vitest';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formatInProviderTimeFormat } from './formatInProviderTimeFormat.ts';
import { Temporal } from './temporal.ts';

test.each([
  ['24h', 'day_of_year_with_time', 'May 3, 2026, 14:05'],
  ['12h', 'day_of_year_with_time', 'May 3, 2026, 2:05 PM'],
  [null, 'time_no_meridiem', '2:05'],
  ['24h', 'month_title', 'May 2026'],
] as const)('%s, %s: %s', (timeFormat, name, text) => {
  // The stub carries only `timeFormat`; `as never` gets it past the type check.
  vi.spyOn(providerSelectors, 'getProvider').mockReturnValue({ timeFormat } as never);
  expect(
    formatInProviderTimeFormat(Temporal.ZonedDateTime.from('2026-05-03T14:05[Europe/London]'), name),
  ).toBe(text);
});
