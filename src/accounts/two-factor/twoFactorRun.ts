/*
 * The requests behind a two-factor run: open it, read it, send a code and submit a code. Opening
 * goes through the users API and yields the token that the other three pass to GraphQL, each with
 * the `BEFORE_SESSION` context.
 */
import { BEFORE_SESSION } from '#src/accounts/auth-flow/beforeSession.ts';
import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import { sendCommand } from '#src/accounts/auth-flow/usersApi.ts';
import type { CodeChannel } from '#src/accounts/wire.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { describeDevice } from './describeDevice.ts';
import * as documents from './twoFactorRun.graphql.ts';

const EMPTY = 'No payload returned';

/** For a step that asks for the second factor before any request is rejected. Returns the run's token. */
export async function startTwoFactorRun(): Promise<string> {
  const { body } = await sendCommand<{ data: { attributes: { token: string } } }>(
    command('two-factor-runs', {}),
  );
  return body.data.attributes.token;
}

export async function getTwoFactorRun(token: string) {
  // Skips the cache, since the run changes on the server with each code; a reopened dialog must
  // not start from an outdated state.
  const context = { ...BEFORE_SESSION, requestPolicy: 'network-only' } as const;
  return dataOf(await mainGraphqlClient.query(documents.getTwoFactorRun, { token }, context), EMPTY)
    .twoFactorRun;
}
/**
 * Derived from the query's result, so a change to the document shows up as type errors in the
 * screens.
 */
export type TwoFactorRun = Awaited<ReturnType<typeof getTwoFactorRun>>;

export async function sendTwoFactorCode(token: string, channel: CodeChannel) {
  const input = { token, channel };
  return dataOf(
    await mainGraphqlClient.mutation(documents.sendTwoFactorCode, { input }, BEFORE_SESSION),
    EMPTY,
  ).sent;
}

/**
 * A refused code is an ordinary answer, so a resolved promise doesn't mean success: callers must
 * check the status.
 */
export async function submitTwoFactorCode(token: string, code: string, trustsDevice: boolean) {
  // The device is described only if the person chose to trust it.
  const input = { token, code, trustedDevice: trustsDevice ? describeDevice() : undefined };
  return dataOf(
    await mainGraphqlClient.mutation(documents.submitTwoFactorCode, { input }, BEFORE_SESSION),
    EMPTY,
  ).submitted.status;
}
