/*
 * Provides the modals for adding, editing and reordering appointment statuses, along with the
 * steps for deleting one. The modals read the statuses from a shared store, and each write to the
 * server is followed by readStatuses, so that the store shows the server's state again. Adding and
 * editing share one form; editing first finds the status by the id in the route. Deleting can
 * start from that form, which closes only if confirmStatusDeletion gives a truthy result.
 */
import { askServer } from '#src/calendar/data/calendarGraphqlClient.ts';
import { tellServer } from '#src/calendar/data/workingTimeChanges.ts';
import { __ } from '#src/calendar/texts.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { ChoiceListSwatch } from '#src/design-system/choices/ChoiceListSwatch.tsx';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { handleSettingsError } from '#src/settings/shared/handleSettingsError.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { SettingsReorderModal } from '#src/settings/shared/SettingsReorderModal.tsx';
import {
  type AppointmentStatusLabel,
  appointmentStatusLabelListStore,
  appointmentStatusLabelsStore,
  statusLabelName,
  useAppointmentStatusLabelListStore,
} from '#src/settings/shared/statusLabels.ts';
import { StatusMark } from '#src/settings/shared/StatusMark.tsx';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import * as documents from './scheduling.graphql.ts';
import { statusColorOptions, statusIconOptions } from './statusLooks.ts';

const Fields = FormBinding.of<Values>();

export const useStatuses = () => useAppointmentStatusLabelListStore((state) => state.appointmentStatusLabels);

export const readStatuses = () => appointmentStatusLabelsStore.fetch({ force: true, silent: true });

/**
 * Asks the server whether appointments use the status before the dialog opens, because the
 * dialog's text depends on the answer.
 */
export async function confirmStatusDeletion({ id, name }: AppointmentStatusLabel) {
  // Shared by two failures: the question about use and the deletion itself.
  const failed = __('The status couldn’t be deleted. Please try again.');
  try {
    const answer = await askServer(documents.appointmentsWithStatusLabelExists, { statusLabelId: id });
    // The await matters: with a bare return, a rejection from confirmDeletion would bypass the
    // catch below.
    return await confirmDeletion({
      title: __('Delete %{name}?', { name }),
      content: answer.appointmentsWithStatusLabelExists.exists
        ? __('This status is in use. Appointments that have it will go back to their built-in status.')
        : __('No appointments have this status.'),
      // The promise settles only after the list has been read again, so the deletion doesn't count
      // as done while the old list is still in the store.
      onDelete: () => tellServer(documents.deleteAppointmentStatusLabel, { id }).then(readStatuses),
      done: __('Status deleted'),
      failed,
    });
  } catch (error) {
    handleSettingsError(error, failed);
    // False tells the form to stay open.
    return false;
  }
}

type Values = Pick<AppointmentStatusLabel, 'name' | 'color' | 'icon'>;

/**
 * Takes the name from statusLabelName and not from the raw field, so the form shows the same name
 * as the reorder list.
 */
const toValues = (label: AppointmentStatusLabel): Values => ({
  name: statusLabelName(label),
  color: label.color,
  icon: label.icon,
});

/**
 * Lets the form compare itself with what is stored: read fetches the current values, and describe
 * puts a field's value into words.
 */
const storedStatus = (id: string) => ({
  async read() {
    await readStatuses();
    const label = appointmentStatusLabelListStore
      .getState()
      .appointmentStatusLabels.find((one) => one.id === id);
    // The list has just been read again, so a missing id means that the status no longer exists.
    if (!label) throw GONE;
    return toValues(label);
  },
  tables: ['statusLabels'] as const,
  // For example, 'icon' with the value 'door' gives the label Icon and the word Door. Other
  // fields, such as the name, give undefined. Colours and icons need this because their stored
  // values aren't translated.
  describe(name: string, value: unknown) {
    const color = statusColorOptions().find((option) => option.value === value);
    const icon = statusIconOptions().find((option) => option.value === value);
    if (name === 'color') return { label: __('Color'), words: color?.label };
    return name === 'icon' ? { label: __('Icon'), words: icon?.['aria-label'] } : undefined;
  },
});

function StatusForm({ label, closeModal }: RoutedModalProps & { label?: AppointmentStatusLabel }) {
  // Leaves out the status being edited, so that keeping its own name doesn't count as a duplicate.
  // For a new status the id is undefined and all statuses are compared.
  const others = useStatuses().filter(({ id }) => id !== label?.id);
  // Compared with false on purpose: a new status has no label, gives undefined here and must keep
  // its name field open.
  const isBuiltIn = label?.isCustom === false;
  const save = saveAndClose<Values>({
    async save(input) {
      await tellServer(documents.saveAppointmentStatusLabel, { id: label?.id, input });
      // Part of the save itself, so a failed reload is treated as a failed save.
      await readStatuses();
    },
    done: __('Status saved'),
    close: closeModal,
  });

  // Ignores case and outer spaces, so ' Late ' is refused when another status is called 'late'.
  // Undefined means that the name is fine.
  function validateName(name: string) {
    if (!name.trim()) return __('Name cannot be blank');
    const isTaken = others.some((other) => other.name.toLowerCase() === name.trim().toLowerCase());
    return isTaken ? __('This name is already in use') : undefined;
  }

  // A built-in status keeps its name: the field is disabled and not validated, while the colour
  // and icon can still change. A new status starts as a blue star, and both values must exist in
  // the option lists to show up as selected. The chain in onDelete closes the modal only after a
  // confirmed deletion.
  return (
    <FormBinding<Values>
      initialValues={label ? toValues(label) : { name: '', color: 'BLUE', icon: 'star' }}
      stored={label && storedStatus(label.id)}
      onSubmit={save}
    >
      {({ values, setFieldValue }) => (
        <SettingsModalForm
          title={label ? __('Edit appointment status') : __('Add appointment status')}
          width="medium"
          isEdit={label?.isCustom}
          onDelete={async () => label && (await confirmStatusDeletion(label)) && closeModal()}
          onClose={closeModal}
        >
          <Fields.TextField
            name="name"
            label={__('Name')}
            maxLength={50}
            disabled={isBuiltIn}
            validate={isBuiltIn ? undefined : validateName}
          />
          <ChoiceListSwatch
            label={__('Color')}
            colors={statusColorOptions()}
            value={values.color}
            onChange={(color) => void setFieldValue('color', color)}
          />
          <ChoiceListTile
            choiceType="single"
            label={__('Icon')}
            columnCount={4}
            columnGap={8}
            options={statusIconOptions()}
            value={values.icon}
            onChange={(icon) => void setFieldValue('icon', icon)}
          />
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}

function EditStatus(modal: RoutedModalProps) {
  const label = useOpenedRecord(
    useStatuses().find(({ id }) => id === modal.match.params.statusId),
    modal.closeModal,
  );
  // The form is mounted only when there is a status to show, since without a label it would act as
  // the form for a new one.
  return label && <StatusForm {...modal} label={label} />;
}

function OrderStatuses({ closeModal }: RoutedModalProps) {
  // Each move is sent with the status's id and its new sortingId; the reload then replaces the
  // order in the store with the server's.
  return (
    <SettingsReorderModal
      entities={useStatuses()}
      title={__('Order of appointment statuses')}
      successMessage={__('Order of appointment statuses updated')}
      renderItemContent={(label) => (
        <Flex alignItems="center" gap="150">
          <StatusMark label={label} />
          <Text font="body-s-semibold" overflow="ellipsis">
            {statusLabelName(label)}
          </Text>
        </Flex>
      )}
      reorderApiCall={(id, sortingId) => tellServer(documents.moveAppointmentStatusLabel, { id, sortingId })}
      reloadApiCall={readStatuses}
      onSuccess={closeModal}
      onDismiss={closeModal}
    />
  );
}

export const AddStatusModal = createModalRoute(StatusForm, 'add');
/**
 * The last argument names the route parameter and must match the statusId that EditStatus reads
 * from match.params.
 */
export const EditStatusModal = createModalRoute(EditStatus, 'edit', 'statusId');
export const StatusesOrderModal = createModalRoute(OrderStatuses, 'change-order');
