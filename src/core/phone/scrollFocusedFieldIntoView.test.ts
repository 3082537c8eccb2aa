// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { scrollFocusedFieldIntoView } from './scrollFocusedFieldIntoView.ts';

const scrollTo = vi.fn();
beforeEach(() => {
  vi.useFakeTimers();
  scrollTo.mockClear();
  Element.prototype.scrollTo = scrollTo;
  // With 400 px visible and nothing scrolled yet, a 40 px field at 600 is centred by 600 + 20 -
  // 200 = 420, and a mark at 500 by 320.
  vi.stubGlobal('innerHeight', 400);
  // Every element lies where its `data-top` says, 40 px high.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: HTMLElement) {
    return { top: Number(this.dataset.top), height: 40 } as DOMRect;
  });
});
afterEach(() => vi.useRealTimers());

test.each([
  ['the field itself', '<div data-scroll><input data-top="600"></div>', 420],
  ['what is marked round it', '<div data-scroll><p data-scroll-target data-top="500"><input></p></div>', 320],
  [
    'the field, for a mark outside the container',
    '<div data-scroll-target data-top="0"><div data-scroll><input data-top="600"></div></div>',
    420,
  ],
  ['nothing without a container', '<div><input data-top="600"></div>', undefined],
])('centres %s', async (_, html, top) => {
  document.body.innerHTML = html;
  document.querySelector('input')!.focus();
  const scrolled = scrollFocusedFieldIntoView();
  // The call above isn't awaited at once, because its 300 ms wait for the keyboard ends only when
  // the fake clock moves.
  await vi.advanceTimersByTimeAsync(300);
  await scrolled;
  // Without a container nothing scrolls, so `lastCall` is undefined. That holds only because the
  // mock is cleared before each case.
  expect(scrollTo.mock.lastCall?.[0].top).toBe(top);
});
