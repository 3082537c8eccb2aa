import { accountsClaiming } from '#sandbox/engines/messages/addresses.ts';
import { MINUTE } from '#sandbox/engines/access/oneTimeCodes.ts';
import { socialEmailOf } from '#sandbox/engines/access/socialAccounts.ts';
import type { Answer } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { signIn } from '#sandbox/http/signIn.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Account } from '#sandbox/model/people.ts';
import type { SocialToken } from '#sandbox/model/signIn.ts';

/** The person who has proven this address, or else somebody who claims it. */
export const accountOfEmail = ({ tables }: Visit, email: unknown): Account | undefined =>
  accountsClaiming(tables, email)[0];

export function openSession(visit: Visit, account: Account, businessId: string | null = null): Answer {
  const { headers } = signIn(visit, { accountId: account.id, businessId });
  const extras = { userAccountId: account.id };
  const answer = jsonApi(resource('sign-ins', { id: account.id, extras }));
  return { ...answer, headers: { ...answer.headers, ...headers } };
}

export const isFresh = ({ world }: Visit, { issuedAt }: SocialToken, minutes = 10) =>
  world.clock.milliseconds - issuedAt < minutes * MINUTE;

export const connectedAccount = ({ tables }: Visit, { email, provider }: SocialToken) =>
  tables.accounts.find((account) => socialEmailOf(account, provider) === email);
