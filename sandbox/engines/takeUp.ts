/*
 * Finds the records whose stored state says something is still pending and hands each to the
 * engine that waits for it, so the tables decide what resumes.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import { runSync } from './calendarSync/runSync.ts';
import { counterFor } from './orders/counter.ts';
import { awaitAnswer } from './orders/pay.ts';
import { watchDeadline } from './protection/protect.ts';
import { askOnTerminal } from './tips/giveTips.ts';
import { verify } from './verification.ts';
import { watchCalendars } from './waitlist/offerFreedSlots.ts';

/** After a restart, waits again for banks, terminals, calendars, deadlines and times that become free. */
export default function takeUp(visit: Visit, leftAt: number) {
  const { world, tables } = visit;
  for (const payment of tables.payments.where(({ status }) => status === 'PROCESSING'))
    awaitAnswer(counterFor(visit, payment.businessId, payment.employeeId), payment);
  for (const order of tables.orders.where(({ tipRequest }) => tipRequest !== undefined))
    askOnTerminal(counterFor(visit, order.businessId, order.employeeId), order, order.tipRequest!.terminalId);
  // A sync still marked 'syncing' is run again just like one that is 'new'.
  for (const sync of tables.calendarSyncs.where(({ status }) => status === 'new' || status === 'syncing'))
    runSync(world, sync.id);
  // Compared with leftAt, not the present: with leftAt at 10:00 and a restart at 12:00, a deadline
  // of 11:00 is still handed over, while one of 10:00 or earlier is skipped.
  for (const protection of tables.appliedProtections.all())
    if (protection.autoCancelAt && Date.parse(protection.autoCancelAt) > leftAt)
      watchDeadline(visit, protection);
  // One pending status, the entity's own or its first bank account's, is enough, and both together
  // still start a single verification.
  for (const { id, verificationStatus, bankAccounts } of tables.legalEntities.all())
    if ([verificationStatus, bankAccounts[0]?.verificationStatus].some((one) => one?.status === 'PENDING'))
      verify(world, id);
  watchCalendars(world);
}
