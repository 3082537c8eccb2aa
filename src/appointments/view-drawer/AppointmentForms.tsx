/*
 * Lists the forms requested for an appointment, one row each, with a single reminder modal route
 * mounted beside them for the whole list. The summary supplies a form's id and name, while the
 * state of its request comes from the Redux store.
 */
import { useSelector } from 'react-redux';
import type { AppointmentForm } from '#src/appointments/shared/AppointmentSummary.ts';
import { consultationFormRequestSelectors } from '#src/clients/shared/consultationFormRequestSelectors.ts';
import { FormReminderModal } from '#src/clients/shared/FormReminderModal.tsx';
import { FormRequestRow } from '#src/clients/shared/FormRequestRow.tsx';
import type { StoreState } from '#src/core/store/store.ts';

interface AppointmentFormsProps {
  forms: readonly AppointmentForm[];
  /**
   * Handed on unchanged to the rows; nothing is removed from the list here, so the caller has to
   * update `forms`.
   */
  onDeleted: () => void;
}

/** The forms that the client was asked for, and how far each has got. */
export const AppointmentForms = ({ forms, onDeleted }: AppointmentFormsProps) => (
  <>
    {forms.map((form) => (
      <AppointmentFormRow key={form.id} form={form} onDeleted={onDeleted} />
    ))}
    <FormReminderModal.Route />
  </>
);

function AppointmentFormRow({ form, onDeleted }: { form: AppointmentForm; onDeleted: () => void }) {
  const request = useSelector((state: StoreState) =>
    consultationFormRequestSelectors.getConsultationFormsRequest(state, form.id),
  );
  // A form whose request isn't in the store yet renders nothing, and its row appears once the
  // request arrives.
  return request && <FormRequestRow request={request} title={form.name} onDeleted={onDeleted} />;
}
