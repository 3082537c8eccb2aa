import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Account } from '#sandbox/model/people.ts';
import type { World } from '#sandbox/world/World.ts';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { codeChannelsOf } from '#sandbox/engines/messages/addresses.ts';
import { MINUTE } from './oneTimeCodes.ts';

const RUN_HOLDS = 30 * MINUTE;
export const TRUST_HOLDS = 30 * 24 * 60 * MINUTE;

export const findRun = ({ tables, clock }: World, token: string) =>
  tables.twoFactorRuns.find(
    (run) => run.token === token && run.state !== 'USED' && clock.milliseconds - run.startedAt < RUN_HOLDS,
  );

export const startRun = ({ tables, clock }: World, account: Account) =>
  tables.twoFactorRuns.add({
    id: String(tables.twoFactorRuns.size + 1),
    token: crypto.randomUUID(),
    accountId: account.id,
    startedAt: clock.milliseconds,
    state: 'PENDING',
  });

/** Whether this browser may skip the code; if so, that counts as a use. */
export function isTrustedDevice({ tables, world, browser: own }: Visit, account: Account) {
  const now = world.clock.milliseconds;
  const device = tables.trustedDevices.find(
    ({ accountId, browser, trustedAt }) =>
      accountId === account.id && browser === own && now - trustedAt < TRUST_HOLDS,
  );
  if (device) tables.trustedDevices.change(device.id, { lastUsedAt: now });
  return device !== undefined;
}

/**
 * Accepts a request with the token of this person's successful two-factor run, once. Without a token, it is refused
 * and gets a new run.
 */
export function demandSecondFactor(world: World, account: Account, token: string | undefined) {
  if (!token) {
    const run = startRun(world, account);
    const meta = { '2fa-required': { 'two-factor-run-token': run.token, 'two-factor-run-id': run.id } };
    throw refusedForm([{ code: SIGN_IN_ERRORS.TWO_FACTOR_REQUIRED, meta }]);
  }
  const run = findRun(world, token);
  if (run?.accountId !== account.id || run.state !== 'SUCCEEDED')
    throw refusedForm([{ code: SIGN_IN_ERRORS.TWO_FACTOR_TOKEN_INVALID }]);
  world.tables.twoFactorRuns.change(run.id, { state: 'USED' });
}

/**
 * For changes to the account itself. Somebody new has no second factor yet, and must be able to correct the address
 * that they signed up with.
 */
export function demandSecondFactorIfAny(world: World, account: Account, token: string | undefined) {
  if (codeChannelsOf(account).length) demandSecondFactor(world, account, token);
}
