/*
 * Checks which address gets the link to a conversation when a stranger may have typed the client's
 * details. `openTalk` prepares a visit and uses up the texts; its `answer` writes as the team and
 * returns the conversation as it is afterwards, whose `sentTo` and `token` show where the link
 * went and whether it is a new one.
 */
import { expect, test } from 'vitest';
import { Visit } from '#sandbox/http/Visit.ts';
import { newClient } from '#sandbox/model/clients.ts';
import { openWith, write } from './writing.ts';

const typed = { email: 'typed@example.com', mobileNumber: '+44 7700 900555' };

/** Somebody has booked with this number, and it has got as many texts as it may within an hour. */
function openTalk(isClaimed?: true) {
  const { world, tables, workspace } = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const known = { id: 'mo', businessId: workspace.id, firstName: 'Mo', createdAt: '2026-03-19' };
  const client = tables.clients.add(newClient({ ...known, ...typed }));
  const { id: visitId } = tables.appointments.find(({ businessId }) => businessId === workspace.id)!;
  tables.appointments.change(visitId, { clientId: client.id, booker: typed, isClaimed, status: 'CONFIRMED' });
  for (let count = 0; count < 5; count += 1)
    world.send(client, () => ({ kind: 'text', to: typed.mobileNumber, text: 'You’re booked.' }));
  const { id } = openWith(world, client);
  const answer = (text: string) => {
    const sender = { senderType: 'partner', senderId: null } as const;
    // Reads the conversation anew each time, because an earlier answer has changed its token and
    // address.
    write(world, tables.conversations.need(id), { ...sender, body: { type: 'content', text } });
    return tables.conversations.need(id);
  };
  return { world, answer };
}

test('a stranger who was sent the link by email doesn’t read on once the conversation goes to the phone whose number they typed', () => {
  const { world, answer } = openTalk();
  const mailed = answer('Hello');
  // Three hours on, the number may get texts again, and the two minutes of gathering are over, so
  // the answer goes out at once.
  world.clock.set(Temporal.Instant.from('2026-03-19T14:38:00Z'));
  const texted = answer('Are you still there?');
  expect([mailed.sentTo, texted.sentTo]).toEqual([typed.email, typed.mobileNumber]);
  expect(texted.token).not.toBe(mailed.token);
});

test('a stranger who books in a client’s name doesn’t move her conversation to another address', () => {
  // Once the visit is claimed, the typed email no longer counts as hers. With no other address,
  // the team's message goes to the number although its texts are used up.
  expect(openTalk(true).answer('Hello').sentTo).toBe(typed.mobileNumber);
});
