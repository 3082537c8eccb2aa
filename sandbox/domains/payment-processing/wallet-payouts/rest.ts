/*
 * Serves payouts from wallets to bank accounts: their limits, the person's own bank account, how
 * often they are sent, and sending one by hand. A wallet id that comes from the client goes
 * through visibleWallet before its wallet is used. The two PUT routes publish the ids of the
 * affected wallets once their change is stored. A payout by hand is booked under a source id made
 * from its key, and the lookup rebuilds the same source id to find it again.
 */
import { refuseAnotherFee } from '#sandbox/engines/wallets/moveFee.ts';
import { isPositive, readAmount } from '#sandbox/engines/prices/amounts.ts';
import { demandSecondFactor } from '#sandbox/engines/access/twoFactor.ts';
import {
  balanceOf,
  canPayOut,
  describeAccount,
  payOut,
  payoutAccountOf,
  refuseUnlessSettled,
} from '#sandbox/engines/wallets/wallets.ts';
import { visibleWallet, walletsFor } from '#sandbox/engines/wallets/walletSight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Wallet } from '#sandbox/model/wallets.ts';
import { readAccountNumber } from '#src/localisation/money/ibans.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { PAYOUT_FREQUENCIES, type PayoutFrequency } from '#src/payment-processing/wallet/wire.ts';
import { writerOf } from '#sandbox/world/author.ts';

/** Banks take nothing smaller. */
const MINIMUM = 1;

/**
 * The maximum is '0' unless the wallet can pay out and its settled balance is positive, so a
 * negative balance never appears as a negative maximum. The minimum is written with the places of
 * the business's currency: 1 becomes "1.00" with two places and "1" with none. Without a payout
 * account, both the label and the status are null.
 */
function detailsOf({ world, tables }: Visit, wallet: Wallet) {
  const { account } = payoutAccountOf(tables, wallet) ?? {};
  const { settled } = balanceOf(writerOf(world), wallet);
  const { currencyCode } = tables.businesses.need(wallet.businessId);
  return resource('payout-details', {
    id: wallet.id,
    maximumPayoutAmount: canPayOut(tables, wallet) && isPositive(settled) ? settled : '0',
    minimumPayoutAmount: MINIMUM.toFixed(placesOf(currencyCode)),
    accountLabel: account ? describeAccount(account) : null,
    accountStatus: account?.verificationStatus.status ?? null,
    frequency: wallet.payoutFrequency,
  });
}

interface SentPayout {
  walletId: string;
  amount: string;
  fee: string;
  /** Becomes the payout's id. */
  idempotencyKey: string;
}

interface SentBankAccount {
  accountHolderName: string;
  bankAccountNumber: string;
  twoFactorRunToken: string;
}

export default restDomain(
  {
    'GET /payout-details': (visit) => jsonApi(walletsFor(visit).map((wallet) => detailsOf(visit, wallet))),

    /** A person's own bank account, for the wallets that only they can open. */
    'PUT /own-bank-account': (request) => {
      const { world, tables, accountHolder, workspace, words, body } = request;
      const { accountHolderName, bankAccountNumber, twoFactorRunToken } =
        attributesOf<Partial<SentBankAccount>>(body);
      const holder = accountHolderName?.trim();
      const accountNumber = readAccountNumber(bankAccountNumber ?? '');
      const refuse = (field: keyof SentBankAccount, detail: string) =>
        refusedForm([{ code: 'invalid-parameters', field, detail: words.say(detail) }]);
      if (!holder) throw refuse('accountHolderName', 'Enter the account holder’s name.');
      if (!accountNumber)
        throw refuse('bankAccountNumber', 'This account number contains a mistake. Please check it.');
      // Comes after the form checks, so a missing name or a mistyped account number is answered
      // before the second factor is looked at.
      demandSecondFactor(world, accountHolder, twoFactorRunToken);
      const { id } = tables.ownBankAccounts.add({ id: accountHolder.id, holder, accountNumber });
      const own = walletsFor(request).filter(({ kind }) => kind !== 'location');
      world.publish({ table: 'wallets', businessId: workspace.id, ids: own.map((wallet) => wallet.id) });
      return jsonApi(resource('own-bank-accounts', { id }));
    },

    'PUT /payout-schedules/:id': (request) => {
      const { world, tables, params, body } = request;
      const { id } = visibleWallet(request, params.id);
      const { frequency } = attributesOf<{ frequency: PayoutFrequency }>(body);
      if (!frequency || !(frequency in PAYOUT_FREQUENCIES))
        throw new Refusal(422, 'Choose how often payouts are sent.');
      // The answer is built from the row that change returns, so it already shows the new
      // frequency; the wallet read above is used only for its id.
      const wallet = tables.wallets.change(id, { payoutFrequency: frequency });
      world.publish({ table: 'wallets', businessId: wallet.businessId, ids: [id] });
      return jsonApi(detailsOf(request, wallet));
    },

    'POST /payouts': (request) => {
      const { world, tables, body } = request;
      const sent = attributesOf<SentPayout>(body);
      const wallet = visibleWallet(request, sent.walletId);
      const { currencyCode } = tables.businesses.need(wallet.businessId);
      const amount = readAmount(sent.amount, placesOf(currencyCode));
      // Compares the amount after reading it, as a number: "0.50" is refused as too small, while
      // "1.00" passes.
      if (Number(amount) < MINIMUM) throw refusedForm([{ code: 'too-small', field: 'amount' }]);
      refuseAnotherFee(sent.fee);
      const writer = writerOf(world);
      // Has to stand before payOut, so that an amount the settled balance doesn't cover is refused
      // before anything is booked.
      refuseUnlessSettled(writer, wallet, amount);
      // A client that sends its own key can ask for the payout later, even if it never saw this
      // answer. Without a key the payout gets a random id, which the client learns only from the
      // answer.
      const { idempotencyKey: id = crypto.randomUUID() } = sent;
      payOut(writer, wallet, { amount, sourceId: `payout-${id}` });
      return jsonApi(resource('wallet-payouts', { id, walletId: wallet.id, amount }), {}, 201);
    },

    /** Whether a payout whose answer was lost has been made. */
    'GET /payouts/:id': (visit) => {
      const { id = '' } = visit.params;
      // Rebuilds the source id that POST /payouts booked: the key "k1" is looked up as
      // "payout-k1". The wallet comes from the entry that was found, and the person asking must be
      // able to see it.
      const [entry] = visit.tables.entriesOfSource(`payout-${id}`);
      const { id: walletId } = visibleWallet(visit, entry?.walletId);
      return jsonApi(resource('wallet-payouts', { id, walletId }));
    },
  },
  '/services/wallets',
);
