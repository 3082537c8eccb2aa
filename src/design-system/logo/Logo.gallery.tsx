/*
 * Shows the logo at its five named sizes, the mark alone, and the light variant on an accent
 * background.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Logo } from './Logo.tsx';

export default {
  Sizes: () => (
    <Flex gap="300" wrap="wrap" alignItems="center">
      {(['xl', 'l', 'm', 's', 'xs'] as const).map((size) => (
        <Logo key={size} size={size} />
      ))}
      <Logo.Mark size="xl" />
    </Flex>
  ),
  'On a loud ground': () => (
    <Flex padding="200" css={{ borderRadius: 'l', background: 'background.accent' }}>
      <Logo variant="light" size="xl" />
    </Flex>
  ),
};
