import { useState } from 'react';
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

/** A form to try out, a section at a time. Nothing is sent. */
export function FormPreview({ form: { name, sections, signatureRequired } }: { form: PreviewedForm }) {
  const [page, setPage] = useState(0);
  const answers = useAnswers(sections);
  const hasNext = page < sections.length - 1;
  return (
    <div className={fieldColumn}>
      <div>
        <Text font="header-m-semibold" overflow="break">
          {name}
        </Text>
        <Text color="neutralFaded">
          {__('Section %{number} of %{count}', { number: page + 1, count: sections.length })}
        </Text>
      </div>
      <QuestionForm sections={sections.slice(page, page + 1)} answers={answers} />
      {signatureRequired && !hasNext && (
        <Callout icon={SignatureIcon} description={__('The client signs here.')} />
      )}
      <div className={wrappingRow}>
        {page > 0 && (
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
