/*
 * Shows the swatch in its four sizes and then in its different states, including a picture and an
 * empty one.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Swatch } from './Swatch.tsx';

export default {
  Sizes: () => (
    <Flex gap="200" alignItems="center">
      {(['xs', 's', 'm', 'l'] as const).map((size) => (
        <Swatch key={size} size={size} color="#f4a9a0" />
      ))}
    </Flex>
  ),
  // The white swatch depends on the inset line to stand out from a white page. The last one has
  // neither colour nor picture, so it is crossed out, and its label gives it the image role.
  States: () => (
    <Flex gap="200" alignItems="center">
      <Swatch color="#a5dff8" hasAction />
      <Swatch color="#a5dff8" isSelected />
      <Swatch color="#ffffff" />
      <Swatch imageUrl="/gradients/oceanGarden-light.svg" />
      <Swatch aria-label="No color" />
    </Flex>
  ),
};
