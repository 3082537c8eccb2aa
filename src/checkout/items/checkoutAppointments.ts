import { type AppointmentParam, pointOfSalesApi } from '#src/checkout/sale-drawer/pointOfSalesApi.ts';
import { toRow } from '#src/core/store/resourceRows.ts';
import type { CheckoutAppointment } from './CheckoutAppointment.ts';

export const MOST_APPOINTMENTS = 100;

type Filter = Record<Exclude<AppointmentParam, 'query' | 'limit' | 'offset'> | 'search', string>;

export async function fetchCheckoutAppointments({ search, ...filter }: Filter) {
  const { body } = await pointOfSalesApi.readCheckoutAppointmentList({
    ...filter,
    query: search,
    limit: MOST_APPOINTMENTS,
    offset: 0,
  });
  return body.data.map(toRow);
}

/**
 * Groups appointments by day, earliest first. Today's later ones come last in a group of their own, since the counter
 * rarely needs them.
 */
export function buildAppointmentSections(
  appointments: readonly CheckoutAppointment[],
  now: { date: string; seconds: number },
) {
  const sorted = appointments.toSorted(
    (a, b) => a.date.localeCompare(b.date) || a.startInSeconds - b.startInSeconds,
  );
  const isLater = ({ date, startInSeconds }: CheckoutAppointment) =>
    date === now.date && startInSeconds > now.seconds;
  return [...Map.groupBy(sorted, (one) => `${one.date} ${isLater(one)}`)].map(([key, items]) => ({
    key,
    date: items[0]!.date,
    isLaterToday: isLater(items[0]!),
    items,
  }));
}
