/*
 * Reads and writes the merge records in the client-side store. The dispatchers clear the groups
 * and copy a loaded client into a merge identity, and the selectors return groups, sorted
 * identities and clients joined with their online profile. Loading the groups relies on two of
 * them together: clearing resets the position that getCustomerMergeGroupLastId derives from the
 * stored groups.
 */
import { joinFullName } from '#src/clients/shared/clientWords.ts';
import { CustomerV2, MarketplaceProfile } from '#src/clients/shared/CustomerV2.ts';
import { profileFieldDifferences } from '#src/clients/shared/customerV2Selectors.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { createOrmSelector, wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { CustomerMergeGroup, CustomerMergeIdentity } from './mergeModels.ts';

export const { removeCustomerMergeGroupsFromORM, createCustomerMergeIdentity } = bindDispatchers(
  store,
  createOrmActions({
    removeCustomerMergeGroupsFromORM: (session) => session.deleteAll(CustomerMergeGroup),
    createCustomerMergeIdentity(session, customerId: string) {
      const client = session.get(CustomerV2, customerId);
      // The client has to be in the store already. For an unknown id nothing is written, and no
      // error is raised.
      if (!client) return;
      const { id, blocked, contactNumber, email, name, firstName, lastName, createdAt, updatedAt } = client;
      // Moments are stored as they were sent, and read on the business's clock.
      const times = { createdAt, updatedAt } as unknown as Pick<
        CustomerMergeIdentity,
        'createdAt' | 'updatedAt'
      >;
      // The identity takes over the client's id, so a list of client ids can be used as it is to
      // look up identities.
      session.put(CustomerMergeIdentity, {
        ...times,
        id,
        blocked,
        contactNumber,
        email,
        name,
        firstName,
        lastName,
        isQuorvel: client.isMarketplaceConnected,
        customerOnlineProfile: id,
        relatedCustomerMergeGroup: null,
        customerMergeGroup: [],
      });
    },
  }),
);

type SortKey = 'name' | 'firstName' | 'lastName' | 'email' | 'contactNumber' | 'createdAt' | 'updatedAt';

/**
 * Both values must come from the same sort key, so that times meet times and texts meet texts.
 * Times are turned into milliseconds because Temporal objects throw when compared with < or >.
 */
function compare(a: CustomerMergeIdentity[SortKey], b: CustomerMergeIdentity[SortKey]) {
  const [first, second] = [a, b].map((value) =>
    value instanceof Temporal.ZonedDateTime ? value.epochMilliseconds : (value ?? '').toLowerCase(),
  );
  // Gives 1, -1 or 0. For "ann" and "Bob", lowercased, it is 0 - 1 = -1, so "ann" comes first. A
  // missing text counts as empty and sorts before the others in ascending order. A tie gives 0 and
  // leaves the two in their previous order.
  return Number(first! > second!) - Number(first! < second!);
}

export const {
  getCustomerMergeGroup,
  getCustomerMergeGroupsList,
  getCustomerMergeGroupLastId,
  getCustomerMergeIdentitiesArray,
} = wrapSelectors({
  getCustomerMergeGroup: (session, id: string) => session.get(CustomerMergeGroup, id),
  getCustomerMergeGroupsList: (session) => session.all(CustomerMergeGroup),
  /** Groups come highest first: the next page begins below this one. */
  getCustomerMergeGroupLastId: (session) =>
    session
      .all(CustomerMergeGroup)
      .map(({ id }) => id)
      .toSorted((a, b) => Number(a) - Number(b))
      .at(0),
  // The order is descending unless the caller says otherwise: the result of the comparison is then
  // multiplied by -1, so later times come first. The merge dialog passes "asc" to get the oldest
  // client first.
  getCustomerMergeIdentitiesArray: (
    session,
    ids: readonly string[],
    key: SortKey,
    order: 'asc' | 'desc' = 'desc',
  ) =>
    session
      .many(CustomerMergeIdentity, ids)
      .toSorted((a, b) => compare(a[key], b[key]) * (order === 'asc' ? 1 : -1)),
});

/**
 * Undefined means that the client isn't in the store. A client without a stored profile still gets
 * an onlineProfile object, because spreading undefined adds no fields, so callers can read its
 * email without a check. The override flag is true as soon as one of the field differences is
 * truthy.
 */
export const getCustomerWithOnlineProfile = createOrmSelector((session, id: string) => {
  const client = session.get(CustomerV2, id);
  if (!client) return undefined;
  const profile = session.get(MarketplaceProfile, client.marketplaceProfile);
  return {
    ...client,
    isQuorvel: client.isMarketplaceConnected,
    onlineProfile: { ...profile, name: joinFullName(profile?.firstName, profile?.lastName) },
    hasOverriddenOnlineProfile: Object.values(profileFieldDifferences(client, profile ?? {})).some(Boolean),
  };
});
