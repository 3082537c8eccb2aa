/*
 * Lays out a dialog for a form that the caller puts round it. The form's state comes from context,
 * so FormModal has to be rendered inside a FormBinding.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

export const modalFields = css({ display: 'flex', flexDirection: 'column', gap: '300' });

interface FormModalProps {
  title: string;
  description?: ReactNode;
  qaType?: string;
  /**
   * Rendered outside FormBinding.Form, so a submit button placed here can't rely on being nested
   * in the form element.
   */
  footer: ReactNode;
  onClose: () => void;
  children: ReactNode;
}

/**
 * A dialog for the form round it. With unsaved changes a press outside doesn't close it, and it stays open while it is
 * saving.
 */
export function FormModal({ title, description, qaType, footer, onClose, children }: FormModalProps) {
  // The two flags guard different things: dirty only stops presses outside, so other ways of
  // closing still reach onClose with unsaved changes, while isSubmitting keeps the Modal's close
  // request from reaching onClose.
  const { isSubmitting, dirty } = FormBinding.useFormContext();
  return (
    <Modal
      isOpen
      title={title}
      qaType={qaType}
      mobileHeight="hug"
      shouldCloseOnInteractOutside={() => !dirty}
      onClose={() => isSubmitting || onClose()}
    >
      <Modal.Header description={description} />
      <Modal.Body>
        <Modal.Body.Section>
          <FormBinding.Form>
            <div className={modalFields}>
              {children}
              <FormBinding.FormError />
            </div>
          </FormBinding.Form>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>{footer}</Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}
