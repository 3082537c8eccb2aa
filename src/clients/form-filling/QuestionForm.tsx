/*
 * Lays out a form as sections, each with a heading and its questions in order. A question that can
 * be answered becomes a QuestionField, and any other is shown as plain text. The answers store is
 * only passed through, so the layout itself doesn't depend on what is entered. showQuestion works
 * on the finished page and finds a question by the attribute that QuestionField sets.
 */
import { memo } from 'react';
import { fieldColumn, tightColumn } from '#src/clients/shared/clientLayout.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { isAnswerableType, type Question } from './formQuestions.ts';
import type { FormSection } from './formQuestions.ts';
import { QuestionField } from './QuestionField.tsx';
import type { AnswersStore } from './useAnswers.ts';

export const sectionColumn = css({
  display: 'flex',
  flexDirection: 'column',
  gap: '500',
  paddingBlock: '[16px 48px]',
});

export const SectionHeading = ({ name, description }: { name: string; description?: string }) => (
  <div className={tightColumn}>
    <Text as="h2" font="header-s-semibold" overflow="break">
      <bdi>{name}</bdi>
    </Text>
    {description && (
      <Text color="neutralFaded" preWrap overflow="break">
        <bdi>{description}</bdi>
      </Text>
    )}
  </div>
);

export const InformationText = ({ question }: { question: Question }) => (
  <Text as="p" preWrap overflow="break" qaType={`no-answer-${question.position}`}>
    <bdi>{question.label}</bdi>
  </Text>
);

interface FormQuestionProps {
  question: Question;
  answers: AnswersStore;
}

/** The field for a question, or the text of one that only informs. */
export const FormQuestion = ({ question, answers }: FormQuestionProps) =>
  isAnswerableType(question.type) ? (
    <QuestionField question={question} answers={answers} />
  ) : (
    <InformationText question={question} />
  );

interface QuestionFormProps {
  sections: readonly FormSection[];
  answers: AnswersStore;
}

/** A form's sections with a field for each question. */
export const QuestionForm = memo(function QuestionForm({ sections, answers }: QuestionFormProps) {
  // Thanks to memo this runs again only if the sections or the store are different objects.
  // Callers should keep the same sections array between renders, or every keystroke that renders
  // the parent also renders the whole form.
  return sections.map((section) => (
    <section key={section.id} className={fieldColumn}>
      <SectionHeading {...section} />
      {section.questions.map((question) => (
        <FormQuestion key={question.id} question={question} answers={answers} />
      ))}
    </section>
  ));
});

/**
 * Nothing happens for a name that has no field on the page, such as that of an informing text.
 */
export function showQuestion(name: string) {
  // The escaping keeps quotes or backslashes in a name from ending the selector early, which would
  // make querySelector throw.
  const place = document.querySelector(`[data-qa="question-${CSS.escape(name)}"]`);
  // Focusing would normally scroll too. That is switched off, so only the next line sets the
  // position, with the margin that the field reserves above itself.
  place?.querySelector<HTMLElement>('input, select, textarea, button')?.focus({ preventScroll: true });
  place?.scrollIntoView({ block: 'start' });
}
