/*
 * Examples of the onboarding highlight in two colours and placements, each next to the button that
 * it points at. The button opens the highlight, and both its close button and "Got it" set the
 * same state back.
 */
import { useRef, useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { OnboardingHighlight } from './OnboardingHighlight.tsx';

/**
 * Builds a component for each pair of options. It is called once per example at module level;
 * calling it while rendering would give a new component type each time and lose the state.
 */
function example(color: 'accent' | 'neutral', placement: 'bottom' | 'right') {
  return function Example() {
    const triggerRef = useRef<HTMLElement>(null);
    // Starts open, so the example shows the highlight without a press.
    const [isOpen, setIsOpen] = useState(true);
    const close = () => setIsOpen(false);
    return (
      <div style={{ minHeight: 240 }}>
        <Button ref={triggerRef} variant="secondary" onAction={() => setIsOpen(true)}>
          Waitlist
        </Button>
        <OnboardingHighlight
          triggerRef={triggerRef}
          isOpen={isOpen}
          color={color}
          placement={placement}
          onClose={close}
        >
          <Text font="body-s-semibold">Fill free slots by themselves</Text>
          <Text>Clients who wait get a message as soon as somebody cancels.</Text>
          <OnboardingHighlight.Footer>
            <OnboardingHighlight.Footer.SupportAction>
              <LinkButton linkTo="/dev/gallery">Learn more</LinkButton>
            </OnboardingHighlight.Footer.SupportAction>
            <OnboardingHighlight.Footer.Buttons>
              <Button size="s" variant={color === 'accent' ? 'secondary' : 'primary'} onAction={close}>
                Got it
              </Button>
            </OnboardingHighlight.Footer.Buttons>
          </OnboardingHighlight.Footer>
        </OnboardingHighlight>
      </div>
    );
  };
}

export default { Accent: example('accent', 'bottom'), Neutral: example('neutral', 'right') };
