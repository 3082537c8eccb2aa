/*
 * Edits an appointment's note in a dialog and saves it with a GraphQL mutation. On submit, save
 * works out the final text, sends it, waits for the follow-up to the change, then shows a toast
 * and closes. People who may not book get the NoPermissions dialog in its place.
 */
import { useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { joinNotes } from '#src/appointments/edit-drawer/joinNotes.ts';
import { afterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { __ } from '#src/appointments/texts.ts';
import { NOTE_MAX_LENGTH } from '#src/appointments/wire.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { setAppointmentNote } from './actions.graphql.ts';
import type { AppointmentModalProps } from './AppointmentModalProps.ts';
import { FormModal } from './FormModal.tsx';
import { NoPermissions } from './NoPermissionsModal.tsx';

const Fields = FormBinding.of<Values>();

interface Values {
  note: string;
}

/**
 * React calls a ref callback with null on removal, hence the optional chaining. Being defined
 * outside the component, it keeps one identity; an inline function would run again at each render
 * and throw the caret to the end during typing.
 */
function focusAtEnd(area: HTMLTextAreaElement | null) {
  area?.focus({ preventScroll: true });
  area?.setSelectionRange(area.value.length, area.value.length);
}

export default function NoteModal({ appointment, closeModal }: AppointmentModalProps) {
  const { appointmentId, primaryBooking } = appointment;
  // Holds the note as it was when the dialog opened, even if the appointment changes meanwhile.
  // joinNotes needs both this and the current note next to the typed text.
  const [before] = useState(primaryBooking.notes);
  const { canBookAppointments } = usePermissions();

  async function save(values: Values, { setErrors }: FormHelpers<Values>) {
    const note = joinNotes(values.note, before, primaryBooking.notes);
    const { data } = await mainGraphqlClient
      .mutation(setAppointmentNote, { input: { appointmentId, note } })
      .toPromise();
    // Without data the dialog stays open, with the typed text kept and the error shown in the
    // form.
    if (!data) return setErrors({ _error: __('The note couldn’t be saved. Please try again.') });
    // Awaited before the toast and the close; if it rejects, neither of them happens.
    await afterAppointmentChange(appointmentId);
    toastService.addSuccessToast(note.trim() ? __('Note saved') : __('Note removed'));
    closeModal();
  }

  // Stands below the hooks, because React needs the same hooks to run at each render even if the
  // permission changes.
  if (!canBookAppointments) return <NoPermissions closeModal={closeModal} />;
  return (
    <FormBinding initialValues={{ note: before }} onSubmit={save}>
      {({ initialValues }) => (
        <>
          <FormModal
            title={initialValues.note ? __('Edit note') : __('Add a note')}
            qaType="appointment-note-modal"
            onClose={closeModal}
            footer={<FormSubmitButton>{__('Save')}</FormSubmitButton>}
          >
            <Fields.TextArea
              name="note"
              label={__('Appointment note')}
              description={__('Only your team can see this note.')}
              maxLength={NOTE_MAX_LENGTH}
              rows={5}
              dir="auto"
              domRef={focusAtEnd}
            />
          </FormModal>
          <UnsavedFormPrompt />
        </>
      )}
    </FormBinding>
  );
}
