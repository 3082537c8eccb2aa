/*
 * Checks when the hook reports a word, with fake timers standing in for the pause between letters.
 */
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { useTypedSequence } from './useTypedSequence.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a word counts when it is typed into the page without a long pause', async () => {
  const heard = vi.fn();
  function Page() {
    useTypedSequence('ace', heard);
    return <input />;
  }
  await act(async () => renderInTest(<Page />));
  const type = (letters: string, target: EventTarget = document.body) => {
    for (const key of letters) target.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
  };
  // Upper case counts too, but the pause of 2001 ms empties the buffer, so the "e" that follows
  // stands alone.
  type('xAC');
  vi.advanceTimersByTime(2001);
  type('e');
  type('ace', document.querySelector('input')!);
  expect(heard).not.toHaveBeenCalled();
  // The buffer now reads "exace", which contains the word once; the letters before it don't
  // matter.
  type('xace');
  expect(heard).toHaveBeenCalledOnce();
});
