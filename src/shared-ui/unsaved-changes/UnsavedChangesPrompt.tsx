import { type RefObject, use } from 'react';
import { isHolderOpen } from '#src/core/routing/modalPath.ts';
import { ModalHolderContext } from '#src/core/routing/modalPlaces.ts';
import { useNavigationPrompt } from '#src/core/routing/useNavigationPrompt.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface UnsavedChangesPromptProps {
  promptWhen: boolean;
  /** Addresses with this beginning don't need a question; by default, those that keep the page or drawer open. */
  basePath?: string;
  /** Set it to true to allow a navigation by the form itself. */
  intentionalNavigationRef?: RefObject<boolean>;
}

/** Asks before people leave a form with unsaved changes. */
export function UnsavedChangesPrompt({
  promptWhen,
  basePath,
  intentionalNavigationRef,
}: UnsavedChangesPromptProps) {
  const holder = use(ModalHolderContext);
  const isLeaving = (path: string) => {
    if (intentionalNavigationRef?.current) return false;
    return !(basePath ? path.startsWith(basePath) : isHolderOpen(holder, path));
  };
  const { show, onConfirm, onCancel } = useNavigationPrompt({ when: promptWhen && isLeaving });
  return (
    <ConfirmationModal
      isOpen={show}
      title={__('Unsaved changes')}
      description={__('You have unsaved changes. Are you sure you want to leave?')}
      confirmButtonText={__('Continue')}
      onConfirm={onConfirm}
      onClose={onCancel}
    />
  );
}
