/*
 * Gallery pages for badges and tags. The first draws one row for each listed colour, with the same
 * six forms in every row, and then a row of gradient badges. The second shows tags by status, by
 * hue and by size, and ends with a `Badge` that has a `variant` and is therefore drawn as a tag.
 */
import { CheckBoldIcon } from '#src/design-icons/CheckBoldIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Badge } from './Badge.tsx';
import { Tag } from './Tag.tsx';

/**
 * The gradient is not in this list because it takes a picture as well, so it has a row of its own.
 */
const COLORS = ['neutral', 'accent', 'danger', 'onPrimary'] as const;
/**
 * Hues go into the same `variant` prop as the statuses.
 */
const HUES = ['blue', 'purple', 'pink', 'coral', 'amber', 'lime', 'teal'] as const;

/**
 * The onPrimary row lies on the primary background, which is also the colour of that badge's ring.
 * 128 with a maximum of 99 is written as "99+". The last gradient badge has no picture and falls
 * back to the accent colour.
 */
export default {
  Counts: () => (
    <Flex direction="vertical" gap="150" alignItems="flex-start">
      {COLORS.map((color) => (
        <Flex
          key={color}
          gap="200"
          padding="100"
          alignItems="center"
          css={{ borderRadius: 'm', background: color === 'onPrimary' ? 'background.primary' : undefined }}
        >
          <Badge color={color} value={3} border={color === 'onPrimary' ? 'onPrimary' : 'page'} />
          <Badge color={color} value={128} maxCount={99} border="none" />
          <Badge color={color} value={12} emphasis="low" />
          <Badge color={color} emphasis="icon" icon={CheckBoldIcon} border="none" />
          <Badge color={color} emphasis="compact" size="large" border="none" />
          <Badge color={color} emphasis="compact" border="none" />
        </Flex>
      ))}
      <Flex gap="200" padding="100" alignItems="center">
        <Badge color="gradient" gradientImage={GRADIENT_IMAGES.light.orchidMist} value={12} />
        <Badge color="gradient" gradientImage={GRADIENT_IMAGES.light.orchidMist} value={12} emphasis="low" />
        <Badge color="gradient" value={12} />
      </Flex>
    </Flex>
  ),
  // The tag with only an icon has a label, which gives it the role of an image named "Paid".
  Tags: () => (
    <Flex direction="vertical" gap="100">
      <Flex gap="100" wrap="wrap">
        <Tag>Draft</Tag>
        <Tag variant="positive" icon={CheckIcon}>
          Paid
        </Tag>
        <Tag variant="warning">Part-paid</Tag>
        <Tag variant="danger">Refunded</Tag>
        <Tag variant="info">Confirmed</Tag>
        <Tag variant="accent" icon={SparkleIcon}>
          New client
        </Tag>
        <Tag variant="disabled">Switched off</Tag>
      </Flex>
      <Flex gap="100" wrap="wrap">
        {HUES.map((hue) => (
          <Tag key={hue} variant={hue}>
            {hue}
          </Tag>
        ))}
      </Flex>
      <Flex gap="100" alignItems="center">
        <Tag size="s">Small</Tag>
        <Tag>Medium</Tag>
        <Tag size="l">Large</Tag>
        <Tag variant="positive" icon={CheckIcon} aria-label="Paid" />
        <Badge variant="warning" value="Part-paid" />
      </Flex>
    </Flex>
  ),
};
