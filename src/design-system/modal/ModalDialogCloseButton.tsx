/*
 * Renders the icon button that closes a dialog, with its label from the design system's texts.
 * Props from the caller are spread after the defaults and win over them, so an `onAction` would
 * replace `onClose`.
 */
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';

export function ModalDialogCloseButton({ onClose, ...rest }: ButtonProps & { onClose?: () => unknown }) {
  const texts = useDSTexts();
  return (
    <Button
      className="mal-dia__header-affix"
      size="l"
      variant="tertiary"
      isCompact
      icon={CloseIcon}
      isLabelHidden
      onAction={onClose}
      {...rest}
    >
      {texts.Modal.Dialog.close}
    </Button>
  );
}
ModalDialogCloseButton.displayName = 'Quorvel.DesignSystem.ModalDialog.CloseButton';
