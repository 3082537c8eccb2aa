// The clients who write to the salon, and get its messages.
import { deskOf } from '#sandbox/laws/desk.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Random } from '#sandbox/world/Random.ts';

declare module '#sandbox/laws/Step.ts' {
  interface Known {
    /** The clients who do something. */
    cast: string[];
    /** Whose record each merged one has become. */
    heirs: Map<string, string>;
    /** The addresses that have unsubscribed by a link. */
    unsubscribed: Set<string>;
  }
  interface Step {
    /** Who has a reason to hear from the salon. */
    concerns?: readonly (string | null | undefined)[];
  }
}

export const CLIENTS = '/services/customers';
export const keyOf = (link: string) => new URL(link).pathname.split('/')[2]!;

export type Crowd = ReturnType<typeof crowdOf>;

export function crowdOf(salon: Salon, random: Random) {
  const { world, tables, known, today, bookings, send } = salon;
  const { below, pick } = random;
  const desk = deskOf(salon, random);

  const cast = () =>
    known.cast.flatMap((id) => {
      const one = tables.clients.get(id);
      return one && !one.deletedAt ? [one] : [];
    });
  const isThere = (one: Client) => Boolean(one);

  return {
    ...random,
    desk,
    day: (days: number) => addDays(today(), days),
    cast,
    somebody: (test = isThere) => pick(cast().filter((one) => !one.blocked && test(one))),
    /** One of their visits that are still to come. */
    someVisit: (test: (visit: Appointment) => unknown = Boolean): Appointment | undefined =>
      pick(
        cast()
          .flatMap(({ id }) => tables.appointmentsOfClient(id))
          .filter((visit) => desk.isOpen(visit) && bookings(visit.id)[0]!.date > today() && test(visit)),
      ),
    edit: (id: string, attributes: object) => send('PATCH', `${CLIENTS}/v2/customers/${id}`, attributes),
    newNumber: () => `+44 7700 9${String(below(1e5)).padStart(5, '0')}`,
    clientOf: (visitId: string | undefined) => tables.appointments.get(visitId)?.clientId,
    /** The newest link of a kind that a client has been sent. */
    linkOf({ email, mobileNumber }: Client, path: string) {
      const theirs = world.outbox.filter(({ to }) => to === email || to === mobileNumber);
      const links = theirs.flatMap(
        ({ text, html }) =>
          `${text} ${html ?? ''}`.match(new RegExp(`http[^\\s"<]*${path}[^\\s"<]*`, 'g')) ?? [],
      );
      return links.at(-1)?.replaceAll('&amp;', '&');
    },
  };
}
