/*
 * Finds the account behind an address or a social token and opens sessions, for both sign-in and
 * sign-up. The two ways of opening a session build the same answer in `welcome` and differ in the
 * cookie: signing in replaces it, a first session keeps it.
 */
import { accountsClaiming } from '#sandbox/engines/messages/addresses.ts';
import { MINUTE } from '#sandbox/engines/access/oneTimeCodes.ts';
import { socialEmailOf } from '#sandbox/engines/access/socialAccounts.ts';
import { forgetGuesses } from '#sandbox/engines/access/pinBrowsers.ts';
import type { Answer } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { signIn, signInAnew } from '#sandbox/http/signIn.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Account } from '#sandbox/model/people.ts';
import type { SocialToken } from '#sandbox/model/signIn.ts';

/** The person who has proven this address, or else somebody who claims it. */
export const accountOfEmail = ({ tables }: Visit, email: unknown): Account | undefined =>
  accountsClaiming(tables, email)[0];

/**
 * The session's headers are spread last, so that its cookie gets into the answer and wins over a
 * header of the same name.
 */
function welcome({ id }: Account, { headers }: Answer): Answer {
  const answer = jsonApi(resource('sign-ins', { id, extras: { userAccountId: id } }));
  return { ...answer, headers: { ...answer.headers, ...headers } };
}

/**
 * No business is chosen here. Which one the person begins in is settled later, from the null.
 */
export function openSession(visit: Visit, account: Account) {
  forgetGuesses(visit.tables, visit.browser, account.id);
  return welcome(account, signInAnew(visit, { accountId: account.id, businessId: null }));
}

/** Somebody who has just signed up keeps their cookie: they go on even if this answer is lost. */
export const openFirstSession = (visit: Visit, account: Account, businessId: string | null) =>
  welcome(account, signIn(visit, { accountId: account.id, businessId }));

/**
 * The limit itself is already too old: at ten minutes exactly, the token is refused. Registration
 * passes 60 minutes instead.
 */
export const isFresh = ({ world }: Visit, { issuedAt }: SocialToken, minutes = 10) =>
  world.clock.milliseconds - issuedAt < minutes * MINUTE;

/**
 * Compares with the address that the account has at this provider, which needn't be the one it
 * signs in with.
 */
export const connectedAccount = ({ tables }: Visit, { email, provider }: SocialToken) =>
  tables.accounts.find((account) => socialEmailOf(account, provider) === email);
