/*
 * Lets the checkout confirm a payment by code, cancel it, or send the client the request to pay
 * again. Each handler begins with paymentAtCheckout, which checks the right and the ownership, and
 * only then looks at the payment's status. Success is an answer without content.
 */
import { isRunning, orderAtCheckout } from '#sandbox/engines/orders/orders.ts';
import { endPayment } from '#sandbox/engines/orders/pay.ts';
import { refuseIfUnanswered } from '#sandbox/engines/orders/phoneAnswers.ts';
import { authorize } from '#sandbox/engines/orders/authorize.ts';
import { textClient } from '#sandbox/engines/payments/charges.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, refusedForm, relatedIds } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * The order is fetched only for the check in orderAtCheckout and its result is dropped, so a
 * payment can't be reached here when its order can't.
 */
function paymentAtCheckout(visit: Visit, id: string | undefined) {
  visit.demand('CAN_CHECKOUT_SALES');
  const payment = visit.own(visit.tables.payments, id);
  orderAtCheckout(visit, payment.orderId ?? '');
  return payment;
}

export default restDomain(
  {
    'POST /services/checkout/payment-authorization-create-requests': (request) => {
      const payment = paymentAtCheckout(request, relatedIds(request.body, 'payment')?.[0]);
      const { authorizationCode = '' } = attributesOf<{ authorizationCode: string }>(request.body);
      const result = authorize(authorOf(request), payment, authorizationCode);
      // The result of authorize itself becomes the code of an error at the form's field.
      if (result !== 'accepted') throw refusedForm([{ code: result, field: 'authorizationCode' }]);
      return noContent();
    },

    'POST /services/checkout/payment-cancellations': (request) => {
      const payment = paymentAtCheckout(request, relatedIds(request.body, 'payment')?.[0]);
      // A payment that has been made can't be cancelled, whatever the person confirms, so this
      // comes before the question below.
      if (payment.status === 'COMPLETED') throw new Refusal(409, 'This payment has already been made.');
      const { isConfirmed } = attributesOf<{ isConfirmed: boolean }>(request.body);
      // Only a running payment needs the person's confirmation; any other that isn't completed is
      // ended directly.
      if (isRunning(payment)) refuseIfUnanswered([payment], isConfirmed);
      endPayment(authorOf(request), payment.id, { status: 'CANCELLED' });
      return noContent();
    },

    // The older service's own paths begin with "api", below its address.
    'PUT /api/api/payments/pay_by_app/retry': (request) => {
      const { token = '' } = attributesOf<{ token: string }>(request.body);
      // The token leads to a charge, whose id is also its payment's. An unknown token passes
      // undefined on to the ownership check.
      const payment = paymentAtCheckout(request, request.tables.chargesWithToken(token)[0]?.id);
      if (payment.status !== 'PENDING_AUTHORIZATION')
        throw new Refusal(409, 'This payment isn’t waiting for a response.');
      textClient(authorOf(request), payment);
      return noContent();
    },
  },
  '',
);
