/*
 * Checks the pricing rules on small hand-made data, without rendering anything. Most cases call
 * pure functions that convert selections, compare choices or add up amounts. Two of them go
 * through `priceModifierStore`, which is shared by the whole module, so what one test leaves there
 * is seen by the next unless it is reset.
 */
import { expect, test } from 'vitest';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { MANUAL_ITEM_PRICE_MODIFIER_ID } from '#src/appointments/wire.ts';
import { countPaidPlanUsage, getPaidPlanInstanceForRef } from './paidPlans.ts';
import { buildAutoApplyInput, getBundleAutoApplyScope } from './previewInput.ts';
import { refreshPurchaseOrderPreviewV2 } from './previews.ts';
import { followChoices, toChangedPrices, toPriceChoices } from './priceChoices.ts';
import {
  buildRefToBookingItemKeyDict,
  groupPriceModifiers,
  type PriceModifier,
  remapItemRefs,
  type SelectedPriceModifier,
  toSelectedPriceModifiers,
} from './priceModifiers.ts';
import { priceModifierStore } from './priceModifierStore.ts';
import { addItemsPriceTotal, applyPercentageDiscount } from './priceSums.ts';

/**
 * The references given become selected items, and no references means a modifier that touches
 * nothing. `fields` comes last and can replace any default.
 */
const modifier = (fields: Partial<PriceModifier>, ...refs: string[]): PriceModifier => ({
  id: 'pm_1',
  type: 'PREDEFINED',
  level: 'ITEM',
  name: 'Student',
  selected: false,
  rewardType: null,
  groupingKey: null,
  delta: null,
  kind: null,
  metadata: null,
  items: refs.map((ref) => ({ ref, selected: true, unselectableReason: null })),
  ...fields,
});

// Of the four, the first is an unselected basket modifier and the second has no items, so both
// disappear. The last two have the same percentage, but only the one with the manual id keeps it,
// as the number 15.5.
test('only what is selected is sent, and only the manual one with its amount', () => {
  const kind = { __typename: 'Checkout_PriceModifierPercentage', percent: '15.5' } as const;
  const manual = { id: MANUAL_ITEM_PRICE_MODIFIER_ID, type: 'MANUAL' } as const;
  const listed = [
    modifier({ level: 'BASKET' }),
    modifier({}),
    modifier({ kind }, '2'),
    modifier({ ...manual, kind }, '3'),
  ];
  expect(toSelectedPriceModifiers(listed)).toEqual([
    { id: 'pm_1', type: 'PREDEFINED', itemRefs: ['2'] },
    { ...manual, itemRefs: ['3'], percent: 15.5 },
  ]);
});

// Order item `a` belongs to the booking and `b` to its add-on, so `item-a` becomes the key `2` and
// `item-b` the add-on's reference. The dictionary doesn't know `9`, which passes through. The
// order of the references is kept.
test('the stored order’s refs become keys and add-on references', () => {
  const addOn = {
    id: '7',
    name: '',
    quantity: 1,
    durationInSeconds: 0,
    price: '1',
    purchaseOrderItemId: 'b',
  };
  const order = { items: ['a', 'b'].map((id) => ({ id, ref: `item-${id}` })) };
  const dict = buildRefToBookingItemKeyDict(
    [{ key: '2', purchaseOrderItemId: 'a', serviceAddOns: [addOn] }],
    order,
  );
  const [remapped] = remapItemRefs([{ id: '', type: 'MANUAL', itemRefs: ['item-b', 'item-a', '9'] }], dict);
  expect(remapped!.itemRefs).toEqual(['bookingItem-2-add-on-id-7', '2', '9']);
});

// Rows `b` and `c` share the key `k` and become one row in the place of `b`, with 1.10 + 2.205 =
// 3.305. Rows `a` and `d` both have no key, and must not be merged because of that.
test('modifiers with one key are one line', () => {
  const row = (id: string, groupingKey: string | null, delta: string) => ({ id, groupingKey, delta });
  const rows = [row('a', null, '1'), row('b', 'k', '1.10'), row('c', 'k', '2.205'), row('d', null, '1')];
  expect(groupPriceModifiers(rows)).toEqual([rows[0], row('k', 'k', '3.305'), rows[3]]);
});

// The plan is selected for four references. The one with a `bookingId` and the add-on's don't
// count, which leaves the keys `2` and `3`, so 2 uses. A reference that no plan covers has no plan
// instance.
test('a membership counts new services, not add-ons or stored bookings', () => {
  const metadata = { __typename: 'Checkout_PriceModifierPaidPlanInstanceMetadata', id: '5' } as const;
  const plans = [
    modifier({ type: 'PAID_PLAN_INSTANCE', metadata }, '2', '3', '4', 'bookingItem-2-add-on-id-7'),
  ];
  expect([...countPaidPlanUsage(plans, [{ key: '2' }, { key: '3' }, { key: '4', bookingId: '1' }])]).toEqual([
    ['5', 2],
  ]);
  expect(getPaidPlanInstanceForRef(plans, '9')).toBeNull();
});

// The answer belongs to version 0, before the choice that emptied item `2`, so the modifier that
// it shows as selected must not return. The refresh then finds no earlier request to repeat.
test('an answer to an older choice selects nothing again', async () => {
  priceModifierStore.choose('2', []);
  priceModifierStore.syncFromResponse([modifier({}, '2')], 0);
  expect(priceModifierStore.getState().selectedModifiers).toEqual([]);
  expect(await refreshPurchaseOrderPreviewV2()).toEqual({ status: 'no-input' });
});

// The third argument of `toChangedPrices` lists the states that the server may be in. After a save
// whose answer was lost, that is both `opened` and `sent`.
test('a save speaks of what was changed, and of what is taken back after a lost answer', () => {
  const visit = (manualPrice: string | null, customerId = '5') => ({
    customerId,
    bookingItems: [{ key: '1', manualPrice }, { key: '2' }],
  });
  const [opened, sent] = [visit(null), visit('50')].map((one) => toPriceChoices(one, []));
  // Only item `1` differs from what was opened, so item `2` is not mentioned.
  const [line] = toChangedPrices(visit('50'), sent!, [opened!]).lines;
  expect(line).toEqual({ ref: '1', manualPrice: '50', discounts: null });
  // The price is back to what it was at opening, yet it has to be sent, because the lost save may
  // have stored 50.
  expect(toChangedPrices(visit(null), opened!, [opened!, sent!])).toEqual({
    lines: [{ ...line, manualPrice: null }],
    discount: undefined,
  });
  // With another customer nothing known applies any more, so both items are listed although
  // neither has a price or discount of its own.
  const ofAnother = visit(null, '6');
  expect(toChangedPrices(ofAnother, toPriceChoices(ofAnother, []), [opened!]).lines).toHaveLength(2);
});

// Item `1` goes from 5% to 10% elsewhere, item `3` loses its 5%, and item `2` gets 20% there but
// 50% here.
test('discounts that a colleague saves are taken over beside those given here, and aren’t sent as changed here', () => {
  const percent = (ref: string, value: number): SelectedPriceModifier => ({
    id: MANUAL_ITEM_PRICE_MODIFIER_ID,
    type: 'MANUAL',
    itemRefs: [ref],
    percent: value,
  });
  const visit = { customerId: '5', bookingItems: [{ key: '1' }, { key: '2' }, { key: '3' }] };
  const choicesNow = () => toPriceChoices(visit, priceModifierStore.getState().selectedModifiers);
  // Clears the choice that an earlier test left in the shared store.
  priceModifierStore.reset();
  priceModifierStore.follow([percent('1', 5), percent('3', 5)], {});
  const opened = choicesNow();
  priceModifierStore.choose('2', [percent('2', 50)]);
  const sent = choicesNow();

  const stored = [percent('1', 10), percent('2', 20)];
  priceModifierStore.follow(stored, {});
  const { selectedModifiers } = priceModifierStore.getState();
  // Items `1` and `3` were not touched here and follow the stored state, while item `2` keeps its
  // 50%.
  expect(selectedModifiers).toEqual([percent('1', 10), percent('2', 50)]);
  // The known states have to follow the stored discounts too. Otherwise the changes taken over for
  // items `1` and `3` would look as if they had been made here.
  const known = followChoices([opened, sent], choicesNow(), toPriceChoices(visit, stored));
  expect(toChangedPrices(visit, choicesNow(), known).lines.map(({ ref }) => ref)).toEqual(['2']);
});

/**
 * The parts made here share one package instance and differ in their key and package item.
 */
const part = (key: string): BookingItem => ({
  key,
  packageInstanceId: '1',
  packageItemId: key,
  packageVersionId: '1',
});

// Without package parts nothing is sent. In the second case `chosen` already has a manual modifier
// and `1` is no part, so the bundle is limited to `3`. In the third every item qualifies, and no
// references are needed.
test.each<[BookingItem[], unknown]>([
  [[{ key: '1' }], undefined],
  [[{ key: '1' }, part('chosen'), part('3')], [{ type: 'BUNDLE', itemRefs: ['3'] }]],
  [[part('2'), part('3')], [{ type: 'BUNDLE' }]],
])('the automatic bundle, case %#', (bookingItems, sent) => {
  const bundle = getBundleAutoApplyScope({
    bookingItems,
    selectedModifiers: [{ id: '', type: 'MANUAL', itemRefs: ['chosen'] }],
  });
  expect(buildAutoApplyInput({ paidPlan: { kind: 'omit' }, bundle })).toEqual(sent);
});

// 95 less 15.5% is exactly 80.275, which rounds up to 80.28. 19.9 + 2 × 2.60 is 25.1 without a
// binary remainder, and a base that is not a number gives 0.
test('sums are exact', () => {
  expect(applyPercentageDiscount(15.5, 95)).toBe(80.28);
  expect(addItemsPriceTotal(19.9, [{ price: '2.60', quantity: 2 }])).toBe(25.1);
  expect(addItemsPriceTotal(Number.NaN, [])).toBe(0);
});
