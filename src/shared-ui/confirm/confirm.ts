import type { ReactNode } from 'react';
import { createStore } from 'zustand/vanilla';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { generateId } from '#src/core/values/generateId.ts';

export interface Confirmation {
  title: string;
  content?: ReactNode;
  /** Below the words: what is to be seen or chosen. */
  details?: ReactNode;
  /** What the button says that does it. */
  ctaLabel?: ReactNode;
  cancelLabel?: ReactNode;
  /** Another way out, which the button with that label offers. The question is dismissed all the same. */
  onCancel?: () => unknown;
  hideCancelButton?: boolean;
  variant?: 'acknowledge' | 'warning' | 'destructive';
  /** The dialog waits for it. If it fails, the question stays. */
  onConfirm?: () => unknown;
  /** False also leaves the drawer in which the question was asked when it is dismissed. */
  skipBack?: boolean;
}

export interface Question extends Confirmation {
  id: string;
  isOpen: boolean;
  answer: () => void;
  dismiss: () => void;
}

/** The latest question last. */
export const questionStore = createStore<{ questions: readonly Question[] }>(() => ({ questions: [] }));

function ask(question: Question) {
  // Answered ones have left the screen by now.
  questionStore.setState(({ questions }) => ({
    questions: [...questions.filter(({ isOpen }) => isOpen), question],
  }));
}

const close = (id: string) =>
  questionStore.setState(({ questions }) => ({
    questions: questions.map((question) => (question.id === id ? { ...question, isOpen: false } : question)),
  }));

/** Asks before something happens. Resolves once that is done, rejects when the person would rather not. */
export function confirm({ skipBack = true, ...confirmation }: Confirmation): Promise<void> {
  const id = generateId();
  const answered = new Promise<void>((resolve, reject) => {
    const answer = () => {
      close(id);
      resolve();
    };
    const dismiss = () => {
      close(id);
      reject(new Error('Dismissed'));
      if (!skipBack) navigateBack();
    };
    ask({ ...confirmation, id, isOpen: true, answer, dismiss });
  });
  // Most callers only give `onConfirm` and have nothing to do when it is dismissed.
  answered.catch(() => {});
  return answered;
}

/** For questions that can't be shown: nobody has said yes. */
export function dismissQuestions() {
  for (const { isOpen, dismiss } of questionStore.getState().questions) if (isOpen) dismiss();
  questionStore.setState({ questions: [] });
}

onDataReset(() => questionStore.setState({ questions: [] }));
