/*
 * Generates the demo's clients and holds the filtering, sorting and formatting that its lists
 * share. The clients come from index arithmetic alone, so they are the same on each load. A list
 * runs them through findClients with filters shaped like DEFAULT_FILTERS, and openClient leads
 * from a row to its drawer.
 */
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { ROW_DRAWER } from './demoPaths.ts';

const FIRST_NAMES = ['Aisha', 'Chloé', 'Dina', 'Elif', 'Farah', 'Grace', 'Helen', 'John', 'Layla', 'Maya'];
const LAST_NAMES = 'Bello Costa Dubois Joseph Kaya Mansour Marsh Mbeki Novak Okafor Sharif Smith'.split(' ');

export const TAGS = ['Colour', 'Curls', 'Membership', 'Skin'];
export const SOURCES = Array.from({ length: 250 }, (_, index) => ({
  id: `s${index + 1}`,
  label: `Referrer ${index + 1}`,
}));

/**
 * First names change with each client and last names after every ten, so 120 clients get 120
 * different names. Index 12 gives id 13, the first tag, the fifth source and sales of 1644. Where
 * index % 6 is 4 or 5 there is no tag, which leaves a third of the clients untagged. Days below 1
 * are fine, as Date.UTC rolls them back into earlier months.
 */
export const makeClients = (length: number) =>
  Array.from({ length }, (_, index) => {
    const [first, last] = [FIRST_NAMES[index % 10]!, LAST_NAMES[Math.floor(index / 10) % 12]!];
    return {
      id: String(index + 1),
      firstName: first,
      lastName: last,
      name: `${first} ${last}`,
      email: `${last.toLowerCase()}${index + 1}@mail.example`,
      mobile: `07700 900 ${100 + index}`,
      tag: TAGS[index % 6],
      source: SOURCES[index % 8]!,
      sales: (index * 137) % 3500,
      created: new Date(Date.UTC(2026, 2, 19 - index)).toISOString().slice(0, 10),
    };
  });

export type DemoClient = ReturnType<typeof makeClients>[number];
export const CLIENTS = makeClients(120);

export const DEFAULT_FILTERS = {
  query: '',
  tagIds: [] as string[],
  sourceIds: [] as string[],
  dateShortcut: '',
  dateFrom: '',
  dateTo: '',
  sortBy: 'created',
  sortOrder: 'desc',
  offset: 0,
  pageSize: 30,
};
export type DemoFilters = typeof DEFAULT_FILTERS;

export const { Context: DemoFiltersContext, useContext: useDemoFilters } =
  createFiltersContext<DemoFilters>();

export function findClients(clients: readonly DemoClient[], filters: DemoFilters): DemoClient[] {
  const { query, tagIds, sourceIds, dateFrom, dateTo, sortBy, sortOrder } = filters;
  // Commas count as spaces, so "a,b" is matched like "a b".
  const matches = matcherOf(String(query).replaceAll(',', ' '));
  // A client must pass every condition, and an empty list of ids lets everyone through. Dates are
  // compared as strings, which works because they are zero-padded and run from year to day.
  const found = clients.filter(
    ({ name, email, tag = '', source, created }) =>
      matches(`${name} ${email}`) &&
      (!tagIds.length || tagIds.includes(tag)) &&
      (!sourceIds.length || sourceIds.includes(source.id)) &&
      (!dateFrom || (dateFrom <= created && created <= dateTo)),
  );
  const key = sortBy === 'name' || sortBy === 'sales' ? sortBy : 'created';
  // Numeric collation puts sales of 274 before 1370, which plain text order would reverse.
  const rising = found.toSorted((a, b) =>
    String(a[key]).localeCompare(String(b[key]), 'en', { numeric: true }),
  );
  // Orders other than "asc" count as descending.
  return sortOrder === 'asc' ? rising : rising.toReversed();
}

export const pounds = (amount: number) => formatMoney(amount, { currencyCode: 'GBP' });
export const openClient = ({ id }: DemoClient) => navigateTo(drawerUrl(ROW_DRAWER, { rowId: id }));
