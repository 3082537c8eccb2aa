/*
 * Sends team members a link to their PIN and decides whether such a link still opens. Each link
 * keeps the PIN and the address as they were when it was sent. Both are compared with the present
 * ones later, so a change to either closes older links without touching their rows.
 */
import { ownEmailOf, stillReaches } from '#sandbox/engines/messages/addresses.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { PinLink } from '#sandbox/model/pins.ts';
import type { World } from '#sandbox/world/World.ts';

const LINK_HOLDS = 24 * 3_600_000;

/**
 * At exactly 24 hours a link is over. If the PIN's row is gone, the comparison fails and the link
 * is stale too.
 */
const isFresh = ({ tables, clock }: World, { sentAt, employeeId, pin }: PinLink) =>
  clock.milliseconds - sentAt < LINK_HOLDS && tables.pins.get(employeeId)?.pin === pin;

export const opensPin = (world: World, link: PinLink) =>
  isFresh(world, link) &&
  stillReaches(
    { email: ownEmailOf(world.tables, world.tables.employees.need(link.employeeId)) },
    link.sentTo,
  );

export function sendPinLink({ world, tables, appOrigin }: Visit, employee: Employee) {
  const { id, businessId } = employee;
  const email = ownEmailOf(tables, employee);
  if (!email) return;
  const { pin } = tables.pins.need(id);
  // The id doubles as the token in the link, so it has to be random.
  const link = tables.pinLinks.add({
    id: crypto.randomUUID(),
    employeeId: id,
    sentTo: email,
    pin,
    sentAt: world.clock.milliseconds,
  });
  world.send(employee, ({ say }) => ({
    kind: 'link',
    to: email,
    subject: say('Your PIN code for $1', tables.businesses.need(businessId).name),
    text: say(
      'Open this link within 24 hours to see your PIN code: $1',
      `${appOrigin}/users/view-pin?token=${link.id}`,
    ),
  }));
}

/** Whether the latest link would still show the PIN, had it not gone to an address that was corrected since. */
export function hasLostPinLink(world: World, { id }: Employee) {
  const latest = world.tables.pinLinks.where((link) => link.employeeId === id).at(-1);
  // A fresh link has the right age and PIN, so if it doesn't open, only the address can be the
  // reason.
  return latest !== undefined && isFresh(world, latest) && !opensPin(world, latest);
}
