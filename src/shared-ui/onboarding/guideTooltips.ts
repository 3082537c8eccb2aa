import { create } from 'zustand';

export interface GuideTooltip {
  id: string;
  title: string;
  description?: string;
  width?: string;
  /** The sides of its control that suit it, the best first. By default it stands where a tour's tips do. */
  placements?: readonly string[];
  /** It stands at the bottom of the screen, so many pixels above the edge. */
  fixedOverlayStyle?: { bottom: number; width?: '100%' };
  isInsideDrawer?: boolean;
}

interface GuideTooltips {
  /** The guide whose tour runs. */
  guideId?: string;
  /** What it points at now. Pending until that has come to rest on the screen. */
  activeGuideTooltip?: { guideId: string; tooltip: GuideTooltip; isPending: boolean };
  /** The places on the screen that a tour could point at. They are only kept while one runs. */
  anchors: readonly string[];
  completeChecklistItem?: (item: { itemType: string }) => Promise<unknown>;
}

/** The running guide. Its tour is led in `engagement/`; what it points at may belong to any area. */
export const useGuideTooltips = create<GuideTooltips>(() => ({ anchors: [] }));

/** Ends that guide's tour, wherever it stands. */
export const removeGuideTooltips = (guideId: string) =>
  useGuideTooltips.setState((state) =>
    state.guideId === guideId ? { guideId: undefined, activeGuideTooltip: undefined } : state,
  );

export const closeGuide = () => removeGuideTooltips(useGuideTooltips.getState().guideId ?? '');

export const noteGuideTooltipShown = () =>
  useGuideTooltips.setState(({ activeGuideTooltip: active }) => ({
    activeGuideTooltip: active && { ...active, isPending: false },
  }));

/** Gives the way to take the anchor back. */
export function noteGuideAnchor(id: string) {
  useGuideTooltips.setState(({ anchors }) => ({ anchors: [...anchors, id] }));
  return () =>
    useGuideTooltips.setState(({ anchors }) => ({ anchors: anchors.toSpliced(anchors.indexOf(id), 1) }));
}
