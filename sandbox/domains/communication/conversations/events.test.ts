/*
 * Checks that an inbox stream which is already open falls silent once its visitor loses access.
 * Each case opens the stream as a manager, lets the client write, shuts the manager out in one of
 * three ways and lets the client write again. Only the first text may be heard.
 */
import { expect, test } from 'vitest';
import { browserOf, SESSION_COOKIE } from '#sandbox/http/cookies.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Session } from '#sandbox/world/World.ts';
import { SENDER_TYPE } from '#src/communication/wire.ts';
import { inboxEvents } from './events.ts';
import { write } from '#sandbox/engines/conversations/writing.ts';

test.each<[string, (visit: Visit) => void]>([
  ['signing out', ({ session }) => (session.accountId = null)],
  ['archiving', ({ tables, employee }) => tables.employees.change(employee.id, { deletedAt: '2026-03-19' })],
  ['taking the right', ({ tables, employee }) => tables.employees.change(employee.id, { roleId: 'none' })],
])('%s ends what an open connection brings', async (_, shutOut) => {
  const world = `sandbox-world=${crypto.randomUUID()}`;
  const visit = new Visit('/', { cookie: `${world}; ${SESSION_COOKIE}=open` });
  const manager: Session = { accountId: visit.world.person('manager')!.id, businessId: null };
  visit.world.sessions.set(browserOf('open'), manager);
  const [conversation] = visit.tables.conversations.all();
  const say = (text: string) =>
    write(visit.world, conversation!, {
      senderType: SENDER_TYPE.CLIENT,
      senderId: null,
      body: { type: 'content', text },
    });

  const events = inboxEvents(visit);
  const heard: unknown[] = [];
  // Reading is what starts the repeater, which registers its change listener at the first request
  // for an event. The loop therefore has to run before 'Hello' is written.
  void (async () => {
    for await (const event of events) if (event && 'message' in event) heard.push(event.message?.body.text);
  })();
  await Promise.resolve();
  say('Hello');
  shutOut(visit);
  say('I am allergic to PPD.');
  // Gives a second message time to arrive, so that its absence means something.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(heard).toEqual(['Hello']);
  await events.return();
});
