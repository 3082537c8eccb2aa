/*
 * A modal around a form with Cancel and Save, which guards against losing changes. It reads the
 * dirty and submitting state from the surrounding form binding. While a save runs, a shared ref
 * tells the unsaved-changes prompt that leaving is intended; once the save ends, the ref keeps
 * that value only if the save really navigated.
 */
import { useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { __ } from '#src/accounts/access/texts.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { countWaysBack } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';

const fields = css({ display: 'flex', flexDirection: 'column', gap: '300', paddingBlockStart: '100' });

interface AccountFormModalProps {
  title: string;
  description?: string;
  onClose: () => void;
  children: ReactNode;
}

/** Stands in a `FormBinding`. Close it inside `onSubmit`; any other way out asks before changes are lost. */
export function AccountFormModal({ title, description, onClose, children }: AccountFormModalProps) {
  const { dirty, isSubmitting } = FormBinding.useFormContext();
  // Fixed at the first render, so the prompt keeps comparing with the modal's own path after the
  // location has changed.
  const [ownPath] = useState(() => currentHistory().location.pathname);
  // A ref, so the prompt can read the current value during navigation without waiting for a
  // render.
  const isFinished = useRef(false);
  // A save closes the modal itself, and the browser takes a moment to go back.
  useLayoutEffect(() => {
    // The count is taken as submitting starts, before it can be compared. With 2 ways back at the
    // start and 2 at the end, as after a failed save, the ref returns to false and leaving asks
    // again; with 3 at the end it stays true, and the pending step back isn't interrupted.
    if (!isSubmitting) return undefined;
    const waysBack = countWaysBack();
    isFinished.current = true;
    return () => void (isFinished.current = countWaysBack() > waysBack);
  }, [isSubmitting]);

  return (
    <Modal isOpen title={title} onClose={() => onClose()}>
      <Modal.Header description={description} />
      <Modal.Body>
        <Modal.Body.Section>
          <FormBinding.Form className={fields}>
            <FormBinding.FormError />
            {children}
          </FormBinding.Form>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Flex gap="100" grow={1} justifyContent="flex-end">
          <Button variant="tertiary" onAction={() => onClose()}>
            {__('Cancel')}
          </Button>
          <FormSubmitButton>{__('Save')}</FormSubmitButton>
        </Flex>
      </Modal.Footer>
      <UnsavedChangesPrompt promptWhen={dirty} basePath={ownPath} intentionalNavigationRef={isFinished} />
    </Modal>
  );
}
