// What people at the till share: whom they serve, which visits are due, what was named and paid, and how they are paid.
import { clientsWhoPayInFull, deskOf } from '#sandbox/laws/desk.ts';
import { addDays, cents, pounds } from '#sandbox/laws/numbers.ts';
import { Refused, SALON } from '#sandbox/laws/requests.ts';
import { type Order, PLACES, type Salon, type Way } from '#sandbox/laws/Salon.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Deposit } from '#sandbox/model/orders.ts';
import type { Random } from '#sandbox/world/Random.ts';

/** Money that has really moved: in cents, less than zero if it has gone back. */
export type Moved = readonly [place: string, way: string, amount: number];
export interface NamedPrice {
  named: number;
  asked: number;
  where: string;
}

declare module '#sandbox/laws/Step.ts' {
  interface Step {
    moved?: readonly Moved[];
    /** The conflicts that the desk was asked about, or warned of. */
    asked?: ReadonlySet<string>;
    prices?: readonly NamedPrice[];
    /** A visit is over with it, or paid for. */
    isEnding?: boolean;
    isPayDay?: boolean;
    /** It undoes what has happened, as if it had never been. */
    isVoid?: boolean;
  }
  interface Known {
    /** The price that was named for each visit, in cents. */
    prices: Map<string, number>;
  }
}

interface SoldHere {
  id: string;
  date: string;
  way: Way | undefined;
  place: string;
}

export const [MAIN] = PLACES;

/** These go back by themselves. Cash and other machines need somebody at the desk. */
export const isElectronic = ({ paymentMethodType }: Deposit) =>
  !['CASH', 'OTHER'].includes(paymentMethodType);
export const isHeld = ({ refundedAt, used }: Deposit) => !refundedAt && !used;

export type Till = ReturnType<typeof openTill>;

export function openTill(salon: Salon, random: Random) {
  const { tables, known, today, time, bookings, pay } = salon;
  const { pick, chance } = random;
  const desk = deskOf(salon, random);
  const { team, menuOf } = desk;

  const clients = clientsWhoPayInFull(tables).slice(10, 60);

  const prices = (known.prices = new Map<string, number>());
  async function notePrice(id: string) {
    const query = 'query ($id: ID) { visit: Appointments_appointment(id: $id) { pricing { total } } }';
    prices.set(id, cents((await salon.graphql(query, { id })).visit.pricing.total));
  }

  /** Often the one who works on their own account: their card money isn't the salon's. */
  const somebody = (place: string) =>
    (chance(0.2) && team(place).find(({ firstName }) => firstName === 'Jun')) || pick(team(place));
  const levelOf = (employee: Employee, place: string) => pick(menuOf(employee, place));
  /** Somebody who can take over a visit. */
  const heirOf = (visit: Appointment, place = visit.locationId) => {
    const services = bookings(visit.id).map(
      ({ pricingLevelId }) => tables.pricingLevels.need(pricingLevelId).serviceId,
    );
    return pick(team(place).filter(({ serviceIds }) => services.every((id) => serviceIds.includes(id))));
  };

  function visits(test: (booking: Booking) => boolean) {
    const services = tables
      .bookingsIn(SALON)
      .filter((one) => PLACES.some((place) => place === one.locationId) && test(one));
    const ids = new Set(services.map(({ appointmentId }) => appointmentId));
    return [...ids].map((id) => tables.appointments.need(id)).filter(desk.isOpen);
  }
  const toCome = () => visits(({ date }) => date > today() && date < addDays(today(), 20));
  const begun = () =>
    visits(
      ({ date, startInSeconds }) => date === today() && startInSeconds / 3600 <= Number(time().slice(0, 2)),
    );
  /** Those that were booked since the first day, so that their price is known. */
  const priced = () =>
    [...prices.keys()]
      .map((id) => tables.appointments.need(id))
      .filter((visit) => desk.isOpen(visit) && (bookings(visit.id)[0]?.date ?? '') > today());

  const depositsOf = ({ id }: Appointment) => tables.depositsOf(id).filter(isHeld);
  /**
   * Where deposits were paid, of visits that have moved to another location since. It is known by the moment, which all
   * parts of a payment share.
   */
  const paidAt = new Map<string, string>();
  const placeOf = ({ createdAt, appointmentId }: Deposit) =>
    paidAt.get(createdAt) ?? tables.appointments.need(appointmentId).locationId;
  const givenBack = (one: Deposit): Moved => [placeOf(one), one.paymentMethodType, -cents(one.amount)];
  /** What goes back by itself when these deposits do. */
  const returned = (deposits: readonly Deposit[]) => deposits.filter(isElectronic).map(givenBack);

  const sales: SoldHere[] = [];
  const saleSince = (days: number, test: (sale: SoldHere) => boolean = () => true) => {
    const sale = pick(sales.filter((one) => one.date >= addDays(today(), -days) && test(one)));
    return sale && !tables.sales.need(sale.id).voidance ? sale : undefined;
  };
  async function sell(
    order: Order,
    way: Way,
    { place, did, prices: named }: { place: string; did: string; prices?: NamedPrice[] },
  ) {
    const left = cents(order.leftToPay);
    const { saleId, status } = await pay(order, way);
    if (!saleId && status !== 'COMPLETED') throw new Refused(`not sold: ${status}`);
    if (saleId) sales.push({ id: saleId, date: today(), way, place });
    // More may have been paid ahead than the visit costs. At the till, cash is handed back as well.
    const unneeded = tables.deposits.where(
      ({ unneededById, refundedAt }) => unneededById !== undefined && unneededById === saleId && !!refundedAt,
    );
    const moved: Moved[] = [...(left ? [[place, way, left] as const] : []), ...unneeded.map(givenBack)];
    return { did, moved, prices: named, isEnding: true };
  }

  /** Orders that are paid in part. The rest is due on a later day. */
  const parts: { id: string; place: string; due: string }[] = [];
  async function payPart(order: Order, amount: number, { place, due }: { place: string; due: string }) {
    const { id } = await pay(await salon.addPayment(order, 'CASH', pounds(amount)));
    parts.push({ id, place, due });
    const moved: Moved[] = [[place, 'CASH', amount]];
    return { moved, isEnding: true };
  }

  return {
    salon,
    random,
    desk,
    clients,
    prices,
    notePrice,
    somebody,
    levelOf,
    heirOf,
    toCome,
    begun,
    priced,
    depositsOf,
    paidAt,
    placeOf,
    returned,
    sales,
    saleSince,
    sell,
    parts,
    payPart,
    /** The keys of the pages on which clients see their visits. */
    pages: new Map<string, string>(),
  };
}
