// The page behind the link in the mail that asks for bank details. Only who has the mail has the link.
import { provenAccountOf } from '#sandbox/engines/messages/addresses.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { readAccountNumber } from '#src/localisation/money/ibans.ts';

const FIELD =
  'style="font: inherit; width: 100%; height: 3rem; margin: 0 0 1rem; padding: 0 .75rem; box-sizing: border-box"';

const profileOf = ({ tables, params }: RestRequest) => tables.payProfilesByRequest(params.id || '-')[0];

function show(request: RestRequest, problem = '') {
  const { tables } = request;
  const profile = profileOf(request);
  const employee = tables.employees.get(profile?.id);
  if (!profile || !employee)
    return {
      ...clientPage('This link isn’t valid', '<p>Please ask the salon for a new one.</p>'),
      status: 404,
    };
  const salon = escapeHtml(tables.businesses.need(employee.businessId).name);
  const present = profile.bankAccount?.accountNumber.slice(-4);
  const standing = present
    ? `${salon} currently sends your pay to your account ending in ${escapeHtml(present)}. To change this, enter another account.`
    : `Enter the account that ${salon} should send your pay to.`;
  const name = escapeHtml(fullNameOf(employee));
  return clientPage(
    'Your bank details',
    `<p>${standing}</p>${problem && `<p role="alert">${escapeHtml(problem)}</p>`}
<form method="post">
<label>Account holder <input name="holder" value="${name}" autocomplete="name" required ${FIELD}></label>
<label>Account number or IBAN <input name="accountNumber" autocomplete="off" required ${FIELD}></label>
<button>Save</button>
</form>`,
  );
}

export default restDomain(
  {
    'GET /:id': (request) => show(request),
    'POST /:id': (request) => {
      const profile = profileOf(request);
      const { holder = '', accountNumber = '' } = Object(request.body) as Record<string, string | undefined>;
      const number = readAccountNumber(accountNumber);
      if (!profile) return show(request);
      if (!holder.trim() || !number)
        return show(request, 'That isn’t a valid account number. Check for missing or incorrect characters.');
      const { tables, world } = request;
      const { businessId, accountId } = tables.employees.need(profile.id);
      // Where the address is proven to be theirs, the account stays when they get another address.
      const { bankRequestSentTo: sentTo } = profile;
      const isTheirs = accountId !== null && provenAccountOf(tables, sentTo)?.id === accountId;
      tables.payProfiles.change(profile.id, {
        bankAccount: { holder: holder.trim(), accountNumber: number },
        bankRequestId: undefined,
        bankRequestSentTo: isTheirs ? undefined : sentTo,
      });
      world.publish({ table: 'payProfiles', businessId, ids: [profile.id] });
      return clientPage('Thank you', '<p>From now on, your pay will be sent to this account.</p>');
    },
  },
  '/bank-details',
);
