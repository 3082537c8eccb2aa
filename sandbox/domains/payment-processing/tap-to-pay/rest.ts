import { orderAtCheckout } from '#sandbox/engines/orders/orders.ts';
import { askPhone, hearPhone } from '#sandbox/engines/orders/phoneAnswers.ts';
import { PAID_IN_PERSON, type Outcome } from '#sandbox/engines/payments/charges.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { type RestRequest, restDomain } from '#sandbox/http/routes.ts';
import {
  parseTerminalPaymentResponse,
  type TerminalPaymentResult,
} from '#src/payment-processing/tap-to-pay/terminalResponse.ts';
import { authorOf } from '#sandbox/world/author.ts';

function outcomeOf({ result, errorCondition }: TerminalPaymentResult): Outcome {
  if (result === 'Success') return PAID_IN_PERSON;
  if (errorCondition === 'Cancel' || errorCondition === 'Aborted') return { status: 'CANCELLED' };
  return { status: 'FAILED', errorCode: 'CARD_DECLINED' };
}

function paymentOf(request: RestRequest) {
  const { tables, own, params, employee, demand } = request;
  demand('CAN_USE_TAP_TO_PAY');
  const payment = own(tables.payments, params.id);
  // Another desk may have closed the order since. Whoever took the payment can still say how it ended.
  if (payment.employeeId !== employee.id) orderAtCheckout(request, payment.orderId ?? '');
  return payment;
}

export default restDomain(
  {
    /** Sent before the phone reads the card. If it is refused, the phone must not read it. */
    'POST /payments/:id/tap_to_pay_requests': (request) => {
      const { phoneId } = (request.body ?? {}) as { phoneId?: unknown };
      const payment = paymentOf(request);
      if (typeof phoneId !== 'string' || !phoneId || payment.paymentMethodType !== 'TAP_TO_PAY')
        throw new Refusal(422, 'This payment can’t be taken on a phone.');
      askPhone(authorOf(request), payment, phoneId);
      return noContent();
    },

    /** What a phone has answered ends the payment, however often it is sent. */
    'POST /payments/:id/tap_to_pay_terminal_response': (request) => {
      const { body } = request;
      const payment = paymentOf(request);
      const sent = (body as { terminalResponse?: unknown } | undefined)?.terminalResponse;
      const answer = parseTerminalPaymentResponse(sent);
      if (!answer || answer.transactionId !== payment.id || payment.paymentMethodType !== 'TAP_TO_PAY')
        throw new Refusal(422, 'This isn’t a valid answer for this payment.');
      hearPhone(authorOf(request), payment, outcomeOf(answer));
      return noContent();
    },
  },
  '/services/payments',
);
