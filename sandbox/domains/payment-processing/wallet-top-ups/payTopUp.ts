/*
 * Takes a top-up from 'initiated' to 'completed' or 'failed', by way of 'pending' if the bank
 * wants a confirmation. payTopUp makes the first step and finishTopUp the one after the bank; both
 * use complete to charge the business and book the wallet entry. Each hands the top-up back
 * unchanged when it isn't in the state that the step starts from, so a repeated request doesn't
 * charge again.
 */
import { behaviourOf } from '#sandbox/engines/payments/cards.ts';
import { chargeBusiness } from '#sandbox/engines/platform/platformCharges.ts';
import { bookEntry } from '#sandbox/engines/wallets/wallets.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { World } from '#sandbox/world/World.ts';
import type { WalletTopUp } from './model.ts';
import { writerOf } from '#sandbox/world/author.ts';

/** Takes the money and puts it into the wallet, both once. */
function complete(world: World, topUp: WalletTopUp): WalletTopUp {
  const { tables } = world;
  const { id, businessId, walletId, amount, paymentPreferenceId } = topUp;
  try {
    // The charge comes before the booking, so a refused charge leaves the wallet without an entry.
    const { method } = chargeBusiness(
      world,
      { businessId, purpose: 'top-up', subjectId: id, subtotal: amount, tax: '0' },
      paymentPreferenceId,
    );
    bookEntry(writerOf(world), {
      walletId,
      type: 'top_up',
      amount,
      sourceId: `top-up-${id}`,
      party: method.label,
    });
    return tables.walletTopUps.change(id, { status: 'completed' });
  } catch (error) {
    // Only a Refusal counts as a failed payment. Any other error is passed on, and the status
    // isn't set to 'failed'.
    if (!(error instanceof Refusal)) throw error;
    return tables.walletTopUps.change(id, { status: 'failed' });
  }
}

/** Some banks ask their client to confirm first. */
export function payTopUp(world: World, topUp: WalletTopUp, token: string | undefined): WalletTopUp {
  if (topUp.status !== 'initiated') return topUp;
  if (token !== topUp.paymentToken) throw new Refusal(422, 'This token belongs to another payment.');
  const { tables } = world;
  const method = tables.platformPaymentMethods.get(
    tables.paymentPreferences.get(topUp.paymentPreferenceId)?.methodId,
  );
  const asks =
    method?.type === 'BANK_CARD' && (behaviourOf(method).asksForCode || world.outside.platformCard === 'ask');
  return asks ? tables.walletTopUps.change(topUp.id, { status: 'pending' }) : complete(world, topUp);
}

/** What the person brings back from the bank. It counts once, however often it is sent. */
export function finishTopUp(world: World, topUp: WalletTopUp, result: string | undefined): WalletTopUp {
  if (topUp.status !== 'pending') return topUp;
  // The check for a missing result is needed: before the bank has answered, redirectResult is
  // undefined too, and the two would be equal.
  if (!result || result !== topUp.redirectResult) throw new Refusal(422, 'The bank hasn’t confirmed this.');
  return topUp.isConfirmed
    ? complete(world, topUp)
    : world.tables.walletTopUps.change(topUp.id, { status: 'failed' });
}
