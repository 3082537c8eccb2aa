import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import type { ApiActionResult } from '#src/core/rest/ApiResourceDefinition.ts';
import { askFor, useOpenRead, useRepeat } from '#src/core/rest/openReads.ts';
import type { FiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { useInventoryChanges } from './inventoryChanges.ts';

export type ListDocument<Attributes = Record<string, unknown>, Meta = object> = JsonApiDocument<
  JsonApiResource<Attributes>[]
> & {
  meta: { totalEntries: number; totalPages: number } & Meta;
};

interface Paging {
  page: number;
  pageSize: number;
}

const LARGEST_PAGE = 100;

/** Lists are sent as text separated by commas, and empty values are left out. */
const toParams = (filters: object) =>
  Object.fromEntries(
    Object.entries(filters).flatMap(([key, value]) => (value && String(value) ? [[key, String(value)]] : [])),
  );

/** The page that a list's filters ask for. The rows before stay until it comes; an older answer is dropped. */
export function useListPage<Filters extends Paging, Params, Body extends ListDocument<unknown>>(
  {
    filterValues,
    setFilters,
  }: {
    /** If one of them is an error here, the request's `queryParams` lack it. */
    filterValues: Filters & Record<Exclude<keyof Filters, keyof Params>, never>;
    setFilters: FiltersContext<Paging>['setFilters'];
  },
  read: (params?: Params) => Promise<ApiActionResult<Body>>,
) {
  const pageSize = Math.min(Math.max(Math.trunc(filterValues.pageSize) || 1, 1), LARGEST_PAGE);
  const page = Math.max(Math.trunc(filterValues.page) || 1, 1);
  const [attempt, setAttempt] = useState(0);
  const [answer, setAnswer] = useState<{ to: string; body?: Body; error?: unknown }>();
  function reload() {
    // After a failure, a retry shows that it is loading.
    setAnswer((shown) => shown?.body && { ...shown, error: undefined });
    setAttempt((count) => count + 1);
  }
  useInventoryChanges(reload);

  const open = useOpenRead();
  useRepeat(open, () => setAttempt((count) => count + 1));
  const question = JSON.stringify(filterValues);
  const ask = useEffectEvent(() => {
    let isWanted = true;
    askFor(open, () => read(toParams({ ...filterValues, page, pageSize }) as Params)).then(
      ({ body }) => {
        if (!isWanted) return;
        const lastPage = Math.max(body.meta.totalPages, 1);
        // The last page has been emptied, or the address is an old one.
        if (page > lastPage) setFilters({ page: lastPage });
        else setAnswer({ to: question, body });
      },
      // The rows stay if only a refresh fails.
      (error: unknown) =>
        isWanted &&
        setAnswer((shown) => ({
          to: question,
          error,
          body: shown?.to === question ? shown.body : undefined,
        })),
    );
    return () => {
      isWanted = false;
    };
  });
  useEffect(() => ask(), [question, attempt]);

  const body = answer?.body;
  const isLoading = answer?.to !== question;
  return {
    body,
    ids: useMemo(() => body?.data.map(({ id }) => id) ?? [], [body]),
    total: body?.meta.totalEntries,
    page,
    pageSize,
    isLoading,
    error: isLoading ? undefined : answer.error,
    reload,
    turnTo: (number: number) => setFilters({ page: number }),
  };
}

export type ListPage = Omit<ReturnType<typeof useListPage>, 'body'>;

/** The records of a page, from a selector's dictionary. Deleted ones are left out. */
export const useRowsOf = <Row>(
  ids: readonly string[],
  dictionary: Readonly<Record<string, Row | undefined>>,
) => useMemo(() => ids.flatMap((id) => dictionary[id] ?? []) as Row[], [ids, dictionary]);
