/*
 * Records an amount for an employee as a pay adjustment without an author, filed under the start
 * date of the pay period that holds today in the business's time zone.
 */
import type { Business } from '#sandbox/model/business.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import type { PayAdjustment } from '#sandbox/model/payRuns.ts';
import { periodAt, schedulesOf } from './payPeriods.ts';

type Amount = Pick<PayAdjustment, 'employeeId' | 'locationId' | 'type' | 'amount' | 'note' | 'lineKeys'>;

/** For the present period. Those who have had its pay get it with the next one. */
export function addToNextPay(world: World, { id: businessId, timeZone }: Business, added: Amount) {
  // The caller's fields are spread first, so the id, business, period and creation time set here
  // win.
  const { tables, clock } = world;
  tables.payAdjustments.add({
    ...added,
    id: tables.payAdjustments.newId(businessId),
    businessId,
    periodId: periodAt(schedulesOf(tables, businessId), todayIn(world, timeZone).toString()).startDate,
    createdAt: clock.now().toString(),
    createdById: null,
  });
}
