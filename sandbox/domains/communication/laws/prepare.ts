/*
 * Brings a salon into a varied state before anything is tried on it. Settings go in as requests,
 * while receptionists and clients are changed directly in the tables. The order matters: the cast
 * is picked after the loop that blocks some clients, and before the unusual addresses are given
 * out, since whoever lacks an address can't be picked. At the end the clock moves on four days.
 */
import { addDays, onClock } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { MESSAGE_TYPES } from './settings.ts';

const USUAL = [
  'THANK_YOU',
  'BIRTHDAY',
  'REMINDER_TO_REBOOK',
  'WELCOME_NEW_CLIENTS',
  'LAPSED_CLIENTS',
  'WAITLIST_JOINED',
  'REMINDER_2',
];
export const ALL_WAYS = { email: true, sms: true, whatsapp: true };
export const NO_WAY = { email: false, sms: false, whatsapp: false };
/**
 * Dealt out in turn by position. The law on languages takes null as English.
 */
export const LANGUAGES = [null, 'de', null, 'fr', 'cs', null, 'es', 'it', null, 'pt', 'ar'];

/**
 * Spread first in the entries below, so that a later field wins: Ida shares the number and the
 * last name but has no mail address.
 */
const FAMILY = { email: 'family@mail.example', mobileNumber: '+44 7700 900301', lastName: 'Berg' };
/** Some share their addresses, and some have none. */
const ADDRESSES: Partial<Client>[] = [
  { ...FAMILY, firstName: 'Mia' },
  { ...FAMILY, firstName: 'Leo' },
  { ...FAMILY, firstName: 'Ida', email: null },
  { email: null },
  { mobileNumber: null },
  { email: null, mobileNumber: null },
];

/** Switches on what most salons have, and gives clients languages, shared addresses, birthdays and wishes. */
export async function prepare({ world, tables, known, send, mutate, today, to }: Salon) {
  for (const type of USUAL) await send('PUT', `${MESSAGE_TYPES}/${type}`, { status: 'ENABLED' });
  await mutate('Waitlists_updateWaitlistProviderSettings', {
    marketplaceEnabled: true,
    waitlistPriority: 'FIRST_IN_LINE',
    waitlistType: 'AUTOMATIC',
    waitlistsOutsideOpeningHoursAllowed: false,
  });
  for (const { id } of tables.receptionistsOf(SALON))
    tables.receptionists.change(id, { enabledChannels: 'VOICE_AND_CHAT', isChatProvisioned: true });

  // The other salons of this world have clients with the same addresses.
  for (const { id, businessId } of tables.clients.all())
    if (businessId !== SALON) tables.clients.change(id, { email: null, mobileNumber: null });
  const first = onClock(world.clock.now()).toPlainDate();
  for (const [index, { id }] of tables.clientsOf(SALON).entries()) {
    // Birthdays lie a week apart, counted from today, and wrap around after 366 days: position 53
    // gives 371, which is 5 days from today.
    const { day, month } = first.add({ days: (index * 7) % 366 });
    // Different divisors mix the traits. Position 4 is blocked but agrees to marketing, position 5
    // agrees to none, and position 6 has no birthday.
    tables.clients.change(id, {
      languageCode: LANGUAGES[index % LANGUAGES.length],
      birthday: index % 3 ? { day, month, year: 1985 } : null,
      marketingConsent: index % 5 ? ALL_WAYS : NO_WAY,
      notifications: ALL_WAYS,
      blocked: index % 17 === 4,
    });
  }
  const canTakePart = (one: Client) =>
    one.firstName &&
    one.email &&
    one.mobileNumber &&
    !one.blocked &&
    !one.deletedAt &&
    !tables.depositsOf(one.id).length;
  known.cast = tables
    .clientsOf(SALON)
    .filter(canTakePart)
    .slice(-24)
    .map(({ id }) => id);
  // The first six of the cast get these, so it needs at least six people. The first three also
  // change their names.
  for (const [index, change] of ADDRESSES.entries()) tables.clients.change(known.cast[index]!, change);
  // All of this has been so for a while.
  await to(addDays(today(), 4), '08:00');
}
