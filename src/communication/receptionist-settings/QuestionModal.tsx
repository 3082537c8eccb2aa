/*
 * Adds or edits one question of the knowledge base in a modal. The part of the address named
 * questionId decides which: a known id edits that entry, "new" starts blank, and "new-2" starts
 * with the suggestion at index 2. Only an existing question gets a stored version that the form
 * can read again.
 */
import { __ } from '#src/communication/texts.ts';
import { RECEPTIONIST_LIMITS } from '#src/communication/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  type KnowledgeQuestion,
  readKnowledgeBase,
  saveQuestion,
  SUGGESTED_FAQ_QUESTIONS,
} from './knowledgeBase.ts';

interface Values {
  question: string;
  answer: string;
}

const Fields = FormBinding.of<Values>();

/** Stands for a question's id in the address. A number after it is the suggestion to begin with. */
export const NEW_QUESTION = 'new';

interface QuestionProps {
  questions: readonly KnowledgeQuestion[];
}

const { QUESTION_LENGTH, ANSWER_LENGTH } = RECEPTIONIST_LIMITS;
/**
 * Both fields are required and differ only in their longest length.
 */
const check = (length: number) => [formValidators.required(), formValidators.maxLength(length)];

async function readQuestion(questionId: string): Promise<Values> {
  const known = (await readKnowledgeBase()).questions.find(({ id }) => id === questionId);
  // Thrown instead of returning empty values, so a question deleted in the meantime can't pass for
  // one whose texts were cleared.
  if (!known) throw GONE;
  return { question: known.question, answer: known.answer };
}

function QuestionForm({ questions, match, closeModal }: QuestionProps & RoutedModalProps) {
  const { questionId = '' } = match.params;
  const known = questions.find(({ id }) => id === questionId);
  // "new-3" gives "3", and plain "new" gives undefined, which becomes index -1 and so no
  // suggestion. An existing id may contain hyphens too; that does no harm, as the known question
  // goes first below.
  const [, suggestion] = questionId.split('-');
  const initialValues: Values = {
    question: known?.question ?? SUGGESTED_FAQ_QUESTIONS[Number(suggestion ?? -1)] ?? '',
    answer: known?.answer ?? '',
  };
  // An id that is neither in the list nor marked as new draws nothing, so a stale address doesn't
  // turn into a form for a new question.
  if (!known && !questionId.startsWith(NEW_QUESTION)) return null;

  async function save(values: Values) {
    // For a new question the id is undefined; the same mutation serves both cases. closeModal
    // waits for the save to resolve.
    await withOutcome(saveQuestion({ id: known?.id, ...values }), {
      done: known ? __('Question updated') : __('Question added'),
    });
    closeModal();
  }
  return (
    <FormBinding
      initialValues={initialValues}
      stored={known && { read: () => readQuestion(known.id), tables: ['knowledgeQuestions'] }}
      onSubmit={save}
    >
      <SettingsModalForm
        title={known ? __('Edit question') : __('New question')}
        isEdit={Boolean(known)}
        width="medium"
        onClose={() => closeModal()}
      >
        <Fields.TextField
          name="question"
          label={__('Question')}
          description={__('Write it the way clients would ask it.')}
          validate={check(QUESTION_LENGTH)}
        />
        <Fields.TextArea
          name="answer"
          label={__('Answer')}
          description={__('DI Vezavoriz will say this word for word.')}
          rows={5}
          validate={check(ANSWER_LENGTH)}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}

export const QuestionModal = createModalRoute<QuestionProps>(QuestionForm, 'question', 'questionId');
