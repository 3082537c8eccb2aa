import { hasUnprovenEmail, isBookedOnPage } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { stillReaches } from '#sandbox/engines/messages/addresses.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { World } from '#sandbox/world/World.ts';

/**
 * Whoever has booked online as one of these may be a stranger who has typed the name or number of the client that they are
 * now. Their browser keeps the page of the visit, so nothing that the client holds counts there until a link of hers is
 * answered. A number is proven once nobody is awaited as the booker any more. If records are merged, they go on hearing of
 * this visit where they wanted to.
 */
export function leaveUnproven({ tables }: World, now: Client, before: readonly Client[], isMerged: boolean) {
  for (const client of before) {
    const { id, email, mobileNumber } = client;
    const isOpen = isMerged && hasUnprovenEmail(tables, client);
    for (const visit of [...tables.latestAppointmentsOfClient(id)]) {
      const { booker, typedEmail = booker?.email ?? email ?? undefined } = visit;
      const proven = booker ? [booker.email] : [email, mobileNumber];
      const isTheirs = !isOpen && proven.some((address) => stillReaches(now, address));
      if (isBookedOnPage(visit) && !isTheirs)
        tables.appointments.change(visit.id, { isClaimed: true, ...(isMerged && { typedEmail }) });
    }
  }
}
