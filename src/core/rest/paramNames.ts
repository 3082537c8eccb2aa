/**
 * The `queryParams` of a request that is built from filters: `paramNames<DealFilters>({ query: true, … })`. It doesn't
 * compile while one of the filters is missing, which the request would leave out.
 */
export const paramNames = <Filters extends object>(names: Record<keyof Filters, true>) =>
  Object.keys(names) as (keyof Filters & string)[];
