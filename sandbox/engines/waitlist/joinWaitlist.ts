import type { WaitlistEntry } from '#sandbox/model/waitlist.ts';
import type { World } from '#sandbox/world/World.ts';
import { noteSlots } from './offerFreedSlots.ts';
import { openWaitlist } from './openWaitlist.ts';
import { tellOfJoining } from './tellOfJoining.ts';

type Wish = Omit<WaitlistEntry, 'id' | 'createdAt'>;

const wishOf = ({ locationId, clientId, items, preferredTimes }: Wish) =>
  JSON.stringify([locationId, clientId, items, preferredTimes]);

/** For clients themselves. Whoever wishes for the same again is on the list already, and isn’t told twice. */
export function joinWaitlist(world: World, wish: Wish): WaitlistEntry {
  const { tables } = world;
  const { businessId, locationId, saveKey, note, typedEmail } = wish;
  const isSent = (one: Wish) => saveKey !== undefined && one.saveKey === saveKey;
  const isSame = (one: Wish) => one.note === note && one.typedEmail === typedEmail;
  const known = tables.waitlistEntries.find(
    (one) =>
      !one.deletedAt && !one.appointmentId && (isSent(one) || isSame(one)) && wishOf(one) === wishOf(wish),
  );
  if (known) return known;
  const entry = tables.waitlistEntries.add({
    ...wish,
    id: tables.waitlistEntries.newId(businessId),
    createdAt: world.clock.now().toString(),
  });
  noteSlots(world, openWaitlist(world, locationId), entry);
  tellOfJoining(world, entry);
  world.publish({ table: 'waitlistEntries', businessId, ids: [entry.id] });
  return entry;
}
