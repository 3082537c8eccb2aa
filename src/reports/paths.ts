import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { buildDrawerPath, DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import type { ValueOf } from '#src/core/wire.ts';

const ROOT = '/analytics';

export const ANALYTICS_PATHS = {
  ROOT,
  LIST: `${ROOT}/list`,
  /** The older view, by type. */
  REPORT: `${ROOT}/report/:reportId`,
  REPORT_PAGE: `${ROOT}/reports/:reportId`,
  FOLDER: `${ROOT}/folders/:folderId`,
  DATA_CONNECTOR: `${ROOT}/data-connector`,
  /** Its list, the steps to a new connection, and one connection's page. */
  DATA_CONNECTOR_VIEW: `${ROOT}/data-connector/:id?/:partial?`,
  NO_PERMISSION: `${ROOT}/no-permission`,
  COMMISSION_DETAILED: `${ROOT}/report/commission-detailed`,
  PERFORMANCE_INSIGHTS_DRAWER: '/performance-insights',
  /** Opens over any page of the area: `kind` is "report" or "folder". */
  SHARING_MODAL: '/share/:kind/:resourceId',
} as const;

/** The drawer's second address, and its parameters in the query. */
export const PERFORMANCE_INSIGHTS_PARAMS = {
  path: '/performance-drawer',
  locationIds: 'performance_insights_location_id',
  period: 'performance_insights_period',
  useCurrentEmployee: 'performance_insights_use_current_employee',
} as const;
/** Separates the drawer's parameters from those of the page below. */
export const PERFORMANCE_INSIGHTS_PREFIX = 'performance_insights';

/** The parts of a report's state that are in its address, besides its filters. Days are "YYYY-MM-DD". */
export const REPORT_URL_PARAMS = {
  dateFrom: 'dateFrom',
  compareTo: 'compareTo',
  dateTo: 'dateTo',
  shortcut: 'shortcut',
  sortBy: 'sortBy',
  sortOrder: 'sortOrder',
  groupBy: 'groupBy',
  dateColumn: 'dateColumn',
} as const;
export type ReportUrlParam = keyof typeof REPORT_URL_PARAMS;
export const REPORT_URL_PARAM_NAMES = Object.values(REPORT_URL_PARAMS);

export const LEGACY_REPORT_TYPES = {
  SALES: 'sales_list',
  TRANSACTIONS: 'payment_transactions',
  APPOINTMENTS: 'appointments_list',
  GIFT_CARDS: 'gift_cards_list',
  VOUCHERS: 'vouchers_list',
  PACKAGES: 'packages_list',
  STORE_ORDERS: 'store_orders_list',
} as const;
export type LegacyReportType = ValueOf<typeof LEGACY_REPORT_TYPES>;

export const isLegacyReportType = (type: unknown): type is LegacyReportType =>
  Object.values<unknown>(LEGACY_REPORT_TYPES).includes(type);

/** The older view of a report type. */
export const reportPath = (reportId: string) => fillPattern(ANALYTICS_PATHS.REPORT, { reportId });

export const folderPath = (folderId: string) => fillPattern(ANALYTICS_PATHS.FOLDER, { folderId });

/** Stands for a connection's id. */
export const NEW_DATA_CONNECTION = 'new';
export const NEW_DATA_CONNECTION_PATH = `${ANALYTICS_PATHS.DATA_CONNECTOR}/${NEW_DATA_CONNECTION}`;
export const DATA_CONNECTION_DETAILS = 'details';
export const dataConnectionPath = (id: string) =>
  fillPattern(ANALYTICS_PATHS.DATA_CONNECTOR_VIEW, { id, partial: DATA_CONNECTION_DETAILS });

/** Which of the groups the list of reports shows. */
export const REPORT_GROUP_PARAM = 'group';
export const reportGroupPath = (id: string) => `${ANALYTICS_PATHS.LIST}?${REPORT_GROUP_PARAM}=${id}`;

/** A report by its id, with what it opens with: `{ shortcut: 'last_month' }`. */
export const reportPagePath = (reportId: string, queryParams: Partial<Record<ReportUrlParam, string>> = {}) =>
  buildAppUrl(fillPattern(ANALYTICS_PATHS.REPORT_PAGE, { reportId }), { queryParams });

export const performanceInsightsDrawerUrl = (
  location: Pick<Location, 'pathname' | 'search'>,
  path: string = ANALYTICS_PATHS.PERFORMANCE_INSIGHTS_DRAWER,
) => buildDrawerPath(DRAWER_SEGMENT, path)(location);
