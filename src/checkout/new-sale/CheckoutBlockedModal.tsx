/*
 * Tells somebody why selling is blocked and offers the way out that their permissions allow. One
 * permission decides both the explanation and the buttons, so the two always match. Whoever may
 * edit the billing details gets a link to them; others can only close the drawer.
 */
import { use } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { __ } from '#src/checkout/texts.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { useMissingDetailsPath } from '#src/settings/shared/missingDetailsPath.ts';

/** Replaces the drawer, so that no link to the checkout can get round it. */
export function CheckoutBlockedModal() {
  // The modal stands in for the drawer's content, so dismissing it in any way closes the whole
  // drawer and doesn't uncover a checkout behind it.
  const { closeDrawer } = use(DrawerContext);
  const { editBillingInfo: canComplete } = usePermissions();
  // Read even when the link isn't shown, because hooks must run in the same order on each render.
  const missingDetails = useMissingDetailsPath();
  return (
    <Modal isOpen mobileHeight="hug" title={__('Activate NF525 certification to sell')} onClose={closeDrawer}>
      <Modal.Header
        description={
          canComplete
            ? __(
                'The deadline for certified cash registers in France has passed. Add VAT, SIREN or SIRET, and NAF/APE numbers to the billing details of every location, and you can sell.',
              )
            : __(
                'The deadline for certified cash registers in France has passed. Checkout will reopen once the owner activates certified fiscal mode for every location.',
              )
        }
      />
      <Modal.Body />
      <Modal.Footer align="end">
        {canComplete ? (
          <>
            <Button variant="secondary" onAction={closeDrawer}>
              {__('Later')}
            </Button>
            <Button linkTo={missingDetails}>{__('Complete details')}</Button>
          </>
        ) : (
          <Button onAction={closeDrawer}>{__('Got it')}</Button>
        )}
      </Modal.Footer>
    </Modal>
  );
}
