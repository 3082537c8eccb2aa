/*
 * Shows the mark of a card brand, by turning the brand's name into a key and looking up the image
 * for it.
 */
import type { ComponentType } from 'react';
import { Image } from '#src/design-system/image/Image.tsx';
import { usePaymentProvidersForBrand } from '#src/design-system/payment-brands/usePaymentProvidersForBrand.ts';

/**
 * Brings different spellings to one key: "American Express" and "american_express" give "amex",
 * "eftpos_australia" gives "eftpos", and "Visa" just becomes "visa".
 */
function keyOf(brand: string): string {
  if (/american.?express/i.test(brand)) return 'amex';
  return /eftpos/i.test(brand) ? 'eftpos' : brand.toLowerCase();
}

const Mark = ({ src, alt }: { src: string; alt: string }) => (
  <Image src={src} alt={alt} ratio="1x1" fit="contain" css={{ width: '250' }} />
);

interface CardBrandIconProps {
  brand: string;
  CustomComponent?: ComponentType<{ src: string; alt: string }>;
}

/** Nothing for a brand without a mark. */
export function CardBrandIcon({ brand, CustomComponent = Mark }: CardBrandIconProps) {
  // The hook takes a list, so one key goes in and the first result is used.
  const [image] = usePaymentProvidersForBrand([keyOf(brand)]);
  return image && <CustomComponent src={image.imageSrc} alt={image.imageAlt} />;
}
