/*
 * Shapes accounts and workplaces into the resources that the account routes send. The account
 * resource gathers its own fields, a wallet id and the requests to join; the workspace resource
 * starts from an employee. Both describe a business through the same card, so its name and
 * published state agree wherever they appear. Which workplaces a person has is decided here too,
 * with one that has ended giving way to a current one.
 */
import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import { link, resource } from '#sandbox/http/jsonApi.ts';
import { agreementOf, agreementsOfAccount } from '#sandbox/engines/wallets/merchants.ts';
import { grantsOf } from '#sandbox/engines/access/permissions.ts';
import { placeOf } from '#sandbox/engines/access/screenLock.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Account, Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { EMAIL_VERIFICATION_STATUS, MOBILE_VERIFICATION_STATUS } from '#src/accounts/wire.ts';
import { COUNTRY_ROWS } from '#src/localisation/places/countryRows.ts';

/**
 * Each row is read by position: its first two characters are the country, and whatever follows the
 * last space is the calling code. A row that starts with GB and ends in 44 gives "+44".
 */
const CALLING_CODES = new Map(
  COUNTRY_ROWS.split('\n').map((row) => [row.slice(0, 2), `+${row.split(' ').at(-1)}`]),
);

/** The code for a first number goes to the one that the account has already: that is no change. */
const nextNumberOf = ({ mobileNumber, numberToConfirm: next }: Omit<Account, 'id'>) =>
  next && !isSameAddress(next, mobileNumber) ? next : null;

/** Somebody may work for themselves at several businesses, with a wallet for each: this is the open one's. */
function ownMerchantId({ world, tables, session, query }: Visit, accountId: string) {
  // The agreement of the place open on the screen comes first. Without a place, or without an
  // agreement there, the account's first agreement is used, and null if it has none.
  const place = placeOf(world, session, query.get('__pid'));
  const agreement = (place && agreementOf(tables, place)) ?? agreementsOfAccount(tables, accountId)[0];
  return agreement?.merchantProviderId ?? null;
}

/**
 * Optional fields that were not set get defaults here: GB, GBP and confirmed contact details. The
 * account row itself isn't changed. Requests to join are limited to those that the visit opens,
 * and whether the person set a password is read from the identity providers, not from the
 * password.
 */
export const userAccountResource = (visit: Visit, { id, ...account }: Account) =>
  resource('user-accounts', {
    id,
    firstName: account.firstName,
    lastName: account.lastName,
    email: account.email,
    mobileNumber: account.mobileNumber,
    phonePrefix: CALLING_CODES.get(account.countryCode ?? 'GB') ?? null,
    localeCode: account.localeCode,
    countryCode: account.countryCode ?? 'GB',
    currencyCode: account.currencyCode ?? 'GBP',
    about: account.about ?? '',
    merchantProviderId: ownMerchantId(visit, id),
    mobileVerificationStatus: account.mobileVerificationStatus ?? MOBILE_VERIFICATION_STATUS.CONFIRMED,
    mobileVerificationNextAttempt: account.mobileVerificationNextAttempt ?? null,
    emailVerificationStatus: account.emailVerificationStatus ?? EMAIL_VERIFICATION_STATUS.CONFIRMED,
    emailToConfirm: account.emailToConfirm ?? null,
    numberToConfirm: nextNumberOf(account),
    passwordSetByUser: account.identityProviders.includes('quorvel'),
    requestsToJoin: visit.tables.joinRequests
      .where((request) => request.accountId === id && visit.opens(request))
      .map(({ id: requestId, status, businessId }) => ({
        id: requestId,
        status,
        workspace: businessCard(visit.tables, businessId),
      })),
  });

/**
 * The first location stands for the business. Without one, the location id is null and the
 * business counts as unpublished.
 */
function businessCard(tables: Tables, providerId: string) {
  const location = tables.locationsOf(providerId)[0];
  const { name } = tables.businesses.need(providerId);
  return { providerId, name, locationId: location?.id ?? null, isPublished: location?.isOnline ?? false };
}

/** One membership in the team for each business: the current one, or else the last. */
export function placesOf({ tables, person, opens }: Visit) {
  const places = tables.employeesOfAccount(person.id).filter(opens);
  // Ranks are compared as strings. "present" sorts after any timestamp, since letters follow
  // digits, so a current membership beats an ended one, and "2025-03" beats "2024-11".
  const rank = ({ deletedAt }: Employee) => deletedAt ?? 'present';
  // A place stays unless another at the same business ranks higher. Ended places remain in the
  // result, so callers have to look at deletedAt.
  return places.filter(
    (place) => !places.some((other) => other.businessId === place.businessId && rank(other) > rank(place)),
  );
}

/** A person's place at a business, as the person sees it in their list. */
export function workspaceOf(tables: Tables, employee: Employee) {
  const isActive = employee.deletedAt === null;
  // The id is the business's, which is what the session's links to workspaces use; the employee
  // has a field of its own. The state dates from the day of leaving, or from the last update for a
  // current member.
  return {
    id: employee.businessId,
    ...businessCard(tables, employee.businessId),
    employeeId: employee.id,
    active: isActive,
    status: isActive ? 'active' : 'inactive',
    stateCreatedAt: employee.deletedAt ?? employee.updatedAt,
    role: grantsOf(tables, employee).role,
  };
}

export const workspaceResource = (tables: Tables, employee: Employee) =>
  resource('workspaces', workspaceOf(tables, employee), { employee: link('employees', employee.id) });
