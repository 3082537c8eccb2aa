/*
 * Fetches what a service costs and how long it takes with a certain team member, and keeps the
 * answers in a store shared by all components that ask. `useRequestedItemPrice` starts the read
 * and returns the stored entry as soon as there is one. A failed read is reported and leaves the
 * result undefined, so callers need figures to fall back on.
 */
import { useEffect, useEffectEvent } from 'react';
import { menuChanges } from '#src/catalog/shared/menuChanges.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { waitlistRequestedItemPriceQuery } from '#src/core/graphql/types.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { toPriceType } from '#src/core/vocabulary/priceTypes.ts';
import { waitlistRequestedItemPrice } from './waitlist.graphql.ts';
import { WAITLISTS_AREA } from './waitlistEntries.ts';

interface PriceRequest {
  servicePricingLevelId: string;
  employeeId: string;
  locationId: string;
  packageItemId?: string;
}

export function buildRequestedItemPrice(
  { data }: { data?: waitlistRequestedItemPriceQuery },
  { servicePricingLevelId, employeeId, locationId, packageItemId }: PriceRequest,
) {
  // Throws before anything is stored, so an incomplete answer never becomes a known price.
  if (!data?.servicePricingLevel || !data.employee)
    throw new Error('Invalid response: missing servicePricingLevel or employee data');
  const { retailPrice, retailPriceType, totalMaxDurationInSeconds, totalMinDurationInSeconds } =
    data.servicePricingLevel;
  return {
    servicePricingLevelId,
    employeeId,
    locationId,
    packageItemId,
    totalMaxDurationInSeconds,
    totalMinDurationInSeconds,
    price: String(retailPrice),
    priceType: toPriceType(retailPriceType),
    employeeName: fullNameOf(data.employee),
  };
}

export type RequestedItemPrice = ReturnType<typeof buildRequestedItemPrice>;

export const buildPriceCacheKey = (first: string, second: string, third?: string | null, prefix?: string) =>
  [...(prefix ? [prefix] : []), first, second, third ?? 'default'].join(':');

/**
 * The location goes in as the prefix and so comes first: location L, level S and employee E
 * without a package item give `L:S:E:default`.
 */
const keyOf = ({ servicePricingLevelId, employeeId, packageItemId, locationId }: PriceRequest) =>
  buildPriceCacheKey(servicePricingLevelId, employeeId, packageItemId, locationId);

const prices = createResettableStore(
  (): { known: Readonly<Record<string, RequestedItemPrice>> } => ({ known: {} }),
  ({ get, set }) => ({
    async fetch(request: PriceRequest) {
      if (get().known[keyOf(request)]) return;
      const price = buildRequestedItemPrice(await queryAnew(waitlistRequestedItemPrice, request), request);
      // The store is read again after the wait, so prices that arrived in the meantime are kept.
      set({ known: { ...get().known, [keyOf(request)]: price } });
    },
  }),
);
// A menu change may alter any price, so all of them are dropped.
menuChanges.listen(() => prices.setState({ known: {} }));

/** The price and length of a service with the requested team member; nothing until they are known. */
export function useRequestedItemPrice(request: PriceRequest | undefined) {
  const key = request && keyOf(request);
  // An effect event sees the latest `request` without being a dependency of the effect.
  const read = useEffectEvent(() => {
    if (request) prices.fetch(request).catch((error: unknown) => reportError(error, {}, WAITLISTS_AREA));
  });
  // Depends on the key, not on the request, because callers may build a new request object on each
  // render. Equal contents give the same key and no new read.
  useEffect(() => read(), [key]);
  return prices(({ known }) => (key ? known[key] : undefined));
}
