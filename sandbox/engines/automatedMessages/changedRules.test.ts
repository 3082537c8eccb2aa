// A rule changes on a Thursday before noon, with one client before, one between and one after the old and the new rule.
import { expect, test } from 'vitest';
import type { Client } from '#sandbox/model/clients.ts';
import type { LoyaltySettings } from '#sandbox/model/loyalty.ts';
import { World } from '#sandbox/world/World.ts';
import type { TriggerSettings, ClientNotificationType } from '#src/communication/wire.ts';
import { thankForVisit } from './afterVisit.ts';
import { keepReminding } from '#sandbox/engines/reminders/everyMinute.ts';
import { changeMessage } from './settings.ts';
import { changeExpiry } from '#sandbox/engines/loyalty/loyaltyExpiry.ts';
import { keepExpiring } from '#sandbox/engines/loyalty/everyMinute.ts';
import { liftedBy, tierOf, writePoints } from '#sandbox/engines/loyalty/loyalty.ts';
import { pointsOf } from '#sandbox/engines/prices/ledgers.ts';
import { writerOf } from '#sandbox/world/author.ts';

const THURSDAY = '2026-03-19T11:00:00Z';

/**
 * Given to the messages that can carry a deal, so that each of them should also bring the client
 * one reward.
 */
const DEAL = {
  discountType: 'percentage',
  discountValue: '20',
  allServices: true,
  includedServicePricingLevelIds: [],
  includedPackageIds: [],
} as const;

/**
 * Opens a world at the given moment, with helpers that copy existing records of business 5 and
 * replace only what a test depends on. Clients can be reached by email alone, and have no birthday
 * unless the test names one.
 */
function openSalon(since: string) {
  const world = new World('changed rules');
  world.clock.set(Temporal.Instant.from(since));
  const { tables } = world;
  const everyone = { email: true, sms: false, whatsapp: false };
  const addClient = (id: string, known: Partial<Client> = {}) =>
    tables.clients.add({
      ...tables.clients.need('5000100'),
      id,
      email: `${id}@example.com`,
      birthday: null,
      notifications: everyone,
      marketingConsent: everyone,
      ...known,
    });
  const model = tables.appointments.find(
    ({ businessId, clientId }) => businessId === '5' && clientId !== null,
  )!;
  const [booking] = tables.bookingsOf(model.id);
  let count = 0;
  // The visit and its single booking share an id. Each visit starts at noon (12 * 3600 seconds),
  // which decides on which side of the Thursday change a reminder falls.
  function addVisit(clientId: string, date: string, status: 'CONFIRMED' | 'COMPLETED') {
    const id = `visit-${++count}`;
    // Earlier than every visit in these tests, the first of which is on 22 December 2025.
    const createdAt = '2025-11-01T09:00:00Z';
    const own = { id, clientId, status, createdAt, seriesId: null, purchaseOrderId: undefined };
    tables.bookings.add({ ...booking!, id, appointmentId: id, date, startInSeconds: 12 * 3600 });
    return tables.appointments.add({ ...model, ...own });
  }
  const goTo = (at: string) => world.clock.set(Temporal.Instant.from(at));
  return { world, tables, addClient, addVisit, goTo };
}

/**
 * Visits, birthdays and the inner lists of heard are matched by position: index 0 is the first
 * client in each.
 */
interface Case {
  type: ClientNotificationType;
  /** The two rules, and how many messages the three clients get if the first one is replaced by the other, and back. */
  rules: readonly [TriggerSettings, TriggerSettings];
  heard: readonly [number[], number[]];
  visits?: readonly string[];
  birthdays?: readonly (readonly [number, number])[];
}

/**
 * On Thursday the moments under one rule may have passed while those under the other are still to
 * come. Noon visits on 20, 21 and 25 March are due for a reminder on 19, 20 and 24 March with one
 * day's notice, but on 17, 18 and 22 March with three. Birthdays on 19 and 23 March and 2 April
 * are due on 12, 16 and 26 March with seven days' notice. Everybody must still hear exactly once,
 * whichever rule comes first.
 */
const CASES: Case[] = [
  {
    type: 'REMINDER_1',
    rules: [{ reminderOffsetInSeconds: '86400' }, { reminderOffsetInSeconds: '259200' }],
    visits: ['2026-03-20', '2026-03-21', '2026-03-25'],
    heard: [
      [1, 1, 1],
      [1, 1, 1],
    ],
  },
  {
    type: 'BIRTHDAY',
    rules: [{ daysBeforeBirthday: '7' }, { daysBeforeBirthday: '0' }],
    birthdays: [
      [19, 3],
      [23, 3],
      [2, 4],
    ],
    heard: [
      [1, 1, 1],
      [1, 1, 1],
    ],
  },
  {
    type: 'LAPSED_CLIENTS',
    rules: [{ weeksSinceLastAppointment: '8' }, { weeksSinceLastAppointment: '12' }],
    visits: ['2025-12-22', '2026-01-15', '2026-02-19'],
    heard: [
      // The first client heard before the test begins.
      [0, 1, 1],
      [1, 0, 1],
    ],
  },
];

// Each case runs twice, once from the first rule to the second and once the other way round, with
// its own expected counts.
test.each(
  CASES.flatMap(({ rules: [first, second], heard, ...rest }) => [
    { ...rest, from: first, to: second, heard: heard[0] },
    { ...rest, from: second, to: first, heard: heard[1] },
  ]),
)('$type: from $from to $to', ({ type, from, to, visits = [], birthdays = [], heard }) => {
  // Ten days before the change, so that the first rule has time to send messages of its own.
  const { world, tables, addClient, addVisit, goTo } = openSalon('2026-03-09T11:00:00Z');
  const clients = heard.map((_, index) => {
    const [day, month] = birthdays[index] ?? [];
    const birthday = day && month ? { day, month, year: null } : null;
    const { id } = addClient(`client-${index}`, { birthday });
    const visit = visits[index];
    // ISO dates sort as text in the order of time, so comparing the strings is enough. Visits
    // before the Thursday are over, the others still to come.
    if (visit) addVisit(id, visit, visit < '2026-03-19' ? 'COMPLETED' : 'CONFIRMED');
    return id;
  });
  const deal = type === 'REMINDER_1' ? null : DEAL;
  tables.clientMessages.all();
  changeMessage(world, '5', type, { ...from, deal, status: 'ENABLED' });
  keepReminding(world);
  goTo('2026-03-10T11:00:00Z');
  goTo(THURSDAY);
  // Only the timing is replaced. The deal and the status set above must stay, as the expected
  // messages and rewards rely on them.
  changeMessage(world, '5', type, to);
  // The lapsed clients need the late stops. Eight and twelve weeks after 15 January are 12 March
  // and 9 April: going from 8 to 12 the client has already heard, and going from 12 to 8 the
  // moment has passed, so nothing comes. For the visit of 19 February the moments are 16 April and
  // 14 May, both before the last stop.
  for (const at of [
    '2026-03-19T11:02:00Z',
    '2026-03-20T11:00:00Z',
    '2026-03-25T09:00:00Z',
    '2026-04-10T11:00:00Z',
    '2026-05-20T11:00:00Z',
  ])
    goTo(at);
  const messages = clients.map((id) =>
    tables.clientMessagesOf(id).filter((message) => message.type === type),
  );
  expect(messages.map(({ length }) => length)).toEqual(heard);
  // Counts of rewards equal to those of messages show that no deal is given twice or without its
  // message.
  if (deal) expect(clients.map((id) => tables.rewardsOfClient(id).length)).toEqual(heard);
});

test('who comes tomorrow isn’t reminded twice when a reminder three days before is switched on', () => {
  const { world, tables, addClient, addVisit, goTo } = openSalon(THURSDAY);
  const clients = ['2026-03-20', '2026-03-22'].map((date, index) => {
    const { id } = addClient(`client-${index}`);
    addVisit(id, date, 'CONFIRMED');
    return id;
  });
  // The job has to be running before the clock moves on, since nothing else in the test sends the
  // reminders.
  keepReminding(world);
  changeMessage(world, '5', 'REMINDER_2', { status: 'ENABLED' });
  // A clock that has passed a visit reminds nobody of it.
  addVisit(addClient('past').id, '2026-03-21', 'CONFIRMED');
  // Three days before the first visit was 17 March, already past, so that client gets only the
  // reminder of the day before. For the visit of 22 March both moments, noon on 19 and on 21
  // March, lie ahead.
  for (const at of ['2026-03-20T09:00:00Z', '2026-03-22T09:00:00Z']) goTo(at);
  const reminders = clients.map((id) => tables.clientMessagesOf(id).map(({ type }) => type));
  expect(reminders).toEqual([['REMINDER_1'], ['REMINDER_2', 'REMINDER_1']]);
});

test.each([
  ['5', '10', [['10'], ['5', '10'], ['5']]],
  ['10', '5', [['5'], [], ['10']]],
])('a message for %s visits is changed to %s', (from, to, heard) => {
  const { world, tables, addClient, addVisit } = openSalon(THURSDAY);
  changeMessage(world, '5', 'MILESTONE_1', { numberOfAppointments: from, status: 'ENABLED' });
  const clients = [0, 1, 2].map((index) => addClient(`client-${index}`).id);
  // Every visit is paid in a sale of its own, so the count grows by one and meets each number
  // exactly. The sale has only the fields this path needs, and the cast lets it stand for a whole
  // one.
  function visit(clientId: string, times: number) {
    for (let time = 0; time < times; time++) {
      const { id, businessId, locationId } = addVisit(clientId, '2026-03-18', 'COMPLETED');
      const sale = { businessId, locationId, tips: [], appointmentIds: [id] };
      thankForVisit(world, sale as never);
    }
  }
  for (const [index, clientId] of clients.entries()) visit(clientId, [3, 7, 12][index]!);
  changeMessage(world, '5', 'MILESTONE_1', { numberOfAppointments: to });
  // The clients go from 3, 7 and 12 visits to 12, 16 and 21. Changing 5 to 10, the first passes
  // only 10 under the new rule, the second passes each number while it applies, and the third is
  // beyond 10 already. Changing 10 to 5, the second is past 5 without having reached 10, and so
  // hears nothing.
  for (const clientId of clients) visit(clientId, 9);
  const numbers = clients.map((id) =>
    tables
      .clientMessagesOf(id)
      .filter(({ type }) => type === 'MILESTONE_1')
      .flatMap(({ occasions = [] }) => occasions),
  );
  expect(numbers).toEqual(heard);
});

test.each([
  ['TWELVE_MONTHS', 'SIX_MONTHS', [0, 100, 100], [0, 0, 100]],
  ['SIX_MONTHS', 'TWELVE_MONTHS', [0, 100, 100], [0, 0, 100]],
  ['NEVER', 'SIX_MONTHS', [100, 100, 100], [100, 100, 100]],
] as const)('points that expire after %s, changed to %s', (from, to, nextDay, later) => {
  const { world, tables, addClient, goTo } = openSalon(THURSDAY);
  const program = tables.loyaltySettings.change('5', { pointsExpiry: from });
  const clients = ['2025-03-01', '2025-09-25', '2026-03-01'].map((date, index) => {
    const { id: clientId } = addClient(`client-${index}`);
    const line = { businessId: '5', clientId, points: 100, reason: 'adjustment', sourceId: null } as const;
    // The writer's time is replaced, so the points are dated before the world's present and have
    // different ages at the change.
    writePoints({ ...writerOf(world), now: `${date}T09:00:00Z` }, line);
    return clientId;
  });
  const points = () => clients.map((id) => pointsOf(tables, id));
  // Works from the settings it is given, so each change must receive the result of the one before
  // it.
  const change = (current: LoyaltySettings, period: typeof from | typeof to) =>
    tables.loyaltySettings.change('5', changeExpiry(current, period, world.clock.now().toString()));
  keepExpiring(world);
  const changed = change(program, to);
  goTo('2026-03-20T09:00:00Z');
  expect(points()).toEqual(nextDay);
  // Setting it back doesn't take anything away, either.
  change(change(changed, from), to);
  // Points already earned keep the longer of the two periods. Those of 25 September 2025 are gone
  // after twelve months, while those of 1 March 2026 are still there, though six months ended on 1
  // September.
  goTo('2026-09-28T09:00:00Z');
  expect(points()).toEqual(later);
});

test.each([
  [250, 200, 'after the change'],
  [200, 250, 'before it'],
])('Gold from %i points on, changed to %i, gives its reward and message once', (from, to, when) => {
  const { world, tables, addClient } = openSalon(THURSDAY);
  const writer = writerOf(world);
  const gold = tables.tierDefinitions.find(({ businessId, name }) => businessId === '5' && name === 'Gold')!;
  const template = tables.rewardTemplates.find(({ businessId }) => businessId === '5')!;
  tables.tierDefinitions.change(gold.id, { goal: from, rewardTemplateIds: [template.id] });
  changeMessage(world, '5', 'LOYALTY_TIER_REACHED', { status: 'ENABLED' });
  const clients = [190, 220, 260].map((points, index) => {
    const { id: clientId } = addClient(`client-${index}`);
    writePoints(writer, { businessId: '5', clientId, points, reason: 'adjustment', sourceId: null });
    return clientId;
  });
  const received = () =>
    clients.map((id) => {
      // Looks only for messages about Gold, as other tiers may send their own.
      const told = tables.clientMessagesOf(id).filter(({ occasions }) => occasions?.includes(gold.id));
      expect(told.length).toBe(tables.rewardsOfClient(id).length);
      return told.length;
    });
  const changeGoal = (goal: number) => {
    const tier = { ...tables.tierDefinitions.need(gold.id), goal };
    // Who is lifted is worked out while the table still holds the old goal. The congratulations
    // run only once the new goal is in place.
    const lifted = liftedBy(writer, '5', { tier });
    tables.tierDefinitions.change(gold.id, tier);
    for (const congratulate of lifted) congratulate();
  };
  expect(received()).toEqual([0, when === 'before it' ? 1 : 0, 1]);
  // Going there, back and there again lets the client with 220 points cross the goal more than
  // once. They must still be told once, while 190 points never suffice and 260 always do.
  for (const goal of [to, from, to]) changeGoal(goal);
  expect(received()).toEqual([0, 1, 1]);
});

test('whoever reaches a tier again gets no second reward, and none is promised', () => {
  const { world, tables, addClient } = openSalon(THURSDAY);
  const gold = tables.tierDefinitions.find(({ businessId, name }) => businessId === '5' && name === 'Gold')!;
  const template = tables.rewardTemplates.find(({ businessId }) => businessId === '5')!;
  tables.tierDefinitions.change(gold.id, { rewardTemplateIds: [template.id] });
  tables.loyaltySettings.change('5', { tierValidity: 'TWELVE_MONTHS' });
  changeMessage(world, '5', 'LOYALTY_TIER_REACHED', { status: 'ENABLED' });
  const client = addClient('client-0');
  const earn = () => {
    const line = { businessId: '5', clientId: client.id, points: 260, sourceId: null };
    writePoints(writerOf(world), { ...line, reason: 'adjustment' });
    return tables.clientMessagesOf(client.id).at(-1)!.content;
  };
  expect(earn()).toContain('Enjoy your rewards!');
  // Fourteen months later, so the tier's validity of twelve months has run out.
  world.clock.set(Temporal.Instant.from('2027-05-19T11:00:00Z'));
  // Having no tier at all passes as well, hence the optional access.
  expect(tierOf(tables, client, world.clock.now().toString())?.name).not.toBe('Gold');
  // The second time the text must not promise rewards, because the count below stays at one.
  expect(earn()).toContain('Thank you for coming back.');
  expect(tables.rewardsOfClient(client.id)).toHaveLength(1);
});
