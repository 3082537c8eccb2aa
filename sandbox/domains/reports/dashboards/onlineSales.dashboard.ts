/*
 * Defines the page on sales from online bookings, sent as plain numbers through `stats`. Its id is
 * spelled with a hyphen; with an underscore it would be the dashboard of widgets on online
 * presence.
 */
import { onlineSales } from '#sandbox/domains/reports/figures/someSales.ts';
import type { Dashboard } from './Dashboard.ts';
import { amountOf, overTime, ranking, totalAndParts } from './statFigures.ts';

const SALES = { of: onlineSales, measure: 'total' };

/** What clients bought at visits they had booked online. */
export default {
  id: 'online-presence',
  title: 'Online sales',
  description: 'Sales to clients who booked online',
  filters: ['location_id', 'employee_id'],
  stats(board) {
    // Worked out once for two boxes, which therefore can't differ.
    const total = amountOf(board, SALES);
    return {
      total_sales_statbox: totalAndParts(board, SALES, 'channel'),
      ...overTime(board, SALES),
      statboxes: { online_sales: total, online_sales_over_time: total },
      rankings: {
        services: ranking(board, SALES, 'service_name'),
        locations: ranking(board, SALES, 'location_name'),
        channels: ranking(board, SALES, 'channel'),
      },
    };
  },
} satisfies Dashboard;
