/*
 * Shows the status screen with a faded circle, a main button and a close button, in a frame lower
 * than the whole viewport.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { disconnectedIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { StatusScreen } from './StatusScreen.tsx';

/**
 * Makes a square picture: 240 for wide screens and 96 for phones, from the same illustration.
 */
const picture = (side: number) => ({ src: disconnectedIllustration, width: side, height: side });

export default {
  'A broken link': () => (
    <StatusScreen
      title="This invitation has expired"
      description="Ask the owner of the workspace to send you a new one."
      images={[picture(240)]}
      mobileImage={picture(96)}
      backgroundShapeVariant="circle-faded-yellow"
      primaryButton={
        <Button size="l" onAction={() => {}}>
          Return to Quorvel
        </Button>
      }
      onClose={() => {}}
      css={{ minHeight: '[520px]' }}
    />
  ),
};
