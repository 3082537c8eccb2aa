/*
 * Works out how many items a high spenders setting covers when it was saved as all but some. It
 * looks up a total for products or memberships and returns a copy of the values with the count.
 */
import { useInventoryProductCount } from '#src/catalog/shared/useInventoryProductCount.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import type { SettingsValues } from './predefinedSettings.ts';
import { metricOf, offeredMetrics } from './ruleGroups.ts';
import { SegmentMetricGroupsQuery } from './segments.graphql.ts';

/** The setting may be saved as "all but three", so the number of items has to be calculated. */
export function useHighSpendersSelectedItemCount<Values extends SettingsValues | undefined>(values: Values) {
  const isNeeded =
    values?.allItemsSelected && values.excludedItemIds.length > 0 && values.selectedItemCount === undefined;
  // Undefined when there is nothing to calculate. Both hooks below still run each time, as hooks
  // must.
  const needs = isNeeded ? values.itemFilterType : undefined;
  const products = useInventoryProductCount({ enabled: needs === 'SELECTED_PRODUCTS' });
  const memberships = useNewestQuery(
    SegmentMetricGroupsQuery,
    needs === 'SELECTED_MEMBERSHIPS' ? {} : undefined,
  );

  const total =
    needs === 'SELECTED_PRODUCTS'
      ? products.totalCount
      : memberships.data &&
        metricOf(offeredMetrics(memberships.data.metricGroups), 'PURCHASED_MEMBERSHIP')?.options.length;
  // A total of 50 with 3 exclusions gives 47, and never less than 0. Without a total the values
  // are returned unchanged.
  const counted: Values =
    values && typeof total === 'number'
      ? { ...values, selectedItemCount: Math.max(total - values.excludedItemIds.length, 0) }
      : values;
  return { values: counted, isLoading: products.isLoading || memberships.isLoading };
}
