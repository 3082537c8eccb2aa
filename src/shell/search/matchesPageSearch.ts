import { matcherOf } from '#src/core/values/foldText.ts';

/** Whether every word of the query occurs in a page's texts. */
export function matchesPageSearch(
  query: string,
  label: string,
  keywords: readonly string[] = [],
  breadcrumb: readonly string[] = [],
): boolean {
  return query.trim() !== '' && matcherOf(query)([label, ...breadcrumb, ...keywords].join(' '));
}
