/*
 * Lays out a form in a modal, with the fields and the place for errors in the body and the buttons
 * in the footer. The footer is outside the form element, so the submit button reaches it by the
 * form's id. A successful submit doesn't close the dialog by itself; the owner does that in
 * `onSubmit`.
 */
import type { ReactNode } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal, type ModalProps } from '#src/design-system/modal/Modal.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { askBeforeClosing } from '#src/shared-ui/unsaved-changes/askBeforeClosing.ts';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { FormBinding } from './FormBinding.tsx';
import { FormSubmitButton } from './FormSubmitButton.tsx';

const fields = css({ display: 'flex', flexDirection: 'column', gap: '300', paddingBlockStart: '100' });

interface FormDialogProps extends Pick<ModalProps, 'mobileHeight'> {
  title: string;
  description?: ReactNode;
  submitLabel?: string;
  /**
   * This blocks Enter too, because a disabled submit button disables submitting for the whole
   * form.
   */
  isSubmitDisabled?: boolean;
  isDestructive?: boolean;
  /** A press outside doesn't close it. */
  staysOpen?: boolean;
  /** For a dialog with an address. Close it inside `onSubmit`; any other way out asks before changes are lost. */
  guardsChanges?: boolean;
  /** The same for a dialog without an address. */
  asksBeforeClosing?: boolean;
  /**
   * Must make the parent stop rendering the dialog: `isOpen` is fixed below, so the modal can't go
   * away on its own.
   */
  onClose: () => void;
  children: ReactNode;
}

/** A small form in a dialog, to be used inside a `FormBinding`. */
export function FormDialog({
  title,
  description,
  submitLabel = __('Apply'),
  isSubmitDisabled,
  isDestructive,
  staysOpen,
  guardsChanges,
  asksBeforeClosing,
  mobileHeight,
  onClose,
  children,
}: FormDialogProps) {
  const { dirty } = FormBinding.useFormContext();
  // Used by both Cancel and the modal, so neither way out skips the question. It is asked only if
  // there are changes; otherwise the dialog closes at once. `guardsChanges` has no effect here and
  // only adds the prompt at the end.
  const close = () => (asksBeforeClosing && dirty ? askBeforeClosing(onClose) : onClose());
  return (
    <Modal
      isOpen
      title={title}
      mobileHeight={mobileHeight}
      shouldCloseOnInteractOutside={staysOpen ? () => false : undefined}
      onClose={close}
    >
      <Modal.Header description={description} />
      <Modal.Body>
        <Modal.Body.Section>
          <FormBinding.Form className={fields}>
            <FormBinding.FormError />
            {children}
          </FormBinding.Form>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button variant="secondary" onAction={close}>
          {__('Cancel')}
        </Button>
        <FormSubmitButton isDisabled={isSubmitDisabled} {...(isDestructive && { variant: 'destructive' })}>
          {submitLabel}
        </FormSubmitButton>
      </Modal.Footer>
      {(guardsChanges || asksBeforeClosing) && <UnsavedFormPrompt />}
    </Modal>
  );
}
