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
 * Groups appointments by day, earliest first. Today's later ones come last in a section of their own, since the counter
 * rarely needs them. Whoever has come together with a client in the cart comes first, and stays there once added.
 */
export function buildAppointmentSections(
  appointments: readonly CheckoutAppointment[],
  now: { date: string; seconds: number },
  inCart: readonly string[] = [],
) {
  const sorted = appointments.toSorted(
    (a, b) => a.date.localeCompare(b.date) || a.startInSeconds - b.startInSeconds,
  );
  const isLater = ({ date, startInSeconds }: CheckoutAppointment) =>
    date === now.date && startInSeconds > now.seconds;
  const groups = new Set(
    sorted.flatMap(({ id, groupId }) => (groupId && inCart.includes(id) ? groupId : [])),
  );
  const isCompany = ({ id, groupId }: CheckoutAppointment) =>
    groupId !== null && groups.has(groupId) && id !== inCart[0];
  const [company, others] = [sorted.filter(isCompany), sorted.filter((one) => !isCompany(one))];
  const sections = [...Map.groupBy(others, (one) => `${one.date} ${isLater(one)}`)].map(([key, items]) => ({
    key,
    date: items[0]!.date,
    isCompany: false,
    isLaterToday: isLater(items[0]!),
    items,
  }));
  const [first] = company;
  return first
    ? [
        { key: 'company', date: first.date, isCompany: true, isLaterToday: false, items: company },
        ...sections,
      ]
    : sections;
}
