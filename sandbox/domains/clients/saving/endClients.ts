/*
 * Works out what would be lost when clients are deleted, and cancels their visits to come.
 * `dependentsOfClients` only reads and reports, with a mark on whatever blocks the deletion;
 * `cancelVisitsOf` makes the changes. Both take their visits from `visitsToCome`, so the report
 * and the cancelling rest on the same rule.
 */
import { dependent } from '#sandbox/http/dependents.ts';
import { isMembershipValid } from '#sandbox/engines/prepaid/memberships.ts';
import { countSessions, isUsable, usesLeftOf } from '#sandbox/engines/prices/packageState.ts';
import { remainingValueOf, valuableStatusOf } from '#sandbox/engines/prepaid/valuables.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { sessionsOf } from '#sandbox/engines/prices/ledgers.ts';
import { endAppointment, isBeingPaid, tellOfEnding } from '#sandbox/engines/protection/endAppointment.ts';
import { changesAppointment } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import type { Dependent } from '#src/shared-ui/wire.ts';
import { appointmentsOf, isToCome } from '#sandbox/engines/calendar/toCome.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * Whether a visit is still to come is decided by its bookings, which are then traced back to their
 * appointments.
 */
function visitsToCome({ world, tables, workspace }: Visit, clients: readonly Client[]) {
  const bookings = clients
    .flatMap(({ id }) => tables.appointmentsOfClient(id))
    .flatMap(({ id }) => tables.bookingsOf(id));
  return appointmentsOf(world, bookings.filter(isToCome(world, workspace.id)));
}

/**
 * What is lost with these clients: their visits to come, and what they have paid for in advance. Whoever may not cancel
 * the one or refund the other can't delete them.
 */
export function dependentsOfClients(visit: Visit, clients: readonly Client[]): Dependent[] {
  const { world, tables, workspace } = visit;
  const now = world.clock.now().toString();
  const visits = visitsToCome(visit, clients);
  const others = visits.filter(({ id }) => !changesAppointment(visit, id));
  const own = visits.filter((appointment) => !others.includes(appointment));
  // Looked for only among the visits this user may change, so each visit is reported once. Of five
  // visits, with one unchangeable and one of the others being paid, the report says 1, 1 and 3.
  const paid = own.filter((appointment) => isBeingPaid(tables, appointment));
  const till = { tables, now, today: todayAt(visit) };
  const packages = clients
    .flatMap(({ id }) => tables.packagesOfClient(id))
    .filter((sold) => isUsable(till, sold));
  const memberships = clients
    .flatMap(({ id }) => tables.membershipsOfClient(id))
    .filter((sold) => isMembershipValid(till, sold));
  // A package counts for each of its benefits, a membership as a whole. Both end up in one list
  // because they are reported as one number.
  const sessions = [
    ...packages.flatMap((sold) => sold.benefits.map((benefit) => usesLeftOf(tables, sold, benefit))),
    ...memberships.map((sold) => sessionsOf(tables, sold)),
  ];
  // Only active gift cards and vouchers count. Their remaining value is added up below, not the
  // price they were sold for.
  const valuables = clients
    .flatMap(({ id }) => [...tables.giftCardsOfClient(id), ...tables.vouchersOfClient(id)])
    .filter((sold) => valuableStatusOf(till, sold) === 'active');
  const amount = sumOf(
    valuables.map((sold) => remainingValueOf(tables, sold)),
    placesOf(workspace.currencyCode),
  );
  // Unchangeable and paid visits block for everybody. Prepaid sessions block only those who may
  // not refund sales, and a name that was sold several times is listed once.
  return [
    ...dependent('UNCHANGEABLE_APPOINTMENTS', others.length, { isBlocking: true }),
    ...dependent('PAID_APPOINTMENTS', paid.length, { isBlocking: true }),
    ...dependent('CANCELED_APPOINTMENTS', own.length - paid.length),
    ...dependent('PREPAID_SESSIONS', countSessions(sessions), {
      isBlocking: !visit.may('CAN_REFUND_SALES'),
      names: [...new Set([...packages, ...memberships].map(({ name }) => name))],
    }),
    ...dependent('VALUABLES', valuables.length, {
      money: { amount, currencyCode: workspace.currencyCode },
    }),
  ];
}

/** Call it before they are deleted: afterwards, nobody writes to them any more. */
export function cancelVisitsOf(visit: Visit, clients: readonly Client[]) {
  const author = authorOf(visit);
  const ending = { status: 'CANCELLED', sendNotification: true } as const;
  // Ends all visits to come, without asking again whether they may be changed or are being paid.
  // Whatever blocks the deletion has to be settled before this is called.
  for (const appointment of visitsToCome(visit, clients)) {
    endAppointment(author, appointment, ending);
    tellOfEnding(visit.world, appointment, ending);
  }
}
