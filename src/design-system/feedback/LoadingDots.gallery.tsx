/*
 * Shows the dots in both sizes and on two coloured grounds, pairing each `on…` variant here with
 * the background of the same name.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { LoadingDots } from './LoadingDots.tsx';

export default {
  'Sizes and grounds': () => (
    <Flex gap="200" alignItems="center">
      <LoadingDots />
      <LoadingDots size="m" />
      <LoadingDots
        variant="onPrimary"
        css={{ padding: '200', borderRadius: 'm', background: 'background.primary' }}
      />
      <LoadingDots
        variant="onAccent"
        css={{ padding: '200', borderRadius: 'm', background: 'background.accent' }}
      />
    </Flex>
  ),
};
