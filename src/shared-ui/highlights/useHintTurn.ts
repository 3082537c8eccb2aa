import { type RefObject, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { isModalSuppressedPath } from '#src/core/paths/isModalSuppressedPath.ts';
import { readLayers } from '#src/core/routing/drawerPath.ts';
import { useGuideTooltips } from '#src/shared-ui/onboarding/guideTooltips.ts';
import { endTurnOf, hintOnTurn, isHintOpen } from './hintOnTurn.ts';
import { isInFreeView, openPanel } from './isInReach.ts';
import { useQuietMoment } from './useQuietMoment.ts';

interface HintTurnOptions {
  isWanted?: boolean;
  /** The control that it explains; without one, it is about the whole page. */
  control?: RefObject<Element | null>;
  /** Set it if the person has just requested the hint, so that it doesn't wait for a pause. */
  isAwaited?: boolean;
}

/** As while a time is chosen on the calendar. A drawer that is open above the page may still have hints. */
function isPageTaken() {
  const { pathname } = window.location;
  const [page] = readLayers(pathname);
  return isModalSuppressedPath(pathname.slice(0, page.end));
}

/**
 * Whether a hint may be open now. Only one is shown at a time: it appears in a quiet moment if its control is fully
 * visible, disappears while something covers the control, and then returns.
 */
export function useHintTurn({ isWanted = true, control, isAwaited = false }: HintTurnOptions): boolean {
  const [hint] = useState(() => ({}));
  const isOpen = useStore(hintOnTurn, (state) => state.hint === hint);
  // While a guide's tour is running, no other hints appear.
  const isFree = useGuideTooltips(({ guideId }) => guideId === undefined);
  const isWaiting = isWanted && isFree;

  const isCovered = () =>
    isPageTaken() || (control ? !isInFreeView(control.current) : openPanel() !== undefined);
  const begin = () => hintOnTurn.setState({ hint });
  useQuietMoment(begin, isWaiting && !isOpen && !isAwaited, control && isCovered);
  useInterval(() => !isHintOpen() && !isCovered() && begin(), isWaiting && !isOpen && isAwaited ? 100 : null);
  useInterval(() => isCovered() && endTurnOf(hint), isOpen ? 100 : null);
  useEffect(() => (isWaiting ? () => endTurnOf(hint) : undefined), [isWaiting, hint]);
  return isWaiting && isOpen;
}
