import type { ReactNode } from 'react';
import { createStore } from 'zustand/vanilla';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { generateId } from '#src/core/values/generateId.ts';

export interface Confirmation {
  title: string;
  content?: ReactNode;
  /** Shown below the text: something to look at or choose. */
  details?: ReactNode;
  /** The label of the confirm button. */
  ctaLabel?: ReactNode;
  cancelLabel?: ReactNode;
  /** An alternative action, for the button with `cancelLabel`. It also dismisses the question. */
  onCancel?: () => unknown;
  hideCancelButton?: boolean;
  variant?: 'acknowledge' | 'warning' | 'destructive';
  /** The dialog stays open until this is done. If it fails, the question remains. */
  onConfirm?: () => unknown;
  /** False also closes the drawer in which the question was asked, if the question is dismissed. */
  skipBack?: boolean;
}

export interface Question extends Confirmation {
  id: string;
  isOpen: boolean;
  answer: () => void;
  dismiss: () => void;
}

/** The newest question comes last. */
export const questionStore = createStore<{ questions: readonly Question[] }>(() => ({ questions: [] }));

const DISMISSED = new Error('Dismissed');
/** Whether a promise was rejected because the person dismissed a question. */
export const isDismissal = (error: unknown) => error === DISMISSED;

function ask(question: Question) {
  // Removes answered questions, which have left the screen by now.
  questionStore.setState(({ questions }) => ({
    questions: [...questions.filter(({ isOpen }) => isOpen), question],
  }));
}

const close = (id: string) =>
  questionStore.setState(({ questions }) => ({
    questions: questions.map((question) => (question.id === id ? { ...question, isOpen: false } : question)),
  }));

/** Asks for confirmation before an action. Resolves once the action is done, rejects when the question is dismissed. */
export function confirm({ skipBack = true, ...confirmation }: Confirmation): Promise<void> {
  const id = generateId();
  const answered = new Promise<void>((resolve, reject) => {
    const answer = () => {
      close(id);
      resolve();
    };
    const dismiss = () => {
      close(id);
      reject(DISMISSED);
      if (!skipBack) navigateBack();
    };
    ask({ ...confirmation, id, isOpen: true, answer, dismiss });
  });
  // Most callers only give `onConfirm` and have nothing to do when it is dismissed.
  answered.catch(() => {});
  return answered;
}

/** For questions that can't be shown: they count as dismissed. */
export function dismissQuestions() {
  for (const { isOpen, dismiss } of questionStore.getState().questions) if (isOpen) dismiss();
  questionStore.setState({ questions: [] });
}

onDataReset(() => questionStore.setState({ questions: [] }));
