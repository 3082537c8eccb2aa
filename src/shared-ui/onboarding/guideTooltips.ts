import { create } from 'zustand';

export interface GuideTooltip {
  id: string;
  title: string;
  description?: string;
  width?: string;
  /** The preferred sides of its control, best first. By default, the same as for a tour's tips. */
  placements?: readonly string[];
  /** Shows it at the bottom of the screen, this many pixels above the edge. */
  fixedOverlayStyle?: { bottom: number; width?: '100%' };
  isInsideDrawer?: boolean;
}

interface GuideTooltips {
  /** The guide with the running tour. */
  guideId?: string;
  /** The current tip. It is pending until its control has stopped moving on the screen. */
  activeGuideTooltip?: { guideId: string; tooltip: GuideTooltip; isPending: boolean };
  /** The places on the screen that a tour could explain. They are stored only while a tour is running. */
  anchors: readonly string[];
  completeChecklistItem?: (item: { itemType: string }) => Promise<unknown>;
}

/** The running guide. `engagement/` controls its tour, which may explain controls of any area. */
export const useGuideTooltips = create<GuideTooltips>(() => ({ anchors: [] }));

/** Ends that guide's tour, at whatever step it is. */
export const removeGuideTooltips = (guideId: string) =>
  useGuideTooltips.setState((state) =>
    state.guideId === guideId ? { guideId: undefined, activeGuideTooltip: undefined } : state,
  );

export const closeGuide = () => removeGuideTooltips(useGuideTooltips.getState().guideId ?? '');

export const noteGuideTooltipShown = () =>
  useGuideTooltips.setState(({ activeGuideTooltip: active }) => ({
    activeGuideTooltip: active && { ...active, isPending: false },
  }));

/** Returns the function that removes the anchor. */
export function noteGuideAnchor(id: string) {
  useGuideTooltips.setState(({ anchors }) => ({ anchors: [...anchors, id] }));
  return () =>
    useGuideTooltips.setState(({ anchors }) => ({ anchors: anchors.toSpliced(anchors.indexOf(id), 1) }));
}
