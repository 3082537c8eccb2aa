/*
 * Declares the store records for the online shop, its logo, its order filters and the availability
 * of payment methods. Each model pairs a name in the local store with a JSON:API type.
 * `PannockBackofficeShop` is both a type and a value, so one import serves for both.
 */
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { StoreSorting } from '#src/marketing/wire.ts';
import type { SalesListFilters } from '#src/reports/shared/salesListFilters.tsx';

/** The business's online store. */
export interface PannockBackofficeShop {
  id: string;
  name: string;
  /** "published" while clients can buy there. */
  state: string;
  /** In the store's own order. Newer ones follow. */
  categoryIds?: readonly string[];
  defaultSort?: StoreSorting;
  createdAt?: string | null;
  updatedAt: string;
  publishedAt?: string | null;
  shippingOptions: readonly { name: string; price: string }[];
  /**
   * Ids come as strings or numbers, and the list may be null. `getPannockShopDetails` evens this
   * out, so compare ids from there.
   */
  clickAndCollectLocationIds?: readonly (string | number)[] | null;
  onlineShippingLocationIds?: readonly (string | number)[] | null;
  /**
   * The id of a `PannockBackofficeLogo`, not an address. The relation below names the same
   * JSON:API type as that model.
   */
  logo?: string | null;
}
export const PannockBackofficeShop = new ApiModel<PannockBackofficeShop>({
  modelName: 'PannockBackofficeShop',
  jsonApiType: 'pannock-backoffice-shops',
  fields: { logo: relation('pannock-backoffice-logos') },
});

export const PannockBackofficeLogo = new ApiModel<{ id: string; url: string }>({
  modelName: 'PannockBackofficeLogo',
  jsonApiType: 'pannock-backoffice-logos',
});

/** A single record with the filters that were last used for the store's orders. */
export const PannockBackofficeOrderListFilters = new ApiModel<Partial<SalesListFilters> & { id: string }>({
  modelName: 'PannockBackofficeOrderListFilters',
  jsonApiType: 'pannock-backoffice-order-list-filters',
});

export const PaymentMethodAvailabilities = new ApiModel<{ id: string }>({
  modelName: 'PaymentMethodAvailabilities',
  jsonApiType: 'payment-method-availabilities',
});

/**
 * Has to list each model declared above; a new one must be added by hand.
 */
export const STORE_MODELS = [
  PannockBackofficeShop,
  PannockBackofficeLogo,
  PannockBackofficeOrderListFilters,
  PaymentMethodAvailabilities,
];
