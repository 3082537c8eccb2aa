// Pay that leaves the location's wallet.
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import {
  authoriseSending,
  maySendMoney,
  type SendersProof,
} from '#sandbox/engines/wallets/authoriseSending.ts';
import { balanceOf, bookEntry, walletFor } from '#sandbox/engines/wallets/wallets.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { addAmounts, compareAmounts } from '#src/localisation/money/money.ts';
import { PAY_RUN_ERRORS, TEAM_MEMBER_PAY_METHODS } from '#src/team/wire.ts';
import { nameOf } from './activity.ts';
import type { PayRun, PayRunPayment } from '#sandbox/model/payRuns.ts';
import { payProfileOf, walletOwnerOf } from '#sandbox/engines/wages/payMethods.ts';
import { writerOf } from '#sandbox/world/author.ts';

const { OFFLINE, WALLET_TRANSFER } = TEAM_MEMBER_PAY_METHODS;

/**
 * A payment without a method, or one made offline, never touches the wallet.
 */
const isSent = ({ paymentMethod }: PayRunPayment) => paymentMethod !== null && paymentMethod !== OFFLINE;

/** Checked before anybody is paid, so that either everybody is or nobody. */
export function demandMoney(
  visit: Visit,
  locationId: string,
  { payments, proof }: { payments: readonly PayRunPayment[]; proof: SendersProof },
) {
  const sent = payments.filter(isSent);
  // A pay run with nothing to send needs neither the right to send money nor a proof.
  if (!sent.length) return;
  if (!maySendMoney(visit)) throw new Refusal(403, PAY_RUN_ERRORS.PAY_METHOD);
  const writer = writerOf(visit.world);
  keepWallets(writer, visit.workspace);
  const wallet = walletFor(writer, visit.workspace, 'location', locationId);
  const { settled } = balanceOf(writer, wallet);
  // Compares the sum, not each payment: with 100 settled, payments of 60 and 50 are refused
  // together, though each would fit alone. A balance that matches the sum exactly is enough.
  if (compareAmounts(settled, addAmounts(...sent.map(({ amount }) => amount))) < 0)
    throw new Refusal(422, PAY_RUN_ERRORS.FUNDS);
  // Comes last, so the proof is looked at only when right and funds are in order.
  authoriseSending(visit, wallet, proof);
}

/**
 * Checks neither rights nor funds itself: demandMoney has to pass for the same payments before
 * this runs.
 */
export function sendPay(visit: Visit, { locationId, payments }: PayRun) {
  const { world, tables, workspace } = visit;
  const writer = writerOf(world);
  for (const { id, employeeId, amount, paymentMethod } of payments.filter(isSent)) {
    // Both entries of a transfer carry this id, which ties the sent side to the received one.
    const sourceId = `pay-${id}`;
    const { id: walletId } = walletFor(writer, workspace, 'location', locationId);
    // Amounts are strings, so the minus sign is simply put in front: 250.00 is booked as -250.00.
    bookEntry(writer, {
      walletId,
      sourceId,
      type: 'transfer_sent',
      amount: `-${amount}`,
      sentBy: fullNameOf(visit.employee),
      party:
        paymentMethod === WALLET_TRANSFER
          ? nameOf(visit, employeeId)
          : `${nameOf(visit, employeeId)} •••• ${payProfileOf(tables, employeeId).bankAccount?.accountNumber.slice(-4)}`,
    });
    // False for bank transfers, whose money leaves the sandbox's wallets; they get the sent entry
    // alone. Otherwise the owner is spread into the last two arguments of walletFor.
    const owner = paymentMethod === WALLET_TRANSFER && walletOwnerOf(tables, employeeId);
    if (owner)
      bookEntry(writer, {
        walletId: walletFor(writer, workspace, ...owner).id,
        sourceId,
        type: 'transfer_received',
        amount,
        party: workspace.name,
      });
  }
}
