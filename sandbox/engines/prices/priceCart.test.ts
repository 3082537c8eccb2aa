/*
 * Checks the cart arithmetic from single lines up to a paid sale, with expected amounts written
 * out by hand. Each salon is opened in a new world with a fixed day, so tests can change its
 * settings without touching another salon. Carts are filled by the same functions as at the till,
 * then settled and priced; appointment previews go to pricing directly. Since pricing reads only
 * the cart, a changed tax, country or setting has to get there through the filling and settling
 * steps. The amounts also rest on the salon's seeded names, prices and deals.
 */
import { describe, expect, test } from 'vitest';
import { addAppointment, addItem, addServiceCharge, removeItem } from '#sandbox/engines/orders/fillCart.ts';
import { newOrder } from '#sandbox/engines/orders/orders.ts';
import { lineUp } from '#sandbox/engines/orders/lineUp.ts';
import { takePayments } from '#sandbox/engines/orders/pay.ts';
import { stockOf } from '#sandbox/engines/goods/stock.ts';
import type { Order, Portion } from '#sandbox/model/orders.ts';
import { World } from '#sandbox/world/World.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import {
  cartOfAppointment,
  previewAppointment,
  storePurchaseOrder,
  type PlannedService,
} from './appointmentCart.ts';
import { manualDiscount, settle } from './discounts.ts';
import { groupTaxes, priceCart } from './priceCart.ts';
import type { Author } from '#sandbox/world/author.ts';

const percent = (value: string): Portion => ({ valueType: 'PERCENTAGE', value });

const fixed = (value: string): Portion => ({ valueType: 'FIXED', value });

/**
 * Services, deals and locations are looked up by name or position and asserted with `!`, so a
 * renamed or reordered seed breaks the tests here rather than in the arithmetic.
 */
function openSalon(salon = 'main') {
  const world = new World('prices');
  const { id: businessId } = world.open(salon);
  const { tables } = world;
  const author: Author = {
    tables,
    today: '2026-03-19',
    now: '2026-03-19T12:00:00Z',
    employeeId: null,
    publish() {},
  };
  const locationId = tables.locationsOf(businessId)[0]!.id;
  const levelOf = (wanted: string) =>
    tables.pricingLevelsOf(tables.servicesOf(businessId).find(({ name }) => name === wanted)!.id)[0]!.id;
  // Passes the growing order from one `addItem` to the next. A repeated name gives a separate line
  // each time, not a higher quantity, and the tests that share out discounts depend on that.
  const cartOf = (names: string[]) =>
    names.reduce(
      (order, name) => addItem(author, order, { itemType: 'SERVICE_PRICING_LEVEL', itemId: levelOf(name) }),
      newOrder(author, locationId, null),
    );
  // `more` is spread last, so it can replace any default, including `ref`. Two services with the
  // same name need different refs, because results are looked up by them. The default start is
  // 10:00.
  const planned = (name: string, more: Partial<PlannedService> = {}): PlannedService => ({
    ref: name,
    pricingLevelId: levelOf(name),
    employeeId: null,
    startInSeconds: 10 * 3600,
    ...more,
  });
  const preview = (services: PlannedService[], more = {}) =>
    previewAppointment(author, { locationId, clientId: null, date: '2026-03-19', services, ...more });
  const price = (order: Order) => priceCart(settle(author, order));
  return { tables, businessId, locationId, author, cartOf, planned, preview, price };
}

describe('a line', () => {
  const { cartOf, price } = openSalon();
  // The numbers tell early rounding from late. 95.00 less 15.5 % is 80.275, which becomes 80.28.
  // Seven pieces at 0.99 make 6.93, less 15 % 5.8905, so 5.89; rounding each piece to 0.84 first
  // would give 5.88. 10.05 less 10 % twice is 8.1405, so 8.14; rounding to 9.05 in between would
  // end at 8.15.
  test.each([
    ['is rounded half up', '95.00', 1, [percent('15.5')], '80.28'],
    ['is rounded once for all its pieces', '0.99', 7, [percent('15')], '5.89'],
    ['and once for all its discounts', '10.05', 1, [percent('10'), percent('10')], '8.14'],
    ['takes a fixed discount off each piece', '10.00', 3, [fixed('2.50')], '22.50'],
    ['never costs less than nothing', '4.00', 1, [fixed('5.00')], '0.00'],
    ['gives one piece away', '10.00', 3, [{ ...percent('100'), isForOnePiece: true }], '20.00'],
  ])('%s', (_, manualPrice, quantity, portions, totalPrice) => {
    const order = cartOf(['Fringe trim']);
    // The typed price replaces the service's own, so these cases don't depend on the price list.
    const item = { ...order.items[0]!, manualPrice, quantity, discounts: portions.map(manualDiscount) };
    const { items, totalBeforeDiscounts } = price({ ...order, items: [item] });
    expect(items[0]!.totalPrice).toBe(totalPrice);
    // Each discount is credited with the difference between two rounded prices, so the steps add
    // up without a remainder: 10.05 to 9.05 to 8.14 credits 1.00 and 0.91.
    expect(Number(addAmounts(totalPrice, ...items[0]!.takenDiscounts.map(({ amount }) => amount)))).toBe(
      Number(totalBeforeDiscounts),
    );
  });
});

test('a discount on the whole is shared out to the cent', () => {
  const { cartOf, price } = openSalon();
  const { items, total } = price({
    ...cartOf(Array<string>(3).fill('Lip wax')),
    discounts: [manualDiscount(fixed('10'))],
  });
  // The shares of the 10.00 are 3.33, 3.34 and 3.33. Rounding each one on its own would take off
  // only 9.99.
  expect([items.map(({ gross }) => gross), total]).toEqual([['6.67', '6.66', '6.67'], '20.00']);
});

// Three of the cheapest service less the price of one, and 10 % "Out of hours" that is taxed as they are.
test.each([
  ['main', 'in the price', ['20'], '22.00', '3.66'],
  ['main', 'on top', ['20'], '26.87', '4.47'],
  ['main', 'in the price', ['5', '9.975'], '22.00', '2.87'],
  ['main', 'on top', ['5', '9.975'], '25.64', '3.34'],
  ['Budapest', 'in the price', ['27'], '10120', '2152'],
  ['Budapest', 'on top', ['27'], '13167', '2799'],
  ['Budapest', 'on top', ['5', '9.975'], '11793', '1535'],
])('%s, tax %s at %j: the lines add up to %s', (salon, where, rates, total, totalTaxes) => {
  const { tables, businessId, locationId, author, cartOf, price } = openSalon(salon);
  const memberIds = rates.map(
    (rate) => tables.taxRates.add({ id: rate, businessId, name: rate, rate, memberIds: [] }).id,
  );
  // A group has no rate of its own. Its members are what the lines are taxed with, so the priced
  // cart names one tax for each member.
  const { id: taxRateId } = tables.taxRates.add({
    id: 'group',
    businessId,
    name: 'Group',
    rate: null,
    memberIds,
  });
  tables.locationSelling.change(locationId, { defaultServiceTaxRateId: taxRateId });
  tables.sellingSettings.change(businessId, { pricesIncludeTax: where === 'in the price' });
  const outOfHours = tables.serviceChargeTemplatesOf(businessId).find(({ name }) => name === 'Out of hours')!;
  const order = addServiceCharge(author, cartOf(Array<string>(3).fill('Lip wax')), {
    ...outOfHours,
    taxRateId,
  });

  // Taking off the list price of one service, not a fixed number, lets the same steps serve both
  // currencies.
  const prices = price({ ...order, discounts: [manualDiscount(fixed(order.items[0]!.listPrice))] });
  expect(prices).toMatchObject({ total, totalTaxes });
  expect(prices.taxes).toHaveLength(rates.length);
  expect(Number(addAmounts(prices.subtotal, prices.totalServiceCharges, totalTaxes))).toBe(Number(total));
});

// Of R$ 75.00, an ISS of 5 % is R$ 3.75. Elsewhere, 5 % are charged on what remains without them.
test.each([
  ['BR', '71.25', '3.75'],
  ['GB', '71.43', '3.57'],
])('in %s, a price that includes 5 % tax is %s without it', (countryCode, net, tax) => {
  const { tables, businessId, locationId, cartOf, price } = openSalon();
  // The country is all that differs between the two cases. It reaches the calculation as
  // `isOnWholePrice` on the tax: 75.00 × 5 / 100 is 3.75, while 75.00 × 5 / 105 is 3.57.
  tables.businesses.change(businessId, { countryCode });
  const { id } = tables.taxRates.add({ id: 'ISS', businessId, name: 'ISS', rate: '5', memberIds: [] });
  tables.locationSelling.change(locationId, { defaultServiceTaxRateId: id });
  const order = cartOf(['Lip wax']);
  const items = [{ ...order.items[0]!, manualPrice: '75.00' }];
  expect(price({ ...order, items })).toMatchObject({ subtotal: net, totalTaxes: tax, total: '75.00' });
});

test('a discount reaches the service charges only when it says so', () => {
  const { tables, businessId, author, cartOf, price } = openSalon();
  const order = addServiceCharge(
    author,
    cartOf(['Lip wax']),
    tables.serviceChargeTemplatesOf(businessId)[0]!,
  );
  // A discount that includes service charges is applied after they are calculated, any other
  // before. The charge starts at 1.50 either way; only the first kind halves it to 0.75. The
  // discount's amount stays 5.00 because it counts only what came off the items, and `totalPrice`
  // stays 10.00 because discounts on the whole cart change `gross` instead.
  const shown = (includeServiceCharges: boolean) => {
    const discount = { ...manualDiscount(percent('50')), includeServiceCharges };
    const { items, discounts, serviceCharges, total } = price({ ...order, discounts: [discount] });
    return [items[0]!.totalPrice, discounts[0]!.amount, serviceCharges[0]!.gross, total];
  };
  // Price less discount plus charge is the total.
  expect([shown(false), shown(true)]).toEqual([
    ['10.00', '5.00', '1.50', '6.50'],
    ['10.00', '5.00', '0.75', '5.75'],
  ]);
});

describe('an appointment', () => {
  // These tests share one salon, and the last of them stores a purchase order and sells stock in
  // it.
  const { tables, businessId, author, cartOf, planned, preview } = openSalon();
  // Keyed by the ref of each service or add-on. Equal refs would overwrite each other here.
  const totals = (services: PlannedService[], more = {}) =>
    Object.fromEntries(
      priceCart(preview(services, more)).items.map(({ id, totalPrice }) => [id, totalPrice]),
    );
  const manual = (value: string) =>
    [{ id: 'manual', type: 'MANUAL', value: { type: 'PERCENTAGE', value } }] as const;

  test('keeps the discounts of two equal services and their add-ons apart', () => {
    const addOn = tables.addOns.find(({ name }) => name === 'Scalp massage')!;
    const student = { id: tables.dealsOf(businessId)[0]!.id, type: 'PREDEFINED' } as const;
    const addOns = (ref: string) => [{ ref, id: addOn.id, quantity: 1, manualPrice: '10' }];
    // Restyle costs 72.00. The add-on of the first takes over its predefined 10 % and falls to
    // 9.00, even with a typed price; a manual discount isn't inherited, so the other stays at
    // 10.00.
    expect(
      totals([
        planned('Restyle', { ref: 'a', discounts: [student], addOns: addOns('a+') }),
        planned('Restyle', { ref: 'b', discounts: manual('50'), addOns: addOns('b+') }),
      ]),
    ).toEqual({ a: '64.80', 'a+': '9.00', b: '36.00', 'b+': '10.00' });
  });

  test('costs more at the busy hours, and nothing under a membership unless that is declined', () => {
    // A peak pricing has the id of its location, which is why that id can stand in as
    // `locationId`.
    const saturday = { date: '2026-03-21', locationId: tables.peakPricingsOf(businessId)[0]!.id };
    expect(totals([planned('Silk press')], saturday)).toEqual({ 'Silk press': '77.00' });
    expect(totals([planned('Silk press')])).toEqual({ 'Silk press': '70.00' });
    const { clientId } = tables.memberships.all()[0]!;
    // Leaving `discounts` out lets the membership apply; an empty list declines it.
    const services = [
      planned('Bond repair', { ref: 'covered' }),
      planned('Bond repair', { ref: 'declined', discounts: [] }),
    ];
    expect(totals(services, { clientId })).toEqual({ covered: '0.00', declined: '32.00' });
  });

  test('shares a bundle’s price among its services', () => {
    const bundle = tables.bundlesOf(businessId).find(({ retailPrice }) => retailPrice)!;
    // The name only fills in defaults: `ref` and `pricingLevelId` are both replaced by those of
    // the bundle's item.
    const services = bundle.items.map(({ id, pricingLevelId }) =>
      planned('Restyle', {
        ref: id,
        pricingLevelId,
        discounts: [],
        bundle: { key: 'one', bundleId: bundle.id, itemId: id },
      }),
    );
    expect(Number(priceCart(preview(services)).total)).toBe(Number(bundle.retailPrice));

    const twice = [1, 2].reduce(
      (order) => addItem(author, order, { itemType: 'SERVICE_PACKAGE', itemId: bundle.id }),
      cartOf([]),
    );
    // Removing one service breaks up its bundle, so the rest of that copy lose their discount. The
    // second copy is still whole and keeps one on each service.
    const left = removeItem(twice, twice.items[0]!).items.map(({ discounts }) => discounts.length);
    expect(left).toEqual([...bundle.items.slice(1).map(() => 0), ...bundle.items.map(() => 1)]);
  });

  test('brings its discounts to the checkout, where they touch nothing else; what is sold leaves the shelf', () => {
    const service = planned('Roots and gloss', { discounts: manual('15.5') });
    // An appointment with a single booking keeps other services out of the expected total.
    const booking = tables.bookings.find(
      ({ pricingLevelId, appointmentId }) =>
        pricingLevelId === service.pricingLevelId &&
        tables.bookingsOf(appointmentId).length === 1 &&
        tables.appointments.need(appointmentId).status === 'CONFIRMED',
    )!;
    // Looked up again on each call, so the later steps see what has been stored since.
    const appointment = () => tables.appointments.need(booking.appointmentId);
    const cart = preview([service], { discount: { type: 'PERCENTAGE', value: '50' } });
    storePurchaseOrder(tables, appointment(), cart, { [service.ref]: booking.id });
    // 95.00 less 15.5 % is 80.28, and half of that is 40.14.
    expect(priceCart(cartOfAppointment(tables, appointment())).total).toBe('40.14');

    const product = tables.products.find(({ name }) => name === 'Colour shampoo, 250 ml')!;
    const stock = stockOf(tables, product.id, booking.locationId);
    const booked = addAppointment(author, newOrder(author, booking.locationId, null), appointment());
    const order = settle(
      author,
      addItem(author, booked, { itemType: 'PRODUCT', itemId: product.id, quantity: 2 }),
    );
    // The two bottles add their full 44.00. If the appointment's 50 % reached them too, the total
    // would be 62.14.
    expect(priceCart(order).total).toBe('84.14');
    takePayments(author, lineUp(author, order, { amount: '90', paymentMethodType: 'CASH' }));
    expect(stockOf(tables, product.id, booking.locationId)).toBe(stock - 2);
  });
});

test('an add-on has its own tax, or else that of its service', () => {
  const { tables, locationId, planned, preview } = openSalon();
  const { id } = tables.addOns.find(({ name }) => name === 'Scalp massage')!;
  // Builds a new preview on every call, so the second one picks up the tax that was changed in
  // between.
  const ratesOf = () =>
    preview([planned('Restyle', { ref: 'a', addOns: [{ ref: 'a+', id, quantity: 1 }] })]).items.map(
      ({ taxes }) => taxes.map(({ rate }) => Number(rate)),
    );
  expect(ratesOf()).toEqual([[20], [20]]);
  const taxRateId = tables.taxRates.find(({ name }) => name === 'Zero')!.id;
  tables.addOns.change(id, { itemLocationTaxRates: [{ locationId, taxRateId }] });
  expect(ratesOf()).toEqual([[20], [0]]);
});

test('a tax that nothing was charged for isn’t named, unless its rate is zero', () => {
  const tax = (id: string, rate: string) => ({ id, name: id, rate, amount: '0.00' });
  const takenTaxes = [tax('VAT', '20'), tax('Zero', '0')];
  expect(groupTaxes([{ net: '0.00', gross: '0.00', takenTaxes }], 2).map(({ id }) => id)).toEqual(['Zero']);
});
