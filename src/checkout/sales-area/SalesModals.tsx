import { Provider } from 'urql';
import { checkoutGraphqlClient } from '#src/checkout/data/checkoutGraphqlClient.ts';
import { ManualCardEntryModal } from '#src/checkout/payment-method/manualCardEntry.tsx';

/** The modals of sales that open over more than one drawer. They share the drawers' orders. */
export default function SalesModals() {
  return (
    <Provider value={checkoutGraphqlClient}>
      <ManualCardEntryModal.Route />
    </Provider>
  );
}
