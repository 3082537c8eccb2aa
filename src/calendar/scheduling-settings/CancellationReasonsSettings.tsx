/*
 * Shows the settings page for cancellation reasons, with modals for adding, editing and ordering
 * them. The page loads the reasons, and the list, the edit modal and the order modal then read the
 * same sorted list from the Redux store. One form serves for adding and editing, depending on
 * whether it is given a reason. Deletion goes through one dialog, whether it starts in the list or
 * in the form.
 */
import { useSelector } from 'react-redux';
import type { CancellationReason } from '#src/appointments/shared/CancellationReason.ts';
import {
  cancellationReasonReorder,
  cancellationReasonSelectors,
  deleteCancellationReason,
  readCancellationReasonList,
  saveCancellationReason,
  storedCancellationReason,
  useLoadCancellationReasons,
} from '#src/appointments/shared/cancellationReasons.ts';
import { __ } from '#src/calendar/texts.ts';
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

interface ReasonValues {
  name: string;
}

const Fields = FormBinding.of<ReasonValues>();

/**
 * Each component that calls this subscribes to the store itself, so the modals need no reasons
 * passed down from the page.
 */
const useReasons = () => useSelector(cancellationReasonSelectors.getSortedCancellationReasonList);

/**
 * The form awaits the result and closes only when it is truthy. The list ignores it.
 */
const handleDelete = (id: string) =>
  confirmDeletion({
    title: __('Delete cancellation reason'),
    content: __('Are you sure you want to delete this cancellation reason?'),
    onDelete: () => deleteCancellationReason(id),
    done: __('Cancellation reason deleted'),
    failed: __('Something went wrong, couldn’t delete this cancellation reason'),
  });

/**
 * Without a reason the form adds one: the name starts empty, saveCancellationReason gets undefined
 * as the id, and there is no stored record to bind to.
 */
function ReasonForm({ reason, closeModal }: RoutedModalProps & { reason?: CancellationReason }) {
  const save = saveAndClose<ReasonValues>({
    save: ({ name }) => saveCancellationReason(reason?.id, name),
    done: __('Cancellation reason saved'),
    close: closeModal,
  });
  // The stored record is passed only when editing, since a new reason has none. The delete handler
  // checks for a reason first, so it does nothing in the add form, and a falsy result of the
  // dialog leaves the form open.
  return (
    <FormBinding
      initialValues={{ name: reason?.name ?? '' }}
      stored={reason && storedCancellationReason(reason.id)}
      onSubmit={save}
    >
      <SettingsModalForm
        title={reason ? __('Edit cancellation reason') : __('Add cancellation reason')}
        width="medium"
        isEdit={Boolean(reason)}
        onDelete={async () => reason && (await handleDelete(reason.id)) && closeModal()}
        onClose={closeModal}
      >
        <Fields.TextField
          name="name"
          label={__('Name')}
          maxLength={100}
          validate={formValidators.requiredText(__('Name cannot be blank'))}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}

/**
 * The route supplies an id, not a reason, so the reason is looked up on each render and follows
 * changes in the store. An unknown id gives undefined.
 */
function EditReason(modal: RoutedModalProps) {
  const reason = useOpenedRecord(
    useReasons().find(({ id }) => id === modal.match.params.reasonId),
    modal.closeModal,
  );
  // The check keeps ReasonForm from being rendered without a reason, which would turn the edit
  // modal into an add form.
  return reason && <ReasonForm {...modal} reason={reason} />;
}

/**
 * Each call for a new position sends one reason's id and sortingId. A separate call for reading
 * the whole list is handed over as well. Success and dismissal both close the modal.
 */
function OrderReasons({ closeModal }: RoutedModalProps) {
  return (
    <SettingsReorderModal
      entities={useReasons()}
      title={__('Cancellation reasons order')}
      successMessage={__('Cancellation reasons order updated')}
      renderItemContent={({ name }) => (
        <Text font="body-s-semibold" overflow="ellipsis">
          {name}
        </Text>
      )}
      reorderApiCall={(id, sortingId) =>
        cancellationReasonReorder(id, { data: { type: 'cancellation-reasons', attributes: { sortingId } } })
      }
      reloadApiCall={readCancellationReasonList}
      onSuccess={closeModal}
      onDismiss={closeModal}
    />
  );
}

const AddReasonModal = createModalRoute(ReasonForm, 'add');
/**
 * The parameter name must match the one that EditReason reads from match.params. navigateTo([id])
 * supplies its value.
 */
const EditReasonModal = createModalRoute(EditReason, 'edit', 'reasonId');
const CancellationReasonsOrderModal = createModalRoute(OrderReasons, 'change-order');

export default function CancellationReasonsSettings() {
  const { loading, error, retry } = useLoadCancellationReasons();
  // This hook has to run before the early returns, or the number of hooks would change between
  // renders.
  const reasons = useReasons();
  if (loading) return <SettingsPageSkeleton.Page itemsCount={5} />;
  if (error) return <SettingsErrorPlaceholder onRetry={retry} />;

  // Changing the order takes at least two reasons, so with none or one just the add button is
  // shown.
  const actions = (
    <>
      {reasons.length > 1 && (
        <SettingsSubpage.OrderButton onAction={() => CancellationReasonsOrderModal.navigateTo()}>
          {__('Change order')}
        </SettingsSubpage.OrderButton>
      )}
      <SettingsSubpage.AddButton onAction={() => AddReasonModal.navigateTo()} />
    </>
  );
  // The routes stay mounted whether the list or the empty card is shown, so the card's own button
  // can open the add modal.
  return (
    <SettingsSubpage
      title={__('Cancellation reasons')}
      description={__('The reasons your team can choose from when canceling an appointment')}
      actions={actions}
    >
      {reasons.length ? (
        <SettingsList label={__('Cancellation reasons')}>
          {reasons.map(({ id, name }) => (
            <SettingsList.Item
              key={id}
              title={name}
              onEdit={() => EditReasonModal.navigateTo([id])}
              onDelete={() => handleDelete(id)}
            />
          ))}
        </SettingsList>
      ) : (
        <SettingsEmptyStateCard
          about="calendar"
          header={__('No cancellation reasons')}
          description={__('Add reasons to find out why appointments get canceled.')}
          action={{ text: __('Add'), onAction: () => AddReasonModal.navigateTo() }}
        />
      )}
      <AddReasonModal.Route />
      <EditReasonModal.Route />
      <CancellationReasonsOrderModal.Route />
    </SettingsSubpage>
  );
}
