import type { ReactNode } from 'react';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { __, p__ } from '#src/design-system/texts.ts';
import { Modal, type ModalProps } from './Modal.tsx';
import { closingBy } from './ModalRoot.tsx';

interface ConfirmationOptions {
  description?: ReactNode;
  confirmButtonText?: ReactNode;
  confirmButtonVariant?: ButtonProps['variant'];
  /** While the returned promise is pending, the button is busy. */
  onConfirm?: () => unknown;
  isConfirmDisabled?: boolean;
  /** Without this text, there is only the confirm button. */
  cancelButtonText?: ReactNode;
  /** By default, cancelling closes the modal. */
  onCancel?: () => unknown;
  /** By default, the buttons' ids are derived from the modal's. */
  confirmQaType?: string;
  cancelQaType?: string;
}

/** Asks for confirmation before an action. */
export function ConfirmationModal({
  description,
  confirmButtonText = __('Confirm'),
  confirmButtonVariant = 'primary',
  onConfirm,
  isConfirmDisabled,
  cancelButtonText = p__('Cancel and close modal', 'Cancel'),
  onCancel,
  confirmQaType,
  cancelQaType,
  children,
  ...rest
}: Omit<ModalProps, keyof ConfirmationOptions> & ConfirmationOptions) {
  const { qaType } = rest;
  return (
    <Modal mobileHeight="hug" {...rest}>
      <Modal.Header description={description} />
      <Modal.Body>{children && <Modal.Body.Section>{children}</Modal.Body.Section>}</Modal.Body>
      {/* Without its line, the footer has the same inset below as at the sides. */}
      <Modal.Footer css={{ borderColor: 'transparent', tablet: { paddingBlockEnd: '600' } }}>
        <Modal.Footer.Content>
          {cancelButtonText && (
            <Button
              variant="secondary"
              onAction={onCancel ?? closingBy(rest)}
              qaType={cancelQaType ?? getQaId(`${qaType}-cancel`, qaType)}
            >
              {cancelButtonText}
            </Button>
          )}
          <Button
            variant={confirmButtonVariant}
            onAction={onConfirm}
            isDisabled={isConfirmDisabled}
            qaType={confirmQaType ?? getQaId(`${qaType}-confirm`, qaType)}
          >
            {confirmButtonText}
          </Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}
ConfirmationModal.displayName = 'Quorvel.DesignSystem.ConfirmationModal';
