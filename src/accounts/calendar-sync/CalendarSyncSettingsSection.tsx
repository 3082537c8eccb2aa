/*
 * Loads a workspace's calendar syncs and lists them, with a button that leads to the wizard. The
 * loader only starts the request and waits for it; the list itself reads the shared store, so
 * later refreshes and edits reach it without another load. While a sync is running, the list keeps
 * refreshing that store.
 */
import { useCallback } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { AccountCard } from '#src/accounts/user-account/accountCards.tsx';
import { AccountRows } from '#src/accounts/user-account/AccountRows.tsx';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { PromiseLoaderWithRetry } from '#src/shared-ui/loading/PromiseLoaderWithRetry.tsx';
import { CalendarSyncRow } from './CalendarSyncRow.tsx';
import { loadCalendarSyncSettings, refreshCalendarSyncSettings } from './calendarSyncService.ts';
import { useCalendarSyncSettingsStore } from './calendarSyncSettingsStore.ts';
import { EditCalendarSyncModal } from './EditCalendarSyncModal.tsx';
import { withWizardSource } from './wizardSource.ts';

const LOOK_AGAIN = 2000;

interface SectionProps {
  providerId: string;
  /**
   * Travels in the wizard's address, and so decides where closing the wizard leads.
   */
  wizardSource?: string;
  getWizardPath: (providerId: string) => string;
  /** Renders its own card. */
  useAccountCardLayout?: boolean;
}

function CalendarSyncSettingsList({ providerId, wizardSource, getWizardPath }: SectionProps) {
  const settings = useCalendarSyncSettingsStore((state) => state.settings);
  // One running sync is enough to refresh the whole list. A new one counts as running, while one
  // that is synced, failed or without a status doesn't.
  const isRunning = settings.some(({ status }) => status === 'new' || status === 'syncing');
  useInterval(
    // If a refresh fails, the next one makes up for it.
    () => void refreshCalendarSyncSettings(providerId).catch(console.warn),
    isRunning ? LOOK_AGAIN : null,
  );
  // The edit modal's route is mounted beside the list because the rows only navigate to it. It
  // belongs inside the loaded content, since the modal closes itself if its setting isn't in the
  // store.
  return (
    <>
      {settings.length ? (
        <AccountRows>
          {settings.map((setting) => (
            <CalendarSyncRow key={setting.id} providerId={providerId} setting={setting} />
          ))}
        </AccountRows>
      ) : (
        <Text color="neutralFaded">{__('You haven’t synced any calendars yet.')}</Text>
      )}
      <div>
        <Button variant="secondary" linkTo={withWizardSource(getWizardPath(providerId), wizardSource)}>
          {__('Sync a calendar')}
        </Button>
      </div>
      <EditCalendarSyncModal.Route providerId={providerId} />
    </>
  );
}

export function CalendarSyncSettingsSection(props: SectionProps) {
  const { providerId } = props;
  // Stays the same function until the workspace changes, so that an ordinary render doesn't hand
  // the loader a new one.
  const load = useCallback(() => loadCalendarSyncSettings(providerId), [providerId]);
  const content = (
    <PromiseLoaderWithRetry loadPromise={load} showFailedPlaceholder loaderElement={<Skeleton height={80} />}>
      <CalendarSyncSettingsList {...props} />
    </PromiseLoaderWithRetry>
  );
  return props.useAccountCardLayout ? <AccountCard>{content}</AccountCard> : content;
}
