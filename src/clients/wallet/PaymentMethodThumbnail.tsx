/*
 * Turns a payment method's instrument, brand and hint into a large illustration, using the
 * thumbnail variant of the icon that the display hook returns.
 */
import { IllustrationThumbnail } from '#src/design-system/thumbnail/IllustrationThumbnail.tsx';
import { usePaymentInstrumentDisplay } from '#src/settings/shared/usePaymentInstrumentDisplay.tsx';
import type { CustomerPaymentMethod } from './walletModels.ts';

export function PaymentMethodThumbnail({
  paymentInstrument,
}: {
  paymentInstrument: Pick<CustomerPaymentMethod, 'hint' | 'instrument' | 'displayBrand'>;
}) {
  const { displayIcon } = usePaymentInstrumentDisplay({ ...paymentInstrument, iconVariant: 'thumbnail' });
  return <IllustrationThumbnail size="2xl" illustration={displayIcon} />;
}
