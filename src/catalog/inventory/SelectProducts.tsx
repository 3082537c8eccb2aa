/*
 * Shows the products pane in a routed modal and hands the chosen selection to the caller.
 * Submitting and dismissing both end in the same close function, so onClose runs after a submit
 * too.
 */
import { ProductsPane, type ProductsPaneProps } from '#src/catalog/shared/ProductsPane.tsx';
import { __ } from '#src/catalog/texts.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

export interface SelectProductsProps extends ProductsPaneProps {
  title?: string;
  onBack?: () => void;
  onOpen?: () => void;
  onClose?: () => void;
  /** Set if the caller navigates away itself. */
  skipCloseModal?: boolean;
}

export default function SelectProducts({
  title = __('Select products'),
  onBack,
  onOpen,
  onClose,
  onSubmit,
  skipCloseModal = false,
  closeModal,
  ...pane
}: SelectProductsProps & RoutedModalProps) {
  function close() {
    onClose?.();
    // With skipCloseModal nothing here closes the modal, even if the user dismisses it, so the
    // caller's own callbacks have to navigate.
    if (!skipCloseModal) closeModal();
  }
  const apply: typeof onSubmit = (selection) => {
    // The caller gets the selection first, because closing may navigate away.
    onSubmit(selection);
    close();
  };
  return (
    <Modal
      isOpen
      size="wide"
      mobileHeight="hug"
      compactHeader
      qaType="select-products-modal"
      title={title}
      onOpen={onOpen}
      onClose={close}
    >
      <Modal.Header onBack={onBack} />
      <ProductsPane {...pane} onSubmit={apply} />
    </Modal>
  );
}
