import { CheckBoldIcon } from '#src/design-icons/CheckBoldIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { IconThumbnail } from './IconThumbnail.tsx';
import { Thumbnail } from './Thumbnail.tsx';
import { THUMBNAIL_SHAPES } from './thumbnailLooks.ts';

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
const badge = <Badge color="accent" emphasis="icon" icon={CheckBoldIcon} />;

export default {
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
  Sizes: () => (
    <Flex gap="100" wrap="wrap" alignItems="center">
      {SIZES.map((size) => (
        <IconThumbnail key={size} size={size} variant="accentBackground" icon={GiftIcon} />
      ))}
    </Flex>
  ),
  Shapes: () => (
    <Flex gap="150" wrap="wrap" alignItems="center">
      {THUMBNAIL_SHAPES.map((shape) => (
        <Thumbnail key={shape} shape={shape} size="xl" backgroundImage={GRADIENT_IMAGES.light.roseEmbrace} />
      ))}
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
