/*
 * Shows the settings page for appointment statuses: a list with an entry for each status, and
 * buttons for adding one and for changing the order. Loading starts when the page mounts, while
 * the statuses themselves come from a separate hook. Buttons and entries open no forms directly
 * but navigate to modal routes, which the page renders below the list.
 */
import { LearnMoreLink } from '#src/calendar/shifts/LearnMoreLink.tsx';
import { __, html__ } from '#src/calendar/texts.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { statusLabelName } from '#src/settings/shared/statusLabels.ts';
import { StatusMark } from '#src/settings/shared/StatusMark.tsx';
import {
  AddStatusModal,
  confirmStatusDeletion,
  EditStatusModal,
  readStatuses,
  StatusesOrderModal,
  useStatuses,
} from './statusModals.tsx';

export default function AppointmentStatusesSettings() {
  const { loading, error, retry } = useLoadOnMount(readStatuses);
  // Called before the early returns, because React needs the same hooks in the same order on each
  // render.
  const labels = useStatuses();
  if (loading) return <SettingsPageSkeleton.Page itemsCount={5} />;
  if (error) return <SettingsErrorPlaceholder onRetry={retry} />;

  const url = HELP_CENTER_LINKS.APPOINTMENT_STATUSES;
  // Without a help link a plain sentence is used, so that no dead link appears.
  const description = url
    ? html__(
        'Create and manage custom appointment statuses. <a>Learn more</a>.',
        {},
        { a: (text) => <LearnMoreLink url={url}>{text}</LearnMoreLink> },
      )
    : __('Create and manage custom appointment statuses.');
  const actions = (
    <>
      <SettingsSubpage.OrderButton onAction={() => StatusesOrderModal.navigateTo()}>
        {__('Change order')}
      </SettingsSubpage.OrderButton>
      <SettingsSubpage.AddButton onAction={() => AddStatusModal.navigateTo()} />
    </>
  );
  // Custom statuses get a delete action, and the others a “Built-in” note instead. The modal
  // routes belong to this branch, so they aren't mounted while the page is loading or shows an
  // error.
  return (
    <SettingsSubpage title={__('Appointment statuses')} description={description} actions={actions}>
      <SettingsList label={__('Appointment statuses')}>
        {labels.map((label) => (
          <SettingsList.Item
            key={label.id}
            title={statusLabelName(label)}
            prefix={<StatusMark label={label} />}
            onEdit={() => EditStatusModal.navigateTo([label.id])}
            {...(label.isCustom
              ? { onDelete: () => confirmStatusDeletion(label) }
              : { description: __('Built-in') })}
          />
        ))}
      </SettingsList>
      <AddStatusModal.Route />
      <EditStatusModal.Route />
      <StatusesOrderModal.Route />
    </SettingsSubpage>
  );
}
