import { useEffect } from 'react';
import { useStore } from 'zustand';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { isOffline } from '#src/core/rest/offline.ts';
import { dismissQuestions, questionStore } from '#src/shared-ui/confirm/confirm.ts';

// Loaded early, because one question is whether to reload a page whose files a release has removed.
const ConfirmationQuestions = loadableWithRetry(
  async () => {
    const { ConfirmationQuestions: View } = await import('#src/shared-ui/confirm/ConfirmationQuestions.tsx');
    return { default: View };
  },
  { isOpenedNext: true },
);

function prepare() {
  if (!isOffline()) void ConfirmationQuestions.preload();
}

/** Shows the questions of `confirm`. Its code loads with the first one. */
export function Questions() {
  const isAsked = useStore(questionStore, ({ questions }) => questions.length > 0);
  // Loads the code early, so that questions can appear even without a connection.
  useEffect(() => {
    window.addEventListener('pointerdown', prepare);
    window.addEventListener('keydown', prepare);
    return () => {
      window.removeEventListener('pointerdown', prepare);
      window.removeEventListener('keydown', prepare);
    };
  }, []);
  return (
    isAsked && (
      <AsideBoundary onFailure={dismissQuestions}>
        <ConfirmationQuestions />
      </AsideBoundary>
    )
  );
}
