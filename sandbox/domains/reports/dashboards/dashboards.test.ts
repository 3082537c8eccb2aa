/*
 * Asks the reporting service for dashboards over GraphQL and checks the figures, the refusals and
 * the comparison that come back. Each test opens a world through `openDashboards`, which adds two
 * helpers to it: `ask` sends a raw query, and `read` asks for a dashboard and looks widgets up by
 * id. `read` throws the first error of an answer, so that a refusal can be expected with
 * `rejects`.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

const DASHBOARD = `query ($id: String!, $dateRange: DashboardDateRange, $filters: [FilterType!], $compareTo: String) {
  getDashboard(id: $id, dateRange: $dateRange, filters: $filters, compareTo: $compareTo) {
    compareToFilter { selectedValue }
    sections { widgets { id mainValue { value { value } comparison { diff { value { value } } label } } } }
  }
}`;
const REPORT = `query ($id: String!, $dateRange: DateRangeFilter, $filters: [FilterType!]) {
  getReport(id: $id, dateRange: $dateRange, filters: $filters) { data }
}`;

interface Widget {
  id: string;
  mainValue: { value: { value: string }; comparison: { label: string } | null };
}

const AMARA = '5000003';
const WEEK = { dateFrom: '2026-03-16', dateTo: '2026-03-19' };
const ofPerson = (value: string) => [{ id: 'employee_id', value }];

async function openDashboards() {
  const world = await openWorld();
  const ask = (text: string, variables: object) => world.query(text, '/services/reporting', variables);
  const read = async (variables: object) => {
    const { data, errors } = await ask(DASHBOARD, variables);
    if (errors) throw new Error(errors[0].message);
    // Only the first section is searched, so a widget that stands in a later tab isn't found. The
    // `!` below quiets the type checker only: an unknown id still gives undefined.
    const widgets = data.getDashboard.sections[0].widgets as Widget[];
    return { ...data.getDashboard, widget: (id: string) => widgets.find((one) => one.id === id)! };
  };
  return { ...world, ask, read };
}

test('a person’s week ends in the total of their report, beside the same days of the week before', async () => {
  const { ask, read } = await openDashboards();
  const asked = { dateRange: WEEK, filters: ofPerson(AMARA) };
  const { widget } = await read({ id: 'employee_performance', ...asked });
  const { data } = await ask(REPORT, { id: 'sales_summary', ...asked });
  const { value, comparison } = widget('sales').mainValue;
  expect(Number(value.value)).toBeGreaterThan(0);
  // Both sides are text, so the dashboard and the report have to agree on the decimals as well as
  // on the amount.
  expect(value.value).toBe(data.getReport.data.tables[0].totals.values.at(-1));
  // Monday 16 to Thursday 19 March is set beside Monday 9 to Thursday 12 March, not beside the
  // four days just before it, 12 to 15 March.
  expect(comparison?.label).toBe('vs 9 Mar - 12 Mar 2026');
});

test('who sees only their own figures gets nobody else’s', async () => {
  const { control, read } = await openDashboards();
  await control('session', { person: 'stylist' });
  const asked = { id: 'employee_performance', dateRange: WEEK };
  expect((await read({ ...asked, filters: ofPerson(AMARA) })).widget('sales')).toBeTruthy();
  await expect(read({ ...asked, filters: ofPerson('5000002') })).rejects.toThrow('your own data');
  // No colleague is asked for here. The refusal comes from the `rights` of the loyalty dashboard,
  // which are checked before the filters.
  await expect(read({ id: 'loyalty_dashboard', dateRange: WEEK })).rejects.toThrow('don’t have access');
});

test('nothing stands beside all there ever was', async () => {
  const { read } = await openDashboards();
  const answer = await read({
    id: 'online_presence',
    dateRange: { dateFrom: '2015-01-01', dateTo: '2026-03-19' },
    compareTo: 'previous_year',
  });
  // The question names the previous year, but a range that starts in 2015 has no earlier period,
  // so the answer has to say which comparison was really used.
  expect(answer.compareToFilter.selectedValue).toBe('no_comparison');
  expect(answer.widget('reviews').mainValue.comparison).toBeNull();
});
