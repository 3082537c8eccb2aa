/*
 * Plays whole stories in a sandbox world, with the team on one side and the client on the other.
 * write, send and read act for the team over GraphQL; clientSide acts for the client over HTTP,
 * behind a link that it finds in the outbox, so something must have been sent to the client
 * before. Each test opens a world of its own and, where waiting matters, moves that world's clock
 * instead of letting time pass.
 */
import { expect, test } from 'vitest';
import { codeIn, openChat, partOf, showCode } from '#sandbox/domains/communication/client-page/openChat.ts';
import { openWorld } from '#sandbox/openWorld.ts';

type World = Awaited<ReturnType<typeof openWorld>>;

/**
 * A picture that the server can really read: the first test expects a width of 1 from it.
 */
const PNG = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

/**
 * The fields that write and read both ask for, so that answers to a mutation and to a query can be
 * compared alike. Only 30 messages are asked for, which the test of the long conversation relies
 * on.
 */
const CONVERSATION = `id status unreadCount isUnread customerReadAt receptionistStatus
  customer { id fullName } lastMessage { id body { text } }
  messages(first: 30) { hasPreviousPage edges { node { id clientMessageId senderType senderName isUnsafe
    body { type text chosenOptionId } attachments { name type width } } } }`;

/**
 * Builds the mutation from its short name: sendMessage calls CustomerConnect_sendMessage with an
 * input of type CustomerConnect_SendMessageInput. `fields` has to be given for mutations that
 * don't answer with a conversation.
 */
const write = async (
  { query }: World,
  name: string,
  input: object,
  fields = `conversation { ${CONVERSATION} }`,
) => {
  const { data, errors } = await query(
    `mutation ($input: CustomerConnect_${name[0]!.toUpperCase()}${name.slice(1)}Input!) {
      CustomerConnect_${name}(input: $input) { ${fields} } }`,
    '/graphql',
    { input },
  );
  // The code goes into the error's text, so that tests can expect a refusal by its code, such as
  // FILE_TOO_LARGE.
  if (errors) throw new Error(`${errors[0].extensions?.code}: ${errors[0].message}`);
  return data[`CustomerConnect_${name}`];
};

/**
 * Each call counts as a new message, because it gets a fresh clientMessageId, unless the input
 * brings its own. The input must also name a customerId or a conversationId.
 */
const send = (world: World, input: object) =>
  write(world, 'sendMessage', {
    clientMessageId: crypto.randomUUID(),
    text: 'Hello',
    attachmentIds: [],
    ...input,
  });

const read = async ({ query }: World, id: string) =>
  (await query(`{ CustomerConnect_conversation(id: "${id}") { ${CONVERSATION} } }`)).data
    .CustomerConnect_conversation;

/**
 * Messages without text are dropped, so places in this list may differ from those in the
 * conversation.
 */
const textsOf = (conversation: any) =>
  conversation.messages.edges.map(({ node }: any) => node.body.text).filter(Boolean);

/**
 * Given attributes replace the default phone number altogether: a client made with an email only
 * has no number, and is written to by mail.
 */
async function newClient({ ask }: World, attributes: object = { 'contact-number': '+447700900123' }) {
  const answer = await ask('/services/customers/v2/customers', {
    method: 'POST',
    headers: { 'Content-Type': 'application/vnd.api+json' },
    body: {
      data: { type: 'customers', attributes: { 'first-name': 'Ada', ...attributes } },
    },
  });
  return (await answer.json()).data.id as string;
}

/** What the client does behind the link from the outbox. */
async function clientSide({ control }: World, known?: string) {
  // Takes the first link in the outbox, and only from a text that ends with it. With several
  // clients in a world, that may not be the one you mean.
  const link = (await control('outbox')).flatMap(
    ({ text }: any) => /http\S+client-messages\S+$/.exec(text) ?? [],
  )[0];
  // Only a missing `known` makes the client open the chat here. An empty string is kept, and
  // stands for a browser that has no cookie yet.
  const cookie = known ?? (await openChat(link, () => control('outbox')));
  const at = (what: string) => partOf(link, what);
  return {
    link,
    state: async () => (await fetch(at('state'), { headers: { Cookie: cookie } })).json(),
    post: (what: string, body: object = {}) =>
      fetch(at(what), {
        method: 'POST',
        headers: { 'Content-Type': 'application/json', Cookie: cookie },
        body: JSON.stringify(body),
      }),
    async write(text: string, file?: File) {
      const form = new FormData();
      form.set('text', text);
      if (file) form.set('file', file);
      // Response encodes the form, so that the boundary in the header and the one in the body are
      // the same.
      const sent = new Response(form);
      const headers = { 'Content-Type': sent.headers.get('content-type')!, Cookie: cookie };
      return fetch(at('messages'), {
        method: 'POST',
        headers,
        body: await sent.arrayBuffer(),
      });
    },
  };
}

test('a first message makes one conversation, however often it arrives, and the client answers behind its link', async () => {
  const world = await openWorld();
  const customerId = await newClient(world);
  // The fixed clientMessageId makes the second sending a repetition. The next message has no such
  // id, gets a fresh one from send, and so counts as new.
  const first = { customerId, clientMessageId: 'one', text: 'Hello Ada' };
  const { conversation } = await send(world, first);
  expect((await send(world, first)).conversation.id).toBe(conversation.id);
  await send(world, { customerId, text: 'Are you there?' });

  // The second message waits to be sent on, so there is one text so far, although the chat already
  // shows both.
  expect(await world.control('outbox')).toHaveLength(1);
  const client = await clientSide(world);
  expect((await client.state()).messages.map(({ text }: any) => text)).toEqual([
    'Hello Ada',
    'Are you there?',
  ]);
  // Fetching the state has shown the messages, but doesn't count as reading. Only the client's own
  // "read" sets the time.
  expect((await read(world, conversation.id)).customerReadAt).toBeNull();
  await client.post('read');
  expect((await read(world, conversation.id)).customerReadAt).not.toBeNull();

  // Closed on purpose before the client writes: the answer has to open the conversation again and
  // make it unread.
  await write(world, 'changeConversationStatus', { id: conversation.id, status: 'CLOSED' });
  expect((await client.write('Yes', new File([PNG], 'me.png', { type: 'image/png' }))).status).toBe(204);
  const answered = await read(world, conversation.id);
  expect(answered).toMatchObject({ status: 'OPEN', unreadCount: 1 });
  expect(answered.messages.edges.at(-1).node.attachments).toEqual([
    { name: 'me.png', type: 'image/png', width: 1 },
  ]);
});

test('each message reaches the client, together with those written within minutes, unless it was read in the chat', async () => {
  const world = await openWorld();
  const customerId = await newClient(world);
  // Reduces each text to the message itself: the link at the end goes, and so does everything up
  // to the first ": ". A message in this test must therefore not contain ": " itself, or it would
  // be cut short.
  const news = async () =>
    (await world.control('outbox'))
      .filter(({ text }: any) => text.includes('/client-messages/'))
      .map(({ text }: any) => text.replace(/ http\S+$/, '').split(': ')[1]);
  // Takes an ISO 8601 duration, such as P1D for a day or PT3M for three minutes.
  const wait = (advance: string) => world.control('clock', { advance });

  await send(world, { customerId, text: 'Please wash your hair.' });
  await wait('P1D');
  await send(world, { customerId, text: 'Tomasz is ill. Can you come at 4?' });
  await wait('PT1M');
  // One minute after the last text, so this message and the next are held back. Three minutes
  // later they arrive as one text, joined by a line break.
  await send(world, { customerId, text: 'Or at 5?' });
  await send(world, { customerId, text: 'Sorry!' });
  const first = ['Please wash your hair.', 'Tomasz is ill. Can you come at 4?'];
  expect(await news()).toEqual(first);
  await wait('PT3M');
  expect(await news()).toEqual([...first, 'Or at 5?\nSorry!']);

  await wait('PT1H');
  const client = await clientSide(world);
  await client.write('At 5, then');
  await send(world, { customerId, text: 'Great' });
  // Read in the chat while it was still held back, so "Great" never goes out as a text and the
  // count stays at 3.
  await client.post('read');
  await wait('PT3M');
  expect(await news()).toHaveLength(3);
  // With the chat still open, but the phone in the pocket.
  await client.state();
  // This one isn't read. Having just fetched the state delays the text by some minutes, but
  // doesn't cancel it.
  await send(world, { customerId, text: 'Bring a towel' });
  expect(await news()).toHaveLength(3);
  await wait('PT3M');
  expect((await news()).at(-1)).toBe('Bring a towel');
});

test.each([
  ['text message', 'for the phone that opens it first', { 'contact-number': '+447700900123' }, [true, false]],
  ['mail', 'for nobody without a code', { email: 'ada@example.com' }, [false, false]],
])('the link in a %s opens the conversation %s', async (_way, _whom, address, opened) => {
  const world = await openWorld();
  await send(world, { customerId: await newClient(world, address) });
  // Without a cookie, so that the link is still unopened when the two calls below follow each
  // other. By text message only the first gets a cookie, by mail neither does.
  const { post } = await clientSide(world, '');
  const answers = [await post('open'), await post('open')];
  expect(answers.map(({ headers }) => headers.has('set-cookie'))).toEqual(opened);
});

test('who gets a forwarded link writes to the team, and reads nothing without the code that the client gets', async () => {
  const world = await openWorld();
  const { cases } = await world.control('seed');
  const { conversationId } = cases['a conversation led by the receptionist'];
  // Puts a link into the outbox. As a message from the team also pauses the receptionist, it has
  // to be resumed afterwards.
  await send(world, { conversationId });
  await world.query(
    `mutation { CustomerConnect_resumeReceptionist(input: { id: "${conversationId}" }) { __typename } }`,
  );
  // Both use the same link; what tells them apart is the cookie that only the client gets.
  const stranger = await clientSide(world, '');
  const client = await clientSide(world);
  expect(await stranger.state()).toMatchObject({ isLocked: true, messages: [] });

  // The assistant asks the client, and the answer comes from elsewhere.
  await client.write('I want to cancel my appointment');
  // Fetches the state anew on each call, as every choice brings a new message with options of its
  // own.
  const lastOption = async () => {
    const { id: messageId, options } = (await client.state()).messages.at(-1);
    return { messageId, optionId: options.at(-1).id };
  };
  await client.post('choice', await lastOption());
  const toCancel = await lastOption();
  expect(toCancel.optionId).toMatch(/^cancel\|/);
  // The stranger knows valid ids here, so the 403 is about who asks and not about what was chosen.
  expect((await stranger.post('choice', toCancel)).status).toBe(403);
  // Writing is open to whoever has the link. The message then shows as the client's own, and the
  // receptionist is paused instead of acting on the "Yes".
  expect((await stranger.write('Yes')).status).toBe(204);
  expect((await client.state()).messages.at(-1)).toMatchObject({ text: 'Yes', isOwn: true });
  expect(await read(world, conversationId)).toMatchObject({ receptionistStatus: 'PAUSED', unreadCount: 2 });

  // Her second device gets on with one code. Another browser can't use it again, nor guess one.
  const cookie = await openChat(stranger.link, () => world.control('outbox'));
  expect((await (await clientSide(world, cookie)).state()).messages).not.toEqual([]);
  // This is the code that openChat has just used up for the second device.
  expect((await showCode(stranger.link, codeIn(await world.control('outbox')))).status).toBe(422);
  await stranger.post('code');
  const code = codeIn(await world.control('outbox'));
  // The guess has to be wrong in each round, so it changes to "1" should the code happen to be
  // 000000. After five wrong guesses even the right code is refused.
  for (let guess = 0; guess < 5; guess += 1)
    expect((await showCode(stranger.link, code === '000000' ? '1' : '000000')).status).toBe(422);
  expect((await showCode(stranger.link, code)).status).toBe(422);
});

test('STOP ends marketing for everybody with that number, by text and in the chat, and reminders go on', async () => {
  const world = await openWorld();
  // Two clients on purpose, with the same default number: one STOP has to reach both.
  const ids = [await newClient(world), await newClient(world)];
  const change = (id: string, attributes: object) =>
    world.ask(`/services/customers/v2/customers/${id}`, {
      method: 'PATCH',
      headers: { 'Content-Type': 'application/vnd.api+json' },
      body: { data: { type: 'customers', id, attributes } },
    });
  const agree = () =>
    Promise.all(
      ids.map((id) => change(id, { marketingConsent: { email: true, sms: true, whatsapp: true } })),
    );
  const wants = () =>
    Promise.all(
      ids.map(async (id) => {
        const { data } = await (await world.ask(`/services/customers/v2/customers/${id}`)).json();
        return [data.attributes['marketing-consent'], data.attributes.notifications];
      }),
    );
  // The marketing consent comes first and the notifications second, as in `wants`. Email stays on,
  // as STOP concerns only the ways that use the number.
  const stopped = [
    { email: true, sms: false, whatsapp: false },
    { email: true, sms: true, whatsapp: true },
  ];
  await agree();
  // Written differently from the STOP in the chat below: neither the small letters nor the full
  // stop may matter.
  await world.control('client-text', { number: '+447700900123', text: 'Stop.' });
  expect(await wants()).toEqual([stopped, stopped]);
  expect((await world.control('outbox')).at(-1).text).toContain('You won’t get any more offers here.');

  // The consent is given again, or the second STOP would have nothing to end and the test would
  // pass without it.
  await agree();
  await send(world, { customerId: ids[1]!, text: 'Hello' });
  await (await clientSide(world)).write('STOP');
  expect(await wants()).toEqual([stopped, stopped]);
});

test('what the salon has switched off, neither side sees or does', async () => {
  const world = await openWorld();
  const { conversation } = await send(world, { customerId: await newClient(world) });
  const client = await clientSide(world);
  // Read before the setting changes, so that the null further down shows a hidden time and not a
  // missing one.
  await client.post('read');
  const off = {
    isReadReceiptsEnabled: false,
    isClientMessagesEnabled: false,
    isTypingIndicatorEnabled: false,
  };
  await write(world, 'updateChatSetting', off, 'chatSetting { updatedAt }');

  expect((await read(world, conversation.id)).customerReadAt).toBeNull();
  const typed = await write(world, 'indicateTyping', { conversationId: conversation.id }, 'success');
  expect(typed.success).toBe(false);
  expect(await client.state()).toMatchObject({
    closed: 'Fern & Fold isn’t accepting messages at the moment.',
    isTyping: false,
    readAt: null,
  });
  expect((await client.write('Hello?')).status).toBe(403);
});

test.each([
  [
    'an HTML page that calls itself a picture',
    'photo.png',
    'image/png',
    '<script>alert(1)</script>',
    'UNSUPPORTED',
  ],
  ['a program', 'tool.exe', 'application/x-msdownload', 'MZ', 'UNSUPPORTED'],
  ['a picture', 'photo.png', 'image/png', PNG, undefined],
  ['a text', 'list.csv', 'text/csv', 'a,b', undefined],
  ['a text that is none', 'list.csv', 'text/csv', Buffer.from([1, 0, 255]), 'UNSUPPORTED'],
])('%s', async (_, name, type, content, refusal) => {
  const world = await openWorld();
  const file = new File([content], name, { type });
  const upload = async () => {
    const input = { name, type, size: file.size };
    // The page that calls itself a picture still passes here, as only the claim is known; its
    // bytes fail in confirmUpload. The program already fails here, by its type.
    const { id, form } = await write(world, 'prepareUpload', input, 'id form');
    const sent = new FormData();
    for (const field of ['key', 'policy']) sent.set(field, form[field]);
    sent.set('file', file);
    await fetch(form.url, { method: 'POST', body: sent });
    return write(world, 'confirmUpload', { uploadId: id }, 'attachment { type }');
  };
  if (refusal) await expect(upload()).rejects.toThrow(refusal);
  else expect((await upload()).attachment.type).toBe(type);
});

test('a picture may have 10 MiB, a document 25', async () => {
  const world = await openWorld();
  // Only the claimed size counts at this step, so no large file is needed.
  const prepare = (type: string, size: number) =>
    write(world, 'prepareUpload', { name: 'file', type, size }, 'id');
  // 10 MiB are 10 * 1024 * 1024 = 10,485,760 bytes. Exactly that much is allowed, one byte more
  // isn't.
  await expect(prepare('image/jpeg', 10_485_761)).rejects.toThrow('FILE_TOO_LARGE');
  await prepare('image/jpeg', 10_485_760);
  await prepare('application/pdf', 20_000_000);
  await expect(prepare('application/pdf', 26_214_401)).rejects.toThrow('FILE_TOO_LARGE');
});

test('the demo salon has what is worth a look', async () => {
  const world = await openWorld();
  const { cases } = await world.control('seed');
  const at = (name: string) => read(world, cases[name].conversationId);
  const led = await at('a conversation led by the receptionist');
  // Its last line from the client has an answer, so nothing is unread.
  expect(led).toMatchObject({ receptionistStatus: 'LEADING', isUnread: false });
  expect(await at('an escalated conversation')).toMatchObject({
    receptionistStatus: 'PAUSED',
    isUnread: true,
  });
  expect((await at('a conversation with an unsafe link')).messages.edges[0].node.isUnsafe).toBe(true);
  expect((await at('a long conversation')).messages.hasPreviousPage).toBe(true);

  const { data } = await world.query(`{
    open: CustomerConnect_conversations(status: OPEN, first: 100) { edges { node { id isUnread lastMessageAt } } }
    closed: CustomerConnect_conversations(status: CLOSED, first: 100) { edges { node { id } } }
    CustomerConnect_unreadConversationsCount
  }`);
  const open = data.open.edges.map(({ node }: any) => node);
  // 49 open and 11 closed conversations, so 100 per page is enough to see them all.
  expect(open.length + data.closed.edges.length).toBe(60);
  expect(open.filter(({ isUnread }: any) => isUnread)).toHaveLength(
    data.CustomerConnect_unreadConversationsCount,
  );
  // The list must already come with the latest message first; sorting it again changes nothing.
  expect(
    open.toSorted((a: any, b: any) => Date.parse(b.lastMessageAt) - Date.parse(a.lastMessageAt)),
  ).toEqual(open);

  // An answer from the team silences the receptionist.
  expect((await send(world, { conversationId: led.id })).conversation.receptionistStatus).toBe('PAUSED');
  // The time slots had been the last message, and the team's answer now comes after them.
  expect(textsOf(await read(world, led.id)).at(-1)).toBe('Hello');
});
