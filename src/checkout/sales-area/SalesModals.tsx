import { Provider } from 'urql';
import { ManualCardEntryModal } from '#src/checkout/payment-method/manualCardEntry.tsx';
import { checkoutGraphqlClient } from '#src/checkout/shared/checkoutGraphqlClient.ts';

/** The modals of sales that open over more than one drawer. They share the drawers' orders. */
export default function SalesModals() {
  return (
    <Provider value={checkoutGraphqlClient}>
      <ManualCardEntryModal.Route />
    </Provider>
  );
}
