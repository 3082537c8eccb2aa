/*
 * Renders a button whose text is the list as `useStableOrder` returns it, and steps through three
 * lists by clicking.
 */
import { act, useState } from 'react';
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { useStableOrder } from './useStableOrder.ts';

/**
 * The empty list must not settle any places. `cab` is sorted to `abc`, which fixes them. In `dbca`
 * the newcomer `d` stands first but has to end up last.
 */
const LISTS = ['', 'cab', 'dbca'];

function Letters() {
  const [step, setStep] = useState(0);
  const list = LISTS[step]!.split('').map((id) => ({ id }));
  const shown = useStableOrder(list, (entries) => entries.toSorted((a, b) => a.id.localeCompare(b.id)));
  return <button onClick={() => setStep(step + 1)}>{shown.map(({ id }) => id).join('')}</button>;
}

test('the first list that has entries sets the order, and new ones come after it', () => {
  renderInTest(<Letters />);
  const button = document.querySelector('button')!;
  act(() => button.click());
  expect(button.textContent).toBe('abc');
  act(() => button.click());
  expect(button.textContent).toBe('abcd');
});
