import { useStore } from 'zustand';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { type Question, questionStore } from './confirm.ts';

const BUTTONS = { acknowledge: 'primary', warning: 'destructive', destructive: 'destructive' } as const;

function AskedQuestion({ question }: { question: Question }) {
  const { title, content, ctaLabel, cancelLabel, hideCancelButton, variant = 'acknowledge' } = question;
  const confirm = async () => {
    await question.onConfirm?.();
    question.answer();
  };
  return (
    <ConfirmationModal
      isOpen={question.isOpen}
      title={title}
      description={content}
      confirmButtonText={ctaLabel}
      confirmButtonVariant={BUTTONS[variant]}
      onConfirm={confirm}
      cancelButtonText={hideCancelButton ? null : cancelLabel}
      onClose={question.dismiss}
    />
  );
}

/** Shows what `confirm` asks. Stands once, in the application's frame. */
export function ConfirmationQuestions() {
  const questions = useStore(questionStore, (state) => state.questions);
  return questions.map((question) => <AskedQuestion key={question.id} question={question} />);
}
