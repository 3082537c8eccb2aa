// A dozen regulars who pay ahead and earn rewards, and what the desk remembers of them.
import { deskOf } from '#sandbox/laws/desk.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import { type Order, PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Random } from '#sandbox/world/Random.ts';

declare module '#sandbox/laws/Step.ts' {
  interface Step {
    /** The sales, orders and visits that it is about: "sale 5000016". */
    of?: readonly string[];
    /** The clients whom it is about. */
    who?: readonly (string | null)[];
    /** Which of those in `of` has never been, from now on. */
    undone?: string;
    /** What a client was told that a visit costs, in cents. */
    told?: { visit: string; price: number };
    merged?: { kept: string; gone: string };
    /** Money goes back, while sessions stay as they are. */
    leavesSessions?: boolean;
  }
  interface Known {
    regulars: string[];
  }
}

export const [MAIN, OTHER] = PLACES;
/** Services that memberships and packages cover, some of them more often. */
export const MENU = ['5000001', '5000004', '5000004', '5000034', '5000035', '5000017', '5000003', '5000028'];

export type Regulars = ReturnType<typeof meetRegulars>;

export function meetRegulars(salon: Salon, random: Random) {
  const { tables, known, today, bookings } = salon;
  const { pick, chance } = random;
  const desk = deskOf(salon, random);
  /** What was sold here, and for which visits. */
  const sales: { id: string; date: string; visits: readonly string[] }[] = [];

  const levelOf = (id: string) => tables.pricingLevels.need(id);
  /** Who does a service, except for the one who works on their own account. */
  const teamFor = (levelId: string) =>
    desk
      .team(MAIN)
      .filter(
        ({ serviceIds, firstName }) => serviceIds.includes(levelOf(levelId).serviceId) && firstName !== 'Jun',
      );
  const visits = (test: (date: string) => boolean) =>
    known.regulars
      .flatMap((id) => tables.appointmentsOfClient(id))
      .filter((visit) => desk.isOpen(visit) && test(bookings(visit.id)[0]!.date));

  return {
    salon,
    random,
    desk,
    sales,
    levelOf,
    teamFor,
    visits,
    regular: () => pick(known.regulars),
    line: (levelId: string, start: number) => desk.line(levelOf(levelId), pick(teamFor(levelId)).id, start),
    someServices: (share: number) => (chance(share) ? [pick(MENU), pick(MENU)] : [pick(MENU)]),
    toCome: () => pick(visits((date) => date > today())),
    due: () => visits((date) => date <= today() && date > addDays(today(), -7)),
    hasDeposit: ({ id }: Appointment) => tables.depositsOf(id).some(({ refundedAt }) => !refundedAt),
    /** What a step says that it is about. */
    keysOf: ({ id, appointmentIds }: Pick<Order, 'id' | 'appointmentIds'>, saleId?: string | null) => [
      ...(saleId ? [`sale ${saleId}`] : []),
      `order ${id}`,
      ...appointmentIds.map((visit) => `visit ${visit}`),
    ],
    saleSince: (days: number) =>
      pick(
        sales.filter(({ id, date }) => date >= addDays(today(), -days) && !tables.sales.need(id).voidance),
      ),
  };
}
