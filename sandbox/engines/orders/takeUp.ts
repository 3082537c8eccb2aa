import type { Visit } from '#sandbox/http/Visit.ts';
import { awaitAnswer } from './pay.ts';
import { counterFor } from '#sandbox/world/counter.ts';
import { askOnTerminal } from './askTip.ts';

/** Waits again for the answers of banks and terminals, and of clients who are asked for a tip on one. */
export default function takeUp(visit: Visit) {
  for (const payment of visit.tables.payments.where(({ status }) => status === 'PROCESSING'))
    awaitAnswer(counterFor(visit, payment.businessId, payment.employeeId), payment);
  for (const order of visit.tables.orders.where(({ tipRequest }) => tipRequest !== undefined))
    askOnTerminal(counterFor(visit, order.businessId, order.employeeId), order, order.tipRequest!.terminalId);
}
