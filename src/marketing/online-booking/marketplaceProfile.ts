/*
 * Reads and changes marketplace profiles over the API, together with their figures, activities,
 * publication and fees. The functions share one set of API actions bound to the store, but ask for
 * the store not to be updated, so callers get the answer as a return value. Answers come as
 * JSON:API documents, which are flattened into plain rows with an id before they are returned.
 */
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { refreshMarketplaceBadgeStatus } from '#src/marketing/shared/publishedProfiles.ts';
import {
  type MarketplaceActivity,
  type MarketplaceFeeSettings,
  type MarketplaceProfile,
  ONLINE_BOOKING_RESOURCE as TYPE,
} from '#src/marketing/wire.ts';

const PROFILES = TYPE.PROFILE;

/**
 * The method names are built from the operation and the key, as in readMarketplaceProfile, so
 * renaming a key renames its methods. Fees use 'single-read', which is called without an id.
 */
const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          marketplaceProfile: { url: PROFILES, operations: ['read', 'patch'] },
          marketplaceFigures: { url: `${PROFILES}/:id/figures`, operations: ['read'] },
          marketplaceActivities: {
            url: `${PROFILES}/:id/activities`,
            operations: [['read', { queryParams: ['page', 'limit'] }]],
          },
          marketplacePublication: { url: TYPE.PUBLICATION, operations: ['create'] },
          marketplaceFeeSettings: { url: TYPE.FEES, operations: ['single-read'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'marketplace-profiles-api',
  ),
);

/** Other screens share none of these records, so they stay out of the tables. */
const APART = { updateStore: false };

type Answer<Row> = JsonApiDocument<JsonApiResource<Omit<Row, 'id'>>>;

/**
 * JSON:API keeps the id outside the attributes, and this joins them: { id: '7', attributes: {
 * about: 'Hi' } } becomes { id: '7', about: 'Hi' }.
 */
function rowOf<Row extends { id: string }>({ data }: Answer<Row>) {
  return { id: data.id, ...data.attributes } as Row;
}

export const readMarketplaceProfile = async (id: string) =>
  rowOf((await api.readMarketplaceProfile<Answer<MarketplaceProfile>>(id, APART)).body);

/**
 * Every field is optional, so a step can send just what it changes. The pictures go as a complete
 * list, because their order is part of the value.
 */
export interface ProfileChanges {
  about?: string;
  /** In the order in which clients see them. */
  imageIds?: readonly string[];
  hiddenEmployeeIds?: readonly string[];
}

export const saveMarketplaceProfile = async (id: string, attributes: ProfileChanges) =>
  rowOf(
    (
      await api.patchMarketplaceProfile<Answer<MarketplaceProfile>>(
        id,
        { data: { type: PROFILES, attributes } },
        APART,
      )
    ).body,
  );

/** From now on clients find the location. Everything here that depends on that is told. */
export async function publishProfile(locationId: string) {
  // The badge is refreshed only after the publication has gone through; if this call fails, the
  // error reaches the caller and nothing is refreshed.
  await api.createMarketplacePublication(
    { data: { type: TYPE.PUBLICATION, attributes: { locationId } } },
    APART,
  );
  // The location is already published at this point. A failed refresh is therefore ignored, as
  // PublishStep would otherwise report that publishing had failed.
  await refreshMarketplaceBadgeStatus().catch(() => {});
}

/** Of the last 30 days. */
export interface MarketplaceFigures {
  id: string;
  views: number;
  bookings: number;
  newClients: number;
  /**
   * An amount as text; whoever needs to calculate with it has to convert it first.
   */
  sales: string;
}

export const readMarketplaceFigures = async (id: string) =>
  rowOf((await api.readMarketplaceFigures<Answer<MarketplaceFigures>>(id, APART)).body);

interface Activities {
  data: readonly { id: string; attributes: Omit<MarketplaceActivity, 'id'> }[];
  meta: { total: number };
}

/**
 * The id goes into the address, while page and limit travel as query parameters in the same object
 * as the store option.
 */
export async function readMarketplaceActivities({
  id,
  ...query
}: {
  id: string;
  page: number;
  limit: number;
}) {
  const { body } = await api.readMarketplaceActivities<Activities>(id, { ...query, ...APART });
  const activities = body.data.map((row): MarketplaceActivity => ({ id: row.id, ...row.attributes }));
  // The total comes from the answer's meta data and not from the rows, so it can be larger than
  // the page returned here.
  return { activities, total: body.meta.total };
}

export const readMarketplaceFees = async () =>
  rowOf((await api.readMarketplaceFeeSettings<Answer<MarketplaceFeeSettings & { id: string }>>(APART)).body);
