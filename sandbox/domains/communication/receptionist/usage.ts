// What a business has used of its minutes and messages.
import {
  balanceOf as accountBalanceOf,
  keepAccount,
  messageAccountOf,
  worthOfTexts,
} from '#sandbox/engines/platform/messageAccount.ts';
import { topUpWhenLow } from '#sandbox/engines/platform/messageTopUps.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock, nextDay, todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';
import { multiplyAmount } from '#src/localisation/money/money.ts';

/** Included each month. */
const INCLUDED = { minutes: 200, messages: 500 };

type Kind = keyof typeof INCLUDED;

/** Each further minute or message is paid from the balance for text messages, at the price of this many of them. */
const WORTH_IN_TEXTS: Record<Kind, number> = { minutes: 3, messages: 1 };

interface Use {
  date: string;
  minutes: number;
  messages: number;
}

export const minutesOf = (seconds: number) => Math.ceil(seconds / 60);

const today = ({ tables, clock }: World, businessId: string) =>
  todayIn({ clock }, tables.businesses.need(businessId).timeZone);

/** One entry for each call and each message, by the business's days. */
function usesOf(tables: Tables, businessId: string): Use[] {
  const dayOf = dayOnClock(tables.businesses.need(businessId));
  const calls = tables.receptionistCallsOf(businessId).map(({ startedAt, durationInSeconds }) => ({
    date: dayOf(startedAt),
    minutes: minutesOf(durationInSeconds),
    messages: 0,
  }));
  const messages = tables.conversationMessages
    .where((one) => one.businessId === businessId && one.senderType === SENDER_TYPE.RECEPTIONIST)
    // A handover to the team is only a note, not a message.
    .filter(({ body }) => body.type !== MESSAGE_BODY_TYPE.ESCALATION)
    .map(({ sentAt }) => ({ date: dayOf(sentAt), minutes: 0, messages: 1 }));
  return [...calls, ...messages];
}

const sum = (uses: readonly Use[], name: Kind) => uses.reduce((total, use) => total + use[name], 0);

/** The usage on each of the last days, ending today. */
export function dailyUseOf(world: World, businessId: string, days: number): Use[] {
  const byDay = Map.groupBy(usesOf(world.tables, businessId), ({ date }) => date);
  const last = today(world, businessId).toString();
  return Array.from({ length: days }, (_, index) => {
    const date = nextDay(last, index + 1 - days);
    const uses = byDay.get(date) ?? [];
    return { date, minutes: sum(uses, 'minutes'), messages: sum(uses, 'messages') };
  });
}

/** What is left this month. `outside.receptionistBalance` overrides it, to try out how it runs out. */
export function balanceOf(world: World, businessId: string) {
  const first = today(world, businessId).with({ day: 1 });
  const uses = usesOf(world.tables, businessId).filter(({ date }) => date >= first.toString());
  const set = world.outside.receptionistBalance as Partial<typeof INCLUDED> | undefined;
  const leftOf = (name: Kind) => set?.[name] ?? Math.max(0, INCLUDED[name] - sum(uses, name));
  return {
    includedMinutes: INCLUDED.minutes,
    includedMessages: INCLUDED.messages,
    minutesLeft: leftOf('minutes'),
    messagesLeft: leftOf('messages'),
    renewsOn: first.add({ months: 1 }).toString(),
  };
}

const priceOf = ({ tables }: World, businessId: string, kind: Kind) =>
  worthOfTexts(tables.businesses.need(businessId), WORTH_IN_TEXTS[kind]);

/** How many more the balance can pay for. */
const paidByBalance = (world: World, businessId: string, kind: Kind) =>
  Math.max(
    0,
    Math.floor(Number(accountBalanceOf(world.tables, businessId)) / Number(priceOf(world, businessId, kind))),
  );

export const accountBehind = (world: World, businessId: string) => ({
  accountBalance: accountBalanceOf(world.tables, businessId),
  paidMinutes: paidByBalance(world, businessId, 'minutes'),
  paidMessages: paidByBalance(world, businessId, 'messages'),
  isToppedUpAutomatically: messageAccountOf(world, businessId).account.automaticTopUp.isEnabled,
});

export const hasMinutesLeft = (world: World, businessId: string) =>
  balanceOf(world, businessId).minutesLeft > 0 || paidByBalance(world, businessId, 'minutes') > 0;

export const hasMessagesLeft = (world: World, businessId: string) =>
  balanceOf(world, businessId).messagesLeft > 0 || paidByBalance(world, businessId, 'messages') > 0;

/** Call it before the usage is recorded: it charges what the month no longer covers. */
export function payFor(world: World, businessId: string, kind: Kind, count: number) {
  const { minutesLeft, messagesLeft } = balanceOf(world, businessId);
  const extra = count - { minutes: minutesLeft, messages: messagesLeft }[kind];
  if (extra <= 0) return;
  const { tables, clock } = world;
  const amount = multiplyAmount(priceOf(world, businessId, kind), extra);
  tables.messageCharges.add({
    id: tables.messageCharges.newId(businessId),
    businessId,
    amount,
    chargedAt: clock.now().toString(),
  });
  keepAccount(world, messageAccountOf(world, businessId).account);
  topUpWhenLow(world, businessId, amount);
}
