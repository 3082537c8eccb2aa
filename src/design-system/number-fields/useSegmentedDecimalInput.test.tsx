/*
 * Checks that the number of decimals follows the selected unit, both on leaving the field and on
 * switching units. The currency's decimals come from the price formatter context, so each row
 * renders the hook inside a provider with its own `places`.
 */
import { act, type FocusEvent, useState } from 'react';
import { expect, test } from 'vitest';
import { PriceFormatterContext } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { useSegmentedDecimalInput } from './useSegmentedDecimalInput.ts';

const OPTIONS = ['PERCENTAGE', 'FIXED'].map((value) => ({ value, label: value }));

// For yen, 12.5 per cent settles as "12.50". As an amount it may have no decimals, so switching
// rounds it up to "13". In pounds both units have two decimals and the text stays the same.
test.each([
  ['dinars', 3, 'FIXED', '4.755', '4.755', '4.76'],
  ['yen', 0, 'PERCENTAGE', '12.5', '12.50', '13'],
  ['pounds', 2, 'FIXED', '4.75', '4.75', '4.75'],
])('in %s an amount has %i decimals', (_, places, type, typed, left, inOtherUnit) => {
  // Reassigned on each render, so the checks after `act` read the newest result.
  let input!: ReturnType<typeof useSegmentedDecimalInput>;
  function Field() {
    const [value, onChange] = useState({ type, number: '' });
    input = useSegmentedDecimalInput({ options: OPTIONS, value, onChange });
    return null;
  }
  renderInTest(
    <PriceFormatterContext value={{ formatPrice: String, places }}>
      <Field />
    </PriceFormatterContext>,
  );
  const target = document.createElement('input');
  target.value = typed;
  act(() => input.onBlur({ target } as FocusEvent<HTMLInputElement>));
  expect(input.value).toBe(left);
  act(() => input.onOptionChange(type === 'FIXED' ? 'PERCENTAGE' : 'FIXED'));
  expect(input.value).toBe(inOtherUnit);
});
