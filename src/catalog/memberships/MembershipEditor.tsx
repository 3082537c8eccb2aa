/*
 * Shows the editor for adding or changing a membership. The route's id decides which: with one,
 * the record is read and turned into form values, and without one, the form starts from blank
 * values. The form asks for confirmation before it changes a membership that has been sold, then
 * saves, tells its parent and returns to the list.
 */
import { useState } from 'react';
import { returnToList } from '#src/catalog/lists/returnToList.ts';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { useQuestion } from '#src/catalog/prepaid/useQuestion.ts';
import { useUsualServiceTax } from '#src/catalog/section-form/TaxRateSelect.tsx';
import { membershipTemplatesApi } from '#src/catalog/shared/membershipTemplatesApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import type { ApiClientError } from '#src/core/rest/apiClient.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { store } from '#src/core/store/store.ts';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { membershipSections } from './MembershipFields.tsx';
import {
  BLANK_MEMBERSHIP,
  type MembershipValues,
  toMembershipAttributes,
  toMembershipValues,
  validateMembership,
} from './membershipForm.ts';
import { useSaveMembership } from './membershipTemplates.ts';
import { PaidPlanEditWarningModal } from './PaidPlanEditWarningModal.tsx';
import { paidPlanSelectors } from './paidPlanSelectors.ts';

const close = () => returnToList(CATALOG_PATHS.MEMBERSHIPS);

/**
 * Requests the record and then takes it from the store, so the wait must come first. It serves
 * both the first load and the form's `stored.read`, and reads the store directly because it runs
 * outside a render.
 */
async function readValues(id: string) {
  // Only a 404 becomes `GONE`; other errors are thrown on as they came.
  await membershipTemplatesApi.indexMembershipTemplate({ id }).catch((error: ApiClientError) => {
    throw error.original?.status === 404 ? GONE : error;
  });
  const paidPlan = paidPlanSelectors.getPaidPlan(store.getState(), id);
  // A record that is absent or marked as deleted counts as gone, even though the request
  // succeeded.
  if (!paidPlan || paidPlan.deletedAt) throw GONE;
  return toMembershipValues(paidPlan);
}

export default function MembershipEditor({ onSaved }: { onSaved: () => unknown }) {
  const { paidPlanId: id } = useRouteParams();
  const { data, error, retry } = useNewestRead(id, readValues);
  const taxRate = useUsualServiceTax();
  // Held in state so that the form gets the same object at each render, not a new one each time.
  const [blank] = useState({ ...BLANK_MEMBERSHIP, taxRate });
  // A new membership has its values at once. An existing one has none until its read succeeds, and
  // until then the waiting view shows the error, if any, and a way to retry.
  const values = id ? data : blank;
  return (
    <Editor title={id ? __('Edit membership') : __('Add membership')} onClose={close}>
      {values ? (
        <MembershipForm key={id} id={id} values={values} onSaved={onSaved} />
      ) : (
        <Editor.Waiting error={error} onRetry={retry} />
      )}
    </Editor>
  );
}

function MembershipForm({
  id,
  values,
  onSaved,
}: {
  id?: string;
  values: MembershipValues;
  onSaved: () => unknown;
}) {
  const saveMembership = useSaveMembership(id);
  // `answer` is present only while a question is open, which is what shows the modal below. Its
  // two buttons settle the promise that `ask` returned.
  const { ask, answer } = useQuestion();

  async function save(typed: MembershipValues) {
    // Checked when saving and not when opening, so a sale made known to the store in between
    // counts. A new membership has no id and skips the question; a refusal leaves the form open
    // with nothing saved.
    if (id && paidPlanSelectors.isPaidPlanSold(store.getState(), id) && !(await ask())) return;
    await withOutcome(saveMembership(toMembershipAttributes(typed)), {
      done: id ? __('Membership updated') : __('Membership created'),
    });
    // Runs only after the save has been awaited. If that throws, the parent isn't told and the
    // editor stays open with what was typed.
    onSaved();
    close();
  }

  return (
    <FormBinding
      initialValues={values}
      validate={validateMembership}
      stored={id ? { read: () => readValues(id), tables: ['membershipTemplates'] } : undefined}
      onSubmit={save}
    >
      <Editor.LongForm sections={membershipSections()} />
      {answer && (
        <PaidPlanEditWarningModal
          onModalClose={() => answer(false)}
          onSubmitEditPaidPlan={() => answer(true)}
        />
      )}
    </FormBinding>
  );
}
