/*
 * Defines the dashboard that shows one team member's sales, bookings, occupancy, retention and
 * rating. It is one section whose `widgets` function asks the board for each figure when the
 * dashboard is queried. Being embedded, it is left out of the list of reports but can still be
 * opened by its id.
 */
import { appointments } from '#sandbox/domains/reports/figures/appointments.ts';
import { returning } from '#sandbox/domains/reports/figures/returning.ts';
import { reviews } from '#sandbox/domains/reports/figures/reviews.ts';
import { sales } from '#sandbox/domains/reports/figures/sales.ts';
import { workingHours } from '#sandbox/domains/reports/figures/workingHours.ts';
import type { Dashboard } from './Dashboard.ts';

/**
 * Shared by the total and its chart, so that both keep showing the same measure.
 */
const SALES = { of: sales, measure: 'total' };

/** One person's figures, for their drawer. */
export default {
  id: 'employee_performance',
  title: 'Performance',
  description: 'A team member’s sales, bookings and ratings',
  isEmbedded: true,
  link: { type: 'REPORT', id: 'performance', text: 'View report' },
  filters: ['employee_id'],
  sections: [
    {
      id: 'all',
      title: 'Performance',
      desktop: ['0,0', '1,2', '3,4'],
      tablet: ['0,0', '1,2', '3,4'],
      // The grid templates above use the numbers 0 to 4 for the five widgets in the order returned
      // here, so moving a widget means changing the templates too.
      widgets: (board) => {
        const total = board.stat(
          { id: 'sales', title: 'Total sales', interlink: board.reportLink('sales_summary') },
          SALES,
        );
        // The chart is added to a copy of the finished stat, which keeps its value, comparison and
        // link.
        return [
          { ...total, chart: board.overTime(SALES) },
          board.stat(
            {
              id: 'appointments',
              title: 'Appointments',
              interlink: board.reportLink('appointments', { groupBy: 'day' }),
            },
            { of: appointments, measure: 'visits' },
          ),
          board.stat(
            { id: 'occupancy', title: 'Occupancy', tooltip: 'Share of shift time that was booked' },
            { of: workingHours, measure: 'used' },
          ),
          board.stat(
            { id: 'retention', title: 'Retention', tooltip: 'Share of clients who had visited before' },
            { of: returning, measure: 'retention' },
          ),
          board.stat(
            { id: 'rating', title: 'Average rating' },
            { of: reviews, measure: 'rating', format: 'RATING' },
          ),
        ];
      },
    },
  ],
} satisfies Dashboard;
