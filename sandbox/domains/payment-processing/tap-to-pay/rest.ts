import { counterOf, orderAtCheckout } from '#sandbox/engines/orders/counter.ts';
import { endPayment } from '#sandbox/engines/orders/pay.ts';
import { PAID_IN_PERSON, type Outcome } from '#sandbox/engines/payments/charges.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import {
  parseTerminalPaymentResponse,
  type TerminalPaymentResult,
} from '#src/payment-processing/tap-to-pay/terminalResponse.ts';

function outcomeOf({ result, errorCondition }: TerminalPaymentResult): Outcome {
  if (result === 'Success') return PAID_IN_PERSON;
  if (errorCondition === 'Cancel' || errorCondition === 'Aborted') return { status: 'CANCELLED' };
  return { status: 'FAILED', errorCode: 'CARD_DECLINED' };
}

export default restDomain(
  {
    /** What a phone has answered ends the payment, however often it is sent. */
    'POST /payments/:id/tap_to_pay_terminal_response': (request) => {
      const { tables, own, params, body, demand } = request;
      demand('CAN_USE_TAP_TO_PAY');
      const payment = own(tables.payments, params.id);
      orderAtCheckout(request, payment.orderId ?? '');
      const sent = (body as { terminalResponse?: unknown } | undefined)?.terminalResponse;
      const answer = parseTerminalPaymentResponse(sent);
      if (!answer || answer.transactionId !== payment.id || payment.paymentMethodType !== 'TAP_TO_PAY')
        throw new Refusal(422, 'That is no answer to this payment.');
      endPayment(counterOf(request), payment.id, outcomeOf(answer));
      return noContent();
    },
  },
  '/services/payments',
);
