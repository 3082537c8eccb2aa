import { type RefObject, useCallback } from 'react';
import type { Key } from 'react-stately';

// Wider than the fade at the rail's ends, so that the next tab is visible, too.
const CLEAR_OF_FADE = 64;

/** Scrolls only the rail, never the page around it. A tab wider than the rail shows its left end. */
export function useScrollTabIntoView(railRef: RefObject<HTMLElement | null>) {
  return useCallback(
    (key: Key) => {
      const rail = railRef.current;
      const tabs = [...(rail?.querySelectorAll<HTMLElement>('[data-key]') ?? [])];
      const tab = tabs.find(({ dataset }) => dataset.key === String(key))?.getBoundingClientRect();
      if (!rail || !tab) return;
      const view = rail.getBoundingClientRect();
      const room = Math.min(Math.max((view.width - tab.width) / 2, 0), CLEAR_OF_FADE);
      const [left, right] = [view.left + room, view.right - room];
      if (Math.round(left - tab.left) > 0 || tab.width > view.width) {
        rail.scrollBy({ left: tab.left - left });
      } else if (tab.right > right) rail.scrollBy({ left: tab.right - right });
    },
    [railRef],
  );
}
