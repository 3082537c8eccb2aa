import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { clearApiCaches } from '#src/core/rest/apiEvents.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

declare module '#src/core/rest/apiEvents.ts' {
  interface ApiCaches {
    'marketplace-api': 'publishedLocationProfilesCheck';
  }
}

/** Answers to this check are kept until a location is published or taken offline. */
const CHECK = ['@quorvel/marketplace-api:publishedLocationProfilesCheck'] as const;

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          publishedLocationProfilesCheck: {
            url: 'published-location-profiles-check',
            operations: [['single-read', { cache: 600 }]],
          },
          providerBadgeStatus: { url: 'provider-badge-status', operations: ['single-read'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'marketplace-api',
  ),
);

const APART = { updateStore: false };

async function readCheck() {
  const { body } = await api.readPublishedLocationProfilesCheck<{
    meta: { publishedLocationProfilesCheck: boolean };
  }>(APART);
  return { hasAnyPublishedLocations: body.meta.publishedLocationProfilesCheck };
}

export interface BadgeStatus {
  /** How many of the business's locations are on the marketplace. */
  published: number;
  total: number;
}

export async function readProviderBadgeStatus(): Promise<BadgeStatus> {
  const { body } = await api.readProviderBadgeStatus<{ data: { attributes: BadgeStatus } }>(APART);
  return body.data.attributes;
}

/** Call it after a location was published or taken offline, so that every view knows. */
export async function refreshMarketplaceBadgeStatus() {
  clearApiCaches(CHECK);
  await Promise.all([readProviderBadgeStatus(), readCheck(), readLocationList()]);
}

/** Whether clients find anything of the business on the marketplace. */
export function usePublishedProfilesCheck() {
  const check = useNewestRead('published', readCheck);
  return check;
}
