/*
 * Puts a tip request on an order and plays the client's answer at the terminal after a delay. The
 * request is saved at once, and the answer is worked out later from the order as it is then.
 * Anything that happened in between can make the answer void.
 */
import type { Order } from '#sandbox/model/orders.ts';
import { TERMINAL_TAKES } from '#sandbox/engines/payments/charges.ts';
import { saveOrder, saveCart } from './orders.ts';
import { tipSettingsAt, tipBaseOf } from '#sandbox/engines/tips/tipSettings.ts';
import { percentOf } from '#src/checkout/shared/tipAmounts.ts';
import { withTips, shareTip } from '#sandbox/engines/tips/giveTips.ts';
import { roundAmount } from '#src/localisation/money/money.ts';
import { type Author, authorFor } from '#sandbox/world/author.ts';

/** The client at the terminal takes the middle percentage, or none where the terminal is set to decline. */
export function askOnTerminal(author: Author, order: Order, terminalId: string): Order {
  const { tables, world, employeeId } = author;
  // The new id ties an answer to this request, so a timer of an earlier one can't answer it.
  const tipRequest = { id: tables.orderParts.newId(order.businessId), terminalId };
  const answer = world?.outside.terminal;
  // Without a world, or with a silent terminal, no answer is scheduled and the request stays open.
  if (world && answer !== 'silent')
    world.clock.after(TERMINAL_TAKES, () => {
      const later = authorFor(world, order.businessId, employeeId);
      // If the world has other tables by then, `asked` is false and the answer is dropped.
      const asked = later.tables === tables && tables.orders.need(order.id);
      if (asked && asked.tipRequest?.id === tipRequest.id) takeAnswer(later, asked, answer !== 'decline');
    });
  return saveOrder(author, { ...order, tipRequest, intendedPayments: [] });
}

function takeAnswer(author: Author, order: Order, isTipping: boolean) {
  const { tables } = author;
  // Failed and cancelled payments don't count, so a client whose card was declined can still tip.
  const hasMovedOn =
    order.status === 'CANCELLED' ||
    order.saleId ||
    order.intendedPayments.length > 0 ||
    tables.paymentsOfOrder(order.id).some(({ status }) => status !== 'FAILED' && status !== 'CANCELLED');
  // Only the request is removed; tips already on the order stay.
  if (hasMovedOn) return void saveOrder(author, { ...order, tipRequest: undefined });
  const settings = tipSettingsAt(tables, order);
  // Three percentages give index 1, four give index 2, the upper of the middle two. An empty list
  // gives 0.
  const middle = settings.percentageValues[Math.floor(settings.percentageValues.length / 2)] ?? 0;
  // Declining takes the same path with 0 percent, so it also ends in a saved cart.
  const amount = percentOf(Number(tipBaseOf(settings, order)), isTipping ? middle : 0, order.places);
  saveCart(author, withTips(author, order, shareTip(author, order, roundAmount(amount, order.places))));
}
