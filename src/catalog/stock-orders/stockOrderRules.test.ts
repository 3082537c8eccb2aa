/*
 * Checks the pure order rules with tables of cases: the badge for a received quantity, the label
 * of the main button and the defaults of a new line. No rendering or server is involved.
 */
import { expect, test } from 'vitest';
import { getReceivedState, getStockOrderNextActionLabel, toNewItem } from './stockOrderRules.ts';

// Covers both sides of the boundary at 5: 3 is partial, 5 is complete, and 6 shows that an excess
// still counts as received.
test.each([
  [0, 'Not received', 'danger'],
  [3, 'Partially Received', 'warning'],
  [5, 'Received', 'positive'],
  [6, 'Received', 'positive'],
])('%i of 5 is "%s"', (receivedQuantity, label, variant) =>
  expect(getReceivedState({ receivedQuantity, orderedQuantity: 5 })).toEqual({ label, variant }),
);

// The second case expects "Next step" even for a draft, as a step without an action takes
// precedence over the status.
test.each([
  [undefined, false, true, ''],
  ['draft', false, false, 'Next step'],
  ['draft', true, true, 'Create order'],
  ['ordered', false, true, 'Update order'],
  ['partially_received', true, true, 'Receive and complete'],
] as const)(
  'the main button of %s, receiving %s, acting %s: "%s"',
  (status, isReceive, hasActionOnNext, label) =>
    expect(
      getStockOrderNextActionLabel({
        stockOrder: status && { status },
        isReceive,
        hasActionOnNext,
        allItemsReceived: true,
      }),
    ).toBe(label),
);

test.each([
  ['no source', undefined, 0],
  ['a source with a reorder point', 'a', 12],
  ['a source whose point names no quantity', 'b', 0],
])('a new line with %s', (_, source, orderedQuantity) => {
  // Point `b` has a threshold but no quantity. The threshold must not be used in its place, so 0
  // is expected.
  const reorderPoints = [
    { location: 'a', threshold: 4, quantity: 12 },
    { location: 'b', threshold: 4 },
  ];
  // The empty cost price must become the number 0.
  expect(toNewItem('1', { costPrice: '', reorderPoints }, source)).toEqual({
    productId: '1',
    costPrice: 0,
    orderedQuantity,
  });
});
