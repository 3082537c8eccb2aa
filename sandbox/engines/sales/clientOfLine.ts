import { clientNames } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Item } from '#sandbox/model/orders.ts';

type Line = Pick<Item, 'booked' | 'parent'>;

/** Names the client of each service, where several have come together. An add-on stands below its service. */
export function clientOfLine(visit: Pick<Visit, 'tables' | 'may'>, lines: readonly Line[]) {
  const { tables } = visit;
  const visitOf = ({ booked }: Line) => tables.appointments.get(booked?.appointmentId);
  const people = lines.flatMap((line) => visitOf(line)?.clientId ?? visitOf(line)?.id ?? []);
  const areSeveral = new Set(people).size > 1;
  return (line: Line): string | null => {
    const client = areSeveral && !line.parent && tables.clients.get(visitOf(line)?.clientId);
    return client ? clientNames(visit)(client) : null;
  };
}
