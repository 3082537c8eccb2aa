/*
 * Calls watchDeadline for the applied protections whose autoCancelAt is still later than leftAt;
 * those without a deadline are passed over.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import { watchDeadline } from './protect.ts';

/** Watches the deadlines for deposits again. */
export default function takeUp(visit: Visit, leftAt: number) {
  for (const protection of visit.tables.appliedProtections.all())
    if (protection.autoCancelAt && Date.parse(protection.autoCancelAt) > leftAt)
      watchDeadline(visit.world, protection);
}
