// Top-ups of the message balance, by hand or automatically. Each entry is one charge by the platform.
import { creditsOf } from './payers.ts';
import { chargeBusiness } from './platformCharges.ts';
import { taxFor } from './platformBilling.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { MessageTopUp } from '#sandbox/model/automatedMessages.ts';
import type { World } from '#sandbox/world/World.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { addAmounts, compareAmounts, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { keepAccount, messageAccountOf } from './messageAccount.ts';

type Wanted = Pick<MessageTopUp, 'businessId' | 'source' | 'paymentPreferenceId' | 'idempotencyKey'> & {
  amount: string;
};

function taxOn(world: World, businessId: string, amount: string) {
  const business = world.tables.businesses.need(businessId);
  return roundAmount(
    multiplyAmount(amount, taxFor(world, business).totalRate),
    placesOf(business.currencyCode),
  );
}

/** Only who has enough of them, and may spend them on messages, pays with the platform's credits. */
export function canPayWithCredits(world: World, businessId: string, amount: string) {
  const { tables } = world;
  return (
    Boolean(tables.businessCredits.get(businessId)?.payForMessages) &&
    compareAmounts(creditsOf(tables, businessId), addAmounts(amount, taxOn(world, businessId, amount))) >= 0
  );
}

function charge(world: World, { id, businessId, amount, paymentPreferenceId }: MessageTopUp) {
  const subtotal = amount!;
  const tax = taxOn(world, businessId, subtotal);
  return chargeBusiness(
    world,
    { businessId, purpose: 'messages', subjectId: id, subtotal, tax },
    paymentPreferenceId,
  );
}

/** Takes the money, unless the bank still thinks it over: `{"platformCard": "wait"}`. What is refused has failed. */
export function settleTopUp(world: World, entry: MessageTopUp): MessageTopUp {
  if (entry.status !== 'PROCESSING' || world.outside.platformCard === 'wait') return entry;
  let status: MessageTopUp['status'] = 'SUCCEEDED';
  try {
    charge(world, entry);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    status = 'FAILED';
  }
  const settled = world.tables.messageTopUps.change(entry.id, { status });
  const { account } = messageAccountOf(world, entry.businessId);
  const hasFailed = status === 'FAILED';
  // A successful payment by hand means that automatic top-ups can work again.
  const didLastTopUpFail =
    entry.source === 'AUTO_CARD' || !hasFailed ? hasFailed : account.automaticTopUp.didLastTopUpFail;
  keepAccount(world, { ...account, automaticTopUp: { ...account.automaticTopUp, didLastTopUpFail } });
  return settled;
}

/** Completes payments that the bank has taken its time over, even if nobody is looking. */
export function settleTopUps(world: World) {
  for (const entry of world.tables.messageTopUps.where(({ status }) => status === 'PROCESSING'))
    world.alone(() => void settleTopUp(world, entry));
}

export function topUp(world: World, wanted: Wanted): MessageTopUp {
  const { tables, clock } = world;
  const preference = tables.paymentPreferences.get(wanted.paymentPreferenceId);
  const method = tables.platformPaymentMethods.get(preference?.methodId);
  const entry = tables.messageTopUps.add({
    ...wanted,
    id: tables.messageTopUps.newId(wanted.businessId),
    freeMessages: null,
    status: 'PROCESSING',
    createdAt: clock.now().toString(),
    method: method ? { brand: method.brand, last4: method.last4 } : null,
  });
  return settleTopUp(world, entry);
}

/**
 * Starts only one top-up at a time, and none after a failed one until somebody has looked at it. `spent` is what has
 * just been paid. If the balance was already low before that, because a top-up was too small to lift it over the
 * threshold, the next one waits until no more than its own amount is left.
 */
export function topUpWhenLow(world: World, businessId: string, spent?: string) {
  const { account, balance } = messageAccountOf(world, businessId);
  const { isEnabled, didLastTopUpFail, topUpAmount, topUpThreshold, paymentPreferenceId } =
    account.automaticTopUp;
  if (!isEnabled || didLastTopUpFail || compareAmounts(balance, topUpThreshold) > 0) return;
  const wasLow = spent !== undefined && compareAmounts(addAmounts(balance, spent), topUpThreshold) <= 0;
  if (wasLow && compareAmounts(balance, topUpAmount) > 0) return;
  const isUnderWay = world.tables
    .messageTopUpsOf(businessId)
    .some(({ source, status }) => source === 'AUTO_CARD' && status === 'PROCESSING');
  if (isUnderWay) return;
  topUp(world, {
    businessId,
    paymentPreferenceId,
    amount: topUpAmount,
    source: 'AUTO_CARD',
    idempotencyKey: null,
  });
}

/** Another card may pay what the last one didn't. */
export function topUpWithNewMethod(world: World, businessId: string) {
  const { account } = messageAccountOf(world, businessId);
  if (!account.automaticTopUp.didLastTopUpFail) return;
  keepAccount(world, { ...account, automaticTopUp: { ...account.automaticTopUp, didLastTopUpFail: false } });
  topUpWhenLow(world, businessId);
}

export function disableAutomaticTopUp(world: World, businessId: string) {
  const { account } = messageAccountOf(world, businessId);
  const automaticTopUp = { ...account.automaticTopUp, isEnabled: false };
  keepAccount(world, { ...account, automaticTopUp });
  return automaticTopUp;
}
