/*
 * Holds whole conversations with the receptionist: written messages go through `replyTo`, and the
 * id of an offered option goes through `replyToChoice`, as if the client had tapped it. What comes
 * back is checked together with the tables and the outbox, since a reply may claim something that
 * was never written down. `beginTalk` gives a test its world, its clock and a client, and
 * everything said afterwards changes that same world. The order of the lines within a test
 * therefore matters: a visit has to be booked before it can be canceled, moved or asked about.
 */
import { expect, test } from 'vitest';
import { enableMessage } from '#sandbox/engines/automatedMessages/settings.ts';
import { clientsReachedBy } from '#sandbox/engines/clients/duplicates.ts';
import { policyOf } from '#sandbox/engines/protection/fees.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Receptionist } from './model.ts';
import { replyToChoice } from './reply.ts';
import type { Reply, Talk } from './talk.ts';
import { replyTo } from './replyTo.ts';

/** A client talks who has never been there. */
function beginTalk() {
  // The random name gives each talk a world of its own, so bookings, closures and prices changed
  // by one test don't turn up in another.
  const { world, tables, workspace } = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  // A Thursday, shortly before noon in London. The expected texts count from here: "tomorrow" is
  // Friday 20 March, and "Sunday" is 22 March.
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  // Without appointments, so that the first visit a test books is the only one the client can
  // mean. With an email address that may be written to, so that messages to it can be found in the
  // outbox.
  const client = tables
    .clientsOf(workspace.id)
    .find(
      ({ id, email, notifications }) =>
        !tables.appointmentsOfClient(id).length && email && notifications.email,
    )!;
  // `reply.ts` hands over to a colleague wherever one of these is off, so all three have to be on
  // for the tests to get any further.
  const skills = { canCancel: true, canReschedule: true, canAddToWaitlist: true };
  const agent = { id: 'agent', businessId: workspace.id, ...skills } as Receptionist;
  const talk: Talk = { world, agent, locationId: tables.locationsOf(workspace.id)[0]!.id, client };
  // Takes the last option, which is the latest of the days or times shown. It can only go on from
  // a reply that has options, and fails on one that has none.
  const choose = ({ options }: Reply) => replyToChoice(talk, options!.at(-1)!.id);
  return { tables, workspace, client, talk, choose };
}

test('who was told one price is asked before a visit is booked that costs more', () => {
  const { tables, workspace, client, talk, choose } = beginTalk();
  const [trim] = tables.pricingLevels.where(({ name }) => name === 'Fringe trim');
  // Every employee gets a price of their own, so whoever is free at the chosen time costs £20.00,
  // while the price list still says £12.00.
  const dearer = tables.employeesOf(workspace.id).map(({ id }) => [id, { price: '20.00' }]);
  tables.pricingLevels.change(trim!.id, { employeeOverrides: Object.fromEntries(dearer) });
  const quote = replyTo(talk, 'How much is a fringe trim?');
  expect(quote.text).toContain('£12.00');

  // Three choices: the quote leads to the days, a day to its times, and a time to the question,
  // because £20.00 is more than the £12.00 that was quoted.
  const question = choose(choose(choose(quote)));
  expect(question.text).toContain('costs £20.00. Would you like me to book it?');
  // Asking must not book anything yet. The option carries the new price in its id, so choosing it
  // counts as agreeing to £20.00 and the visit is booked without a second question.
  expect(tables.appointmentsOfClient(client.id)).toEqual([]);
  expect(choose(question)).toMatchObject({ outcome: 'BOOKED' });
});

test('a client hears of the deposit before choosing a time, and is asked for it once the visit is booked', () => {
  const { tables, workspace, client, talk, choose } = beginTalk();
  const policy = { strategy: 'DEPOSIT', depositFee: { type: 'FIXED', value: '5' } } as const;
  // Starts from the policy in force and replaces only the strategy and the deposit, so the other
  // settings stay as they are.
  tables.protectionSettings.add({ ...policyOf(tables, workspace.id), ...policy });
  const times = choose(replyTo(talk, 'I’d like a fringe trim'));
  // The policy stands in front of the times, and not only in the confirmation, so the client knows
  // of the £5.00 while still free to decline.
  expect(times.text).toMatch(/^To confirm your appointment, you pay a deposit of £5\.00\./);
  const { text, appointmentId } = choose(times);
  expect(text).toContain('Please pay a deposit of £5.00 to confirm your appointment. We’ve sent you a link.');
  // The request is found through the token of the protection that was applied to this visit.
  // Several links may belong to it, so the one sent to the client's own address is picked.
  const links = tables.requestLinksOf(tables.appliedProtections.need(appointmentId!).token);
  const { id: link } = links.find(({ sentTo }) => sentTo === client.email)!;
  // The message has to contain that very link. `findLast` looks at the newest message to the
  // client, as booking may have sent others before it.
  expect(talk.world.outbox.findLast(({ to }) => to === client.email)!.text).toContain(`/confirm/${link}`);
});

test('whoever only asks about canceling keeps the appointment, until it is confirmed', () => {
  const { tables, talk, choose } = beginTalk();
  const { appointmentId } = choose(choose(replyTo(talk, 'I’d like a fringe trim')));
  // Read anew on each call, since the status is compared before and after the confirmation.
  const statusNow = () => tables.appointments.need(appointmentId!).status;

  // Asked as a mere possibility, yet answered with the same question as a plain request. Only the
  // chosen option cancels.
  const question = replyTo(talk, 'Would it be a problem if I had to cancel?');
  expect(statusNow()).not.toBe('CANCELLED');
  expect(choose(question)).toMatchObject({ outcome: 'CANCELLED', appointmentId });
  expect(statusNow()).toBe('CANCELLED');
});

test('before a long closure, the days after it are offered, and waited for if they are full', () => {
  const { tables, workspace, client, talk, choose } = beginTalk();
  // The last day of a closure is closed too: it ends on 10 April, and the first day offered is the
  // 11th.
  const closure = { start: '2026-03-19', end: '2026-04-10', description: '', locationIds: [] };
  tables.closedDates.add({ id: 'closure', businessId: workspace.id, ...closure });
  const askForDays = () => replyTo(talk, 'I’d like a fringe trim');
  expect(askForDays()).toMatchObject({
    type: 'date_selection',
    options: { 0: { label: 'Saturday 11 April' } },
  });

  const [trim] = tables.services.where(({ name }) => name === 'Fringe trim');
  // Without a weekly schedule the service has no free time on any day, although the salon itself
  // is open again. That is what leads to the waitlist instead of to a list of days.
  tables.services.change(trim!.id, { weeklySchedule: {} });
  // Has to be switched on before the client joins, as the last line about the outbox reads the
  // message that joining sends.
  enableMessage(talk.world, workspace.id, 'WAITLIST_JOINED');
  expect(choose(askForDays())).toMatchObject({ outcome: 'WAITLISTED' });
  const [entry] = tables.waitlistEntries.where(({ clientId }) => clientId === client.id);
  expect(entry!.preferredTimes).toHaveLength(21);
  expect(talk.world.outbox.at(-1)?.text).toMatch(/waitlist for 11 April – \d+ May 2026\./);

  // Now the closure covers all the days that are searched. There is nothing to wait for, so the
  // client goes to a colleague and isn't offered the waitlist.
  tables.closedDates.change('closure', { end: '2028-01-01' });
  expect(askForDays()).toMatchObject({ isHandedOver: true });
});

test('whoever shares an address speaks for the others, and what is written on the page of a visit only for that one', () => {
  const { tables, client, talk, choose } = beginTalk();
  // Books the first time on the last day offered and returns the id of the appointment, for
  // whichever client the given talk is about.
  const book = (as: Talk) =>
    replyToChoice(
      as,
      replyToChoice(as, replyTo(as, 'I’d like a fringe trim').options!.at(-1)!.id).options![0]!.id,
    ).appointmentId!;
  // A copy of the client with another id, first name and mobile number. The email address stays
  // the same.
  const son = tables.clients.add({ ...client, id: 'son', firstName: 'Leo', mobileNumber: '+44 7700 900555' });
  const sons = book({ ...talk, client: son });
  // Without an address, the talk speaks for its own client only. She has no visit yet, so she
  // isn't told about her son's.
  expect(replyTo(talk, 'I need to cancel my appointment')).toMatchObject({ isHandedOver: true });
  // The son's number written without spaces. It still has to reach him, though his record has it
  // with spaces.
  const mother = { ...talk, address: '+447700900555' };
  expect(replyTo(mother, 'I need to cancel my son’s appointment').text).toMatch(/^Leo is booked for/);

  const own = book(talk);
  const which = replyTo(mother, 'I need to cancel an appointment');
  // The part of each label before the comma is the first name of whoever the visit is for, which
  // tells apart two visits in one list.
  expect(which.options!.map(({ label }) => label.split(',')[0])).toEqual([client.firstName, 'Leo']);
  const question = replyToChoice(mother, which.options![1]!.id);
  replyToChoice(mother, question.options![0]!.id);
  expect(tables.appointments.need(sons).status).toBe('CANCELLED');
  expect(tables.appointments.need(own).status).not.toBe('CANCELLED');

  const later = book(talk);
  // `about` narrows the talk to one visit. The client has two left by now, and still isn't asked
  // which one is meant.
  const onPage = replyTo({ ...mother, about: later }, 'I have to cancel');
  expect(onPage.options![0]!.id).toContain(`cancel|${later}|`);
  expect(choose(onPage)).toMatchObject({ outcome: 'CANCELLED', appointmentId: later });
});

/**
 * Stands for any reply that hands over with the usual sentence about the team. It is a mark for
 * the table below, not the expected text itself.
 */
const TEAM = 'the team';

test.each([
  ['Hi', 'How can I help?'],
  ['Thanks, see you then!', 'You’re welcome.'],
  ['Are you open today?', 'We’re open today from'],
  ['Are you open on Sunday?', 'Sunday 22 March'],
  ['Until when are you open tomorrow?', 'on Friday 20 March from'],
  ['Are you open on Christmas Day?', TEAM],
  ['Where are you?', 'Marylebone'],
  ['How much is a blow-dry?', 'Blow-dry: £'],
  ['How long does a fringe trim take?', '15 min'],
  ['Do you do balayage?', 'Full balayage: £'],
  ['How much are dreadlocks?', TEAM],
  ['Do you have anything free on Saturday?', 'What would you like?'],
  ['Any chance of a fringe trim tomorrow?', 'These times are available for Fringe trim on Friday 20 March:'],
  [
    'How much is a blow-dry and do you have anything on Saturday?',
    '45 min. These times are available for Blow-dry on Sat',
  ],
  ['How much is a blow-dry? And a fringe trim?', 'Blow-dry: £38.00, 45 min. Fringe trim: £12.00, 15 min.'],
  ['Where are you? Are you open on Sunday?', 'W1U 5BQ. We’re open on Sunday 22 March'],
  ['How much is a fringe trim and can I bring my dog?', TEAM],
  ['I’d like a blow-dry and a gel manicure on Saturday', TEAM],
  ['How much for a kids haircut?', 'Kids’ cut: £22.00'],
  ['What are your opening hours?', 'every day this week'],
  ['Are you open Saturday and Sunday?', 'on Saturday 21 March and on Sunday 22 March'],
  ['I need a blow-dry for my wedding on 12 June', 'on Friday 12 June:'],
  ['I need a blow-dry for my wedding in June', TEAM],
  ['Is Jonas still with you? I’d love a blow-dry with him', TEAM],
  ['A fringe trim tomorrow at 10, with the usual lady', TEAM],
  ['I’d like to cancel and rebook for next week', TEAM],
  ['Can you cancel my appointment and my daughter’s?', TEAM],
  ['Need to cancel, can my sister come instead?', TEAM],
  ['👍', 'All right.'],
  ['I want to book a blow-dry every Friday', TEAM],
  ['I need a fringe trim before Saturday', 'Which day would you like to come in'],
  ['Is Priya free for a fringe trim?', TEAM],
  ['Do I need to wash my hair before I come in?', TEAM],
  ['How long do I have to wait for a perm?', TEAM],
  ['We are three people, can we come together for blow-dries?', TEAM],
  ['What did I book?', 'Fringe trim with '],
  ['Did you cancel my appointment?', 'You’re booked for'],
  ['No need to cancel, I can make it', TEAM],
  ['Who is my next appointment with?', 'Fringe trim with '],
  ['I can’t make it tomorrow, sorry', 'Would you like another time, or should I cancel it?'],
  ['Can we move my appointment to Friday?', 'These times are available on Friday 20 March:'],
  ['Can I move my appointment?', 'Which day would work better for you?'],
  ['I have to cancel', 'Would you like me to cancel it?'],
  ['How much notice do I need to cancel?', TEAM],
  ['Please don’t cancel my appointment!', TEAM],
  ['I want to cancel my membership', TEAM],
  ['The dye is burning my scalp', 'please call +44 20 7946 0114'],
  ['I’m ten minutes late', 'Thank you for telling us.'],
  ['I want a refund', TEAM],
  ['My colour has gone green', TEAM],
  ['I have a question about my colour', TEAM],
  ['My appointment was at three and nobody is here', TEAM],
  ['I left my umbrella at the salon', TEAM],
  ['Can I bring my dog?', TEAM],
  ['A fringe trim for my daughter, please', TEAM],
  ['Ich hätte gern einen Termin', TEAM],
  ['Do you offer gift cards?', 'at the front desk'],
])('“%s”: %s', (message, expected) => {
  const { talk, choose } = beginTalk();
  // Each line of the table is said by somebody who has just booked a fringe trim, so questions
  // about "my appointment" have exactly one visit to refer to.
  choose(choose(replyTo(talk, 'I’d like a fringe trim')));
  const { text, isHandedOver = false } = replyTo(talk, message);
  // The beginning of the expected text also tells whether a colleague takes over: "Thank you for
  // telling us." is handed over, while "You're welcome." is not.
  expect(isHandedOver).toBe(/^(the team|please call|Thank you)/.test(expected));
  expect(text).toContain(expected === TEAM ? 'I’ll let the team know' : expected);
});

test('of several visits, the one on the named day is canceled, and otherwise the receptionist asks', () => {
  const { talk } = beginTalk();
  // Naming the day leads straight to its times, so a single choice books each visit.
  for (const day of ['Saturday', 'Monday'])
    replyToChoice(talk, replyTo(talk, `A fringe trim on ${day}`).options![0]!.id);
  expect(replyTo(talk, 'I have to cancel on Monday').text).toContain('Monday, 23 March');
  // Two days are named here, and both have a visit. Picking one could cancel the wrong visit, so
  // the client is asked.
  const which = replyTo(talk, 'I can’t make it on Saturday, I’m away until Monday');
  expect(which.options!.map(({ label }) => label)).toEqual([
    expect.stringContaining('Saturday, 21 March'),
    expect.stringContaining('Monday, 23 March'),
  ]);
});

test.each([
  ['Book me a fringe trim tomorrow at 3pm', '15:00'],
  ['10am tomorrow works for a fringe trim', '10:00'],
  ['Could I do 2:30 tomorrow for a fringe trim?', '14:30'],
])('“%s”: that time is offered if it is free', (message, time) => {
  const { options } = replyTo(beginTalk().talk, message);
  // Only a handful of times is shown. The named one is nearest to itself, so it is among them
  // whenever it is free. "2:30" is taken as the afternoon.
  expect(options!.map(({ label }) => label)).toContain(time);
});

test('near the start, the team decides about a visit, as on the visit’s own page', () => {
  const { tables, talk, choose } = beginTalk();
  const { appointmentId } = choose(choose(replyTo(talk, 'I’d like a fringe trim')));
  const [booking] = tables.bookingsOf(appointmentId!);
  // Midnight on the day of the visit, to which the seconds of its start are added. The offset has
  // to agree with the zone, or `from` throws; it does for these days, as London's summer time
  // begins on 29 March.
  const day = `${booking!.date}T00:00:00+00:00[Europe/London]`;
  const start = Temporal.ZonedDateTime.from(day).add({ seconds: booking!.startInSeconds });
  // Asked while the visit can still be canceled, and answered only after the clock has moved to 50
  // minutes before the start. The old option must not cancel any more.
  const question = replyTo(talk, 'I have to cancel');
  talk.world.clock.set(start.subtract({ minutes: 50 }).toInstant());
  for (const line of ['I have to cancel', 'Can I move my appointment?', 'I can’t make it'])
    expect(replyTo(talk, line)).toMatchObject({ isHandedOver: true });
  expect(choose(question)).toMatchObject({ isHandedOver: true });
  expect(tables.appointments.need(appointmentId!).status).not.toBe('CANCELLED');
});

test('among those who share a number, whoever is named is booked, and otherwise the receptionist asks', () => {
  const { tables, client: anna, talk, choose } = beginTalk();
  const bob = tables.clients.add({ ...anna, id: 'bob', firstName: 'Bob', lastName: 'Hale' });
  // `isShared` means that the address alone doesn't tell who is speaking.
  const shared = { ...talk, address: anna.mobileNumber ?? anna.email, isShared: true };
  // Chooses a day and then a time, and returns the client the visit was written down for. Both
  // choices are made in the shared talk, so their ids have to carry the person along.
  const bookedBy = (reply: Reply) => {
    const { appointmentId } = [1, 2].reduce((last) => replyToChoice(shared, last.options!.at(-1)!.id), reply);
    return tables.clients.need(tables.appointments.need(appointmentId!).clientId);
  };
  expect(bookedBy(replyTo(shared, 'This is Bob, I’d like a fringe trim')).id).toBe(bob.id);
  const asked = replyTo(shared, 'I’d like a fringe trim');
  expect(asked.options!.map(({ label }) => label)).toEqual([anna.firstName, 'Bob']);
  expect(bookedBy(replyToChoice(shared, asked.options![0]!.id)).id).toBe(anna.id);
  // Nobody of that name is on file. Booking has to add a client under it, who can then be reached
  // at the same address as the others.
  const carl = bookedBy(replyTo(shared, 'My name is Carl Webb and I need a fringe trim'));
  expect(carl).toMatchObject({ firstName: 'Carl', lastName: 'Webb' });
  expect(clientsReachedBy(tables, { ...anna }).map(({ id }) => id)).toContain(carl.id);
  // Whoever isn't reached there can't be spoken for.
  expect(choose({ text: '', options: [{ id: 'as|5000100|cancel-one|', label: '' }] }).isHandedOver).toBe(
    true,
  );
});
