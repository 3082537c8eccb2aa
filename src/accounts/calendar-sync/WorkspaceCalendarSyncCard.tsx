/*
 * Puts calendar sync on a workspace's page as a card with the settings section, and mounts two
 * modal routes next to it: the wizard and its success page. The workspace's providerId goes to all
 * three. The wizard gets its own path and the success path from the same route builders that the
 * section uses to link to it, so opening and finishing stay within this workspace.
 */
import { __ } from '#src/accounts/texts.ts';
import { AccountTitledCard } from '#src/accounts/user-account/accountCards.tsx';
import type { WorkspaceCardProps } from '#src/accounts/user-account/accountPages.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { CalendarSyncSuccessPage, CalendarSyncWizardPage } from './calendarSyncPages.tsx';
import {
  buildWorkspaceCalendarSyncPath,
  buildWorkspaceCalendarSyncSuccessPath,
} from './calendarSyncRoutes.ts';
import { CalendarSyncSettingsSection } from './CalendarSyncSettingsSection.tsx';

type ModalProps = RoutedModalProps & { providerId: string };

/**
 * The name 'calendar-sync' is also the last segment of the path that
 * buildWorkspaceCalendarSyncPath builds.
 */
const WizardRoute = createModalRoute(
  ({ providerId, closeModal }: ModalProps) => (
    <CalendarSyncWizardPage
      providerId={providerId}
      basePath={buildWorkspaceCalendarSyncPath(providerId)}
      successPath={buildWorkspaceCalendarSyncSuccessPath(providerId)}
      onClose={closeModal}
    />
  ),
  'calendar-sync',
).Route;

/**
 * Likewise, 'calendar-sync-success' ends the path that the wizard receives as successPath.
 */
const SuccessRoute = createModalRoute(
  ({ providerId, closeModal }: ModalProps) => (
    <CalendarSyncSuccessPage providerId={providerId} onClose={closeModal} />
  ),
  'calendar-sync-success',
).Route;

export default function WorkspaceCalendarSyncCard({ workspace: { providerId } }: WorkspaceCardProps) {
  return (
    <>
      <WizardRoute providerId={providerId} />
      <SuccessRoute providerId={providerId} />
      <AccountTitledCard
        title={__('Calendar sync')}
        subtitle={__('See your appointments in your own calendar.')}
      >
        <CalendarSyncSettingsSection providerId={providerId} getWizardPath={buildWorkspaceCalendarSyncPath} />
      </AccountTitledCard>
    </>
  );
}
