import { type ReactNode, useId } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { submitting } from '#src/shared-ui/forms/submitting.ts';
import { focusFirstField } from '#src/core/browser/focusFirstField.ts';

const fields = css({ display: 'flex', flexDirection: 'column', gap: '300' });

interface CheckoutDialogProps {
  title: string;
  description?: string;
  submitLabel: string;
  /** Can't be started twice at the same time. If it rejects, the dialog stays open. */
  onSubmit: () => unknown;
  onClose: () => void;
  /** A second action, at the start of the footer. */
  aside?: ReactNode;
  children: ReactNode;
}

/** The frame of the checkout's small dialogs, with a field or two. Enter submits them. */
export function CheckoutDialog({
  title,
  description,
  submitLabel,
  onSubmit,
  onClose,
  aside,
  children,
}: CheckoutDialogProps) {
  const formId = useId();
  const { onAction, isPending } = useAsyncAction<void>({ onAction: onSubmit });
  return (
    <Modal isOpen title={title} onClose={() => onClose()} mobileHeight="hug">
      <Modal.Header description={description} />
      <Modal.Body>
        <Modal.Body.Section>
          <form
            ref={focusFirstField}
            id={formId}
            noValidate
            className={fields}
            onSubmit={submitting(() => onAction?.())}
          >
            {children}
          </form>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align={aside ? 'space-between' : 'end'}>
        {aside}
        <Button type="submit" form={formId} size="l" isPending={isPending}>
          {submitLabel}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}
