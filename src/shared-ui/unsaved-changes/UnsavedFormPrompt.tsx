import { useLayoutEffect, useRef, useState } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { countWaysBack } from '#src/core/routing/navigation.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { UnsavedChangesPrompt } from './UnsavedChangesPrompt.tsx';

interface UnsavedFormPromptProps {
  isDeleting?: boolean;
  /** Moves to addresses that begin with it pass; by default those below the one at which the form has opened. */
  basePath?: string;
}

/** Asks before the nearest form's changes are lost. A way out that is taken while it saves or deletes passes. */
export function UnsavedFormPrompt({ isDeleting = false, basePath }: UnsavedFormPromptProps) {
  const { dirty, isSubmitting } = FormBinding.useFormContext();
  const [ownPath] = useState(() => currentHistory().location.pathname);
  const isFinished = useRef(false);
  // Saving and deleting close the modal themselves, and the browser takes a moment to go back.
  useLayoutEffect(() => {
    if (!isSubmitting && !isDeleting) return undefined;
    const waysBack = countWaysBack();
    isFinished.current = true;
    return () => {
      isFinished.current = countWaysBack() > waysBack;
    };
  }, [isSubmitting, isDeleting]);
  return (
    <UnsavedChangesPrompt
      promptWhen={dirty}
      basePath={basePath ?? ownPath}
      intentionalNavigationRef={isFinished}
    />
  );
}
