import type { Visit } from '#sandbox/http/Visit.ts';
import type { Tables } from './tables.ts';
import { type TellTeam, teller } from './tellTeam.ts';
import type { Change, World } from './World.ts';

/** Who does something, when, and who is told of it. A function that needs less takes a part of it. */
export interface Author {
  tables: Tables;
  now: string;
  /** The day at the business. */
  today: string;
  /** Without a team member it is the system, or the client. */
  employeeId: string | null;
  isClient?: boolean;
  /** Tells open pages. */
  publish: (change: Change) => void;
  tellTeam?: TellTeam;
  /** Banks, terminals and messages. Salons that are still being created have none. */
  world?: World;
}

/** What prices depend on: memberships, for example, are only valid for a time. */
export type Till = Pick<Author, 'tables' | 'today'>;

/** Writes into a ledger, where the day at the business doesn't matter. */
export type Writer = Omit<Author, 'today'>;

export const writerOf = (world: World, employeeId: string | null = null): Writer => ({
  tables: world.tables,
  now: world.clock.now().toString(),
  employeeId,
  publish: (change) => world.publish(change),
  tellTeam: teller(world, employeeId),
  world,
});

export const authorOf = ({ world, workspace, employee }: Visit) =>
  authorFor(world, workspace.id, employee.id);

/** For what happens while nobody of the business asks: a bank answers, a client pays. */
export function authorFor(world: World, businessId: string, employeeId: string | null): Author {
  const { timeZone } = world.tables.businesses.need(businessId);
  const today = world.clock.now().toZonedDateTimeISO(timeZone).toPlainDate().toString();
  return { ...writerOf(world, employeeId), today };
}
