import './dialog.css';
import { useId } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { DialogContext, type DialogSize, useDialogState } from './DialogContext.ts';
import { FullScreenModal } from './FullScreenModal.tsx';
import { ModalDialogBody } from './ModalDialogBody.tsx';
import { ModalDialogFooter } from './ModalDialogFooter.tsx';
import { ModalDialogHeader } from './ModalDialogHeader.tsx';
import { ModalDialogPreview } from './ModalDialogPreview.tsx';
import { ModalOverscrollContainer } from './ModalOverscrollContainer.tsx';
import { closingBy, ModalRoot, type ModalRootProps } from './ModalRoot.tsx';

interface DialogOptions {
  /** Also names the dialog for screen readers. By default, the element with the context's `titleProps` names it. */
  title?: string;
  isTitleHidden?: boolean;
  /** The width from 768 px upwards, in px: 512, 720, 1088. */
  size?: DialogSize;
  /** The height on a phone: the whole screen, nearly all of it, or as high as the content. */
  mobileHeight?: 'full' | 'high' | 'hug';
  /** Keeps the title in the header's bar. */
  compactHeader?: boolean;
}

export type ModalProps = Omit<ModalRootProps, keyof DialogOptions> & DialogOptions;

export function Dialog({
  title = '',
  isTitleHidden = false,
  size = 'default',
  mobileHeight = 'high',
  compactHeader = false,
  shape,
  children,
  ...rest
}: ModalProps & { shape: 'dialog' | 'side' }) {
  const titleId = useId();
  const { isOpen = false } = rest;
  const dialog = useDialogState({
    title,
    titleProps: { id: titleId },
    isTitleHidden,
    size,
    compactHeader,
    isOpen,
    close: rest.setOpen || rest.onClose ? closingBy(rest) : undefined,
  });

  const look = cx(
    'mal-dia__modal',
    `--size-${size}`,
    `--mobile-height-${mobileHeight}`,
    shape === 'side' && '--is-side',
  );
  const label = title ? { 'aria-label': title } : { 'aria-labelledby': titleId };
  return (
    <DialogContext value={dialog}>
      <ModalRoot shape={shape} panelClassName={look} panelLabel={label} {...rest}>
        <ModalOverscrollContainer>{children}</ModalOverscrollContainer>
      </ModalRoot>
    </DialogContext>
  );
}
Dialog.displayName = 'Quorvel.DesignSystem.ModalDialog';

/** A dialog over the page. On a phone, it slides up from the bottom edge. */
export function Modal(props: ModalProps) {
  return <Dialog {...props} shape="dialog" />;
}
Modal.displayName = 'Quorvel.DesignSystem.Modal';
Modal.Header = ModalDialogHeader;
Modal.Body = ModalDialogBody;
Modal.Footer = ModalDialogFooter;
Modal.Preview = ModalDialogPreview;
Modal.FullScreen = FullScreenModal;
