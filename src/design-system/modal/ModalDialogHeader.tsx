/*
 * Renders the bar at the top of a dialog, with an optional back button, the title and a close
 * button. Title, size of the bar and the closing function come from the dialog context, and the
 * scroll flags that the body sets there choose the classes. The description takes one of two ways:
 * a compact header shows it in the bar, otherwise the title block in the body picks it up from the
 * context.
 */
import type { ReactNode } from 'react';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getHtmlProps, getQaId, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { __ } from '#src/design-system/texts.ts';
import { useDialogContext } from './DialogContext.ts';
import { ModalDialogCloseButton } from './ModalDialogCloseButton.tsx';

type HeaderProps = HtmlProps<
  'header',
  {
    /** Shown below the title at the top of the body. */
    description?: ReactNode;
    /** Shows a back button to the previous step. */
    onBack?: () => unknown;
    /** By default, the close button closes the dialog. */
    onClose?: () => unknown;
    /** Shown before the close button. */
    suffix?: ReactNode;
    /**
     * By default, this derives from `qaType`: 'editor' gives 'editor-back' as the candidate.
     * `getQaId` gets `qaType` itself too, because the candidate alone would read 'undefined-back'
     * if there is none.
     */
    backQaType?: string;
    closeQaType?: string;
  }
>;

/** The bar with the close button. It shows the title once the large one in the body has scrolled away. */
export function ModalDialogHeader({
  description,
  onBack,
  onClose,
  suffix,
  qaType,
  backQaType = getQaId(`${qaType}-back`, qaType),
  closeQaType = getQaId(`${qaType}-close`, qaType),
  ...rest
}: HeaderProps) {
  const dialog = useDialogContext();
  const { title, titleProps, isTitleHidden, compactHeader, setHeaderInBodySlot } = dialog;
  // An `onClose` from the props replaces the dialog's own closing, so it has to close the dialog
  // itself if that is wanted. With neither, for instance in a modal without `setOpen` and
  // `onClose`, there is no close button.
  const close = onClose ?? dialog.close;

  // The title block is rendered by the body, a sibling that can't receive this prop, so the
  // description travels through the context. It is sent again whenever it changes.
  useClientLayoutEffect(() => {
    setHeaderInBodySlot(description);
  }, [description, setHeaderInBodySlot]);

  const look = [
    'mal-dia__header',
    dialog.hasSticky && '--has-sticky-section',
    dialog.showScrolledHeader && '--is-scrolled',
    compactHeader && '--disable-header-animation',
  ];
  // The `h2` is rendered even if the title is hidden, because its id from `titleProps` is what
  // names a dialog without a `title`. `useDescribedDialog` finds the description by its
  // `data-dialog-description` attribute.
  return (
    <header {...getHtmlProps({ qaType, ...rest }, ...look)}>
      {onBack && (
        <Button
          variant="tertiary"
          size="l"
          isCompact
          icon={ArrowLeftIcon}
          isLabelHidden
          onAction={onBack}
          qaType={backQaType}
        >
          {__('Back')}
        </Button>
      )}
      <div className="mal-dia__header-content">
        {isTitleHidden ? (
          <VisuallyHidden as="h2" {...titleProps}>
            {title}
          </VisuallyHidden>
        ) : (
          <Text as="h2" font="header-xs-semibold" overflow="ellipsis" {...titleProps}>
            {title}
          </Text>
        )}
        {compactHeader && description && (
          <Text data-dialog-description font="body-xs-regular" color="neutralFaded">
            {description}
          </Text>
        )}
      </div>
      {suffix}
      {close && <ModalDialogCloseButton onClose={close} qaType={closeQaType} />}
    </header>
  );
}
ModalDialogHeader.displayName = 'Quorvel.DesignSystem.ModalDialog.Header';
