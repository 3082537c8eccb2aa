import { searchCustomers } from '#src/clients/shared/customersApi.ts';

/** The largest page that the client service gives. */
export const LARGEST_CLIENT_PAGE = 100;

export type ClientFilters = Readonly<Record<string, unknown>>;

/** Filters without a value aren't sent. */
export const givenFilters = (filters: ClientFilters) =>
  Object.fromEntries(Object.entries(filters).filter(([, value]) => String(value) !== ''));

/** The ids of all clients that the filters find, on whichever page they are. */
export async function readAllClientIds(filters: ClientFilters): Promise<string[]> {
  const ids = new Set<string>();
  const query = { ...givenFilters(filters), limit: LARGEST_CLIENT_PAGE };
  for (let offset = 0, total = 1; offset < total; offset += LARGEST_CLIENT_PAGE) {
    const page = await searchCustomers({ ...query, offset });
    for (const id of page.ids) ids.add(id);
    ({ total } = page);
  }
  return [...ids];
}
