// @vitest-environment jsdom
import type { ChangeEvent } from 'react';
import { expect, test, vi } from 'vitest';
import { inWesternDigits } from './inWesternDigits.ts';

// The first two rows ask for figures through inputMode or type, so digits and the decimal
// separator are converted. The last is ordinary text and has to come through unchanged.
test.each([
  [{ inputMode: 'decimal' }, '١٢٫٥', '12.5'],
  [{ type: 'tel' }, '+۹۸ ۲۱', '+98 21'],
  [{ type: 'text' }, 'غرفة ٣', 'غرفة ٣'],
] as const)('a field with %o that was given "%s" holds "%s"', (field, typed, text) => {
  const onChange = vi.fn<(event: ChangeEvent<HTMLInputElement>) => void>();
  // A real input element, because the handler rewrites the text on the event's target before it
  // calls onChange.
  const target = Object.assign(document.createElement('input'), { value: typed });
  inWesternDigits({ ...field, onChange })?.({ target } as ChangeEvent<HTMLInputElement>);
  expect(onChange.mock.calls[0]?.[0].target.value).toBe(text);
});
