/*
 * Defines the gift card requests as functions that all go through the shared REST client.
 * `operation` takes a name and a description of the request, and returns a function that builds
 * the path, method and body anew for each call. It adds the stored cookie and passes the caller's
 * `options` on separately, which is how an `Idempotency-Key` header gets through.
 */
import type { JsonApiDocument, WireResource } from '#src/core/json-api/jsonApiDocument.ts';
import { giftCardsClientCore as core } from '#src/core/rest/apiClient.ts';

/**
 * Taken from the client's own `send`, so the descriptions below are checked against what it
 * accepts.
 */
type Call = Parameters<typeof core.send>[0];

type GiftCard = WireResource<'gift-cards'>;

/**
 * One value for the whole module, undefined until `setAuthCookie` is called.
 */
let authCookie: string | undefined;

// Browsers send their own cookies and ignore this header, but the phone app needs it.
const operation =
  <Request = void, Data = JsonApiDocument['data']>(name: string, describe: (request: Request) => Call) =>
  (request: Request, options?: RequestInit) =>
    core.call<JsonApiDocument<Data>>(
      name,
      { ...describe(request), headers: { Cookie: authCookie } },
      request,
      options,
    );

/**
 * Encoding keeps an id within one segment of the path: "a/b" becomes `/gift-cards/a%2Fb`.
 */
const cardPath = (id: string) => `/gift-cards/${encodeURIComponent(id)}`;

/** Everything loaded or saved is stored in the tables. */
export const giftCardsApi = {
  init: core.init,
  // Applies to calls made from then on, since the header is built when a request starts; undefined
  // clears it.
  setAuthCookie: (cookie: string | undefined) => void (authCookie = cookie),

  /** A 404 tells that the business has no settings yet. */
  readGiftCardsConfig: operation('readGiftCardsConfig', () => ({ path: '/gift-card-config' })),
  createGiftCardsConfig: operation('createGiftCardsConfig', ({ body }: { body: object }) => ({
    method: 'POST',
    path: '/gift-card-config-create-requests',
    body,
  })),

  readGiftCard: operation<{ id: string }, GiftCard>('readGiftCard', ({ id }) => ({ path: cardPath(id) })),
  findGiftCardByCode: operation<{ code: string }, GiftCard>('findGiftCardByCode', ({ code }) => ({
    path: `/gift-card-codes/${encodeURIComponent(code)}`,
  })),
  getCustomerGiftCards: operation<{ customerId: string }, GiftCard[]>(
    'getCustomerGiftCards',
    ({ customerId }) => ({
      path: `/customers/${encodeURIComponent(customerId)}/gift-cards`,
    }),
  ),
  getGiftCardActivityLog: operation<{ id: string }, WireResource<'gift-card-activities'>[]>(
    'getGiftCardActivityLog',
    ({ id }) => ({
      path: `${cardPath(id)}/activity-log`,
    }),
  ),
  readGiftCardImages: operation('readGiftCardImages', () => ({ path: '/gift-card-images' })),
  shareGiftCard: operation<{ id: string; body: object }, GiftCard>('shareGiftCard', ({ id, body }) => ({
    method: 'POST',
    path: `${cardPath(id)}/share`,
    body,
  })),
  updateGiftCard: operation<{ id: string; body: object }, GiftCard>('updateGiftCard', ({ id, body }) => ({
    method: 'PATCH',
    path: cardPath(id),
    body,
  })),
};
