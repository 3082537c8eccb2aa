/*
 * Reads clients, the records linked to them and search results from the store's tables. Most
 * selectors start from a client's id, fetch the client and follow the ids it holds to addresses,
 * contacts, notes or the online profile; paid plans and badges are derived from its labels.
 * Selectors for a single record give null if it is missing, and those for several give a list.
 * Nothing is loaded here, so the records have to be in the tables already.
 */
import {
  CustomerAllergy,
  CustomerNotesV2,
  CustomerV2SearchResult,
  ReferralSource,
} from '#src/clients/data/clientModels.ts';
import { customerLabelToBadge } from '#src/clients/data/customerBadge.ts';
import { CUSTOMER_LABEL } from '#src/clients/wire.ts';
import { Provider } from '#src/core/entities/Provider.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { CheckoutPaidPlanInstance } from './CheckoutPaidPlanInstance.ts';
import { CustomerAddress, CustomerEmergencyContact, CustomerV2, MarketplaceProfile } from './CustomerV2.ts';

type Id = string | null | undefined;

/** For each detail of the online profile, whether it differs from the record. Its ids don't count. */
export function profileFieldDifferences(record: object, profile: object): Record<string, boolean> {
  // Compares with strict equality, so two separate arrays or objects differ even with equal
  // contents. A field the record lacks differs too, unless the profile's value is undefined. For a
  // record with firstName 'Ann' and a profile with id '7' and firstName 'Anna', the result is {
  // firstName: true }.
  const values = new Map(Object.entries(record));
  return Object.fromEntries(
    Object.entries(profile)
      .filter(([key]) => key !== 'id' && key !== 'authId')
      .map(([key, value]) => [key, values.get(key) !== value]),
  );
}

const addressesOf = (session: Session, id: Id) =>
  session.many(CustomerAddress, session.get(CustomerV2, id)?.addresses);

const profileOf = (session: Session, id: Id) =>
  session.get(MarketplaceProfile, session.get(CustomerV2, id)?.marketplaceProfile) ?? null;

const labelsOf = (session: Session, id: Id) => session.get(CustomerV2, id)?.labels ?? [];

export const customerV2Selectors = wrapSelectors({
  getCustomerV2: (session, id: Id) => session.get(CustomerV2, id) ?? null,
  getCustomerV2ReferralSource: (session, id: Id) =>
    session.get(ReferralSource, session.get(CustomerV2, id)?.referralSource) ?? null,
  // The first address in the client's own list stands for the client where one is enough.
  getCustomerAddress: (session, id: Id) => addressesOf(session, id)[0] ?? null,
  getCustomerAddresses: addressesOf,
  getCustomerEmergencyContacts: (session, id: Id) =>
    session.many(CustomerEmergencyContact, session.get(CustomerV2, id)?.emergencyContacts),
  getCustomerMarketplaceProfile: profileOf,

  // A label without a badge yields an empty list, which flatMap drops, so the result has no gaps.
  // The currency is that of the first stored provider.
  getCustomerV2Badges: (session, id: Id) =>
    labelsOf(session, id).flatMap(
      (label) => customerLabelToBadge(label, session.first(Provider)?.currencyCode) ?? [],
    ),

  getCustomerV2OnlineProfileOverrides: (session, id: Id): Record<string, boolean> => {
    const [record, profile] = [session.get(CustomerV2, id), profileOf(session, id)];
    // Without both sides there is nothing to compare, so no field is reported as different.
    if (!record || !profile) return {};
    const differences = profileFieldDifferences(record, profile);
    // First and last name are two fields but are also reported together: if just the last name
    // differs, `name` is true as well.
    return { name: Boolean(differences.firstName || differences.lastName), ...differences };
  },

  // Takes the labels that stand for a paid plan and looks up each plan by its id. Plans that
  // aren't in the tables are left out.
  getCustomerV2PaidPlans: (session, id: Id) =>
    labelsOf(session, id)
      .filter(({ label }) => label === CUSTOMER_LABEL.PAID_PLAN_INSTANCE)
      .flatMap(
        ({ paidPlanInstanceDetails: plan }) =>
          session.get(CheckoutPaidPlanInstance, plan?.paidPlanInstanceId) ?? [],
      ),

  // The check on the id matters: without it, a null id would match an allergy whose `customer` is
  // null too.
  getCustomerV2Allergies: (session, id: Id) =>
    id ? session.all(CustomerAllergy).filter(({ customer }) => customer === id) : [],
});

export const customerMainNoteSelectors = wrapSelectors({
  // The first note in the client's list counts as the main one.
  getCustomerMainNote: (session, id: Id) =>
    session.many(CustomerNotesV2, session.get(CustomerV2, id)?.notes)[0] ?? null,
});

export const customerSearchResultSelectors = wrapSelectors({
  // Keyed by client id and not tied to one search: it holds the rows of every search still in the
  // table, except deleted clients.
  getCustomerV2SearchResultDict: (session) =>
    Object.fromEntries(
      session.all(CustomerV2SearchResult).flatMap((row) => (row.deletedAt ? [] : [[row.id, row]])),
    ),
  /** The rows of one search, in its order. */
  getCustomerV2SearchResults: (session, ids: readonly string[]) =>
    session.many(CustomerV2SearchResult, ids).filter(({ deletedAt }) => !deletedAt),
});
