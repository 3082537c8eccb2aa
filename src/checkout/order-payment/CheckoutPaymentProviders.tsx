/*
 * Narrows a list of brand keys to the accepted ones and shows their images with a text alternative
 * for each.
 */
import type { ComponentProps } from 'react';
import { PaymentProviders } from '#src/design-system/payment-brands/PaymentProviders.tsx';
import { usePaymentProvidersForBrand } from '#src/design-system/payment-brands/usePaymentProvidersForBrand.ts';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { getPaymentBrandLabel } from '#src/payment-processing/shared/paymentBrands.ts';

/**
 * Keys are compared exactly, and one that isn't listed is left out without an error.
 */
const ACCEPTED = new Set([
  'visa',
  'mastercard',
  'amex',
  'discover',
  'diners',
  'eftpos',
  'google-pay',
  'apple-pay',
]);

type Props = Omit<ComponentProps<typeof PaymentProviders>, 'providerImages'> & {
  providers: readonly string[];
};

/** The strip of the card brands that are taken. */
export function CheckoutPaymentProviders({ providers, ...rest }: Props) {
  const { paymentBrand } = useDSTexts().PaymentProviders;
  const keys = providers.filter((key) => ACCEPTED.has(key));
  // Labels are matched by index, so the hook has to return one image per key in the same order.
  // The index must point into the filtered keys: ['unionpay', 'visa'] leaves ['visa'], and image 0
  // is then labelled as visa.
  const images = usePaymentProvidersForBrand(keys).map((image, index) => ({
    ...image,
    imageAlt: paymentBrand(getPaymentBrandLabel(keys[index]!)),
  }));
  return <PaymentProviders {...rest} providerImages={images} />;
}
