// The ways to pay that go through the payment service, and what each of them pays with.
import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import type { IntendedPayment, Order, PaymentMethod } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { OrderPaymentMethodType } from '#src/checkout/wire.ts';
import { behaviourOf, cardsOnFileOf, cardsToOffer, describeCard, hasExpired } from './cards.ts';
import { findCardToken } from './cardTokens.ts';

/** The most that a typed card may be charged. */
export const CARD_ENTRY_LIMIT = '1000';

/**
 * The date has to start with year and month, as in "2026-03-19", because hasExpired compares its
 * first seven characters.
 */
interface Day {
  tables: Tables;
  today: string;
}

/**
 * IDEAL is missing here although the list of the same name in paymentKinds.ts has it: that one
 * decides what a failing bank refund blocks, this one which payments run for a while.
 */
const ELECTRONIC: OrderPaymentMethodType[] = [
  'QUORVEL_PAY',
  'TERMINAL',
  'TAP_TO_PAY',
  'PAY_BY_QR',
  'PAY_BY_LINK',
  'MANUAL_CARD_ENTRY',
];

/** Such a payment runs for a while, and may fail. */
export const isElectronic = ({ paymentMethodType }: Pick<IntendedPayment, 'paymentMethodType'>) =>
  ELECTRONIC.includes(paymentMethodType);

const unavailable = (message: string) => refusedOrder('PAYMENT_METHOD_UNAVAILABLE', message);

/** Those that take payments at a location. */
const terminalsAt = (tables: Tables, locationId: string) =>
  tables
    .terminalsOf(tables.locations.need(locationId).businessId)
    .filter((terminal) => terminal.locationId === locationId && terminal.stage === 'active');

/** Where, and to whom, something is sold. */
export type Sold = Pick<Order, 'businessId' | 'locationId' | 'clientId' | 'purchase' | 'feeForId'>;

/**
 * Cards and terminals are listed if there is at least one; the other four methods need neither and
 * follow regardless. What is listed isn’t yet chargeable: instrumentFor checks again when one is
 * chosen.
 */
export function electronicMethodsOf(
  { tables, today }: Day,
  { businessId, locationId, clientId, feeForId }: Sold,
): PaymentMethod[] {
  // Without this status even the methods that need no card or terminal are left out.
  if (tables.businesses.need(businessId).quorvelPayStatus !== 'enabled') return [];
  const cards = cardsToOffer(tables, { clientId, feeForId }).map((card) => ({
    ...card,
    cardTokenizedThrough: null,
    confirmationCodeRequirementReason: behaviourOf(card).asksForCode ? 'NOT_CONFIRMED_BY_CLIENT' : null,
    hasExpired: hasExpired(card, today),
  }));
  // A terminal that is offline stays in the list, marked as such, while instrumentFor refuses it.
  // Expired cards are treated alike.
  const terminals = terminalsAt(tables, locationId).map((terminal) => ({
    ...terminal,
    stage: terminal.stage.toUpperCase(),
    online: terminal.status === 'online',
  }));
  const method = (type: OrderPaymentMethodType, name: string, metadata: object | null = null) => ({
    id: type.toLowerCase(),
    type,
    name,
    metadata,
  });
  // The page's cache keeps metadata by its id, so cards carry their client's or their fee's, and terminals their location's.
  const ofCards = { __typename: 'Checkout_QuorvelPayMetadata', id: feeForId ?? clientId, cards };
  const ofTerminals = { __typename: 'Checkout_TerminalMetadata', id: locationId, terminals };
  const ofEntry = {
    __typename: 'Checkout_ManualCardEntryMetadata',
    id: businessId,
    maxPaymentAmount: CARD_ENTRY_LIMIT,
  };
  return [
    ...(cards.length ? [method('QUORVEL_PAY', 'Card on file', ofCards)] : []),
    ...(terminals.length ? [method('TERMINAL', 'Card terminal', ofTerminals)] : []),
    method('TAP_TO_PAY', 'Tap to Pay'),
    method('PAY_BY_QR', 'QR code'),
    method('MANUAL_CARD_ENTRY', 'Manual card entry', ofEntry),
    method('PAY_BY_LINK', 'Self checkout'),
  ];
}

/**
 * All of it is optional, since a QR code or a link has nothing to name beforehand.
 */
type Instrument = Partial<Pick<IntendedPayment, 'instrumentId' | 'card' | 'description'>>;

/** The card or terminal of this id, or the first that can pay. */
export function instrumentFor(
  { tables, today }: Day,
  { locationId, clientId, purchase, feeForId }: Sold,
  type: OrderPaymentMethodType,
  wantedId: string | null | undefined,
): Instrument {
  // Without a wanted id, the id is compared with itself, so the first candidate that passes the
  // other checks is taken.
  const isWanted = ({ id }: { id: string }) => id === (wantedId ?? id);
  if (type === 'QUORVEL_PAY') {
    // Searches all cards rather than those of cardsToOffer, so the id of a duplicate that isn’t
    // offered still works.
    const card = cardsOnFileOf(tables, { clientId, feeForId }).find(
      (one) => isWanted(one) && !hasExpired(one, today),
    );
    if (!card) throw unavailable('This card has expired or doesn’t belong to this client.');
    return {
      instrumentId: card.id,
      card: { brand: card.brand, last4: card.last4 },
      description: describeCard(card),
    };
  }
  if (type === 'MANUAL_CARD_ENTRY') {
    // This only looks the token up. It is used up in openCharge, so that a payment can be lined up
    // first and charged later.
    const card = findCardToken(tables, wantedId);
    return { instrumentId: wantedId!, card, description: describeCard(card) };
  }
  // An online purchase needs no number, because openCharge doesn’t text its link.
  if (type === 'PAY_BY_LINK' && !purchase && !tables.clients.get(clientId)?.mobileNumber)
    throw unavailable('We can’t send the link because this client has no phone number.');
  if (type !== 'TERMINAL') return {};
  const terminal = terminalsAt(tables, locationId).find((one) => isWanted(one) && one.status === 'online');
  if (!terminal) throw unavailable('This terminal can’t take payments.');
  return { instrumentId: terminal.id };
}
