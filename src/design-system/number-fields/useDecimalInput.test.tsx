/*
 * Types a text key by key into `useDecimalInput`, leaves the field and checks what remains. A
 * small parent state feeds each reported text back as the value, as a screen would. Going key by
 * key matters because each keystroke is judged against the text shown after the one before.
 */
import { act, type ChangeEvent, type FocusEvent, useState } from 'react';
import { afterEach, expect, test } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { DEFAULT_LOCALE, setCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { useDecimalInput } from './useDecimalInput.ts';

// The language is shared by all tests, so a German row would otherwise affect later ones.
afterEach(() => setCurrentLanguage(DEFAULT_LOCALE));

// In "12.50" and then "0", the text "12.500" must not be read as twelve thousand, even in German
// where a point separates thousands. The extra digit is refused.
test.each([
  ['en-US', 2, '', '1,200', '1200.00'],
  ['en-US', 2, '', '1,200,000.50', '1200000.50'],
  ['en-US', 2, '', '12,5', '12.50'],
  ['en-US', 2, '', '0,500', '0.50'],
  ['en-US', 2, '', '.75', '0.75'],
  ['en-US', 2, '', '1.200', '1.20'],
  ['en-US', 2, '12.50', '0', '12.50'],
  ['en-US', 0, '', '12,000', '12000'],
  ['en-US', 0, '', '12.5', '12'],
  ['de-DE', 2, '', '1.200,50', '1200.50'],
  ['de-DE', 2, '', '1,200', '1.20'],
  ['de-DE', 2, '12.50', '0', '12.50'],
  ['de-DE', 0, '', '12.000', '12000'],
])('%s, %i decimals: "%s" and then "%s" is %s', (language, precision, before, typed, settled) => {
  setCurrentLanguage(language);
  const target = document.createElement('input');
  const { result } = callHook(() => {
    const [value, onChange] = useState(before);
    return useDecimalInput({ value, onChange, precision });
  });
  for (const key of typed) {
    // The key is added to what the field shows, not to what was typed: after "1," the field holds
    // "1." and the next key makes "1.2".
    target.value = result.current.value + key;
    act(() => result.current.onChange({ target } as ChangeEvent<HTMLInputElement>));
  }
  act(() => result.current.onBlur({ target } as FocusEvent<HTMLInputElement>));
  expect(result.current.value).toBe(settled);
});
