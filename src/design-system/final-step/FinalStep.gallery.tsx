/*
 * Shows the final step twice in a gallery, once starting collapsed and once already expanded. The
 * button above it flips the state that the step receives as a property, so the change can be
 * played in both directions.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FinalStep } from './FinalStep.tsx';

function Step({ startsExpanded = false }) {
  // The property is only the initial value; after that the button alone changes the state.
  const [isExpanded, setIsExpanded] = useState(startsExpanded);
  return (
    <>
      <Button variant="secondary" onAction={() => setIsExpanded(!isExpanded)}>
        {isExpanded ? 'Start again' : 'Expand'}
      </Button>
      <FinalStep isExpanded={isExpanded} css={{ minHeight: '[440px]' }}>
        <FinalStep.Header label="Pay run completed" descriptionLabel="9 team members" />
        <FinalStep.Body>
          <FinalStep.Body.Description>
            The money is on its way and arrives within two working days.
          </FinalStep.Body.Description>
          <FinalStep.Body.Content>
            <Button onAction={() => {}}>Done</Button>
          </FinalStep.Body.Content>
        </FinalStep.Body>
      </FinalStep>
    </>
  );
}

export default { Starting: () => <Step />, Finished: () => <Step startsExpanded /> };
