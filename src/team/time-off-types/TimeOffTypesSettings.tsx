/*
 * Shows the settings page on which time off types are listed, added, renamed, reordered and
 * deleted. The list comes from the store behind useTimeOffTypes. Creating, renaming and deleting
 * read it again after the request, so the page gets the new list without the modals handing
 * anything back. The modals are routes rendered along with the list, so they are absent while it
 * is loading or has failed to load.
 */
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsReorderModal } from '#src/settings/shared/SettingsReorderModal.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { __ } from '#src/team/texts.ts';
import {
  createTimeOffType,
  deleteTimeOffType,
  isTypeNameTaken,
  moveTimeOffType,
  readTimeOffTypes,
  renameTimeOffType,
  storedTimeOffType,
  type TimeOffType,
  useTimeOffTypes,
} from './timeOffTypes.ts';

interface TypeValues {
  name: string;
}

const Fields = FormBinding.of<TypeValues>();

/**
 * Used by both the list and the edit form. The form also awaits the result, because it closes only
 * after a confirmed deletion.
 */
const confirmTypeDeletion = ({ id, name }: TimeOffType) =>
  confirmDeletion({
    title: __('Delete %{name}?', { name }),
    content: __('Time off that’s already planned will keep this type.'),
    // A type that the service reports as gone is no failure here: deleteTimeOffType accepts that
    // refusal and reads the list again.
    onDelete: () => deleteTimeOffType(id),
    done: __('Time off type deleted'),
    failed: __('The time off type couldn’t be deleted. Please try again.'),
  });

/**
 * Renames the given type, or creates one if there is none. The name check leaves out the type's
 * own id, so an unchanged name passes, and it ignores case and outer spaces: “ sick leave” clashes
 * with “Sick leave”.
 */
function TimeOffTypeForm({ type, closeModal }: RoutedModalProps & { type?: TimeOffType }) {
  const withKey = useIdempotencyKey<string>(() => false);
  const save = saveAndClose<TypeValues>({
    // Creating sends a key by which a repeated attempt can be recognised, as it could otherwise
    // add the type twice. Renaming needs none, because repeating it gives the same name.
    save: ({ name }) =>
      type ? renameTimeOffType(type.id, name) : withKey(name, (key) => createTimeOffType(name, key)),
    done: __('Time off type saved'),
    close: closeModal,
  });
  // When editing, the form can read the saved name again through `stored`, and that read throws
  // GONE if the type no longer exists. A new type has nothing stored.
  return (
    <FormBinding
      initialValues={{ name: type?.name ?? '' }}
      stored={type && storedTimeOffType(type.id)}
      onSubmit={save}
    >
      <SettingsModalForm
        title={type ? __('Edit time off type') : __('Add time off type')}
        description={type ? undefined : __('Choose the name of the time off type')}
        width="medium"
        isEdit={Boolean(type)}
        onDelete={async () => type && (await confirmTypeDeletion(type)) && closeModal()}
        onClose={closeModal}
      >
        <Fields.TextField
          name="name"
          label={__('Reason')}
          placeholder={__('e.g. Parental leave')}
          maxLength={100}
          validate={[
            formValidators.requiredText(__('Please enter a name')),
            (name: string) =>
              isTypeNameTaken(name, type?.id) ? __('A type with this name already exists') : undefined,
          ]}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}

type ListProps = RoutedModalProps & { timeOffTypes: readonly TimeOffType[] };

/**
 * The route carries only the id, so the type is looked up in the loaded list. Nothing is rendered
 * without a type.
 */
function EditType({ timeOffTypes, ...modal }: ListProps) {
  const type = useOpenedRecord(
    timeOffTypes.find(({ id }) => id === modal.match.params.typeId),
    modal.closeModal,
  );
  return type && <TimeOffTypeForm {...modal} type={type} />;
}

/**
 * Unlike the other changes, moveTimeOffType doesn't read the list again itself, so the modal is
 * given readTimeOffTypes as well.
 */
const OrderTypes = ({ timeOffTypes, closeModal }: ListProps) => (
  <SettingsReorderModal
    entities={timeOffTypes}
    title={__('Time off types order')}
    successMessage={__('Time off types order updated')}
    renderItemContent={({ name }) => (
      <Text font="body-s-semibold" overflow="ellipsis">
        {name}
      </Text>
    )}
    reorderApiCall={moveTimeOffType}
    reloadApiCall={readTimeOffTypes}
    onSuccess={closeModal}
    onDismiss={closeModal}
  />
);

/**
 * These are created once, outside the component, so that a render doesn't produce new component
 * types and remount an open modal. EditType reads the `typeId` that is named here from the route's
 * parameters.
 */
const AddTypeModal = createModalRoute(TimeOffTypeForm, 'add');
const EditTypeModal = createModalRoute(EditType, 'edit', 'typeId');
const TimeOffTypesOrderModal = createModalRoute(OrderTypes, 'change-order');

/** The kinds of time off that the team can take. */
export default function TimeOffTypesSettings() {
  const { timeOffTypes, fetching, error, retry } = useTimeOffTypes();
  if (fetching) return <SettingsPageSkeleton.Page itemsCount={3} />;
  if (error) return <SettingsErrorPlaceholder error={error} onRetry={retry} />;

  // A single type has no order to change, so that button needs at least two.
  const actions = (
    <>
      {timeOffTypes.length > 1 && (
        <SettingsSubpage.OrderButton onAction={() => TimeOffTypesOrderModal.navigateTo()}>
          {__('Change order')}
        </SettingsSubpage.OrderButton>
      )}
      <SettingsSubpage.AddButton onAction={() => AddTypeModal.navigateTo()} />
    </>
  );
  // The routes stand outside the condition, so the modal for adding also opens from the empty
  // state.
  return (
    <SettingsSubpage
      title={__('Time off types')}
      description={__('The reasons your team can choose from when planning time off')}
      actions={actions}
    >
      {timeOffTypes.length ? (
        <SettingsList label={__('Time off types')}>
          {timeOffTypes.map((type) => (
            <SettingsList.Item
              key={type.id}
              title={type.name}
              onEdit={() => EditTypeModal.navigateTo([type.id])}
              onDelete={() => confirmTypeDeletion(type)}
            />
          ))}
        </SettingsList>
      ) : (
        <SettingsEmptyStateCard
          about="calendar"
          header={__('No time off types')}
          description={__('Add a type so that you can plan time off.')}
          action={{ text: __('Add'), onAction: () => AddTypeModal.navigateTo() }}
        />
      )}
      <AddTypeModal.Route />
      <EditTypeModal.Route timeOffTypes={timeOffTypes} />
      <TimeOffTypesOrderModal.Route timeOffTypes={timeOffTypes} />
    </SettingsSubpage>
  );
}
