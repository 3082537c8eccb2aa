import { parsePhoneNumberFromString } from 'libphonenumber-js/min';
import { userAccountResource } from '#sandbox/domains/accounts/resources.ts';
import { connectedAccount, isFresh } from '#sandbox/domains/accounts/sign-in/sessions.ts';
import { settleWallets } from '#sandbox/domains/team/departures/settleWallets.ts';
import { endTokensOf, mailLink } from '#sandbox/engines/accountTokens.ts';
import { socialEmailOf } from '#sandbox/engines/socialAccounts.ts';
import { demandSecondFactor } from '#sandbox/engines/twoFactor.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, type FieldError } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { digitsOf } from '#sandbox/model/clients.ts';
import type { Account } from '#sandbox/model/people.ts';
import { isPassword } from '#sandbox/world/passwords.ts';
import { ABOUT_MAX_LENGTH, ACCOUNT_ERRORS, SIGN_IN_ERRORS, SOCIAL_PROVIDERS } from '#src/accounts/wire.ts';

type Details = Pick<Account, 'firstName' | 'lastName' | 'email' | 'mobileNumber' | 'about'>;

const LIMITS = { firstName: 30, lastName: 30, email: 100, about: ABOUT_MAX_LENGTH } as const;
const withBlanks = (number: string) => parsePhoneNumberFromString(number)?.formatInternational() ?? number;

function faultsOf({ tables, person }: Visit, details: Details): FieldError[] {
  const others = tables.accounts.where(({ id }) => id !== person.id);
  const number = digitsOf(details.mobileNumber);
  const isNewNumber = number !== digitsOf(person.mobileNumber);
  return [
    !details.firstName && { code: 'blank', field: 'firstName' },
    !/^[^@\s]+@[^@\s]+\.[^@\s]+$/.test(details.email) && { code: 'invalid-email', field: 'email' },
    others.some(({ email }) => email === details.email) && { code: 'taken', field: 'email' },
    isNewNumber && number.length < 7 && { code: 'invalid-contact-number', field: 'mobileNumber' },
    isNewNumber &&
      others.some(({ mobileNumber }) => digitsOf(mobileNumber) === number) && {
        code: 'taken',
        field: 'mobileNumber',
      },
    ...Object.entries(LIMITS).map(
      ([field, limit]) =>
        (details[field as keyof Details] ?? '').length > limit && { code: 'too_long', field },
    ),
  ].filter((fault) => fault !== false);
}

export default restDomain({
  /** What is left out stays as it is. A new address or number takes the second factor. */
  'POST /profile-update-requests': (visit) => {
    const { world, tables, accountHolder: person } = visit;
    const sent = attributesOf<Details & { twoFactorRunToken: string }>(visit.body);
    const read = (name: keyof Details) => String(sent[name] ?? person[name] ?? '').trim();
    const details = {
      firstName: read('firstName'),
      lastName: read('lastName'),
      email: read('email').toLowerCase(),
      mobileNumber: withBlanks(read('mobileNumber')),
      about: read('about'),
    };
    const faults = faultsOf(visit, details);
    if (faults.length > 0) throw refusedForm(faults);
    if (details.email !== person.email || digitsOf(details.mobileNumber) !== digitsOf(person.mobileNumber))
      demandSecondFactor(world, person, sent.twoFactorRunToken);
    // A social account stays the one it was.
    const socialEmails = Object.fromEntries(SOCIAL_PROVIDERS.map((id) => [id, socialEmailOf(person, id)]));
    tables.accounts.change(person.id, { ...details, socialEmails });
    if (details.email !== person.email) {
      endTokensOf(world, person.email);
      tables.accounts.change(person.id, { emailVerificationStatus: 'REQUIRED' });
      mailLink(visit, 'confirm-email', details.email);
    }
    for (const { businessId } of tables.employeesOfAccount(person.id))
      world.publish({ table: 'accounts', businessId, ids: [person.id] });
    return jsonApi(userAccountResource(visit, tables.accounts.need(person.id)));
  },

  'POST /external-identity-connect-requests': (visit) => {
    const { tables, accountHolder: person, body } = visit;
    const { identityProvider, token } = attributesOf<Record<string, string>>(body);
    const social = tables.socialTokens.get(token);
    if (!social || social.provider !== identityProvider || !isFresh(visit, social))
      throw refusedForm([{ code: 'invalid-token', field: 'token' }]);
    const { provider, email } = social;
    if ((connectedAccount(visit, social) ?? person).id !== person.id)
      throw refusedForm([{ code: ACCOUNT_ERRORS.IDENTITY_TAKEN }]);
    tables.socialTokens.remove(social.id);
    tables.accounts.change(person.id, {
      identityProviders: [...new Set([...person.identityProviders, provider])],
      socialEmails: { ...person.socialEmails, [provider]: email },
    });
    return noContent();
  },

  'DELETE /external-identities/:id': ({ tables, accountHolder: person, params }) => {
    const provider = SOCIAL_PROVIDERS.find((id) => params.id === `${id}-${person.id}`);
    if (!provider) throw new Refusal(404, 'There is no such identity.');
    const identityProviders = person.identityProviders.filter((id) => id !== provider);
    if (identityProviders.length === 0) throw refusedForm([{ code: ACCOUNT_ERRORS.LAST_WAY_IN }]);
    const socialEmails = { ...person.socialEmails, [provider]: undefined };
    tables.accounts.change(person.id, { identityProviders, socialEmails });
    return noContent();
  },

  /** The businesses keep their team member, with its bookings and sales; nobody signs in as it any more. */
  'POST /user-account-delete-requests': ({ world, tables, accountHolder: person, body }) => {
    const { email, password, deleteReason, twoFactorRunToken } = attributesOf<Record<string, string>>(body);
    const places = [...tables.employeesOfAccount(person.id)];
    if (places.some(({ roleId, deletedAt }) => roleId === 'owner' && !deletedAt))
      throw refusedForm([{ code: ACCOUNT_ERRORS.OWNS_WORKSPACE }]);
    if (!deleteReason) throw refusedForm([{ code: 'blank', field: 'deleteReason' }]);
    if (email?.trim().toLowerCase() !== person.email)
      throw refusedForm([{ code: 'invalid', field: 'email' }]);
    if (person.password && !isPassword(person.password, password))
      throw refusedForm([{ code: SIGN_IN_ERRORS.WRONG_PASSWORD, field: 'password' }]);
    demandSecondFactor(world, person, twoFactorRunToken);

    const isTheirs = ({ accountId }: { accountId: string | null }) => accountId === person.id;
    for (const place of places) settleWallets(world, place, true);
    for (const { id } of places)
      tables.employees.change(id, { accountId: null, invitationStatus: 'not-invited' });
    for (const table of [tables.trustedDevices, tables.joinRequests, tables.profileImages])
      for (const { id } of table.where(isTheirs)) table.remove(id);
    for (const [token, session] of world.sessions)
      if (isTheirs(session)) world.sessions.set(token, { accountId: null, businessId: null });
    tables.professionalProfiles.remove(person.id);
    tables.accounts.remove(person.id);
    endTokensOf(world, person.email);
    world.send({
      kind: 'email',
      to: person.email,
      subject: 'Goodbye',
      text: 'Your account has been deleted.',
    });
    return noContent();
  },
});
