import { appointmentsOf, isToCome } from '#sandbox/engines/departures.ts';
import { dependent } from '#sandbox/engines/dependents.ts';
import { counterOf } from '#sandbox/engines/orders/counter.ts';
import { packageStateOf, usesLeftOf } from '#sandbox/engines/prepaid/packageState.ts';
import { endAppointment, isBeingPaid, tellOfEnding } from '#sandbox/engines/protection/endAppointment.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Dependent } from '#src/shared-ui/wire.ts';

function visitsToCome({ world, tables, workspace }: Visit, clients: readonly Client[]) {
  const bookings = clients
    .flatMap(({ id }) => tables.appointmentsOfClient(id))
    .flatMap(({ id }) => tables.bookingsOf(id));
  return appointmentsOf(world, bookings.filter(isToCome(world, workspace.id)));
}

/** What is lost with these clients: their visits to come, and what they have paid for in advance. */
export function dependentsOfClients(visit: Visit, clients: readonly Client[]): Dependent[] {
  const { world, tables } = visit;
  const now = world.clock.now().toString();
  const visits = visitsToCome(visit, clients);
  const paid = visits.filter((appointment) => isBeingPaid(tables, appointment));
  const packages = clients
    .flatMap(({ id }) => tables.packagesOfClient(id))
    .filter((sold) => ['ACTIVE', 'PAUSED', 'PENDING'].includes(packageStateOf({ tables, now }, sold)));
  const sessions = packages.flatMap((sold) =>
    sold.benefits.map((benefit) => Math.max(0, usesLeftOf(tables, sold, benefit))),
  );
  // A benefit without a limit counts once.
  const count = sessions.reduce((sum, left) => sum + (Number.isFinite(left) ? left : 1), 0);
  return [
    ...dependent('PAID_APPOINTMENTS', paid.length, { isBlocking: true }),
    ...dependent('CANCELED_APPOINTMENTS', visits.length - paid.length),
    ...dependent('PREPAID_SESSIONS', count, { names: [...new Set(packages.map(({ name }) => name))] }),
  ];
}

/** Call it before they are deleted: afterwards, nobody writes to them any more. */
export function cancelVisitsOf(visit: Visit, clients: readonly Client[]) {
  const counter = counterOf(visit);
  const ending = { status: 'CANCELLED', sendNotification: true } as const;
  for (const appointment of visitsToCome(visit, clients)) {
    endAppointment(counter, appointment, ending);
    tellOfEnding(visit.world, appointment, ending);
  }
}
