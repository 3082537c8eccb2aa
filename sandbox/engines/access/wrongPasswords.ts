// Guessing a password takes ever longer.
import type { Visit } from '#sandbox/http/Visit.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Account } from '#sandbox/model/people.ts';
import { evenIfRefused } from '#sandbox/world/footprint.ts';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { MINUTE } from './oneTimeCodes.ts';
import { hasUsed } from './pinBrowsers.ts';

const FREE_TRIES = 10;
const LONGEST_PAUSE = 60 * MINUTE;

/** After the tenth wrong password a minute, then twice as long each time. */
const pauseAfter = (wrong: number) =>
  wrong < FREE_TRIES ? 0 : Math.min(MINUTE * 2 ** (wrong - FREE_TRIES), LONGEST_PAUSE);

/** Nobody can keep people out of browsers that they have used before. */
const guessedBy = ({ tables, browser }: Visit, accounts: readonly Account[]) =>
  accounts.filter(({ id }) => !hasUsed(tables, browser, id));

export function demandPause(visit: Visit, accounts: readonly Account[]) {
  const { tables, world } = visit;
  const isTooSoon = guessedBy(visit, accounts).some(({ id }) => {
    const { wrong, at } = tables.wrongPasswords.get(id) ?? { wrong: 0, at: 0 };
    return world.clock.milliseconds - at < pauseAfter(wrong);
  });
  if (isTooSoon) throw refusedForm([{ code: SIGN_IN_ERRORS.TOO_MANY_ATTEMPTS, field: 'password' }]);
}

export function countWrongPassword(visit: Visit, accounts: readonly Account[]) {
  const { tables, world } = visit;
  for (const { id } of guessedBy(visit, accounts)) {
    const wrong = (tables.wrongPasswords.get(id)?.wrong ?? 0) + 1;
    evenIfRefused(() => tables.wrongPasswords.add({ id, wrong, at: world.clock.milliseconds }));
  }
}

/** Somebody's sign-in in their own browser doesn't shorten the pause of whoever guesses elsewhere. */
export function forgetWrongPasswords(visit: Visit, account: Account) {
  for (const { id } of guessedBy(visit, [account])) visit.tables.wrongPasswords.remove(id);
}
