/*
 * Lets a signed-in person change their personal details, connect or disconnect a social account,
 * and delete their account. Each handler takes the account holder from the visit, throws its
 * refusals first and writes to the tables afterwards, so a refused request changes no account row.
 * New email addresses and numbers don't go straight into the row with the other details: they pass
 * through a claim, which either replaces the old value or parks the new one beside it. Deletion
 * depends on its order, because the later steps need rows and links that the earlier ones still
 * have to read.
 */
import { parsePhoneNumberFromString } from 'libphonenumber-js/min';
import { userAccountResource } from '#sandbox/domains/accounts/resources.ts';
import { connectedAccount, isFresh } from '#sandbox/domains/accounts/sign-in/sessions.ts';
import { settleWallets } from '#sandbox/engines/team/settleWallets.ts';
import { endTokensOf, mailLink } from '#sandbox/engines/access/accountTokens.ts';
import { changeAgreement } from '#sandbox/engines/wallets/agreementStates.ts';
import { hasProvenEmail, hasProvenNumber, tellHolder } from '#sandbox/engines/messages/addresses.ts';
import { profileOf } from '#sandbox/engines/locations/professionalProfile.ts';
import { endAccess } from '#sandbox/engines/access/endAccess.ts';
import { agreementsOfAccount } from '#sandbox/engines/wallets/merchants.ts';
import { socialEmailOf } from '#sandbox/engines/access/socialAccounts.ts';
import { demandSecondFactorIfAny } from '#sandbox/engines/access/twoFactor.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, type FieldError } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { digitsOf } from '#sandbox/model/clients.ts';
import type { Account } from '#sandbox/model/people.ts';
import { knowsPassword } from '#sandbox/engines/access/wrongPasswords.ts';
import { ABOUT_MAX_LENGTH, ACCOUNT_ERRORS, SIGN_IN_ERRORS, SOCIAL_PROVIDERS } from '#src/accounts/wire.ts';
import { MERCHANT_AGREEMENT_STATES } from '#src/team/wire.ts';
import { correctCopies } from './correctCopies.ts';

type Details = Pick<Account, 'firstName' | 'lastName' | 'email' | 'mobileNumber' | 'about'>;

/**
 * Fields that are missing keep their stored value, so a form may send just what it has changed.
 */
interface Sent extends Partial<Details> {
  /** Null keeps the present one. */
  emailToConfirm?: null;
  /**
   * Null drops a number that is waiting to be confirmed, unless the same request brings a new
   * number, which takes its place anyway.
   */
  numberToConfirm?: null;
  twoFactorRunToken?: string;
}

/**
 * The keys are field names of Details, because faultsOf walks over these entries to check the
 * lengths. The mobile number has no upper limit here.
 */
const LIMITS = { firstName: 30, lastName: 30, email: 100, about: ABOUT_MAX_LENGTH } as const;

/**
 * No default country is given, so a number without a plus and country code can't be parsed and
 * comes back as typed. With them, +12015550123 becomes +1 201 555 0123.
 */
const withBlanks = (number: string) => parsePhoneNumberFromString(number)?.formatInternational() ?? number;

/**
 * Gathers the faults of the whole form instead of stopping at the first, so that the person sees
 * them together. An address or number counts as taken only if the other account has proven it; an
 * unproven one blocks nobody.
 */
function faultsOf({ tables, person }: Visit, details: Details): FieldError[] {
  // Without this exclusion, a person's own proven address would be reported as taken whenever they
  // save the form.
  const others = tables.accounts.where(({ id }) => id !== person.id);
  const number = digitsOf(details.mobileNumber);
  // An unchanged number skips the number checks below, so an account whose stored number is short
  // or empty can still save its other details.
  const isNewNumber = number !== digitsOf(person.mobileNumber);
  // Each entry is either false or a fault, which is why the filter at the end needs to compare
  // with false alone.
  return [
    !details.firstName && { code: 'blank', field: 'firstName' },
    !/^[^@\s]+@[^@\s]+\.[^@\s]+$/.test(details.email) && { code: 'invalid-email', field: 'email' },
    others.some((one) => one.email === details.email && hasProvenEmail(one)) && {
      code: 'taken',
      field: 'email',
    },
    isNewNumber && number.length < 7 && { code: 'invalid-contact-number', field: 'mobileNumber' },
    isNewNumber &&
      others.some((one) => digitsOf(one.mobileNumber) === number && hasProvenNumber(one)) && {
        code: 'taken',
        field: 'mobileNumber',
      },
    ...Object.entries(LIMITS).map(
      ([field, limit]) =>
        (details[field as keyof Details] ?? '').length > limit && { code: 'too_long', field },
    ),
  ].filter((fault) => fault !== false);
}

/**
 * A new address only gets a link. Until that is opened, a proven one stays, and is told. One that was never proven
 * opens nothing, so it is replaced at once.
 */
function claimEmail(visit: Visit, person: Account, email: string) {
  const { world, tables } = visit;
  // A person may change their mind before opening the first link. The address that was waiting is
  // given up here, and its tokens with it.
  if (person.emailToConfirm) endTokensOf(world, person.emailToConfirm);
  if (hasProvenEmail(person)) {
    tables.accounts.change(person.id, { emailToConfirm: email });
    // This goes to the holder before the new address gets its link, so that whoever owns the
    // account can still cancel the change.
    tellHolder(world, person, ({ say }) => ({
      subject: say('Your email address is about to change'),
      text: say(
        'Once $1 has been confirmed, it will replace this email address on your account. If you didn’t ask for this, sign in, cancel the change under Personal details, and choose a new password.',
        email,
      ),
    }));
  } else {
    endTokensOf(world, person.email);
    tables.accounts.change(person.id, { email });
  }
  // The address is passed by itself, because in the proven case person.email is still the old one.
  mailLink(visit, 'confirm-email', person, email);
}

/** The same for a number, which is proven by a code: see `mobile-verification/`. */
function claimNumber({ world, tables }: Visit, person: Account, mobileNumber: string) {
  // A number that was waiting is dropped together with the unproven one, or it could later replace
  // the number that has just been entered.
  if (!hasProvenNumber(person)) {
    tables.accounts.change(person.id, { mobileNumber, numberToConfirm: undefined });
    return;
  }
  tables.accounts.change(person.id, { numberToConfirm: mobileNumber });
  // The message goes to the present number, not to the new one, as it is meant for the person who
  // would lose it. Unlike claimEmail, this sends nothing to the new number.
  world.send(person, ({ say }) => ({
    kind: 'text',
    to: person.mobileNumber,
    subject: say('Your mobile number is about to change'),
    text: say(
      'Once $1 has been confirmed, it will replace $2 on your account. If you didn’t ask for this, sign in and cancel the change under Personal details.',
      mobileNumber,
      person.mobileNumber,
    ),
  }));
}

export default restDomain({
  /** What is left out stays as it is. A new address or number takes the second factor. */
  'POST /profile-update-requests': (visit) => {
    const { world, tables, accountHolder: person } = visit;
    const sent = attributesOf<Sent>(visit.body);
    // Null counts as left out, but an empty text doesn't: an empty "about" clears the stored one,
    // while an empty first name ends up as the fault "blank".
    const read = (name: keyof Details) => String(sent[name] ?? person[name] ?? '').trim();
    const details = {
      firstName: read('firstName'),
      lastName: read('lastName'),
      email: read('email').toLowerCase(),
      mobileNumber: withBlanks(read('mobileNumber')),
      about: read('about'),
    };
    // The faults come before the second factor, so nobody is asked for a code for a form that
    // would be refused anyway.
    const faults = faultsOf(visit, details);
    if (faults.length > 0) throw refusedForm(faults);
    // Email and number are taken out of the rest, so that the plain change below can't write them
    // past claimEmail and claimNumber.
    const { email, mobileNumber, ...others } = details;
    const isNewEmail = email !== person.email;
    const isNewNumber = digitsOf(mobileNumber) !== digitsOf(person.mobileNumber);
    if (isNewEmail || isNewNumber) demandSecondFactorIfAny(world, person, sent.twoFactorRunToken);
    // A social account stays the one it was.
    const socialEmails = Object.fromEntries(SOCIAL_PROVIDERS.map((id) => [id, socialEmailOf(person, id)]));
    // This has to come before claimEmail: the social emails are worked out from the account as it
    // was before its email changes.
    tables.accounts.change(person.id, { ...others, socialEmails });
    if (isNewEmail) claimEmail(visit, person, email);
    else if (sent.emailToConfirm === null && person.emailToConfirm) {
      endTokensOf(world, person.emailToConfirm);
      tables.accounts.change(person.id, { emailToConfirm: undefined });
    }
    if (isNewNumber) claimNumber(visit, person, mobileNumber);
    else if (sent.numberToConfirm === null) tables.accounts.change(person.id, { numberToConfirm: undefined });
    correctCopies(visit, person);
    // A person can work in several businesses under one account, so each of them is told about the
    // new details.
    for (const { businessId } of tables.employeesOfAccount(person.id))
      world.publish({ table: 'accounts', businessId, ids: [person.id] });
    // The row is read again, so the answer carries what the steps above have written.
    return jsonApi(userAccountResource(visit, tables.accounts.need(person.id)));
  },

  'POST /external-identity-connect-requests': (visit) => {
    const { world, tables, accountHolder: person, body } = visit;
    const { identityProvider, token, twoFactorRunToken } = attributesOf<Record<string, string>>(body);
    const social = tables.socialTokens.get(token);
    // An unknown token, one of another provider and one that is too old get the same answer.
    if (!social || social.provider !== identityProvider || !isFresh(visit, social))
      throw refusedForm([{ code: 'invalid-token', field: 'token' }]);
    const { provider, email } = social;
    // If no account is connected yet, person stands in and the check passes. It also passes if the
    // social account is already connected to this person, and refuses if it belongs to somebody
    // else.
    if ((connectedAccount(visit, social) ?? person).id !== person.id)
      throw refusedForm([{ code: ACCOUNT_ERRORS.IDENTITY_TAKEN }]);
    // It is another way in, as a new address is.
    demandSecondFactorIfAny(world, person, twoFactorRunToken);
    // The token is used up after the second factor has been accepted, so a refused code leaves it
    // for another try, and a finished connection can't be repeated with it.
    tables.socialTokens.remove(social.id);
    // Connecting the same provider again adds no second entry: google added to a list that has
    // google leaves one. The email of the newer connection replaces the older.
    tables.accounts.change(person.id, {
      identityProviders: [...new Set([...person.identityProviders, provider])],
      socialEmails: { ...person.socialEmails, [provider]: email },
    });
    const name = { google: 'Google', facebook: 'Facebook', apple: 'Apple' }[provider];
    tellHolder(world, person, ({ say }) => ({
      subject: say('$1 was connected to your account', name),
      text: say(
        'You can now sign in to Quorvel with the $1 account $2. If you didn’t connect it, disconnect it under Sign-in and security.',
        name,
        email,
      ),
    }));
    return noContent();
  },

  'DELETE /external-identities/:id': ({ tables, accountHolder: person, params }) => {
    // The id is made of the provider and the account, such as google-12 for account 12. An id with
    // somebody else's account number matches nothing and gets a 404.
    const provider = SOCIAL_PROVIDERS.find((id) => params.id === `${id}-${person.id}`);
    if (!provider) throw new Refusal(404, 'This account isn’t connected.');
    const identityProviders = person.identityProviders.filter((id) => id !== provider);
    // With google as the single entry, removing it would leave an empty list, so that is refused
    // before anything is written.
    if (identityProviders.length === 0) throw refusedForm([{ code: ACCOUNT_ERRORS.LAST_WAY_IN }]);
    const socialEmails = { ...person.socialEmails, [provider]: undefined };
    tables.accounts.change(person.id, { identityProviders, socialEmails });
    return noContent();
  },

  /** The businesses keep their team member, with its bookings and sales; nobody signs in as it any more. */
  'POST /user-account-delete-requests': (request) => {
    const { world, tables, accountHolder: person, body } = request;
    const { email, password, deleteReason, twoFactorRunToken } = attributesOf<Record<string, string>>(body);
    // Copied into a list of its own, because the loops below go through these employees again
    // after their accountId has been cleared and the account no longer leads to them.
    const places = [...tables.employeesOfAccount(person.id)];
    // A business whose owner row is already archived doesn't stand in the way.
    if (places.some(({ roleId, deletedAt }) => roleId === 'owner' && !deletedAt))
      throw refusedForm([{ code: ACCOUNT_ERRORS.OWNS_WORKSPACE }]);
    if (!deleteReason) throw refusedForm([{ code: 'blank', field: 'deleteReason' }]);
    // A missing email is refused too, as undefined equals no address.
    if (email?.trim().toLowerCase() !== person.email)
      throw refusedForm([{ code: 'invalid', field: 'email' }]);
    // An account without a password, as with social sign-in alone, skips this question.
    if (person.password && !knowsPassword(request, person, password))
      throw refusedForm([{ code: SIGN_IN_ERRORS.WRONG_PASSWORD, field: 'password' }]);
    demandSecondFactorIfAny(world, person, twoFactorRunToken);

    const isTheirs = ({ accountId }: { accountId: string | null }) => accountId === person.id;
    const closedAt = world.clock.now().toString();
    for (const agreement of agreementsOfAccount(tables, person.id))
      changeAgreement(world, agreement, {
        state: MERCHANT_AGREEMENT_STATES.TERMINATED,
        accountId: null,
        closedAt,
      });
    for (const place of places) settleWallets(world, place);
    // The list also holds archived employees, so no row keeps pointing to an account that is gone.
    for (const { id } of places)
      tables.employees.change(id, { accountId: null, invitationStatus: 'not-invited' });
    for (const place of places) endAccess(world, place);
    // Their addresses have been on public pages.
    const pictures = tables.profileImagesOf(person.id).map(({ id }) => id);
    // The avatar may be missing. The empty list that replaces it vanishes in flat(): [[], ['b',
    // 'c']] gives b and c. The picture ids were collected above because the next loop removes
    // their rows.
    for (const id of [profileOf(tables, person.id).avatarId ?? [], pictures].flat()) tables.files.remove(id);
    for (const table of [tables.trustedDevices, tables.joinRequests, tables.profileImages])
      for (const { id } of table.where(isTheirs)) table.remove(id);
    // The sessions aren't removed but emptied, so their tokens stay known and belong to no account
    // and no business. The one that sent this request is among them.
    for (const [token, session] of world.sessions)
      if (isTheirs(session)) world.sessions.set(token, { accountId: null, businessId: null });
    tables.professionalProfiles.remove(person.id);
    tables.ownBankAccounts.remove(person.id);
    // The account goes after the rows that hang on it. The farewell mail still works, because it
    // uses the person read at the start and not the table.
    tables.accounts.remove(person.id);
    endTokensOf(world, person.email);
    world.send(person, ({ say }) => ({
      kind: 'email',
      to: person.email,
      subject: say('Your account has been deleted'),
      text: say('Your account has been deleted.'),
    }));
    return noContent();
  },
});
