// Emails to the team when a client books, moves or cancels a visit online.
import { clientNamesFor } from '#sandbox/engines/access/sight.ts';
import { type ClientWords, colleagueAt, withoutLinks } from '#sandbox/engines/messages/clientWords.ts';
import { describeStart } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { companionsOf } from '#sandbox/engines/calendar/companions.ts';
import { onlineBookingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

/** Who serves the client and the friends who come along. */
export const servingTeam = (tables: Tables, appointment: Appointment): (string | null)[] =>
  [appointment, ...companionsOf(tables, appointment)]
    .flatMap(({ id }) => tables.bookingsOf(id))
    .map(({ employeeId }) => employeeId);

/** Goes to these team members and to further addresses, as the salon has set it. */
function mailTeam(
  world: World,
  { businessId, clientId }: Appointment,
  team: readonly (string | null)[],
  write: (words: ClientWords, name: string) => { subject: string; text: string },
) {
  // Ids that are null or unknown drop out here, so callers may pass the team just as the bookings
  // have it.
  const { tables } = world;
  const settings = onlineBookingOf(tables, businessId);
  const client = tables.clients.get(clientId);
  const members = team.flatMap((id) => tables.employees.get(id) ?? []);
  // Both groups can be switched off separately. Members who have left or have no address are
  // skipped, and the set below sends one mail to an address that occurs twice, as after a move
  // within the same team.
  const addresses = [
    ...(settings.snMembersEnabled
      ? members.flatMap(({ email, deletedAt }) => (deletedAt ? [] : email || []))
      : []),
    ...(settings.snCustomEnabled ? settings.snCustomEmails : []),
  ];
  for (const to of new Set(addresses)) {
    // The name is worked out anew for each reader, because a team member sees as much of it as
    // their role allows.
    const reader = colleagueAt(tables, businessId, to);
    // Whoever the salon has entered from outside the team reads the whole name.
    const nameOf = 'roleId' in reader ? clientNamesFor(tables, reader) : fullNameOf;
    world.send(reader, (words) => ({
      kind: 'email',
      to,
      ...write(words, client ? withoutLinks(nameOf(client)) : words.say('A client')),
    }));
  }
}

/**
 * The team is read from the bookings at the time of the call, so the appointment has to be saved
 * before.
 */
export const mailBooking = (world: World, appointment: Appointment) =>
  mailTeam(world, appointment, servingTeam(world.tables, appointment), (words, name) => ({
    subject: words.say('New online booking'),
    text: words.say('$1 has booked online: $2.', name, describeStart(world.tables, appointment, words)),
  }));

/** `team`: who would have served them. */
export const mailCancellation = (world: World, appointment: Appointment, team: readonly (string | null)[]) =>
  mailTeam(world, appointment, team, (words, name) => ({
    subject: words.say('Online booking canceled'),
    text: words.say('$1 has canceled online: $2.', name, describeStart(world.tables, appointment, words)),
  }));

/** `before`: when the visit was, and with whom. */
export function mailMove(
  world: World,
  appointment: Appointment,
  before: { start: Temporal.PlainDateTime; team: readonly (string | null)[] },
) {
  const { tables } = world;
  const team = servingTeam(tables, appointment);
  const isIn = (others: readonly (string | null)[]) => (id: string | null) => others.includes(id);
  // Both directions are needed: from A to A and B the first test notices B, from A and B to A only
  // the second does. Order and repetition don't count.
  const hasChanged = !team.every(isIn(before.team)) || !before.team.every(isIn(team));
  // Stays empty if the team is the same, and then the sentence with the new names is left out of
  // the mail. The set keeps a colleague with two bookings from being named twice.
  const serving = new Set(
    team.flatMap((id) => {
      const member = hasChanged && tables.employees.get(id);
      return member ? fullNameOf(member) : [];
    }),
  );
  // Old and new team both get it, so whoever has lost the visit hears of that, too.
  mailTeam(world, appointment, [...before.team, ...team], (words, name) => ({
    subject: words.say('Online booking moved'),
    text: [
      words.say(
        '$1 has moved an appointment online. Old time: $2. New time: $3.',
        name,
        words.start(before.start),
        describeStart(tables, appointment, words),
      ),
      ...(serving.size ? [words.say('Now with $1.', words.list([...serving]))] : []),
    ].join(' '),
  }));
}
