/*
 * Shows one calendar sync as a row with its direction, kind, account, last sync and status, and
 * builds the menu of what can be done with it. The menu depends on the setting: retrying needs a
 * failed sync, copying needs a custom export with an address, and disconnecting needs a linked
 * account. Removing and disconnecting ask for confirmation before they call the sync service,
 * while editing only navigates to the modal's route.
 */
import { useSelector } from 'react-redux';
import { __ } from '#src/accounts/texts.ts';
import { AccountRow } from '#src/accounts/user-account/AccountRows.tsx';
import { formatRelativeDayDateTime } from '#src/accounts/user-account/formatRelativeDayDateTime.ts';
import type { SyncStatus } from '#src/accounts/calendar-sync/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { appErrorHandler, withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { GoogleIcon } from '#src/design-icons/GoogleIcon.tsx';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import type { MenuActions } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import {
  changeCalendarSyncSetting,
  disconnectGoogleAccount,
  removeCalendarSyncSetting,
} from './calendarSyncService.ts';
import { type CalendarSyncSetting, isCustomExport } from './CalendarSyncSetting.ts';
import { EditCalendarSyncModal } from './EditCalendarSyncModal.tsx';
import { copyAddress, describeDirection } from './syncFields.tsx';

/**
 * The texts are looked up on each call, not once when the module loads. A status without an entry
 * here would give undefined, and so a badge with neither variant nor value.
 */
const describeStatus = (status: SyncStatus) =>
  (
    {
      new: { variant: 'neutral', value: __('Waiting') },
      syncing: { variant: 'info', value: __('Syncing') },
      synced: { variant: 'positive', value: __('Synced') },
      failed: { variant: 'danger', value: __('Sync failed') },
    } as const
  )[status];

/**
 * Entries that don't apply stay in the list as false. The double negations turn a null or empty
 * value into false too, so that no such value ends up among the entries.
 */
function actionsOf(providerId: string, setting: CalendarSyncSetting, name: string): MenuActions {
  const { id, url, authId, status, externalAccountName } = setting;
  const failed = __('The sync couldn’t be removed. Please try again.');
  const remove = () =>
    void confirm({
      title: __('Remove this sync?'),
      content: __('%{name} will no longer sync with Quorvel.', { name }),
      ctaLabel: __('Remove'),
      variant: 'destructive',
      // The promise is returned and not dropped, so that confirm receives it.
      onConfirm: () =>
        withOutcome(removeCalendarSyncSetting(providerId, id), { done: __('Sync removed'), failed }),
    });
  // Takes the id as an argument because authId may be null. The menu entry checks it first and
  // then passes on a plain string.
  const disconnect = (ofAuth: string) =>
    void confirm({
      title: __('Disconnect %{provider}?', { provider: externalAccountName ?? 'Google' }),
      content: __('All syncs with this account will stop in this workspace.'),
      ctaLabel: __('Disconnect'),
      variant: 'destructive',
      onConfirm: () =>
        withOutcome(disconnectGoogleAccount(providerId, ofAuth), {
          done: __('%{provider} disconnected', { provider: 'Google' }),
          failed,
        }),
    });
  // A retry is an update with no changed fields.
  const retry = () => changeCalendarSyncSetting(providerId, id, {}).catch(appErrorHandler());

  return [
    status === 'failed' && { label: __('Try again'), icon: RefreshIcon, onAction: retry, isAwaited: true },
    isCustomExport(setting) &&
      !!url && { label: __('Copy address'), icon: CopyIcon, onAction: () => copyAddress(url) },
    {
      label: __('Edit'),
      icon: EditIcon,
      // The id ends up in the modal's route, where it is used to find the setting. Keeping the
      // query matters on the overview page, which reads its chosen workspace from there.
      onAction: () => EditCalendarSyncModal.navigateTo([id], { keepQueryParams: true }),
    },
    { label: __('Remove'), icon: TrashIcon, isDestructive: true, onAction: remove },
    !!authId && {
      label: __('Disconnect Google account'),
      icon: CloseIcon,
      isDestructive: true,
      onAction: () => disconnect(authId),
    },
  ];
}

export function CalendarSyncRow({
  providerId,
  setting,
}: {
  providerId: string;
  setting: CalendarSyncSetting;
}) {
  const { type, status, lastSync, syncDirection, externalAccountName } = setting;
  // This is a function, called once for the present and once for lastSync, so that both times are
  // built in the same way before they are compared.
  const moment = useSelector(providerSelectors.providerMoment);
  const is24h = useSelector(providerSelectors.isProviderTimeFormat24h);
  const isMobile = useIsMobile();
  const kind = type === 'google' ? __('Google Calendar') : __('Other calendar');
  // Only a null name falls back to the kind. The result also labels the menu and appears in the
  // question asked before removal.
  const name = setting.name ?? kind;
  // The direction and kind make up the first line in every case. The account and the last sync
  // follow only if they are known, so a row has one to three lines.
  const lines = [`${describeDirection(syncDirection).label}${DotCharacter}${kind}`];
  if (externalAccountName) lines.push(externalAccountName);
  if (lastSync) {
    const time = formatRelativeDayDateTime(moment(), moment(lastSync), is24h);
    lines.push(__('Last sync: %{time}', { time }));
  }
  return (
    <AccountRow
      qaType="calendar-sync-setting"
      picture={
        !isMobile && (
          <IconThumbnail size="l" variant="neutral" icon={type === 'google' ? GoogleIcon : CalendarIcon} />
        )
      }
      title={name}
      lines={lines}
    >
      <Flex alignItems="center" gap="100" css={{ marginInlineStart: 'auto' }}>
        <div aria-live="polite">{status && <Badge {...describeStatus(status)} />}</div>
        <ActionsMenu label={name} actions={actionsOf(providerId, setting, name)} />
      </Flex>
    </AccountRow>
  );
}
