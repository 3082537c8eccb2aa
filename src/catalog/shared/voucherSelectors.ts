/*
 * Gives the rest of the program its reads and writes for voucher templates, vouchers and services
 * settings in the store. The template lists build on each other: one drops deleted records and
 * sorts, the next drops used ones, and the last keeps those available online. The actions are
 * bound to the store, so callers pass just the ids and values.
 */
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import { ServicesSettings, Voucher, VoucherTemplate } from './prepaidModels.ts';

const templatesOf = (session: Session) =>
  session
    .all(VoucherTemplate)
    .filter(({ deletedAt }) => !deletedAt)
    .toSorted(ORDER_BY_SORTING_ID);

const activeTemplatesOf = (session: Session) => templatesOf(session).filter(({ isUsed }) => !isUsed);

export const voucherTemplateSelectors = wrapSelectors({
  getVoucherTemplatesList: templatesOf,
  getVoucherTemplatesListActive: activeTemplatesOf,
  getVoucherTemplatesListActiveOnline: (session) =>
    activeTemplatesOf(session).filter(({ availableOnline }) => availableOnline),
  // Unlike the lists, this also finds a deleted template as long as its record is in the store.
  getVoucherTemplate: (session, id: string) => session.get(VoucherTemplate, id) ?? null,
});

export const servicesSettingsSelectors = wrapSelectors({
  getServicesSettings: (session) => session.first(ServicesSettings),
  // Undefined until a settings record is in the store.
  getVoucherDefaultExpiry: (session) => session.first(ServicesSettings)?.defaultVoucherExpiration,
});

export const voucherTemplateOrmActions = bindDispatchers(
  store,
  createOrmActions({
    addOfferCatalogItemsToVoucherTemplate: (session, id: string, offerCatalogItemsId: readonly string[]) =>
      session.update(VoucherTemplate, id, { offerCatalogItemsId }),
    deleteVoucherTemplateFromORM: (session, id: string) => session.delete(VoucherTemplate, id),
    // The position in the array becomes the `sortingId`: for templates c, a, b, c gets 0, a gets 1
    // and b gets 2. Pass the complete list, or the new numbers can collide with those of templates
    // left out.
    batchUpdateVoucherTemplatesSortingIds: (session, templates: readonly { id: string }[]) =>
      templates.forEach(({ id }, sortingId) => session.update(VoucherTemplate, id, { sortingId })),
  }),
);

export const userVoucherOrmActions = bindDispatchers(
  store,
  createOrmActions({
    addOfferCatalogItemsToUserVoucher: (session, id: string, offerCatalogItemsId: readonly string[]) =>
      session.update(Voucher, id, { offerCatalogItemsId }),
  }),
);
