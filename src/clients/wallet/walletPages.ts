// What a client has bought in advance, and how they pay. `status` filters a list.
import { giftCardsApi } from '#src/catalog/shared/giftCardsApi.ts';
import { readByOffset, usePages } from '#src/clients/drawer/usePages.ts';
import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';

/**
 * The answer's rows are used for their ids, while the entries themselves are read from the store.
 * Both dependencies are needed, because the reader closes over the client and the status.
 */
export const useMembershipPages = (customerId: string, status?: string) =>
  usePages(
    (after) =>
      readByOffset(after, (page) =>
        legacyCustomersApi.readCustomerPaidPlanEntryList(customerId, { ...page, status }),
      ),
    [customerId, status],
  );

/**
 * Without a status the request carries `status: undefined`, which the wallet tab relies on to list
 * vouchers of different statuses.
 */
export const useVoucherPages = (customerId: string, status?: string) =>
  usePages(
    (after) =>
      readByOffset(after, (page) => legacyCustomersApi.readCustomerVouchers(customerId, { ...page, status })),
    [customerId, status],
  );

/** These two services answer with the whole list. */
export const useGiftCardPages = (customerId: string) =>
  usePages(
    () =>
      readByOffset(
        undefined,
        async () => ({ body: { data: (await giftCardsApi.getCustomerGiftCards({ customerId })).data } }),
        Infinity,
      ),
    [customerId],
  );

/**
 * Ignores the position that `usePages` offers and passes Infinity as the limit, because there is
 * no second page to ask for.
 */
export const usePaymentMethodPages = (customerId: string) =>
  usePages(
    () => readByOffset(undefined, () => legacyCustomersApi.readCustomerPaymentMethods(customerId), Infinity),
    [customerId],
  );
