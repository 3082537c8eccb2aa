/*
 * Shows one form to a client who has its id and token, and sends the answers back with the same
 * key. The response is put into tables of its own, from which the request and the salon are read,
 * and the shared store isn't changed. The request's status and version then decide between the
 * code prompt, a closing message and the form itself. Unlike the team's pages, none of these
 * screens has a way to close it.
 */
import { useState } from 'react';
import { linkedWork } from '#src/accounts/pin-switching/clientWork.ts';
import { consultationFormRequestSelectors } from '#src/clients/shared/consultationFormRequestSelectors.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { uploadSignatureFile } from '#src/clients/signatures/signatureFiles.ts';
import { __ } from '#src/clients/texts.ts';
import { FORM_ERROR_CODES } from '#src/clients/wire.ts';
import { Provider } from '#src/core/entities/Provider.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { applyDocuments } from '#src/core/store/orm.ts';
import { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { FillForm } from './FillForm.tsx';
import { DraftLock } from './DraftLock.tsx';
import { formAnswersBody, formErrorCode, isOpenRequest } from './formRequests.ts';
import { FormScreen, FormScreenWaiting } from './FormScreen.tsx';

/** The form behind the link in a mail, on the client's own device. The key opens it, and nothing else. */
export function LinkedForm({ formId, token }: { formId: string; token: string }) {
  // Somebody else may be signed in here, and their tables contain another business.
  const link = { formId, token, updateStore: false };
  // The loaded request isn't read again after sending and still looks open, so this flag is what
  // brings up the thank-you screen.
  const [isSent, setSent] = useState(false);
  const { data, ...reading } = useLoadOnMount(async () => {
    const { body } = await consultationFormsApi.readClientForm(link);
    // Starts from empty tables, so they contain nothing but this response.
    const orm = applyDocuments({}, [body]);
    const { getConsultationFormsRequestWithSections: find } = consultationFormRequestSelectors;
    // The selector expects a whole state. It gets a shallow copy with only the tables replaced,
    // and the real store stays as it is.
    return {
      request: find({ ...store.getState(), orm }, formId)!,
      salon: new Session(orm).first(Provider)!,
    };
  });
  if (!data) return <FormScreenWaiting {...reading} />;

  const { request, salon } = data;
  const { versionId, status } = request;
  const { name } = salon;
  // A draft without a version is still locked. This has to come before the next check, which would
  // take the missing version for a finished form and thank the client. Opening the lock reads the
  // form again.
  if (status === 'draft' && !versionId)
    return <DraftLock link={link} salonName={name} onOpen={reading.retry} />;
  if (isSent || !isOpenRequest(request) || !versionId) {
    // Sending in this session counts for more than the loaded status, so somebody who has just
    // sent the form never sees the notice about expiry.
    const hasExpired = !isSent && status === 'expired';
    return (
      <FormScreen title={request.name || __('Form')}>
        <EmptyState
          isWhole
          about={hasExpired ? 'documents' : 'done'}
          header={hasExpired ? __('This form has expired.') : __('Thank you')}
          description={
            hasExpired
              ? __('Please contact %{name} if you still want to send it.', { name })
              : __('%{name} has received your answers.', { name })
          }
        />
      </FormScreen>
    );
  }
  // Bound to the link, so the upload of a signature is also requested with the form's id and
  // token.
  const presign = () => consultationFormsApi.presignClientSignature(link);
  return (
    <FillForm
      isClientMode
      form={request}
      client={undefined}
      link={{
        formId,
        country: salon.countryCode,
        uploadSignature: (file) => uploadSignatureFile(file, presign),
      }}
      onSend={(filled) =>
        consultationFormsApi
          .sendClientForm(formAnswersBody({ ...filled, versionId }), link)
          .catch((error: unknown) => {
            // The team has saved answers in the meantime. What was entered here is there again after the code.
            if (formErrorCode(error) === FORM_ERROR_CODES.CODE_NEEDED) window.location.reload();
            // Passed on in every case, so that FillForm learns that sending failed and the answers
            // don't count as sent.
            throw error;
          })
      }
      onSent={() => {
        linkedWork.forget();
        setSent(true);
      }}
    />
  );
}
