import { useLayoutEffect, useRef, useState } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { countWaysBack } from '#src/core/routing/navigation.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';

/** Stands in a form that has an address of its own. */
export function AskBeforeLeaving() {
  const { dirty, isSubmitting } = FormBinding.useFormContext();
  const [ownPath] = useState(() => currentHistory().location.pathname);
  const isSaving = useRef(false);
  // Saving closes the form itself, and the browser takes a moment to go back.
  useLayoutEffect(() => {
    if (!isSubmitting) return undefined;
    const waysBack = countWaysBack();
    isSaving.current = true;
    return () => {
      isSaving.current = countWaysBack() > waysBack;
    };
  }, [isSubmitting]);
  return <UnsavedChangesPrompt promptWhen={dirty} basePath={ownPath} intentionalNavigationRef={isSaving} />;
}
