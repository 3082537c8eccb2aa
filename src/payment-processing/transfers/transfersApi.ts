/*
 * Talks to the transfer service: reads a wallet's recipients and settings, starts the second
 * factor and creates transfers. Callers hand in the request scope and plain fields; the envelope
 * of type and attributes is added and taken off here. Creating a transfer doesn't trust a failure
 * at once, but first asks whether the transfer exists.
 */
import type { RequestScope } from '#src/core/rest/ApiResourceDefinition.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import {
  REQUIRE_PASSWORD,
  type TransferRecipient,
  type WalletTransferFields,
} from '#src/payment-processing/wallet/wire.ts';

const ofWallet = { queryParams: ['walletId'] } as const;

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          transferRecipient: { url: 'transfer-recipients', operations: [['list', ofWallet]] },
          transferRun: { url: 'two-factor-runs', operations: ['create'] },
          transferSetting: { url: 'transfer-settings', operations: [['list', ofWallet], 'single-update'] },
          walletTransfer: { url: 'transfers', operations: ['read', 'create'] },
        },
        { rootUrl: serviceAt('WALLET_TRANSFERS_API_URL'), adapter: 'jsonapi' },
      ],
    ],
    'wallet-transfers-api',
  ),
);

interface Resource<Fields> {
  id: string;
  attributes: Omit<Fields, 'id'>;
}
const request = (type: string, attributes: object) => ({ data: { type, attributes } });

export async function readTransferRecipients(walletId: string, scope: RequestScope) {
  const { body } = await api.readTransferRecipientList<{ data: Resource<TransferRecipient>[] }>({
    ...scope,
    walletId,
  });
  // The envelope keeps the id apart from the attributes, so it is put back beside them.
  return body.data.map(({ id, attributes }) => ({ id, ...attributes }));
}

/** Starts the second factor, and returns its token. */
export async function startTransferRun(fromWalletId: string, scope: RequestScope) {
  const { body } = await api.createTransferRun<{ data: Resource<{ id: string; token: string }> }>(
    request('two-factor-runs', { fromWalletId }),
    scope,
  );
  return body.data.attributes.token;
}

interface Setting {
  id: string;
  name: string;
  enabled: boolean;
}

export async function readRequiresPassword(walletId: string, scope: RequestScope) {
  const { body } = await api.readTransferSettingList<{ data: Resource<Setting>[] }>({ ...scope, walletId });
  // A setting that isn't in the list counts as switched off, so an empty list means that no
  // password is required.
  return body.data.some(({ attributes: { name, enabled } }) => name === REQUIRE_PASSWORD && enabled);
}

interface RequiredPassword {
  walletId: string;
  enabled: boolean;
  /** Needed to switch the requirement off. */
  password?: string | null;
}

export const saveRequiresPassword = (setting: RequiredPassword, scope: RequestScope) =>
  api.updateTransferSetting(request('transfer-settings', { name: REQUIRE_PASSWORD, ...setting }), scope);

type NewTransfer = Omit<WalletTransferFields, 'id'>;

interface Authorisation {
  /**
   * Also the id by which the transfer is looked up after a failure, so the check finds just the
   * transfer of this attempt.
   */
  idempotencyKey: string;
  password: string | null;
  twoFactorRunToken: string;
}

/** Whether the transfer exists, in case the answer got lost. */
export async function hasTransferArrived(id: string, scope: RequestScope) {
  try {
    await api.readWalletTransfer(id, scope);
    return true;
  } catch (error) {
    // Only this refusal shows that there is no such transfer. Other failures leave the question
    // open, so they are thrown on.
    if (refusalOf(error) === 'gone') return false;
    throw error;
  }
}

/** The password is sent only once: the check after a lost answer does without it. */
export async function sendTransfer(
  transfer: NewTransfer,
  authorisation: Authorisation,
  scope: RequestScope,
): Promise<void> {
  try {
    await api.createWalletTransfer(request('wallet-transfers', { ...transfer, ...authorisation }), scope);
  } catch (error) {
    // The transfer may exist although the request failed. If this check fails too, it counts as
    // not arrived, and the caller gets the first error rather than that of the check. If the
    // transfer is there, the function ends like a plain success.
    const isThere = await hasTransferArrived(authorisation.idempotencyKey, scope).catch(() => false);
    if (!isThere) throw error;
  }
}
