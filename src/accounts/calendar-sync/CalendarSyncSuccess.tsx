/*
 * Ends the wizard with a summary of the run remembered for this workspace. If the run has feeds,
 * their addresses are loaded and shown; otherwise the names of the calendars are listed. Without a
 * remembered run the page renders nothing and leaves. The form around it has no fields and is
 * there so that the Done button has something to submit, which closes the page.
 */
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { __, n__ } from '#src/accounts/texts.ts';
import { AccountRow, AccountRows } from '#src/accounts/user-account/AccountRows.tsx';
import { AccountWizardStep, WizardNextButton } from '#src/accounts/user-account/accountWizard.tsx';
import { CalendarRefreshIcon } from '#src/design-icons/CalendarRefreshIcon.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { PromiseLoaderWithRetry } from '#src/shared-ui/loading/PromiseLoaderWithRetry.tsx';
import { loadCalendarSyncSettings } from './calendarSyncService.ts';
import { useCalendarSyncSettingsStore } from './calendarSyncSettingsStore.ts';
import { FeedAddress } from './FeedAddress.tsx';
import { recallRun } from './finishedRun.ts';

/**
 * Only ids are handed in, so the addresses come from the loaded settings. They appear in the order
 * of the settings, not of the ids, and a setting without an address is skipped.
 */
function FeedAddresses({ providerId, ids }: { providerId: string; ids: readonly string[] }) {
  const load = useCallback(() => loadCalendarSyncSettings(providerId), [providerId]);
  const settings = useCalendarSyncSettingsStore((state) => state.settings);
  return (
    <PromiseLoaderWithRetry loadPromise={load} loaderElement={<Skeleton height={76 * ids.length} />}>
      {settings.map(
        ({ id, name, url }) =>
          url && ids.includes(id) && <FeedAddress key={id} label={name ?? ''} address={url} />,
      )}
    </PromiseLoaderWithRetry>
  );
}

/**
 * Two calendars may have the same name, so the key is the place in the list. That works because
 * the names don't change while the page is open.
 */
const CalendarNames = ({ names }: { names: readonly string[] }) => (
  <AccountRows>
    {names.map((name, place) => (
      <AccountRow
        key={place}
        picture={<IconThumbnail size="l" variant="neutral" icon={CalendarRefreshIcon} />}
        title={name}
      />
    ))}
  </AccountRows>
);

/**
 * A constant outside the component, so each render passes the same object as initial values.
 */
const NO_FIELDS = {};

/** Only for a sync that was just set up in this tab. */
export default function CalendarSyncSuccess({
  providerId,
  onClose,
}: {
  providerId: string;
  onClose: () => void;
}) {
  // Read once, in the state's initialiser, so later renders keep this run whatever happens to the
  // remembered one.
  const [run] = useState(() => recallRun(providerId));
  // Lets the effect call the latest onClose without depending on it. The standalone route makes a
  // new function on each render, which would otherwise run the effect again.
  const leave = useEffectEvent(onClose);
  useEffect(() => {
    if (!run) leave();
  }, [run]);
  if (!run) return null;

  const { names, feedIds } = run;
  return (
    <FormBinding initialValues={NO_FIELDS} onSubmit={() => onClose()}>
      <AccountWizardStep
        isSuccess
        flowName={__('Calendar sync')}
        title={__('Calendar sync is set up')}
        subtitle={
          feedIds.length
            ? n__(
                'Subscribe to this address in your calendar app. Don’t share it with anyone.',
                'Subscribe to these addresses in your calendar app. Don’t share them with anyone.',
                feedIds.length,
              )
            : __('The first sync can take a few minutes.')
        }
        buttons={<WizardNextButton>{__('Done')}</WizardNextButton>}
        onClose={onClose}
      >
        {feedIds.length ? (
          <FeedAddresses providerId={providerId} ids={feedIds} />
        ) : (
          <CalendarNames names={names} />
        )}
      </AccountWizardStep>
    </FormBinding>
  );
}
