/*
 * The modal form that adds, edits and deletes a patch test. Without an id it starts from today's
 * date and the current employee; with one, it loads the test first and shows a waiting modal until
 * it is there. Both paths end in the same fields component, whose `id` decides between creating
 * and updating. Values are form strings throughout, converted from the server's record by
 * `patchTestToFormValues` and back by `savePatchTest`.
 */
import { useSelector } from 'react-redux';
import { ListCustomerPatchTests, PatchTest } from '#src/clients/shared/clientCare.graphql.ts';
import { __ } from '#src/clients/texts.ts';
import { PATCH_TEST_STATUS } from '#src/clients/wire.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { TeamMemberField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { CareFormWaiting } from './CareSection.tsx';
import { deletePatchTest, savePatchTest } from './clientCare.ts';
import {
  PATCH_TEST_FORM_FIELDS as FIELD,
  patchTestDateText,
  patchTestStatusText,
  patchTestToFormValues,
  type PatchTestValues,
} from './patchTests.ts';

const Fields = FormBinding.of<PatchTestValues>();

const { Option } = Fields.Select;

/**
 * What both paths need, passed down unchanged by spreading.
 */
interface Place {
  customerId: string;
  onClose: () => void;
}

export default function PatchTestForm({ patchTestId, ...place }: Place & { patchTestId?: string }) {
  const { today } = useBusinessFormats();
  // Undefined when there is no current employee; the field then starts empty, which the form shows
  // as "Unknown".
  const performedByEmployeeId = useSelector(employeeSelectors.getCurrentEmployee)?.id;
  if (patchTestId) return <Edit patchTestId={patchTestId} {...place} />;
  // The values not given here come from the defaults in `patchTestToFormValues`: pending, added by
  // the team, no title and no note.
  return (
    <PatchTestFields
      initial={patchTestToFormValues({ performedDate: today(), performedByEmployeeId })}
      {...place}
    />
  );
}

function Edit({ patchTestId, ...place }: Place & { patchTestId: string }) {
  const { data, isLoading, retry } = useNewestQuery(PatchTest, { customerId: place.customerId, patchTestId });
  const test = data?.customer?.patchTest;
  // Covers loading, a failed request and an answer without the test. Anything but loading counts
  // as failed, so a test that no longer exists gives a retry instead of an empty form that could
  // be saved over it.
  if (!test)
    return (
      <CareFormWaiting
        title={__('Edit patch test')}
        hasFailed={!isLoading}
        onRetry={retry}
        onClose={place.onClose}
      />
    );
  const { isExpired, expirationDate } = test;
  // `null` and `false` skip the "Added" wording of `patchTestDateText`, which leaves "Expires" or
  // "Expired" with the date. Without an expiration date there would be nothing to put after the
  // word, so no text is passed.
  const validity = expirationDate ? patchTestDateText(null, isExpired, false, expirationDate) : undefined;
  return (
    <PatchTestFields id={patchTestId} initial={patchTestToFormValues(test)} validity={validity} {...place} />
  );
}

/**
 * Reads the stored test again for the form binding. It uses the same conversion as the initial
 * values, so both have the same shape and defaults, and it throws `GONE` when the customer or the
 * test is missing.
 */
async function readPatchTest(customerId: string, patchTestId: string) {
  const { customer } = await readOrThrow(PatchTest, { customerId, patchTestId });
  if (!customer?.patchTest) throw GONE;
  return patchTestToFormValues(customer.patchTest);
}

function PatchTestFields({
  id,
  initial,
  validity,
  customerId,
  onClose,
}: Place & { id?: string; initial: PatchTestValues; validity?: string }) {
  const today = useBusinessFormats().today();
  // Deleted members can't be chosen, except the one already recorded on this test; without that
  // exception an old test would lose its performer's name in the picker.
  const team = useSelector(employeeSelectors.getEmployeeList).filter(
    (member) => !member.deletedAt || member.id === initial.performedByEmployeeId,
  );
  // Looks among the client's patch tests for one that matches the values of a lost save. A new
  // test has no id here yet, so title and performed date stand for it.
  const withKey = useIdempotencyKey(async (lost: PatchTestValues) => {
    const { customer } = await readOrThrow(ListCustomerPatchTests, { customerId });
    return nodesOf(customer?.patchTests).some(
      ({ title, performedDate }) => title === lost.title && performedDate === lost.performedDate,
    );
  });

  // Only creating goes through an idempotency key, because repeating it could add a second test,
  // whereas repeating an update writes the same values to the same id. The form closes only after
  // the awaited save resolves.
  async function save(values: PatchTestValues) {
    await withOutcome(
      id
        ? savePatchTest(customerId, { ...values, id })
        : withKey(values, (key) => savePatchTest(customerId, values, key)),
      { done: __('Patch test saved') },
    );
    onClose();
  }

  async function remove() {
    const isDeleted = await confirmDeletion({
      title: __('Delete this patch test?'),
      content: __('This can’t be undone.'),
      // `id!` relies on deletion being offered only for an existing test, which is what `isEdit`
      // tells the modal.
      onDelete: () => deletePatchTest(customerId, id!),
      done: __('Patch test deleted'),
      failed: __('The patch test couldn’t be deleted. Please try again.'),
    });
    if (isDeleted) onClose();
  }

  // Days in "YYYY-MM-DD" form sort as text in date order, so "2026-03-04" > "2026-03-03" is enough
  // and needs no parsing. Today itself passes, and so does an empty value, which `required()`
  // handles.
  const notInFuture = (day: string) => (day > today ? __('This date is in the future') : undefined);
  // A new test has nothing stored to compare with, so `stored` is left out. `origin` has no field:
  // it travels in the values and `savePatchTest` removes it.
  return (
    <FormBinding
      initialValues={initial}
      stored={id ? { read: () => readPatchTest(customerId, id), tables: ['patchTests'] } : undefined}
      onSubmit={save}
    >
      <SettingsModalForm
        title={id ? __('Edit patch test') : __('Add patch test')}
        description={validity}
        width="medium"
        isEdit={Boolean(id)}
        onDelete={remove}
        onClose={onClose}
      >
        <Fields.TextField
          name={FIELD.TITLE}
          label={__('Title')}
          placeholder={__('e.g. Permanent color')}
          validate={formValidators.maxLength(100)}
        />
        <Fields.Select name={FIELD.STATUS} label={__('Status')}>
          {Object.values(PATCH_TEST_STATUS).map((status) => (
            <Option key={status} value={status}>
              {patchTestStatusText(status)}
            </Option>
          ))}
        </Fields.Select>
        <Fields.DateField
          name={FIELD.PERFORMED_DATE}
          label={__('Performed on')}
          max={today}
          validate={[formValidators.required(), notInFuture]}
        />
        <TeamMemberField<PatchTestValues>
          name={FIELD.PERFORMED_BY_EMPLOYEE_ID}
          label={__('Performed by')}
          allLabel={__('Unknown')}
          people={team}
        />
        <Fields.TextArea name={FIELD.DESCRIPTION} label={__('Note')} maxLength={1000} />
      </SettingsModalForm>
    </FormBinding>
  );
}
