// Who does something, when, and who is told of it.
import type { Tables } from './tables.ts';
import type { Change } from './World.ts';
import { type TellTeam, teller } from './tellTeam.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

/** The tables and today's date, which decides whether memberships are still valid. */
export interface Till {
  tables: Tables;
  today: string;
}

/** Somebody at a till, at a moment. The seeds sell through it as well as the requests. */
export interface Counter extends Till {
  now: string;
  employeeId: string | null;
  publish: (change: Change) => void;
  /** Banks, terminals and text messages. The seeds have none. */
  outside?: Outside;
  tellTeam?: TellTeam;
}

type Outside = Pick<Visit, 'world' | 'addressOf'>;

export const counterOf = (visit: Visit) => counterFor(visit, visit.workspace.id, visit.employee.id);

/** For what happens while nobody of the business asks: a bank answers, a client pays. */
export function counterFor(outside: Outside, businessId: string, employeeId: string | null): Counter {
  const { world } = outside;
  const { tables } = world;
  const now = world.clock.now();
  return {
    tables,
    now: now.toString(),
    today: now.toZonedDateTimeISO(tables.businesses.need(businessId).timeZone).toPlainDate().toString(),
    employeeId,
    outside,
    publish: (change) => world.publish(change),
    tellTeam: teller(world, employeeId),
  };
}
