/*
 * Shows one themed picture in three aspect ratios, and once inside an area that is fixed to the
 * light theme. There the picture should stay light even when the gallery is dark.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Image } from './Image.tsx';

const themed = { light: '/gradients/skyIsland-light.svg', dark: '/gradients/skyIsland-dark.svg' };
/**
 * Sets only the width, so that the height follows from each ratio.
 */
const side = { width: '[120px]' } as const;

export default {
  Ratios: () => (
    <Flex gap="200" alignItems="flex-start" wrap="wrap">
      <Image src={themed} alt="Sky" ratio="1x1" borderRadius="l" css={side} />
      <Image src={themed} alt="Sky" ratio="4x3" borderRadius="l" css={side} />
      <Image src={themed} alt="Sky" ratio="3x4" borderRadius="l" css={side} />
    </Flex>
  ),
  'Light island': () => (
    <Flex
      gap="200"
      padding="200"
      theme="light"
      css={{ background: 'background.neutralFaded', borderRadius: 'l' }}
    >
      <Image src={themed} alt="Sky" ratio="1x1" borderRadius="l" css={side} />
    </Flex>
  ),
};
