/*
 * Lets the billing details be edited in a modal with its own route. The Save button stands outside
 * the form, so it submits through a handle held in a ref, and Enter leads to the same function.
 * The guard decides first who gets in; then the provider inside the modal loads the details with
 * which the form starts.
 */
import { useRef } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { __, p__ } from '#src/settings/texts.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { BillingDetailsEditGuard } from './BillingDetailsEditGuard.tsx';
import { BillingDetailsProvider } from './BillingDetailsProvider.tsx';
import { BillingInfoForm, type BillingFormHandle } from './BillingInfoForm.tsx';
import { SendOnEnter } from './SendOnEnter.tsx';

interface BillingAddressModalProps extends RoutedModalProps {
  /** Called with the saved details. */
  onSave?: (values: object) => unknown;
}

function EditBillingAddress({ onSave, closeModal }: BillingAddressModalProps) {
  const form = useRef<BillingFormHandle>(null);
  async function save() {
    // While the details are loading there is no form and the handle is null, so the result isn't
    // 'OK' and nothing happens. A failed submission likewise leaves the modal open.
    if ((await form.current?.submitForm()) !== 'OK') return;
    // This is awaited before closing, so the modal stays open if the callback rejects.
    await onSave?.(form.current!.values);
    closeModal();
  }
  return (
    <Modal isOpen title={__('Edit billing address')} size="wide" onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <SendOnEnter onSend={save}>
            <BillingDetailsProvider>
              <BillingInfoForm formRef={form} asksForReverseCharge />
            </BillingDetailsProvider>
          </SendOnEnter>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button variant="secondary" onAction={() => closeModal()}>
          {p__('Cancel and close modal', 'Cancel')}
        </Button>
        <Button onAction={save}>{__('Save')}</Button>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * The guard's own provider is switched off because the modal has one in its body. That way the
 * title and the buttons are already there while the details load.
 */
const GuardedModal = (props: BillingAddressModalProps) => (
  <BillingDetailsEditGuard withProvider={false}>
    <EditBillingAddress {...props} />
  </BillingDetailsEditGuard>
);

export const BillingAddressModal = createModalRoute<Pick<BillingAddressModalProps, 'onSave'>>(
  GuardedModal,
  'billing-details',
);
