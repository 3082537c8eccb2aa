// The page behind a QR code and behind the link in a text message. Anyone who has the link may pay.
import { counterFor } from '#sandbox/engines/orders/counter.ts';
import { endPayment } from '#sandbox/engines/orders/pay.ts';
import { isPaidOnPage, PAID_IN_PERSON } from '#sandbox/engines/payments/charges.ts';
import { termsForBuyers } from '#sandbox/engines/prepaid/tellMember.ts';
import { describeMoney } from '#sandbox/engines/prices/amounts.ts';
import { teller } from '#sandbox/engines/messages/staffNotifications.ts';
import { spellFor } from '#sandbox/engines/messages/words.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Payment } from '#sandbox/model/orders.ts';

const CHOICE = `<form method="post">
<button name="answer" value="pay">Pay</button>
<button name="answer" value="decline">Decline</button>
</form>`;

function paymentOf({ tables, params }: RestRequest): Payment | undefined {
  const payment = tables.payments.get(tables.chargesWithToken(params.token!)[0]?.id);
  return payment && isPaidOnPage(payment) ? payment : undefined;
}

function show(request: RestRequest) {
  const payment = paymentOf(request);
  if (!payment)
    return {
      ...clientPage('This link isn’t valid', '<p>Please ask the salon for a new one.</p>'),
      status: 404,
    };
  const { name, countryCode, currencyCode } = request.tables.businesses.need(payment.businessId);
  const amount = describeMoney(payment.amount, currencyCode);
  const salon = escapeHtml(name);
  if (payment.status === 'COMPLETED')
    return clientPage('Paid', `<p>You paid ${amount} to ${salon}. Thank you!</p>`);
  if (payment.status === 'FAILED') return clientPage('Declined', '<p>Nothing was charged.</p>');
  if (payment.status === 'CANCELLED')
    return clientPage(
      spellFor(countryCode, 'Canceled'),
      `<p>${salon} ${spellFor(countryCode, 'has canceled')} this payment. Nothing was charged.</p>`,
    );
  const terms = request.tables.orders
    .need(payment.orderId)
    .items.flatMap(({ membership }) => (membership && termsForBuyers(request.tables, membership)) ?? []);
  return clientPage(
    `Pay ${amount}`,
    `${terms.map((line) => `<p>${escapeHtml(line)}</p>`).join('')}<p>You’re paying ${salon} with the test card Visa *4242.</p>${CHOICE}`,
  );
}

export default restDomain(
  {
    'GET /:token': show,
    'POST /:token': (request) => {
      const payment = paymentOf(request);
      const { answer } = Object(request.body) as { answer?: string };
      if (payment && (answer === 'pay' || answer === 'decline'))
        endPayment(
          // The person who has sent the link is notified, too, because it is the client who acts here.
          {
            ...counterFor(request, payment.businessId, payment.employeeId),
            tellTeam: teller(request.world, null),
          },
          payment.id,
          answer === 'pay' ? PAID_IN_PERSON : { status: 'FAILED', errorCode: 'DECLINED_BY_CLIENT' },
        );
      return show(request);
    },
  },
  '/pay',
);
