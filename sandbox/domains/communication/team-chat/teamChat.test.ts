/*
 * Drives the team chat's service from outside, by requests to an open sandbox world, and checks
 * statuses and bodies. A test signs a person in with chatAs, which trades the session for a chat
 * token and returns helpers that go on sending that token. The world has one session at a time, so
 * world.query and world.ask speak for whoever was signed in last, while the helpers keep speaking
 * for their own person. That makes the order of the chatAs calls matter wherever a test mixes the
 * two.
 */
import { expect, test } from 'vitest';
import { JSON_API_TYPE } from '#sandbox/http/jsonApi.ts';
import { openWorld } from '#sandbox/openWorld.ts';
import type { TeamMessage } from '#src/communication/team-chat-data/TeamChatClient.ts';
import type { SentChannel } from '#src/communication/team-chat-data/createTeamChannel.ts';

type World = Awaited<ReturnType<typeof openWorld>>;

const TOKEN = '{ PartnerConnect_generateAuthenticationToken { authenticationToken } }';

/** The chat's service as one person has it. */
async function chatAs({ ask, query, control }: World, person: string) {
  // The session has to change before the token is asked for, as the token belongs to whoever is
  // signed in. It stays changed afterwards, and later calls of world.query rely on that.
  await control('session', { person });
  const { data } = await query(TOKEN);
  // Somebody who is refused gets no data, so the token is undefined here instead of the helper
  // throwing. The receptionist's test depends on this.
  const token = data?.PartnerConnect_generateAuthenticationToken.authenticationToken;
  // The token is fixed when chatAs returns. Two people's helpers can therefore take turns without
  // signing in again, even after the session has moved on.
  const send = (method: string, path: string, body?: unknown) =>
    ask(`/services/team-chat${path}`, { method, body, headers: { Authorization: `Bearer ${token}` } });
  // Without a filter on hidden, the channels that this person has hidden are left out. At most 100
  // come back, so a larger seed would need paging here.
  const channels = async (filter: object = {}): Promise<SentChannel[]> =>
    (await (await send('POST', '/channels/query', { filter, limit: 100 })).json()).channels;
  // Finds hidden channels too. A name that isn't there gives undefined despite the assertion, and
  // the test fails at the first property it reads.
  const named = async (name: string) =>
    (await channels({ hidden: 'any' })).find(({ data: { name: own } }) => own === name)!;
  // Each message gets a fresh id unless the caller passes one: more is spread last and so wins.
  // The response is returned unchecked, because several tests want the refusal.
  const write = async (cid: string, text: string, more: object = {}) =>
    send('POST', `/channels/${cid}/messages`, { id: crypto.randomUUID(), text, ...more });
  const read = async (cid: string): Promise<TeamMessage[]> =>
    (await (await send('GET', `/channels/${cid}/messages`)).json()).messages;
  return { token, send, channels, named, write, read };
}

/**
 * A cid is read from the seed by the name of its case. The key must match to the letter, curly
 * apostrophe included.
 */
const caseNamed = async ({ control }: World, name: string) =>
  (await control('seed')).cases[`the team’s chat: ${name}`].cid as string;

test('of a private channel strangers learn nothing, whatever they ask', async () => {
  const world = await openWorld();
  const cid = await caseNamed(world, 'Management');
  const amara = await chatAs(world, 'stylist');
  // The requests run together, but Promise.all keeps their order, so the statuses below line up
  // with them one by one.
  const answers = await Promise.all([
    amara.send('POST', '/channels/query', { filter: { cid, hidden: 'any' } }),
    amara.send('GET', '/messages?text=second%20chair'),
    amara.send('GET', `/channels/${cid}/messages`),
    amara.send('POST', `/channels/${cid}/messages`, { id: 'a-message-of-mine', text: 'Hi' }),
    amara.send('POST', `/channels/${cid}/members`, { add: ['5000003'] }),
    amara.send('PATCH', `/channels/${cid}`, { name: 'Mine' }),
    amara.send('PUT', `/channels/${cid}/settings`, { muted: true }),
  ]);
  // The query and the search succeed and find nothing. Whatever names the channel itself gets 404
  // and not 403, since a 403 would confirm that it exists.
  expect(answers.map(({ status }) => status)).toEqual([200, 200, 404, 404, 404, 404, 404]);
  // All bodies are searched, so a name that slips into the text of an error fails the test as
  // well.
  const told = (await Promise.all(answers.map((answer) => answer.text()))).join(' ');
  expect(told).not.toMatch(/Management|second chair/);
});

test('a file of a private channel opens for its members alone, and for nobody once they have signed out', async () => {
  const world = await openWorld();
  const cid = await caseNamed(world, 'Management');
  const priya = await chatAs(world, 'owner');
  const form = new FormData();
  form.append('file', new File(['Rent: 2,400'], 'costs.txt', { type: 'text/plain' }));
  // The Response turns the form into multipart text and supplies the Content-Type with its
  // boundary. Body and header must come from the same Response, or the boundary wouldn't match.
  // Reading it as text suits this file because it is plain text.
  const sent = new Response(form);
  const { file } = await (
    await world.ask('/services/team-chat/files', {
      method: 'POST',
      body: await sent.text(),
      headers: {
        Authorization: `Bearer ${priya.token}`,
        'Content-Type': sent.headers.get('Content-Type')!,
      },
    })
  ).json();
  await priya.write(cid, 'The costs', { attachments: [file.id] });
  // The same file is now attached to a message in General, which the stylist can see. At 9 × 1000
  // = 9000 characters the message is refused, and a refused message must not open the file to
  // General's readers: the stylist still gets 404 below.
  const { status } = await priya.write((await priya.named('General')).cid, 'Too long '.repeat(1000), {
    attachments: [file.id],
  });
  expect(status).toBe(422);
  const { pathname } = new URL(file.asset_url);
  // The file is opened with the session alone, without the chat's token, so changing the person is
  // enough to change the answer.
  const openAs = async (person: string | null) => {
    await world.control('session', { person });
    return (await world.ask(pathname)).status;
  };

  expect(await openAs('owner')).toBe(200);
  expect(await openAs('stylist')).toBe(404);
  expect(await openAs(null)).toBe(401);
  // Storage answers requests without a sign-in, so the chat's file must not be found under its id
  // there.
  expect((await world.ask(`/storage/${file.id}`)).status).toBe(404);
});

test('who may not take part gets no token, and an old one opens nothing', async () => {
  const world = await openWorld();
  const { token } = await chatAs(world, 'receptionist');
  expect(token).toBeUndefined();
  const amara = await chatAs(world, 'stylist');
  // PT2H is a duration of two hours, longer than a token lasts.
  await world.control('clock', { advance: 'PT2H' });
  expect((await amara.send('GET', '/users')).status).toBe(401);
});

// Each row has the title, the password that works afterwards and the step that ends the session. A
// sign-out leaves the old password in force; the reset replaces it.
test.each([
  ['a sign-out', 'amara-demo', ({ ask }: World) => ask('/api/session', { method: 'DELETE' })],
  [
    'a new password',
    'ringlets42',
    async ({ ask, control }: World) => {
      const post = (path: string, attributes: object) =>
        ask(`/api/${path}`, { method: 'POST', body: { data: { attributes } } });
      await post('send-reset-password-instructions-requests', { email: 'amara@fern-and-fold.example' });
      // The reset token is only in the mail, so it is cut out of the newest one in the outbox. The
      // first item of the match is the whole match and is skipped.
      const [, resetPasswordToken] = /reset_password_token=([\w-]+)/.exec(
        (await control('outbox')).at(-1).text,
      )!;
      const password = 'ringlets42';
      await post('reset-password-requests', { resetPasswordToken, password, passwordConfirmation: password });
    },
  ],
])('after %s, the token opens nothing', async (_, password, end) => {
  const world = await openWorld();
  const amara = await chatAs(world, 'stylist');
  // Shows that the token worked before, so the 401 that follows comes from the step in between.
  expect((await amara.send('GET', '/users')).status).toBe(200);
  await end(world);
  expect((await amara.send('GET', '/users')).status).toBe(401);
  const attributes = { email: 'amara@fern-and-fold.example', password };
  const body = { data: { attributes } };
  expect((await world.ask('/api/sign-in-requests', { method: 'POST', body })).status).toBeLessThan(300);
  // Signing in again starts a new session and doesn't revive a token from the old one.
  expect((await amara.send('GET', '/users')).status).toBe(401);
});

test('behind a locked screen the token opens nothing, until the PIN does', async () => {
  const world = await openWorld();
  // The owner has to be signed in for this mutation. The stylist signs in only after it, so it is
  // her session that gets locked.
  await world.control('session', { person: 'owner' });
  await world.query(`mutation { Auth_pinSwitchingWorkspaceConfigurationUpdate(
    input: { enabled: true, selector: { allEmployeesSelected: true } }) { __typename } }`);
  const amara = await chatAs(world, 'stylist');
  const press = (action: string, body = {}) =>
    world.ask(`/api/pin-switching-session/${action}`, { method: 'POST', body });
  await press('lock');
  // The answer is 423 and not 401: the token is held back, not ended, and the same one works again
  // after the PIN.
  expect((await amara.send('GET', '/messages?text=the')).status).toBe(423);
  const pins = (await world.control('pins')) as { name: string; pin: string }[];
  await press(
    'unlock',
    pins.find(({ name }) => name.startsWith('Amara')),
  );
  expect((await amara.send('GET', '/messages?text=the')).status).toBe(200);
});

test('a message that is sent twice is there once, unread for the others until they read it', async () => {
  const world = await openWorld();
  const cid = await caseNamed(world, 'General');
  const priya = await chatAs(world, 'owner');
  const unread = async (chat: typeof priya) => (await chat.channels({ cid }))[0]!.read.unread_messages;
  const id = crypto.randomUUID();
  // The shared id replaces the fresh one that write would make, which is what marks the second
  // message as a repeat.
  for (const _ of [1, 2]) await priya.write(cid, 'Only once', { id });
  expect((await priya.read(cid)).filter(({ text }) => text === 'Only once')).toHaveLength(1);
  expect(await unread(priya)).toBe(0);

  const amara = await chatAs(world, 'stylist');
  const total = async () =>
    (await world.query('{ PartnerConnect_unreadMessagesCount }')).data.PartnerConnect_unreadMessagesCount;
  // The total is asked through the session, which is the stylist's since the last chatAs. Both
  // numbers are taken before she reads anything.
  const [before, inGeneral] = [await total(), await unread(amara)];
  expect(inGeneral).toBeGreaterThan(0);
  await amara.send('POST', `/channels/${cid}/read`, {});
  // Reading one channel lowers the total by that channel's share alone: with 7 unread, 3 of them
  // in General, 4 must remain.
  expect([await unread(amara), await total()]).toEqual([0, before - inGeneral]);
});

test('a thread hangs on its message and counts for nobody’s unread ones', async () => {
  const world = await openWorld();
  const cid = await caseNamed(world, 'General');
  const priya = await chatAs(world, 'owner');
  const parent = (await priya.read(cid)).at(-1)!;
  await priya.write(cid, 'In the thread', { parent_id: parent.id });
  const { messages } = await (
    await priya.send('GET', `/channels/${cid}/messages?parent=${parent.id}`)
  ).json();
  expect(messages.map(({ text }: TeamMessage) => text)).toEqual(['In the thread']);
  // The parent is still the last message of the channel, so the reply is counted on it but not
  // listed beside it.
  expect((await priya.read(cid)).at(-1)).toMatchObject({ id: parent.id, reply_count: 1 });
  // A thread has no threads.
  expect((await priya.write(cid, 'Deeper', { parent_id: messages[0].id })).status).toBe(404);
});

test('a manager of public channels makes no private one, and no name is there twice', async () => {
  const world = await openWorld();
  const tomasz = await chatAs(world, 'manager');
  const open = (type: string, name: string) =>
    tomasz.send('POST', '/channels', { type, name, team: '5', members: [] });
  expect((await open('messaging_private', 'Secrets')).status).toBe(403);
  expect((await open('messaging_public', 'Front desk')).status).toBe(200);
  // Case, outer spaces and doubled inner ones make no new name: this counts as “Front desk”, which
  // was opened just before.
  const refused = await open('messaging_public', ' front  DESK ');
  expect([refused.status, (await refused.json()).code]).toEqual([422, 'CHANNEL_NAME']);
  const { data } = await world.query(
    '{ PartnerConnect_validateChannelName(name: "Front Desk ") { isAvailable reason } }',
  );
  expect(data.PartnerConnect_validateChannelName).toEqual({
    isAvailable: false,
    reason: 'A channel with this name already exists.',
  });
});

test('an archived channel takes no messages, and only who manages it opens it again', async () => {
  const world = await openWorld();
  const cid = await caseNamed(world, 'Wins');
  const tomasz = await chatAs(world, 'manager');
  await tomasz.send('PATCH', `/channels/${cid}`, { frozen: true });
  const amara = await chatAs(world, 'stylist');
  expect((await amara.write(cid, 'Hello?')).status).toBe(409);
  // Here it is 403 and not 404, because she may see this channel and only lacks the right to
  // manage it.
  expect((await amara.send('PATCH', `/channels/${cid}`, { frozen: false })).status).toBe(403);
});

test('two people always come to the same direct message, and a hidden one returns with the next', async () => {
  const world = await openWorld();
  const cid = await caseNamed(world, 'Priya and Amara');
  const amara = await chatAs(world, 'stylist');
  const [{ members }] = (await amara.channels({ cid })) as [SentChannel];
  // Asking for a conversation between the same members gives back the existing one instead of
  // opening a second.
  const open = await amara.send('POST', '/channels', {
    type: 'messaging_dm',
    team: '5',
    members: members.map(({ user_id }) => user_id),
  });
  expect((await open.json()).channel.cid).toBe(cid);

  // Hiding is a person's own setting. The channel leaves her list, and the next message from the
  // other side brings it back.
  await amara.send('PUT', `/channels/${cid}/settings`, { hidden: true });
  expect(await amara.channels({ cid })).toEqual([]);
  const priya = await chatAs(world, 'owner');
  await priya.write(cid, 'Are you there?');
  const again = await chatAs(world, 'stylist');
  expect(await again.channels({ cid })).toMatchObject([{ read: { unread_messages: 1 } }]);
});

test('a new team member is in the default channels from the start', async () => {
  const world = await openWorld();
  const cid = await caseNamed(world, 'Supplies');
  const priya = await chatAs(world, 'owner');
  // The mutation takes the bare id, so the type before the colon is cut off the cid. It sets the
  // whole list of defaults: General is no longer one because it isn't named.
  const { data } = await world.query(
    `mutation ($input: PartnerConnect_UpdateDefaultChannelsInput!) {
      PartnerConnect_updateDefaultChannels(input: $input) { channels { name isDefault } } }`,
    '/graphql',
    { input: { channelIds: [cid.split(':')[1]] } },
  );
  expect(data.PartnerConnect_updateDefaultChannels.channels).toEqual([
    { name: 'General', isDefault: false },
    { name: 'Supplies', isDefault: true },
    { name: 'Wins', isDefault: false },
  ]);

  const answer = await world.ask('/api/v2/employees', {
    method: 'POST',
    headers: { 'Content-Type': JSON_API_TYPE },
    body: { data: { type: 'employees', attributes: { 'first-name': 'Ada', 'last-name': 'Moss' } } },
  });
  expect(answer.status).toBe(201);
  const names = async (name: string) => (await priya.named(name)).members.map(({ user }) => user?.name);
  expect(await names('Supplies')).toContain('Ada Moss');
  // General is left out, so a new member joins by the defaults and not simply every open channel.
  expect(await names('General')).not.toContain('Ada Moss');
});

test('a colleague who comes back doesn’t read what the others wrote in a private channel in the meantime', async () => {
  const world = await openWorld();
  const cid = await caseNamed(world, 'Management');
  const tomasz = await chatAs(world, 'manager');
  const { members } = await tomasz.named('Management');
  const id = members.find(({ user }) => user?.name?.startsWith('Tomasz'))!.user_id;
  const priya = await chatAs(world, 'owner');
  // The direct message is opened before he is archived. It must survive his absence, which shows
  // that only the private channel is taken from him.
  await priya.send('POST', '/channels', { type: 'messaging_dm', team: '5', members: [id] });
  const send = async (command: string) => {
    const attributes = { 'employee-ids': [id], 'is-confirmed': true };
    const body = { data: { type: command, attributes } };
    const headers = { 'Content-Type': JSON_API_TYPE };
    return (await world.ask(`/api/employee-${command}-requests`, { method: 'POST', headers, body })).status;
  };
  expect(await send('archive')).toBe(200);
  // Written while he is archived: this is what he must not be able to read later.
  await priya.write(cid, 'He had to go.');
  expect(await send('restore')).toBe(200);

  // He signs in anew after the restore, so the 404 below is about his membership and not about an
  // old token.
  const back = await chatAs(world, 'manager');
  expect((await back.send('GET', `/channels/${cid}/messages`)).status).toBe(404);
  const types = (await back.channels({ hidden: 'any' })).map(({ type }) => type);
  expect(types).toContain('messaging_dm');
  expect(types).not.toContain('messaging_private');
});
