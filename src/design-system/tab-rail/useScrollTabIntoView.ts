import { type RefObject, useCallback } from 'react';
import type { Key } from 'react-stately';

/** Scrolls the rail alone, never the page around it. A tab wider than the rail shows its left end. */
export function useScrollTabIntoView(railRef: RefObject<HTMLElement | null>) {
  return useCallback(
    (key: Key) => {
      const rail = railRef.current;
      const tabs = [...(rail?.querySelectorAll<HTMLElement>('[data-key]') ?? [])];
      const tab = tabs.find(({ dataset }) => dataset.key === String(key))?.getBoundingClientRect();
      if (!rail || !tab) return;
      const view = rail.getBoundingClientRect();
      if (Math.round(view.left - tab.left) > 0 || tab.width > view.width) {
        rail.scrollBy({ left: tab.left - view.left });
      } else if (tab.right > view.right) rail.scrollBy({ left: tab.right - view.right });
    },
    [railRef],
  );
}
