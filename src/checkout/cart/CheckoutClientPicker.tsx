/*
 * Shows the client picker as a subdrawer over the cart and hands the chosen client to the order.
 * The checkout customer context says whether it is open, but the drawer also needs an order that
 * isn't a payment for an unpaid sale. The close button, the drawer, a selection and a click
 * outside share one close function.
 */
import { alreadyShown } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { focusFirstField } from '#src/core/browser/focusFirstField.ts';
import { __ } from '#src/checkout/texts.ts';
import { CustomerPicker } from '#src/clients/shared/CustomerPicker.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { useCheckoutCustomer } from './CheckoutCustomerContext.tsx';

/** Slides over the cart. */
export function CheckoutClientPicker() {
  const { order, isPayForUnpaid } = useCheckoutOrderContext();
  const { changeCustomer, customerPicker } = useCheckoutCustomer();
  const { isCustomerPickerOpen, closeCustomerPicker } = customerPicker;
  // A choice isn't awaited here. If the change rejects, alreadyShown receives the error, so no
  // unhandled rejection is left behind.
  return (
    <Drawer.Subdrawer
      isOpen={isCustomerPickerOpen && Boolean(order) && !isPayForUnpaid}
      onClose={closeCustomerPicker}
    >
      <Drawer.HeaderFlow
        content={<Drawer.HeaderFlow.Title label={__('Select a client')} />}
        suffix={<Drawer.HeaderFlow.Close onAction={closeCustomerPicker} />}
      />
      <Drawer.Section
        ref={focusFirstField}
        css={{ display: 'flex', flex: '1', flexDirection: 'column', minHeight: '0' }}
      >
        <CustomerPicker
          setCustomerId={(id) => void changeCustomer(id).catch(alreadyShown)}
          postSelectionAction={closeCustomerPicker}
          onOutsideClick={closeCustomerPicker}
        />
      </Drawer.Section>
    </Drawer.Subdrawer>
  );
}
