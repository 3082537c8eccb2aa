import type { Visit } from '#sandbox/http/Visit.ts';
import { counterFor } from './counter.ts';
import { awaitAnswer } from './pay.ts';

/** Waits again for the answers of banks and terminals. */
export default function takeUp(visit: Visit) {
  for (const payment of visit.tables.payments.where(({ status }) => status === 'PROCESSING'))
    awaitAnswer(counterFor(visit, payment.businessId, payment.employeeId), payment);
}
