import { useStore } from 'zustand';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { questionStore } from '#src/shared-ui/confirm/confirm.ts';

const ConfirmationQuestions = loadableWithRetry(async () => {
  const { ConfirmationQuestions: View } = await import('#src/shared-ui/confirm/ConfirmationQuestions.tsx');
  return { default: View };
});

/** Shows what `confirm` asks, from the first question on. */
export const Questions = () =>
  useStore(questionStore, ({ questions }) => questions.length > 0) && <ConfirmationQuestions />;
