/*
 * Shows the custom tip form in a modal and stores the submitted amount on the order. The form
 * checks the input and this component does the saving: it rounds, writes, and closes the modal
 * only if the write succeeded.
 */
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { checkoutTimingEvents } from '#src/checkout/new-sale/checkoutTimingEvents.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { roundAmount } from '#src/localisation/money/money.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { CustomTipForm } from './CustomTipForm.tsx';
import { useSetTipAmount } from './orderTips.ts';

function CustomTip({ order, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  const currency = useSelector(providerSelectors.getCurrencyCode) ?? '';
  const { places } = useOrderMoney();
  const { executeSetTipAmount } = useSetTipAmount();
  const [isSaving, setSaving] = useState(false);
  // The empty dependency list ties this event to the opening of the modal; without it, each render
  // would report again.
  useEffect(() => checkoutTimingEvents.customTipModalInit(), []);

  async function save(tip: number) {
    // Reaches the form as `isLoading`, which blocks a second submit while this one runs.
    setSaving(true);
    // A fixed amount arrives with as many decimals as the form let through, so it is cut to the
    // places of the order here.
    const amount = roundAmount(tip, places);
    // A falsy result keeps the modal open and releases the form for another try. On success
    // `isSaving` stays true, so nothing more can be sent while the modal closes.
    if (await executeSetTipAmount({ orderId: order.id, amount, dropIntendedTransactions: true }))
      closeModal();
    else setSaving(false);
  }

  return (
    <Modal isOpen title={__('Add a tip')} mobileHeight="hug" onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <CustomTipForm
            currency={currency}
            tipBaseAmount={Number(order.tipBaseAmount)}
            isLoading={isSaving}
            onSubmit={(tip) => void save(tip)}
          />
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

export const CustomTipModal = createModalRoute(CustomTip, 'custom-tip');
