/*
 * Gallery examples for placeholders: rows that imitate a list, a component that swaps between its
 * fallback and its content, and a skeleton on a coloured ground.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Skeleton } from './Skeleton.tsx';
import { withLoadingFallback } from './withLoadingFallback.tsx';

/**
 * The round shape keeps its 40 pixels in a narrow row because of `flexShrink: 0`; the second line
 * of text is always 40 wider than the first.
 */
const Row = ({ width }: { width: number }) => (
  <Flex gap="150" alignItems="center">
    <Skeleton width={40} height={40} shape="rounded" css={{ flexShrink: 0 }} />
    <Flex direction="column" grow={1}>
      <Text.Skeleton font="body-s-semibold" width={width} />
      <Text.Skeleton font="body-xs-regular" width={width + 40} />
    </Flex>
  </Flex>
);

/**
 * The fallback gets the same `name` as the real component, so it can estimate the width from it:
 * "Priya Nair" has 10 characters and gives 80.
 */
const Name = withLoadingFallback(
  ({ name }: { name: string }) => <Text font="body-s-semibold">{name}</Text>,
  ({ name }) => <Text.Skeleton font="body-s-semibold" width={name.length * 8} />,
);

export default {
  'A list of clients on its way': () => (
    <Flex direction="column" gap="200">
      <Row width={96} />
      <Row width={128} />
      <Row width={80} />
    </Flex>
  ),
  'One name, waiting and there': () => (
    <Flex direction="column" gap="200">
      <Name isLoading name="Priya Nair" />
      <Name name="Priya Nair" />
    </Flex>
  ),
  'On a loud ground': () => (
    <Flex padding="200" css={{ background: 'background.accent', borderRadius: 'l' }}>
      <Skeleton variant="onLoud" width={200} />
    </Flex>
  ),
};
