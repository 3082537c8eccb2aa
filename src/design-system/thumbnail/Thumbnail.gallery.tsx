/*
 * Lists examples of the thumbnails, to compare their colours, sizes, shapes, contents and badges
 * side by side. Each key of the default export names an example, and its function returns the
 * elements to show. The examples go through the specialised components, except for the shapes,
 * which use the bare `Thumbnail`. The failed photo has a data address that contains text instead
 * of a picture, so it fails without any request to a server.
 */
import { CheckBoldIcon } from '#src/design-icons/CheckBoldIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { giftIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { PAYMENT_BRANDS } from '#src/design-system/payment-brands/paymentBrands.ts';
import { EmojiThumbnail } from './EmojiThumbnail.tsx';
import { IconThumbnail } from './IconThumbnail.tsx';
import { IllustrationThumbnail } from './IllustrationThumbnail.tsx';
import { ImageThumbnail } from './ImageThumbnail.tsx';
import { PaymentThumbnail } from './PaymentThumbnail.tsx';
import { Thumbnail } from './Thumbnail.tsx';
import { THUMBNAIL_SHAPES } from './thumbnailLooks.ts';

/**
 * Written out by hand, so a new colour has to be added here to be shown. "custom" is missing
 * because it needs colours of its own and has a separate example below.
 */
const COLORS = [
  'accent',
  'accentBackground',
  'neutral',
  'transparentNeutral',
  'warning',
  'positive',
  'danger',
  'pink',
  'gold',
] as const;
const SIZES = ['2xs', 's', 'm', 'l', 'xl', '2xl', '3xl'] as const;
/**
 * One element serves several examples; React elements are immutable, so it can be rendered in many
 * places.
 */
const badge = <Badge color="accent" emphasis="icon" icon={CheckBoldIcon} />;

export default {
  // The last one combines "custom" with a gradient, and its icon takes its colour from `css`.
  // Among the others, only "transparentNeutral" keeps its border.
  Colours: () => (
    <Flex gap="100" wrap="wrap">
      {COLORS.map((color) => (
        <IconThumbnail key={color} variant={color} icon={GiftIcon} />
      ))}
      <IconThumbnail
        variant="custom"
        gradientBackground="orchidMist"
        icon={GiftIcon}
        css={{ color: 'foreground.onLoud' }}
      />
    </Flex>
  ),
  // Without `alignItems`, a flex row would stretch its items to the height of the largest one.
  Sizes: () => (
    <Flex gap="100" wrap="wrap" alignItems="center">
      {SIZES.map((size) => (
        <IconThumbnail key={size} size={size} variant="accentBackground" icon={GiftIcon} />
      ))}
    </Flex>
  ),
  // `IconThumbnail` doesn't accept the soft rectangle, so the plain frame is used, with a gradient
  // and no content. The shapes come from the shared list, so a new one appears here by itself.
  Shapes: () => (
    <Flex gap="150" wrap="wrap" alignItems="center">
      {THUMBNAIL_SHAPES.map((shape) => (
        <Thumbnail key={shape} shape={shape} size="xl" backgroundImage={GRADIENT_IMAGES.light.roseEmbrace} />
      ))}
    </Flex>
  ),
  'Photo, failed photo, drawing, emoji': () => (
    <Flex gap="200" wrap="wrap">
      <ImageThumbnail size="xl" src={GRADIENT_IMAGES.light.oceanGarden} alt="Salon" />
      <ImageThumbnail size="xl" src="data:,no picture" alt="Lost salon" />
      <IllustrationThumbnail
        size="xl"
        shape="circle"
        illustration={<Image src={giftIllustration} alt="" width="full" />}
        badge={badge}
      />
      <EmojiThumbnail size="xl" emoji="☕" css={{ background: 'custom.amber.100' }} />
    </Flex>
  ),
  'Ways to pay': () => (
    <Flex gap="200" wrap="wrap" alignItems="center">
      <PaymentThumbnail foreground={{ imageSrc: PAYMENT_BRANDS.visa, imageAlt: 'Visa' }} />
      <PaymentThumbnail
        size="2xl"
        foreground={{ imageSrc: PAYMENT_BRANDS.mastercard, imageAlt: 'Mastercard' }}
        badge={badge}
      />
      <PaymentThumbnail size="xl" background="neutral" foreground={{ icon: GiftIcon }} />
      <PaymentThumbnail
        size="xl"
        background={{ imageSrc: GRADIENT_IMAGES.light.orchidMist }}
        foreground={{ icon: GiftIcon }}
      />
    </Flex>
  ),
  'With a badge': () => (
    <Flex gap="200">
      <IconThumbnail size="xl" variant="neutral" icon={GiftIcon} badge={badge} />
      <IconThumbnail
        size="xl"
        variant="neutral"
        shape="circle"
        icon={GiftIcon}
        badge={badge}
        onAction={() => {}}
        label="Gift"
      />
    </Flex>
  ),
};
