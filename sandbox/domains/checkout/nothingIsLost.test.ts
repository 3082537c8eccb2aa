// Where deposits, prepaid things, refunds and voids meet: no money, session or reward is lost or doubled.
import { describe, expect, test } from 'vitest';
import { quickPayConfigForAppointment } from '#src/appointments/quick-pay/quickPay.graphql.ts';
import * as writes from '#src/checkout/data/checkoutMutations.graphql.ts';
import { order as orderQuery } from '#src/checkout/data/checkoutOrder.graphql.ts';
import { refundAmount } from '#src/checkout/refund/refund.graphql.ts';
import { drawerSale } from '#src/checkout/sale-drawer/sale.graphql.ts';
import { getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { deposits_refundDeposits } from '#src/checkout/shared/deposits.graphql.ts';
import type { CheckoutOrderFragment as Order } from '#src/core/graphql/types.ts';
import { setAppointmentProtectionSetting } from '#src/payment-processing/payment-policy/policySettings.graphql.ts';
import { NOTIFICATION_TYPES_RESOURCE } from '#src/communication/wire.ts';
import type { ReportAnswer } from '#src/reports/wire.ts';
import { type Case, openSalon } from './openSalon.ts';

// The number of ways to pay is read before and after the same row is changed, so the zero can't
// come from a visit that had no way to pay in the first place.
test('a visit isn’t paid past the checkout before the salon has said which tax it charges', async () => {
  const { control, send, book, cases } = await openSalon();
  const { locationId } = cases['a deposit']!;
  const { id: appointmentId } = await book(['Cut and finish']);
  const waysToPay = async (): Promise<number> => {
    const asked = { appointmentId, locationId, tapToPayEnabled: true };
    const { quickPayConfigForAppointment: config } = await send(quickPayConfigForAppointment, asked);
    return config.paymentMethods.length;
  };
  expect(await waysToPay()).toBeGreaterThan(0);
  await control(`rows/locationSelling/${locationId}`, { isTaxOpen: true });
  expect(await waysToPay()).toBe(0);
});

describe('a deposit', () => {
  // Each row holds the final price, the deposits afterwards and the change in takings. At a price
  // of 12, the visit uses 12 of the deposit and 8 goes back; at 0 nothing is used and the whole 20
  // goes back.
  test.each([
    ['12', ['12.00 USED', '8.00 REFUNDED'], -8],
    ['0', ['20.00 REFUNDED'], -20],
  ])('of 20 for a visit that costs %s in the end gives the rest back', async (price, after, change) => {
    const { cases, send, write, pay, deposits, takings, waitForDay } = await openSalon();
    const { appointmentId, date } = cases['a deposit']!;
    await waitForDay(date);
    // The deposit is already part of the takings here, so only the money that is handed back shows
    // up as a change.
    const before = await takings();
    const { id: orderId, totalAmount } = await write('initializeOrder', { appointmentIds: [appointmentId] });
    // The discount is whatever lies between the visit's total and the wanted price, so the row's
    // price holds whatever the visit itself costs.
    const discount = { type: 'FIXED', value: String(Number(totalAmount) - Number(price)) };
    const saleId = await pay(await write('setOrderDiscount', { orderId, discount }));
    expect(await deposits(appointmentId)).toEqual(after);
    expect((await takings()) - before).toBeCloseTo(change);
    const { sale } = await send(
      `{ sale: Partners_sale(id: ${saleId}) { returnedDeposits { amount method } } }`,
    );
    // The sale reports the return as a positive amount, hence the sign change: -8 becomes 8.00.
    expect(sale.returnedDeposits).toEqual([{ amount: (-change).toFixed(2), method: 'Cash' }]);
  });

  // The deposit at the terminal has begun but isn't answered when the visit ends one way or the
  // other. A canceled visit is left with no deposit; one that is paid ahead lists its full payment
  // of 58.00, without the late 20.00 beside it.
  test.each([
    ['canceled', []],
    ['paid ahead', ['58.00 ACTIVE']],
  ])('that still runs when its visit is %s takes nothing', async (end, after) => {
    const { control, send, book, takeDeposit, write, pay, deposits } = await openSalon();
    const { id: appointmentId } = await book(['Cut and finish']);
    await takeDeposit(appointmentId, 'terminal');
    if (end === 'canceled')
      await send(`mutation { AppointmentProtection_cancelAppointmentWithNoCharge(
        input: { appointmentId: ${appointmentId}, sendNotification: false }) { __typename } }`);
    else await pay(await write('initializeOrder', { appointmentIds: [appointmentId] }));
    // The jump in time lets the terminal's answer come due, so it has to follow the cancel or the
    // payment.
    await control('clock', { at: '2026-03-19T11:45:00Z' });
    expect(await deposits(appointmentId)).toEqual(after);
  });

  test('that a phone may have charged is named at the checkout, and keeps its visit from being canceled', async () => {
    const { ask, send, book, takeDeposit, write, cancelVisit } = await openSalon();
    const { id } = await book(['Cut and finish']);
    const quickPayWays = async (): Promise<number> => {
      const asked = { appointmentId: id, locationId: '5000001', tapToPayEnabled: true };
      const { quickPayConfigForAppointment: config } = await send(quickPayConfigForAppointment, asked);
      return config.paymentMethods.length;
    };
    const { transactionId } = (await takeDeposit(id, 'tap_to_pay')).result;
    // Plays the phone's part by posting to the address of this one payment.
    const tell = (path: string, body: object) =>
      ask(`/services/payments/payments/${transactionId}/${path}`, { method: 'POST', body });
    expect(await quickPayWays()).toBeGreaterThan(0);
    await tell('tap_to_pay_requests', { phoneId: 'phone-1' });
    // From the phone's request until its answer nobody knows whether the card was charged. Another
    // way to pay could take the money twice, so quick pay offers none, and the visit can't be
    // canceled either.
    expect(await quickPayWays()).toBe(0);
    expect(await cancelVisit(id)).toBe('DEPOSIT_IS_BEING_PAID');
    const { id: orderId, unansweredDeposits } = await write('initializeOrder', { appointmentIds: [id] });
    expect(unansweredDeposits).toMatchObject([{ amount: '20.00' }]);

    const SaleData = { SaleTransactionID: { TransactionID: transactionId } };
    const PaymentResponse = { Response: { Result: 'Success' }, SaleData };
    await tell('tap_to_pay_terminal_response', {
      terminalResponse: { SaleToPOIResponse: { PaymentResponse } },
    });
    // Changing the note serves to get the order back after the phone's answer. The 20.00 has moved
    // from the unanswered deposits to the deposits, and with the outcome known the visit can be
    // canceled.
    expect(await write('updateOrder', { orderId, note: 'Paid' })).toMatchObject({
      unansweredDeposits: [],
      deposits: [{ amount: '20.00' }],
    });
    expect(await cancelVisit(id)).toBe('canceled');
  });

  // The number is both what is paid in cash after the cancel and the expected change in takings.
  // With 20, the cash deposit stays and the phone's 20 is given back; with 0, the visit goes to
  // the other client and holds no deposit.
  test.each([
    ['has been paid in cash since', 20, ['20.00 ACTIVE']],
    ['belongs to another client', 0, []],
  ])('that a phone had charged before the cancel goes back if the visit %s', async (_, paid, after) => {
    const { ask, control, cases, book, planned, update, takeDeposit, deposits, takings } = await openSalon();
    const before = await takings();
    const { clientId: customerId } = cases['a membership, rewards and points']!;
    const { id } = await book(['Cut and finish']);
    const { transactionId } = (await takeDeposit(id, 'tap_to_pay')).result;
    const tell = (path: string, body: object) =>
      ask(`/services/payments/payments/${transactionId}/${path}`, { method: 'POST', body });
    await tell('tap_to_pay_requests', { phoneId: 'phone-1' });
    // A minute without an answer settles nothing: the edit that gives the visit to another client
    // is still refused right after it.
    await control('clock', { advance: 'PT1M' });
    const another = planned(['Skin fade'], { customerId });
    expect(await update(id, another)).toBe('DEPOSIT_IS_BEING_PAID');
    const payment = { data: { type: 'payments', id: transactionId } };
    // The desk confirms the cancellation although the phone has sent its request. That frees the
    // visit for a new deposit or another client, while the success posted further down still
    // arrives for the same payment.
    await ask('/services/checkout/payment-cancellations', {
      method: 'POST',
      body: { data: { attributes: { isConfirmed: true }, relationships: { payment } } },
    });
    if (paid) await takeDeposit(id, '5000001');
    else expect(await update(id, another)).toBe('saved');
    const SaleData = { SaleTransactionID: { TransactionID: transactionId } };
    const PaymentResponse = { Response: { Result: 'Success' }, SaleData };
    await tell('tap_to_pay_terminal_response', {
      terminalResponse: { SaleToPOIResponse: { PaymentResponse } },
    });
    expect(await deposits(id)).toEqual(after);
    // If the late charge were kept, the takings would be 20 higher than this in both rows.
    expect((await takings()) - before).toBeCloseTo(paid);
  });

  test('that the client pays by link while a card pays for the whole visit goes back', async () => {
    const { ask, control, send, book, write, pay, deposits } = await openSalon();
    // Half of the 12.00 for a Fringe trim makes the link ask for a deposit of 6.00.
    const policy = { strategy: 'DEPOSIT', depositFee: { type: 'PERCENTAGE', value: '50' } };
    await send(setAppointmentProtectionSetting, {
      input: { ...policy, lateCancellationAndRescheduleWindowInMinutes: 1440 },
    });
    const { id } = await book(['Fringe trim']);
    // The card payment for the whole visit only begins here, and the client answers the link
    // before the clock moves on. Both payments then succeed, and the 6.00 has to go back because
    // the 12.00 already covers the visit.
    await pay(await write('initializeOrder', { appointmentIds: [id] }), { paymentMethodType: 'TERMINAL' });
    // Finds the link in the outbox as plain text. Without one, exec returns null and the
    // destructuring throws, so the test can't go on unless a link was sent.
    const [link] = /\/confirm\/[\w-]+/.exec(JSON.stringify(await control('outbox')))!;
    await ask(link, { method: 'POST', body: { answer: 'confirm', card: '4242' } });
    await control('clock', { advance: 'PT1M' });
    // The poll repeats the read until it matches, so the test doesn't rely on the terminal's
    // answer being booked by the time the clock call returns.
    await expect.poll(() => deposits(id)).toEqual(['6.00 REFUNDED', '12.00 ACTIVE']);
  });

  test('in cash stays a deposit when the visit is canceled, until somebody has handed it back', async () => {
    const { book, takeDeposit, cancelVisit, deposits, refundDeposits, send } = await openSalon();
    const { id } = await book(['Cut and finish']);
    await takeDeposit(id, '5000001');
    // Canceling doesn't hand out cash by itself. The deposit stays ACTIVE as long as the salon
    // still holds the money, and refundDeposits is what turns it into REFUNDED.
    expect(await cancelVisit(id)).toBe('canceled');
    expect(await deposits(id)).toEqual(['20.00 ACTIVE']);
    // Without a payment policy, too, the drawer shows it and offers to refund it.
    const { held } = await send(
      `{ held: AppointmentProtection_appliedAppointmentProtection(appointmentId: ${id}) { strategy status } }`,
    );
    expect(held).toEqual({ strategy: 'DEPOSIT', status: 'CONFIRMED' });
    await refundDeposits(id);
    expect(await deposits(id)).toEqual(['20.00 REFUNDED']);
  });

  test('that a card paid goes back to it, so that refund can’t be voided', async () => {
    const { control, book, takeDeposit, deposits, write, pay, refund, voidSale, waitForDay } =
      await openSalon();
    const { id } = await book(['Cut and finish']);
    await takeDeposit(id, 'terminal');
    await control('clock', { advance: 'PT1M' });
    // The terminal answers with a delay, so the test waits for the deposit to be ACTIVE before it
    // sells the visit with it.
    await expect.poll(() => deposits(id)).toEqual(['20.00 ACTIVE']);
    await waitForDay();
    const saleId = await pay(await write('initializeOrder', { appointmentIds: [id] }));
    // A function, because the same 20 is refunded twice: the first attempt has to leave it
    // refundable for the second one.
    const refundIt = () => refund(saleId, { amount: '20', way: 'DEPOSIT' });
    // A refund that the bank refuses changes nothing.
    await control('world', { cardRefundsFail: true });
    // While card refunds fail, the refund can be voided. After one has gone through, the void is
    // answered with 'card-payment', as money that was sent back to a card can't be taken from it
    // again.
    expect(await voidSale(await refundIt())).toBe('voided');
    await control('world', { cardRefundsFail: false });
    expect(await voidSale(await refundIt())).toBe('card-payment');
  });

  test('goes back to who paid it when the visit becomes another client’s, who is asked anew', async () => {
    const { ask, send, control, book, planned, update, takeDeposit, deposits, cases } = await openSalon();
    // This policy makes the client confirm a card through a link. The test so follows two things
    // at once: the deposit that was paid and the confirmation that was given.
    const policy = { strategy: 'CARD_CONFIRMATION', noShowFeePercentage: '100' };
    await send(setAppointmentProtectionSetting, {
      input: { ...policy, lateCancellationAndRescheduleWindowInMinutes: 1440 },
    });
    const { id } = await book(['Cut and finish']);
    const askedFor = async () =>
      (
        await send(`{ protection: AppointmentProtection_appliedAppointmentProtection(appointmentId: ${id}) {
          ... on AppointmentProtection_AppliedProtectionForCard { status } } }`)
      ).protection;
    // Takes the last link, as the outbox also keeps earlier messages.
    const linkOf = async () =>
      JSON.stringify(await control('outbox'))
        .match(/\/confirm\/[\w-]+/g)!
        .at(-1)!;
    await ask(await linkOf(), { method: 'POST', body: { answer: 'confirm', card: '4242' } });
    await takeDeposit(id, 'terminal');
    await control('clock', { advance: 'PT1M' });
    await expect.poll(() => deposits(id)).toEqual(['20.00 ACTIVE']);
    expect(await askedFor()).toEqual({ status: 'CONFIRMED' });

    const { clientId: customerId } = cases['a membership, rewards and points']!;
    const another = planned(['Skin fade'], { customerId });
    // The change of client depends on the refund. If the card refund fails, the edit is answered
    // with DEPOSIT_ACTIVE and the deposit stays as it was, so the visit can't pass to the new
    // client with the first one's money on it.
    await control('world', { cardRefundsFail: true });
    expect(await update(id, another)).toBe('DEPOSIT_ACTIVE');
    expect(await deposits(id)).toEqual(['20.00 ACTIVE']);
    await control('world', { cardRefundsFail: false });
    expect(await update(id, another)).toBe('saved');
    expect(await deposits(id)).toEqual(['20.00 REFUNDED']);
    // The confirmation belonged to the first client and doesn't carry over, so the status falls
    // from CONFIRMED to PENDING.
    expect(await askedFor()).toEqual({ status: 'PENDING' });
  });

  test('that the bank refuses to give back stays, and can be refunded later', async () => {
    const { send, query, control, book, takeDeposit, deposits } = await openSalon();
    const { id } = await book(['Cut and finish']);
    await takeDeposit(id, 'terminal');
    await control('clock', { advance: 'PT1M' });
    await expect.poll(() => deposits(id)).toEqual(['20.00 ACTIVE']);
    const { all } = await send(`{ all: Deposits_appointmentDeposits(appointmentId: ${id}) { id } }`);
    // Goes through query rather than send so that the errors of the answer can be read; undefined
    // means that the refund went through.
    const refundIt = async () => {
      const input = { depositIds: [all[0].id] };
      return (await query(deposits_refundDeposits as unknown as string, '/graphql', { input })).errors;
    };
    await control('world', { cardRefundsFail: true });
    expect((await refundIt())?.[0].extensions.code).toBe('REFUND_REFUSED');
    // Canceling the visit while refunds fail must not drop the deposit, or there would be nothing
    // left to refund once the bank accepts it again.
    await send(`mutation { AppointmentProtection_cancelAppointmentWithNoCharge(
      input: { appointmentId: ${id}, sendNotification: false }) { __typename } }`);
    expect(await deposits(id)).toEqual(['20.00 ACTIVE']);
    await control('world', { cardRefundsFail: false });
    expect(await refundIt()).toBeUndefined();
    expect(await deposits(id)).toEqual(['20.00 REFUNDED']);
  });

  test('that paid a no-show fee goes back when the fee is voided', async () => {
    const salon = await openSalon();
    const visit = salon.cases['a deposit']!;
    // Voiding the fee gives the deposit's money back and doesn't put it on the visit again.
    // Undoing the no-show is the other way out, which leaves the deposit ACTIVE.
    expect(await salon.voidSale(await salon.chargeNoShow(visit))).toBe('voided');
    expect(await salon.deposits(visit.appointmentId)).toEqual(['20.00 REFUNDED']);
  });
});

test('a refunded visit is checked out again, and what its refund returned is never sold twice', async () => {
  const { book, write, pay, refund, voidSale, send, waitForDay } = await openSalon();
  const { id } = await book(['Cut and finish']);
  await waitForDay();
  const begin = () => write('initializeOrder', { appointmentIds: [id] });
  // The steps can only be told apart by both values: saleId names the sale that the visit counts
  // under, and isRefunded says whether the money of that sale has gone back.
  const state = async () =>
    (await send(`{ visit: Appointments_appointment(id: ${id}) { saleId isRefunded } }`)).visit;
  const first = await pay(await begin());
  // After 10 of the 58.00 the visit still counts as paid. The next refund names no amount and
  // takes the rest, which makes the visit refunded.
  await refund(first, { amount: '10' });
  expect(await state()).toEqual({ saleId: first, isRefunded: false });
  const refundId = await refund(first);
  expect(await state()).toEqual({ saleId: first, isRefunded: true });

  // A kept draft is enough to block the void: bringing the first sale back while the visit is
  // being sold again would bill it twice. Canceling the draft leaves the visit with its first,
  // refunded sale.
  const draft = await write('keepOrder', { orderId: (await begin()).id });
  expect(await voidSale(refundId)).toBe('sold-again');
  await write('cancelOrder', { orderId: draft.id });
  expect(await state()).toEqual({ saleId: first, isRefunded: true });

  const second = await pay(await begin());
  expect(await state()).toEqual({ saleId: second, isRefunded: false });
  expect(await voidSale(refundId)).toBe('sold-again');
  // Voiding the second sale hands the visit back to the first, which is still refunded, and only
  // then can the refund be voided. The earlier refund of 10 stays, yet it doesn't make the visit
  // count as refunded.
  await voidSale(second);
  expect(await state()).toEqual({ saleId: first, isRefunded: true });
  expect(await voidSale(refundId)).toBe('voided');
  expect(await state()).toEqual({ saleId: first, isRefunded: false });
});

test('a visit isn’t refunded without the session that paid for a part of it, which comes back with all of the money', async () => {
  const { ask, cases, book, write, pay, refund, send, waitForDay } = await openSalon();
  const { clientId: customerId } = cases['a membership, rewards and points']!;
  const { id } = await book(['Blow-dry', 'Skin fade'], { customerId });
  await waitForDay();
  const sell = async () => pay(await write('initializeOrder', { appointmentIds: [id] }));
  // Returns whether the visit is refunded and how many sessions the client's first plan has left.
  // With all sessions back that is 3; a sale spends one on the Blow-dry, which leaves 2.
  const state = async () => {
    const { visit } = await send(`{ visit: Appointments_appointment(id: ${id}) { isRefunded } }`);
    const { data } = await (await ask(`/api/customers/${customerId}/paid-plans`)).json();
    return [visit.isRefunded, data[0].attributes['sessions-left']];
  };
  const first = await sell();
  // The Skin fade is the part that was paid with money. Refunding it alone leaves the Blow-dry
  // sold, so its session stays spent.
  await refund(first, { names: ['Skin fade'] });
  expect(await state()).toEqual([false, 2]);
  await refund(first);
  expect(await state()).toEqual([true, 3]);
  // The second sale costs 34 and one session. The refund gives the 34 back as a plain amount and
  // names no service, but as that is all of the money, the session has to return with it;
  // otherwise 2 would be left.
  await refund(await sell(), { amount: '34' });
  expect(await state()).toEqual([true, 3]);
});

test('a void opens the visit again as it was, and tells a client who was thanked for it', async () => {
  const { ask, control, book, write, pay, send, waitForDay } = await openSalon();
  const data = { attributes: { status: 'ENABLED' } };
  // With this notification switched on, paying sends the client a message. Without that message
  // there would be nobody to tell about the void.
  await ask(`/api/${NOTIFICATION_TYPES_RESOURCE}/THANK_YOU`, { method: 'PUT', body: { data } });
  const { id } = await book(['Cut and finish']);
  await waitForDay();
  const status = async () =>
    (await send(`{ visit: Appointments_appointment(id: ${id}) { status } }`)).visit.status;
  const before = await status();
  const saleId = await pay(await write('initializeOrder', { appointmentIds: [id] }));
  expect(await status()).toBe('COMPLETED');
  const { sale } = await send(`{ sale: Partners_sale(id: ${saleId}) { voiding { toldClients } } }`);
  expect(sale.voiding.toldClients).toHaveLength(1);
  // Calls the address directly for the sake of notifyClients, which asks for the thanked client to
  // be told that the sale is void.
  await ask(`/api/sales/${saleId}?notifyClients=true`, { method: 'DELETE' });
  // Compared with the status read before the payment, so the void has to restore the earlier state
  // and not just some open one.
  expect(await status()).toBe(before);
  expect((await control('outbox')).at(-1).subject).toBe('Please ignore our last message');
});

test('a walk-in who gives a name when paying gets the visit and its thanks, but never a friend’s', async () => {
  const { ask, control, book, write, cart, cases, pay, query, send, waitForDay } = await openSalon();
  await ask(`/api/${NOTIFICATION_TYPES_RESOURCE}/THANK_YOU`, {
    method: 'PUT',
    body: { data: { attributes: { status: 'ENABLED' } } },
  });
  const customerId = cases['test cards']!.clientId;
  // The empty cart is opened only to learn the location, which the group needs.
  const { locationId } = await cart([]);
  const walkIn = async () => (await book(['Cut and finish'], { customerId: null })).id;
  // Four visits without a client: one stays alone, one is put into a group, and the last two are
  // paid for together.
  const [alone, ofGroup, one, another] = [await walkIn(), await walkIn(), await walkIn(), await walkIn()];
  await query(
    `mutation { createGroup(appointmentIds: ["${ofGroup}"], locationId: "${locationId}") { id } }`,
    '/services/group-appointments/graphql',
  );
  await waitForDay();
  // Counts all thanks in the outbox so far. The number carries over from one payment to the next,
  // so it staying at 1 means that no more were sent.
  const thanked = async () =>
    (await control('outbox')).filter(({ subject }: { subject: string }) => /thank/i.test(subject)).length;
  const payFor = async (...appointmentIds: string[]) => {
    const { id: orderId } = await write('initializeOrder', { appointmentIds });
    // The client is set on the order and not on the visit. Whether the first visit takes the name
    // over is what the function reads afterwards.
    await pay(await write('updateOrder', { orderId, customerId }));
    const { visit } = await send(
      `{ visit: Appointments_appointment(id: ${appointmentIds[0]}) { status customerId } }`,
    );
    return [visit.status, visit.customerId, await thanked()];
  };
  expect(await payFor(alone)).toEqual(['COMPLETED', customerId, 1]);
  // As soon as a visit has company, the payer may be somebody other than the person who was
  // served. The visit of the group and the first of the pair are therefore completed but keep
  // customerId null, and no thanks go out.
  expect(await payFor(ofGroup)).toEqual(['COMPLETED', null, 1]);
  expect(await payFor(one, another)).toEqual(['COMPLETED', null, 1]);
});

test('of friends who have paid together, a refund of one names whose service it gives back', async () => {
  const { book, cases, write, pay, refund, send, waitForDay } = await openSalon();
  const customerId = cases['test cards']!.clientId;
  const own = await book(['Cut and finish'], { customerId });
  const friends = await book(['Fringe trim'], {
    customerId: cases['a membership, rewards and points']!.clientId,
  });
  await waitForDay();
  // One order holds the visits of two clients, and the payer is then set on the order as a whole.
  // Each item still has to show the client of its own visit.
  const order = await write('initializeOrder', { appointmentIds: [own.id, friends.id] });
  const saleId = await pay(await write('updateOrder', { orderId: order.id, customerId }));
  const people = async (id: string) =>
    (await send(drawerSale, { id })).sale.items.map(
      (item: Record<string, string>) => `${item.name}: ${item.customerName}`,
    );
  // Skips the payer's own line. The refund's item list must equal this one line, so both the
  // service and the friend's name have to survive the refund.
  const [, line] = await people(saleId);
  expect(line).toMatch(/^Fringe trim: \w/);
  expect(await people(await refund(saleId, { names: ['Fringe trim'] }))).toEqual([line]);
});

test('a voided sale doesn’t take its visit back when the terminal answers late', async () => {
  const { control, book, write, pay, voidSale, send, waitForDay } = await openSalon();
  const { id } = await book(['Cut and finish']);
  await waitForDay();
  const begin = () => write('initializeOrder', { appointmentIds: [id] });
  const { id: orderId, paymentMethods } = await begin();
  const { id: paymentMethodId, metadata } = paymentMethods.find(({ type }) => type === 'TERMINAL')!;
  // Not every payment method has terminals in its metadata, so the check narrows the type before
  // the first one is read.
  const terminalId = metadata && 'terminals' in metadata ? metadata.terminals[0]!.id : '';
  // The terminal has been asked for a tip and hasn't answered yet when the sale is paid and
  // voided. Its answer comes due after the clock has moved, and must not tie the visit to the
  // voided sale again.
  await voidSale(await pay(await write('requestTerminalTip', { orderId, terminalId, paymentMethodId })));
  await control('clock', { advance: 'PT1M' });
  const { visit } = await send(`{ visit: Appointments_appointment(id: ${id}) { saleId } }`);
  expect(visit.saleId).toBeNull();
  // A saleId of null says that the visit is free; paying for it once more shows that it can really
  // be sold.
  expect(await pay(await begin())).toBeTruthy();
});

test('a part-paid draft stays as it is while the bank refuses the refund, and is canceled later', async () => {
  const { query, send, control, cart, pay, write } = await openSalon();
  const { id: orderId } = await cart(['Cut and finish']);
  const order = await write('keepOrder', { orderId });
  await pay(order, { amount: '10' });
  // An update without changes returns the order as it is after the first 10, so the next payment
  // starts from its current state.
  const part = await write('updateOrder', { orderId });
  await pay(part, { amount: '20', paymentMethodType: 'TERMINAL' });
  await control('clock', { advance: 'PT1M' });
  const read = async (): Promise<Order> => (await send(orderQuery, { id: orderId })).order;
  const amounts = async () => (await read()).transactions.map(({ amount, status }) => `${amount} ${status}`);
  const paid = ['10.00 COMPLETED', '20.00 COMPLETED'];
  await expect.poll(amounts).toEqual(paid);

  await control('world', { cardRefundsFail: true });
  // Sent through query so that the refusal can be read from the errors.
  const { errors } = await query(writes.checkout_cancelOrder as unknown as string, '/graphql', {
    input: { orderId },
  });
  expect(errors?.[0].extensions.code).toBe('REFUND_REFUSED');
  // 58.00 less 10 and 20 leaves 28.00. The bank refuses only the card's 20, but the other 10 isn't
  // returned either, so the draft doesn't end up half paid back.
  expect(await read()).toMatchObject({ status: 'OPEN', leftToPay: '28.00' });
  expect(await amounts()).toEqual(paid);
  await control('world', { cardRefundsFail: false });
  await write('cancelOrder', { orderId });
  // The refunds are added as negative transactions after the payments and don't replace them.
  expect(await amounts()).toEqual([...paid, '-10.00 COMPLETED', '-20.00 COMPLETED']);
});

/**
 * Lists one day's bookings at the location of the deposit case, column by column, with each
 * event's id joined to its appointmentId. The callers rely on the order: they take the first entry
 * on a day with a single booking, and the last one to get the Fringe trim that was booked after
 * the Cut and finish.
 */
async function bookingsOn(salon: Awaited<ReturnType<typeof openSalon>>, date: string) {
  const { calendarBookings } = await salon.send(`{ calendarBookings(
    locationId: ${salon.cases['a deposit']!.locationId}, dates: ["${date}"], groupByResource: false, withCancelled: false
  ) { columns { events { id details { ... on CalendarBookingEvent { appointmentId } } } } } }`);
  const columns: { events: { id: string; details: Case }[] }[] = calendarBookings[0].columns;
  return columns.flatMap(({ events }) => events).map(({ id, details }) => ({ id, ...details }));
}

test.each([false, true])(
  'a service that moves to another day is paid once (in a cart before: %s)',
  async (isInCart) => {
    const salon = await openSalon();
    const { ask, send, book, takeDeposit, write, pay } = salon;
    const { id, purchaseOrderId } = await book(['Cut and finish', 'Fringe trim'], { date: '2027-04-15' });
    await takeDeposit(id, '5000001');
    const begin = (appointmentId: string) => write('initializeOrder', { appointmentIds: [appointmentId] });
    // Opened before the move, so this cart still holds both services.
    const early = await begin(id);
    const attributes = { start: '2027-04-16T11:00', sendRescheduleNotification: false };
    const trim = (await bookingsOn(salon, '2027-04-15')).at(-1)!;
    await ask(`/api/bookings/${trim.id}`, { method: 'PATCH', body: { data: { attributes } } });
    // The moved service ends up in a visit of its own, whose id is read from the calendar of the
    // new day.
    const { appointmentId: movedId } = (await bookingsOn(salon, '2027-04-16'))[0]!;

    if (isInCart) {
      const saleId = await pay(early);
      // The early cart was paid with both services in it. Checking out the moved one therefore
      // leads to that same sale and not to a second bill.
      expect((await begin(movedId)).saleId).toBe(saleId);
      return;
    }
    // What was agreed for the first visit falls from 70.00 to 58.00, as the 12.00 for the Fringe
    // trim has moved away with it.
    const { agreed } = await send(`{ agreed: Checkout_order(id: ${purchaseOrderId}) { totalAmount } }`);
    expect(agreed.totalAmount).toBe('58.00');
    const moved = await begin(movedId);
    // Each takes its share of the deposit along.
    expect(moved).toMatchObject({ appointmentIds: [movedId], leftToPay: '8.57' });
    await pay(moved);
    // The deposit of 20 is split by price. The Fringe trim takes 20 × 12 / 70 = 3.43 and owes
    // 8.57; the Cut and finish keeps 16.57 and owes 41.43. Together that is 50.00, which is the
    // 70.00 less the deposit.
    expect(await begin(id)).toMatchObject({ saleId: null, leftToPay: '41.43' });
  },
);

test('a tip and a charge that were paid ahead are owed once when a service moves to another day', async () => {
  const salon = await openSalon();
  const { ask, book, write, pay } = salon;
  const { id } = await book(['Cut and finish', 'Fringe trim'], { date: '2027-04-15' });
  const begin = (appointmentId: string) => write('initializeOrder', { appointmentIds: [appointmentId] });
  const { id: orderId } = await begin(id);
  await write('addServiceCharge', { orderId, serviceChargeTemplateId: '5000001' });
  // Pays for both services, the charge and the tip before the service moves, so nothing may be
  // owed on either day afterwards.
  await pay(await write('setTipAmount', { orderId, amount: '5' }));

  const attributes = { start: '2027-04-16T11:00', sendRescheduleNotification: false };
  const trim = (await bookingsOn(salon, '2027-04-15')).at(-1)!;
  await ask(`/api/bookings/${trim.id}`, { method: 'PATCH', body: { data: { attributes } } });
  const { appointmentId: movedId } = (await bookingsOn(salon, '2027-04-16'))[0]!;
  // The charge and the tip stay with the first visit: 58.00 and a charge of 1.50 make 59.50, and
  // the tip is counted apart from that total. The moved visit has only its own 12.00, which is
  // already paid.
  expect(await begin(id)).toMatchObject({ totalAmount: '59.50', totalTipAmount: '5.00', leftToPay: '0.00' });
  expect(await begin(movedId)).toMatchObject({
    totalAmount: '12.00',
    totalTipAmount: '0.00',
    leftToPay: '0.00',
  });
});

test('a repeat with a deposit stays when its series ends before it', async () => {
  const salon = await openSalon();
  const { update, book, planned, takeDeposit, deposits, takings } = salon;
  const date = '2027-04-15';
  // Two daily occurrences put the second visit on the next day, and that is the one that gets the
  // deposit.
  const recurrence = { intervalBase: 'DAILY', intervalMultiplier: 1, occurrences: 2 };
  const first = await book(['Cut and finish'], { date, recurrence });
  const { appointmentId } = (await bookingsOn(salon, '2027-04-16'))[0]!;
  await takeDeposit(appointmentId, '5000001');
  const before = await takings();
  // The new plan has no recurrence, which ends the series at the first visit. The second one stays
  // because of its deposit, and the unchanged takings show that no money was given back on the
  // quiet.
  expect(await update(first.id, planned(['Cut and finish'], { date }))).toBe('saved');
  expect(await takings()).toBe(before);
  expect(await deposits(appointmentId)).toEqual(['20.00 ACTIVE']);
});

describe('a no-show whose fee the deposit has paid', () => {
  async function openNoShow() {
    const salon = await openSalon();
    const visit = salon.cases['a deposit'] as Case & { bookingIds: string[] };
    const saleId = await salon.chargeNoShow(visit);
    // The no-show is undone by setting the visit's first booking back to CONFIRMED. The function
    // returns just whether the request was accepted, so that a test can expect a refusal as well.
    const booking = { data: { type: 'bookings', id: visit.bookingIds[0] } };
    const body = { data: { attributes: { status: 'CONFIRMED' }, relationships: { booking } } };
    const undo = async () =>
      (await salon.ask('/api/booking-status-create-requests', { method: 'POST', body })).ok;
    // saleId comes after both spreads, so the sale of the fee wins over a saleId that the case
    // itself might hold.
    return { ...salon, ...visit, saleId, undo };
  }

  test('returns to the visit when it is undone', async () => {
    const { appointmentId, undo, deposits, write } = await openNoShow();
    expect(await undo()).toBe(true);
    expect(await deposits(appointmentId)).toEqual(['20.00 ACTIVE']);
    // Besides being ACTIVE again, the deposit has to turn up in a new checkout, where it can pay
    // for the visit after all.
    const { deposits: used } = await write('initializeOrder', { appointmentIds: [appointmentId] });
    expect(used).toHaveLength(1);
  });

  test('is undone at two desks, and the client who has arrived in between stays so', async () => {
    const { appointmentId, undo, send } = await openNoShow();
    await undo();
    const { labels } = await send(`{ labels: Appointments_appointmentStatusLabels { id systemStatus } }`);
    const { id } = labels.find((label: Record<string, string>) => label.systemStatus === 'ARRIVED');
    const { set } = await send(`mutation { set: Appointments_setAppointmentStatusLabel(
      input: { appointmentId: ${appointmentId}, statusLabelId: "${id}" }) { appointment { status } } }`);
    expect(set.appointment.status).toBe('ARRIVED');
    // The second desk's request is accepted but must change nothing. The visit is no longer a
    // no-show, and setting it to CONFIRMED now would lose the client's arrival.
    expect(await undo()).toBe(true);
    const { visit } = await send(`{ visit: Appointments_appointment(id: ${appointmentId}) { status } }`);
    expect(visit.status).toBe('ARRIVED');
  });

  test('is undone only once all of a refund has gone back, and the deposit with it', async () => {
    const { appointmentId, saleId, undo, refund, write } = await openNoShow();
    // One cent is enough to block the undo, as the fee is then returned in part. Another 19.99
    // completes the 20.00 and the undo goes through. The deposit's money was handed back that way,
    // so the new checkout holds no deposit.
    await refund(saleId, { amount: '0.01' });
    expect(await undo()).toBe(false);
    await refund(saleId, { amount: '19.99' });
    expect(await undo()).toBe(true);
    const { deposits: left } = await write('initializeOrder', { appointmentIds: [appointmentId] });
    expect(left).toEqual([]);
  });
});

describe('a gift card of 100 that has paid 30', () => {
  async function openCard() {
    const salon = await openSalon();
    const { giftCardId, saleId: spentIn } = salon.cases['a sale paid by gift card']!;
    const read = () => salon.giftCard(giftCardId);
    const card = await read();
    // The card's record may spell the sale's id in either of two ways, and String gives the
    // helpers one form of it.
    return { ...salon, read, spentIn, soldIn: String(card.saleId ?? card['sale-id']) };
  }

  // In the first row amount is undefined, so the refund names no sum and takes the card as a
  // whole; the second asks for 70 outright. Both have to end alike, with the 100 less the 30 that
  // was spent.
  test.each([['its piece'], ['an amount', '70']])('gives back 70 as %s, and is off', async (_, amount?) => {
    const { soldIn, left, refund, read, takings } = await openCard();
    const before = await takings();
    expect((await left(soldIn)).amount).toBe('70.00');
    await refund(soldIn, { amount });
    expect((await takings()) - before).toBeCloseTo(-70);
    expect((await read()).status).toBe('refunded');
    expect(await left(soldIn)).toMatchObject({ amount: '0.00', items: [] });
  });

  test('gives the 30 back in cash when the sale that it paid is voided after its own refund', async () => {
    const { soldIn, spentIn, left, refund, voidSale, takings } = await openCard();
    // This returns the card's 70 and switches it off. The takings are read only afterwards, so
    // what is measured below is the void alone.
    await refund(soldIn);
    const before = await takings();
    await voidSale(spentIn);
    // The 30 can't go back onto a card that is off, so it is paid out. With the 70 from before
    // that makes up the full 100, and the card's own sale must have nothing left to refund.
    expect((await takings()) - before).toBeCloseTo(-30);
    expect((await left(soldIn)).amount).toBe('0.00');
  });
});

test('a reward comes back with the last item that it was for, and is not used twice', async () => {
  const { cases, cart, write, pay, refund, voidSale } = await openSalon();
  const { clientId } = cases['a membership, rewards and points']!;
  const newCart = () => cart(['Skin fade', 'Skin fade', 'Fringe trim'], clientId);
  const rewardOf = ({ availableRewards }: Order) =>
    availableRewards.find(({ name }) => name === 'Brought a friend');
  // Opens a new cart each time and looks for the reward in it, so the answer is what the client
  // could use at that moment.
  const isOffered = async () => Boolean(rewardOf(await newCart()));
  async function sell() {
    const order = await newCart();
    return pay(
      await write('updateOrderRewards', { orderId: order.id, rewards: [{ id: rewardOf(order)!.id }] }),
    );
  }
  const saleId = await sell();
  // Two Skin fades are still sold after this, so the reward stays spent.
  await refund(saleId, { names: ['Fringe trim'] });
  expect(await isOffered()).toBe(false);
  // The refund of the rest gives the reward back, and voiding that refund takes it away again, so
  // a new cart must not offer it.
  await voidSale(await refund(saleId));
  expect(await isOffered()).toBe(false);

  const refundId = await refund(saleId);
  expect(await isOffered()).toBe(true);
  // This sale uses the reward that the refund had set free. Voiding the refund would need the same
  // reward for the first sale too, hence 'prepaid-used'.
  await sell();
  expect(await voidSale(refundId)).toBe('prepaid-used');
});

// Each row names the client's case, the service to buy, how many of it, and the way to pay. The
// first two rows have no way, because their sessions pay for the services; the third pays with 30
// of credit.
test.each([
  ['a membership, rewards and points', 'Blow-dry', 3, undefined],
  ['a sold package', 'Cut and finish', 3, undefined],
  ['a Quorvel gift card', 'Skin fade', 1, { paymentMethodType: 'QUORVEL_CREDIT', amount: '30' }],
])('a refund to %s is not voided once that has been spent again', async (name, service, count, way) => {
  const { cases, cart, write, pay, refund, voidSale } = await openSalon();
  async function spendAll() {
    const order = await cart(Array<string>(count).fill(service), cases[name]!.clientId);
    // The discount takes off whatever the prepaid part isn't meant to pay. A Skin fade at 34.00
    // with 30 of credit gets 4 off; without a way to pay, the total comes down to 0, so no other
    // money enters the sale.
    const discount = { type: 'FIXED', value: String(Number(order.totalAmount) - Number(way?.amount ?? 0)) };
    return pay(await write('setOrderDiscount', { orderId: order.id, discount }), way);
  }
  const refundId = await refund(await spendAll());
  // The refund has put the sessions or the credit back, and this sale uses them up. Only when it
  // is voided in turn are they there for the first sale, and the refund can be voided.
  const again = await spendAll();
  expect(await voidSale(refundId)).toBe('prepaid-used');
  await voidSale(again);
  expect(await voidSale(refundId)).toBe('voided');
});

test('a visit is canceled only after its draft, if a phone may have charged a card for it', async () => {
  const { ask, send, book, write, pay, cancelVisit } = await openSalon();
  const { id } = await book(['Cut and finish']);
  const draft = await write('initializeOrder', { appointmentIds: [id] });
  await pay(draft, { paymentMethodType: 'TAP_TO_PAY' });
  const { order }: { order: Order } = await send(orderQuery, { id: draft.id });
  const transactionId = order.transactions[0]!.id;
  const address = `/services/payments/payments/${transactionId}/tap_to_pay_requests`;
  // From this request on, the phone may have charged the card, whatever is done at the desk.
  await ask(address, { method: 'POST', body: { phoneId: 'phone-1' } });
  const known = { orderId: draft.id, isConfirmed: true };
  // Canceling the payment, even with isConfirmed, doesn't free the visit, as the draft that the
  // charge belongs to is still there. The draft has to be canceled as well, with the same
  // confirmation.
  await write('cancelPayment', { ...known, transactionId });
  expect(await cancelVisit(id)).toBe('APPOINTMENT_IS_BEING_PAID');
  await write('cancelOrder', known);
  expect(await cancelVisit(id)).toBe('canceled');
});

test('while a card pays the fee for a no-show, nobody sells the visit as well', async () => {
  const { ask, query, send, control, book, write } = await openSalon();
  const policy = { strategy: 'CARD_CONFIRMATION', noShowFeePercentage: '100' };
  await send(setAppointmentProtectionSetting, {
    input: { ...policy, lateCancellationAndRescheduleWindowInMinutes: 1440 },
  });
  const { id } = await book(['Cut and finish']);
  const [link] = /\/confirm\/[\w-]+/.exec(JSON.stringify(await control('outbox')))!;
  await ask(link, { method: 'POST', body: { answer: 'confirm', card: '4242' } });
  await control('clock', { at: '2026-04-16T12:00:00Z' });
  // The cart is opened before the fee is begun, so it exists already and has to be stopped at its
  // payment.
  const cart = await write('initializeOrder', { appointmentIds: [id] });
  const { begun } =
    await send(`mutation { begun: AppointmentProtection_initializeAppointmentProtectionEnforcement(
    input: { appointmentId: ${id}, feeType: NO_SHOW }) { leftToPay fee: appointmentProtectionEnforcement { id } } }`);
  // The amount from the first step is sent back as leftToPay. The charge is then under way but
  // isn't settled until the clock moves on, and the cash payment below falls into that gap.
  await send(`mutation { AppointmentProtection_chargeForAppointmentProtectionEnforcement(input: {
    enforcementId: ${begun.fee.id}, revision: 0, leftToPay: "${begun.leftToPay}", sendNotification: false
  }) { __typename } }`);

  const intendedTransaction = { amount: cart.leftToPay, paymentMethodType: 'CASH' };
  // Uses query instead of the pay helper to read the error. The cart sends along what it has seen
  // of itself, and the refusal is about the visit, not about an outdated cart.
  const { errors } = await query(writes.checkout_initializePayment as unknown as string, '/graphql', {
    input: { orderId: cart.id, seen: getSeenOrder(cart), intendedTransaction },
  });
  expect(errors?.[0].extensions.code).toBe('APPOINTMENT_UNAVAILABLE');
  await control('clock', { advance: 'PT1M' });
  const status = async () =>
    (await send(`{ visit: Appointments_appointment(id: ${id}) { status } }`)).visit.status;
  // The visit becomes a no-show once the card has paid, which shows that the refused cash payment
  // didn't disturb the fee.
  await expect.poll(status).toBe('NO_SHOW');
});

test('a draft keeps its other visit and its product when one of its visits is canceled', async () => {
  const { book, send, write, tileOf, cancelVisit } = await openSalon();
  const { id: canceledId } = await book(['Cut and finish']);
  const { id: otherId } = await book(['Fringe trim']);
  const { id: orderId } = await write('initializeOrder', { appointmentIds: [canceledId, otherId] });
  const { itemId, itemType } = tileOf('Colour shampoo');
  // The product was added last, so it is the last item. The id of its line is needed to take it
  // out again.
  const { id: productLineId } = (await write('addItemToOrder', { orderId, itemId, itemType })).items.at(-1)!;
  await write('keepOrder', { orderId });
  const read = async (): Promise<Order> => (await send(orderQuery, { id: orderId })).order;

  await cancelVisit(canceledId);
  // Only the 58.00 of the canceled visit leaves the order. What remains is 12.00 for the Fringe
  // trim and 22.00 for the shampoo.
  expect(await read()).toMatchObject({ status: 'OPEN', appointmentIds: [otherId], leftToPay: '34.00' });
  await write('removeItemFromOrder', { orderId, orderItemId: productLineId });
  // With the product gone, this visit is the last thing in the draft, so canceling it closes the
  // order too.
  await cancelVisit(otherId);
  expect(await read()).toMatchObject({ status: 'CANCELLED' });
});

test('a checkout that has begun follows an edit of its visit; once money is taken, the bill stays', async () => {
  const { send, update, book, planned, write, pay } = await openSalon();
  const { id: appointmentId } = await book(['Cut and finish']);
  // An edit sends the whole plan of the visit, so services and location have to be repeated even
  // when something else changes.
  const edit = (names: string[], more: object = {}) => update(appointmentId, planned(names, more));
  const begin = () => write('initializeOrder', { appointmentIds: [appointmentId] });
  const { id } = await write('keepOrder', { orderId: (await begin()).id });
  await edit(['Cut and finish', 'Fringe trim']);
  // The same id comes back with 58.00 + 12.00, so the kept draft was brought up to date and not
  // replaced by a new one.
  expect(await begin()).toMatchObject({ id, leftToPay: '70.00' });
  await edit(['Cut and finish', 'Fringe trim'], { locationId: '5000002' });
  const draft: Order = (await send(orderQuery, { id })).order;
  expect(draft).toMatchObject({ locationId: '5000002', leftToPay: '70.00' });

  await pay(draft, { amount: '60' });
  // 60 of the 70.00 has been taken. Dropping the Cut and finish would bring the bill down to
  // 12.00, less than was paid, and the edit is refused.
  expect(await edit(['Fringe trim'])).toBe('APPOINTMENT_IS_BEING_PAID');
  // The services and the location are those that the draft already has. Only the notes differ,
  // which don't touch the bill, so this edit is saved in spite of the payment.
  expect(
    await edit(['Cut and finish', 'Fringe trim'], { locationId: '5000002', notes: 'Back at four' }),
  ).toBe('saved');
});

test.each([
  ['decline', ['Cut and finish', 'Fringe trim']],
  ['pay', ['Fringe trim']],
])(
  'of a visit that two desks check out, a card at the first (to %s) leaves the second %j',
  async (terminal, after) => {
    const { control, send, book, write, pay, tileOf, atOtherDesk } = await openSalon();
    const { id } = await book(['Cut and finish']);
    const begin = () => write('initializeOrder', { appointmentIds: [id] });
    // Each desk gets an order of its own for the same visit. They are opened one after the other,
    // and the second doesn't close the first.
    const [here, { id: orderId }] = [await begin(), await atOtherDesk(begin)];
    const { itemId, itemType } = tileOf('Fringe trim');
    // The Fringe trim is sold at the second desk only, so it has to stay there however the card
    // payment ends.
    await write('addItemToOrder', { orderId, itemId, itemType });
    const inCart = async () => {
      const { order }: { order: Order } = await send(orderQuery, { id: orderId });
      return order.items.map(({ name }) => name);
    };
    await control('world', { terminal });
    await pay(here, { paymentMethodType: 'TERMINAL' });
    // As long as the terminal hasn't answered, the second cart keeps the visit, since the card may
    // still be declined.
    expect(await inCart()).toEqual(['Cut and finish', 'Fringe trim']);
    await control('clock', { at: '2026-03-19T11:45:00Z' });
    // A declined card leaves both services in the cart. A paid one takes out the Cut and finish,
    // which would otherwise be sold twice.
    expect(await inCart()).toEqual(after);
  },
);

test('a sale of everything at once, refunded in parts and then voided, leaves every figure as it was', async () => {
  const { ask, send, cases, book, takeDeposit, tileOf, write, pay, left, refund, voidSale, ...salon } =
    await openSalon();
  const { clientId } = cases['a membership, rewards and points']!;
  const { giftCardId } = cases['a gift card of 50']!;
  const { id: appointmentId } = await book(['Blow-dry', 'Skin fade'], { customerId: clientId });
  await takeDeposit(appointmentId, '5000001');
  await salon.waitForDay();
  const product = tileOf('Colour shampoo');
  // Gathers what the sale can touch, so that whole states can be compared. The cart of four
  // Blow-drys shows the free sessions through its total and the free rewards through what it
  // offers.
  const figures = async () => ({
    takings: await salon.takings(),
    sales: (await (await ask('/services/reports/api/reports/sales_list')).json()).totals,
    card: await salon.giftCard(giftCardId),
    product: await (await ask(`/api/inventory/products/${product.itemId}`)).json(),
    deposits: await salon.deposits(appointmentId),
    ...(await salon.cart(Array<string>(4).fill('Blow-dry'), clientId).then((order) => ({
      uncovered: order.totalAmount,
      rewards: order.availableRewards.map(({ id }) => id),
    }))),
  });
  const before = await figures();
  // If either of these were undefined, the comparisons further down would pass without checking
  // the product or the sales report.
  expect(before.product.data).toBeDefined();
  expect(before.sales).toBeDefined();

  const { id: orderId, availableRewards } = await write('initializeOrder', {
    appointmentIds: [appointmentId],
  });
  await write('addItemToOrder', { orderId, itemId: product.itemId, itemType: 'PRODUCT', quantity: 3 });
  await write('addItemToOrder', { orderId, itemId: '25', itemType: 'GIFT_CARD' });
  const { id } = availableRewards.find(({ name }) => name === 'Brought a friend')!;
  await write('updateOrderRewards', { orderId, rewards: [{ id }] });
  const tipped = await write('setTipAmount', { orderId, amount: '7.77' });
  const paymentDetails = { giftCard: { giftCardCode: 'GIFT-5050' } };
  // Pays 33.33 from the gift card of 50. The visit is then opened again to get its order with what
  // is still owed, which the next payment settles.
  await pay(tipped, { paymentMethodType: 'GIFT_CARD', amount: '33.33', paymentDetails });
  const saleId = await pay(await write('initializeOrder', { appointmentIds: [appointmentId] }));
  const paid = await figures();

  // The first refund names a sum and the second an item. With the loop and the last call,
  // different kinds of refund overlap on one sale and must not give anything back twice.
  const refundIds = [
    await refund(saleId, { amount: '10.01' }),
    await refund(saleId, { names: ['Blow-dry'] }),
  ];
  // Gives back what is left of each payment by its own method and transaction. The list is taken
  // once, but the total shrinks with each refund, so it is read anew in every turn and sent as
  // seenAmount.
  for (const payment of (await left(saleId)).payments.filter(({ amount }) => Number(amount))) {
    const { amount: seenAmount } = await left(saleId);
    const { paymentMethodId, transactionId, amount } = payment;
    const details = { saleId, seenAmount, paymentMethodId, employeeId: '5000001', reason: 'other' };
    refundIds.push(
      (await send(refundAmount, { input: { details, amount, transactionId } })).refundAmount.saleId,
    );
  }
  // Takes whatever the refunds by amount have left over.
  refundIds.push(await refund(saleId));
  // The visit no longer needs the session that was kept for it.
  const refunded = { takings: before.takings - 20, deposits: ['20.00 USED'], uncovered: '38.00' };
  // The deposit's 20 has left the takings although it is still listed as USED. With three sessions
  // free, only one of the four Blow-drys is charged, at 38.00. Everything else has to equal the
  // start.
  expect(await figures()).toEqual({ ...before, ...refunded });

  // The refunds are voided one by one, in the order in which they were made, and lead back to the
  // paid state. The sale itself is voided only after them, which has to lead back to the start.
  for (const refundId of refundIds) expect(await voidSale(refundId)).toBe('voided');
  expect(await figures()).toEqual(paid);
  expect(await voidSale(saleId)).toBe('voided');
  expect(await figures()).toEqual(before);
});

test.each(['on the calendar', 'in its drawer', 'by being booked anew', 'in the cart'])(
  'a service that goes to a colleague %s is theirs in the draft, with its tip',
  async (where) => {
    const salon = await openSalon();
    const { ask, update, book, planned, write } = salon;
    const [date, employeeId] = ['2027-04-15', '5000002'];
    const { id: appointmentId } = await book(['Cut and finish'], { date });
    const begin = () => write('initializeOrder', { appointmentIds: [appointmentId] });
    const { id: orderId, items } = await write('keepOrder', { orderId: (await begin()).id });
    await write('setTipAmount', { orderId, amount: '5' });
    const { id: bookingId } = (await bookingsOn(salon, date))[0]!;

    if (where === 'on the calendar') {
      const relationships = { employee: { data: { type: 'employees', id: employeeId } } };
      await ask(`/api/bookings/${bookingId}`, {
        method: 'PATCH',
        body: { data: { attributes: {}, relationships } },
      });
    } else if (where === 'in the cart') {
      await write('updateOrderItems', { orderId, items: [{ id: items[0]!.id, overrides: { employeeId } }] });
    } else {
      const appointment = planned(['Cut and finish'], { date });
      // With its bookingId the service is the booking that exists already; without it, it is
      // booked anew. Object.assign ignores the false that the condition gives in that case.
      Object.assign(appointment.items[0]!, { employeeId }, where === 'in its drawer' && { bookingId });
      expect(await update(appointmentId, appointment)).toBe('saved');
    }

    // 58.00 and the tip of 5 make 63.00. The tip was set before the service changed hands, so it
    // has to follow to the colleague, and the draft keeps its id in all four cases.
    expect(await begin()).toMatchObject({
      id: orderId,
      leftToPay: '63.00',
      items: [{ employeeId }],
      tips: [{ employeeId, amount: '5.00' }],
    });
  },
);

test('a tenth off a visit holds in the list of appointments, and for what is left of it in the cart', async () => {
  const { ask, book, write } = await openSalon();
  const [date, discount] = ['2027-04-15', { type: 'PERCENTAGE', value: '10' }];
  const { id } = await book(['Cut and finish', 'Fringe trim'], { date, prices: { lines: [], discount } });
  const list = await ask(`/services/reports/api/reports/appointments_list?dateFrom=${date}&dateTo=${date}`);
  // 58.00 and 12.00 less a tenth is 63.00.
  expect(((await list.json()) as ReportAnswer).totals.total).toBe('63.00');

  const { id: orderId, items } = await write('initializeOrder', { appointmentIds: [id] });
  const left = await write('removeItemFromOrder', { orderId, orderItemId: items[0]!.id });
  // A tenth off the remaining 12.00 gives 10.80. Had the discount been kept as the 7.00 that it
  // came to at first, the total would be 5.00.
  expect(left.totalAmount).toBe('10.80');
});

test('a service that the client did without counts nowhere once the rest of the visit is paid', async () => {
  const { ask, send, cases, book, write, pay } = await openSalon();
  const { clientId } = cases['test cards']!;
  const [date, paid] = ['2026-03-19', '58.00'];
  const { id } = await book(['Cut and finish', 'Fringe trim'], { date });
  const listed = async () => {
    const address = `/services/reports/api/reports/appointments_list?dateFrom=${date}&dateTo=${date}`;
    return Number(((await (await ask(address)).json()) as ReportAnswer).totals.total);
  };
  const before = await listed();
  const { id: orderId, items } = await write('initializeOrder', { appointmentIds: [id] });
  const order = await write('removeItemFromOrder', { orderId, orderItemId: items[1]!.id });
  expect(order.totalAmount).toBe(paid);
  await pay(order);
  // The list falls by the 12.00 of the Fringe trim, which was taken out of the cart but remains a
  // booking of the visit.
  expect(before - (await listed())).toBe(12);
  const { visits } = await send(`{ visits: Appointments_appointments(customerId: ${clientId}) {
    edges { node { id bookings { orderItem { salePrice } } } } } }`);
  const { node } = visits.edges.find((edge: { node: { id: string } }) => edge.node.id === id);
  // The visit still shows both bookings; the one that wasn't paid for has a sale price of 0.
  expect(node.bookings.map((one: any) => one.orderItem.salePrice)).toEqual([paid, '0']);
});

test('a membership covers its visit again when the wrong client was chosen at the till', async () => {
  const { cases, book, write } = await openSalon();
  const customerId = cases['a membership, rewards and points']!.clientId;
  const { id } = await book(['Blow-dry'], { customerId });
  const { id: orderId, totalAmount } = await write('initializeOrder', { appointmentIds: [id] });
  // With another client on the order the membership doesn't apply, and the Blow-dry costs its
  // 38.00. The change must not use up the session either, or the third total wouldn't return to
  // 0.00.
  const other = await write('updateOrder', { orderId, customerId: cases['test cards']!.clientId });
  const again = await write('updateOrder', { orderId, customerId });
  expect([totalAmount, other.totalAmount, again.totalAmount]).toEqual(['0.00', '38.00', '0.00']);
});

test('a cart that is opened again pays neither for a friend nor for what was paid ahead', async () => {
  const { cases, book, write, cart, pay, waitForDay } = await openSalon();
  const [member, friend] = ['a membership, rewards and points', 'test cards'].map(
    (name) => cases[name]!.clientId,
  );
  // Opens the same visits twice and returns both totals. They have to agree, as the second opening
  // must not hand out sessions in a different way from the first.
  const openTwice = async (...appointmentIds: string[]) => {
    const open = async () => (await write('initializeOrder', { appointmentIds })).totalAmount;
    return [await open(), await open()];
  };
  const visits = [
    await book(['Blow-dry'], { customerId: member }),
    await book(['Blow-dry'], { customerId: friend }),
  ];
  const { id: paidAheadId } = await book(['Cut and finish'], { customerId: friend });
  await pay(await write('initializeOrder', { appointmentIds: [paidAheadId] }));
  const { templateId: itemId } = cases['a sold package'] as unknown as { templateId: string };
  const { id: orderId } = await cart([], friend);
  // The friend buys the package after paying for the Cut and finish. Its sessions would fit that
  // visit, so a checkout that looked for cover again would bring the total down.
  await pay(await write('addItemToOrder', { orderId, itemId, itemType: 'PACKAGE' }));
  await waitForDay();
  // The member's Blow-dry is covered by the membership and the friend's costs 38.00, both times.
  // The visit that was paid ahead keeps its 58.00, and no session is spent on it.
  expect(await openTwice(...visits.map(({ id }) => id))).toEqual(['38.00', '38.00']);
  expect(await openTwice(paidAheadId)).toEqual(['58.00', '58.00']);
});

test('a visit whose payment was refunded is covered by what the client has bought since', async () => {
  const { cases, book, write, cart, pay, refund } = await openSalon();
  const { clientId } = cases['test cards']!;
  const { id } = await book(['Cut and finish'], { customerId: clientId, date: '2026-03-19' });
  const begin = () => write('initializeOrder', { appointmentIds: [id] });
  const saleId = await pay(await begin());
  const { templateId: itemId } = cases['a sold package'] as unknown as { templateId: string };
  const { id: orderId } = await cart([], clientId);
  await pay(await write('addItemToOrder', { orderId, itemId, itemType: 'PACKAGE' }));
  // The package was bought while the visit was still paid for, and it is the refund that opens the
  // visit to it. A session then covers the Cut and finish, hence 0.00.
  await refund(saleId);
  expect(await begin()).toMatchObject({ totalAmount: '0.00' });
});

test('whoever pays for another client keeps their own membership for themselves', async () => {
  const { cases, book, write } = await openSalon();
  const { id } = await book(['Blow-dry'], { customerId: cases['test cards']!.clientId });
  const { id: orderId } = await write('initializeOrder', { appointmentIds: [id] });
  const customerId = cases['a membership, rewards and points']!.clientId;
  // The member is now the client of the order, but the visit still belongs to somebody else, so
  // the full 38.00 is due and no session is used.
  expect(await write('updateOrder', { orderId, customerId })).toMatchObject({ totalAmount: '38.00' });
});

test('a visit that was checked out by mistake is as it was once the sale is voided', async () => {
  const { cases, send, write, pay, voidSale, waitForDay } = await openSalon();
  const { appointmentId, date } = cases['a deposit']!;
  await waitForDay(date);
  // Reads the label together with the status, so a void that brought back only one of them would
  // be noticed.
  const read = () =>
    send(`{ visit: Appointments_appointment(id: ${appointmentId}) { status statusLabelId } }`);
  const before = await read();
  const saleId = await pay(await write('initializeOrder', { appointmentIds: [appointmentId] }));
  expect((await read()).visit.status).toBe('COMPLETED');
  await voidSale(saleId);
  expect(await read()).toEqual(before);
});

test('a visit leaves every other cart when its draft may have charged the client', async () => {
  const { ask, book, write, pay, send, atOtherDesk } = await openSalon();
  const { id } = await book(['Cut and finish']);
  const begin = () => write('initializeOrder', { appointmentIds: [id] });
  const [first, other] = [await begin(), await atOtherDesk(begin)];
  await pay(first, { paymentMethodType: 'TAP_TO_PAY' });
  const read = async (order: Order): Promise<Order> => (await send(orderQuery, { id: order.id })).order;
  const { id: transactionId } = (await read(first)).transactions[0]!;
  await ask(`/services/payments/payments/${transactionId}/tap_to_pay_requests`, {
    method: 'POST',
    body: { phoneId: 'phone-1' },
  });
  // The phone's request alone leaves the other cart as it was. That changes when the payment is
  // canceled while it may have charged the card: the visit then stays with the first draft, and
  // the other cart is emptied.
  expect((await read(other)).items).toHaveLength(1);
  await write('cancelPayment', { orderId: first.id, transactionId, isConfirmed: true });
  expect(await read(other)).toMatchObject({ items: [], totalAmount: '0.00' });
});

test('a session that a part-paid draft counts on is no longer refunded with its package', async () => {
  const { cases, write, cart, pay, left, refund, voidSale, takings } = await openSalon();
  const before = await takings();
  const { clientId } = cases['test cards']!;
  const { id: orderId } = await cart([], clientId);
  const { templateId: itemId } = cases['a sold package'] as unknown as { templateId: string };
  const packageSale = await pay(await write('addItemToOrder', { orderId, itemId, itemType: 'PACKAGE' }));
  // A session of the package covers the Cut and finish, so only the 12.00 for the Fringe trim is
  // due in money.
  const draft = await cart(['Cut and finish', 'Fringe trim'], clientId);
  // These 5 make the draft part-paid, and from then on the session counts as used.
  await pay(draft, { amount: '5' });

  expect(await voidSale(packageSale)).toBe('prepaid-used');
  // One use is held against the package, so its sale can't be voided, and its refund leaves out
  // the part for that session.
  expect((await left(packageSale)).items[0]!.units).toMatchObject([{ prepaid: { uses: 1 } }]);
  await refund(packageSale);
  const saleId = await pay(await write('keepOrder', { orderId: draft.id }));
  // Of the package, 52 stays with the salon for the session in the draft. The other 12 is the
  // Fringe trim, paid with 5 before and 7 now.
  expect((await takings()) - before).toBeCloseTo(52 + 12);
  // Refunding the draft's sale returns the 12 and also the 52 for the session. Nothing may be left
  // on the package after that, or the 52 could be paid out twice.
  await refund(saleId);
  expect((await takings()) - before).toBeCloseTo(0);
  expect((await left(packageSale)).amount).toBe('0.00');
});

test.each([
  ['taken out first', true],
  ['taken out last', false],
])(
  'a visit stays in the cart with another service, and its deposit counts: the booked one is %s',
  async (_, isFirst) => {
    const { book, takeDeposit, waitForDay, write, tileOf, pay, deposits, send } = await openSalon();
    const { id } = await book(['Cut and finish']);
    await takeDeposit(id, '5000001');
    await waitForDay();
    let order = await write('initializeOrder', { appointmentIds: [id] });
    // Kept from the first order, because in one of the rows the order has already changed by the
    // time this line is taken out.
    const [booked] = order.items;
    const { itemId, itemType } = tileOf('Skin fade');
    const steps = [
      () => write('removeItemFromOrder', { orderId: order.id, orderItemId: booked!.id }),
      () => write('addItemToOrder', { orderId: order.id, itemId, itemType }),
    ];
    // Taking the booked service out first leaves the cart without a service for a moment. The
    // visit and its deposit must not drop out of the order then.
    for (const step of isFirst ? steps : steps.toReversed()) order = await step();
    // The deposit of 20 is taken off the new service as well: a Skin fade at 34.00 leaves 14.00 to
    // pay.
    expect(Number(order.totalAmount) - Number(order.leftToPay)).toBe(20);
    expect(await pay(order)).toBeTruthy();
    const { visit } = await send(`{ visit: Appointments_appointment(id: ${id}) { status } }`);
    expect([visit.status, await deposits(id)]).toEqual(['COMPLETED', ['20.00 USED']]);
  },
);

test('what a gift card has paid comes back in cash once the card can’t be used any more', async () => {
  const { cart, pay, write, giftCard, refund, cases, takings } = await openSalon();
  const order = await cart(['Cut and finish']);
  const paymentDetails = { giftCard: { giftCardCode: 'GIFT-5050' } };
  // Pays 40 of the 58.00, so the order stays open and 10 of the card's 50 is left.
  await pay(order, { paymentMethodType: 'GIFT_CARD', amount: '40', paymentDetails });
  // Refunds the remaining 10 on the sale of the card itself, which switches the card off. The
  // takings are read after it, so this 10 doesn't count below.
  await refund((await giftCard(cases['a gift card of 50']!.giftCardId))['sale-id'], { amount: '10' });
  const before = await takings();
  await write('cancelOrder', { orderId: order.id });
  // The 40 can't return to a card that is off, so canceling the order pays it out of the takings.
  expect(await takings()).toBe(before - 40);
});
