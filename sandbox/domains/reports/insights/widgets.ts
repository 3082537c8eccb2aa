/*
 * Describes the widgets of the performance dashboard and works out their figures. KINDS holds one
 * entry per widget, with its look, its linked report and a workOut function that asks the report
 * figures through statsOf. layoutFor gives the arrangement and widgetsFor the contents. Both go
 * through offeredKinds, and the layout points at widgets by their index in that list, so the two
 * results fit together only while they filter and order the kinds alike.
 */
import { appointments } from '#sandbox/domains/reports/figures/appointments.ts';
import type { ChosenPeriod } from '#sandbox/domains/reports/figures/periods.ts';
import { returning } from '#sandbox/domains/reports/figures/returning.ts';
import { sales } from '#sandbox/domains/reports/figures/sales.ts';
import type { Source } from '#sandbox/domains/reports/figures/Source.ts';
import { type Stat, statsOf } from '#sandbox/domains/reports/figures/stats.ts';
import { workingHours } from '#sandbox/domains/reports/figures/workingHours.ts';
import type { Question, SentFilter } from '#sandbox/domains/reports/figures/workOut.ts';
import { reaches } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { nextDay, todayAt } from '#sandbox/world/wallClock.ts';
import {
  DASHBOARD_WIDGET_TYPE as TYPE,
  type FigureChange,
  type InsightsBar,
  type InsightsItem,
  type InsightsTheme,
  type InsightsWidget,
  type PerformancePeriodKey,
  type WidgetInterlink,
} from '#src/reports/wire.ts';
import { type Span, spanOf, weekStartOf } from './spans.ts';

/**
 * The question handed to each workOut: the dates from spanOf, the key they came from, and the sent
 * filters together with the kind's own.
 */
export interface Asked extends Span {
  key: PerformancePeriodKey;
  filters: readonly SentFilter[];
}

/**
 * What is fixed about a widget, next to the function that computes the rest. The texts here are
 * passed through the visit's words before they are sent.
 */
interface Kind {
  widgetType: string;
  theme: InsightsTheme;
  /** One that has a section of its own names it. */
  title: string;
  tooltip?: string;
  /** The report with the same figure, and how it groups them. */
  report?: { id: string; groupBy?: string };
  /** Additional filters, for the figure and its report. */
  filters?: (visit: Visit) => SentFilter[];
  /**
   * A kind without this function is offered to everybody.
   */
  isOffered?: (visit: Visit) => boolean;
  /**
   * The id and title are left out of the result because widgetsFor adds them from the KINDS entry.
   * It spreads this result last, so a field returned here would replace one set there.
   */
  workOut: (visit: Visit, asked: Asked) => Omit<InsightsWidget, 'id' | 'title'>;
}

const MOST_ITEMS = 5;

const money = (value: number | null) => ({ value, type: 'CURRENCY' });

/**
 * A null diff gives no change at all, while a diff of 0 gives a NEUTRAL one. A diff of -12.5
 * becomes a NEGATIVE percentage that keeps its sign.
 */
function changeOf({ diff }: Stat): FigureChange | null {
  if (diff === null) return null;
  const sentiment = diff > 0 ? 'POSITIVE' : diff < 0 ? 'NEGATIVE' : 'NEUTRAL';
  return { value: { value: diff, format: 'PERCENTAGE' }, sentiment };
}

const COMPARED: Record<PerformancePeriodKey, string> = {
  yesterday: 'vs the same day last week',
  today: 'vs this time last week',
  week: 'vs the same days last week',
  month: 'vs the same days last month',
};

/** Sales by day for the week in which the period ends, or by week for its month. */
function salesOverTime(visit: Visit, { key, period, filters }: Asked) {
  // A month is drawn as weekly bars and the other keys as the seven days of one week, even when
  // the period itself is a single day.
  const isMonth = key === 'month';
  // Counted from the start of the period and not from today: when yesterday was the last day of a
  // week, the chart shows that earlier week.
  const first = weekStartOf(visit, period.dateFrom);
  // Temporal clamps day 31 to the length of the month, so April ends on the 30th and February on
  // the 28th or 29th.
  const last = isMonth
    ? Temporal.PlainDate.from(period.dateFrom).with({ day: 31 }).toString()
    : nextDay(first, 6);
  // The range may run past today, so that the whole week or month has bars. For a month it starts
  // on the 1st and not at the start of the week, which keeps the previous month's sales out of the
  // first bar.
  const { rows } = statsOf(visit, sales(visit), {
    period: { dateFrom: isMonth ? period.dateFrom : first, dateTo: last },
    filters,
    groupBy: isMonth ? 'week' : 'day',
  });
  // Keyed by row id, which has to be the bar's first day in the same ISO form for the lookup below
  // to find it. Days without a row get 0.
  const amounts = new Map(rows.map(({ id, stats }) => [id, stats.total!.value]));
  const bars: InsightsBar[] = [];
  // ISO dates sort as text in calendar order, so plain string comparison is enough here and in the
  // tests below.
  for (let day = first; day <= last;) {
    const next = nextDay(day, isMonth ? 7 : 1);
    // Marks the one bar that contains the period's last day. With a weekly bar from the 13th, next
    // is the 20th, so a period ending on the 17th highlights it.
    const isChosen = day <= period.dateTo && period.dateTo < next;
    bars.push({
      // A month's first week may have begun in the month before.
      label: isMonth && day < period.dateFrom ? period.dateFrom : day,
      value: amounts.get(day) ?? 0,
      labelHighlighted: isChosen,
      valueHighlighted: isChosen,
      isFutureDate: day > todayAt(visit),
    });
    day = next;
  }
  return bars;
}

/** Leaves out canceled visits, which aren't in anybody's calendar. */
function notCanceled({ tables, workspace }: Visit): SentFilter[] {
  // Status labels belong to a business, so their ids are looked up for this workspace and joined
  // with commas into one exclusion.
  const canceled = tables.statusLabels.where(
    ({ businessId, systemStatus }) =>
      businessId === workspace.id && (systemStatus === 'CANCELLED' || systemStatus === 'NO_SHOW'),
  );
  return [{ id: 'status', exclusionValue: canceled.map(({ id }) => id).join() }];
}

const visits = (visit: Visit, { period, compareTo, filters }: Omit<Question, 'groupBy'>) =>
  statsOf(visit, appointments(visit), { period, compareTo, filters, groupBy: 'day' }).total.visits!;

/** The highest values first, without records that belong to nobody. */
function ranked<Row>(
  visit: Visit,
  source: Source<Row>,
  groupBy: string,
  { period, compareTo, filters }: Asked,
): InsightsItem[] {
  // The order comes from the descending sort asked for here. Rows without an id, or whose total is
  // zero or null, are dropped afterwards, which doesn't disturb that order.
  const { rows } = statsOf(visit, source, { period, compareTo, filters, groupBy, sort: '-total' });
  return rows
    .filter(({ id, stats }) => id && stats.total!.value)
    .map(({ id, name, stats }) => ({
      id,
      label: name,
      value: money(stats.total!.value),
      diff: changeOf(stats.total!),
    }));
}

/** In the order of the layout. */
const KINDS = {
  total_sales: {
    widgetType: TYPE.BAR_CHART_WIDGET,
    theme: 'PRIMARY_1',
    title: 'Total sales',
    tooltip: 'Everything sold, with taxes and tips, minus refunds',
    report: { id: 'sales_summary', groupBy: 'day' },
    // The header covers the chosen period, but the chart covers its whole week or month, so the
    // bars needn't add up to the header.
    workOut(visit, asked) {
      const { period, compareTo, filters, key } = asked;
      // The first total is the line that sums up all rows, the second the figure of that name on
      // it. The rows by employee aren't used.
      const { total } = statsOf(visit, sales(visit), {
        period,
        compareTo,
        filters,
        groupBy: 'employee_name',
      }).total;
      return {
        header: {
          value: money(total!.value),
          diff: changeOf(total!),
          label: visit.words.say(COMPARED[key]),
        },
        chart: { data: salesOverTime(visit, asked), labelFormat: { formatting: 'DAY' } },
      };
    },
  },
  appointments: {
    widgetType: TYPE.TILE_WIDGET,
    theme: 'PRIMARY_1',
    title: 'Appointments',
    tooltip: 'Excluding cancellations and no-shows',
    report: { id: 'appointments', groupBy: 'employee_name' },
    filters: notCanceled,
    // Canceled visits are already excluded, because widgetsFor has added the filters of
    // notCanceled to those in asked.
    workOut(visit, asked) {
      const stat = visits(visit, asked);
      return { value: { value: stat.value, type: 'NUMBER' }, diff: changeOf(stat) };
    },
  },
  scheduled_appointments: {
    widgetType: TYPE.TILE_WIDGET,
    theme: 'PRIMARY_1',
    title: 'Scheduled appointments',
    tooltip: 'In the next seven days, regardless of the period you choose',
    report: { id: 'appointments', groupBy: 'day' },
    filters: notCanceled,
    // Takes only the filters from the question and sets its own dates, so the chosen period has no
    // effect. Nothing is compared, hence no diff.
    workOut(visit, { filters }) {
      const today = todayAt(visit);
      const period = { dateFrom: nextDay(today), dateTo: nextDay(today, 7) };
      return { value: { value: visits(visit, { period, filters }).value, type: 'NUMBER' } };
    },
  },
  occupancy: {
    widgetType: TYPE.TILE_WIDGET,
    theme: 'PRIMARY_1',
    title: 'Occupancy',
    tooltip: 'Share of working hours that were booked',
    report: { id: 'working_hours' },
    // Reads the figure from the total line, so the share is worked out over everybody and not
    // averaged here from the rows.
    workOut(visit, { period, compareTo, filters }) {
      const question = { period, compareTo, filters, groupBy: 'employee_name' };
      const { used } = statsOf(visit, workingHours(visit), question).total;
      return { value: { value: used!.value, type: 'PERCENTAGE' }, diff: changeOf(used!) };
    },
  },
  returning_clients: {
    widgetType: TYPE.TILE_WIDGET,
    theme: 'PRIMARY_1',
    title: 'Returning clients',
    tooltip: 'Returning clients as a share of all clients',
    workOut(visit, { period, compareTo, filters }) {
      const question = { period, compareTo, filters, groupBy: 'employee_name' };
      const { retention } = statsOf(visit, returning(visit), question).total;
      return { value: { value: retention!.value, type: 'PERCENTAGE' }, diff: changeOf(retention!) };
    },
  },
  booking_channels: {
    widgetType: TYPE.BAR_CHART_BREAKDOWN_WIDGET,
    theme: 'PRIMARY_1',
    title: 'Booking channels',
    tooltip: 'How appointments were booked, and their value',
    report: { id: 'appointments', groupBy: 'channel' },
    // Lists every channel that has a value. Unlike the team members, the items aren't cut off.
    workOut: (visit, asked) => ({ items: ranked(visit, appointments(visit), 'channel', asked) }),
  },
  top_team_members: {
    widgetType: TYPE.LIST_WIDGET,
    theme: 'SECONDARY_1',
    title: 'Top team members',
    report: { id: 'sales_summary', groupBy: 'employee_name' },
    // ranked has sorted by sales already, so cutting the list keeps the best sellers.
    workOut: (visit, asked) => ({
      itemType: 'USER',
      items: ranked(visit, sales(visit), 'employee_name', asked).slice(0, MOST_ITEMS),
    }),
  },
  locations: {
    widgetType: TYPE.LIST_WIDGET,
    theme: 'SECONDARY_2',
    title: 'Locations',
    report: { id: 'sales_summary', groupBy: 'location_name' },
    // Comparing needs at least two locations that aren't deleted and that this visit may see. A
    // manager who reaches only one doesn't get the widget.
    isOffered: (visit) =>
      visit.tables
        .locationsOf(visit.workspace.id)
        .filter(({ id, deletedAt }) => !deletedAt && reaches(visit, id)).length > 1,
    workOut: (visit, asked) => ({
      itemType: 'LOCATION',
      items: ranked(visit, sales(visit), 'location_name', asked),
    }),
  },
  highlights: {
    widgetType: TYPE.HIGHLIGHTS_DIFFERENCE_WIDGET,
    theme: 'PRIMARY_1',
    title: 'The biggest changes',
    report: { id: 'sales_summary', groupBy: 'type' },
    // Starts from the ranking by sales and sorts it again by the size of the change, whichever its
    // direction: changes of 10, -40, 5 and 25 leave -40, 25 and 10. Items without a comparison go
    // first, since sizeOf would make NaN of them and upset the sort.
    workOut: (visit, asked) => ({
      subtitle: visit.words.say(COMPARED[asked.key]),
      items: ranked(visit, sales(visit), 'type', asked)
        .filter(({ diff }) => diff)
        .toSorted((a, b) => sizeOf(b) - sizeOf(a))
        .slice(0, 3),
    }),
  },
} satisfies Record<string, Kind>;
/**
 * Because KINDS uses satisfies, its literal keys survive, and an unknown id in SECTIONS fails to
 * compile.
 */
type WidgetId = keyof typeof KINDS;

/**
 * Declared after KINDS, which works because highlights calls it only when its workOut runs, by
 * which time the module has loaded.
 */
const sizeOf = ({ diff }: InsightsItem) => Math.abs(Number(diff?.value.value));

/** Sections, their rows, and in each column a widget. */
const SECTIONS: { title: string; rows: WidgetId[][] }[] = [
  { title: 'Sales', rows: [['total_sales']] },
  {
    title: 'Appointments',
    rows: [
      ['appointments', 'scheduled_appointments'],
      ['occupancy', 'returning_clients'],
    ],
  },
  { title: 'Where your sales come from', rows: [['booking_channels'], ['top_team_members'], ['locations']] },
  { title: 'Changes', rows: [['highlights']] },
];

/**
 * Keeps the order in which KINDS is written. Moving an entry there moves its index in the layout
 * and its place in the list of widgets alike.
 */
const offeredKinds = (visit: Visit) =>
  Object.entries<Kind>(KINDS).filter(([, { isOffered }]) => isOffered?.(visit) ?? true);

/**
 * Sends each widget's look once and lets the sections refer to it by index, so no figures are
 * worked out for the layout.
 */
export function layoutFor(visit: Visit) {
  const kinds = offeredKinds(visit);
  // Gives -1 for a kind that isn't offered. Such places are filtered out below, and so are rows
  // left empty by that: without locations, its section has two rows and the other indexes still
  // match.
  const placeOf = (id: WidgetId) => kinds.findIndex(([known]) => known === id);
  return {
    widgets: kinds.map(([, { widgetType, theme }]) => ({ widgetType, theme })),
    sections: SECTIONS.map(({ title, rows }) => ({
      title: visit.words.say(title),
      subTitle: null,
      rows: rows
        .map((ids) => ids.map(placeOf).filter((place) => place >= 0))
        .filter((places) => places.length)
        .map((places) => ({ columns: places.map((widgetIndex) => ({ widgets: [{ widgetIndex }] })) })),
    })),
  };
}

/** Links to the report with the same records. The page adds the locations. */
const interlinkOf = (
  { id, groupBy = '' }: NonNullable<Kind['report']>,
  filters: readonly SentFilter[],
  days: Partial<ChosenPeriod>,
): WidgetInterlink => ({
  target: 'REPORT',
  id,
  params: [
    { key: 'groupBy', value: groupBy },
    ...Object.entries(days).map(([key, value]) => ({ key, value })),
    ...filters
      .filter((filter) => filter.id !== 'location_id')
      .map((filter) => ({
        key: filter.id,
        value: filter.exclusionValue ? `!${filter.exclusionValue}` : (filter.value ?? ''),
      })),
  ],
});

/**
 * Answers in the order of offeredKinds, which the indexes from layoutFor rely on. The link and the
 * figure get the same filters, so that the report opened from a widget covers the same records.
 */
export function widgetsFor(
  visit: Visit,
  key: PerformancePeriodKey,
  filters: readonly SentFilter[],
): InsightsWidget[] {
  const span = spanOf(visit, key);
  const { say } = visit.words;
  return offeredKinds(visit).map(([id, { title, tooltip, report, workOut, ...kind }]) => {
    // Sent filters come first and the kind's own are added to them. In the link an exclusion is
    // written with a leading exclamation mark, so excluding 4,7 becomes !4,7.
    const all = [...filters, ...(kind.filters?.(visit) ?? [])];
    return {
      id,
      title: say(title),
      tooltip: tooltip && say(tooltip),
      // The page knows the days to come.
      interlink: report && interlinkOf(report, all, id === 'scheduled_appointments' ? {} : span.period),
      ...workOut(visit, { ...span, key, filters: all }),
    };
  });
}
