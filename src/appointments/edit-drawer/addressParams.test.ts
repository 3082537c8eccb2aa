// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { parseStartDateParam, parseStartTimeParam } from './addressParams.ts';

// Vitest hoists this call above the imports, so `addressParams.ts` also gets the automatic mock.
vi.mock('#src/core/monitoring/reportError.ts');

test.each([
  [parseStartDateParam, '2028-02-29', '2028-02-29', undefined],
  [parseStartDateParam, '2026-02-29', undefined, 'invalid-appt-startDate'],
  [parseStartDateParam, '2026-3-9', undefined, 'invalid-appt-startDate'],
  [parseStartDateParam, null, undefined, undefined],
  [parseStartTimeParam, '0', '0', undefined],
  [parseStartTimeParam, '-1', undefined, 'invalid-appt-startTime'],
  [parseStartTimeParam, '86400', undefined, 'invalid-appt-startTime'],
  [parseStartTimeParam, '', undefined, 'empty-appt-startTime'],
])('%#: %o reads %j as %j', (parse, text, value, key) => {
  // Without this, a row that expects no report would still find the key left by the row before it.
  vi.mocked(reportError).mockClear();
  expect(parse(text)).toBe(value);
  // With no call at all the chain gives `undefined`, which is how the valid and `null` rows show
  // that nothing was reported.
  expect(vi.mocked(reportError).mock.lastCall?.[2]?.key).toBe(key);
});
