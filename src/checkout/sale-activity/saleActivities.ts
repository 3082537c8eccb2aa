/*
 * Loads a sale's activities and prepares them for display, as month groups and as a lookup by id.
 * The grouping is memoised on the list and on `providerMoment`, so callers should pass a function
 * that keeps its identity between renders. The date label is separate and needs no query.
 */
import { useCallback, useMemo } from 'react';
import { formatRelativeDateTime } from '#src/core/dates/shortDates.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { saleActivitiesWithRefunds } from './saleActivity.graphql.ts';

type ProviderMoment = (moment?: string) => Temporal.ZonedDateTime;

/** Newest month first; within a month the order stays the same. */
export const groupSaleActivities =
  (providerMoment: ProviderMoment) =>
  <Activity extends { id?: unknown; originalCreatedAt: string }>(activities?: readonly Activity[] | null) => {
    const list = activities ?? [];
    const months = Map.groupBy(list, ({ originalCreatedAt }) => {
      const { year, month } = providerMoment(originalCreatedAt);
      // Numbers the months in one running count so they sort across years: December 2024 is 24300
      // and January 2025 is 24301.
      return year * 12 + month;
    });
    // Activities without a string id are missing from the lookup but still appear in their month.
    return {
      groupedById: Object.fromEntries(
        list.flatMap((activity) =>
          typeof activity.id === 'string' ? [[activity.id, activity] as const] : [],
        ),
      ),
      groupedByCreatedAt: [...months].toSorted(([a], [b]) => b - a).map(([, month]) => month),
    };
  };

export function useSaleActivity({
  saleId,
  providerMoment,
  pause = false,
}: {
  saleId?: string;
  providerMoment: ProviderMoment;
  pause?: boolean;
}) {
  // Cached activities show at once while a fresh copy loads. Without a sale id the query is
  // paused, so the 0 is never sent by it.
  const [{ data: answer, fetching, error }, read] = useGatewayQuery({
    query: saleActivitiesWithRefunds,
    variables: { saleId: Number(saleId ?? 0) },
    requestPolicy: 'cache-and-network',
    pause: pause || !saleId,
  });
  const list = answer?.activities;
  const data = useMemo(() => groupSaleActivities(providerMoment)(list), [list, providerMoment]);
  const fetchSaleActivity = useCallback(() => {
    // Skips the cache, which may not know about a change that was just made.
    if (saleId) read({ requestPolicy: 'network-only' });
  }, [saleId, read]);
  return useMemo(
    () => ({ data, isIdle: !saleId, isLoading: fetching, error, fetchSaleActivity }),
    [data, saleId, fetching, error, fetchSaleActivity],
  );
}

interface DateLabelOptions {
  providerMoment: ProviderMoment;
  shouldUse24hTimeFormat?: boolean;
  collectedAt?: string | null;
  originalCreatedAt: string;
}

/**
 * The first date present wins: the activity's own, then `collectedAt`, then `originalCreatedAt`.
 */
export const makeActivityDateLabel =
  ({ providerMoment, shouldUse24hTimeFormat, collectedAt, originalCreatedAt }: DateLabelOptions) =>
  ({ date }: { date?: string | null }) =>
    formatRelativeDateTime(
      providerMoment(),
      providerMoment(date ?? collectedAt ?? originalCreatedAt),
      {},
      shouldUse24hTimeFormat ? '24h' : '12h',
    );
