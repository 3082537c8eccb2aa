import { expect, test } from 'vitest';
import { enableMessage } from '#sandbox/engines/automatedMessages/settings.ts';
import { policyOf } from '#sandbox/engines/protection/fees.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Receptionist } from './model.ts';
import { type Reply, replyTo, replyToChoice, type Talk } from './reply.ts';

/** A client talks who has never been there. */
function beginTalk() {
  const { world, tables, workspace } = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const client = tables
    .clientsOf(workspace.id)
    .find(
      ({ id, email, notifications }) =>
        !tables.appointmentsOfClient(id).length && email && notifications.email,
    )!;
  const skills = { canCancel: true, canAddToWaitlist: true };
  const agent = { id: 'agent', businessId: workspace.id, ...skills } as Receptionist;
  const talk: Talk = { world, agent, locationId: tables.locationsOf(workspace.id)[0]!.id, client };
  const choose = ({ options }: Reply) => replyToChoice(talk, options!.at(-1)!.id);
  return { tables, workspace, client, talk, choose };
}

test('who was told one price is asked before a visit is booked that costs more', () => {
  const { tables, workspace, client, talk, choose } = beginTalk();
  const [trim] = tables.pricingLevels.where(({ name }) => name === 'Fringe trim');
  const dearer = tables.employeesOf(workspace.id).map(({ id }) => [id, { price: '20.00' }]);
  tables.pricingLevels.change(trim!.id, { employeeOverrides: Object.fromEntries(dearer) });
  const quote = replyTo(talk, 'How much is a fringe trim?');
  expect(quote.text).toContain('£12.00');

  const question = choose(choose(choose(quote)));
  expect(question.text).toContain('costs £20.00. Would you like me to book it?');
  expect(tables.appointmentsOfClient(client.id)).toEqual([]);
  expect(choose(question)).toMatchObject({ outcome: 'BOOKED' });
});

test('a client hears of the deposit before choosing a time, and is asked for it once the visit is booked', () => {
  const { tables, workspace, client, talk, choose } = beginTalk();
  const policy = { strategy: 'DEPOSIT', depositFee: { type: 'FIXED', value: '5' } } as const;
  tables.protectionSettings.add({ ...policyOf(tables, workspace.id), ...policy });
  const times = choose(replyTo(talk, 'I’d like a fringe trim'));
  expect(times.text).toMatch(/^To confirm your appointment, you pay a £5\.00 deposit\./);
  const { text, appointmentId } = choose(times);
  expect(text).toContain('Please pay a £5.00 deposit to confirm your appointment. We’ve sent you a link.');
  const { token } = tables.appliedProtections.need(appointmentId!);
  expect(talk.world.outbox.findLast(({ to }) => to === client.email)!.text).toContain(`/confirm/${token}`);
});

test('whoever only asks about canceling keeps the appointment, until it is confirmed', () => {
  const { tables, talk, choose } = beginTalk();
  const { appointmentId } = choose(choose(replyTo(talk, 'I’d like a fringe trim')));
  const statusNow = () => tables.appointments.need(appointmentId!).status;

  const question = replyTo(talk, 'Would it be a problem if I had to cancel?');
  expect(statusNow()).not.toBe('CANCELLED');
  expect(choose(question)).toMatchObject({ outcome: 'CANCELLED', appointmentId });
  expect(statusNow()).toBe('CANCELLED');
});

test('before a long closure, the days after it are offered, and waited for if they are full', () => {
  const { tables, workspace, client, talk, choose } = beginTalk();
  const closure = { start: '2026-03-19', end: '2026-04-10', description: '', locationIds: [] };
  tables.closedDates.add({ id: 'closure', businessId: workspace.id, ...closure });
  const askForDays = () => replyTo(talk, 'I’d like a fringe trim');
  expect(askForDays()).toMatchObject({
    type: 'date_selection',
    options: { 0: { label: 'Saturday 11 April' } },
  });

  const [trim] = tables.services.where(({ name }) => name === 'Fringe trim');
  tables.services.change(trim!.id, { weeklySchedule: {} });
  enableMessage(talk.world, workspace.id, 'WAITLIST_JOINED');
  expect(choose(askForDays())).toMatchObject({ outcome: 'WAITLISTED' });
  const [entry] = tables.waitlistEntries.where(({ clientId }) => clientId === client.id);
  expect(entry!.preferredTimes).toHaveLength(21);
  expect(talk.world.outbox.at(-1)?.text).toMatch(/waitlist for 11 April – \d+ May 2026\./);

  tables.closedDates.change('closure', { end: '2028-01-01' });
  expect(askForDays()).toMatchObject({ isHandedOver: true });
});

test('whoever shares an address speaks for the others, and what is written on the page of a visit only for that one', () => {
  const { tables, client, talk, choose } = beginTalk();
  const book = (as: Talk) =>
    replyToChoice(
      as,
      replyToChoice(as, replyTo(as, 'I’d like a fringe trim').options!.at(-1)!.id).options![0]!.id,
    ).appointmentId!;
  const son = tables.clients.add({ ...client, id: 'son', firstName: 'Leo', mobileNumber: '+44 7700 900555' });
  const sons = book({ ...talk, client: son });
  expect(replyTo(talk, 'I need to cancel my appointment')).toMatchObject({ isHandedOver: true });
  const mother = { ...talk, address: '+447700900555' };
  expect(replyTo(mother, 'I need to cancel my son’s appointment').text).toMatch(/^Leo is booked for/);

  const own = book(talk);
  const which = replyTo(mother, 'I need to cancel an appointment');
  expect(which.options!.map(({ label }) => label.split(',')[0])).toEqual([client.firstName, 'Leo']);
  const question = replyToChoice(mother, which.options![1]!.id);
  replyToChoice(mother, question.options![0]!.id);
  expect(tables.appointments.need(sons).status).toBe('CANCELLED');
  expect(tables.appointments.need(own).status).not.toBe('CANCELLED');

  const later = book(talk);
  const onPage = replyTo({ ...mother, about: later }, 'I have to cancel');
  expect(onPage.options![0]!.id).toContain(`cancel|${later}|`);
  expect(choose(onPage)).toMatchObject({ outcome: 'CANCELLED', appointmentId: later });
});

test.each([
  ['Are you open today?', 'We’re open today from'],
  ['Are you open on Sunday?', 'Sunday 22 March'],
  ['Until when are you open tomorrow?', 'on Friday 20 March from'],
])('%s', (question, expected) => {
  expect(replyTo(beginTalk().talk, question).text).toContain(expected);
});
