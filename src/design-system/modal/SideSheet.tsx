import { Dialog, type ModalProps } from './Modal.tsx';
import { ModalDialogBody } from './ModalDialogBody.tsx';
import { ModalDialogFooter } from './ModalDialogFooter.tsx';
import { ModalDialogHeader } from './ModalDialogHeader.tsx';

/** A dialog at the end side of the page, as high as the window. */
export function SideSheet(props: ModalProps) {
  return <Dialog mobileHeight="full" {...props} shape="side" />;
}
SideSheet.displayName = 'Quorvel.DesignSystem.SideSheet';
SideSheet.Header = ModalDialogHeader;
SideSheet.Body = ModalDialogBody;
SideSheet.Footer = ModalDialogFooter;
