/*
 * Reads the business's alerts and their unread count from the API, records clicks and reading, and
 * selects the stored rows for display. The actions are bound to the shared store; the selectors
 * only look at the `Alert` and `AlertContext` tables and request nothing themselves.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { Alert, AlertContext } from './Alert.ts';
import { Provider } from './Provider.ts';

/**
 * The last two resources set an `actionName`, which has to match the name taken out here. The
 * others are named after resource and operation: `alerts` with `list` gives `readAlertsList`.
 */
export const { readAlertsList, readUnreadAlertsCount, patchAlertClickCount, updateAlertsReadAt } =
  bindApiActions(
    store,
    createApiActions(
      [
        [
          {
            alerts: { url: 'alerts', operations: [['list', { queryParams: ['offset', 'limit'] }]] },
            unreadAlertsCount: {
              url: 'unread-alerts-count',
              operations: [['single-read', { ignoreOffline: true }]],
            },
            patchAlertClickCount: {
              url: 'alerts/:id/click',
              operations: [['patch', { actionName: 'patchAlertClickCount' }]],
            },
            updateAlertsReadAt: {
              url: 'alerts/read',
              operations: [['create', { actionName: 'updateAlertsReadAt' }]],
            },
          },
          { rootUrl: settings.API_URL, adapter: 'jsonapi' },
        ],
      ],
      'alerts-api',
    ),
  );

export const { getAlertsList, getAlertsCount } = wrapSelectors({
  /** Newest first; nothing before the business is known. */
  getAlertsList: (session): readonly Alert[] =>
    session.first(Provider)
      ? session.all(Alert).toSorted((a, b) => b.createdAt.localeCompare(a.createdAt))
      : [],
  // Gives 0 while there is no `AlertContext` row, so also right after
  // `deleteAlertsContextFromORM`.
  getAlertsCount: (session) => session.first(AlertContext)?.count ?? 0,
});

/**
 * Clears the count only: the `Alert` rows stay, and `getAlertsList` still returns them.
 */
export const { deleteAlertsContextFromORM } = bindDispatchers(
  store,
  createOrmActions({ deleteAlertsContextFromORM: (session) => session.deleteAll(AlertContext) }),
);
