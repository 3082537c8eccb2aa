import type { Visit } from '#sandbox/http/Visit.ts';
import { awaitAnswer } from './pay.ts';
import { askOnTerminal } from './askTip.ts';
import { authorFor } from '#sandbox/world/author.ts';

/** Waits again for the answers of banks and terminals, and of clients who are asked for a tip on one. */
export default function takeUp(visit: Visit) {
  for (const payment of visit.tables.payments.where(({ status }) => status === 'PROCESSING'))
    awaitAnswer(authorFor(visit.world, payment.businessId, payment.employeeId), payment);
  for (const order of visit.tables.orders.where(({ tipRequest }) => tipRequest !== undefined))
    askOnTerminal(
      authorFor(visit.world, order.businessId, order.employeeId),
      order,
      order.tipRequest!.terminalId,
    );
}
