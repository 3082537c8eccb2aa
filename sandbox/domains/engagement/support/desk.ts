// The platform's help desk. Somebody can sit down at it, at /support-desk; until then the sandbox plays the specialist.
import { randomUUID } from 'node:crypto';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { World } from '#sandbox/world/World.ts';
import { SUPPORT_CHAT_LIMITS } from '#src/engagement/wire.ts';
import type { SupportConversation } from './model.ts';

/**
 * The first one is the specialist whom the sandbox plays, and the name used when somebody joins
 * without giving one.
 */
export const AGENTS = ['Maya Lindqvist', 'Oliver Grant', 'Ines Moreau'];

/**
 * All of these are in milliseconds. This one is also the pause between two looks at a desk that is
 * staffed.
 */
const JOINS_AFTER = 3000;
const ANSWERS_AFTER = 1500;
const ENDS_AFTER = 4000;
const PATIENCE = 10 * 60_000;
const CODE_HOLDS = 10 * 60_000;
const TOKEN_HOLDS = 60 * 60_000;
/** How long the desk counts as staffed after its page last asked, which it does more often than that. */
const SEAT_KEPT = 30_000;

/**
 * When the desk’s page last asked, by real time and not by the world’s clock. The weak map lets an
 * entry go together with its world.
 */
const seats = new WeakMap<World, number>();
export const sitDown = (world: World) => void seats.set(world, Date.now());
/**
 * A world whose desk nobody has sat down at gives an infinite difference, and so counts as
 * unstaffed.
 */
const isManned = (world: World) => Date.now() - (seats.get(world) ?? -Infinity) < SEAT_KEPT;

export const isDeskClosed = ({ outside }: World) => Boolean(outside.isSupportClosed);

const isOver = ({ status }: SupportConversation) =>
  status === 'ended' || status === 'timedOut' || status === 'outOfHours';

/**
 * Publishes after the change, even if nothing changed: this is what wakes the chat’s waiting state
 * requests, which then read the table again.
 */
function changeConversation(world: World, id: string, changes: Partial<SupportConversation>) {
  const conversation = world.tables.supportConversations.change(id, changes);
  world.publish({ table: 'supportConversations', businessId: conversation.businessId, ids: [id] });
  return conversation;
}

/**
 * Takes a waiting conversation, and refuses any other, so two specialists can’t both join. The
 * status has to be active before the greeting, because writeMessage refuses to write otherwise.
 */
export function joinConversation(world: World, id: string, agentName: string, isPlayed = false) {
  const conversation = world.tables.supportConversations.need(id);
  if (conversation.status !== 'waiting') throw new Refusal(422, 'Nobody is waiting there.');
  changeConversation(world, id, { status: 'active', agentName, isPlayed });
  // Somebody at the desk writes their own greeting.
  if (!isPlayed) return;
  const { firstName } = world.tables.accounts.need(conversation.accountId);
  writeMessage(world, id, { isOwn: false, text: `Hi ${firstName}, this is ${agentName}. How can I help?` });
}

/**
 * Puts the person back in the queue and starts the wait again, so another specialist can join, or
 * the sandbox once the desk is unstaffed.
 */
export function leaveConversation(world: World, id: string) {
  const { status } = world.tables.supportConversations.need(id);
  if (status !== 'active') throw new Refusal(422, 'There’s no conversation to leave.');
  changeConversation(world, id, { status: 'waiting', agentName: null, isPlayed: false });
  awaitAgent(world, id);
}

/**
 * Does nothing if the conversation is over already, so a timed-out one keeps its status.
 */
export function endConversation(world: World, id: string) {
  const { tables } = world;
  const conversation = tables.supportConversations.need(id);
  if (!isOver(conversation)) changeConversation(world, id, { status: 'ended' });
}

/** A specialist joins, or the person is told after a while that none is free. */
export function awaitAgent(world: World, id: string) {
  const { clock, tables } = world;
  // Reads the table each time, because the timers below fire when the conversation may long have
  // been joined or ended.
  const isWaiting = () => tables.supportConversations.get(id)?.status === 'waiting';
  // Looks again every 3 seconds for as long as the desk is staffed and the person waits. Once the
  // page has been silent for 30 seconds, the next look lets the sandbox join.
  const lookIn = () =>
    clock.after(JOINS_AFTER, () => {
      if (!isWaiting()) return;
      // The person at the desk may leave without having joined.
      if (isManned(world)) lookIn();
      else joinConversation(world, id, AGENTS[0]!, true);
    });
  lookIn();
  // Matters when the desk is staffed but nobody joins, since the sandbox would have stepped in
  // long before.
  clock.after(PATIENCE, () => {
    if (isWaiting()) changeConversation(world, id, { status: 'timedOut' });
  });
}

const FAREWELL = 'You’re welcome! Have a good day.';

const ANSWERS: readonly [about: RegExp, answer: string][] = [
  [
    /refund|void/i,
    'To refund a sale, open it from Sales and choose Refund. The money goes back to the original payment method.',
  ],
  [/deposit|cancel|no.?show/i, 'Deposits and cancellation fees are in Settings, under Payment policy.'],
  [
    /colou?r|calendar/i,
    'Use the buttons at the top of the calendar to change what it shows. You’ll find colors in Settings.',
  ],
  [/thank|bye/i, FAREWELL],
];

const answerTo = (text: string) =>
  ANSWERS.find(([about]) => about.test(text))?.[1] ??
  'Thanks, I’m looking into it. Which page does that happen on?';

interface Writing {
  id?: string;
  isOwn: boolean;
  text: string;
}

/**
 * Writes for either side, and only in an active conversation. In a played one, a message from the
 * person also sets off an answer.
 */
export function writeMessage(
  world: World,
  conversationId: string,
  { id = randomUUID(), isOwn, text }: Writing,
) {
  const { tables, clock } = world;
  const conversation = tables.supportConversations.need(conversationId);
  if (conversation.status !== 'active') throw new Refusal(422, 'This conversation has ended.');
  // Too long a text is cut, not refused. Trimming comes first, so spaces at the start don’t use up
  // the length.
  const written = text.trim().slice(0, SUPPORT_CHAT_LIMITS.TEXT_LENGTH);
  if (!written) throw new Refusal(422, 'Write a message first.');
  // A message sent twice with the same id is accepted quietly, without a second copy or a second
  // answer.
  if (tables.supportMessages.get(id)) return;
  const { firstName } = tables.accounts.need(conversation.accountId);
  tables.supportMessages.add({
    id,
    conversationId,
    isOwn,
    sender: isOwn ? firstName : (conversation.agentName ?? ''),
    text: written,
    createdAt: clock.now().toString(),
  });
  // Changes nothing, but publishes, so that the chat learns of the new message.
  changeConversation(world, conversationId, {});
  // Only the person’s messages are answered. Otherwise the played specialist would go on answering
  // itself.
  if (!isOwn || !conversation.isPlayed) return;
  clock.after(ANSWERS_AFTER, () => {
    // Looks again, because the conversation may have ended while the answer was pending.
    const now = tables.supportConversations.get(conversationId);
    if (now?.status === 'active' && now.isPlayed) answer(world, conversationId, answerTo(written));
  });
}

/** The talk is over after a farewell, unless the person writes on. */
function answer(world: World, conversationId: string, text: string) {
  // Chosen here and not in writeMessage, to recognize the farewell later. If it’s still the last
  // message after 4 seconds, the conversation ends; if the person has written meanwhile, it goes
  // on.
  const id = randomUUID();
  writeMessage(world, conversationId, { id, isOwn: false, text });
  if (text !== FAREWELL) return;
  world.clock.after(ENDS_AFTER, () => {
    if (world.tables.supportMessagesIn(conversationId).at(-1)?.id === id)
      endConversation(world, conversationId);
  });
}

/** The person's running conversation with the desk, about the business that they work in. */
export const runningConversation = ({ tables, person, workspace }: Visit) =>
  tables.supportConversations.find(
    (one) => one.accountId === person.id && one.businessId === workspace.id && !isOver(one),
  );

/**
 * Returns the running conversation if there is one, so starting twice doesn’t open two. One begun
 * while the desk is closed is over from the start, and the next attempt makes a new one.
 */
export function startConversation(visit: Visit): SupportConversation {
  const { world, tables, person, workspace } = visit;
  const running = runningConversation(visit);
  if (running) return running;
  const conversation = tables.supportConversations.add({
    id: randomUUID(),
    businessId: workspace.id,
    accountId: person.id,
    status: isDeskClosed(world) ? 'outOfHours' : 'waiting',
    agentName: null,
    isPlayed: false,
    startedAt: world.clock.now().toString(),
  });
  world.publish({ table: 'supportConversations', businessId: workspace.id, ids: [conversation.id] });
  if (conversation.status === 'waiting') awaitAgent(world, conversation.id);
  return conversation;
}

/**
 * Each call adds another token, good for an hour, and leaves earlier ones alone. The row’s id is
 * the token itself.
 */
export const giveChatToken = ({ tables, clock }: World, conversationId: string) =>
  tables.supportTokens.add({
    id: randomUUID(),
    conversationId,
    expiresAt: clock.milliseconds + TOKEN_HOLDS,
  }).id;

/** The person's current code, unless it has expired. */
export const codeOf = ({ tables, world, employee }: Visit) =>
  tables.supportCodes.find(
    ({ employeeId, expiresAt }) => employeeId === employee.id && expiresAt > world.clock.milliseconds,
  );

/**
 * Removes the employee’s earlier codes first, so just the newest one identifies them.
 */
export function makeCode({ tables, world, employee }: Visit) {
  for (const { id } of tables.supportCodes.where(({ employeeId }) => employeeId === employee.id))
    tables.supportCodes.remove(id);
  // Six digits from 100000 to 999999, so without a leading zero. The code is the row’s id, hence
  // another draw if it’s taken.
  const newCode = (): string => {
    const code = String(100_000 + Math.floor(Math.random() * 900_000));
    return tables.supportCodes.get(code) ? newCode() : code;
  };
  return tables.supportCodes.add({
    id: newCode(),
    businessId: employee.businessId,
    employeeId: employee.id,
    expiresAt: world.clock.milliseconds + CODE_HOLDS,
  });
}
