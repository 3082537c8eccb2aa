/*
 * Sends the outcome of the retention wizard to the server as a JSON:API resource, then refreshes
 * the marketplace badge.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { refreshMarketplaceBadgeStatus } from '#src/marketing/shared/publishedProfiles.ts';
import { ONLINE_BOOKING_RESOURCE as TYPE, type RetentionAnswers } from '#src/marketing/wire.ts';

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        { retentionOutcome: { url: TYPE.RETENTION, operations: ['create'] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'marketplace-retention-api',
  ),
);

/** Only this changes anything: the locations leave the marketplace, or stay on the agreed terms. */
export async function endRetention(answers: RetentionAnswers & { idempotencyKey: string }) {
  await api.createRetentionOutcome(
    { data: { type: TYPE.RETENTION, attributes: answers } },
    { updateStore: false },
  );
  // The outcome is saved by now. If a failed refresh rejected, finish would stop before the last
  // step and the person would read that the choice wasn't saved.
  await refreshMarketplaceBadgeStatus().catch(() => {});
}
