import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { buildPaymentProviderImages } from './paymentBrands.ts';

/** The brands' logos for the page's theme, with names in its language. */
export function usePaymentProvidersForBrand(
  providers: readonly string[],
  { themeOverride, onLoud }: { themeOverride?: string; onLoud?: boolean } = {},
) {
  const brand = useDSTexts().PaymentProviders.paymentBrand;
  const { theme } = useTheme({ observe: true });
  return buildPaymentProviderImages({ brand, providers, theme: themeOverride ?? theme, onLoud });
}
