/*
 * Renders predefined questions as working form fields, with answers that live only in this
 * component's `useAnswers`.
 */
import { FormQuestion } from '#src/clients/form-filling/QuestionForm.tsx';
import { useAnswers } from '#src/clients/form-filling/useAnswers.ts';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { builderQuestionsToFields, type NewQuestion } from './builderState.ts';

/** Ready-made questions to try out before they are in the form. Nothing is kept. */
export function PredefinedQuestionsPreview({ questions }: { questions: readonly NewQuestion[] }) {
  // These questions are not in a form yet, so their predefined key serves as the id. Each needs
  // one of its own, as it is the React key too.
  const fields = builderQuestionsToFields(
    questions.map((question) => ({ ...question, id: question.predefinedQuestionKey! })),
  );
  // `useAnswers` expects sections, so the fields are wrapped in one that is never displayed.
  const answers = useAnswers([{ id: 'tried', name: '', description: '', position: 0, questions: fields }]);
  return (
    <div className={fieldColumn}>
      {fields.map((question) => (
        <div key={question.id} data-qa="cf-predefined-question-preview">
          <FormQuestion question={question} answers={answers} />
        </div>
      ))}
    </div>
  );
}
