import type { receptionist_usageQuery } from '#src/core/graphql/types.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

type Balance = Pick<
  receptionist_usageQuery['usage']['balance'],
  'includedMinutes' | 'includedMessages' | 'minutesLeft' | 'messagesLeft' | 'paidMinutes' | 'paidMessages'
>;

const PREFIX = 'aiReceptionist.balanceWarning.snoozed';

/** Each kind is snoozed on its own: knowing that minutes run low isn't knowing that none are left. */
export const AI_RECEPTIONIST_BALANCE_WARNING_SNOOZE_KEYS = {
  low_balance: `${PREFIX}.low_balance`,
  no_balance: `${PREFIX}.no_balance`,
  low_messages: `${PREFIX}.low_messages`,
  no_messages: `${PREFIX}.no_messages`,
  low_both: `${PREFIX}.low_both`,
  no_both: `${PREFIX}.no_both`,
} as const;
export type BalanceWarning = keyof typeof AI_RECEPTIONIST_BALANCE_WARNING_SNOOZE_KEYS;

/** As a share of the month's allowance. */
const LOW = 0.1;
const DAY = 86_400_000;

/** What to warn of. What is used up weighs more than what runs low. */
export function balanceWarningFor(balance: Balance): BalanceWarning | undefined {
  const { includedMinutes, includedMessages } = balance;
  const minutes = balance.minutesLeft + balance.paidMinutes;
  const messages = balance.messagesLeft + balance.paidMessages;
  const name = (isCalls: boolean, isChats: boolean) =>
    isCalls && isChats ? 'both' : isCalls ? 'balance' : isChats && 'messages';
  const none = name(minutes <= 0, messages <= 0);
  if (none) return `no_${none}`;
  const low = name(minutes <= includedMinutes * LOW, messages <= includedMessages * LOW);
  return low ? `low_${low}` : undefined;
}

/** For a day, in this browser. */
export const snoozeBalanceWarning = (warning: BalanceWarning) =>
  STORAGE_KEYS.set(AI_RECEPTIONIST_BALANCE_WARNING_SNOOZE_KEYS[warning], String(Date.now() + DAY));
export const isBalanceWarningSnoozed = (warning: BalanceWarning) =>
  Date.now() < Number(STORAGE_KEYS.get(AI_RECEPTIONIST_BALANCE_WARNING_SNOOZE_KEYS[warning]));
