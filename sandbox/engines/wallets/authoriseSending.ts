// Money that leaves a wallet for somebody else needs the right to it, the sender's password and a code.
import { demandSecondFactor } from '#sandbox/engines/access/twoFactor.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Wallet } from '#sandbox/model/wallets.ts';
import { knowsPassword } from '#sandbox/engines/access/wrongPasswords.ts';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { financeAccountOf } from './walletSight.ts';

export interface SendersProof {
  password?: string | null;
  twoFactorRunToken?: string | null;
}

/** Whether somebody may send money from the wallets of the locations that they reach. A PIN alone isn't enough. */
export const maySendMoney = ({ session, may }: Visit) =>
  !session.device?.isPinSession && may('EDIT_BILLING_INFO');

/** The settings of the account that the sender's wallet belongs to. */
export function transferSettingsOf({ tables }: Visit, wallet: Wallet) {
  const id = financeAccountOf(wallet);
  return tables.transferSettings.get(id) ?? { id, requiresPassword: true };
}

/** Call it once everything else has been checked: the code works only once. */
export function authoriseSending(visit: Visit, from: Wallet, { password, twoFactorRunToken }: SendersProof) {
  const { accountHolder } = visit;
  if (
    transferSettingsOf(visit, from).requiresPassword &&
    accountHolder.password &&
    !knowsPassword(visit, accountHolder, password)
  )
    throw refusedForm([{ code: SIGN_IN_ERRORS.WRONG_PASSWORD, field: 'password' }]);
  demandSecondFactor(visit.world, accountHolder, twoFactorRunToken ?? undefined);
}
