/*
 * Checks over a real socket that an open subscription falls silent once its listener loses access.
 * A manager subscribes to clients' messages, the owner writes one, the manager leaves in one of
 * three ways, and the owner writes another. The list of heard texts must then still hold only the
 * first.
 */
import { once } from 'node:events';
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import { SOCKET_CONTROL_TOPIC, SOCKET_EVENT } from '#src/core/wire.ts';

const INBOX = `subscription { CustomerConnect_providerSubscription {
  ... on CustomerConnect_LocationNewMessage { message { body { text } } } } }`;

type World = Awaited<ReturnType<typeof openWorld>>;

/** The texts that arrive. Without `__pid` in its address, the connection is for the business of the session. */
async function listenToClients({ connect }: World) {
  const line = connect('/socket/websocket');
  const heard: string[] = [];
  const answers = new Map<string, (response: { subscriptionId: string }) => void>();
  line.on('message', (data) => {
    const [, ref, , event, payload] = JSON.parse(String(data));
    if (event === 'phx_reply') answers.get(ref)?.(payload.response);
    // Replies carry no `result`, and other kinds of message have no `body`, so both end up as
    // undefined and are skipped.
    const text = payload.result?.data.CustomerConnect_providerSubscription.message?.body.text;
    if (text) heard.push(text);
  });
  await once(line, 'open');
  const send = (topic: string, event: string, payload = {}) =>
    new Promise<{ subscriptionId: string }>((resolve) => {
      // Entries are never removed from `answers`, so its size gives each message a ref of its own:
      // 0, 1, 2.
      const ref = String(answers.size);
      answers.set(ref, resolve);
      line.send(JSON.stringify([null, ref, topic, event, payload]));
    });
  const { subscriptionId } = await send(SOCKET_CONTROL_TOPIC, SOCKET_EVENT.DOCUMENT, { query: INBOX });
  // The subscription's id is also its topic, and results flow only after this join.
  await send(subscriptionId, 'phx_join');
  return {
    /** An answer comes after all that was sent before. */
    heard: async () => {
      await send(SOCKET_CONTROL_TOPIC, 'heartbeat');
      return heard;
    },
  };
}

test.each<[string, (owner: World, manager: World, employeeId: string) => Promise<unknown>]>([
  [
    'their right is taken',
    ({ query }, _, id) =>
      query(`mutation { Partners_reassignEmployeesToRole(
        input: { employeeIds: ["${id}"], roleId: "none" }) { __typename } }`),
  ],
  [
    'they are archived, though they have a business of their own',
    ({ ask }, _, id) =>
      ask('/api/employee-archive-requests', {
        method: 'POST',
        body: { data: { attributes: { employeeIds: [id], isConfirmed: true } } },
      }),
  ],
  ['they sign out', (_, { control }) => control('session', { person: null })],
])('clients’ messages no longer reach somebody’s open connection once %s', async (_, leave) => {
  const manager = await openWorld();
  // Opened under the manager's world name, so that the owner's writes reach the manager's
  // connection while each has their own session.
  const owner = await openWorld(undefined, manager.name);
  await owner.control('session', { person: 'owner' });
  await manager.control('session', { person: 'manager' });
  // Read before the registration below, so that the id belongs to the job that the owner ends.
  const { data } = await (await manager.ask('/api/session')).json();
  await manager.ask('/api/provider-registration-requests', { method: 'POST' });
  // Chosen again after the registration, because the connection names no business and goes by the
  // session.
  await manager.control('session', { person: 'manager', business: '5' });
  const found = await (await owner.ask('/services/customers/v2/customer-search?query=a')).json();
  const write = (text: string) =>
    owner.query(`mutation { CustomerConnect_sendMessage(input: { customerId: "${found.data[0].id}",
      clientMessageId: "${text}", attachmentIds: [], text: "${text}" }) { message { id } } }`);

  const { heard } = await listenToClients(manager);
  await write('before');
  expect(await heard()).toEqual(['before']);
  await leave(owner, manager, data.relationships.employee.data.id);
  await write('after');
  // The list keeps growing over the whole test, so a second message that got through would show up
  // here next to the first.
  expect(await heard()).toEqual(['before']);
});
