/*
 * Shows the settings page for blocked time types, with modals for adding and editing one. Both
 * modals use the same form, and the list and the edit modal share one deletion dialog. The edit
 * route carries just an id, and the type is looked up in the list that the page passes down.
 */
import { __ } from '#src/calendar/texts.ts';
import { EmojiThumbnail } from '#src/design-system/thumbnail/EmojiThumbnail.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { BlockedTimeTypeForm } from '#src/calendar/blocked-time/BlockedTimeTypeForm.tsx';
import {
  type BlockedTimeType,
  compensationLabel,
  deleteBlockedTimeType,
  formatBlockedTimeTypeDuration,
  useBlockedTimeTypes,
} from '#src/calendar/blocked-time/blockedTimeTypes.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';

/**
 * The edit modal awaits the result to decide whether to close; the list has nothing to close and
 * needs only the dialog.
 */
const confirmTypeDeletion = ({ id, name }: BlockedTimeType) =>
  confirmDeletion({
    title: __('Delete %{name}?', { name }),
    content: __('Blocked times of this type will stay on the calendar.'),
    onDelete: () => deleteBlockedTimeType(id),
    done: __('Blocked time type deleted'),
    failed: __('The blocked time type couldn’t be deleted. Please try again.'),
  });

function EditType({ types, match, closeModal }: RoutedModalProps & { types: readonly BlockedTimeType[] }) {
  // The id comes from the route, so it may match no type, and the search then gives undefined.
  const type = useOpenedRecord(
    types.find(({ id }) => id === match.params.typeId),
    closeModal,
  );
  // Nothing is rendered without a type, so the form can rely on having one here. After the
  // deletion dialog the form closes only on a truthy result and otherwise stays open.
  return (
    type && (
      <BlockedTimeTypeForm
        type={type}
        closeModal={closeModal}
        onDelete={async () => (await confirmTypeDeletion(type)) && closeModal()}
      />
    )
  );
}

const AddTypeModal = createModalRoute(
  ({ closeModal }) => <BlockedTimeTypeForm closeModal={closeModal} />,
  'add',
);
/**
 * The last argument names the route parameter that EditType reads from match.params, so the two
 * names must change together. navigateTo([type.id]) supplies its value.
 */
const EditTypeModal = createModalRoute(EditType, 'edit', 'typeId');

export default function BlockedTimeTypesSettings() {
  const { blockedTimeTypes: types, fetching, error, retry } = useBlockedTimeTypes();
  if (fetching) return <SettingsPageSkeleton.Page itemsCount={3} />;
  if (error) return <SettingsErrorPlaceholder onRetry={retry} />;
  // Both routes stand outside the choice between list and empty card, so the add modal also works
  // before the first type exists. The emoji falls back to the name through ||, so an empty string
  // counts as missing, too.
  return (
    <SettingsSubpage
      title={__('Blocked time types')}
      description={__('Breaks and other times your team blocks regularly')}
      actions={<SettingsSubpage.AddButton onAction={() => AddTypeModal.navigateTo()} />}
    >
      {types.length ? (
        <SettingsList label={__('Blocked time types')}>
          {types.map((type) => (
            <SettingsList.Item
              key={type.id}
              title={type.name}
              description={`${formatBlockedTimeTypeDuration(type.duration)}${DotCharacter}${compensationLabel(type.compensationType)}`}
              prefix={<EmojiThumbnail aria-hidden emoji={type.emoji || type.name.slice(0, 1)} />}
              onEdit={() => EditTypeModal.navigateTo([type.id])}
              onDelete={() => confirmTypeDeletion(type)}
            />
          ))}
        </SettingsList>
      ) : (
        <SettingsEmptyStateCard
          about="calendar"
          header={__('No blocked time types')}
          description={__('Add a type so that your team can block time with a single tap.')}
          action={{ text: __('Add'), onAction: () => AddTypeModal.navigateTo() }}
        />
      )}
      <AddTypeModal.Route />
      <EditTypeModal.Route types={types} />
    </SettingsSubpage>
  );
}
