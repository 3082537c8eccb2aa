/*
 * Shows the ring at four fill levels, one of them fractional, on the accent background that its
 * colours suit.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { CircularProgress } from './CircularProgress.tsx';

export default {
  Steps: () => (
    <Flex gap="200" wrap="wrap" padding="250" css={{ background: 'background.accent', borderRadius: 'l' }}>
      {[0, 25, 62.5, 100].map((percentage) => (
        <CircularProgress key={percentage} percentage={percentage} />
      ))}
    </Flex>
  ),
};
