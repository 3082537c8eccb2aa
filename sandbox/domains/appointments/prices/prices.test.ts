/*
 * Checks which prices a booking may be saved with, by running them through readAppointment and
 * then creating or updating an appointment. openSalon gives each case a world of its own and
 * returns functions that share one visit. Booking has to come before forbidDiscounts, which takes
 * the right away from that same visit. Totals are read from the stored appointment’s cart, so they
 * show what was really kept.
 */
import { expect, test } from 'vitest';
import {
  readAppointment,
  type AppointmentInput,
} from '#sandbox/domains/appointments/saving/readAppointment.ts';
import {
  createAppointment,
  updateAppointment,
} from '#sandbox/domains/appointments/saving/writeAppointment.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { MANUAL_ITEM_PRICE_MODIFIER_ID } from '#src/appointments/wire.ts';

type Prices = NonNullable<AppointmentInput['prices']>;

/**
 * The line costs 95.00, so a tenth off leaves 85.50. The 15.5 per cent of MODIFIER leaves 80.275,
 * expected as 80.28.
 */
const TENTH = { type: 'PERCENTAGE', value: '10' } as const;
const MODIFIER: Prices = {
  lines: [],
  selectedPriceModifiers: [
    { id: MANUAL_ITEM_PRICE_MODIFIER_ID, type: 'MANUAL', itemRefs: ['a'], percent: 15.5 },
  ],
};

function openSalon() {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const { tables, workspace } = visit;
  const locationId = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!.id;
  const { id: servicePricingLevelId, segments } = tables.pricingLevels.find(
    ({ name }) => name === 'Roots and gloss',
  )!;
  const employeeId = tables.employeesOf(workspace.id).find(({ firstName }) => firstName === 'Tomasz')!.id;
  // The key “a” is what the prices refer to in `itemRefs` and `ref`, so it must stay the same in
  // all of them. The start is ten hours into the day.
  const item = {
    key: 'a',
    servicePricingLevelId,
    segments,
    employeeId,
    employeeRequested: false,
    startInSeconds: 36_000,
    serviceAddOns: [],
    resourceIds: [],
  };
  const input = (prices?: Prices, bookingId?: string) => ({
    locationId,
    date: '2026-04-16',
    notes: '',
    items: [{ ...item, bookingId }],
    prices,
  });
  const book = (prices: Prices) => createAppointment(visit, readAppointment(visit, input(prices)), 'key').id;
  // Sends the stored booking’s id along, which lets the line be matched with its agreed price.
  // Without `prices`, nothing is said about them at all.
  function saveAgain(id: string, prices?: Prices) {
    const bookings = tables.bookingsOf(id);
    updateAppointment(
      visit,
      tables.appointments.need(id),
      readAppointment(visit, input(prices, bookings[0]!.id), bookings),
      'on_date',
    );
    return priceCart(cartOfAppointment(tables, tables.appointments.need(id))).total;
  }
  function forbidDiscounts() {
    // Replaces the check on this one visit. Every other right passes, so a failure can only come
    // from the discount.
    visit.demand = (...rights) => {
      if (rights.includes('CAN_DISCOUNT_APPOINTMENTS')) throw new Refusal(403, 'No discounts.');
    };
  }
  return { book, saveAgain, forbidDiscounts };
}

test.each<[string, Prices, string]>([
  ['a modifier', MODIFIER, '80.28'],
  [
    'an item’s discount',
    { lines: [{ ref: 'a', discounts: [{ id: 'manual', type: 'MANUAL', value: TENTH }] }] },
    '85.50',
  ],
  ['a typed price', { lines: [{ ref: 'a', manualPrice: '50' }] }, '50.00'],
  ['a discount on the whole', { lines: [], discount: TENTH }, '85.50'],
])('who may not discount keeps %s, but gives none', (_, prices, total) => {
  const { book, saveAgain, forbidDiscounts } = openSalon();
  const id = book(prices);
  forbidDiscounts();
  // Saved once with the same prices sent again and once with none: neither is a change, so neither
  // may ask for the right or alter the total.
  expect([saveAgain(id, prices), saveAgain(id)]).toEqual([total, total]);
  expect(() => book(prices)).toThrow('No discounts.');
});

// The right to discount is not taken away here, so these are refused for the values themselves.
test.each<[string, Prices]>([
  ['a negative price', { lines: [{ ref: 'a', manualPrice: '-5' }] }],
  ['101 per cent', { lines: [], discount: { ...TENTH, value: '101' } }],
  [
    'somebody else’s membership',
    { lines: [{ ref: 'a', discounts: [{ id: '5000001', type: 'PAID_PLAN_INSTANCE' }] }] },
  ],
])('%s is not saved', (_, prices) => expect(() => openSalon().book(prices)).toThrow(Refusal));
