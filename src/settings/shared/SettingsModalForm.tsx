import { type ReactNode, type SyntheticEvent, useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';

const fields = css({ display: 'flex', flexDirection: 'column', gap: '300' });
const SIZES = { medium: 'default', large: 'wide', table: 'wider' } as const;

interface SettingsModalFormProps {
  title: string;
  description?: ReactNode;
  isEdit?: boolean;
  /** Only while editing. It asks, deletes and closes: see `confirmDeletion`. */
  onDelete?: () => unknown;
  onClose: () => void;
  /** Replaces the form's submit for "Save", for example to ask first. */
  onSubmit?: () => unknown;
  submitLabel?: string;
  formId?: string;
  width?: keyof typeof SIZES;
  /** For dialogs over this one: it stays open as long as the address begins with this. */
  basePath?: string;
  /** Leaves out "Delete". */
  hideOptions?: boolean;
  /** For children that are a `FormStructure`'s sections or have a layout of their own. By default they are stacked. */
  skipFormStructure?: boolean;
  /** No lines between those sections. */
  skipFormDivider?: boolean;
  children: ReactNode;
}

/** The modal for every settings form. It needs a `FormBinding` around it, and asks before changes are lost. */
export function SettingsModalForm({
  title,
  description,
  isEdit,
  onDelete,
  onClose,
  onSubmit,
  submitLabel = __('Save'),
  formId,
  basePath,
  width = 'large',
  hideOptions,
  skipFormStructure,
  skipFormDivider,
  children,
}: SettingsModalFormProps) {
  const [isDeleting, setDeleting] = useState(false);

  async function remove() {
    setDeleting(true);
    await Promise.allSettled([onDelete?.()]);
    setDeleting(false);
  }

  function submitOwnWay(event: SyntheticEvent) {
    if (!onSubmit) return;
    event.preventDefault();
    event.stopPropagation();
    onSubmit();
  }

  const layout = skipFormStructure
    ? FormStructure.getWrapperProps({ hasDivider: !skipFormDivider, gap: '300' })
    : { className: fields };
  return (
    <Modal isOpen title={title} size={SIZES[width]} onClose={() => onClose()}>
      <Modal.Header description={description} />
      <Modal.Body>
        <Modal.Body.Section>
          <FormBinding.Form id={formId} css={{ paddingBlockStart: '100' }} onSubmitCapture={submitOwnWay}>
            <FormBinding.FormError css={{ marginBlockEnd: '300' }} />
            <div {...layout}>{children}</div>
          </FormBinding.Form>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        {isEdit && onDelete && !hideOptions && (
          <Button variant="secondary" css={{ color: 'foreground.danger' }} onAction={() => void remove()}>
            {__('Delete')}
          </Button>
        )}
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={() => onClose()}>
            {__('Cancel')}
          </Button>
          <FormSubmitButton {...(formId && { form: formId })}>{submitLabel}</FormSubmitButton>
        </Modal.Footer.Content>
      </Modal.Footer>
      <UnsavedFormPrompt isDeleting={isDeleting} basePath={basePath} />
    </Modal>
  );
}
