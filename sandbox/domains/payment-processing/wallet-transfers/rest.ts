/*
 * Moves money between wallets, lists who can receive it and keeps the setting that asks for a
 * password. recipientsOf decides which wallets can be reached: the list shows its result, and send
 * accepts no other target, so the two can't disagree. send makes its checks, lets authoriseSending
 * approve the transfer, books one entry for each side and then stores the transfer. The client's
 * key is the transfer's id, under which the client can ask for it later.
 */
import { hasJoined } from '#sandbox/engines/access/invitations.ts';
import { refuseAnotherFee } from '#sandbox/engines/wallets/moveFee.ts';
import { readAmount, isPositive } from '#sandbox/engines/prices/amounts.ts';
import { startRun } from '#sandbox/engines/access/twoFactor.ts';
import {
  authoriseSending,
  type SendersProof,
  transferSettingsOf,
} from '#sandbox/engines/wallets/authoriseSending.ts';
import { bookEntry, refuseUnlessSettled, walletFor } from '#sandbox/engines/wallets/wallets.ts';
import { visibleWallet, walletsFor } from '#sandbox/engines/wallets/walletSight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import type { Wallet } from '#sandbox/model/wallets.ts';
import { knowsPassword } from '#sandbox/engines/access/wrongPasswords.ts';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { REQUIRE_PASSWORD, type WalletTransferFields } from '#src/payment-processing/wallet/wire.ts';
import type { WalletTransfer } from './model.ts';
import { writerOf } from '#sandbox/world/author.ts';

/**
 * Leaves out accountId, which is kept to tell whose transfer it is when somebody asks for it by
 * id.
 */
const onWire = ({ accountId: _accountId, ...transfer }: WalletTransfer) =>
  resource('wallet-transfers', transfer);

/** Everybody but the owner has a wallet of their own, once they can sign in. */
function walletsOfTeam({ tables, world }: Visit, { businessId }: Wallet): Wallet[] {
  const business = tables.businesses.need(businessId);
  // Leaves out deleted employees and those who haven't joined. The non-null assertion on accountId
  // relies on that filter, so the order of the two steps matters.
  return tables
    .employeesOf(businessId)
    .filter((one) => hasJoined(tables, one) && one.roleId !== 'owner' && !one.deletedAt)
    .map(({ accountId }) => walletFor(writerOf(world), business, 'personal', accountId!));
}

/**
 * A location can send money to other locations and to the team; a merchant to their own wallet and back. A personal
 * wallet may have been opened at a business with another currency.
 */
function recipientsOf(visit: Visit, from: Wallet): Wallet[] {
  const currencyOf = ({ businessId }: Wallet) => visit.tables.businesses.need(businessId).currencyCode;
  // Takes the sending wallet out of the list, so no wallet can send money to itself.
  const others = walletsFor(visit).filter(({ id }) => id !== from.id);
  const reached =
    from.kind === 'location'
      ? [...others.filter(({ kind }) => kind === 'location'), ...walletsOfTeam(visit, from)]
      : others.filter(({ kind }) => kind !== 'location');
  // send books the same figure on both sides without converting it, so both wallets must have the
  // same currency.
  return reached.filter((to) => currencyOf(to) === currencyOf(from));
}

/**
 * Keyed by the kind of the receiving wallet, so the key 'merchant' stands for money that goes from
 * personal to merchant.
 */
const TYPES = {
  location: 'location',
  merchant: 'personal-to-merchant',
  personal: 'merchant-to-personal',
} as const;

/**
 * The receiver's kind decides, except that a location paying a personal wallet gives 'employee'.
 * From merchant to personal it is 'merchant-to-personal', and between two locations 'location'.
 */
const typeOf = (from: Wallet, to: Wallet) =>
  from.kind === 'location' && to.kind === 'personal' ? 'employee' : TYPES[to.kind];

/**
 * Somebody else's personal wallet carries that colleague's name, taken from their employment at
 * the wallet's own business, as an account may have others elsewhere. The person's own wallet, and
 * one for which no such employee is found, gets the general word in the reader's language.
 */
function nameOf({ tables, words, person }: Visit, { kind, belongsTo, businessId }: Wallet) {
  if (kind === 'location') return teamNameOf(tables.locations.need(belongsTo));
  const colleague =
    kind === 'personal' &&
    belongsTo !== person.id &&
    tables.employeesOfAccount(belongsTo).find((one) => one.businessId === businessId);
  if (colleague) return fullNameOf(colleague);
  return words.say(kind === 'merchant' ? 'Merchant wallet' : 'Personal wallet');
}

interface SentTransfer extends WalletTransferFields, SendersProof {
  idempotencyKey: string;
}

/** Money moves only once everything has been checked, and the second factor is spent last. */
function send(request: RestRequest) {
  const { world, tables, accountHolder, body } = request;
  const sent = attributesOf<SentTransfer>(body);
  const { idempotencyKey: id } = sent;
  if (!id) throw new Refusal(400, 'Each transfer needs its own key.');
  const from = visibleWallet(request, sent.fromWalletId);
  // Searches the permitted recipients instead of loading the wallet by its id. An unknown id, a
  // kind that can't be reached and another currency therefore all end in the same refusal.
  const to = recipientsOf(request, from).find((wallet) => wallet.id === sent.toWalletId);
  if (!to)
    throw refusedForm([
      { code: 'invalid', field: 'toWalletId', detail: 'You can’t send money to this wallet.' },
    ]);
  const { currencyCode } = tables.businesses.need(from.businessId);
  const amount = readAmount(sent.amount, placesOf(currencyCode));
  if (!isPositive(amount)) throw refusedForm([{ code: 'blank', field: 'amount' }]);
  refuseAnotherFee(sent.fee);
  const writer = writerOf(world);
  // Checks the balance before authoriseSending, so a transfer that the wallet can't cover is
  // refused without using up the sender's proof.
  refuseUnlessSettled(writer, from, amount);
  authoriseSending(request, from, sent);

  // Both entries share this source id: the key "k1" gives "transfer-k1" for the sender and the
  // receiver.
  const sourceId = `transfer-${id}`;
  const [sender, receiver] = [nameOf(request, from), nameOf(request, to)];
  // The minus sign is put in front of the amount that was read, which is known to be positive by
  // now. For "25.00" the sender's entry holds "-25.00" and the receiver's "25.00", and each names
  // the other wallet as its party.
  bookEntry(writer, {
    walletId: from.id,
    type: 'transfer_sent',
    amount: `-${amount}`,
    sourceId,
    party: receiver,
    sentBy: fullNameOf(accountHolder),
  });
  bookEntry(writer, { walletId: to.id, type: 'transfer_received', amount, sourceId, party: sender });
  return tables.walletTransfers.add({
    id,
    accountId: accountHolder.id,
    fromWalletId: from.id,
    toWalletId: to.id,
    amount,
    fee: '0',
  });
}

export default restDomain(
  {
    'GET /transfer-recipients': (visit) => {
      const from = visibleWallet(visit, visit.query.get('walletId'));
      return jsonApi(
        recipientsOf(visit, from).map((wallet) =>
          resource('transfer-recipients', {
            id: wallet.id,
            type: typeOf(from, wallet),
            name: nameOf(visit, wallet),
          }),
        ),
      );
    },

    /** Opens the second factor for a transfer: its token goes along with the transfer. */
    'POST /two-factor-runs': (request) => {
      const { fromWalletId } = attributesOf<WalletTransferFields>(request.body);
      // Called only for its check, as the result isn't used: the run is opened for a wallet that
      // the person can see.
      visibleWallet(request, fromWalletId);
      const { id, token } = startRun(request.world, request.accountHolder);
      return jsonApi(resource('two-factor-runs', { id, token }), {}, 201);
    },

    'POST /transfers': (request) => jsonApi(onWire(send(request)), {}, 201),

    /** Whether a transfer whose answer was lost has arrived. */
    'GET /transfers/:id': ({ tables, accountHolder, params }) => {
      const transfer = tables.walletTransfers.get(params.id);
      // Somebody else's transfer gets the same 404 as an unknown id, so the answer doesn't tell
      // whether it exists. For an unknown id the left side is undefined, which differs from the
      // account's id.
      if (transfer?.accountId !== accountHolder.id) throw new Refusal(404, 'This transfer doesn’t exist.');
      return jsonApi(onWire(transfer));
    },

    'GET /transfer-settings': (visit) => {
      const wallet = visibleWallet(visit, visit.query.get('walletId'));
      // Shown as off for a person without a password, even if the setting is on, since there is
      // nothing they could be asked for.
      const enabled = transferSettingsOf(visit, wallet).requiresPassword && visit.person.password !== null;
      return jsonApi([
        resource('transfer-settings', { id: REQUIRE_PASSWORD, name: REQUIRE_PASSWORD, enabled }),
      ]);
    },

    'PUT /transfer-settings': (request) => {
      const { tables, accountHolder, body } = request;
      const { walletId, enabled, password } = attributesOf<{
        walletId: string;
        enabled: boolean;
        password: string;
      }>(body);
      const settings = transferSettingsOf(request, visibleWallet(request, walletId));
      // Switching it off needs the password, so that nobody can do it at an unlocked screen.
      if (
        !enabled &&
        settings.requiresPassword &&
        accountHolder.password &&
        !knowsPassword(request, accountHolder, password)
      )
        throw refusedForm([{ code: SIGN_IN_ERRORS.WRONG_PASSWORD, field: 'password' }]);
      // A missing value is stored as off. The check above reads it the same way, so leaving the
      // field out needs the password just as sending false does.
      const { id } = tables.transferSettings.add({ ...settings, requiresPassword: Boolean(enabled) });
      return jsonApi(resource('transfer-settings', { id, name: REQUIRE_PASSWORD, enabled }));
    },
  },
  '/services/wallet-transfers',
);
