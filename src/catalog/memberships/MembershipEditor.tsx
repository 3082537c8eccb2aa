import { type ReactNode, useRef, useState } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { returnToList } from '#src/catalog/lists/returnToList.ts';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { useQuestion } from '#src/catalog/prepaid/useQuestion.ts';
import { membershipTemplatesApi } from '#src/catalog/shared/membershipTemplatesApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import type { ApiClientError } from '#src/core/rest/apiClient.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { store } from '#src/core/store/store.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { FullScreenView } from './FullScreenView.tsx';
import { MembershipFields } from './MembershipFields.tsx';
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

const column = css({ maxWidth: '[720px]', marginInline: 'auto', padding: '[16px 20px 48px]' });
const close = () => returnToList(CATALOG_PATHS.MEMBERSHIPS);

async function readValues(id: string) {
  await membershipTemplatesApi.indexMembershipTemplate({ id }).catch((error: ApiClientError) => {
    throw error.original?.status === 404 ? GONE : error;
  });
  const paidPlan = paidPlanSelectors.getPaidPlan(store.getState(), id);
  if (!paidPlan || paidPlan.deletedAt) throw GONE;
  return toMembershipValues(paidPlan);
}

const Screen = ({ id, action, children }: { id?: string; action?: ReactNode; children: ReactNode }) => (
  <FullScreenView
    noContentHeader
    header={id ? __('Edit membership') : __('Add membership')}
    headerPrimaryAction={action}
    headerOnAction={close}
    contentClassName={column}
  >
    {children}
  </FullScreenView>
);

export default function MembershipEditor({ onSaved }: { onSaved: () => unknown }) {
  const { paidPlanId: id } = useRouteParams();
  const { data, error, retry } = useNewestRead(id, readValues);
  const values = id ? data : BLANK_MEMBERSHIP;
  if (values) return <MembershipForm key={id} {...{ id, values, onSaved }} />;
  return (
    <Screen id={id}>
      {error ? <LoadFailure isWhole error={error} onRetry={retry} /> : <Skeleton height={240} />}
    </Screen>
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
  const saveMembership = useSaveMembership(id, toMembershipAttributes(values));
  const { ask, answer } = useQuestion();
  const [ownPath] = useState(location.pathname);
  const isSaved = useRef(false);

  async function save(typed: MembershipValues) {
    if (id && paidPlanSelectors.isPaidPlanSold(store.getState(), id) && !(await ask())) return;
    await withOutcome(saveMembership(toMembershipAttributes(typed)), {
      done: id ? __('Membership updated') : __('Membership created'),
    });
    isSaved.current = true;
    onSaved();
    close();
  }

  return (
    <FormBinding initialValues={values} validate={validateMembership} onSubmit={save}>
      {({ dirty }) => (
        <Screen id={id} action={<FormSubmitButton>{__('Save')}</FormSubmitButton>}>
          <FormBinding.Form>
            <FormBinding.FormError css={{ marginBlockEnd: '300' }} />
            <div {...FormStructure.getWrapperProps({ hasDivider: true })}>
              <MembershipFields />
            </div>
          </FormBinding.Form>
          {answer && (
            <PaidPlanEditWarningModal
              onModalClose={() => answer(false)}
              onSubmitEditPaidPlan={() => answer(true)}
            />
          )}
          <UnsavedChangesPrompt promptWhen={dirty} basePath={ownPath} intentionalNavigationRef={isSaved} />
        </Screen>
      )}
    </FormBinding>
  );
}
