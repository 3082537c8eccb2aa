/*
 * Serves the calendar sync pages: an overview of one workspace's syncs, the wizard that adds one,
 * and the success page after it. The overview keeps its chosen workspace in the address's query,
 * so picking another is a redirect and not a change of local state. The wizard and the success
 * page share a hook that reads the workspace from the path and the source from the query, and
 * works out from them where closing leads.
 */
import { useSelector } from 'react-redux';
import { workspaceRoute } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountEmptyStateCard } from '#src/accounts/user-account/accountCards.tsx';
import { AccountPageLayout, belowAccountSettings } from '#src/accounts/user-account/AccountPageLayout.tsx';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { useAddressParam, useLocationValue, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { useActiveWorkspace } from '#src/core/session/currentWorkspace.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { CalendarSyncSuccessPage, CalendarSyncWizardPage } from './calendarSyncPages.tsx';
import {
  buildCalendarSyncPath,
  buildCalendarSyncSuccessPath,
  CALENDAR_SYNC_ROUTES,
} from './calendarSyncRoutes.ts';
import { CalendarSyncSettingsSection } from './CalendarSyncSettingsSection.tsx';
import { ACCOUNT_SETTINGS_SOURCE, getWizardSource, withWizardSource } from './wizardSource.ts';

/**
 * URLSearchParams escapes the id. For the id 42 the result is the root path followed by
 * ?workspace=42.
 */
const overviewOf = (providerId: string) =>
  `${CALENDAR_SYNC_ROUTES.ROOT}?${new URLSearchParams({ workspace: providerId })}`;

function CalendarSyncOverview() {
  const workspaces = useSelector(userAccountSelectors.getUserAccountAccessibleWorkspaces) ?? [];
  const { activeProvider } = useActiveWorkspace();
  // The query wins over the active workspace, which counts only when the address names none.
  const asked = useAddressParam('workspace') ?? activeProvider;
  // An id that isn't among the accessible workspaces falls back to the first of them. If there are
  // none, shown is undefined and the empty state appears.
  const shown = workspaces.find(({ providerId }) => providerId === asked) ?? workspaces[0];
  return (
    <AccountPageLayout>
      <AccountPageLayout.Header
        {...belowAccountSettings('calendar-sync', __('Calendar sync'), CALENDAR_SYNC_ROUTES.ROOT)}
        description={__('See your appointments in your own calendar.')}
      />
      <AccountPageLayout.Content>
        {workspaces.length > 1 && (
          <Select
            label={__('Workspace')}
            value={shown?.providerId}
            onChange={({ target }) => redirectTo(overviewOf(target.value))}
          >
            {workspaces.map(({ providerId, name }) => (
              <Select.Option key={providerId} value={providerId}>
                {name}
              </Select.Option>
            ))}
          </Select>
        )}
        {shown ? (
          <CalendarSyncSettingsSection
            providerId={shown.providerId}
            wizardSource={ACCOUNT_SETTINGS_SOURCE}
            getWizardPath={buildCalendarSyncPath}
            useAccountCardLayout
          />
        ) : (
          <AccountEmptyStateCard about="places" header={__('There are no calendars you can sync')} />
        )}
      </AccountPageLayout.Content>
    </AccountPageLayout>
  );
}

/** If it was opened from anywhere except the overview, the wizard ends in the workspace's settings. */
function useStandalone() {
  const { workspaceId: providerId = '' } = useRouteParams();
  const source = useLocationValue(({ search }) => getWizardSource(search));
  // The id goes back into the query, so the overview reopens on the workspace that the wizard was
  // for.
  const wayOut = source === ACCOUNT_SETTINGS_SOURCE ? overviewOf(providerId) : workspaceRoute(providerId);
  return { providerId, source, onClose: () => navigateBack(wayOut, { strict: true }) };
}

/**
 * The source is added to the success path as well, because the success page works out its way out
 * from its own address.
 */
function StandaloneWizard() {
  const { providerId, source, onClose } = useStandalone();
  return (
    <CalendarSyncWizardPage
      providerId={providerId}
      onClose={onClose}
      basePath={buildCalendarSyncPath(providerId)}
      successPath={withWizardSource(buildCalendarSyncSuccessPath(providerId), source)}
    />
  );
}

function StandaloneSuccess() {
  const { providerId, onClose } = useStandalone();
  return <CalendarSyncSuccessPage providerId={providerId} onClose={onClose} />;
}

/**
 * The optional step lets one component serve both the wizard's bare path and the paths of its
 * steps.
 */
const ROUTES = [
  { path: CALENDAR_SYNC_ROUTES.ROOT, Component: CalendarSyncOverview },
  { path: `${CALENDAR_SYNC_ROUTES.WIZARD}/:step?`, Component: StandaloneWizard },
  { path: CALENDAR_SYNC_ROUTES.SUCCESS, Component: StandaloneSuccess },
];

export default function CalendarSyncRoot() {
  return <SubRoutes routes={ROUTES} />;
}
