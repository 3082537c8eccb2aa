/*
 * Maps each statistic's key to its title, its tooltip and, for some, a link builder. A builder
 * takes the current person, place and days and returns the address of the sales summary, with the
 * days handed to the report path and the employee and location given as query parameters. Links
 * for online figures are built by toReport first, then passed through buildAppUrl again with a
 * channel filter, which is an exclamation mark before the comma-joined list of channels.
 * PERFORMANCE_FIGURES refers to the same keys, so its entries take their words from here.
 */
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { reportPagePath, type ReportUrlParam } from '#src/reports/paths.ts';
import { __ } from '#src/reports/texts.ts';
import { NOT_BOOKED_ONLINE } from '#src/reports/wire.ts';
import type { StatBoxProps } from './StatBox.tsx';

/**
 * What a link carries over from the dashboard. All of it is optional, and dateTo and shortcut only
 * count together with dateFrom.
 */
interface Place {
  employeeId?: string;
  locationId?: string;
  dateFrom?: string;
  dateTo?: string;
  shortcut?: string;
}

/**
 * The shape that each entry is checked against. An entry without linkTo has no report to open, so
 * readers test for the key before they call it.
 */
interface Definition {
  /**
   * A function, so that the text is looked up when a widget renders and not once when the module
   * loads.
   */
  title: () => string;
  tooltip: () => string;
  /** The report behind it, for the same person, place and days. */
  linkTo?: (place: Place) => string;
}

/**
 * Takes the report first and the place later, so an entry can fix its grouping while the widget
 * supplies the filters. Without a dateFrom the spread adds nothing, which also drops dateTo and
 * shortcut: for { dateTo, shortcut } alone the path gets just params. With a dateFrom the three
 * days' fields are spread after params, so they win over the same keys there.
 */
const toReport =
  (id: string, params: Partial<Record<ReportUrlParam, string>> = {}) =>
  ({ employeeId, locationId, dateFrom, dateTo, shortcut }: Place) =>
    buildAppUrl(reportPagePath(id, { ...params, ...(dateFrom && { dateFrom, dateTo, shortcut }) }), {
      queryParams: { 'report-employee-id': employeeId, 'report-location-id': locationId },
    });

/** The page "online-presence" only includes sales to clients who booked online. */
const toOnlineReport = (params: Parameters<typeof toReport>[1]) => (place: Place) =>
  buildAppUrl(toReport('sales_summary', params)(place), {
    queryParams: { 'report-channel': `!${NOT_BOOKED_ONLINE.join()}` },
  });

/** By the keys that the reporting service has for their figures. */
export const STAT_WIDGET_DEFINITIONS = {
  total_sales: {
    title: () => __('Total sales'),
    tooltip: () => __('Everything sold, with taxes and tips, minus refunds'),
    linkTo: toReport('sales_summary', { groupBy: 'channel' }),
  },
  sales_over_time: {
    title: () => __('Sales over time'),
    tooltip: () => __('Sales for each day, week or month'),
  },
  rating_over_time: {
    title: () => __('Ratings over time'),
    tooltip: () => __('Client ratings for each day, week or month'),
  },
  appointments: {
    title: () => __('Appointments'),
    tooltip: () => __('All appointments in this period'),
  },
  clients: { title: () => __('Clients'), tooltip: () => __('The number of clients who bought something') },
  new_clients: {
    title: () => __('New clients'),
    tooltip: () => __('Clients who bought something for the first time'),
  },
  rating: { title: () => __('Average rating'), tooltip: () => __('The average rating in client reviews') },
  average_sale: { title: () => __('Average sale'), tooltip: () => __('The average value of a sale') },
  tips: { title: () => __('Tips'), tooltip: () => __('What clients paid in tips') },
  coming_sales: {
    title: () => __('Upcoming sales'),
    tooltip: () => __('The value of appointments in the next four weeks'),
  },
  occupancy: { title: () => __('Occupancy'), tooltip: () => __('Share of working hours that were booked') },
  retention: {
    title: () => __('Returning clients'),
    tooltip: () => __('Clients who had visited before, as a share of all clients'),
  },
  online_share: {
    title: () => __('Booked online'),
    tooltip: () => __('Appointments booked online, as a share of all appointments'),
  },
  cancellations: {
    title: () => __('Cancellations'),
    tooltip: () => __('Canceled and missed appointments, as a share of all appointments'),
  },
  online_sales: {
    title: () => __('Online sales'),
    tooltip: () => __('Sales to clients who booked online'),
    linkTo: toOnlineReport({}),
  },
  online_sales_over_time: {
    title: () => __('Online sales over time'),
    tooltip: () => __('Sales to clients who booked online, by day, week or month'),
    linkTo: toOnlineReport({ groupBy: 'day' }),
  },
  services: {
    title: () => __('Best-selling services'),
    tooltip: () => __('The five services that earn the most from clients who book online'),
    linkTo: toOnlineReport({ groupBy: 'service_name' }),
  },
  locations: {
    title: () => __('Locations'),
    tooltip: () => __('The locations that clients choose when they book online'),
    linkTo: toOnlineReport({ groupBy: 'location_name' }),
  },
  channels: {
    title: () => __('Booking channels'),
    tooltip: () => __('The channels clients book through'),
    linkTo: toOnlineReport({ groupBy: 'channel' }),
  },
} satisfies Record<string, Definition>;
/**
 * The exact keys and not just string, because "satisfies" checks the object without widening its
 * type. A new entry above is therefore accepted as an id at once, and a misspelled id in
 * PERFORMANCE_FIGURES fails to compile.
 */
export type StatWidgetId = keyof typeof STAT_WIDGET_DEFINITIONS;

/** The single figures of the page "performance", in their order, and how each is written. */
export const PERFORMANCE_FIGURES: readonly (Partial<StatBoxProps> & { id: StatWidgetId })[] = [
  { id: 'appointments' },
  { id: 'clients' },
  { id: 'new_clients' },
  { id: 'rating', addStar: true },
  { id: 'average_sale', formatStatAsCurrency: true },
  { id: 'tips', formatStatAsCurrency: true },
  { id: 'coming_sales', formatStatAsCurrency: true, noCompareValue: true },
  { id: 'occupancy', formatStatAsPercent: true },
  { id: 'retention', formatStatAsPercent: true },
  { id: 'online_share', formatStatAsPercent: true },
  { id: 'cancellations', formatStatAsPercent: true, isInvertedColor: true },
];
