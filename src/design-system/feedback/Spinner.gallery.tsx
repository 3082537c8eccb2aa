/*
 * Shows the spinner in several sizes and colours, with the `on…` variants on coloured grounds.
 * Only the 5xl one has an `aria-label`, so it alone is exposed as a progressbar; the others stay
 * hidden from screen readers.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Spinner } from './Spinner.tsx';

export default {
  Sizes: () => (
    <Flex gap="300" alignItems="center">
      <Spinner size="s" />
      <Spinner />
      <Spinner size="l" />
      <Spinner size="3xl" />
      <Spinner size="5xl" aria-label="Loading clients" />
    </Flex>
  ),
  Variants: () => (
    <Flex gap="300" alignItems="center">
      <Spinner size="l" variant="accent" />
      <Flex padding="100" css={{ background: 'background.primary', borderRadius: 'm' }}>
        <Spinner variant="onPrimary" />
      </Flex>
      <Flex padding="100" css={{ background: 'background.accent', borderRadius: 'm' }}>
        <Spinner variant="onLoud" />
      </Flex>
    </Flex>
  ),
};
