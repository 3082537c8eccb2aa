/*
 * Runs receptionists end to end in a sandbox world: tests set them up through GraphQL mutations,
 * let callers speak through the world's controls, and check the outcome, transcript and stored
 * rows. Each test opens a world of its own, so none relies on another's data. Within a test the
 * order matters, because later calls build on what earlier ones booked, taught or used up.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

type World = Awaited<ReturnType<typeof openWorld>>;

/**
 * Asked for by both setUp requests, whose answers are compared whole.
 */
const AGENT = 'id name phoneNumber { phoneNumberE164 } externalAgentId greetingText escalationLoopDetectedAt';
/**
 * A transfer setting that never puts anybody through, so asking for a person ends in a call back.
 */
const own = { clientNumberType: 'AGENT_NUMBER', escalationSchedule: 'NEVER' };
/**
 * Cancelling is switched off here, on which the test of what it may do relies.
 */
const SKILLS = {
  canReschedule: true,
  canCancel: false,
  canAddToWaitlist: true,
  canAddressClientsByName: true,
};

/**
 * The operation's name also gives the input type: "setUp" becomes Receptionist_setUp with
 * Receptionist_SetUpInput. The result is aliased to `answer`, so one return serves every mutation.
 */
async function write(world: World, name: string, input: object, fields: string) {
  const type = `Receptionist_${name[0]!.toUpperCase()}${name.slice(1)}Input`;
  const { data, errors } = await world.query(
    `mutation ($input: ${type}!) { answer: Receptionist_${name}(input: $input) { ${fields} } }`,
    undefined,
    { input },
  );
  // Throws the error's code where there is one, so that a test can expect a refusal such as
  // SAME_NUMBER.
  if (errors) throw new Error(errors[0].extensions?.code ?? errors[0].message);
  return data.answer;
}

/** One at Shoreditch, and one at Richmond. */
async function setUp(world: World, transfers: object[] = [own, own]) {
  // Locations, names, voices and transfers are matched by position: index 0 is Jenny at Shoreditch
  // with the first transfer.
  const agents = ['5000002', '5000003'].map((locationId, index) => ({
    locationId,
    name: ['Jenny', 'Ben'][index],
    externalVoiceId: ['voice-jenny', 'voice-ben'][index],
    avatar: 'dawn',
    greetingText: 'Hello *-clientFirstName-*,\n\nI am  -agentName-',
    transfer: transfers[index],
  }));
  const input = { idempotencyKey: 'once', enabledChannels: 'VOICE_AND_CHAT', skills: SKILLS, agents };
  const answer = await write(world, 'setUp', input, `agents { ${AGENT} }`);
  // The same key and input again must give the same agents, ids included, and not a second pair.
  expect(await write(world, 'setUp', input, `agents { ${AGENT} }`)).toEqual(answer);
  // The returned agents were read before these five seconds passed, so a test that needs later
  // state has to query again.
  await world.control('clock', { advance: 'PT5S' });
  return answer.agents;
}

/**
 * Gives no number, unlike the tests that care who is calling. Each further argument is one more
 * line of the caller.
 */
const call = (world: World, ...says: string[]) =>
  world.control('receptionist-call', { location: 'Shoreditch', says });

test('a caller is booked, and nobody answers while the receptionist is paused', async () => {
  const world = await openWorld();
  await setUp(world);
  const booked = await call(world, 'Hello, I’d like a Cut and finish');
  expect(booked).toMatchObject({ answeredBy: 'receptionist', outcome: 'BOOKED' });
  expect(booked.transcript.at(-1).text).toMatch(/^You’re booked/);

  await write(world, 'pauseReceptionist', {}, 'addOnStatus { status }');
  // toEqual, not toMatchObject: a call that the team answers has no outcome or transcript.
  expect(await call(world, 'Hello')).toEqual({ answeredBy: 'team' });
});

test('what was booked stays the outcome when somebody has to call back, too', async () => {
  const world = await openWorld();
  await setUp(world);
  // The second line finds nobody, as the transfer schedule is NEVER. It sets isCallBackDue but
  // must not turn BOOKED into MISSED.
  const said = ['Hello, I’d like a Cut and finish', 'Can I speak to somebody?'];
  expect(await call(world, ...said)).toMatchObject({ outcome: 'BOOKED', isCallBackDue: true });
});

test('who only asks leaves no record, and who books becomes a client', async () => {
  const world = await openWorld();
  await setUp(world);
  const callWith = (says: string) =>
    world.control('receptionist-call', { location: 'Shoreditch', number: '+441614960123', says: [says] });
  // A question alone must not create a client for an unknown number.
  expect(await callWith('Until when are you open?')).toMatchObject({ outcome: 'ANSWERED', clientId: null });
  const { clientId, outcome } = await callWith('I’d like a Cut and finish');
  expect([outcome, clientId]).toEqual(['BOOKED', expect.any(String)]);
  // The same question as at first now finds the client whom the booking made, by the number alone.
  expect(await callWith('Until when are you open?')).toMatchObject({ clientId });
});

test('a call or a text from a client’s phone is hers, though somebody else has typed her number online', async () => {
  const world = await openWorld();
  await setUp(world);
  const mobileNumber = '+44 7700 900555';
  // This client is the older of the two, so picking the earliest one with the number would give
  // the wrong person.
  const typed = { mobileNumber, typedNumber: mobileNumber, createdAt: '2025-01-01T09:00:00Z' };
  await world.control('rows/clients/5000002', typed);
  const since = '2026-01-01T09:00:00Z';
  await world.control('rows/clients/5000003', { mobileNumber, firstName: 'Hannah', createdAt: since });
  const says = ['I’d like a Cut and finish'];
  const called = await world.control('receptionist-call', {
    location: 'Shoreditch',
    number: mobileNumber,
    says,
  });
  expect(called).toMatchObject({ outcome: 'BOOKED', clientId: '5000003' });
  // The greeting names the caller, so the right client is known before she says anything.
  expect(called.transcript[0].text).toContain('Hannah');
  await world.control('client-text', { number: mobileNumber, text: 'My scalp is itching.' });
  const rows = (name: string): Promise<{ id: string; clientId: string; unreadCount: number }[]> =>
    world.control(`rows/${name}`);
  const conversations = (await rows('conversations')).filter(({ clientId }) => clientId === '5000003');
  // Matching a list of one also demands that she has a single conversation.
  expect(conversations).toMatchObject([{ unreadCount: 1 }]);
});

test.each([
  ['a client', '+447700900007'],
  ['somebody new', '+441614960123'],
])(
  'when %s asks for a person in the evening, the call is unread among the messages until somebody closes it',
  async (_, number) => {
    // Half past ten at night in London, when the OPENING_HOURS schedule puts nobody through.
    const world = await openWorld('2026-03-19T22:30:00Z');
    const transfer = { ...own, escalationSchedule: 'OPENING_HOURS', escalationPhoneNumber: '+442079460199' };
    await setUp(world, [transfer, own]);
    // Somebody new gets a client id here too, though nothing is booked: the conversation read
    // below is found by it.
    const { clientId, isCallBackDue } = await world.control('receptionist-call', {
      location: 'Shoreditch',
      number,
      says: ['Can I speak to somebody about my color?'],
    });
    expect(isCallBackDue).toBe(true);

    await world.control('session', { person: 'manager' });
    // Reads the conversation and the unread count in one query, so that both can be compared
    // before and after closing.
    const read = async () => {
      const fields = 'id isUnread status messages(first: 1) { edges { node { body { text } } } }';
      const { data } = await world.query(
        `{ CustomerConnect_conversationByCustomer(customerId: "${clientId}") { ${fields} } count: CustomerConnect_unreadConversationsCount }`,
      );
      return { ...data.CustomerConnect_conversationByCustomer, count: data.count };
    };
    const { id, isUnread, messages, count } = await read();
    expect(isUnread).toBe(true);
    expect(messages.edges[0].node.body.text).toBe(
      'Called Shoreditch. Please call back: “Can I speak to somebody about my color?”',
    );
    await world.query(`mutation {
      CustomerConnect_changeConversationStatus(input: { id: "${id}", status: CLOSED }) { conversation { id } }
    }`);
    // Compared with the earlier count, as other conversations may be unread as well.
    expect(await read()).toMatchObject({ status: 'CLOSED', count: count - 1 });
  },
);

test('it keeps to the notice that the salon asks for online', async () => {
  const world = await openWorld();
  await setUp(world);
  // Fourteen days in seconds, 1,209,600, which moves the first time on offer into April.
  const attributes = { advanceNoticeTimeInSeconds: 14 * 24 * 3600 };
  await world.ask('/api/online-booking-settings', { method: 'PATCH', body: { data: { attributes } } });
  const { outcome, transcript } = await call(world, 'Hello, I’d like a Cut and finish');
  expect(outcome).toBe('BOOKED');
  expect(transcript.at(-1).text).toContain(' April at ');
});

test('it does only what it may, and answers what it was taught', async () => {
  const world = await openWorld();
  await setUp(world);
  await call(world, 'Hello, I’d like a Cut and finish');
  // MISSED because SKILLS has canCancel false.
  expect(await call(world, 'I want to cancel my appointment')).toMatchObject({ outcome: 'MISSED' });
  await write(
    world,
    'saveQuestion',
    { question: 'Do you have parking available?', answer: 'Behind the house.' },
    'questions { id }',
  );
  // Differs from the taught question on purpose. Of that question, "parking" and "available" count
  // as words, and both are said here: a share of 2 / 2, above the 0.6 that `taught` asks for.
  const { transcript } = await call(world, 'Is there any parking available near you?');
  expect(transcript.at(-1).text).toBe('Behind the house.');
});

test('a transfer that comes back is noticed, until it leads elsewhere', async () => {
  const world = await openWorld();
  const forwarded = {
    clientNumberType: 'EXISTING_NUMBER',
    existingBusinessPhoneNumber: '020 7946 0123',
    escalationSchedule: 'ALWAYS',
    escalationPhoneNumber: '+44 20 7946 0124',
  };
  // The same number as '020 7946 0123', written differently, so numbers have to be compared in one
  // form. The refused setup doesn't use up its key: the next one sends the same key with other
  // transfers.
  await expect(
    setUp(world, [{ ...forwarded, escalationPhoneNumber: '+44 (0)20 7946 0123' }, own]),
  ).rejects.toThrow('SAME_NUMBER');
  // The first receptionist transfers to the number ending in 0124, which is the second one's
  // existing business number. A caller put through there would reach a receptionist again.
  const [agent] = await setUp(world, [
    forwarded,
    { ...forwarded, existingBusinessPhoneNumber: '+442079460124', escalationPhoneNumber: '+442079460125' },
  ]);
  const isLooping = async () => {
    const { data } = await world.query(`{ Receptionist_agents { id escalationLoopDetectedAt } }`);
    return data.Receptionist_agents.some((one: any) => one.id === agent.id && one.escalationLoopDetectedAt);
  };
  // The caller isn't left in the loop: nobody is noted as reached, and a call back is due.
  expect(await call(world, 'Can I speak to somebody?')).toMatchObject({
    isCallBackDue: true,
    transferredTo: null,
  });
  expect(await isLooping()).toBe(true);
  // A number that belongs to neither receptionist, so saving it clears the detected loop.
  const transfer = { ...forwarded, escalationPhoneNumber: '+442079460126' };
  await write(
    world,
    'updateCallTransfers',
    { transfers: [{ agentId: agent.id, transfer }] },
    'agents { id }',
  );
  expect(await isLooping()).toBe(false);
});

test('once the month is used up the messaging balance pays, and then the team answers', async () => {
  const world = await openWorld();
  await setUp(world);
  const left = async () => {
    const fields = 'balance { minutesLeft accountBalance paidMinutes }';
    const { data } = await world.query(`{ Receptionist_usage(days: 1) { ${fields} } }`);
    return data.Receptionist_usage.balance;
  };
  await world.control('message-balance', { texts: 3 });
  // With no minutes left in the month, the balance set above is all that can pay, and it covers
  // one minute.
  await world.control('world', { receptionistBalance: { minutes: 0 } });
  expect(await left()).toMatchObject({ minutesLeft: 0, paidMinutes: 1 });
  // This call uses up the paid minute, so the same call below goes to the team.
  expect(await call(world, 'Hello')).toMatchObject({ answeredBy: 'receptionist' });
  expect(await left()).toMatchObject({ paidMinutes: 0, accountBalance: '0' });
  expect(await call(world, 'Hello')).toEqual({ answeredBy: 'team' });
  // The manager has the settings, and nothing to do with billing.
  await world.control('session', { person: 'manager' });
  // Null, not '0': the manager isn't shown the balance, but still sees how many minutes it pays
  // for.
  expect(await left()).toMatchObject({ paidMinutes: 0, accountBalance: null });
});
