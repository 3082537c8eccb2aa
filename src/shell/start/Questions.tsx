import { useStore } from 'zustand';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { dismissQuestions, questionStore } from '#src/shared-ui/confirm/confirm.ts';

const ConfirmationQuestions = loadableWithRetry(async () => {
  const { ConfirmationQuestions: View } = await import('#src/shared-ui/confirm/ConfirmationQuestions.tsx');
  return { default: View };
});

/** Shows what `confirm` asks, from the first question on. */
export const Questions = () =>
  useStore(questionStore, ({ questions }) => questions.length > 0) && (
    <AsideBoundary onFailure={dismissQuestions}>
      <ConfirmationQuestions />
    </AsideBoundary>
  );
