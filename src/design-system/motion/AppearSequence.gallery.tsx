/*
 * Gallery example in which three callouts appear in order, each taking its index from the shared
 * sequence while it renders. With a delay of 50 and a duration of 500, the text below them changes
 * after 3 × 50 + 500 = 650 ms.
 */
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useOrderedAppearSequence } from './useOrderedAppearSequence.ts';

function Sequence() {
  const { animationComplete, getOrderedAppearSequenceItemProps } = useOrderedAppearSequence({
    animationDelay: 50,
    animationDuration: 500,
  });
  // Spreading `false` adds no props, so a completed sequence leaves the callouts without the
  // animation's class and style.
  return (
    <Flex direction="vertical" gap="100">
      {['Add your services', 'Invite your team', 'Go online'].map((step) => (
        <Callout
          key={step}
          description={step}
          {...(!animationComplete && getOrderedAppearSequenceItemProps(step))}
        />
      ))}
      <Text as="output" color="neutralFaded">
        {animationComplete ? 'Complete' : 'Appearing'}
      </Text>
    </Flex>
  );
}

export default { 'One after the other': Sequence };
