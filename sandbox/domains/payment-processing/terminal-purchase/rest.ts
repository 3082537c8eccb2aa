/*
 * Sells terminals to a business, from the priced offers and the delivery address to the order and
 * the parcel's arrival. Listing and ordering both take their figures from offersFor, so what is
 * charged is what was shown. An order needs a saved address, is charged, and only then becomes a
 * purchase. Then deliver waits on the world's clock and adds a terminal that is ready for
 * activation. Every route demands the billing permission first.
 */
import { chargeBusiness } from '#sandbox/engines/platform/platformCharges.ts';
import { priceIn, taxFor } from '#sandbox/engines/platform/platformBilling.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { hasPostcodes } from '#src/localisation/places/cityLine.ts';
import { writePostcode } from '#src/localisation/places/writePostcode.ts';
import {
  PROVIDER_OFFER_PARAM,
  type ShippingDetails,
  TERMINAL_MODEL,
  type TerminalOfferFields,
} from '#src/payment-processing/wire.ts';
import type { ProviderPurchase } from './model.ts';

const DAYS_ON_THE_WAY = 3;
/**
 * In milliseconds, 86,400,000, as the clock counts them.
 */
const ONE_DAY = 24 * 60 * 60_000;

const OFFERS = [
  {
    id: 'counter',
    model: TERMINAL_MODEL.S1F2,
    name: 'Countertop terminal',
    description: 'A large screen that stays at the front desk',
    price: '249',
  },
  {
    id: 'mobile',
    model: TERMINAL_MODEL.AMS1,
    name: 'Mobile terminal',
    description: 'Small and light, for payments at the chair',
    price: '149',
  },
];

function offersFor({ world, workspace, words }: Visit): TerminalOfferFields[] {
  const { totalRate } = taxFor(world, workspace);
  return OFFERS.map(({ price, name, description, ...offer }) => {
    const places = placesOf(workspace.currencyCode);
    const net = priceIn(workspace, price);
    // The tax is rounded before it is added, so the total is the sum of the two figures shown. A
    // net price of 149 at a rate of 0.2 gives 29.80 tax and a total of 178.80.
    const tax = roundAmount(multiplyAmount(net, totalRate), places);
    return {
      ...offer,
      name: words.say(name),
      description: words.say(description),
      price: net,
      tax,
      total: sumOf([net, tax], places),
    };
  });
}

function offerOf(visit: Visit) {
  // The offer comes from the query, also when ordering, and its price is worked out anew here. A
  // missing or unknown id ends in a 404.
  const id = visit.query.get(PROVIDER_OFFER_PARAM['terminal-offer']);
  const offer = offersFor(visit).find((one) => one.id === id);
  if (!offer) throw new Refusal(404, 'This offer doesn’t exist.');
  return offer;
}

/**
 * The business and the delivery address are kept out of the answer.
 */
const onWire = ({ businessId: _businessId, shipping: _shipping, ...purchase }: ProviderPurchase) =>
  resource('provider-purchases', purchase);

const FIELDS: (keyof ShippingDetails)[] = ['name', 'phoneNumber', 'address', 'postcode', 'city'];

/** The terminal arrives by parcel and has to be activated. */
export function deliver(world: World, purchase: ProviderPurchase, after = DAYS_ON_THE_WAY * ONE_DAY) {
  const { id, businessId, model, name } = purchase;
  const { tables, clock } = world;
  // A new order waits the default three days, while takeUp passes what is left until the day of
  // arrival, which is negative once that day has passed.
  clock.after(after, () => {
    // Does nothing if the world has been given other tables in the meantime, or if the parcel has
    // already arrived. This way a delivery that was scheduled twice adds one terminal.
    if (world.tables !== tables || tables.providerPurchases.get(id)?.hasArrived) return;
    tables.providerPurchases.change(id, { hasArrived: true });
    // The serial number is made from the last six characters of the purchase's id, with the two
    // halves swapped: an id that ends in 123456 gives 402-456-123.
    const terminal = tables.terminals.add({
      id: tables.terminals.newId(businessId),
      businessId,
      label: name,
      serialNumber: `402-${id.slice(-3)}-${id.slice(-6, -3)}`,
      model,
      stage: 'ready_for_activation',
      status: 'offline',
      locationId: null,
      takesManualCharges: false,
    });
    world.publish({ table: 'terminals', businessId, ids: [terminal.id] });
  });
}

export default restDomain({
  'GET /terminal-offers': (request) => {
    request.demand('EDIT_BILLING_INFO');
    return jsonApi(offersFor(request).map((offer) => resource('terminal-offers', offer)));
  },

  'GET /provider-purchases': ({ tables, workspace, demand }) => {
    demand('EDIT_BILLING_INFO');
    return jsonApi(tables.providerPurchasesOf(workspace.id).map(onWire));
  },

  'GET /provider-purchases/shipping-details': ({ tables, workspace, demand }) => {
    demand('EDIT_BILLING_INFO');
    const details = tables.shippingAddresses.get(workspace.id);
    return jsonApi(details ? resource('shipping-details', details) : null);
  },

  'PUT /provider-purchases/shipping-details': (request) => {
    const { tables, workspace, demand, body } = request;
    demand('EDIT_BILLING_INFO');
    const sent = attributesOf<ShippingDetails>(body);
    // Only the known fields are taken over. Missing ones become empty text, which the check for
    // blanks then finds.
    const details = Object.fromEntries(
      FIELDS.map((field) => [field, String(sent[field] ?? '').trim()]),
    ) as unknown as ShippingDetails;
    details.postcode = writePostcode(details.postcode, workspace.countryCode);
    // The postcode may be blank only in a country that has none. All blank fields are reported
    // together.
    const blank = FIELDS.filter(
      (field) => !details[field] && (field !== 'postcode' || hasPostcodes(workspace.countryCode)),
    );
    if (blank.length) throw refusedForm(blank.map((field) => ({ code: 'blank', field })));
    const { id } = workspace;
    // The row has the business's id, so a business has one address and sending another replaces
    // it.
    const saved = tables.shippingAddresses.get(id)
      ? tables.shippingAddresses.change(id, details)
      : tables.shippingAddresses.add({ id, ...details });
    return jsonApi(resource('shipping-details', saved));
  },

  /** Orders and pays in one step. If the card is declined, there is no order. */
  'POST /provider-purchases': (request) => {
    const { world, tables, workspace, demand, body } = request;
    demand('EDIT_BILLING_INFO');
    const { paymentPreferenceId = '' } = attributesOf<{ paymentPreferenceId: string }>(body);
    // The offer and the address are checked before the charge, so neither refusal costs the
    // business anything.
    const { model, name, price, tax, total } = offerOf(request);
    const shipping = tables.shippingAddresses.get(workspace.id);
    if (!shipping) throw new Refusal(409, 'Enter a delivery address.');
    // The id is needed before the purchase exists, because the charge refers to it.
    const id = tables.providerPurchases.newId(workspace.id);
    chargeBusiness(
      world,
      { businessId: workspace.id, purpose: 'terminal', subjectId: id, subtotal: price, tax },
      paymentPreferenceId,
    );
    // The day is the business's own: an order of 30 March arrives on 2 April.
    const today = todayIn(world, workspace.timeZone);
    const purchase = tables.providerPurchases.add({
      id,
      businessId: workspace.id,
      model,
      name,
      total,
      shipping,
      hasArrived: false,
      arrivesOn: today.add({ days: DAYS_ON_THE_WAY }).toString(),
    });
    // Comes after the purchase has been added, since the delivery looks it up by its id.
    deliver(world, purchase);
    world.publish({ table: 'terminals', businessId: workspace.id, ids: [] });
    return jsonApi(onWire(purchase), {}, 201);
  },
});
