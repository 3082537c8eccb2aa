/*
 * Issues codes for sign-in flows, checks what somebody typed and marks codes as used. Only the
 * newest code of a flow matters to the resend wait, the check and the spending, so sending another
 * one replaces it. Older rows stay in the table, because the hourly limit is counted from them. An
 * accepted code has to be spent in a separate call, which also takes it out of that count.
 */
import { randomInt } from 'node:crypto';
import type { Reader } from '#sandbox/engines/messages/clientWords.ts';
import type { Account } from '#sandbox/model/people.ts';
import type { OneTimeCode } from '#sandbox/model/signIn.ts';
import type { World } from '#sandbox/world/World.ts';
import { CODE_LENGTH, type CodeChannel } from '#src/accounts/wire.ts';

export const MINUTE = 60_000;
const CODE_HOLDS = 10 * MINUTE;
const RESEND_WAITS = 30_000;
const MOST_WRONG_CODES = 5;
const MOST_CODES_AN_HOUR = 5;

/**
 * Ids are compared as numbers because as text "10" would come before "9".
 */
export const latestCode = ({ tables }: World, flowId: string): OneTimeCode | undefined =>
  tables.codesOfFlow(flowId).toSorted((a, b) => Number(b.id) - Number(a.id))[0];

export const expiryOf = (code: OneTimeCode) => code.sentAt + CODE_HOLDS;
export const isGuessedOut = (code: OneTimeCode) => code.wrongAttempts >= MOST_WRONG_CODES;

/** Somebody whose last code no longer works can ask for a new one at once. */
export function secondsUntilResend(world: World, flowId: string): number {
  const code = latestCode(world, flowId);
  if (!code || code.isUsed || isGuessedOut(code)) return 0;
  // Rounded up so that the result stays above 0 for as long as the wait lasts, which `sendCode`
  // relies on: with 500 ms left it is 1.
  return Math.max(0, Math.ceil((code.sentAt + RESEND_WAITS - world.clock.milliseconds) / 1000));
}

/**
 * Anybody who knows a number can request codes for it, so these must not count against the codes that follow a
 * password.
 */
const isSignInByNumber = ({ tables }: World, flowId: string) => tables.otpFlows.get(flowId) !== undefined;

type Receiver = Reader & Pick<Account, 'id' | 'email' | 'mobileNumber'>;

export function sendCode(world: World, account: Receiver, flowId: string, channel: CodeChannel) {
  const { tables } = world;
  const now = world.clock.milliseconds;
  if (secondsUntilResend(world, flowId) > 0) return 'TOO_EARLY';
  // Used codes and those sent 60 or more minutes ago drop out. The rest count only against
  // requests of their own kind, by number or not.
  const recent = tables
    .codesOfAccount(account.id)
    .filter((code) => !code.isUsed && now - code.sentAt < 60 * MINUTE)
    .filter((code) => isSignInByNumber(world, code.flowId) === isSignInByNumber(world, flowId));
  if (recent.length >= MOST_CODES_AN_HOUR) return 'TOO_MANY_REQUESTS';

  // The upper bound is exclusive, so the number never has too many digits. Padding keeps the
  // leading zeros: with a length of 4, 42 would become "0042".
  const code = String(randomInt(10 ** CODE_LENGTH)).padStart(CODE_LENGTH, '0');
  // Ids grow with the table, and `latestCode` depends on that order. Removing rows would make ids
  // repeat.
  const id = String(tables.oneTimeCodes.size + 1);
  const accountId = account.id;
  tables.oneTimeCodes.add({
    id,
    accountId,
    flowId,
    code,
    channel,
    sentAt: now,
    wrongAttempts: 0,
    isUsed: false,
  });
  world.send(account, ({ say }) => ({
    kind: 'code',
    to: channel === 'EMAIL' ? account.email : account.mobileNumber,
    subject: say({ EMAIL: 'Your verification code', SMS: 'Text message', WHATSAPP: 'WhatsApp' }[channel]),
    text: say('$1 is your Quorvel verification code. It’s valid for 10 minutes.', code),
  }));
  return 'SENT';
}

type CodeOutcome = 'ACCEPTED' | 'WRONG_CODE' | 'CODE_EXPIRED' | 'TOO_MANY_ATTEMPTS';

/** Counts a wrong code. A right one stays good until `spendCode`. */
export function checkCode(world: World, flowId: string, typed: string | undefined): CodeOutcome {
  const code = latestCode(world, flowId);
  // Comes before the test for expiry, so a guessed-out code keeps this answer even after its 10
  // minutes.
  if (code && isGuessedOut(code)) return 'TOO_MANY_ATTEMPTS';
  if (!code || code.isUsed || world.clock.milliseconds >= expiryOf(code)) return 'CODE_EXPIRED';
  if (typed === code.code) return 'ACCEPTED';
  // The count after this attempt decides: the fifth wrong code raises 4 to 5 and is already
  // answered with `TOO_MANY_ATTEMPTS`.
  const counted = world.tables.oneTimeCodes.change(code.id, { wrongAttempts: code.wrongAttempts + 1 });
  return isGuessedOut(counted) ? 'TOO_MANY_ATTEMPTS' : 'WRONG_CODE';
}

export function endCodesOf({ tables }: World, { id: accountId }: Account) {
  for (const { id } of [...tables.codesOfAccount(accountId)])
    tables.oneTimeCodes.change(id, { isUsed: true });
}

/**
 * The flow must have a code already; without one, reading `id` throws.
 */
export const spendCode = (world: World, flowId: string) =>
  world.tables.oneTimeCodes.change(latestCode(world, flowId)!.id, { isUsed: true });
