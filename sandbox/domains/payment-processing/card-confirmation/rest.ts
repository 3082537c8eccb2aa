// The page of the bank whose card pays for a top-up: people who come from the application have already signed in
// there.
import type { WalletTopUp } from '#sandbox/domains/payment-processing/wallet-top-ups/model.ts';
import { Refusal, type Answer } from '#sandbox/http/answers.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { describeMoney } from '#sandbox/engines/prices/amounts.ts';

function find({ tables, params }: RestRequest): WalletTopUp {
  const [topUp] = tables.topUpsPaidBy(params.id ?? '');
  if (!topUp) throw new Refusal(404, 'The bank doesn’t recognize this payment.');
  return topUp;
}

function wayBack({ id, returnAddress, redirectResult = '' }: WalletTopUp) {
  const address = new URL(returnAddress);
  address.searchParams.set('topUpId', id);
  address.searchParams.set('redirectResult', redirectResult);
  return address.href;
}

export default restDomain(
  {
    'GET /:id': (request) => {
      const topUp = find(request);
      if (topUp.redirectResult)
        return clientPage(
          'You’ve already responded',
          `<p><a href="${escapeHtml(wayBack(topUp))}">Back to Quorvel</a></p>`,
        );
      const { currencyCode } = request.tables.businesses.need(topUp.businessId);
      return clientPage(
        `Pay ${describeMoney(topUp.amount, currencyCode)} to Quorvel?`,
        `<p>The sandbox stands in for the bank here.</p>
<form method="post">
<button name="answer" value="confirm">Confirm</button>
<button name="answer" value="cancel">Cancel</button>
</form>`,
      );
    },

    /** Only the first answer counts: Back and a reload add nothing. */
    'POST /:id': (request): Answer => {
      const topUp = find(request);
      const { answer } = Object(request.body) as { answer?: string };
      const answered = topUp.redirectResult
        ? topUp
        : request.tables.walletTopUps.change(topUp.id, {
            redirectResult: crypto.randomUUID(),
            isConfirmed: answer === 'confirm',
          });
      return { status: 303, headers: { Location: wayBack(answered) } };
    },
  },
  '/card-confirmation',
);
