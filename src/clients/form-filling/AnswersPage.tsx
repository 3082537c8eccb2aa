/*
 * Shows the answers given in one form request, with its signatures, and prints them. The id in the
 * address decides which request is read, and a waiting screen stays until both the answers and the
 * signature images have finished loading. A short list of facts about the client and the
 * completion is built once and serves the page's heading as well as the printout. Questions that
 * take an answer appear as label and value, the others as information text.
 */
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { REQUEST_STATUS_TAGS } from '#src/clients/shared/FormRequestRow.tsx';
import { SignedBy, useSignatureImagesLoading } from '#src/clients/shared/SignatureDisplay.tsx';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Printer } from '#src/core/phone/printer.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { PrinterIcon } from '#src/design-icons/PrinterIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { handleFormError, useWayBack } from './formFlow.ts';
import { isAnswerableType, isUnanswered } from './formQuestions.ts';
import { FormScreen, FormScreenWaiting } from './FormScreen.tsx';
import { printedAnswers, shownAnswer } from './printedAnswers.ts';
import { InformationText, SectionHeading } from './QuestionForm.tsx';
import { useRequest } from './useRequest.ts';

export default function AnswersPage() {
  const { id = '' } = useRouteParams();
  // The key mounts the page afresh for another id, so no component state carries over from the
  // request shown before.
  return <Answers key={id} id={id} />;
}

function Answers({ id }: { id: string }) {
  const goBackFromForm = useWayBack();
  const { day } = useBusinessFormats();
  const isMobile = useIsMobile();
  const { data, ...reading } = useRequest(id, consultationFormsApi.readConsultationFormRequestAnswersV2);
  // Called before the early return, with an empty list while there is no data, because React needs
  // the same hooks in each render. The loading state of the request goes in as well, so that one
  // flag covers both waits.
  const isLoading = useSignatureImagesLoading(data?.request.signatures ?? [], reading.loading);
  if (!data || isLoading) return <FormScreenWaiting {...reading} onClose={goBackFromForm} />;

  const { request, client } = data;
  const { completedOnUtc, completedBy, unconfirmedEmail } = request;
  // The unconfirmed address stands in the sentence only if no name of who completed it is known;
  // without either, the text says "by the client".
  const name = completedBy ?? unconfirmedEmail;
  // Stays empty for a request without a completion time. `completion` is still worded then, with
  // an empty date, but the facts below don't use it.
  const date = completedOnUtc && day(completedOnUtc);
  const completion = name
    ? __('Completed on %{date} by %{name}', { date: date ?? '', name })
    : __('Completed on %{date} by the client', { date: date ?? '' });
  // The first entry becomes the heading and the others the lines under it, so the order matters. A
  // completed request with just an unconfirmed email gives three: the client, "Completed on … by"
  // that email, and the note that it isn't confirmed. Without a completion date, the label of the
  // request's status takes the second place.
  const facts = [
    client ? clientName(client) : __('Walk-In'),
    date ? completion : REQUEST_STATUS_TAGS[request.status]().children,
    ...(unconfirmedEmail ? [__('Email not confirmed yet')] : []),
  ];
  // Printing gets the same facts as the screen. The promise isn't awaited, so the catch is what
  // brings a failed print to the user's notice.
  const print = () => void Printer.printHtml({ html: printedAnswers(request, facts) }).catch(handleFormError);

  return (
    <FormScreen
      title={request.name}
      onClose={goBackFromForm}
      headerAction={
        <Button
          variant="secondary"
          icon={PrinterIcon}
          iconPosition="left"
          isLabelHidden={isMobile}
          onAction={print}
        >
          {__('Print')}
        </Button>
      }
    >
      <div>
        <Text font="header-m-semibold" overflow="break">
          {facts[0]}
        </Text>
        {facts.slice(1).map((fact) => (
          <Text key={fact} color="neutralFaded" overflow="break">
            {fact}
          </Text>
        ))}
      </div>
      {request.sections.map((section) => (
        <section key={section.id} className={fieldColumn}>
          <SectionHeading {...section} />
          {section.questions.map((question) =>
            isAnswerableType(question.type) ? (
              <dl key={question.id} data-qa="answer">
                <Text as="dt" font="body-s-semibold" overflow="break">
                  <bdi>{question.label}</bdi>
                </Text>
                <Text
                  as="dd"
                  preWrap
                  overflow="break"
                  color={isUnanswered(question.value) ? 'neutralFaded' : undefined}
                >
                  <bdi>{shownAnswer(question)}</bdi>
                </Text>
              </dl>
            ) : (
              <InformationText key={question.id} question={question} />
            ),
          )}
        </section>
      ))}
      {(request.signatures.length > 0 || request.formSignedUsingLegacySignature) && (
        <section className={fieldColumn}>
          <SectionHeading name={__('Signature')} />
          {request.signatures.map((signature) => (
            <SignedBy key={signature.id} signature={signature} />
          ))}
          {request.formSignedUsingLegacySignature && (
            <Text>{__('Signed by the client. The signature image wasn’t saved.')}</Text>
          )}
        </section>
      )}
    </FormScreen>
  );
}
