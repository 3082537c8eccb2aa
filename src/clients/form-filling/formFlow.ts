/*
 * Carries a form-filling flow through its address, its way back and the sending of its answers.
 * The ids in the query are read once into a `FlowState`, and syncing writes such a state back over
 * the current history entry, so a reload starts from the same ids. Submitting sends the answers
 * first and changes the local table afterwards. A failed submission rejects to the caller, and
 * `handleFormError` can turn that error into a toast.
 */
import { useState } from 'react';
import { CONSULTATION_FORM_ROUTES } from '#src/clients/shared/consultationFormRoutes.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { __ } from '#src/clients/texts.ts';
import { FORM_ERROR_CODES } from '#src/clients/wire.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { formAnswersBody, formErrorCode, formRequestEntityActions } from './formRequests.ts';

const FLOW_PARAMETERS = ['requestId', 'customerId', 'appointmentId', 'locationId'] as const;

export type FlowState = Partial<Record<(typeof FLOW_PARAMETERS)[number], string>>;

/** Read once, when the screen opens. */
export function useFormWizardQueryParams(): FlowState {
  const { search } = useRouterLocation();
  return useState(() => {
    const query = new URLSearchParams(search);
    // Keeps the leading digits of a parameter: `12abc` gives `12`, while `abc`, an empty text or
    // an absent parameter gives undefined.
    return Object.fromEntries(FLOW_PARAMETERS.map((name) => [name, /^\d+/.exec(query.get(name) ?? '')?.[0]]));
  })[0];
}

/** Keeps the appointment, the client and the request in the address for a reload. */
export function syncFormWizardQuery(flow: FlowState) {
  const { pathname, state } = currentHistory().location;
  // An id that isn't set is written as an empty text, which the digit pattern reads back as
  // undefined after a reload.
  const query = new URLSearchParams(FLOW_PARAMETERS.map((name) => [name, flow[name] ?? '']));
  // The entry's state is passed on because `useWayBack` reads `redirectFrom` from it, and a
  // replace without it would lose the way back.
  currentHistory().replace({ pathname, search: `?${query}` }, state);
}

/** Returns `goBackFromForm`. The path is read at the start, because the history entry of a modal doesn't contain it. */
export function useWayBack() {
  const { state } = useRouterLocation();
  const [redirectFrom] = useState((state as { redirectFrom?: string } | null)?.redirectFrom);
  return () => navigateBack(getSafeRedirectPath(redirectFrom, CONSULTATION_FORM_ROUTES.formTemplates.path));
}

export function handleFormError(error: unknown) {
  const code = formErrorCode(error);
  if (code === FORM_ERROR_CODES.ALREADY_COMPLETED)
    toastService.addErrorToast(__('This form has already been completed.'));
  else if (code === FORM_ERROR_CODES.EXPIRED) toastService.addErrorToast(__('This form has expired.'));
  else reportAndToastError(error);
}

export interface FilledForm extends Omit<Parameters<typeof formAnswersBody>[0], 'versionId'> {
  isDraft: boolean;
}

/** The table is updated only once the service has the answers. */
export async function submitRequestAnswers(
  requestId: string,
  versionId: string,
  filled: FilledForm,
  by: 'team' | 'client' = 'team',
) {
  const { fillConsultationFormRequestPartner, fillConsultationFormRequestClient } = consultationFormsApi;
  // The team and the client send the same body through different calls, and the status update
  // below is the same for both.
  const send = by === 'team' ? fillConsultationFormRequestPartner : fillConsultationFormRequestClient;
  await send(formAnswersBody({ ...filled, versionId }), requestId);
  if (filled.isDraft) formRequestEntityActions.updateStatusToDraft(requestId);
  else formRequestEntityActions.updateStatusToCompleted(requestId);
}
