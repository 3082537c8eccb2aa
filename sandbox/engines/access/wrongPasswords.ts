// Guessing a password takes ever longer.
import type { Visit } from '#sandbox/http/Visit.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Account } from '#sandbox/model/people.ts';
import { evenIfRefused } from '#sandbox/world/footprint.ts';
import { isPassword } from '#sandbox/world/passwords.ts';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { MINUTE } from './oneTimeCodes.ts';
import { hasUsed } from './pinBrowsers.ts';

const FREE_TRIES = 10;
const LONGEST_PAUSE = 60 * MINUTE;

/** After the tenth wrong password a minute, then twice as long each time. */
const pauseAfter = (wrong: number) =>
  wrong < FREE_TRIES ? 0 : Math.min(MINUTE * 2 ** (wrong - FREE_TRIES), LONGEST_PAUSE);

const NONE = { wrong: 0, at: 0 };

/**
 * A browser that somebody has used before counts on its own: nobody can keep them out of it from elsewhere, and whoever is at
 * the salon’s tablet doesn’t guess for ever.
 */
const ownBrowserOf = ({ tables, browser }: Visit, accountId: string) =>
  hasUsed(tables, browser, accountId) ? tables.pinBrowsers.get(browser) : undefined;

function wrongOnesOf(visit: Visit, id: string) {
  const own = ownBrowserOf(visit, id);
  return (own ? own.wrongPasswords?.[id] : visit.tables.wrongPasswords.get(id)) ?? NONE;
}

function keep(visit: Visit, id: string, count: typeof NONE) {
  const { pinBrowsers, wrongPasswords } = visit.tables;
  const own = ownBrowserOf(visit, id);
  if (own) pinBrowsers.change(own.id, { wrongPasswords: { ...own.wrongPasswords, [id]: count } });
  else wrongPasswords.add({ id, ...count });
}

export function demandPause(visit: Visit, accounts: readonly Account[]) {
  const isTooSoon = accounts.some(({ id }) => {
    const { wrong, at } = wrongOnesOf(visit, id);
    return visit.world.clock.milliseconds - at < pauseAfter(wrong);
  });
  if (isTooSoon) throw refusedForm([{ code: SIGN_IN_ERRORS.TOO_MANY_ATTEMPTS, field: 'password' }]);
}

export function countWrongPassword(visit: Visit, accounts: readonly Account[]) {
  for (const { id } of accounts) {
    const wrong = wrongOnesOf(visit, id).wrong + 1;
    evenIfRefused(() => keep(visit, id, { wrong, at: visit.world.clock.milliseconds }));
  }
}

/** Somebody's sign-in in their own browser doesn't shorten the pause of whoever guesses elsewhere. */
export function forgetWrongPasswords(visit: Visit, { id }: Account) {
  if (wrongOnesOf(visit, id).wrong) keep(visit, id, NONE);
}

/** For a signed-in person, because a colleague may be sitting at their screen. Guessing it there counts as at the sign-in. */
export function knowsPassword(visit: Visit, account: Account, typed: string | null | undefined): boolean {
  demandPause(visit, [account]);
  const isRight = isPassword(account.password, typed);
  if (isRight) forgetWrongPasswords(visit, account);
  else countWrongPassword(visit, [account]);
  return isRight;
}
