/*
 * Builds the list of pay activity, one page at a time, from two sources: payments in pay runs and
 * corrections to pay. Both are brought into the same shape, so that they can be filtered, sorted
 * and paged together. The sums cover everything that passes the filters, not just the page shown.
 */
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { reaches } from '#sandbox/engines/access/sight.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import type { CompensationType } from '#src/team/wire.ts';
import { periodAt, schedulesOf } from '#sandbox/engines/wages/payPeriods.ts';

const PAGE = 50;

export interface ActivityQuestion {
  category?: string | null;
  subcategory?: string | null;
  startDate?: string | null;
  endDate?: string | null;
  sortBy: string;
  sortOrder: string;
  page: number;
}

export const nameOf = ({ tables }: Visit, employeeId: string) =>
  fullNameOf(tables.employees.need(employeeId));

/** What was paid and what was corrected, the whole of it or one kind of pay. */
export function activityOf(visit: Visit, question: ActivityQuestion) {
  const { tables, workspace } = visit;
  const places = placesOf(workspace.currencyCode);
  const { category, subcategory, startDate, endDate, sortBy, sortOrder } = question;
  const isMeant = (type: CompensationType) => !subcategory || type === subcategory;
  const schedules = schedulesOf(tables, workspace.id);

  const payments = tables.payRunsOf(workspace.id).flatMap((payRun) =>
    payRun.payments.map((payment) => {
      // With a subcategory, only lines and adjustments of that type are added up, so the total can
      // be less than the whole payment.
      const total = sumOf(
        [...payment.lines, ...payment.adjustments]
          .filter(({ type }) => isMeant(type))
          .map(({ amount }) => amount),
        places,
      );
      // Without a payment method nothing counts as paid yet, so paid is zero while total keeps the
      // amount.
      return {
        id: payment.id,
        at: payRun.createdAt,
        category: 'PAYMENT',
        employeeId: payment.employeeId,
        locationId: payRun.locationId,
        period: { startDate: payRun.periodId, endDate: payRun.endDate },
        referenceId: payRun.id,
        compensationTypes: payment.types.filter(isMeant),
        paymentMethod: payment.paymentMethod,
        note: '',
        total,
        paid: payment.paymentMethod ? total : sumOf([], places),
      };
    }),
  );
  // An adjustment carried over from another is left out, so that the same correction isn't listed
  // twice.
  const corrections = tables
    .payAdjustmentsOf(workspace.id)
    .filter(({ carriedFrom }) => !carriedFrom)
    .map((one) => ({
      id: `correction-${one.id}`,
      at: one.createdAt,
      category: 'ADJUSTMENT',
      employeeId: one.employeeId,
      locationId: one.locationId,
      period: periodAt(schedules, one.periodId),
      referenceId: null,
      compensationTypes: [one.type].filter(isMeant),
      paymentMethod: null,
      note: one.note,
      total: one.amount,
      paid: null,
    }));

  // Days are those on the workspace's clock, so a payment close to midnight is filtered by its
  // local date. Both the start and the end day are included.
  const dayOf = dayOnClock(workspace);
  // Anything but ASC sorts downwards, and anything but TOTAL sorts by time.
  const direction = sortOrder === 'ASC' ? 1 : -1;
  // With a subcategory, items that have no pay of that type end up with an empty list of types and
  // drop out here.
  const items = [...payments, ...corrections]
    .filter((item) => reaches(visit, item.locationId) && item.compensationTypes.length > 0)
    .filter((item) => !category || item.category === category)
    .filter(({ at }) => (!startDate || dayOf(at) >= startDate) && (!endDate || dayOf(at) <= endDate))
    .toSorted(
      (a, b) =>
        direction *
        (sortBy === 'TOTAL' ? compareAmounts(a.total, b.total) : Date.parse(a.at) - Date.parse(b.at)),
    );
  // A payment already includes its corrections.
  const counted = category === 'ADJUSTMENT' ? items : items.filter((item) => item.category === 'PAYMENT');
  // Pages count from 1, and lower numbers are treated as 1. Page 2 starts at item 50.
  const first = (Math.max(1, question.page) - 1) * PAGE;
  // Names are looked up for the shown page only. 51 items make 2 pages, and no items make 0.
  return {
    items: items
      .slice(first, first + PAGE)
      .map((item) => ({ ...item, employeeName: nameOf(visit, item.employeeId) })),
    total: sumOf(
      counted.map(({ total }) => total),
      places,
    ),
    paid: sumOf(
      counted.map(({ paid }) => paid ?? '0'),
      places,
    ),
    numberOfPages: Math.ceil(items.length / PAGE),
  };
}
