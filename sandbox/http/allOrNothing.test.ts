/*
 * Checks that a refused write leaves no trace. The first test sends real requests to an opened
 * sandbox and compares what a read returns before and after. The second calls `allOrNothing`
 * directly on a `World`, mixing several kinds of writes with one that is meant to survive the
 * refusal.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import { evenIfRefused, Footprint, withFootprint } from '#sandbox/world/footprint.ts';
import { World } from '#sandbox/world/World.ts';
import { allOrNothing } from './allOrNothing.ts';
import { Refusal } from './answers.ts';

type Ask = Awaited<ReturnType<typeof openWorld>>['ask'];

/**
 * Takes `ask` only later, so the cases below can be listed before any sandbox is open.
 */
const graphql = (query: string) => (ask: Ask) => ask('/graphql', { method: 'POST', body: { query } });
/**
 * Fetches a token through GraphQL before each call, so the session must be set first.
 */
const teamChat = (path: string, body: object) => async (ask: Ask) => {
  const token = await graphql('{ all: PartnerConnect_generateAuthenticationToken { authenticationToken } }')(
    ask,
  );
  const { authenticationToken } = (await token.json()).data.all;
  const headers = { Authorization: `Bearer ${authenticationToken}` };
  return ask(`/services/team-chat/channels/${path}`, { method: 'POST', headers, body });
};

// Each write has a part that could succeed and a part that is refused. `refusal` is a piece of the
// expected answer, and `person` falls back to the owner.
test.each([
  {
    name: 'a role is created, but can’t be given to the owner',
    read: graphql('{ Partners_providerRoles { id name employees { id } } }'),
    write: graphql(`
      mutation {
        Partners_createProviderRole(
          input: { name: "Receptionist", permissions: [], employeeIds: ["5000002", "5000001"] }
        ) {
          id
        }
      }
    `),
    refusal: 'transfer the business first',
  },
  {
    name: 'a reason for time off is renamed, but can’t move to this place',
    read: graphql('{ timeOffTypes { id name sortingId } }'),
    write: graphql(
      'mutation { updateTimeOffType(id: "5000001", input: { name: "Jury duty", sortingId: 99 }) { id } }',
    ),
    refusal: 'sorting-id',
  },
  {
    name: 'a colleague joins a channel, but only a manager may remove another',
    person: 'stylist',
    read: teamChat('query', { filter: { cid: 'messaging_public:5000007' } }),
    write: teamChat('messaging_public:5000007/members', { add: ['5000002'], remove: ['5000015'] }),
    refusal: 'manage',
  },
])('nothing stays of a refused request: $name', async ({ person = 'owner', read, write, refusal }) => {
  const { ask, control } = await openWorld();
  await control('session', { person });
  const before = await (await read(ask)).text();
  // Shows that the write failed for the expected reason; otherwise an unrelated error could make
  // the comparison below pass.
  expect(await (await write(ask)).text()).toContain(refusal);
  // Comparing the raw text also catches a changed order.
  expect(await (await read(ask)).text()).toBe(before);
});

test('rows, their order and messages are as before, and what has to stay stays', async () => {
  const world = new World('test');
  const { clients, clientTags } = world.tables;
  const [rows, tags] = [clients.all(), clientTags.all()];
  const [first, second] = rows as [(typeof rows)[0], (typeof rows)[0]];
  // The first client is changed twice, with other writes in between, so undoing has to restore
  // both names. The `evenIfRefused` change sits in the middle and must be skipped.
  const write = () => {
    clients.change(first.id, { firstName: 'New' });
    for (const { id } of tags) clientTags.remove(id);
    clients.add({ ...first, id: '5999999' });
    evenIfRefused(() => clients.change(second.id, { firstName: 'Stays' }));
    clients.change(first.id, { lastName: 'New' });
    world.send(first, () => ({ kind: 'email', to: 'mia@example.com', text: 'You’re booked.' }));
    throw new Refusal(422, 'No.');
  };
  // `allOrNothing` takes writes back from the footprint's traces; without them it would just run
  // `write`.
  const request = new Footprint(false);
  // `write` throws synchronously, which takes the `catch` branch that also cuts the outbox back to
  // its earlier length. The same error is thrown on.
  expect(() => withFootprint(request, () => allOrNothing(world, write))).toThrow('No.');
  expect(clientTags.all()).toEqual(tags);
  // Only index 1 may differ. If the added client 5999999 had stayed, the list would be one row
  // longer.
  expect(clients.all()).toEqual(rows.with(1, { ...second, firstName: 'Stays' }));
  expect(world.outbox).toEqual([]);
});
