// What the pages "performance" and "online-presence" are sent: plain numbers, which the application puts into widgets.
import { topTeamMembers } from '#sandbox/domains/reports/figures/topTeamMembers.ts';
import type { StatDashboardData, TopTeamMember } from '#src/reports/wire.ts';
import type { Board, Measured } from './Board.ts';

interface Amount {
  value: number | null;
  /** In per cent; null where there was nothing before. */
  diff: number | null;
}

const NOTHING: Amount = { value: null, diff: null };

export function amountOf<Row>(board: Board, measured: Measured<Row>): Amount {
  const { now, change } = board.total(measured);
  return now ? { value: Number(now.value), diff: change } : NOTHING;
}

/** One measure as a percentage of another. */
export function shareOf<Row>(board: Board, of: Measured<Row>['of'], part: string, whole: string) {
  const [some, all] = [board.total({ of, measure: part }), board.total({ of, measure: whole })];
  const share = (when: 'now' | 'before') =>
    Number(all[when]?.value) ? (Number(some[when]?.value) / Number(all[when]?.value)) * 100 : null;
  const [now, before] = [share('now'), share('before')];
  return { value: now, diff: now !== null && before ? ((now - before) / before) * 100 : null };
}

/** The total of a source, and of each of its groups. */
export const totalAndParts = <Row>(
  board: Board,
  measured: Measured<Row>,
  groupBy: string,
): Record<string, Amount> => ({
  total: amountOf(board, measured),
  ...Object.fromEntries(
    board
      .partsOf(measured, groupBy)
      .map(({ key, mainValue, change }) => [key, { value: Number(mainValue?.value ?? 0), diff: change }]),
  ),
});

const MOST = 5;

export const ranking = <Row>(board: Board, measured: Measured<Row>, groupBy: string) =>
  board
    .partsOf(measured, groupBy)
    .map(({ label, mainValue }) => ({ name: label, value: Number(mainValue?.value ?? 0) }))
    .filter(({ value }) => value > 0)
    .slice(0, MOST);

/** A figure's values over the period, each with the day it is compared with. */
export function overTime<Row>(board: Board, measured: Measured<Row>): StatDashboardData {
  const { comparedPeriod } = board.total(measured);
  const periods = [board.period, ...(comparedPeriod ? [comparedPeriod] : [])];
  return {
    total_sales_over_time_breakdown: board.stepsOf(measured).map(({ key, now, before }) => ({
      date: key,
      value: Number(now?.value ?? 0),
      ...(comparedPeriod && { value_before: Number(before?.value ?? 0) }),
    })),
    total_sales_over_time_breakdown_metadata: periods.map(({ dateFrom: from, dateTo: to }) => ({ from, to })),
  };
}

/** Those who sold most, with how well booked and liked they are. */
export function topTeam({ visit, question }: Board): TopTeamMember[] {
  return topTeamMembers(visit, question)
    .slice(0, MOST)
    .map((member) => ({
      employee_id: Number(member.id),
      employee_name: member.name,
      employee_location: member.locationName,
      sales: member.sales,
      occupancy: member.occupancy,
      retention: member.retention,
      rating: member.rating,
    }));
}
