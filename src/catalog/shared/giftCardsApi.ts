import type { JsonApiDocument } from '#src/core/json-api/jsonApiDocument.ts';
import { giftCardsClientCore as core } from '#src/core/rest/apiClient.ts';

type Call = Parameters<typeof core.send>[0];

let authCookie: string | undefined;

// A browser sends its own cookies and drops this header; the phone's bridge has no other way.
const operation =
  <Request = void>(name: string, describe: (request: Request) => Call) =>
  <Answer = JsonApiDocument>(request: Request, options?: RequestInit) =>
    core.call<Answer>(name, { ...describe(request), headers: { Cookie: authCookie } }, request, options);

const cardPath = (id: string) => `/gift-cards/${encodeURIComponent(id)}`;

/** What is read or saved lands in the tables. Every failure is an `ApiClientError`. */
export const giftCardsApi = {
  init: core.init,
  setAuthCookie: (cookie: string | undefined) => void (authCookie = cookie),

  /** A 404 tells that the business has no settings yet. */
  readGiftCardsConfig: operation('readGiftCardsConfig', () => ({ path: '/gift-card-config' })),
  createGiftCardsConfig: operation('createGiftCardsConfig', ({ body }: { body: object }) => ({
    method: 'POST',
    path: '/gift-card-config-create-requests',
    body,
  })),

  readGiftCard: operation('readGiftCard', ({ id }: { id: string }) => ({ path: cardPath(id) })),
  findGiftCardByCode: operation('findGiftCardByCode', ({ code }: { code: string }) => ({
    path: `/gift-card-codes/${encodeURIComponent(code)}`,
  })),
  getCustomerGiftCards: operation('getCustomerGiftCards', ({ customerId }: { customerId: string }) => ({
    path: `/customers/${encodeURIComponent(customerId)}/gift-cards`,
  })),
  getGiftCardActivityLog: operation('getGiftCardActivityLog', ({ id }: { id: string }) => ({
    path: `${cardPath(id)}/activity-log`,
  })),
  readGiftCardImages: operation('readGiftCardImages', () => ({ path: '/gift-card-images' })),
  shareGiftCard: operation('shareGiftCard', ({ id, body }: { id: string; body: object }) => ({
    method: 'POST',
    path: `${cardPath(id)}/share`,
    body,
  })),
  updateGiftCard: operation('updateGiftCard', ({ id, body }: { id: string; body: object }) => ({
    method: 'PATCH',
    path: cardPath(id),
    body,
  })),
};
