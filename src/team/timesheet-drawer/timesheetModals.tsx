/*
 * Provides two routed modals, one for editing a timesheet's times and breaks and one for adding a
 * single break. Both turn form values into a set of changes and send them through the same saving
 * hook, which reports the result, asks the drawer to reload and closes the modal. They differ in
 * what they compare against: editing follows the stored timesheet as the form reads it again,
 * while adding a break holds on to the timesheet it was opened with.
 */
import { useRef, useState } from 'react';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { __ } from '#src/team/texts.ts';
import { type BreakType, useBreakTypes } from '#src/team/timesheets/breakTypes.ts';
import type { TimesheetPerson } from '#src/team/timesheets/timesheetPeople.ts';
import {
  type TimesheetChanges,
  readTimesheet,
  type TimesheetDetails,
  updateTimesheet,
} from '#src/team/timesheets/timesheetRecords.ts';
import type { TimesheetWorkspace } from '#src/team/timesheets/timesheetWorkspace.ts';
import { BreakFields } from './BreakFields.tsx';
import { OtherTimesheetButton } from './OtherTimesheetButton.tsx';
import { describeSavingError, type OtherTimesheet, otherTimesheet } from './savingErrors.ts';
import { TimesheetFields } from './TimesheetFields.tsx';
import {
  type BreakValues,
  proposeBreak,
  toChanges,
  validateTimesheet,
  valuesOf,
  withoutStoredTwice,
} from './timesheetValues.ts';

interface EditProps extends RoutedModalProps {
  timesheet: TimesheetDetails;
  person: TimesheetPerson | undefined;
  workspace: TimesheetWorkspace;
  onSaved: () => unknown;
}

/** Includes the kinds that the timesheet uses, which may have been deleted since. */
function withTypesOf({ breaks }: TimesheetDetails, types: readonly BreakType[]) {
  // Keyed by id, so each type appears once. Types from the breaks come last and replace a listed
  // one with the same id, without changing its position: types A and B with breaks of B and C give
  // A, B, C, where B is the break's own version.
  const all = new Map(
    [...types, ...breaks.map(({ breakType }) => breakType)].map((one) => [one.breakTypeId, one]),
  );
  return [...all.values()];
}

/**
 * The timesheet as it was when the modal opened. Others may add breaks in the meantime, but only the new break is sent.
 */
function useAsOpened(props: EditProps): EditProps {
  // Later values of the prop are ignored, because useState reads its argument only on the first
  // render.
  const [timesheet] = useState(props.timesheet);
  return { ...props, timesheet };
}

/** Sends the changes, shows the result and closes. If the service refuses, the form stays open with the error. */
function useSaving({ timesheet, person, workspace, onSaved, closeModal }: EditProps) {
  // Supplies the idempotency key that goes out with the changes, so the key is tied to what is
  // being sent.
  const withKey = useIdempotencyKey<TimesheetChanges>(() => false);
  // Set only when the workspace belongs to another provider; otherwise the update goes out without
  // one.
  const providerId = workspace.isOther ? timesheet.providerId : undefined;
  // The timesheet named by the latest refusal, if any. The edit form offers a button that leads to
  // it.
  const [other, setOther] = useState<OtherTimesheet>();
  const save = async <Values,>(
    changes: TimesheetChanges,
    done: string,
    { setErrors }: Pick<FormHelpers<Values>, 'setErrors'>,
  ) => {
    const saving = withKey(changes, (idempotencyKey) =>
      updateTimesheet({ ...changes, idempotencyKey }, providerId),
    );
    try {
      // Failures have to be thrown on from here to reach the catch below, which keeps the modal
      // open.
      await withOutcome(saving, { done });
    } catch (error) {
      // Also clears an earlier conflict: for an error without another timesheet this sets
      // undefined, and the button disappears.
      setOther(otherTimesheet(error));
      return setErrors(describeSavingError(error, person?.firstName));
    }
    // Not awaited, so the modal closes at once while the drawer loads the new figures in the
    // background.
    void onSaved();
    closeModal();
  };
  return { save, other };
}

function EditTimesheet(given: EditProps) {
  const { timesheet, person, workspace, closeModal } = given;
  const { timeZone, isOther } = workspace;
  // The stored state that changes are worked out against. It starts as the timesheet given on
  // opening and moves on whenever the form reads the stored one again. A ref is enough, since
  // nothing rendered depends on it.
  const newest = useRef(timesheet);
  const providerId = isOther ? timesheet.providerId : undefined;
  // The list is empty while loading and after a failure, so the form can open straight away with
  // the types that the timesheet itself uses.
  const { data: types = [], error, retry } = useBreakTypes(providerId);
  const { save, other } = useSaving(given);
  const initialValues = valuesOf(timesheet);
  async function readStored() {
    // Must be replaced together with the values returned to the form. If it stayed behind, the
    // submit would compare the new values with an outdated timesheet.
    newest.current = await readTimesheet(timesheet.timesheetId, providerId);
    return valuesOf(newest.current);
  }
  return (
    <FormBinding
      initialValues={initialValues}
      stored={{
        read: readStored,
        tables: ['timesheets'],
        describe: (name) => (name.startsWith('breaks') ? { label: __('Break') } : undefined),
      }}
      validate={(values) => validateTimesheet(withoutStoredTwice(values), timesheet, workspace)}
      onSubmit={(values, form) =>
        save(toChanges(withoutStoredTwice(values), newest.current), __('Timesheet saved'), form)
      }
    >
      {({ values }) => (
        <SettingsModalForm
          title={__('Edit timesheet')}
          description={[person?.firstName, initialValues.date && formatDate(initialValues.date)]
            .filter(Boolean)
            .join(' • ')}
          width="medium"
          onClose={closeModal}
        >
          {other && !isOther && <OtherTimesheetButton other={other} />}
          <TimesheetFields
            values={values}
            known={timesheet}
            types={withTypesOf(timesheet, types)}
            onRetryTypes={error ? retry : undefined}
            timeZone={timeZone}
          />
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}

/**
 * Has a form with just one value, the new break, and combines it with the existing breaks only for
 * validating and saving. Both steps use the timesheet as opened, so a reload in the background
 * doesn't alter what is sent.
 */
function AddBreak(given: EditProps) {
  const props = useAsOpened(given);
  const { timesheet, workspace, closeModal } = props;
  const { data: types, error, retry } = useBreakTypes(workspace.isOther ? timesheet.providerId : undefined);
  const { save } = useSaving(props);
  const values = valuesOf(timesheet);
  const [type] = types ?? [];
  // Adds the new break after the existing ones in a new array, leaving the original values
  // untouched.
  const withBreak = (taken: BreakValues) => ({ ...values, breaks: [...values.breaks, taken] });
  // Nothing is shown while the types are loading, because the form can't propose a break without
  // one.
  if (!types && !error) return null;
  // Reached after a failed load or with an empty list. The body tells the two apart, offering a
  // retry for the first and an explanation for the second. Below this block at least one type
  // exists.
  if (!type)
    return (
      <Modal isOpen title={__('Add break')} onClose={closeModal}>
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section>
            {error ? (
              <LoadFailure isWhole error={error} onRetry={retry} />
            ) : (
              <EmptyState
                isWhole
                about="calendar"
                header={__('No break types')}
                description={__('A manager can add break types in the blocked time settings.')}
              />
            )}
          </Modal.Body.Section>
        </Modal.Body>
      </Modal>
    );
  return (
    <FormBinding
      initialValues={{ taken: proposeBreak(values, timesheet, type, workspace) }}
      validate={({ taken }) => {
        // The whole timesheet is checked with the new break in place, so that rules involving the
        // other breaks apply too. Problems with other fields are dropped, as this form has no
        // field to show them at, and the message for the breaks becomes the error of the whole
        // form.
        const { breaks } = validateTimesheet(withBreak(taken), timesheet, workspace);
        return breaks ? { _error: breaks } : undefined;
      }}
      onSubmit={({ taken }, form) => save(toChanges(withBreak(taken), timesheet), __('Break added'), form)}
    >
      {({ values: { taken }, setFieldValue }) => (
        <SettingsModalForm title={__('Add break')} width="medium" onClose={closeModal}>
          <BreakFields
            value={taken}
            types={types!}
            onChange={(changed) => void setFieldValue('taken', changed)}
          />
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}

/**
 * The second argument names each modal's route. The summary opens the modals with navigateTo and
 * mounts their Route components to render them.
 */
export const EditTimesheetModal = createModalRoute(EditTimesheet, 'edit');
export const AddBreakModal = createModalRoute(AddBreak, 'add-break');
