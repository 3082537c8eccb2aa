// Removes deleted records from the tables at once, so that no picker shows them while it reloads.
import {
  OfferCatalogCategory,
  OfferCatalogItem,
  OfferCatalogMenuItem,
  Package,
  PackageVersion,
  Service,
  ServicePricingLevel,
} from './OfferCatalogItem.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import type { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';

function deleteMenuRow(session: Session, type: OfferCatalogMenuItem['item']['type'], id: string) {
  const row = session.all(OfferCatalogMenuItem).find(({ item }) => item.type === type && item.id === id);
  if (!row) return;
  session.delete(OfferCatalogItem, ...row.variants);
  session.delete(OfferCatalogMenuItem, row.id);
}

export const offerCatalogCategoryMutators = bindDispatchers(
  store,
  createOrmActions({
    deleteOfferCatalogCategoryModel: (session, id: string) => session.delete(OfferCatalogCategory, id),
  }),
);

export const packageMutators = bindDispatchers(
  store,
  createOrmActions({
    deletePackageModel(session, id: string) {
      deleteMenuRow(session, 'package', id);
      session.delete(PackageVersion, ...(session.get(Package, id)?.packageVersions ?? []));
      session.delete(Package, id);
    },
  }),
);

export const serviceMutators = bindDispatchers(
  store,
  createOrmActions({
    /**
     * The service and its variants stay in the tables, marked as deleted, because past bookings still refer to them.
     */
    deleteServiceModel(session, id: string) {
      const service = session.get(Service, id);
      if (!service) return;
      const deletedAt = Temporal.Now.instant().toString();
      deleteMenuRow(session, 'service', id);
      for (const level of session.many(ServicePricingLevel, service.pricingLevels))
        session.update(ServicePricingLevel, level.id, { deletedAt });
      session.update(Service, id, { deletedAt });
    },
  }),
);
