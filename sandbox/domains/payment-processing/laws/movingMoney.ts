// Money leaves wallets for banks and other wallets, and loans arrive there.
import { accountHolderOf } from '#sandbox/engines/wallets/accountHolders.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { pounds } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Purse } from './purse.ts';

const WALLETS = '/services/wallets';
const TRANSFERS = '/services/wallet-transfers';

/**
 * The actions share one purse, so they see the same wallets and the same clock. An action that
 * finds nothing to move returns without a `did`, and it does so before sending a request.
 */
export function movingMoney({ salon, random, wallets, settled }: Purse): Record<string, Action> {
  const { tables, world, send, today } = salon;
  const { pick, below } = random;

  return {
    async 'payouts are planned'() {
      const frequency = pick(['daily', 'weekly', 'monthly', 'never']);
      await send('PUT', `${WALLETS}/payout-schedules/${pick(wallets()).id}`, { frequency });
      return { did: 'payouts are planned' };
    },
    async 'paid out by hand'() {
      const { id: walletId } = pick(wallets());
      // Sometimes more than there is.
      const amount = Math.round(settled(walletId) * random.next() * 1.2);
      // With 10000 pence settled, a draw of 0.9 asks for 10800, which the wallet can't cover. An
      // empty or overdrawn wallet gives 0 or less, and nothing is sent.
      if (amount <= 0) return;
      // A new key for each payout keeps two payouts of the same amount from being taken for one
      // request that was repeated.
      const idempotencyKey = crypto.randomUUID();
      await send('POST', `${WALLETS}/payouts`, {
        walletId,
        amount: pounds(amount),
        fee: '0',
        idempotencyKey,
      });
      return { did: 'paid out by hand' };
    },
    async 'sent to another location'() {
      // Both draws may give the same wallet. The check below then ends the action before a
      // two-factor run is begun.
      const [from, to] = [pick(wallets()).id, pick(wallets()).id];
      const amount = Math.round(settled(from) * random.next() * 1.2);
      if (from === to || amount <= 0) return;
      const { data: run } = await send('POST', `${TRANSFERS}/two-factor-runs`, { fromWalletId: from });
      // Marks the run as passed directly in the table, in place of a person entering a code. It
      // must happen before the transfer, which presents the token of this run.
      tables.twoFactorRuns.change(run.id, { state: 'SUCCEEDED' });
      await send('POST', `${TRANSFERS}/transfers`, {
        fromWalletId: from,
        toWalletId: to,
        amount: pounds(amount),
        fee: '0',
        idempotencyKey: crypto.randomUUID(),
        password: 'priya-demo',
        twoFactorRunToken: run.attributes.token,
      });
      return { did: 'sent to another location' };
    },
    /** Small ones, which are soon paid back. */
    async 'a loan is taken'() {
      const [entity] = tables.legalEntitiesOf(SALON);
      // Up to two loans can be active at once. Another is taken only after one of them has left
      // the ACTIVE state.
      if (tables.loansOf(SALON).filter(({ status }) => status === 'ACTIVE').length > 1) return;
      const now = world.clock.now().toString();
      // The amount is in whole pounds and the fee is 9 pence for each of them, so a loan of 200
      // costs 18.00.
      const amount = 50 + below(400);
      // The loan is written straight to the table, already active. Collecting starts with
      // `collectedUntil` at today, which agrees with the law that counts takings from the
      // following day.
      tables.loans.add({
        id: tables.loans.newId(SALON),
        businessId: SALON,
        accountHolderId: accountHolderOf(entity!)!,
        amount: `${amount}.00`,
        fee: pounds(amount * 9),
        repaymentRate: String(10 + below(40)),
        repaymentMaxDays: 180,
        walletId: wallets()[0]!.id,
        purposes: [],
        documentId: null,
        status: 'ACTIVE',
        createdAt: now,
        activatedAt: now,
        repaidAt: null,
        collectedUntil: today(),
      });
      // Called for its effect and not its result: it brings the wallets up to date, so that the
      // new loan is dealt with in this step.
      wallets();
      return { did: 'a loan is taken' };
    },
    async 'the wallets are looked at'() {
      await send('GET', `${WALLETS}/entries?walletId=all&limit=5`);
      return { did: 'the wallets are looked at' };
    },
  };
}
