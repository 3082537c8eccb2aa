import { Provider } from '#src/core/entities/Provider.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { toJsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { featureAnnouncementsStore } from '#src/core/session/featureAnnouncementsStore.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';

const { markGenericFeatureAnnouncementAsSeen } = bindDispatchers(
  store,
  createOrmActions({
    markGenericFeatureAnnouncementAsSeen(session, seen: string) {
      const provider = session.first(Provider);
      if (!provider?.genericFeatureAnnouncements) return;
      session.update(Provider, provider.id, {
        genericFeatureAnnouncements: provider.genericFeatureAnnouncements.filter((name) => name !== seen),
      });
    },
  }),
);

const sendFeatureAnnouncementMarkAsRead = (feature: string) =>
  providerApi.markFeatureAnnouncementAsSeen({
    data: toJsonApiResource('feature-announcement-mark-as-read-request')({ id: undefined, feature }),
  });

/**
 * One announcement is enough for a visit: the others wait until the page is reloaded. If the server can't be told that
 * this one was seen, it comes back then, too.
 */
export async function markAnnouncementAsSeen(featureName: string, shouldRethrow = false) {
  try {
    featureAnnouncementsStore.setFeatureAnnouncements([]);
    markGenericFeatureAnnouncementAsSeen(featureName);
    await sendFeatureAnnouncementMarkAsRead(featureName);
  } catch (error) {
    if (shouldRethrow) throw error;
    reportError(error, {}, { area: 'announcements' });
  }
}
