/*
 * Provides a dialog around a form, and the buttons that add or remove an entry. The dialog holds
 * no values and no open state: the fields come as children, and the form's state comes from the
 * `FormBinding` around it.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/catalog/shared/menuTexts.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';

interface FormDialogProps {
  title: string;
  description?: ReactNode;
  submitLabel?: string;
  /**
   * Called by the modal and by Cancel, without arguments. The modal is open as long as it is
   * rendered, so the parent has to stop rendering it here.
   */
  onClose: () => void;
  children: ReactNode;
}

/** A small form in a dialog. It stands in a `FormBinding`. */
export const FormDialog = ({
  title,
  description,
  submitLabel = __('Apply'),
  onClose,
  children,
}: FormDialogProps) => (
  <Modal isOpen title={title} onClose={() => onClose()}>
    <Modal.Header description={description} />
    <Modal.Body>
      <Modal.Body.Section>
        <FormBinding.Form
          css={{ display: 'flex', flexDirection: 'column', gap: '300', paddingBlockStart: '100' }}
        >
          <FormBinding.FormError />
          {children}
        </FormBinding.Form>
      </Modal.Body.Section>
    </Modal.Body>
    <Modal.Footer align="end">
      <Button variant="tertiary" onAction={() => onClose()}>
        {__('Cancel')}
      </Button>
      <FormSubmitButton>{submitLabel}</FormSubmitButton>
    </Modal.Footer>
  </Modal>
);

/**
 * The wrapping `div` takes the stretch of a flex column, so the button keeps its own width.
 */
export const AddButton = ({
  onAction,
  children,
  qaType,
}: {
  onAction: () => unknown;
  children: string;
  qaType?: string;
}) => (
  <div>
    <Button
      variant="secondary"
      shape="pill"
      icon={PlusIcon}
      iconPosition="left"
      qaType={qaType}
      onAction={() => void onAction()}
    >
      {children}
    </Button>
  </div>
);

/**
 * The label is hidden but still names the entry, as in "Remove Shampoo", which tells apart the
 * buttons of several rows.
 */
export const RemoveButton = ({ name, onAction }: { name: string; onAction: () => unknown }) => (
  <Button variant="tertiary" icon={TrashIcon} isLabelHidden onAction={() => void onAction()}>
    {__('Remove %{name}', { name })}
  </Button>
);
