/*
 * Runs one chat between a client and the receptionist in its own sandbox world, using the real
 * tables. Each line is written first and then answered, so the conversation's state carries over
 * from step to step. The order matters: the option kept from the second question is pressed again
 * once the burning scalp has paused the receptionist.
 */
import { expect, test } from 'vitest';
import { changeConversation, openWith, write } from '#sandbox/engines/conversations/writing.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { answerChoice, answerMessage } from './chat.ts';

test('a yes answers the question before it, and what is pressed after the team has taken over reaches the team', () => {
  const { world, tables, workspace } = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const visit = tables.appointments.find(
    ({ id, businessId, clientId, status, seriesId, groupId }) =>
      businessId === workspace.id &&
      clientId !== null &&
      status === 'CONFIRMED' &&
      !seriesId &&
      !groupId &&
      tables.bookingsOf(id).length === 1 &&
      tables.bookingsOf(id)[0]!.date > '2026-03-22' &&
      tables.appointmentsOfClient(clientId).filter((one) => one.status === 'CONFIRMED').length === 1,
  )!;
  const { id } = openWith(world, tables.clients.need(visit.clientId));
  changeConversation(world, id, { receptionistStatus: 'LEADING' });
  const say = (text: string) =>
    answerMessage(
      world,
      write(world, tables.conversations.need(id), {
        senderType: 'customer',
        senderId: null,
        body: { type: 'content', text },
      }),
    );
  const last = () => tables.messagesIn(id).at(-1)!;
  const status = () => tables.appointments.need(visit.id).status;

  say('I have to cancel');
  say('No');
  expect([last().body.text, status()]).toEqual(['All right, I’ll leave everything as it is.', 'CONFIRMED']);
  // The message directly before this one is now the reply to “No”, not the question, so this yes
  // accepts nothing.
  say('Yes');
  expect(status()).toBe('CONFIRMED');
  say('I have to cancel');
  const [option] = last().body.options!;
  say('Yes please');
  expect(status()).toBe('CANCELLED');

  say('The dye is burning my scalp');
  const conversation = () => tables.conversations.need(id);
  expect(conversation()).toMatchObject({ receptionistStatus: 'PAUSED', unreadCount: 1 });
  // While paused, the press becomes a client message with the option's label, which raises the
  // unread count from 1 to 2.
  answerChoice(world, id, option!);
  expect(conversation()).toMatchObject({ receptionistStatus: 'PAUSED', unreadCount: 2 });
  expect(last()).toMatchObject({ senderType: 'customer', body: { text: 'Yes, cancel it' } });
});
