/*
 * Lays out the content of a hint: a title, a text and one button. It is open for as long as it is
 * rendered, so the parent has to remove it in `onClose`, which serves both the button and the
 * popover itself.
 */
import type { ReactNode, RefObject } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { OnboardingHighlight } from '#src/design-system/highlight/OnboardingHighlight.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface HighlightCardProps {
  triggerRef: RefObject<Element | null>;
  placement?: 'top' | 'right' | 'bottom' | 'left';
  title: string;
  children: ReactNode;
  onClose: () => void;
}

/**
 * `anchoring` holds `triggerRef` and `placement`, which go to the popover unchanged.
 */
export default function HighlightCard({ title, children, onClose, ...anchoring }: HighlightCardProps) {
  return (
    <OnboardingHighlight {...anchoring} isOpen aria-label={title} onClose={onClose}>
      <Text font="body-s-semibold" mb="50">
        {title}
      </Text>
      <Text>{children}</Text>
      <OnboardingHighlight.Footer>
        <OnboardingHighlight.Footer.Buttons>
          <Button size="s" variant="secondary" onAction={onClose}>
            {__('Got it')}
          </Button>
        </OnboardingHighlight.Footer.Buttons>
      </OnboardingHighlight.Footer>
    </OnboardingHighlight>
  );
}
