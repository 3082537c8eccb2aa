/*
 * Shows the collapsible closed, open and with its trigger below the content. The collapsible
 * doesn't keep the open state itself, so a small wrapper holds it and feeds it both to the region
 * and to the button's `aria-expanded`.
 */
import { useState } from 'react';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Collapsible, type CollapsibleProps } from './Collapsible.tsx';

function Notes({ isOpen = false, ...rest }: Partial<CollapsibleProps> & { isOpen?: boolean }) {
  // `isOpen` is only the starting state; after that, the button alone changes it.
  const [isExpanded, setIsExpanded] = useState(isOpen);
  return (
    <Collapsible
      {...rest}
      isExpanded={isExpanded}
      triggerComponent={
        <button type="button" aria-expanded={isExpanded} onClick={() => setIsExpanded(!isExpanded)}>
          <Text font="body-s-semibold">Colour notes</Text>
        </button>
      }
    >
      <Flex direction="column" gap="50" padding={['100', '0']}>
        <Text>Level 6, a little copper, 20 vol.</Text>
        <Text color="neutralFaded">Sensitive behind the ears: patch test every time.</Text>
      </Flex>
    </Collapsible>
  );
}

export default {
  Closed: () => <Notes />,
  Open: () => <Notes isOpen />,
  'Trigger below': () => <Notes isOpen triggerComponentPosition="afterContent" />,
};
