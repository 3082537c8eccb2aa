/*
 * Shows a picture and a line of text for 1.8 seconds, then moves the wizard on to the discount
 * offer by itself. The picture can be loaded earlier through a function attached to the component,
 * which ReasonStep calls.
 */
import { useEffect } from 'react';
import { css, keyframes } from '#src/design-system/foundations/css.ts';
import { coinsIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { pickThemedImage } from '#src/design-system/illustrations/themedIllustration.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import { useRetention } from './RetentionContext.ts';

/** In milliseconds. */
const INITIAL_ANIMATION_DURATION = 1800;

const appear = keyframes({
  '0%': { opacity: '[0]', transform: 'scale(.85)' },
  '100%': { opacity: '[1]', transform: 'none' },
});
const stage = css({
  display: 'grid',
  placeItems: 'center',
  alignContent: 'center',
  gap: '300',
  minHeight: '[60vh]',
  animation: `[${appear} 600ms ease-out]`,
});

/** A short pause before the offer. */
export function RetentionAnimationStep() {
  const { replaceBy } = useRetention();
  useEffect(() => {
    const timer = setTimeout(() => replaceBy('DISCOUNT_OFFER'), INITIAL_ANIMATION_DURATION);
    // Without this, someone who leaves early would still be taken to the offer. A new replaceBy
    // would also start the 1800 ms again.
    return () => clearTimeout(timer);
  }, [replaceBy]);
  return (
    <output className={stage}>
      <Image src={coinsIllustration} alt="" css={{ width: '[160px]' }} />
      <Text font="body-m-semibold">{__('Ahh I have an idea...')}</Text>
    </output>
  );
}

/** Called by the step before, so that the picture is there at once. */
RetentionAnimationStep.preloadImages = (theme: string) => {
  // An image that is never put on the page still makes the browser fetch its file.
  new window.Image().src = pickThemedImage(coinsIllustration, theme);
};
