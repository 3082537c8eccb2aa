/*
 * Defines the "performance" page, whose `stats` function returns plain numbers for sales,
 * bookings, ratings and the team. Most numbers come from the board and so follow the chosen period
 * and comparison. The coming sales are the exception, with a period of their own that starts
 * tomorrow. The share booked online is derived here from the visits of each channel.
 */
import { appointments } from '#sandbox/domains/reports/figures/appointments.ts';
import { countedSales } from '#sandbox/domains/reports/figures/someSales.ts';
import { returning } from '#sandbox/domains/reports/figures/returning.ts';
import { reviews } from '#sandbox/domains/reports/figures/reviews.ts';
import { statsOf } from '#sandbox/domains/reports/figures/stats.ts';
import { workingHours } from '#sandbox/domains/reports/figures/workingHours.ts';
import { nextDay, todayAt } from '#sandbox/world/wallClock.ts';
import { NOT_BOOKED_ONLINE } from '#src/reports/wire.ts';
import type { Board } from './Board.ts';
import type { Dashboard } from './Dashboard.ts';
import { amountOf, overTime, shareOf, topTeam, totalAndParts } from './statFigures.ts';

const SALES = { of: countedSales, measure: 'total' };

/** What is booked for the next four weeks, whichever days the page shows. */
function comingSales({ visit, question }: Board) {
  // Today itself is left out: on 19 March the period is 20 March to 16 April, which is 28 days.
  const today = todayAt(visit);
  const period = { dateFrom: nextDay(today), dateTo: nextDay(today, 28) };
  // The board is tied to the period of the page, so this asks for the figures directly. The page's
  // filters still hold, and only the total over the groups is used.
  const { total } = statsOf(visit, appointments(visit), {
    period,
    filters: question.filters,
    groupBy: 'status',
  });
  return { value: total.total?.value ?? 0, diff: null };
}

function onlineShare(board: Board) {
  // The total comes in the same record as the channels and has to be taken out first, or it would
  // be counted as a channel.
  const { total, ...channels } = totalAndParts(board, { of: appointments, measure: 'visits' }, 'channel');
  const online = Object.entries(channels).filter(([channel]) => !NOT_BOOKED_ONLINE.includes(channel));
  const count = online.reduce((sum, [, { value }]) => sum + (value ?? 0), 0);
  // With 12 online visits out of 48 the value is 25. No visits give null and not 0, as there is
  // nothing to take a share of.
  return { value: total?.value ? (count / total.value) * 100 : null, diff: null };
}

/** How the salon does: what it sold, and how busy it was. */
export default {
  id: 'performance',
  title: 'Performance',
  description: 'Sales, bookings and your team at a glance',
  filters: ['location_id', 'employee_id'],
  // In the ratings over time, a step without a rating stays null, since a 0 would read as a very
  // bad one. Cancellations are given as a percentage of the visits, not as a count.
  stats: (board) => ({
    total_sales_statbox: totalAndParts(board, SALES, 'channel'),
    ...overTime(board, SALES),
    rating_over_time: board
      .stepsOf({ of: reviews, measure: 'rating' })
      .map(({ key, now }) => ({ date: key, value: now && Number(now.value) })),
    statboxes: {
      appointments: amountOf(board, { of: appointments, measure: 'visits' }),
      clients: amountOf(board, { of: returning, measure: 'clients' }),
      new_clients: amountOf(board, { of: returning, measure: 'first' }),
      rating: amountOf(board, { of: reviews, measure: 'rating' }),
      average_sale: amountOf(board, { of: countedSales, measure: 'average' }),
      tips: amountOf(board, { of: countedSales, measure: 'tips' }),
      coming_sales: comingSales(board),
      occupancy: amountOf(board, { of: workingHours, measure: 'used' }),
      retention: amountOf(board, { of: returning, measure: 'retention' }),
      online_share: onlineShare(board),
      cancellations: shareOf(board, appointments, 'canceled', 'visits'),
    },
    top_employees: topTeam(board),
  }),
} satisfies Dashboard;
