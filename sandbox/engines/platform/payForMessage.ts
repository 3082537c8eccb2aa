/*
 * Settles one message out of the month's free ones or by a recorded charge, and marks the account
 * when a message went unpaid.
 */
import type { World } from '#sandbox/world/World.ts';
import { canPay, keepAccount, messageAccountOf } from './messageAccount.ts';
import { topUpWhenLow } from './messageTopUps.ts';

/** Whether there was something to pay with. */
export function payForMessage(world: World, businessId: string, price: string): boolean {
  if (!canPay(world, businessId, price)) return false;
  if (price === '0') return true;
  const { tables, clock } = world;
  const { account, freeLeft } = messageAccountOf(world, businessId);
  if (freeLeft <= 0)
    tables.messageCharges.add({
      id: tables.messageCharges.newId(businessId),
      businessId,
      amount: price,
      chargedAt: clock.now().toString(),
    });
  const freeUsed = account.freeUsed + (freeLeft > 0 ? 1 : 0);
  // Saved before the top-up, which reads the account again and may store a failure on it that a
  // later save would overwrite.
  keepAccount(world, { ...account, freeUsed, paidAt: clock.milliseconds });
  // A free message spends nothing, so the balance was just as low before it.
  topUpWhenLow(world, businessId, freeLeft > 0 ? '0' : price);
  return true;
}

/** A message isn't sent: the people who pay for messages should be told. */
export function noteUnpaid(world: World, businessId: string) {
  const { account } = messageAccountOf(world, businessId);
  // Stored without `keepAccount`, so only the balance warning is published here.
  world.tables.messageAccounts.add({ ...account, unpaidAt: world.clock.milliseconds });
  world.publish({ table: 'balanceWarnings', businessId, ids: [businessId] });
}
