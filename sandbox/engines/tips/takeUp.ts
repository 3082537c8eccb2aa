import type { Visit } from '#sandbox/http/Visit.ts';
import { counterFor } from '#sandbox/engines/orders/counter.ts';
import { askOnTerminal } from './giveTips.ts';

/** Waits again for clients who are asked for a tip on a terminal. */
export default function takeUp(visit: Visit) {
  for (const order of visit.tables.orders.where(({ tipRequest }) => tipRequest !== undefined))
    askOnTerminal(counterFor(visit, order.businessId, order.employeeId), order, order.tipRequest!.terminalId);
}
