import { expect, test } from 'vitest';
import { excerpt, link, resource } from './jsonApi.ts';

// The type check covers this file, too: an expected type error that disappears is reported.
test('a record holds what its wire.ts declares, no more and no less', () => {
  const reason = { id: '1', name: 'Ill', sortingId: 2 };
  expect(resource('cancellation-reasons', reason)).toEqual({
    type: 'cancellation-reasons',
    id: '1',
    attributes: { name: 'Ill', sortingId: 2 },
  });
  // @ts-expect-error: an attribute is missing.
  resource('cancellation-reasons', { id: '1', name: 'Ill' });
  // @ts-expect-error: the application knows no such attribute.
  resource('cancellation-reasons', { ...reason, colour: 'red' });
  // @ts-expect-error: the same in a part of a record.
  excerpt('cancellation-reasons', { id: '1', nam: 'Ill' });

  const group = { id: '1' };
  const customer = link('customers', '1');
  resource('customer-merge-groups', group, { parentCustomer: customer, customers: [] });
  // @ts-expect-error: a relationship is missing.
  resource('customer-merge-groups', group, { parentCustomer: customer });
  // @ts-expect-error: it leads to another type.
  resource('customer-merge-groups', group, { parentCustomer: link('employees', '1'), customers: [] });
});
