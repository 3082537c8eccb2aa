import type { Business } from '#sandbox/model/business.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import type { PayAdjustment } from '#sandbox/model/payRuns.ts';
import { openPeriodAfter } from './owed.ts';
import { lastPeriods, schedulesOf } from './payPeriods.ts';

type Amount = Pick<PayAdjustment, 'employeeId' | 'locationId' | 'type' | 'amount' | 'note' | 'lineKeys'>;

/** For the present period or, if they have had its pay, the next one. */
export function addToNextPay(world: World, { id: businessId, timeZone }: Business, added: Amount) {
  const { tables, clock } = world;
  const today = todayIn(world, timeZone).toString();
  const [, last] = lastPeriods(schedulesOf(tables, businessId), today, 2);
  tables.payAdjustments.add({
    ...added,
    id: tables.payAdjustments.newId(businessId),
    businessId,
    periodId: openPeriodAfter(tables, businessId, last!, added).startDate,
    createdAt: clock.now().toString(),
    createdById: null,
  });
}
