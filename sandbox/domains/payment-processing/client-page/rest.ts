// The page behind a QR code and behind the link in a text message. Anyone who has the link may pay.
import { endPayment } from '#sandbox/engines/orders/pay.ts';
import { isPaidOnPage, PAID_IN_PERSON } from '#sandbox/engines/payments/charges.ts';
import { termsForBuyers } from '#sandbox/engines/prepaid/tellMember.ts';
import { invalidLink } from '#sandbox/engines/messages/invalidLink.ts';
import { pageWords, type PageWords } from '#sandbox/engines/messages/pageWords.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import { teller } from '#sandbox/world/tellTeam.ts';
import { authorFor } from '#sandbox/world/author.ts';

/**
 * Both buttons share a name, so the form sends the value of the one that was pressed.
 */
const choiceIn = ({ say }: PageWords) => `<form method="post">
<button name="answer" value="pay">${say('Pay')}</button>
<button name="answer" value="decline">${say('Decline')}</button>
</form>`;

/**
 * A charge and its payment share an id, which leads from the token to the payment. One that isn’t
 * paid on a page is treated like an unknown token.
 */
function paymentOf({ tables, params }: RestRequest): Payment | undefined {
  const payment = tables.payments.get(tables.chargesWithToken(params.token!)[0]?.id);
  return payment && isPaidOnPage(payment) ? payment : undefined;
}

/**
 * Chooses the page by the payment’s status; whatever is neither completed, failed nor canceled
 * gets the form. The POST route ends here as well, so the payment is looked up afresh on each
 * call.
 */
function show(request: RestRequest) {
  const payment = paymentOf(request);
  if (!payment) return invalidLink(request);
  const words = pageWords(request, payment.businessId);
  const { say } = words;
  const amount = words.price(payment.amount);
  const salon = escapeHtml(request.tables.businesses.need(payment.businessId).name);
  // `text` is inserted as HTML, so names and addresses have to be escaped before they get here.
  const tell = (title: string, text: string) => clientPage(title, `<p>${text}</p>`, words);
  const order = request.tables.orders.get(payment.orderId);
  const purchase = order?.purchase;
  if (payment.status === 'COMPLETED') {
    const paid = say('You paid $1 to $2. Thank you!', amount, salon);
    // An email is mentioned only for a purchase whose order already has a sale.
    if (!purchase || !order.saleId) return tell(say('Paid'), paid);
    const email = escapeHtml(purchase.email);
    // With a delivery, only the receipt is said to have gone out by email.
    const sent = purchase.delivery
      ? say('We’ve sent your receipt to $1.', email)
      : say('We’ve sent everything to $1.', email);
    return tell(say('Paid'), `${paid} ${sent}`);
  }
  if (payment.status === 'FAILED') return tell(say('Declined'), say('Nothing was charged.'));
  // The narrower case comes first: a canceled purchase ran out of time, while any other canceled
  // payment was called off by the business.
  if (payment.status === 'CANCELLED' && purchase)
    return tell(say('Not paid'), say('You didn’t pay in time. Nothing was charged.'));
  if (payment.status === 'CANCELLED')
    return tell(say('Canceled'), say('$1 has canceled this payment. Nothing was charged.', salon));
  // Items without a membership, or whose membership has no terms, add no lines.
  const terms = request.tables.orders
    .need(payment.orderId)
    .items.flatMap(({ membership }) => (membership && termsForBuyers(membership, words)) ?? []);
  return clientPage(
    say('Pay $1', amount),
    `${terms.map((line) => `<p>${escapeHtml(line)}</p>`).join('')}<p>${say('You’re paying $1 with the test card Visa *4242.', salon)}</p>${choiceIn(words)}`,
    words,
  );
}

export default restDomain(
  {
    'GET /:token': show,
    'POST /:token': (request) => {
      const payment = paymentOf(request);
      const { answer } = Object(request.body) as { answer?: string };
      // Any other answer, or a link that leads to no payment, changes nothing and just shows the
      // page.
      if (payment && (answer === 'pay' || answer === 'decline'))
        endPayment(
          // The person who has sent the link is notified, too, because it is the client who acts here.
          {
            ...authorFor(request.world, payment.businessId, payment.employeeId),
            tellTeam: teller(request.world, null),
          },
          payment.id,
          answer === 'pay' ? PAID_IN_PERSON : { status: 'FAILED', errorCode: 'DECLINED_BY_CLIENT' },
        );
      // Reads the payment again, so the answer already shows what `endPayment` has made of it.
      return show(request);
    },
  },
  '/pay',
);
