/*
 * Shows a hint beside a control once two hooks agree: `useOnboardingHighlight` says whether it is
 * still wanted, and `useHintTurn` whether it may appear now.
 */
import type { ReactNode, RefObject } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { useHintTurn } from './useHintTurn.ts';
import { type HighlightTiming, useOnboardingHighlight } from './useOnboardingHighlight.ts';

/**
 * Imported dynamically, because the card is needed only when a hint's turn comes.
 */
const HighlightCard = loadableWithRetry(() => import('./HighlightCard.tsx'));

interface OnboardingHighlightPopoverProps extends HighlightTiming {
  triggerRef: RefObject<Element | null>;
  placement?: 'top' | 'right' | 'bottom' | 'left';
  title: string;
  children: ReactNode;
}

/** Introduces a new control, once per device. Only one hint is shown at a time. */
export function OnboardingHighlightPopover({ id, delay, ...card }: OnboardingHighlightPopoverProps) {
  const { isOpen, close } = useOnboardingHighlight({ id, delay });
  // Losing the turn only hides the card. `close` is left to the card's own `onClose`.
  const isOnTurn = useHintTurn({ isWanted: isOpen, control: card.triggerRef });
  return (
    isOnTurn && (
      <AsideBoundary>
        <HighlightCard {...card} onClose={close} />
      </AsideBoundary>
    )
  );
}
