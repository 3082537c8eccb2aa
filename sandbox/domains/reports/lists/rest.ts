/*
 * Serves the list reports as JSON, a page at a time or whole. Both routes find the report by the
 * type in the address and hand the query to runReport as its filters. They differ in the rows they
 * ask for and in the extra right that the whole list demands.
 */
import { numberIn } from '#sandbox/http/sentFields.ts';
import { json, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { LegacyReportType } from '#src/reports/paths.ts';
import { runReport, type Report } from '#sandbox/engines/sales/listReport.ts';
import { appointments, sales, transactions } from '#sandbox/engines/sales/salesReports.ts';
import { giftCards, packages, storeOrders, vouchers } from './soldReports.ts';

const MOST_ROWS = 100;

/**
 * Binds a report to a handler first, so that reports with different kinds of rows fit in one
 * record.
 */
const answering =
  <Row>(report: Report<Row>) =>
  (visit: Visit, limit: number, offset: number) =>
    json(runReport(visit, report, Object.fromEntries(visit.query), { limit, offset }));

const REPORTS: Record<LegacyReportType, ReturnType<typeof answering>> = {
  sales_list: answering(sales),
  payment_transactions: answering(transactions),
  appointments_list: answering(appointments),
  gift_cards_list: answering(giftCards),
  vouchers_list: answering(vouchers),
  packages_list: answering(packages),
  store_orders_list: answering(storeOrders),
};

function reportNamed(type = '') {
  // Looks at own keys alone. A type such as "toString" would otherwise find an inherited function
  // instead of giving 404.
  if (!Object.hasOwn(REPORTS, type)) throw new Refusal(404, 'This report doesn’t exist.');
  return REPORTS[type as LegacyReportType];
}

export default restDomain(
  {
    'GET /reports/:type': (request) => {
      const { params, query } = request;
      // Without a limit it is 25. Asking for 500 gives 100, and asking for 0 gives 1.
      const limit = Math.min(Math.max(numberIn(query, 'limit') ?? 25, 1), MOST_ROWS);
      return reportNamed(params.type)(request, limit, Math.max(numberIn(query, 'offset') ?? 0, 0));
    },

    'GET /reports/:type/all': (request) => {
      // The right is demanded before the type is looked up, so without it even an unknown report
      // is refused for the right.
      request.demand('CAN_EXPORT_REPORTS');
      return reportNamed(request.params.type)(request, Number.MAX_SAFE_INTEGER, 0);
    },
  },
  '/services/reports/api',
);
