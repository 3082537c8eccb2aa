import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import {
  offerCatalogStore,
  useOfferCatalogStore,
  useOfferItems,
} from '#src/catalog/shared/offerCatalogStore.ts';
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { useTeamToday } from '#src/checkout/shared/useTeamToday.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useStoreRead } from '#src/core/hooks/useStoreRead.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import type { Found } from './Found.ts';

// The store keeps the failure, and the tab shows it.
export const readMenu = () => offerCatalogStore.fetch().catch(() => {});

/** A new service is assigned to the team member of the last one, or to the signed-in person. */
export function useServingEmployeeId() {
  const { order } = useCheckoutOrderContext();
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  return order?.items.findLast(({ type }) => type === 'SERVICE_PRICING_LEVEL')?.employeeId ?? me?.id;
}

const servicesOf = ({ servicePricingLevel, package: bundle }: OfferItem) =>
  [servicePricingLevel ?? [], (bundle?.items ?? []).map((item) => item.servicePricingLevel)]
    .flat()
    .map(({ serviceId }) => serviceId);

/**
 * Who may have done a service: the serving team member, if they do it at all, otherwise everybody who does it here. The
 * person at the desk often doesn't.
 */
export function useDoersOf() {
  const { locationId } = useCheckoutOrderContext();
  const servingId = useServingEmployeeId();
  const team = useTeamToday(locationId ?? '').filter(({ providesServices }) => providesServices);
  const serving = useSelector((state: StoreState) => employeeSelectors.getEmployee(state, servingId));
  return (offer: OfferItem) => {
    const wanted = servicesOf(offer);
    const doers = team.filter(({ services }) => wanted.some((id) => services.includes(id)));
    return serving && (!doers.length || doers.some(({ id }) => id === serving.id)) ? [serving] : doers;
  };
}

/** The whole menu is in the page, so it is searched here. */
export function useFoundServices(search: string): Found<OfferItem> {
  const { locationId } = useCheckoutOrderContext();
  const offers = useOfferItems({ employeeId: useServingEmployeeId(), locationId });
  const isFetched = useOfferCatalogStore((state) => state.isFetched);
  const error = useOfferCatalogStore((state) => state.error);
  useStoreRead(readMenu);

  const items = useMemo(() => {
    const matches = matcherOf(search);
    return offers.filter(({ name }) => matches(name));
  }, [offers, search]);
  return {
    items,
    count: isFetched && locationId ? items.length : undefined,
    error: isFetched ? null : error,
    retry: readMenu,
  };
}
