// The bank's page for iDEAL: people who come from the application have already signed in there.
import { tokenizationOf } from '#sandbox/engines/platform/platformMethods.ts';
import { pageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { Answer } from '#sandbox/http/answers.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Tokenization } from '#sandbox/model/platformPayments.ts';

/**
 * Fills the select and also decides which posted banks are accepted.
 */
const BANKS = ['ING Bank', 'Rabobank', 'bunq'];

/**
 * The process must have a return address by now, since `new URL` throws without one. Other
 * parameters already in that address are kept.
 */
function wayBack({ id, returnAddress, redirectResult = '' }: Tokenization) {
  const address = new URL(returnAddress!);
  address.searchParams.set('tokenizationProcessId', id);
  address.searchParams.set('redirectResult', redirectResult);
  return address.href;
}

const find = ({ world, params }: RestRequest) => tokenizationOf(world, params.id);

export default restDomain(
  {
    'GET /:id': (request) => {
      const process = find(request);
      const { name } = request.tables.businesses.need(process.businessId);
      const words = pageWords(request, process.businessId);
      const { say } = words;
      // Set by either answer, so someone who canceled sees this page, too, instead of a second
      // form.
      if (process.redirectResult)
        return clientPage(
          say('You’ve already responded'),
          `<p><a href="${escapeHtml(wayBack(process))}">${say('Back to Quorvel')}</a></p>`,
          words,
        );
      // The names are constants without special characters, so they go into the markup unescaped.
      const banks = BANKS.map((bank) => `<option>${bank}</option>`).join('');
      return clientPage(
        say('Allow Quorvel to debit your account?'),
        `<p>${say('The sandbox stands in for the bank of $1 here. No money will be taken now.', escapeHtml(name))}</p>
<form method="post">
<p><select name="bank" aria-label="${say('Bank')}">${banks}</select></p>
<button name="answer" value="agree">${say('Agree')}</button>
<button name="answer" value="cancel">${say('Cancel')}</button>
</form>`,
        words,
      );
    },

    /** Only the first answer counts: Back and a reload add nothing. */
    'POST /:id': (request): Answer => {
      const process = find(request);
      const { answer, bank } = Object(request.body) as { answer?: string; bank?: string };
      // A bank that isn’t on the list comes out as undefined, and agreeing then has the same
      // effect as canceling.
      const brand = BANKS.find((one) => one === bank);
      // Either answer stores a fresh `redirectResult`; the difference lies in `card`. `agree` with
      // `bunq` stores that brand and the digits 4300, `cancel` stores no card. A process that was
      // already answered is passed on unchanged.
      const answered = process.redirectResult
        ? process
        : request.tables.tokenizations.change(process.id, {
            redirectResult: crypto.randomUUID(),
            card: answer === 'agree' && brand ? { brand, last4: '4300' } : undefined,
          });
      // 303 turns the post into a GET of the return address, which can be reloaded without sending
      // the form again.
      return { status: 303, headers: { Location: wayBack(answered) } };
    },
  },
  '/ideal',
);
