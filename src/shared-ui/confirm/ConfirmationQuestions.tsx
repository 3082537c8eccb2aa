/*
 * Draws a dialog for each question in `questionStore` and turns its buttons into the question's
 * `answer` or `dismiss`. Confirming runs the question's action first and answers only if that
 * succeeds. Until then a ref blocks every way of dismissing, including the withdrawal that follows
 * a change of path.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'zustand';
import { isGoingBack } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { type Question, questionStore } from './confirm.ts';

const BUTTONS = { acknowledge: 'primary', warning: 'destructive', destructive: 'destructive' } as const;

/** A question disappears with the page or drawer that asked it. */
function useWithdrawal(withdraw: () => void) {
  const path = useLocationValue(({ pathname }) => pathname);
  // Only the values of the first render are kept: the path on which the question was asked, and
  // whether a step back was still under way.
  const asked = useRef({ path, isArriving: isGoingBack() });
  // Lets the effect call the newest `withdraw` while it depends on the path alone.
  const leave = useEffectEvent(withdraw);
  useEffect(() => {
    if (path === asked.current.path) return;
    // A question asked during a step back sees the path change once just by arriving. Asked on
    // `/a/edit` on the way to `/a`, it adopts `/a` as its page, and a later change to `/b`
    // withdraws it.
    if (asked.current.isArriving) asked.current = { path, isArriving: false };
    else leave();
  }, [path]);
}

function AskedQuestion({ question }: { question: Question }) {
  const {
    title,
    content,
    details,
    ctaLabel,
    cancelLabel,
    hideCancelButton,
    onCancel,
    variant = 'acknowledge',
  } = question;
  // Once the action is running, the question can't be dismissed.
  const isConfirmed = useRef(false);
  const dismiss = () => isConfirmed.current || question.dismiss();
  useWithdrawal(dismiss);
  const cancel = () => {
    if (isConfirmed.current) return;
    question.dismiss();
    onCancel?.();
  };
  const confirm = async () => {
    // A ref works at once, where state would wait for the next render and let a quick second press
    // through to `dismiss`.
    isConfirmed.current = true;
    try {
      // If this fails, `answer` is skipped, so the question stays open and can be confirmed again
      // or dismissed.
      await question.onConfirm?.();
      question.answer();
    } finally {
      isConfirmed.current = false;
    }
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
      onCancel={onCancel && cancel}
      onClose={dismiss}
    >
      {details}
    </ConfirmationModal>
  );
}

/** Shows the questions of `confirm`. Mounted once, in the application's frame. */
export function ConfirmationQuestions() {
  const questions = useStore(questionStore, (state) => state.questions);
  // The id as key gives each question its own refs, so a running action never blocks the dismissal
  // of another question.
  return questions.map((question) => <AskedQuestion key={question.id} question={question} />);
}
