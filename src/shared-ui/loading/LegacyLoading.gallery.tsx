/*
 * Shows loaders and error placeholders in their typical states, each under the name that is its
 * key in the exported object. The entries take no props and, apart from the first, hold no state
 * of their own here.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { ErrorPlaceholder } from './ErrorPlaceholder.tsx';
import { LegacyLoader } from './LegacyLoader.tsx';
import { LoadableRetryView } from './LoadableRetryView.tsx';
import { LoaderContainer } from './LoaderContainer.tsx';
import { ProgressDots } from './ProgressDots.tsx';

/**
 * Type a note, then press Load and Stop: the text is still there, because the card stays mounted
 * beneath the spinner. The button is outside the container, so the spinner doesn't cover it.
 */
function OverAField() {
  const [isLoading, setIsLoading] = useState(false);
  return (
    <Core flex="column" alignItems="flex-start" space="16">
      <LoaderContainer if={isLoading} variant="transparent">
        <Card>
          <Card.Section>
            <input aria-label="Note" placeholder="Type a note" />
          </Card.Section>
        </Card>
      </LoaderContainer>
      <Button variant="secondary" onAction={() => setIsLoading(!isLoading)}>
        {isLoading ? 'Stop' : 'Load'}
      </Button>
    </Core>
  );
}

export default {
  'Over its children': OverAField,
  'By itself': () => (
    <Card>
      <LoaderContainer />
    </Card>
  ),
  'In a line': () => (
    <div>
      Checking the link <LegacyLoader static inline />
    </div>
  ),
  // `static` keeps the dots in the row; by default they would be laid over a positioned ancestor.
  // Without `grow` they keep their own width.
  Dots: () => (
    <Core flex="row" space="24">
      <ProgressDots static grow={false} dark />
      <ProgressDots static grow={false} blue />
      <ProgressDots static grow={false} red size="small" />
    </Core>
  ),
  'Code on its way': () => <LoadableRetryView retry={() => {}} />,
  'Code that failed to come': () => <LoadableRetryView error retry={() => {}} />,
  // The card has a background of its own, so the placeholder leaves out the page's.
  Failed: () => (
    <Card>
      <ErrorPlaceholder noBackground />
    </Card>
  ),
};
