/*
 * Gallery examples of a card's sections: one with fixed content and paddings that differ per part,
 * and one that is pressed as a whole.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Card } from './Card.tsx';

/**
 * Logs each press, to show that the two actions stay apart. The card's action is a sibling of its
 * content, so pressing "Book" adds "booked" without "opened".
 */
function Pressable() {
  const [done, setDone] = useState<string[]>([]);
  return (
    <>
      <Card
        aria-label="Balayage"
        size="compact"
        direction="horizontal"
        onAction={() => setDone([...done, 'opened'])}
      >
        <Card.Section>Balayage, 3 h</Card.Section>
        <Card.Footer>
          <Button variant="secondary" onAction={() => setDone([...done, 'booked'])}>
            Book
          </Button>
        </Card.Footer>
      </Card>
      <Text as="output">{done.join(', ')}</Text>
    </>
  );
}

/**
 * The footer overrides the contrast and the vertical padding, but takes its horizontal padding
 * from the card, "s" or "m" by screen width.
 */
export default {
  'Header, sections and footer': () => (
    <Card horizontalPadding={{ default: 's', tablet: 'm' }}>
      <Card.Header>
        Cancellation policy <Button variant="secondary">Edit</Button>
      </Card.Header>
      <Card.Section>Clients can cancel up to 24 hours before.</Card.Section>
      <Card.Section>A no-show costs half the price.</Card.Section>
      <Card.Footer subcomponentVariant="lower" verticalPadding="s">
        <Text color="neutralFaded">Holds for all locations</Text>
      </Card.Footer>
    </Card>
  ),
  'With an action': Pressable,
};
