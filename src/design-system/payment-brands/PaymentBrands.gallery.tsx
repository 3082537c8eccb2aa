/*
 * Turns brand keys into images with the hook and shows them in a row.
 */
import { PAYMENT_BRANDS } from './paymentBrands.ts';
import { PaymentProviders } from './PaymentProviders.tsx';
import { usePaymentProvidersForBrand } from './usePaymentProvidersForBrand.ts';

function Brands({ keys }: { keys: string[] }) {
  return <PaymentProviders providerImages={usePaymentProvidersForBrand(keys)} />;
}

/**
 * 'seashells' isn't a key of `PAYMENT_BRANDS`, so it is dropped and two logos remain.
 */
export default {
  'Two known brands': () => <Brands keys={['visa', 'seashells', 'apple-pay']} />,
  'All brands': () => <Brands keys={Object.keys(PAYMENT_BRANDS)} />,
};
