/*
 * Puts the caller's fields into a modal with Cancel and submit buttons. The submit button stands
 * in the footer, outside the form element, so it relies on the surrounding binding. A click
 * outside does not close the dialog, which keeps a stray click from discarding what was typed.
 */
import type { ReactNode } from 'react';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/shared/formTexts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';

interface EditorDialogProps {
  title: string;
  submitLabel?: string;
  /**
   * Runs on Cancel and when the modal closes itself. Submitting does not call it from here, so the
   * caller closes the dialog.
   */
  onClose: () => void;
  children: ReactNode;
}

/** A short form in a dialog. It stands in a `FormBinding`. */
export const EditorDialog = ({ title, submitLabel = __('Apply'), onClose, children }: EditorDialogProps) => (
  <Modal isOpen title={title} onClose={onClose} shouldCloseOnInteractOutside={() => false}>
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section>
        <FormBinding.Form className={fieldColumn}>
          <FormBinding.FormError />
          {children}
        </FormBinding.Form>
      </Modal.Body.Section>
    </Modal.Body>
    <Modal.Footer>
      <Modal.Footer.Content>
        <Button variant="secondary" onAction={onClose}>
          {__('Cancel')}
        </Button>
        <FormSubmitButton>{submitLabel}</FormSubmitButton>
      </Modal.Footer.Content>
    </Modal.Footer>
  </Modal>
);
