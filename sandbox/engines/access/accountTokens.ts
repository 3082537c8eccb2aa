/*
 * Issues, checks and ends tokens that expire and are bound to an email address, and mails links
 * that carry them. A token starts as open and is later marked used or replaced; its row stays in
 * the table, because the hourly limit counts those rows too. mailLink issues a token without
 * consulting mayMailLink, so a caller that wants the limit has to ask first.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import type { AccountToken } from '#sandbox/model/joining.ts';
import type { Account } from '#sandbox/model/people.ts';
import type { World } from '#sandbox/world/World.ts';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { MINUTE } from './oneTimeCodes.ts';

type Purpose = AccountToken['purpose'];

const MINUTES_IT_HOLDS: Record<Purpose, number> = {
  'confirm-email': 7 * 24 * 60,
  'reset-password': 60,
  'magic-link': 15,
  session: 1,
  merge: 30,
};

/** Tokens are bound to an address. When an account gives up its address, they must not work for its next owner. */
export function endTokensOf({ tables: { accountTokens } }: World, email: string, purpose?: Purpose) {
  const open = accountTokens.where((row) => row.email === email && row.state === 'open');
  for (const row of open)
    if (!purpose || row.purpose === purpose) accountTokens.change(row.id, { state: 'replaced' });
}

const MOST_LINKS_AN_HOUR = 5;

/**
 * Anybody can ask for a link to somebody’s mailbox, and each one ends the one before. After a few within an hour, the latest
 * stays good instead.
 */
export function mayMailLink({ tables, clock }: World, purpose: Purpose, email: string): boolean {
  const now = clock.milliseconds;
  // Rows hold no time of issue, so it is worked back from the expiry: a magic link that expires at
  // 12:15 was issued at 12:00.
  const sentAt = ({ expiresAt }: AccountToken) => expiresAt - MINUTES_IT_HOLDS[purpose] * MINUTE;
  const lately = tables.accountTokens.where(
    (row) => row.email === email && row.purpose === purpose && now - sentAt(row) < 60 * MINUTE,
  );
  const isOneGood = lately.some(({ state, expiresAt }) => state === 'open' && expiresAt > now);
  // The limit applies only while a link still works. With five in the past hour and none of them
  // good, another may go out.
  return !isOneGood || lately.length < MOST_LINKS_AN_HOUR;
}

/** A new token ends the open ones of its kind for that address. */
export function issueToken(
  world: World,
  purpose: Purpose,
  email: string,
  identity?: AccountToken['identity'],
): string {
  const { accountTokens } = world.tables;
  // This has to come before the new row is added, or the new token would be replaced as well.
  endTokensOf(world, email, purpose);
  const expiresAt = world.clock.milliseconds + MINUTES_IT_HOLDS[purpose] * MINUTE;
  return accountTokens.add({ id: crypto.randomUUID(), purpose, email, expiresAt, state: 'open', identity })
    .id;
}

export function checkToken({ tables, clock }: World, purpose: Purpose, id: string | null | undefined) {
  const token = tables.accountTokens.get(id);
  if (token?.purpose !== purpose) return { state: 'unknown' } as const;
  // Expiry is worked out here and not stored. It begins at the exact millisecond of expiresAt,
  // while a used or replaced token keeps that state however old it is.
  const isLate = token.state === 'open' && clock.milliseconds >= token.expiresAt;
  return { state: isLate ? 'expired' : token.state, token } as const;
}

/**
 * Checks nothing itself, so call checkToken first.
 */
export const spendToken = ({ tables }: World, { id }: AccountToken) =>
  tables.accountTokens.change(id, { state: 'used' });

const MAILS = {
  'confirm-email': ['Confirm your email address', USER_PATHS.VERIFY_EMAIL, 'verification_token'],
  'reset-password': ['Reset your password', USER_PATHS.RESET_PASSWORD, 'reset_password_token'],
  'magic-link': ['Sign in to Quorvel', USER_PATHS.SIGN_IN, 'magic_token'],
} as const;

export function mailLink(
  { world, appOrigin }: Visit,
  purpose: keyof typeof MAILS,
  reader: Pick<Account, 'localeCode'>,
  email: string,
): string {
  const [subject, path, parameter] = MAILS[purpose];
  const query = new URLSearchParams({ [parameter]: issueToken(world, purpose, email) });
  if (purpose === 'reset-password') query.set('email', email);
  const link = `${appOrigin}${path}?${query}`;
  world.send(reader, ({ say }) => ({
    kind: 'link',
    to: email,
    subject: say(subject),
    text: say('$1: $2', say(subject), link),
  }));
  return link;
}
