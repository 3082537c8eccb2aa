// The page of the bank whose card pays for a top-up: people who come from the application have already signed in
// there.
import type { WalletTopUp } from '#sandbox/domains/payment-processing/wallet-top-ups/model.ts';
import { pageWords } from '#sandbox/engines/messages/pageWords.ts';
import { Refusal, type Answer } from '#sandbox/http/answers.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';

/**
 * Both routes start here, so an unknown payment ends in a 404 before anything is shown or changed.
 */
function find({ tables, params }: RestRequest): WalletTopUp {
  const [topUp] = tables.topUpsPaidBy(params.id ?? '');
  if (!topUp) throw new Refusal(404, 'The bank doesn’t recognize this payment.');
  return topUp;
}

/**
 * `set` keeps the other parameters of the return address and replaces one of the same name:
 * `?tab=cards` becomes `?tab=cards&topUpId=…&redirectResult=…`.
 */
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
      const words = pageWords(request, topUp.businessId);
      const { say } = words;
      // A filled `redirectResult` marks a payment as answered, whether confirmed or canceled, so
      // the form isn’t offered again.
      if (topUp.redirectResult)
        return clientPage(
          say('You’ve already responded'),
          `<p><a href="${escapeHtml(wayBack(topUp))}">${say('Back to Quorvel')}</a></p>`,
          words,
        );
      return clientPage(
        say('Pay $1 to Quorvel?', words.price(topUp.amount)),
        `<p>${say('The sandbox stands in for the bank here.')}</p>
<form method="post">
<button name="answer" value="confirm">${say('Confirm')}</button>
<button name="answer" value="cancel">${say('Cancel')}</button>
</form>`,
        words,
      );
    },

    /** Only the first answer counts: Back and a reload add nothing. */
    'POST /:id': (request): Answer => {
      const topUp = find(request);
      // `Object` turns a missing body into an empty object, so that taking `answer` from it
      // doesn’t throw.
      const { answer } = Object(request.body) as { answer?: string };
      // A repeated post keeps the stored row, so the redirect carries the same `redirectResult` as
      // the first time. Anything but `confirm`, even no answer at all, is stored as not confirmed.
      const answered = topUp.redirectResult
        ? topUp
        : request.tables.walletTopUps.change(topUp.id, {
            redirectResult: crypto.randomUUID(),
            isConfirmed: answer === 'confirm',
          });
      // 303 makes the browser fetch the return address with GET instead of posting the form there
      // again.
      return { status: 303, headers: { Location: wayBack(answered) } };
    },
  },
  '/card-confirmation',
);
