/*
 * Shows the banner in each of its sizes, and once with a link, a button and a dismiss button
 * together. The examples share `Payments`, which passes its props to the banner, except `onLearn`,
 * which goes to the button inside.
 */
import { type ComponentProps, useState } from 'react';
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { coinsIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { UpsellBanner } from './UpsellBanner.tsx';

/**
 * The remaining props come after `image`, so an example can replace the picture.
 */
const Payments = ({ onLearn, ...rest }: ComponentProps<typeof UpsellBanner> & { onLearn?: () => void }) => (
  <UpsellBanner
    image={<UpsellBanner.Image src={coinsIllustration} alt="" css={{ padding: '300' }} />}
    {...rest}
  >
    <UpsellBanner.Content
      subtitle="New"
      title="Get paid online"
      description="Take deposits when clients book."
      action={
        <UpsellBanner.AnimatedButton size="m" icon={ArrowRightIcon} onAction={onLearn}>
          Learn more
        </UpsellBanner.AnimatedButton>
      }
    />
  </UpsellBanner>
);

/**
 * Lists the presses in order, which shows whether a control inside the banner acts by itself or
 * also follows the banner's link.
 */
function ThreeActions() {
  const [done, setDone] = useState<string[]>([]);
  return (
    <>
      <Payments
        size="m"
        linkTo="/dev/gallery/card"
        onLearn={() => setDone([...done, 'learned'])}
        onDismiss={() => setDone([...done, 'dismissed'])}
      />
      <Text as="output">{done.join(', ')}</Text>
    </>
  );
}

export default {
  'Link, button and dismiss': ThreeActions,
  Small: () => <Payments size="s" variant="neutral" background="pillowCloud" />,
  Large: () => <Payments background="oceanGarden" />,
  Vertical: () => <Payments size="vertical" background="wildPrincess" css={{ maxWidth: '[320px]' }} />,
};
