/*
 * Tests what staff earn on sales, from single rates and tiers to refunds, voided sales, fees and
 * commissions that change midway. Most tests set up one employee with one commission through
 * `openDesk`, put sales straight into the tables and compare the amounts that `commissionLines`
 * gives for a range of days. `openTill` builds on it and goes through orders and payments instead,
 * where the terms of a sale are really written down. The clock is fixed, so days and weekdays in
 * the expectations hold.
 */
import { expect, test } from 'vitest';
import type { CommissionCampaign } from '#sandbox/model/commissions.ts';
import type { Order } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import { balanceOf } from '#sandbox/engines/orders/balance.ts';
import { newOrder } from '#sandbox/engines/orders/orders.ts';
import { addItem } from '#sandbox/engines/orders/fillCart.ts';
import { lineUp } from '#sandbox/engines/orders/lineUp.ts';
import { takePayments } from '#sandbox/engines/orders/pay.ts';
import { newFeeOrder, setFee } from '#sandbox/engines/protection/enforce.ts';
import { World } from '#sandbox/world/World.ts';
import { nextDay } from '#sandbox/world/wallClock.ts';
import type { CommissionRule, TieredCommission } from '#src/team/wire.ts';
import { campaignsOf, changeItems } from './commissionCampaigns.ts';
import { commissionLines } from './commissionLines.ts';
import { earnedInTiers, salesPeriodOf } from './commissionTiers.ts';
import type { Author } from '#sandbox/world/author.ts';

/**
 * Serves as percentages and as fixed amounts alike: 10 from the first pound, 20 from 1,000 on.
 */
const TIERS = [
  { salesFrom: '0', value: '10' },
  { salesFrom: '1000', value: '20' },
];

/**
 * `terms` reach only the inner tier settings. The sales period lies outside them and has to be
 * overridden on the result.
 */
const tiered = (terms: Partial<TieredCommission> = {}): Partial<CommissionCampaign> => ({
  commissionType: 'TIERED',
  fixedCommission: null,
  tieredCommission: {
    tierType: 'PROGRESSIVE',
    rateType: 'percentage',
    tieredCommissionRates: TIERS,
    ...terms,
  },
  salesPeriod: 'DAILY',
});

/** Somebody of the front desk, who has sold nothing yet. */
function openDesk(terms: Partial<CommissionCampaign>, rules: CommissionRule[] = []) {
  const world = new World('commissions');
  const { id: businessId } = world.open('main');
  const { tables } = world;
  const employee = tables.employeesOf(businessId).find(({ firstName }) => firstName === 'Nell')!;
  const [locationId = ''] = employee.locationIds;
  // With no earlier rules in `before`, these hold on every day, past ones included.
  tables.commissionRules.add({ id: businessId, rules, before: [] });
  tables.commissionCampaigns.add({
    id: 'c',
    businessId,
    employeeId: employee.id,
    name: '',
    validFrom: '2020-01-01',
    validTo: null,
    locationFilter: [],
    weekdayFilter: [],
    commissionType: 'FIXED',
    items: [],
    restartsOn: null,
    fixedCommission: { rateType: 'percentage', value: '10' },
    tieredCommission: null,
    salesPeriod: null,
    ...terms,
  });
  const today = '2026-03-19';
  world.clock.set(Temporal.Instant.from(`${today}T12:00:00Z`));
  // The cast hides which fields are left out. Without `commissionTerms`, whether the item earns is
  // decided by its type and the present catalog, and without its own `pricesIncludeTax` the sale's
  // applies.
  const item = (gross: number, more: Partial<SaleItem> = {}) =>
    ({
      type: 'PRODUCT',
      catalogId: 'p',
      name: 'Balm',
      employeeId: employee.id,
      quantity: 1,
      taxes: [],
      gross: gross.toFixed(2),
      net: gross.toFixed(2),
      totalPrice: gross.toFixed(2),
      takenDiscounts: [],
      ...more,
    }) as unknown as SaleItem;
  let count = 0;
  const sell = (gross: number, more: Partial<SaleItem> = {}, sale: Partial<Sale> = {}) => {
    // The counter goes up here, before the creation time is built, so the first sale is `sale0` at
    // 10:00:01 and later ones follow by a second each.
    const id = `sale${count++}`;
    return tables.sales.add({
      id,
      businessId,
      locationId,
      createdAt: `${today}T10:00:0${count}Z`,
      places: 2,
      receiptNumber: id,
      originalSaleId: null,
      voidance: null,
      pricesIncludeTax: true,
      paymentStatus: 'PAID',
      tips: [],
      items: [item(gross, { id: `${id}i`, ...more })],
      ...sale,
    } as unknown as Sale);
  };
  // A refund is a sale of its own with a negative gross. It points to the original sale, and its
  // item keeps the id of the sold one because `sold` is spread over the default id. Only the first
  // item is refunded.
  const refund = ({ id, items: [sold] }: Sale, gross: number, date: string) =>
    sell(
      -gross,
      { ...sold, gross: (-gross).toFixed(2), quantity: 0 },
      {
        originalSaleId: id,
        createdAt: `${date}T10:00:00Z`,
      },
    );
  // Gives one number for each commission line, not a total. With one argument it covers that
  // single day.
  const earned = (from = today, to = from) =>
    commissionLines(tables, businessId, { from, to, employeeId: employee.id }).map(({ amount }) =>
      Number(amount),
    );
  return { tables, today, sell, refund, earned };
}

// The last number is the expected commission at 10% unless the terms say otherwise. A discount of
// 20 that isn't deducted is added back to the 80 paid, giving 100 and thus 10; if deducted, 80
// brings 8. With taxes deducted, the net 100 counts and not the gross 120.
test.each([
  ['a rate', {}, [], 100, {}, 10],
  [
    'an amount for each piece',
    { fixedCommission: { rateType: 'fixed', value: '5' } },
    [],
    100,
    { quantity: 2 },
    10,
  ],
  ['no more than the price', { fixedCommission: { rateType: 'fixed', value: '5' } }, [], 3, {}, 3],
  [
    'more than the price where the business allows it',
    { fixedCommission: { rateType: 'fixed', value: '5' } },
    ['allowFlatCommissionExceedsBase'],
    3,
    {},
    5,
  ],
  [
    'a discount that is deducted',
    {},
    ['deductDiscounts'],
    80,
    { takenDiscounts: [{ type: 'MANUAL', amount: '20' }] },
    8,
  ],
  ['a discount that isn’t', {}, [], 80, { takenDiscounts: [{ type: 'MANUAL', amount: '20' }] }, 10],
  ['taxes that are deducted', {}, ['deductTaxes'], 120, { net: '100.00', taxes: [{ rate: '20' }] }, 10],
  [
    'a rate of its own',
    { items: [{ group: 'PRODUCTS', itemId: 'p', fixedCommission: { rateType: 'percentage', value: '50' } }] },
    [],
    100,
    {},
    50,
  ],
  [
    'nothing for this item',
    { items: [{ group: 'PRODUCTS', itemId: 'p', fixedCommission: null }] },
    [],
    100,
    {},
    0,
  ],
  [
    'half of a no-show fee',
    {
      items: [
        {
          group: 'CANCELLATION',
          itemId: 'NO_SHOW',
          fixedCommission: { rateType: 'percentage', value: '50' },
        },
      ],
    },
    ['applicableOnNoShows'],
    40,
    { type: 'APPOINTMENT_NO_SHOW' },
    20,
  ],
  ['no fee where commissions don’t apply to them', {}, [], 40, { type: 'APPOINTMENT_NO_SHOW' }, 0],
] as [string, Partial<CommissionCampaign>, CommissionRule[], number, Partial<SaleItem>, number][])(
  '%s',
  (_, terms, rules, gross, more, expected) => {
    const { sell, earned } = openDesk(terms, rules);
    sell(gross, more);
    // Summing lets a sale without any line and one with a line of 0 both pass as nothing.
    expect(earned().reduce((sum, amount) => sum + amount, 0)).toBe(expected);
  },
);

// For sales of 1,500, progressive percentages give 1,000 × 10% + 500 × 20% = 200, retroactive ones
// 1,500 × 20% = 300. Fixed amounts add up when progressive, 10 + 20, while retroactive ones pay
// the highest tier reached. No sales bring nothing, even though the first tier starts at 0.
test.each([
  ['PROGRESSIVE', 'percentage', [0, 100, 200]],
  ['RETROACTIVE', 'percentage', [0, 200, 300]],
  ['PROGRESSIVE', 'fixed', [0, 30, 30]],
  ['RETROACTIVE', 'fixed', [0, 20, 20]],
] as const)('%s tiers of %s', (tierType, rateType, earned) =>
  expect(
    [0, 1000, 1500].map((sales) =>
      earnedInTiers({ tierType, rateType, tieredCommissionRates: TIERS }, sales),
    ),
  ).toEqual(earned),
);

// 19 March 2026 is a Thursday. Weeks begin on Monday unless a day is set, and 5 leads back to
// Friday the 13th. A monthly day that hasn't come yet belongs to the month before, and 31 falls
// back to the last day of February.
test.each([
  ['DAILY', null, '2026-03-19', '2026-03-19'],
  ['WEEKLY', null, '2026-03-19', '2026-03-16'],
  ['WEEKLY', 5, '2026-03-19', '2026-03-13'],
  ['MONTHLY', null, '2026-03-19', '2026-03-01'],
  ['MONTHLY', 20, '2026-03-19', '2026-02-20'],
  ['MONTHLY', 31, '2026-03-19', '2026-02-28'],
] as const)('%s sales from day %s on, on %s, began on %s', (salesPeriod, restartsOn, day, first) =>
  expect(salesPeriodOf({ salesPeriod, restartsOn }, day)).toBe(first),
);

test('the sale that reaches a tier brings what the earlier ones gain by it', () => {
  const { sell, earned } = openDesk(tiered({ tierType: 'RETROACTIVE' }));
  sell(800);
  sell(700);
  // At 1,500 the higher rate covers everything: 300 in all, less the 80 already earned, leaves 220
  // for the second sale.
  expect(earned()).toEqual([80, 220]);
});

test.each([
  ['saved again', TIERS, 20],
  ['saved with a higher rate', [TIERS[0]!, { salesFrom: '1000', value: '50' }], 50],
  ['given a rate of its own for a service', TIERS, 20, 'SERVICES'],
] as const)('a tiered commission that is %s goes on from what was sold', (_, rates, brings, group?) => {
  const { tables, today, sell, refund, earned } = openDesk({ ...tiered(), salesPeriod: 'MONTHLY' });
  const { tieredCommission, ...campaign } = tables.commissionCampaigns.need('c');
  const before = { createdAt: `${nextDay(today, -1)}T10:00:00Z` };
  const first = sell(1100, {}, before);
  // The copy has the same filters, so `campaignsOf` ends the first commission the day before. The
  // 1,100 sold under it still count in this month: the next 100 lie wholly in the upper tier and
  // bring 20, where a fresh start would bring 10.
  tables.commissionCampaigns.add({
    ...campaign,
    id: 'd',
    validFrom: today,
    tieredCommission: { ...tieredCommission!, tieredCommissionRates: [...rates] },
    items: group ? [{ group, itemId: 's', fixedCommission: null }] : [],
  });
  sell(100);
  expect([earned(nextDay(today, -1)), earned()]).toEqual([[120], [brings]]);
  // With everything refunded, nothing is left.
  const [second] = tables.salesOf(first.businessId).filter(({ id }) => id === 'sale1');
  refund(first, 1100, nextDay(today, 1));
  refund(second!, 100, nextDay(today, 1));
  // The range spans both commissions and the day of the refunds, so whatever each sale brought
  // must be taken back in full.
  const all = earned(nextDay(today, -1), nextDay(today, 1));
  expect(all.reduce((sum, amount) => sum + amount, 0)).toBeCloseTo(0);
});

test('a refund lowers its own day by what the sale had brought', () => {
  const { today, sell, refund, earned } = openDesk(tiered());
  const later = nextDay(today, 40);
  sell(1000);
  // The 500 came on top of 1,000 and brought 100, so refunding half takes back 50. Worked out
  // afresh from the tiers of the later day, 250 would give only 25.
  refund(sell(500), 250, later);
  expect(earned()).toEqual([100, 100]);
  expect(earned(later)).toEqual([-50]);
});

test('a voided sale is taken back on the day it was voided', () => {
  const { today, sell, earned } = openDesk({});
  const later = nextDay(today, 3);
  sell(100, {}, { voidance: { at: `${later}T09:00:00Z`, employeeId: '' } });
  sell(100, {}, { voidance: { at: `${today}T23:00:00Z`, employeeId: '' } });
  // Both sales earn 10 today. The one voided today is also taken back today, the other only three
  // days later, so today's lines stay as they were.
  expect([earned(), earned(later)]).toEqual([[10, 10, -10], [-10]]);
});

/** A till at which the person of the front desk sells. */
function openTill(terms: Partial<CommissionCampaign>, rules: CommissionRule[] = []) {
  const { tables, today, earned } = openDesk(terms, rules);
  const seller = tables.employees.find(({ firstName }) => firstName === 'Nell')!;
  const author: Author = { tables, today, now: `${today}T12:00:00Z`, employeeId: seller.id, publish() {} };
  return {
    tables,
    author,
    seller,
    earned,
    pay(order: Order) {
      // The seller goes on every item before the balance is struck, since commission belongs to
      // the employee of the item. The whole amount due is then paid in cash.
      const items = order.items.map((item) => ({ ...item, employeeId: seller.id }));
      const { due: amount } = balanceOf(tables, { ...order, items });
      takePayments(author, lineUp(author, { ...order, items }, { amount, paymentMethodType: 'CASH' }));
      return amount;
    },
  };
}

test('what the till sells for £1,500 brings £200 in tiers', () => {
  const { tables, author, seller, pay, earned } = openTill(tiered());
  const { id: itemId } = tables.productList(seller.businessId, {}).rows[0]!;
  const empty = newOrder(author, seller.locationIds[0]!, null);
  const { items, ...order } = addItem(author, empty, { itemType: 'PRODUCT', itemId });
  // The amount due equals the manual price, which shows that nothing is added to it and the tiers
  // see exactly 1,500.
  expect(pay({ ...order, items: items.map((item) => ({ ...item, manualPrice: '1500.00' })) })).toBe(
    '1500.00',
  );
  expect(earned()).toEqual([200]);
});

test('what a product costs later, or an add-on earns, changes nothing about earlier sales', () => {
  const { tables, author, seller, pay, earned } = openTill({}, ['deductProductCost']);
  const { id: productId } = tables.productList(seller.businessId, {}).rows[0]!;
  const group = tables.addOnGroups.find(({ businessId }) => businessId === seller.businessId)!;
  const [addOn] = tables.addOns.where(({ groupId }) => groupId === group.id);
  // Cost and permission are set before the sale, which writes them down, and changed after it. The
  // expected 8 is 10% of 100 less the cost of 20; the later cost of 90 would leave 1. The add-on
  // still brings 10, as only product costs are deducted.
  tables.products.change(productId, { costPrice: '20.00' });
  tables.addOnGroups.change(group.id, { commissionEnabled: true });
  const empty = newOrder(author, seller.locationIds[0]!, null);
  const { items, ...order } = addItem(author, empty, { itemType: 'PRODUCT', itemId: productId });
  const [item] = items;
  const extra = { ...item!, id: 'extra', type: 'SERVICE_ADD_ON' as const, catalogId: addOn!.id };
  pay({ ...order, items: [item!, extra].map((one) => ({ ...one, manualPrice: '100.00' })) });
  tables.products.change(productId, { costPrice: '90.00' });
  tables.addOnGroups.change(group.id, { commissionEnabled: false });
  expect(earned()).toEqual([8, 10]);
});

// Without the rule the fee gives no line at all, not one of 0.
test.each([
  [['applicableOnNoShows'], [20]],
  [[], []],
] as [CommissionRule[], number[]][])('a no-show fee of £40 with the rules %j brings %j', (rules, lines) => {
  const fixedCommission = { rateType: 'percentage', value: '50' } as const;
  const items = [{ group: 'CANCELLATION', itemId: 'NO_SHOW', fixedCommission } as const];
  const { tables, author, seller, pay, earned } = openTill({ items }, rules);
  const appointment = tables.appointments.find(
    ({ businessId, status }) => businessId === seller.businessId && status === 'CONFIRMED',
  )!;
  pay(setFee(author, newFeeOrder(author, appointment, 'NO_SHOW'), '40.00'));
  expect(earned()).toEqual(lines);
});

test('a fee is passed on as the main commission says, though a bonus applies, too', () => {
  const half = { rateType: 'percentage', value: '50' } as const;
  const items = [{ group: 'CANCELLATION', itemId: 'NO_SHOW', fixedCommission: half } as const];
  const { tables, sell, earned } = openDesk({ items }, ['applicableOnNoShows']);
  // The weekday filter differs from the main commission's, so neither replaces the other, and
  // today is a Thursday, so both hold. The bonus starts earlier and is therefore first in order.
  // It also copies the general 10%, yet the fee brings only the 20 that the main commission names.
  const bonus = { id: 'bonus', validFrom: '2019-01-01', weekdayFilter: ['THURSDAY'], items: [] };
  tables.commissionCampaigns.add({ ...tables.commissionCampaigns.need('c'), ...bonus });
  sell(40, { type: 'APPOINTMENT_NO_SHOW' });
  expect(earned()).toEqual([20]);
});

test('what had to be paid first earns its commission once it is paid, though that rule has ended', () => {
  const { tables, today, sell, earned } = openDesk({});
  const { id: saleId, businessId } = sell(100, {}, { createdAt: `${nextDay(today, -60)}T10:00:00Z` });
  // The earlier rules hold for days before yesterday, so for the sale 60 days ago but not for
  // today. The commission still waits for the payment and lands on the day of it.
  const before = [{ until: nextDay(today, -1), rules: ['onlyOnFullyPaidInvoices' as const] }];
  tables.commissionRules.add({ id: businessId, rules: [], before });
  // Any completed payment serves as a pattern; the sale and the time are what this test sets.
  const [known] = tables.payments.where(({ status }) => status === 'COMPLETED');
  tables.payments.add({ ...known!, id: 'late', saleId, createdAt: `${today}T10:00:00Z` });
  expect(earned()).toEqual([10]);
});

test('a rate that changes in the service counts from today on, whichever commission an open form names', () => {
  const { tables, today } = openDesk({});
  const item = (itemId: string) => ({ group: 'SERVICES', itemId, fixedCommission: null }) as const;
  const change = (itemId: string) => changeItems(tables, 'c', today, (items) => [...items, item(itemId)]);
  // The first call finds a commission from 2020 and adds a successor that starts today. The second
  // still names `c`, but is led to that successor and changes it in place, since it began today.
  // Hence one id, two items on the new commission and none on the old.
  expect(change('1')).toBe(change('2'));
  const { employeeId } = tables.commissionCampaigns.need('c');
  expect(campaignsOf(tables, employeeId).map(({ validTo, items }) => [validTo, items.length])).toEqual([
    [nextDay(today, -1), 0],
    [null, 2],
  ]);
});
