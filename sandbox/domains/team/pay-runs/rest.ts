// The page behind the link in the mail that asks for bank details. Only who has the mail has the link.
import { ownEmailOf, provenAccountOf } from '#sandbox/engines/messages/addresses.ts';
import type { Telling } from '#sandbox/engines/messages/clientWords.ts';
import { invalidLink } from '#sandbox/engines/messages/invalidLink.ts';
import { pageWords } from '#sandbox/engines/messages/pageWords.ts';
import { isBankRequestOpen } from '#sandbox/engines/wages/payMethods.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { TEAM_MEMBER_PAY_METHODS } from '#src/team/wire.ts';
import { accountFields, readAccount } from './bankAccount.ts';

/**
 * A request that is no longer open is passed over, so an expired or used link finds no profile,
 * just like one that never existed. Callers have to expect undefined.
 */
const profileOf = ({ world, tables, params }: RestRequest) =>
  tables.payProfilesByRequest(params.id || '-').find((profile) => isBankRequestOpen(world, profile));

/**
 * Serves the first visit as well as a form that was sent with mistakes. In the second case the
 * problem appears above the form, and the account fields keep what was typed.
 */
function show(request: RestRequest, problem?: Telling) {
  const { tables } = request;
  const profile = profileOf(request);
  const employee = tables.employees.get(profile?.id);
  if (!profile || !employee) return invalidLink(request);
  const words = pageWords(request, employee.businessId);
  const { say } = words;
  const { name: salonName, countryCode } = tables.businesses.need(employee.businessId);
  const salon = escapeHtml(salonName);
  // Object turns a missing body into an empty object, so on a first visit each field starts out
  // blank.
  const typed = Object(request.body) as Record<string, unknown>;
  const fields = accountFields(countryCode, words).map(
    ([key, label]) =>
      `<label>${label} <input name="${key}" value="${escapeHtml(String(typed[key] ?? ''))}" autocomplete="off" required></label>`,
  );
  // Only the last four characters ever reach the page, since whoever opens the link can read it.
  // Without an account this is undefined, and the page asks for a first one.
  const present = profile.bankAccount?.accountNumber.slice(-4);
  const standing = present
    ? say(
        '$1 currently sends your pay to your account ending in $2. To change this, enter another account.',
        salon,
        escapeHtml(present),
      )
    : say('Enter the account that $1 should send your pay to.', salon);
  const name = escapeHtml(fullNameOf(employee));
  return clientPage(
    say('Your bank details'),
    `<p>${standing}</p>${problem ? `<p role="alert">${escapeHtml(problem(words))}</p>` : ''}
<form method="post">
<label>${say('Account holder')} <input name="holder" value="${name}" autocomplete="name" required></label>
${fields.join('\n')}
<button>${say('Save')}</button>
</form>`,
    words,
  );
}

/** The mail with the link may have been passed on. */
function tellOfAccount({ world, tables }: RestRequest, employee: Employee, accountNumber: string) {
  // Without an address of their own there is nobody to tell, and the new account stands all the
  // same.
  const to = ownEmailOf(tables, employee);
  if (!to) return;
  const { name } = tables.businesses.need(employee.businessId);
  world.send(employee, ({ say }) => ({
    kind: 'email',
    to,
    subject: say('Your bank details'),
    text: say(
      'From now on, $1 will send your pay to the account ending in $2. If you didn’t enter it, please tell them.',
      name,
      accountNumber.slice(-4),
    ),
  }));
}

export default restDomain(
  {
    'GET /:id': (request) => show(request),
    'POST /:id': (request) => {
      // The link is looked up again, because it may have ended while the form was open. show then
      // answers with the page for an invalid link.
      const profile = profileOf(request);
      if (!profile) return show(request);
      const { tables, world } = request;
      const employee = tables.employees.need(profile.id);
      const { businessId, accountId } = employee;
      const sent = Object(request.body) as Record<string, string | undefined>;
      const { holder = '' } = sent;
      const number = readAccount(tables.businesses.need(businessId).countryCode, sent);
      // A holder made of spaces counts as missing. Nothing has been stored up to here, so the link
      // stays open for another try.
      if (!holder.trim() || !number)
        return show(request, ({ say }) =>
          say('That isn’t a valid account number. Check for missing or incorrect characters.'),
        );
      // Where the address is proven to be theirs, the account stays when they get another address.
      const { bankRequestSentTo: sentTo } = profile;
      const isTheirs = accountId !== null && provenAccountOf(tables, sentTo)?.id === accountId;
      // Clearing the request's id is what makes the link work only once: the next lookup finds no
      // profile. Someone who replaces an account keeps the payment method they had, and the
      // address stays on record unless it has been proven to be theirs.
      tables.payProfiles.change(profile.id, {
        bankAccount: { holder: holder.trim(), accountNumber: number },
        // Whoever asked for a first account has chosen transfers.
        ...(!profile.bankAccount && { paymentMethod: TEAM_MEMBER_PAY_METHODS.BANK_TRANSFER }),
        bankRequestId: undefined,
        bankRequestSentTo: isTheirs ? undefined : sentTo,
      });
      // The mail goes out only after the account is stored, so it never announces one that was
      // refused.
      tellOfAccount(request, employee, number);
      // Names the changed profile, so that whoever listens for this table can fetch it again.
      world.publish({ table: 'payProfiles', businessId, ids: [profile.id] });
      const words = pageWords(request, businessId);
      const { say } = words;
      return clientPage(
        say('Thank you'),
        `<p>${say('From now on, your pay will be sent to this account.')}</p>`,
        words,
      );
    },
  },
  '/bank-details',
);
