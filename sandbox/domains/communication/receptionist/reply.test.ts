import { expect, test } from 'vitest';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Receptionist } from './model.ts';
import { type Reply, replyTo, replyToChoice, type Talk } from './reply.ts';

test('whoever only asks about canceling keeps the appointment, until it is confirmed', () => {
  const { world, tables, workspace } = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const client = tables.clientsOf(workspace.id).find(({ id }) => !tables.appointmentsOfClient(id).length)!;
  const agent = { id: 'agent', businessId: workspace.id, canCancel: true } as Receptionist;
  const talk: Talk = { world, agent, locationId: tables.locationsOf(workspace.id)[0]!.id, client };
  const choose = ({ options }: Reply) => replyToChoice(talk, options!.at(-1)!.id);
  const { appointmentId } = choose(choose(replyTo(talk, 'I’d like a fringe trim')));
  const statusNow = () => tables.appointments.need(appointmentId!).status;

  const question = replyTo(talk, 'Would it be a problem if I had to cancel?');
  expect(statusNow()).not.toBe('CANCELLED');
  expect(choose(question)).toMatchObject({ outcome: 'CANCELLED', appointmentId });
  expect(statusNow()).toBe('CANCELLED');
});
