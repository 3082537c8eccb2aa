/*
 * Shows a short text and a row of logos from images that are already resolved; which brands and
 * which theme they have is decided before. One recipe serves both levels: the wide gap separates
 * the text from the logos, the narrow one the logos from each other.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import type { PaymentProviderImage } from './paymentBrands.ts';

/**
 * Both levels wrap, so that a long list of logos goes on in the next line.
 */
const row = recipe({
  base: { display: 'flex', flexWrap: 'wrap', alignItems: 'center' },
  variants: { gap: { wide: { gap: '200' }, narrow: { gap: '100' } } },
});
/**
 * Outside the component, so that each image gets the same object on every render.
 */
const MARK = { width: '300', height: '300' } as const;

/** "Pay with", and the logos of the accepted brands. */
export function PaymentProviders({
  providerImages,
  ...rest
}: Omit<HtmlProps<'div', { providerImages: readonly PaymentProviderImage[] }>, 'children'>) {
  const texts = useDSTexts().PaymentProviders;
  // An empty list still shows the text, with no logo after it.
  return (
    <div {...getHtmlProps(rest, row({ gap: 'wide' }))}>
      <Text as="span" color="neutralFaded">
        {texts.payWith}
      </Text>
      <div className={row({ gap: 'narrow' })}>
        {providerImages.map(({ name, imageSrc, imageAlt }, index) => (
          // The same brand may appear twice.
          <Image
            key={`${name}-${index}`}
            src={imageSrc}
            alt={imageAlt}
            ratio="1x1"
            fit="contain"
            css={MARK}
          />
        ))}
      </div>
    </div>
  );
}
PaymentProviders.displayName = 'Quorvel.DesignSystem.PaymentProviders';
