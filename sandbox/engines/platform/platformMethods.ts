/*
 * Keeps the payment methods with which a business pays the platform, and remembers which method or
 * wallet it chose last. A tokenized payment is looked up and its method put on file, where it
 * replaces older ones of its type, becomes the latest choice and sets off what was waiting for a
 * way to pay. Choices are rows of `paymentPreferences`, ordered by `chosenAt`; charges are asked
 * for with the id of such a row, so the ids have to outlive a change of card.
 */
import { hasExpired } from './payers.ts';
import { payOpenInvoices } from './payInvoices.ts';
import { topUpWithNewMethod } from './messageTopUps.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type {
  PaymentPreference,
  PlatformPaymentMethod,
  Tokenization,
} from '#sandbox/model/platformPayments.ts';
import type { Wallet } from '#sandbox/model/wallets.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';

/** The newest first. */
export const methodsOnFile = ({ tables, workspace }: Visit) =>
  tables.platformPaymentMethodsOf(workspace.id).toReversed();

/**
 * With `expiresOn` at 2027-01-01, the last valid day is 2026-12-31, and the card shows month 12 of
 * 2026.
 */
export function cardOnWire(visit: Visit, { id, brand, last4, expiresOn = '' }: PlatformPaymentMethod) {
  // The card is valid until the day before.
  const [expiryYear = 0, expiryMonth = 0] = Temporal.PlainDate.from(expiresOn)
    .subtract({ days: 1 })
    .toString()
    .split('-')
    .map(Number);
  return {
    id,
    brand,
    last4,
    expiryMonth,
    expiryYear,
    hasExpired: hasExpired({ expiresOn }, todayAt(visit)),
  };
}

export function tokenizationOf({ tables }: World, paymentId: string | undefined): Tokenization {
  const found = tables.tokenizations.find((one) => one.paymentId === paymentId);
  if (!found) throw new Refusal(404, 'This payment doesn’t exist.');
  return found;
}

type Choice = Pick<PaymentPreference, 'businessId' | 'methodId' | 'walletId'>;

/** The application proposes the latest choice the next time. The same choice keeps its id. */
function keepChoice({ tables, clock }: World, choice: Choice) {
  // All three must match. A choice of a method has no `walletId`, so it can't be taken for that of
  // a wallet.
  const known = tables.paymentPreferences.find(
    ({ businessId, methodId, walletId }) =>
      businessId === choice.businessId && methodId === choice.methodId && walletId === choice.walletId,
  );
  return tables.paymentPreferences.add({
    ...choice,
    id: known?.id ?? tables.paymentPreferences.newId(choice.businessId),
    chosenAt: clock.milliseconds,
  });
}

export const choose = (
  world: World,
  { id: methodId, businessId }: Pick<PlatformPaymentMethod, 'id' | 'businessId'>,
) => keepChoice(world, { businessId, methodId });

/**
 * The empty `methodId` keeps this choice out of the way when `putOnFile` moves choices from an old
 * method to a new one.
 */
export const chooseWallet = (world: World, { id: walletId, businessId }: Wallet) =>
  keepChoice(world, { businessId, methodId: '', walletId });

export const latestChoice = ({ tables, workspace }: Visit) =>
  tables.paymentPreferences
    .where(({ businessId }) => businessId === workspace.id)
    .toSorted((a, b) => b.chosenAt - a.chosenAt)[0];

/** A new card takes the place of the old one, also in what is charged again and again. So does a bank account. */
export function putOnFile(world: World, { id, businessId, type, card }: Tokenization) {
  const { tables } = world;
  const added = tables.platformPaymentMethods.add({
    ...card!,
    id: tables.platformPaymentMethods.newId(businessId),
    businessId,
    type,
  });
  for (const old of tables.platformPaymentMethodsOf(businessId)) {
    // The new method is already in the table and must not remove itself. Methods of another type
    // stay.
    if (old.type !== type || old.id === added.id) continue;
    for (const preference of tables.paymentPreferences.where(({ methodId }) => methodId === old.id))
      tables.paymentPreferences.change(preference.id, { methodId: added.id });
    // Removed only after its preferences point to the new method, so none is left without one.
    tables.platformPaymentMethods.remove(old.id);
  }
  choose(world, added);
  payOpenInvoices(world, businessId);
  topUpWithNewMethod(world, businessId);
  // Comes last, so an error in a step above leaves the status as it was.
  return tables.tokenizations.change(id, { status: 'COMPLETED' });
}
