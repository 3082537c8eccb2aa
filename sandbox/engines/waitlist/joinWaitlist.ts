/*
 * Stores a client's wish, or returns the entry that already stands for it. A new entry is stored
 * first, because noteSlots then changes it by id; after that the client is told and the change is
 * published.
 */
import type { WaitlistEntry } from '#sandbox/model/waitlist.ts';
import type { World } from '#sandbox/world/World.ts';
import { noteSlots } from './offerFreedSlots.ts';
import { openWaitlist } from './openWaitlist.ts';
import { tellOfJoining } from './tellOfJoining.ts';

type Wish = Omit<WaitlistEntry, 'id' | 'createdAt'>;

type Wanted = Pick<Wish, 'locationId' | 'items' | 'preferredTimes'>;

/**
 * Compares by content and by order: the same items in another order make a different wish.
 */
const describeWish = ({ locationId, items, preferredTimes }: Wanted) =>
  JSON.stringify([locationId, items, preferredTimes]);

export const isWaitingFor = (entry: WaitlistEntry, wish: Wanted): boolean =>
  !entry.deletedAt && !entry.appointmentId && describeWish(entry) === describeWish(wish);

/** For clients themselves. Whoever wishes for the same again is on the list already, and isn’t told twice. */
export function joinWaitlist(world: World, wish: Wish): WaitlistEntry {
  const { tables } = world;
  const { businessId, locationId, clientId, saveKey, note, typedEmail } = wish;
  // A repeated save with the same key matches even if the note has changed since. Without a key,
  // note and typed email must both be equal.
  const isSent = (one: Wish) => saveKey !== undefined && one.saveKey === saveKey;
  const isSame = (one: Wish) => one.note === note && one.typedEmail === typedEmail;
  const known = tables.waitlistEntries.find(
    (one) => one.clientId === clientId && (isSent(one) || isSame(one)) && isWaitingFor(one, wish),
  );
  if (known) return known;
  const entry = tables.waitlistEntries.add({
    ...wish,
    id: tables.waitlistEntries.newId(businessId),
    createdAt: world.clock.now().toString(),
  });
  // Times that are free at this moment count as known, so the client only hears of later ones.
  noteSlots(world, openWaitlist(world, locationId), entry);
  tellOfJoining(world, entry);
  world.publish({ table: 'waitlistEntries', businessId, ids: [entry.id] });
  return entry;
}
