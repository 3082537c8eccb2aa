/*
 * Holds the form that mails the report in a chosen format to a list of recipients. It loads the
 * employees, offers those who can get mail to RecipientPicker, and keeps the format and the
 * recipients in one FormBinding. On submit, send passes the bare addresses to useReportExport;
 * after a success it closes this modal and opens ExportingModal, and after a failure it leaves the
 * form open with an error.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { __ } from '#src/reports/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { EXPORT_FORMAT_OPTIONS } from '#src/shared-ui/list-toolbar/exportFormats.ts';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ExportingModal } from './ExportingModal.ts';
import { RecipientPicker } from './RecipientPicker.tsx';
import type { Recipient } from './recipients.ts';
import { type ReportFileFormat, useReportExport } from './useReportExport.ts';

interface Values {
  format: ReportFileFormat;
  sendTo: readonly Recipient[];
}

const Fields = FormBinding.of<Values>();

/**
 * CSV is chosen from the start. The empty recipient list doesn't pass the check in
 * RecipientPicker, so somebody has to be added before the form is valid.
 */
const EMPTY: Values = { format: 'csv', sendTo: [] };
const { csv, xlsx, pdf } = EXPORT_FORMAT_OPTIONS;

function FormatField() {
  // Finds its value through the surrounding FormBinding, so it works only inside one whose values
  // have a format.
  const { value, setValue } = Fields.useFormField('format');
  return (
    <ChoiceListTile
      name="format"
      label={__('Format')}
      choiceType="single"
      columnCount={3}
      value={value}
      onChange={setValue}
      options={[csv, xlsx, pdf]}
    />
  );
}

export default function SendReportToEmail({ closeModal }: RoutedModalProps) {
  const { exportReportToEmailAction, hasAdvancedFilters } = useReportExport();
  useLoadOnMount(() => readEmployeeList());
  const employees = useSelector(employeeSelectors.getEmployeeList);
  // Employees without an email address or with a deletion date are dropped, since flatMap adds
  // nothing for an empty array. Of three employees, one deleted and one without an address, a
  // single suggestion remains. The memo keeps the same array until the employee list changes.
  const team = useMemo(
    () =>
      employees.flatMap(({ id, name, email, deletedAt }): Recipient[] =>
        email && !deletedAt ? [{ id, name, email }] : [],
      ),
    [employees],
  );

  async function send({ format, sendTo }: Values, { setErrors }: FormHelpers<Values>) {
    const addresses = sendTo.map(({ email }) => email);
    try {
      // Rejects for a failed request and also for an answer that carries an error code, because
      // fileOf turns the code into an exception. Both end in the same message.
      await exportReportToEmailAction(format, addresses);
    } catch {
      // Returning here skips the lines that close the modal.
      return setErrors({
        _error: __('The report couldn’t be sent. No one has received it. Please try again.'),
      });
    }
    // Going back leads to the report, not to this form.
    closeModal({ redirect: true });
    ExportingModal.redirectTo();
  }

  return (
    <FormBinding initialValues={EMPTY} onSubmit={send}>
      <FormDialog
        title={__('Send to email')}
        description={__('Send report to team members or external email addresses')}
        submitLabel={__('Send')}
        guardsChanges
        onClose={closeModal}
      >
        {hasAdvancedFilters && (
          <Callout
            variant="warning"
            description={__(
              'Advanced filters don’t apply to emailed reports, so the rows they hide will be included.',
            )}
          />
        )}
        <FormatField />
        <RecipientPicker team={team} />
      </FormDialog>
    </FormBinding>
  );
}
