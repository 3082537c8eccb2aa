import { use } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';

/** Replaces the drawer, so that no link to the checkout can get round it. */
export function CheckoutBlockedModal() {
  const { closeDrawer } = use(DrawerContext);
  return (
    <Modal isOpen mobileHeight="hug" title={__('Activate NF525 certification to sell')} onClose={closeDrawer}>
      <Modal.Header
        description={__(
          'The deadline for certified cash registers in France has passed. Checkout will reopen once the owner activates certified fiscal mode for every location.',
        )}
      />
      <Modal.Body />
      <Modal.Footer align="end">
        <Button onAction={closeDrawer}>{__('Got it')}</Button>
      </Modal.Footer>
    </Modal>
  );
}
