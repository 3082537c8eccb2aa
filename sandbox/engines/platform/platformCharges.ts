// The ledger of everything that a business pays the platform.
import { Refusal } from '#sandbox/http/answers.ts';
import type { PlatformCharge } from '#sandbox/model/platformPayments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { bookEntry } from '#sandbox/engines/wallets/wallets.ts';
import { writerOf } from '#sandbox/world/author.ts';
import { NAMES_OF_BOUGHT } from './invoiceAmounts.ts';
import { cannotPay, payerOf } from './payers.ts';

/**
 * What a buyer must name for a charge. `purpose` and `subjectId` together identify the thing
 * bought, and `chargeFor` searches by them.
 */
type Bought = Pick<PlatformCharge, 'businessId' | 'purpose' | 'subjectId' | 'subtotal' | 'tax'>;

/** The charge for this purchase, unless it was refunded. */
export const chargeFor = (tables: Tables, { purpose, subjectId }: Pick<Bought, 'purpose' | 'subjectId'>) =>
  tables.platformChargesFor(subjectId).find((charge) => charge.purpose === purpose && !charge.refundedAt);

/**
 * Net plus tax, so 14.95 with 3.14 of tax makes 18.09. The payment check and the wallet's entries
 * both use this sum.
 */
const priceOf = ({ subtotal, tax }: Pick<Bought, 'subtotal' | 'tax'>) => addAmounts(subtotal, tax);

/**
 * Takes the money for one thing, once: people who ask again get the first charge. Throws a 402 whose `code` says why
 * nothing was taken.
 */
export function chargeBusiness(world: World, bought: Bought, paymentPreferenceId: string): PlatformCharge {
  const { tables, clock } = world;
  // Looked up before the payment method, so asking again succeeds even if that method is gone by
  // now. A refunded charge isn't found, so the same thing can be bought anew.
  const earlier = chargeFor(tables, bought);
  if (earlier) return earlier;
  const { businessId, purpose } = bought;
  const choice = tables.paymentPreferences.get(paymentPreferenceId);
  // The choice must belong to the business that buys, and an unknown id fails the same comparison.
  // A wallet can't pay for a top-up.
  const payer =
    choice?.businessId === businessId && !(choice.walletId && purpose === 'top-up')
      ? payerOf(world, choice, priceOf(bought))
      : cannotPay('You can’t use this payment method for this payment.');
  // Thrown before anything is stored, so a refusal leaves neither a charge nor a wallet entry.
  if (payer instanceof Refusal) throw payer;
  const charge = tables.platformCharges.add({
    ...bought,
    ...payer,
    id: tables.platformCharges.newId(bought.businessId),
    paidAt: clock.now().toString(),
    refundedAt: null,
  });
  bookPurchase(world, charge, `-${priceOf(charge)}`);
  return charge;
}

function bookPurchase(world: World, { id, walletId, purpose }: PlatformCharge, amount: string) {
  if (!walletId) return;
  // The sign decides: `-18.09` is a purchase, `18.09` its refund. Both entries carry the id of the
  // same charge as their source.
  const type = Number(amount) < 0 ? 'purchase' : 'purchase_refund';
  const party = NAMES_OF_BOUGHT[purpose];
  bookEntry(writerOf(world), { walletId, type, amount, party, sourceId: `charge-${id}` });
}

export function refundCharge(world: World, what: Pick<Bought, 'purpose' | 'subjectId'>) {
  const { tables, clock } = world;
  const charge = chargeFor(tables, what);
  // A second refund finds no open charge and ends here, so a wallet gets its money back once.
  if (!charge) return;
  tables.platformCharges.change(charge.id, { refundedAt: clock.now().toString() });
  bookPurchase(world, charge, priceOf(charge));
}
