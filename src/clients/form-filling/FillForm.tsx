/*
 * Lets a client or a team member fill in a form, sign it, and either save a draft or complete it.
 * Answers live in their own store and the signature in component state, while one dirty flag
 * covers both and decides whether there is work to keep or to warn about. Sending validates first,
 * then checks the signature and the unanswered questions if the form is to be completed, and
 * finally hands the result to the caller. After a failure the entries stay and can be sent again.
 */
import { type ReactNode, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { AddSignatureModal } from '#src/clients/shared/AddSignatureModal.ts';
import type { AddSignatureProps, Signature } from '#src/clients/shared/Signature.ts';
import { SignedBy } from '#src/clients/shared/SignatureDisplay.tsx';
import { __, n__ } from '#src/clients/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { SignatureIcon } from '#src/design-icons/SignatureIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { useKeptWork } from '#src/shared-ui/forms/useUnfinished.ts';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import {
  answersFromSectionValues,
  givenAnswer,
  questionsOf,
  validateAnswers,
  withPrefilledAnswers,
} from './answerRules.ts';
import { type FilledForm, handleFormError } from './formFlow.ts';
import type { FormSection, Question } from './formQuestions.ts';
import { FormScreen } from './FormScreen.tsx';
import { QuestionForm, SectionHeading, showQuestion } from './QuestionForm.tsx';
import { useAnswers } from './useAnswers.ts';
import { useClientWork } from './useClientWork.ts';

interface FillFormProps {
  form: {
    name: string;
    sections: readonly FormSection[];
    signatureRequired: boolean;
    signatures?: readonly Signature[];
  };
  client: CustomerV2 | undefined;
  /** A draft keeps exactly what was entered, even if that is nothing. */
  isPrefilled?: boolean;
  /** Without drafts, and without a way to leave the form. */
  isClientMode?: boolean;
  /** For a client on their own device, who has no session. */
  link?: { formId: string; country: string; uploadSignature: AddSignatureProps['upload'] };
  /** When it fails, everything stays on screen. */
  onSend: (filled: FilledForm) => Promise<unknown>;
  onSent: () => void;
  /** While it is false, the answers are kept. */
  isOpen?: boolean;
  onClose?: () => void;
  headerAction?: ReactNode;
}

/**
 * The title counts all open questions, but the text lists no more than eight: with 11 open, it
 * says 11 and shows the first 8 labels. Declining rejects the promise, which becomes `false` here;
 * otherwise it would end up in the error handling of `send`.
 */
const askAboutUnanswered = (questions: readonly Question[]) =>
  confirm({
    title: n__(
      '%{count} question hasn’t been answered',
      '%{count} questions haven’t been answered',
      questions.length,
    ),
    content: (
      <Text as="span" preWrap>
        {questions
          .slice(0, 8)
          .map(({ label }) => label)
          .join('\n')}
      </Text>
    ),
    ctaLabel: __('Complete anyway'),
    cancelLabel: __('Go back'),
  }).then(
    () => true,
    () => false,
  );

export function FillForm({
  form,
  client,
  isPrefilled = true,
  isClientMode = false,
  link,
  onSend,
  onSent,
  ...screen
}: FillFormProps) {
  // Worked out once, when the form mounts. A client or form that is read again later doesn't
  // overwrite what has been entered. Passing no client is how a draft goes without prefilled
  // answers.
  const [sections] = useState(() => withPrefilledAnswers(form.sections, isPrefilled ? client : undefined));
  const answers = useAnswers(sections, link?.country);
  const isDirty = useStore(answers, (state) => state.isDirty);
  const [signature, setSignature] = useState(form.signatures?.[0]);
  const [isSignatureMissed, setSignatureMissed] = useState(false);
  // Gives `undefined` as long as nothing was changed, so prefilled answers alone don't count as
  // work to keep.
  const readEntered = () => (isDirty ? { values: answers.getState().values, signature } : undefined);
  function restore(mine: NonNullable<ReturnType<typeof readEntered>>) {
    // Marks the answers as changed again, because restored work is still unsent and has to be kept
    // and warned about like before.
    answers.setState({ values: mine.values, isDirty: true });
    setSignature(mine.signature);
  }
  useKeptWork(`answers to ${form.name}`, readEntered, restore);
  useClientWork(readEntered, restore, link?.formId);
  const [sending, setSending] = useState<'draft' | 'all'>();
  // A ref and not state, since it has to hold at once, before the next render, and changing it
  // needs no render.
  const isSent = useRef(false);

  async function mayComplete(questions: readonly Question[]) {
    // The signature comes before the question about open answers, so nobody agrees to complete a
    // form that then turns out to be unsigned.
    if (form.signatureRequired && !signature) {
      setSignatureMissed(true);
      showQuestion('signature');
      return false;
    }
    const { values } = answers.getState();
    const open = questions.filter((question) => givenAnswer(question, values[question.name]) === '');
    // Either `true` or the promise of the user's choice; the async function resolves both to a
    // boolean.
    return !open.length || askAboutUnanswered(open);
  }

  async function send(isDraft: boolean) {
    // Ignores a second press while sending, and also after success, when `sending` is already
    // reset but the form may still be on screen.
    if (sending || isSent.current) return;
    const questions = questionsOf(sections);
    const { values } = answers.getState();
    const errors = validateAnswers(questions, values, { isDraft });
    // Set even when there are no errors, which clears those of the attempt before.
    answers.setState({ errors });
    // Goes by the order of the questions and not of the errors, so the first wrong one on the form
    // is shown.
    const wrong = questions.find(({ name }) => errors[name]);
    if (wrong) return showQuestion(wrong.name);
    setSending(isDraft ? 'draft' : 'all');
    try {
      // Drafts skip this check and may lack a signature or answers. Returning here still runs
      // `finally`, so the buttons work again after "Go back".
      if (!isDraft && !(await mayComplete(questions))) return;
      const formValues = Object.fromEntries(
        answersFromSectionValues([values], sections).map(({ questionId, value }) => [questionId, value]),
      );
      await onSend({ formValues, isDraft, signaturesArray: signature && [signature] });
      // Has to come before `onSent`, which may navigate away: the prompt about unsaved changes
      // gets this ref to tell an intended departure from an accidental one, while `isDirty` is
      // still true.
      isSent.current = true;
      if (!isClientMode) toastService.addSuccessToast(isDraft ? __('Draft saved') : __('Form completed'));
      onSent();
    } catch (error) {
      handleFormError(error);
    } finally {
      setSending(undefined);
    }
  }

  function takeSignature(given: Signature) {
    setSignature(given);
    // The signature isn't part of the answers store, so the flag is set by hand. Otherwise a form
    // that was merely signed would count as unchanged.
    answers.setState({ isDirty: true });
  }

  const buttons = (
    <>
      {!isClientMode && (
        <Button variant="secondary" size="l" isPending={sending === 'draft'} onAction={() => void send(true)}>
          {__('Save draft')}
        </Button>
      )}
      <Button size="l" isPending={sending === 'all'} onAction={() => void send(false)}>
        {__('Complete')}
      </Button>
    </>
  );
  return (
    <>
      <FormScreen title={form.name} buttons={buttons} {...screen}>
        <Text color="neutralFaded">
          {client
            ? __('For %{name}. Questions marked with * are required.', { name: clientName(client) })
            : __('Questions marked with * are required.')}
        </Text>
        <QuestionForm sections={sections} answers={answers} />
        {form.signatureRequired && (
          <section className={fieldColumn} data-qa="question-signature">
            <SectionHeading
              name={__('Signature')}
              description={__('By signing, you confirm that the answers above are correct.')}
            />
            {signature && <SignedBy signature={signature} />}
            {isSignatureMissed && !signature && (
              <Callout role="alert" variant="error" description={__('This form needs a signature.')} />
            )}
            <div>
              <Button
                variant="secondary"
                icon={SignatureIcon}
                iconPosition="left"
                onAction={() => AddSignatureModal.navigateTo()}
              >
                {signature ? __('Sign again') : __('Add signature')}
              </Button>
            </div>
          </section>
        )}
        <AddSignatureModal.Route
          defaultName={client?.name}
          upload={link?.uploadSignature}
          onSigned={takeSignature}
        />
      </FormScreen>
      {!isClientMode && <UnsavedChangesPrompt promptWhen={isDirty} intentionalNavigationRef={isSent} />}
    </>
  );
}
