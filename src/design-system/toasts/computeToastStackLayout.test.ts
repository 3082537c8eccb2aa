/*
 * Runs a table of stacks through the layout function and compares heights and both offsets with
 * numbers worked out by hand. The cases cover a stack at the bottom, at the top and in the center,
 * one with a leaving toast, and an empty one.
 */
import { expect, test } from 'vitest';
import { computeToastStackLayout } from './computeToastStackLayout.ts';

const TOASTS = [
  { height: 50, width: 400 },
  { height: 60, width: 300 },
  { height: 70, width: 200 },
];

// For "top right", the first toast moves by its own 50 and the second by 50 + 60 = 110. In the
// fourth row the middle toast is leaving, so it adds nothing and the third stays at -50, the same
// offset as the second.
test.each([
  ['bottom left', 2, undefined, [50, 60], [0, -50], [0, 0]],
  ['top right', 2, undefined, [50, 60], [50, 110], [0, 0]],
  ['top center', 2, undefined, [50, 60], [50, 110], [-200, -150]],
  ['bottom left', 3, 1, [50, 0, 70], [0, -50, -50], [0, 0, 0]],
  ['bottom left', 0, undefined, [], [], []],
])('%s, %i toasts, number %s leaving', (position, count, leaving, heights, transitionsY, transitionsX) => {
  const toasts = TOASTS.slice(0, count).map((_, index) => ({
    id: String(index),
    state: index === leaving ? 'exiting' : 'visible',
  }));
  // The ids are indexes into `TOASTS`, so both measuring callbacks find their numbers without any
  // DOM.
  const layout = computeToastStackLayout(
    toasts,
    position,
    (id) => TOASTS[Number(id)]!.height,
    (id) => TOASTS[Number(id)]!.width,
  );
  // A bottom stack may begin at negative zero.
  expect({ ...layout, transitionsY: layout.transitionsY.map((y) => y + 0) }).toEqual({
    heights,
    transitionsY,
    transitionsX,
  });
});
