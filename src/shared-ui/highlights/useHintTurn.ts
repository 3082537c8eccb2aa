import { type RefObject, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { useGuideTooltips } from '#src/shared-ui/onboarding/guideTooltips.ts';
import { endTurnOf, hintOnTurn, isHintOpen } from './hintOnTurn.ts';
import { isInFreeView, openPanel } from './isInReach.ts';
import { useQuietMoment } from './useQuietMoment.ts';

interface HintTurnOptions {
  isWanted?: boolean;
  /** What it points at; without it, it speaks of the whole page. */
  control?: RefObject<Element | null>;
  /** The person has just asked for it, so it waits for no pause. */
  isAwaited?: boolean;
}

/**
 * Whether a hint may be open now. One is at a time: it begins in a quiet moment with its control in free view, goes
 * when something covers that, and comes back afterwards.
 */
export function useHintTurn({ isWanted = true, control, isAwaited = false }: HintTurnOptions): boolean {
  const [hint] = useState(() => ({}));
  const isOpen = useStore(hintOnTurn, (state) => state.hint === hint);
  // A guide that leads through the page speaks alone.
  const isFree = useGuideTooltips(({ guideId }) => guideId === undefined);
  const isWaiting = isWanted && isFree;

  const isCovered = () => (control ? !isInFreeView(control.current) : openPanel() !== undefined);
  const begin = () => hintOnTurn.setState({ hint });
  useQuietMoment(begin, isWaiting && !isOpen && !isAwaited, control && isCovered);
  useInterval(() => !isHintOpen() && !isCovered() && begin(), isWaiting && !isOpen && isAwaited ? 100 : null);
  useInterval(() => isCovered() && endTurnOf(hint), isOpen ? 100 : null);
  useEffect(() => (isWaiting ? () => endTurnOf(hint) : undefined), [isWaiting, hint]);
  return isWaiting && isOpen;
}
