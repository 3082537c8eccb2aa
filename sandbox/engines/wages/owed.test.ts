/*
 * Follows sales from the till to the pay run: what commission, tips, refunds and shared platform
 * fees leave for the seller, and what the marketplace charges for the same visits. A fresh world
 * with one seller is built for each test, and its helpers write to the same tables from which the
 * lines are worked out again at each call. So a test adds sales, changes their records and reads
 * the lines afterwards. The order matters wherever a pay run or an agreement comes between two
 * sales.
 */
import { expect, test } from 'vitest';
import {
  firstOnlineVisit,
  marketplaceFeesIn,
  newClientFeeOn,
  newClientFeesIn,
} from '#sandbox/engines/platform/marketplaceFees.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import { World } from '#sandbox/world/World.ts';
import { PAY_RUN_FEE_SETTINGS } from '#src/team/wire.ts';
import type { PayLine } from '#sandbox/model/payRuns.ts';
import { owedFor } from './owed.ts';
import { soldLines } from './payLines.ts';
import { periodAfter, periodAt, schedulesOf } from './payPeriods.ts';
import { writerOf } from '#sandbox/world/author.ts';

/** Nell of the front desk sells for the first time: 10% of it is hers. */
function openDesk() {
  const world = new World('owed');
  const business = world.open('main');
  const { tables } = world;
  const { id: employeeId, locationIds } = tables
    .employeesOf(business.id)
    .find(({ firstName }) => firstName === 'Nell')!;
  const locationId = locationIds[0]!;
  // With no items listed, nothing has a rate of its own, so the general 10% applies to whatever
  // she sells.
  tables.commissionCampaigns.add({
    id: 'c',
    businessId: business.id,
    employeeId,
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
  });
  // Read once, so that sales, tips and the pay run all carry the same moment and belong to the
  // same period.
  const now = world.clock.now();
  const period = periodAt(schedulesOf(tables, business.id), now.toString().slice(0, 10));
  // Every sale has the same item id, because a refund is matched to what was sold by the id of the
  // item. A refund brings no tip and has a quantity of 0, so its share comes from the gross
  // amounts: -40.00 of 100.00 takes back 0.4 of the commission.
  const sell = (id: string, gross: string, originalSaleId: string | null = null) =>
    tables.sales.add({
      id,
      businessId: business.id,
      locationId,
      createdAt: now.toString(),
      places: 2,
      receiptNumber: id,
      originalSaleId,
      voidance: null,
      pricesIncludeTax: true,
      paymentStatus: 'PAID',
      clientId: null,
      appointmentIds: [],
      tips: originalSaleId ? [] : [{ id: 't', amount: '5.00', employeeId, at: now.toString() }],
      items: [
        {
          id: 'item',
          type: 'SERVICE_PRICING_LEVEL',
          catalogId: 'p',
          name: 'Cut',
          employeeId,
          taxes: [],
          quantity: originalSaleId ? 0 : 1,
          gross,
          net: gross,
          totalPrice: gross,
          takenDiscounts: [],
        },
      ],
      serviceCharges: [],
    } as unknown as Sale);
  // Worked out anew at each call, so it shows changes made to the tables since the last one. Wages
  // are left out to compare only what comes from sales.
  const linesOf = (asked = period): PayLine[] =>
    owedFor({ tables, business, period: asked, employeeId }).flatMap(({ pay }) =>
      pay.flatMap(({ lines }) => lines.filter(({ type }) => type !== 'WAGES')),
    );
  // The lines are collected before the run is added, so they are those still unpaid at that
  // moment. The amount of 15.00 fits one sale of 100.00: 10.00 commission and the tip of 5.00.
  const end = () =>
    tables.payRuns.add({
      id: 'run',
      businessId: business.id,
      locationId,
      periodId: period.startDate,
      endDate: period.endDate,
      createdAt: now.toString(),
      createdById: null,
      payments: [
        {
          id: 'payment',
          employeeId,
          amount: '15.00',
          paymentMethod: 'offline',
          adjustments: [],
          types: ['WAGES', 'COMMISSIONS', 'TIPS'],
          lines: linesOf(),
        },
      ],
    });
  const next = periodAfter(schedulesOf(tables, business.id), period);
  return { world, tables, business, employeeId, sell, end, linesOf, next };
}

const amountsOf = (lines: PayLine[]) => lines.map(({ kind, amount }) => `${kind} ${amount}`);

test('what is refunded after it was paid lowers the next pay run, and what is sold then joins it', () => {
  const { sell, end, linesOf, next } = openDesk();
  sell('a', '100.00');
  const paid = ['SALE 10.00', 'TIP 5.00'];
  expect(amountsOf(linesOf())).toEqual(paid);
  end();
  sell('b', '-40.00', 'a');
  sell('c', '20.00');
  // The refund and the new sale have the date of the paid period, yet its lines must stay as they
  // were paid.
  expect(amountsOf(linesOf())).toEqual(paid);
  // 10% of -40.00 and of 20.00; the tip came with the second sale. They are sorted because their
  // order isn't what is tested.
  expect(amountsOf(linesOf(next)).toSorted()).toEqual(['REFUND -4.00', 'SALE 2.00', 'TIP 5.00']);
});

test('fees that the team shares are taken off who has sold', () => {
  const { world, tables, business, sell, linesOf } = openDesk();
  sell('a', '100.00');
  tables.payments.add({
    id: 'p',
    businessId: business.id,
    saleId: 'a',
    amount: '100.00',
    status: 'COMPLETED',
    paymentMethodType: 'TERMINAL',
    createdAt: world.clock.now().toString(),
  } as unknown as Parameters<typeof tables.payments.add>[0]);
  const fees = [PAY_RUN_FEE_SETTINGS.PaymentProcessingFees];
  // Fee settings count from their first day, so one that begins in the far future must not take
  // anything yet.
  tables.payRunFees.add({ id: 'f', businessId: business.id, from: '2999-01-01', fees });
  expect(amountsOf(linesOf())).toEqual(['SALE 10.00', 'TIP 5.00']);
  tables.payRunFees.change('f', { from: '2020-01-01' });
  // She sold all of it, so the card fee is hers in full.
  expect(amountsOf(linesOf())).toContain('PLATFORM_FEE -1.40');
  const visit = tables.appointments.find(({ channel }) => channel === 'quorvel_marketplace')!;
  // A booking fee needs a visit that came through the marketplace, so the sale is tied to one.
  tables.sales.change('a', { appointmentIds: [visit.id] });
  tables.payRunFees.change('f', { fees: [PAY_RUN_FEE_SETTINGS.BookingFees] });
  expect(amountsOf(linesOf())).toContain('PLATFORM_FEE -0.70');
});

test.each([
  ['voided', 1, undefined],
  ['voided after its month was charged', 40, undefined],
  ['refunded', 1, '-100.00'],
])('a visit that is checked out again after it was %s pays the marketplace once', (_, days, refund) => {
  const { world, tables, business, employeeId, sell } = openDesk();
  const fees = [PAY_RUN_FEE_SETTINGS.BookingFees, PAY_RUN_FEE_SETTINGS.NewClientFees];
  tables.payRunFees.add({ id: 'f', businessId: business.id, from: '2020-01-01', fees });
  const now = world.clock.now();
  const after = (hours: number) => now.add({ hours }).toString();
  // Three months are needed: 40 days from 31 January already reach into March.
  const charged = () =>
    [0, 1, 2]
      .map((months) => now.toZonedDateTimeISO('UTC').add({ months }).toString().slice(0, 7))
      .flatMap((month) => marketplaceFeesIn(tables, business, month))
      .reduce((sum, { amount }) => sum + Number(amount), 0);
  // The world may already hold visits that are charged, so only the difference counts at the end.
  const chargedBefore = charged();
  // Only a client's first online visit costs the new client fee, and it must not have been checked
  // out yet.
  const { id, clientId } = tables.appointments.find(
    (visit) => !visit.saleId && firstOnlineVisit(tables, visit.clientId ?? '')?.id === visit.id,
  )!;
  const visit = { clientId, appointmentIds: [id] };

  sell('a', '100.00');
  tables.sales.change('a', visit);
  // A refund is a sale of its own and needs its own later date, while a voidance is noted on the
  // sale itself.
  if (refund) tables.sales.change(sell('back', refund, 'a').id, { ...visit, createdAt: after(24 * days) });
  else tables.sales.change('a', { voidance: { at: after(24 * days), employeeId } });
  sell('b', '100.00');
  // One hour after the first sale was taken back, for the same visit.
  tables.sales.change('b', { ...visit, createdAt: after(24 * days + 1) });

  // Fifty days take in the latest case, which ends 40 days and an hour from now.
  const [startDate, endDate] = [after(-24), after(24 * 50)].map((at) => at.slice(0, 10)) as [string, string];
  const taken = soldLines({ tables, business, employeeId }, { startDate, endDate })
    .filter(({ kind }) => kind === 'PLATFORM_FEE')
    .reduce((sum, { amount }) => sum + Number(amount), 0);
  // 20.00 for the new client and 0.70 for the booking, once. If the first sale's fees are given
  // back, the second pays them; if they stay, the second must add nothing.
  expect(taken).toBeCloseTo(-20.7);
  // What the platform charges the business has to match what the team is made to share.
  expect(charged() - chargedBefore).toBeCloseTo(20.7);
});

test('the marketplace costs nothing for what else a client buys on the way', () => {
  const { tables, sell } = openDesk();
  const first = tables.appointments.find(
    (visit) => !visit.saleId && firstOnlineVisit(tables, visit.clientId ?? '')?.id === visit.id,
  )!;
  sell('a', '0.00');
  const [service] = tables.sales.need('a').items;
  // The service costs 0.00 at the till, so its worth can only come from what the package covered.
  const usedPackage = { id: 'b', type: 'PACKAGE_BENEFIT', name: 'Five cuts', amount: '58.00' };
  const covered = { ...service!, takenDiscounts: [usedPackage] } as Sale['items'][number];
  const bought = { ...service!, id: 'p', type: 'PACKAGE', gross: '260.00' } as const;
  tables.sales.change('a', {
    clientId: first.clientId,
    appointmentIds: [first.id],
    items: [covered, bought],
  });
  // 20% of 58.00. Had the package bought for 260.00 counted too, it would be 63.60.
  expect(newClientFeeOn(tables, tables.sales.need('a')).amount).toBe('11.60');
});

test('the marketplace is paid for the new client’s own visit, not for the one of the mother who comes along', () => {
  const { tables, sell } = openDesk();
  const first = tables.appointments.find(
    (visit) => !visit.saleId && firstOnlineVisit(tables, visit.clientId ?? '')?.id === visit.id,
  )!;
  const other = tables.appointments.find(({ id, saleId }) => !saleId && id !== first.id)!;
  sell('a', '50.00');
  const [service] = tables.sales.need('a').items;
  // Each item names the visit it belongs to, which is how the two can be told apart within one
  // sale.
  const lineOf = (appointmentId: string, gross: string) =>
    ({ ...service!, id: appointmentId, gross, booked: { appointmentId, bookingId: '' } }) as SaleItem;
  tables.sales.change('a', {
    clientId: first.clientId,
    appointmentIds: [first.id, other.id],
    items: [lineOf(first.id, '50.00'), lineOf(other.id, '80.00')],
  });
  // 20% of the 50.00 for the client's own visit; both visits together would make it 26.00.
  expect(newClientFeeOn(tables, tables.sales.need('a')).amount).toBe('10.00');
});

test.each([
  ['half', true, ['5.00', '5.00']],
  ['nothing', false, [undefined, '10.00']],
])('of the fee for their new client, a self-employed person pays %s if that was agreed', (_, pays, fees) => {
  const { tables, business, sell } = openDesk();
  const first = tables.appointments.find(
    (visit) => !visit.saleId && firstOnlineVisit(tables, visit.clientId ?? '')?.id === visit.id,
  )!;
  const { id, terms, employeeId, merchantProviderId } = tables.merchantAgreementsOf(business.id)[0]!;
  // Only the terms differ between the two cases: the percentage is 50 in both, but must have no
  // effect where paying wasn't agreed.
  tables.merchantAgreements.change(id, {
    terms: { ...terms, merchantPaysNewClientFees: pays, newClientFeePercentage: 50 },
  });
  const { createdAt, items } = sell('a', '50.00');
  tables.sales.change('a', {
    clientId: first.clientId,
    appointmentIds: [first.id],
    items: items.map((item) => ({ ...item, employeeId })),
  });
  // Null asks for the part of the business. Whoever pays nothing has no entry for the sale, hence
  // undefined.
  const feeOf = (payerId: string | null) =>
    newClientFeesIn(tables, business, createdAt.slice(0, 7), payerId).find(({ sale }) => sale.id === 'a')
      ?.amount;
  // The whole fee is 20% of 50.00, so 10.00 is either halved or left to the business.
  expect([merchantProviderId, null].map(feeOf)).toEqual(fees);
});

test('what self-employed people sell is owed to them as far as it isn’t in their own wallet', () => {
  const { world, tables, business, employeeId, sell, linesOf } = openDesk();
  function sellFor(saleId: string, paid: Record<string, string>) {
    sell(saleId, '100.00');
    pay(saleId, paid);
  }
  // Also used for refunds, with amounts below 0. The wallets are brought up to date after each
  // call, under the agreements that exist by then.
  function pay(saleId: string, paid: Record<string, string>) {
    for (const [paymentMethodType, amount] of Object.entries(paid))
      tables.payments.add({
        id: `${saleId}-${paymentMethodType}`,
        businessId: business.id,
        saleId,
        status: 'COMPLETED',
        amount,
        paymentMethodType,
        description: '',
        createdAt: world.clock.now().toString(),
      } as unknown as Payment);
    keepWallets(writerOf(world), business);
  }
  sellFor('before', { TERMINAL: '105.00' });
  const { createdAt: from } = tables.sales.need('before');
  // One millisecond before the agreement begins, so this sale still earns ordinary commission.
  tables.sales.change('before', { createdAt: new Date(Date.parse(from) - 1).toISOString() });
  const [agreement] = tables.merchantAgreementsOf(business.id);
  tables.merchantAgreements.add({
    ...agreement!,
    id: 'm',
    employeeId,
    merchantProviderId: 'nell',
    state: 'full_setup',
    periods: [{ from }],
  });
  sellFor('card', { TERMINAL: '105.00' });
  sellFor('cash', { CASH: '105.00' });
  // 105.00 is the price and the tip of 5.00, here paid half by card and half in cash.
  sellFor('half', { TERMINAL: '52.50', CASH: '52.50' });
  sell('card-back', '-40.00', 'card');
  pay('card-back', { TERMINAL: '-40.00' });
  sell('half-back', '-40.00', 'half');
  pay('half-back', { TERMINAL: '-20.00', CASH: '-20.00' });
  const owed = linesOf().map(({ saleId, amount }) => `${saleId} ${amount}`);
  // Before the agreement she gets 10% and the tip. After it, all is hers: card money is already in
  // her wallet, so only cash is owed. That is 100.00 and 5.00, or half of each, less the 20.00
  // refunded in cash. The sale paid by card and its refund leave no line.
  expect(owed.toSorted()).toEqual([
    ...['before 10.00', 'before 5.00', 'cash 100.00', 'cash 5.00'],
    ...['half 2.50', 'half 50.00', 'half-back -20.00'],
  ]);
});
