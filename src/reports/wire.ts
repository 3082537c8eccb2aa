// The values that the reports share with their service: first those of the reports area, then those of the older lists.
import type { ValueOf } from '#src/core/wire.ts';

/** What a column holds. Money is decimal text, a length hours or minutes, a day "2026-03-19", a month "2026-03". */
export type ReportColumnType =
  | 'BOOLEAN'
  | 'DATE'
  | 'DATE_DAY'
  | 'DATE_HOUR'
  | 'DATE_HOUR_WITH_DIFF'
  | 'DATE_MONTH'
  | 'DATE_QUARTER'
  | 'DATE_WEEK'
  | 'DATE_YEAR'
  | 'DATE_YEAR_MONTH'
  | 'INTEGER'
  | 'LINK'
  | 'MONEY'
  | 'PERCENTAGE'
  | 'PHONE'
  | 'SLOT'
  | 'SUMMARY'
  | 'SUMMARY_INTEGER'
  | 'SUMMARY_PERCENTAGE'
  | 'TEXT'
  | 'TIME_HOURS'
  | 'TIME_MINUTES'
  | 'TIME_MINUTES_WITH_NULLS';

export type ReportValue = string | number | null;

export interface ReportColumn {
  id: string;
  title: string;
  type: ReportColumnType;
  /** Where there was nothing, it has no value, not 0. */
  isAverage?: boolean;
}

/** One value for each column, in their order and not rounded: a value is rounded where it is written. */
export interface ReportFigures {
  values: readonly ReportValue[];
  /** The values of the period for comparison. Rows for a single record have none. */
  compared?: readonly ReportValue[];
  /** In per cent. Null for values that aren't numbers, or were zero before. */
  changes?: readonly (number | null)[];
}

export interface ReportTableRow extends ReportFigures {
  /** The id of the row's person, location, day or record; empty if it has none. */
  id: string;
  /** Where the row's name leads. */
  interlink?: { id: string; target: InterlinkTarget };
}

/** The first column names the rows. */
export interface ReportTableData {
  id: string;
  title: string;
  columns: readonly ReportColumn[];
  rows: readonly ReportTableRow[];
  /** Worked out over all records, like every row. */
  totals: ReportFigures;
}

/** Both days are included. */
export interface ReportPeriod {
  dateFrom: string;
  dateTo: string;
}

/** `Report.data`: as JSON, since it may have thousands of rows. A report of sections has a table for each. */
export interface ReportData {
  period: ReportPeriod | null;
  comparedPeriod: ReportPeriod | null;
  tables: readonly ReportTableData[];
}

/** In the error message when a range has too many days or rows. */
export const DATA_SIZE_LIMIT_EXCEEDED = 'data_size_limit_exceeded';

/** The report of a self-employed person. It is requested with `__pid`, the id of their own merchant account. */
export const MERCHANT_PAYMENTS_REPORT = 'merchant-payment-transactions';

export const COMPARE_TO = {
  NONE: 'no_comparison',
  PREVIOUS_PERIOD: 'previous_period',
  PREVIOUS_YEAR: 'previous_year',
} as const;

/** The parts of a report that can be chosen and reordered. */
export const REPORT_CUSTOMISATION_SECTION = {
  GROUPING: 'grouping',
  COLUMNS: 'columns',
  DATE_PICKER: 'datePicker',
  DEFAULT_FILTERS: 'defaultFilters',
  CHART: 'chart',
} as const;
export type ReportCustomisationSection = ValueOf<typeof REPORT_CUSTOMISATION_SECTION>;

/** Stands for the ids of all records. */
export const ALL_RECORDS = 'all';

/** What rules can compare, and how. */
export const FILTER_RULE_OPERATOR_IDS = {
  boolean: ['is', 'is_not'],
  string: ['contains', 'does_not_contain', 'is', 'is_not', 'is_empty', 'is_not_empty'],
  number: [
    'is_equal_to',
    'is_between',
    'is_more_than',
    'is_equal_or_more_than',
    'is_less_than',
    'is_equal_or_less_than',
  ],
  select: ['is', 'is_not', 'is_empty', 'is_not_empty'],
  date: ['is_in_the_last', 'is_between', 'is_on', 'is_on_or_after', 'is_on_or_before'],
  currency: [
    'is_equal_to',
    'is_between',
    'is_more_than',
    'is_equal_or_more_than',
    'is_less_than',
    'is_equal_or_less_than',
  ],
  entity: ['is', 'is_not', 'is_empty', 'is_not_empty'],
} as const;
export type FilterRuleType = keyof typeof FILTER_RULE_OPERATOR_IDS;

export type RuleValue = string | number | boolean;

/** Days are "2026-03-19"; "is in the last" has a number and "days", "weeks", "months" or "years". */
export interface SentFilterRule {
  filterId: string;
  type: FilterRuleType;
  operator: string;
  values: readonly RuleValue[];
}

/** What rules about a figure name. Its column may have the id of a date: `paid` is the day, `figure_paid` the money. */
export const figureRuleId = (columnId: string) => `figure_${columnId}`;

/** The argument of `applyFilters`. All rules have to apply. */
export interface FilterExpressionTree {
  operator: string;
  rules: readonly SentFilterRule[];
}

export const REPORT_RESOURCE_KIND = {
  REPORT: 'quorvel/reports_report',
  FOLDER: 'quorvel/reports_folder',
  GLOBAL_FOLDER: 'quorvel/reports_global_folder',
} as const;

/** By rank. Viewers read, editors save, managers share. */
export const REPORT_ACCESS_LEVEL = { blocked: 1, viewer: 2, editor: 3, manager: 4, owner: 5 } as const;
export type ReportAccessLevel = keyof typeof REPORT_ACCESS_LEVEL;

/** How a figure is written. Any other word is a plain number. */
export type FigureFormat = 'CURRENCY' | 'PERCENTAGE' | 'RATING' | 'NUMBER';

export interface Figure {
  /** May be decimal text. */
  value: number | string;
  format: FigureFormat;
}

/** Whether a change is good has nothing to do with its sign: fewer cancellations are. */
export interface FigureChange {
  value: Figure;
  sentiment: 'POSITIVE' | 'NEGATIVE' | 'NEUTRAL';
}

export type ChartType = 'bar' | 'line' | 'stacked' | 'pie';

/** The service names places in a palette. Which colours they are, the page says. */
export type ChartColorName = `COLOR${1 | 2 | 3 | 4 | 5}` | 'GREY' | TierColour;
/** The levels of a loyalty programme, each in the colour of its name. */
export type TierColour =
  | 'AMETHYST'
  | 'BRONZE'
  | 'DIAMOND'
  | 'EMERALD'
  | 'GOLD'
  | 'SILVER'
  | 'RHODONITE'
  | 'RUBY'
  | 'SAPPHIRE';

export interface ChartColumn {
  /** The label on the axis. */
  name: string;
  /** The longer label, for places with more room. */
  tooltipLabel?: string | null;
  total?: { value: Figure; label: string } | null;
  /** One for each series, in their order. */
  values: readonly { name: string; value?: Figure | null; diff?: FigureChange | null }[];
}

export interface WidgetChart {
  type: ChartType;
  series: readonly { name: string; color: ChartColorName }[];
  columns: readonly ChartColumn[];
}

export interface BreakdownEntry {
  label: string;
  /** The entry's colour, if no chart gives it one. */
  icon?: ChartColorName | null;
  value?: Figure | null;
  mainValue?: Figure | null;
  supportingValue?: Figure | null;
  diff?: FigureChange | null;
}

/** The page behind a figure: a report or a client. Other targets may be added later. */
export interface WidgetInterlink {
  target: string;
  id?: string | null;
  /** The address's parameters, in their order. */
  params?: readonly { key: string; value?: string | null }[] | null;
}

/** The service describes a widget completely, so drawing it needs no knowledge of its subject. */
export interface RichWidget {
  id: string;
  title: string;
  interlink?: WidgetInterlink | null;
  tooltip?: string | null;
  description?: string | null;
  mainValue?: {
    value: Figure;
    comparison?: { diff?: FigureChange | null; label?: string | null } | null;
  } | null;
  chart?: WidgetChart | null;
  breakdown?: readonly (BreakdownEntry | null)[] | null;
}

/** Pages of widgets among the reports. The service describes the last two as a whole. */
export const DASHBOARD_ID = {
  PERFORMANCE: 'performance',
  ONLINE: 'online-presence',
  LOYALTY: 'loyalty_dashboard',
  ONLINE_PRESENCE: 'online_presence',
  AUTOMATION_PERFORMANCE: 'automation_performance',
} as const;

/** How visits were booked. */
export type BookingChannel =
  | 'offline'
  | 'walk_in'
  | 'marketing'
  | 'social'
  | 'book_now_link'
  | 'quorvel_marketplace'
  | 'ai_receptionist';

/** How sales came about; those of the online store without a visit. */
export type SalesChannel = BookingChannel | 'online_store';

/** Through all other channels, clients have booked online. */
export const NOT_BOOKED_ONLINE: readonly string[] = [
  'offline',
  'walk_in',
  'online_store',
] satisfies SalesChannel[];

interface ChangingAmount {
  /** Null where nothing was counted: without reviews there is no rating, not one of 0. */
  value: number | null;
  /** In per cent; null where there was nothing before. */
  diff: number | null;
}

/** `getStatDashboard`, as JSON. Money is decimal, a share in per cent. */
export interface StatDashboardData {
  total_sales_statbox?: Record<string, ChangingAmount>;
  /**
   * By days, weeks or, with a date such as "2026-01", months. `value_before` is the value of the time for comparison.
   */
  total_sales_over_time_breakdown?: readonly { date: string; value: number; value_before?: number | null }[];
  /** Each day with the one for comparison. */
  total_sales_over_time_breakdown_metadata?: readonly { from: string; to: string }[];
  /** By the same dates. Null for one without a review. */
  rating_over_time?: readonly { date: string; value: number | null; value_before?: number | null }[];
  /** Single figures, by the name of their widget. */
  statboxes?: Record<string, ChangingAmount>;
  /** The largest first. */
  rankings?: Record<string, readonly { name: string; value: number }[]>;
  [teamMembers: `top_${string}`]: readonly TopTeamMember[];
}

export interface TopTeamMember {
  employee_id: number;
  employee_name: string;
  employee_location: string;
  sales: ChangingAmount;
  occupancy: ChangingAmount;
  retention: ChangingAmount;
  rating: ChangingAmount;
}

export type InterlinkTarget =
  | 'CUSTOMER_DRAWER'
  | 'INVOICE_DRAWER'
  | 'APPOINTMENT_DRAWER'
  | 'TEAM_MEMBER_DRAWER'
  | 'PACKAGE_DRAWER';

export interface ReportCell {
  /** Money is decimal text, a moment ISO 8601, a length seconds. Null where the row has none. */
  value: string | number | null;
  interlink?: { id: string; target: InterlinkTarget };
  /** For records without a target of their own: a gift card, a voucher, a draft sale, a store order. */
  type?: 'gift_card' | 'voucher' | 'draft_sale' | 'store_order';
  recordId?: string;
  /** An amount that no longer counts, such as a voided sale's. */
  struck?: string;
}

export interface ReportRow {
  /** Each row has an `id` cell besides the visible ones. */
  cells: Readonly<Partial<Record<string, ReportCell>>>;
}

/** What a report is asked with. An empty text doesn't filter. */
export type ReportQuery = Record<
  | 'search'
  | 'dateFrom'
  | 'dateTo'
  | 'locationId'
  | 'employeeId'
  | 'status'
  | 'type'
  | 'vouchers'
  | 'deposits'
  | 'amountFrom'
  | 'amountTo'
  | 'sortBy'
  | 'sortOrder',
  string
>;

export interface ReportAnswer {
  limit: number;
  /** The offset of the last page, if a later one was requested. */
  offset: number;
  sortBy: string;
  multipleLocations: boolean;
  /** How many rows match the filters, and how many there are in all. */
  totalCount: number;
  totalEntries: number;
  rows: readonly ReportRow[];
  /** The totals of all rows that match the filters, by column. */
  totals: Readonly<Partial<Record<string, string>>>;
}

/** The periods of the "Performance insights" drawer, in its order. */
export const PERFORMANCE_PERIOD_KEYS = ['yesterday', 'today', 'week', 'month'] as const;
export type PerformancePeriodKey = (typeof PERFORMANCE_PERIOD_KEYS)[number];

export const DASHBOARD_WIDGET_TYPE = {
  LIST_WIDGET: 'LIST_WIDGET',
  BAR_CHART_WIDGET: 'BAR_CHART_WIDGET',
  BAR_CHART_BREAKDOWN_WIDGET: 'BAR_CHART_BREAKDOWN_WIDGET',
  TILE_WIDGET: 'TILE_WIDGET',
  HIGHLIGHTS_DIFFERENCE_WIDGET: 'HIGHLIGHTS_DIFFERENCE_WIDGET',
} as const;
export type InsightsTheme = 'PRIMARY_1' | 'SECONDARY_1' | 'SECONDARY_2';

/** "CURRENCY", "PERCENTAGE"; anything else is a plain number. */
export interface InsightsValue {
  value: string | number | null;
  type: string;
}

export interface InsightsBar {
  /** The day, or the first day of a week. */
  label: string;
  value: string | number;
  labelHighlighted?: boolean;
  valueHighlighted?: boolean;
  isFutureDate?: boolean;
}

export type InsightsItemType = 'DEFAULT' | 'LOCATION' | 'USER';

export interface InsightsItem {
  /** The id of the person, location or channel. */
  id: string;
  label: string;
  /** Its picture's address. */
  src?: string;
  value: InsightsValue;
  diff?: FigureChange | null;
}

/** A widget of the drawer: its error, or the fields that its type needs. */
export interface InsightsWidget {
  id: string;
  title: string;
  tooltip?: string;
  subtitle?: string;
  errorMessage?: string;
  interlink?: WidgetInterlink;
  value?: InsightsValue;
  diff?: FigureChange | null;
  header?: { value: InsightsValue; diff?: FigureChange | null; label?: string };
  chart?: {
    data: readonly InsightsBar[];
    labelFormat: { formatting: 'DAY' | 'MONTH' | 'YEAR' };
  };
  itemType?: InsightsItemType;
  items?: readonly InsightsItem[];
}

declare module '#src/core/wire.ts' {
  interface WireTables {
    reports:
      | 'customReports'
      | 'dataConnections'
      | 'databaseUses'
      | 'gtoConnections'
      | 'gtoExports'
      | 'reportFavourites'
      | 'reportFolders'
      | 'reportShares';
  }
}
