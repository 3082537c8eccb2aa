/*
 * Lets somebody page through a form's sections and fill them in without submitting. Two pieces of
 * state are kept apart: the page number lives in FormPreview, the answers in TriedQuestions, whose
 * key is made from the questions' ids and types. Moving between pages therefore keeps the answers,
 * while adding, removing, reordering or retyping a question remounts TriedQuestions and starts
 * useAnswers afresh.
 */
import { useState } from 'react';
import { questionsOf } from '#src/clients/form-filling/answerRules.ts';
import type { FormSection } from '#src/clients/form-filling/formQuestions.ts';
import { QuestionForm } from '#src/clients/form-filling/QuestionForm.tsx';
import { useAnswers } from '#src/clients/form-filling/useAnswers.ts';
import { fieldColumn, wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { SignatureIcon } from '#src/design-icons/SignatureIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

export interface PreviewedForm {
  name: string;
  sections: readonly FormSection[];
  signatureRequired: boolean;
}

function TriedQuestions({
  sections,
  shown,
}: {
  sections: readonly FormSection[];
  shown: readonly FormSection[];
}) {
  // The answers are set up from all sections although only the shown ones are drawn, so one
  // useAnswers state spans the pages.
  return <QuestionForm sections={shown} answers={useAnswers(sections)} />;
}

interface FormPreviewProps {
  form: PreviewedForm;
  /** All sections in one column, without arrows. */
  isWhole?: boolean;
}

/** A form to try out, a section at a time. Nothing is sent. It follows a form that is being edited. */
export function FormPreview({
  form: { name, sections, signatureRequired },
  isWhole = false,
}: FormPreviewProps) {
  const last = sections.length - 1;
  const [chosenPage, setPage] = useState(0);
  // The choice is clamped on each render because sections can disappear while the form is edited:
  // with index 3 chosen and two sections left, last is 1 and page becomes 1. A whole form counts
  // as being on its last page, which hides Next and lets the signature note appear.
  const page = isWhole ? last : Math.min(chosenPage, last);
  const hasNext = page < last;
  // A question that changes its kind starts without an answer.
  const questions = questionsOf(sections).map(({ id, type }) => `${id} ${type}`);
  return (
    <div className={fieldColumn}>
      <div>
        <Text font="header-m-semibold" overflow="break">
          {name}
        </Text>
        {!isWhole && (
          <Text color="neutralFaded">
            {__('Section %{number} of %{count}', { number: page + 1, count: sections.length })}
          </Text>
        )}
      </div>
      <TriedQuestions
        key={String(questions)}
        sections={sections}
        shown={isWhole ? sections : sections.slice(page, page + 1)}
      />
      {signatureRequired && !hasNext && (
        <Callout icon={SignatureIcon} description={__('The client signs here.')} />
      )}
      <div className={wrappingRow}>
        {!isWhole && page > 0 && (
          <Button
            variant="secondary"
            size="l"
            qaType="cf-preview-nav-prev"
            onAction={() => setPage(page - 1)}
          >
            {__('Previous')}
          </Button>
        )}
        {hasNext && (
          <Button size="l" qaType="cf-preview-nav-next" onAction={() => setPage(page + 1)}>
            {__('Next')}
          </Button>
        )}
      </div>
    </div>
  );
}
