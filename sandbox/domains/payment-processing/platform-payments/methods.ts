/*
 * Reads and changes the payment methods with which a business pays the platform. A tokenization is
 * the process that brings in a new one: putOnFile ends it by replacing the methods of the same
 * type and passing the new one to choose. Preferences live in a table of their own and point to a
 * method or a wallet by its id.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { PlatformPaymentMethod, Tokenization } from '#sandbox/model/platformPayments.ts';
import type { Wallet } from '#sandbox/model/wallets.ts';
import type { World } from '#sandbox/world/World.ts';

/** The newest first. */
export const methodsOnFile = ({ tables, workspace }: Visit) =>
  tables.platformPaymentMethodsOf(workspace.id).toReversed();

/**
 * An expiry of 2029-09-01 becomes 2029-08-31 and so month 8 of 2029, the last month in which the
 * card pays. The expiry check compares ISO dates as text, which works because they run from year
 * to day.
 */
export function cardOnWire({ world }: Visit, { id, brand, last4, expiresOn = '' }: PlatformPaymentMethod) {
  // It still pays on the day before.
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
    hasExpired: expiresOn <= world.clock.now().toString(),
  };
}

export function tokenizationOf({ tables }: World, paymentId: string | undefined): Tokenization {
  // The search goes by the payment's id, not by the tokenization's own.
  const found = tables.tokenizations.find((one) => one.paymentId === paymentId);
  if (!found) throw new Refusal(404, 'There is no such payment.');
  return found;
}

/** The application proposes the latest choice the next time. */
export function choose(
  { tables, clock }: World,
  { id, businessId }: Pick<PlatformPaymentMethod, 'id' | 'businessId'>,
) {
  // An earlier preference lends its id, so the addition replaces it with a fresh time instead of
  // leaving two for one method.
  const known = tables.paymentPreferences.find(({ methodId }) => methodId === id);
  return tables.paymentPreferences.add({
    id: known?.id ?? tables.paymentPreferences.newId(businessId),
    businessId,
    methodId: id,
    chosenAt: clock.milliseconds,
  });
}

/** The same wallet keeps its preference's id, as a card does. */
export const chooseWallet = ({ tables, clock }: World, { id: walletId, businessId }: Wallet) =>
  tables.paymentPreferences.find((one) => one.walletId === walletId) ??
  tables.paymentPreferences.add({
    id: tables.paymentPreferences.newId(businessId),
    businessId,
    methodId: '',
    walletId,
    chosenAt: clock.milliseconds,
  });

/** A new card takes the place of the old one, and so does a bank account. */
export function putOnFile(world: World, { id, businessId, type, card }: Tokenization) {
  const { tables } = world;
  // Removal comes before the addition, or the new method would be removed with the old ones.
  for (const old of tables.platformPaymentMethodsOf(businessId))
    if (old.type === type) tables.platformPaymentMethods.remove(old.id);
  choose(
    world,
    tables.platformPaymentMethods.add({
      ...card!,
      id: tables.platformPaymentMethods.newId(businessId),
      businessId,
      type,
    }),
  );
  return tables.tokenizations.change(id, { status: 'COMPLETED' });
}
