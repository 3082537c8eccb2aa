/*
 * Lists what a team member offers across their workspaces, with one price and one range of
 * durations for each service or package. `useActiveEmployeeWorkspaces` supplies the workspaces,
 * `fetchServicesOfWorkspaces` queries them in parallel, and `toServiceEntries` reduces the options
 * found by `offersOf` to a single entry. Each entry carries its workspace's name and currency,
 * because the combined list can mix several.
 */
import { useSelector } from 'react-redux';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { catalogItemsQueryQuery } from '#src/core/graphql/types.ts';
import { useDeepMemo } from '#src/core/hooks/useDeepMemo.ts';
import { PRICE_TYPE, type PriceType } from '#src/core/wire.ts';
import { catalogItemsQuery } from './services.graphql.ts';

/**
 * The number of items requested from a workspace; no second page is asked for.
 */
const MOST_OF_A_WORKSPACE = 500;

export interface EmployeeWorkspace {
  providerId: string;
  name: string;
  employeeId: string;
}

interface ServiceEntry {
  /**
   * Includes the workspace's id, so equal item ids from two workspaces don't collide.
   */
  key: string;
  name: string;
  workspaceName: string;
  currencyCode: string;
  price: string;
  priceType: PriceType;
  seconds: readonly [shortest: number, longest: number];
}

export function useActiveEmployeeWorkspaces(): readonly EmployeeWorkspace[] {
  const workspaces = useSelector(userAccountSelectors.getUserAccountAccessibleWorkspaces) ?? [];
  // `filter` and `map` build a new array on each render, so without the memo the result would look
  // changed each time.
  return useDeepMemo(
    workspaces
      .filter(({ active, employeeId }) => active && employeeId)
      .map(({ providerId, name, employeeId }) => ({ providerId, name, employeeId })),
  );
}

type CatalogItem = catalogItemsQueryQuery['catalogItems']['edges'][number]['node'];

/** The price and duration of each of an item's options with this team member. */
function offersOf({ service, package: bundle }: CatalogItem, employeeId: string) {
  // A package has one total for everybody, already in seconds, so overrides play no part.
  if (bundle) {
    const { retailPrice: price, durationInSeconds: seconds } = bundle.totals;
    return [{ price, priceType: PRICE_TYPE.FIXED, seconds }];
  }
  return (service?.servicePricingLevels ?? []).map((level) => {
    // Each term falls back separately. An override of 95.00 for 20 minutes without a price type
    // keeps the level's type and gives 1200 seconds.
    const own = level.employeeOverrides.find(({ employee }) => employee.id === employeeId);
    return {
      price: own?.price ?? level.price,
      priceType: PRICE_TYPE[own?.priceType ?? level.priceType],
      seconds: (own?.duration ?? level.duration) * 60,
    };
  });
}

export const toServiceEntries = (
  { catalogItems, provider }: catalogItemsQueryQuery,
  workspace: EmployeeWorkspace,
): ServiceEntry[] =>
  catalogItems.edges.flatMap(({ node }) => {
    // Prices are text and must be compared as numbers: as text, '100.00' would come before
    // '95.00'.
    const offers = offersOf(node, workspace.employeeId).toSorted((a, b) => Number(a.price) - Number(b.price));
    const [cheapest] = offers;
    // An item without options disappears, since `flatMap` adds nothing for an empty array.
    if (!cheapest) return [];
    const lengths = offers.map(({ seconds }) => seconds);
    // Numeric comparison makes '50' and '50.00' one price, which keeps the cheapest option's own
    // type.
    const hasOnePrice = offers.every(({ price }) => Number(price) === Number(cheapest.price));
    return {
      key: `${workspace.providerId}-${node.id}`,
      name: node.service?.name ?? node.package?.currentVersion.name ?? '',
      workspaceName: workspace.name,
      currencyCode: provider.currencyCode,
      price: cheapest.price,
      priceType: hasOnePrice ? cheapest.priceType : PRICE_TYPE.STARTS_AT,
      seconds: [Math.min(...lengths), Math.max(...lengths)],
    };
  });

/** In the order of the workspaces. A workspace whose query fails is left out, unless all fail. */
export async function fetchServicesOfWorkspaces(workspaces: readonly EmployeeWorkspace[]) {
  const lists = await Promise.all(
    workspaces.map(async (workspace) => {
      const { data, error } = await mainGraphqlClient.query(
        catalogItemsQuery,
        { employeeIds: [workspace.employeeId], first: MOST_OF_A_WORKSPACE },
        { __pid: workspace.providerId, requestPolicy: 'network-only' },
      );
      // Partial data that arrives with an error is discarded too.
      return data && !error ? toServiceEntries(data, workspace) : undefined;
    }),
  );
  // An empty list is truthy, so a workspace without services still counts as an answer. Without
  // workspaces the result is empty and nothing is thrown.
  if (lists.length && !lists.some(Boolean)) throw new Error('No workspace told of its services.');
  return lists.flatMap((list) => list ?? []);
}
