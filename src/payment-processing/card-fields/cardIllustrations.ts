/*
 * Finds the picture and the alternative text of a card brand for the current theme. A provider's
 * code is first looked up in SECURED_FIELD_BRANDS, where several codes can share a key, and the
 * hook then turns that key into an image.
 */
import {
  pickThemedImage,
  type ThemedIllustration,
} from '#src/design-system/illustrations/themedIllustration.ts';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';

/**
 * For "visa" this names visa-light.svg and visa-dark.svg, so a new brand needs both files.
 */
const of = (name: string): ThemedIllustration => ({
  light: `/payment-brands/${name}-light.svg`,
  dark: `/payment-brands/${name}-dark.svg`,
});

const ILLUSTRATIONS = {
  mastercard: { image: of('mastercard'), alt: 'Mastercard card image' },
  visa: { image: of('visa'), alt: 'Visa card image' },
  'american-express': { image: of('amex'), alt: 'American Express card image' },
  diners: { image: of('diners'), alt: 'Diners Club card image' },
  discover: { image: of('discover'), alt: 'Discover card image' },
};
type CardIllustration = keyof typeof ILLUSTRATIONS;

const BLANK = { image: of('blank-card'), alt: 'Blank card image' };

/** By the providers' codes. */
export const SECURED_FIELD_BRANDS: Record<string, CardIllustration | undefined> = {
  mc: 'mastercard',
  mastercard: 'mastercard',
  visa: 'visa',
  amex: 'american-express',
  diners: 'diners',
  dinersclub: 'diners',
  discover: 'discover',
};

export function useCardIllustration(key: CardIllustration | undefined) {
  const { theme } = useTheme({ observe: true });
  // Without a key the blank card is shown, which covers both a brand that isn't known yet and a
  // code that SECURED_FIELD_BRANDS doesn't list.
  const { image, alt } = key ? ILLUSTRATIONS[key] : BLANK;
  return { src: pickThemedImage(image, theme), alt };
}
