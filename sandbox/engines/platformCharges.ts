// The ledger of what a business pays the platform, for whatever it buys.
import { Refusal } from '#sandbox/http/answers.ts';
import type { PlatformCharge } from '#sandbox/model/platformPayments.ts';
import type { World } from '#sandbox/world/World.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { PLATFORM_PAYMENT_REFUSAL as REFUSAL } from '#src/payment-processing/wire.ts';

type Bought = Pick<PlatformCharge, 'businessId' | 'purpose' | 'subjectId' | 'subtotal' | 'tax'>;

/** What was paid for it and hasn't come back. */
export const chargeFor = (tables: Tables, { purpose, subjectId }: Pick<Bought, 'purpose' | 'subjectId'>) =>
  tables.platformChargesFor(subjectId).find((charge) => charge.purpose === purpose && !charge.refundedAt);

const refusePayment = (code: string, message: string) => new Refusal(402, message, { code });

function methodFor({ tables, clock }: World, businessId: string, preferenceId: string) {
  const preference = tables.paymentPreferences.get(preferenceId);
  const method = tables.platformPaymentMethods.get(preference?.methodId);
  if (preference?.businessId !== businessId || method?.businessId !== businessId)
    throw refusePayment(REFUSAL.METHOD_UNAVAILABLE, 'This payment method is no longer on file.');
  if (method.expiresOn && method.expiresOn < clock.now().toString())
    throw refusePayment(REFUSAL.METHOD_UNAVAILABLE, 'This card has expired.');
  return { variant: method.brand, label: `•••• ${method.last4}` };
}

/**
 * Takes the money for one thing, once: whoever asks again gets the first charge. Throws a 402 whose `code` says why
 * nothing was taken.
 */
export function chargeBusiness(world: World, bought: Bought, paymentPreferenceId: string): PlatformCharge {
  const { tables, outside, clock } = world;
  const earlier = chargeFor(tables, bought);
  if (earlier) return earlier;
  const method = methodFor(world, bought.businessId, paymentPreferenceId);
  if (outside.platformCard === 'decline') throw refusePayment(REFUSAL.DECLINED, 'The payment was declined.');
  return tables.platformCharges.add({
    ...bought,
    id: tables.platformCharges.newId(bought.businessId),
    method,
    paidAt: clock.now().toString(),
    refundedAt: null,
  });
}

export function refundCharge({ tables, clock }: World, what: Pick<Bought, 'purpose' | 'subjectId'>) {
  const charge = chargeFor(tables, what);
  if (charge) tables.platformCharges.change(charge.id, { refundedAt: clock.now().toString() });
}
