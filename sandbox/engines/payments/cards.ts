import { isProven } from '#sandbox/engines/calendar/provenBrowsers.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { CardOnFile } from '#sandbox/model/cards.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Order } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { capitalizeFirst } from '#src/core/values/letterCase.ts';

interface TestCard {
  brand: string;
  last4: string;
  /** A description for people who choose one. */
  does: string;
  /** In milliseconds, where the bank is slower than usual. */
  takes?: number;
  asksForCode?: boolean;
  isDeclined?: boolean;
  /** The money moves, and the first try to make the sale fails. */
  failsSaleOnce?: boolean;
}

export const TEST_CARDS = {
  succeeds: { brand: 'visa', last4: '4242', does: 'pays' },
  asksForCode: { brand: 'visa', last4: '3220', does: 'asks for a code', asksForCode: true },
  declines: { brand: 'mastercard', last4: '0002', does: 'is declined', isDeclined: true },
  slow: { brand: 'amex', last4: '2020', does: 'takes 20 seconds', takes: 20_000 },
  saleFailsOnce: {
    brand: 'mastercard',
    last4: '5000',
    does: 'pays, and the sale fails once',
    failsSaleOnce: true,
  },
} satisfies Record<string, TestCard>;

export const TEST_CODES = { right: '1234', expired: '9999' };

type Digits = Pick<CardOnFile, 'brand' | 'last4'>;

/** Any other card pays. */
export const behaviourOf = (card: Digits | undefined): TestCard =>
  Object.values(TEST_CARDS).find(({ last4 }) => last4 === card?.last4) ?? TEST_CARDS.succeeds;

/** "Visa *4242" */
export const describeCard = ({ brand, last4 }: Digits) => `${capitalizeFirst(brand)} *${last4}`;

export const hasExpired = ({ expYear, expMonth }: CardOnFile, today: string) =>
  `${expYear}-${String(expMonth).padStart(2, '0')}` < today.slice(0, 7);

/**
 * The client’s cards. Whoever books online in her name may pay with a card of their own, so until she answers that it was she,
 * that one only counts for the fee of the visit which it has confirmed.
 */
export function cardsOnFileOf(
  tables: Tables,
  { clientId, feeForId }: Pick<Order, 'clientId' | 'feeForId'>,
): CardOnFile[] {
  const confirmedWith = tables.appliedProtections.get(feeForId)?.card?.id;
  const isClients = ({ appointmentId }: CardOnFile) => {
    const visit = tables.appointments.get(appointmentId);
    return !visit || (visit.clientId === clientId && !visit.isClaimed);
  };
  return tables
    .cardsNamingClient(clientId ?? '')
    .filter((card) => isClients(card) || card.id === confirmedWith);
}

/** To choose from: a card that the client has added twice is there once. */
export function cardsToOffer(tables: Tables, whose: Pick<Order, 'clientId' | 'feeForId'>): CardOnFile[] {
  const confirmedWith = tables.appliedProtections.get(whose.feeForId)?.card?.id;
  const alike = Map.groupBy(cardsOnFileOf(tables, whose), ({ brand, last4, expYear, expMonth }) =>
    [brand, last4, expYear, expMonth].join(),
  );
  return [...alike.values()].map((cards) => cards.find(({ id }) => id === confirmedWith) ?? cards[0]!);
}

/**
 * The card on file that somebody means who types one on a client’s page. Clients forward the link to it, so outside their own
 * browsers it’s another card, whatever its last digits are.
 */
export function recogniseCard(
  request: Pick<RestRequest, 'tables' | 'headers'>,
  clientId: string,
  typed: Digits,
): CardOnFile | undefined {
  if (!isProven(request, { clientId, sentTo: null })) return undefined;
  return cardsOnFileOf(request.tables, { clientId }).find(
    ({ brand, last4 }) => brand === typed.brand && last4 === typed.last4,
  );
}

/** Good for three years, unless the card says otherwise. */
export const addCardOnFile = (
  tables: Tables,
  { id: clientId, businessId }: Pick<Client, 'id' | 'businessId'>,
  {
    brand,
    last4,
    expMonth = 8,
    expYear,
    appointmentId,
  }: Digits & Partial<Pick<CardOnFile, 'expMonth' | 'expYear' | 'appointmentId'>>,
  now: string,
) =>
  tables.cardsOnFile.add({
    id: tables.cardsOnFile.newId(businessId),
    businessId,
    clientId,
    appointmentId,
    brand,
    last4,
    expMonth,
    expYear: expYear ?? Number(now.slice(0, 4)) + 3,
    createdAt: now,
  });
