import { useLayoutEffect, useRef, useState } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { countWaysBack } from '#src/core/routing/navigation.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { UnsavedChangesPrompt, type UnsavedChangesPromptProps } from './UnsavedChangesPrompt.tsx';

interface UnsavedFormPromptProps extends Pick<UnsavedChangesPromptProps, 'asksToContinue'> {
  isDeleting?: boolean;
  /** Addresses with this beginning don't need a question; by default, those below the one where the form opened. */
  basePath?: string;
}

/** Asks before changes in the nearest form are lost. Navigation while it is saving or deleting is allowed. */
export function UnsavedFormPrompt({ isDeleting = false, basePath, asksToContinue }: UnsavedFormPromptProps) {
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
      asksToContinue={asksToContinue}
      promptWhen={dirty}
      basePath={basePath ?? ownPath}
      intentionalNavigationRef={isFinished}
    />
  );
}
