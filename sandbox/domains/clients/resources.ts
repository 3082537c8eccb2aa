/*
 * Turns clients into the resources that the endpoints send: the whole record with
 * `customerDocument`, or a short row with `searchResult`. Both start from `personalData` and add
 * fields that depend on what the visitor may see; a value that is held back is sent as null or an
 * empty list, not as a refusal. Asking whether somebody may meet clients at all is up to the
 * endpoints, through `meetsClients`.
 */
import { asReached } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { labelsOf } from '#sandbox/engines/clientSegments/clientLabels.ts';
import { totalSalesOf } from '#sandbox/engines/sales/clientSales.ts';
import { link, linkTo, resource, type Resource } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client, ClientSource } from '#sandbox/model/clients.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { eachClientText } from '#src/clients/wire.ts';
import { personalData, visibleDetails } from '#sandbox/engines/access/personalData.ts';

/** Everybody who books or sells meets clients. */
export const meetsClients = ({ demand }: Visit) =>
  demand('CUSTOMERS', 'OWN_CALENDAR', 'ALL_CALENDARS', 'CAN_CHECKOUT_SALES');

export const sourceResource = ({ id, name, isDefault, isActive, sortingId }: ClientSource) =>
  resource('referral-sources', { id, name, isDefault, isActive, sortingId });

/**
 * For fields that begin with the client’s address, and what is sent there. One that somebody has typed online may not be
 * theirs.
 */
export const confirmedEmailOf = ({ tables, may }: Pick<Visit, 'tables' | 'may'>, client: Client) =>
  may('CAN_SEE_CUSTOMER_CONTACT_DETAILS') ? asReached(tables, client).email : null;

/** The whole record, and the records that belong to it. */
export function customerDocument(visit: Visit, client: Client): { data: Resource; included: Resource[] } {
  const { tables, may } = visit;
  const { id, birthday, onlineProfile, referrerId } = client;
  const seesContact = may('CAN_SEE_CUSTOMER_CONTACT_DETAILS');
  // These rows get their ids from the client and their position: the addresses of client 7 are
  // "7-0" and "7-1". The ids are therefore not lasting, and shift when an earlier row is removed.
  // Without the permission for contact details there are no rows, and so no links to them either.
  const numbered = <Row extends object>(rows: readonly Row[]) =>
    seesContact ? rows.map((row, index) => ({ ...row, id: `${id}-${index}` })) : [];
  const addresses = numbered(client.addresses).map((row) => resource('customer-addresses', row));
  const emergencyContacts = numbered(client.emergencyContacts).map((row) =>
    resource('customer-emergency-contacts', row),
  );
  // Undefined if the client has no source or the source can't be found; the link is then null.
  const source = tables.clientSources.get(client.sourceId);
  // Without an online profile this stays empty, and both the link and the included record fall
  // away.
  const profile =
    onlineProfile &&
    resource('customer-marketplace-profiles', {
      id: onlineProfile.authId,
      authId: onlineProfile.authId,
      ...visibleDetails(visit, onlineProfile),
    });

  // A birthday is sent in three parts, each of which can be null on its own.
  const data = resource(
    'customers',
    {
      ...personalData(visit, client),
      confirmedEmail: confirmedEmailOf(visit, client),
      additionalContactNumber: seesContact ? client.additionalNumber : null,
      birthdayDay: birthday?.day ?? null,
      birthdayMonth: birthday?.month ?? null,
      birthdayYear: birthday?.year ?? null,
      gender: client.gender,
      pronouns: client.pronouns,
      ...eachClientText((name) => client[name]),
      languageCode: client.languageCode,
      customerSelectedLanguageCode: onlineProfile?.languageCode ?? null,
      tagIds: client.tagIds,
      notifications: client.notifications,
      marketingConsent: client.marketingConsent,
      blockNote: client.blockNote,
      updatedAt: client.updatedAt,
      labels: labelsOf(tables, client, todayAt(visit)),
    },
    {
      referralSource: source ? link('referral-sources', source.id) : null,
      referredByCustomer: referrerId ? link('customers', referrerId) : null,
      marketplaceProfile: profile && linkTo(profile),
      addresses: addresses.map(linkTo),
      emergencyContacts: emergencyContacts.map(linkTo),
    },
  );
  // Holds the records linked above, except the client who made the referral: that one is only
  // linked, and an endpoint that wants the record adds it.
  const single = [...(source ? [sourceResource(source)] : []), ...(profile ? [profile] : [])];
  return { data, included: [...addresses, ...emergencyContacts, ...single] };
}

/** A row of the list and of the picker. */
export function searchResult(visit: Visit, client: Client) {
  const { tables } = visit;
  // Ratings of 4 and 5 give an average of 4.5. The length check is needed because `reduce` without
  // a starting value throws on an empty list, and so clients without reviews get null.
  const ratings = tables.reviewsOfClient(client.id).map(({ rating }) => rating);
  return resource('customer-search-results', {
    ...personalData(visit, client),
    tags: client.tagIds.map((id) => ({ id, name: tables.clientTags.need(id).name })),
    totalSales: visit.may('CAN_SEE_CUSTOMER_DETAILS') ? String(totalSalesOf(tables, client.id)) : null,
    averageRating: ratings.length ? ratings.reduce((sum, rating) => sum + rating) / ratings.length : null,
  });
}
