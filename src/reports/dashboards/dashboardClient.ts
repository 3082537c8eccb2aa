import { cacheExchange, type UpdateResolver } from '@urql/exchange-graphcache';
import { askAnew } from '#src/core/graphql/queryAnew.ts';
import { typesWithoutId } from '#src/core/graphql/schemaShape.ts';
import { createReportingClient } from '#src/reports/shared/reportingClient.ts';
import { getDashboard } from './dashboard.graphql.ts';

/** Options for a dashboard's request besides its variables. None of them is sent. */
interface Extra {
  updateCompareToSearchParam?: (compareTo: string) => void;
}

interface Stored {
  compareToFilter?: { selectedValue?: string | null } | null;
}

/** Tells the page if the service has compared with another period than the one requested. */
export const syncCompareToParam: UpdateResolver = (result, { compareTo }, _cache, { variables }) => {
  if (!compareTo) return;
  const dashboard = result.getDashboard as unknown as Stored | null | undefined;
  const selected = dashboard?.compareToFilter?.selectedValue ?? '';
  if (selected !== compareTo) (variables.extra as Extra | undefined)?.updateCompareToSearchParam?.(selected);
};

/** Their ids are unique only within one answer: for other days, the same ids mean other widgets. */
const EMBEDDED = [
  'Dashboard',
  'DashboardLink',
  'DashboardSection',
  'ReportFilter',
  'ReportOption',
  'RichWidget',
  'WidgetInterlink',
];

// Only a normalised cache takes `extra` out of what is sent.
const client = createReportingClient([
  cacheExchange({
    keys: Object.fromEntries([...typesWithoutId, ...EMBEDDED].map((type) => [type, () => null])),
    updates: { Query: { getDashboard: syncCompareToParam } },
  }),
]);

interface Filter {
  id: string;
  value?: string;
  exclusionValue?: string;
}

export interface DashboardQuestion {
  id: string;
  dateRange: { dateFrom: string; dateTo: string; shortcut: string };
  filters: Filter[];
  compareTo: string | null;
}

/** A widget that couldn't be worked out is null, and leaves the others standing. */
export async function readDashboard(question: DashboardQuestion, extra: Extra = {}) {
  const variables = { ...question, extra };
  const { data, error } = await askAnew(client, getDashboard, variables, { requestPolicy: 'network-only' });
  if (!data?.getDashboard) throw error ?? new Error('The answer was empty');
  return data.getDashboard;
}

export type DashboardAnswer = Awaited<ReturnType<typeof readDashboard>>;
