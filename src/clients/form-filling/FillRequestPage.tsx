/*
 * Loads an existing request and its client by the request's id and lets a team member answer it.
 * Until the data is there, a waiting screen takes the form's place and also shows a failed load. A
 * request that is no longer open, or has no version, gets a notice instead of fields. Otherwise
 * the answers go to submitRequestAnswers, and sending and closing both lead back the same way.
 */
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { __ } from '#src/clients/texts.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { FillForm } from './FillForm.tsx';
import { submitRequestAnswers, useWayBack } from './formFlow.ts';
import { isOpenRequest } from './formRequests.ts';
import { FormScreen, FormScreenWaiting } from './FormScreen.tsx';
import { useRequest } from './useRequest.ts';

export default function FillRequestPage() {
  const { id = '' } = useRouteParams();
  // The key remounts the whole form when the id changes, so no data or answers of the former
  // request stay on screen.
  return <FillRequest key={id} id={id} />;
}

/** For a team member who answers an existing request. */
export function FillRequest({ id }: { id: string }) {
  const goBackFromForm = useWayBack();
  const { data, ...reading } = useRequest(id, consultationFormsApi.readConsultationFormRequestForEdit);
  if (!data) return <FormScreenWaiting {...reading} onClose={goBackFromForm} />;

  const { request, client } = data;
  const { status, versionId } = request;
  if (!isOpenRequest(request) || !versionId) {
    const header =
      status === 'expired' ? __('This form has expired.') : __('This form has already been completed.');
    return (
      <FormScreen title={__('Form')} onClose={goBackFromForm}>
        <EmptyState about="documents" isWhole header={header} />
      </FormScreen>
    );
  }
  return (
    <FillForm
      form={request}
      client={client}
      isPrefilled={status !== 'draft'}
      onSend={(filled) => submitRequestAnswers(id, versionId, filled)}
      onSent={goBackFromForm}
      onClose={goBackFromForm}
    />
  );
}
