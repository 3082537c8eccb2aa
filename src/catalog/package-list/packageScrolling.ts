/*
 * Scrolls the package list, either back to its top or to a given category.
 */
import { useRef } from 'react';
import { PACKAGES_SORTABLE_CONSTANTS } from './packageOrder.ts';

const { SCROLL_DELAY_MS, SCROLL_MARGIN } = PACKAGES_SORTABLE_CONSTANTS;
const MARGIN_KEPT_MS = 500;

/**
 * Climbs from the element to the nearest ancestor that can scroll vertically, and ends at the
 * document if there is none.
 */
export function findScrollContainer(element: HTMLElement | null): HTMLElement {
  if (!element || element === document.body) return document.documentElement;
  return ['auto', 'scroll'].includes(getComputedStyle(element).overflowY)
    ? element
    : findScrollContainer(element.parentElement);
}

export function usePackagesListScrollToTop() {
  const packagesListRef = useRef<HTMLDivElement>(null);
  function scrollToTop() {
    const scroller = findScrollContainer(packagesListRef.current?.parentElement ?? null);
    // Does nothing if the page itself is what scrolls.
    if (scroller !== document.documentElement) scroller.scrollTop = 0;
  }
  return { packagesListRef, scrollToTop };
}

/** Waits a moment, so that a new category has been drawn. */
export function scrollToPackageCategory(categoryId: string) {
  setTimeout(() => {
    const element = document.querySelector<HTMLElement>(`[data-category-id="${CSS.escape(categoryId)}"]`);
    if (!element) return;
    // Keeps the category's top clear of the viewport's edge. The margin is needed during the
    // scroll alone and is removed soon afterwards.
    element.style.scrollMarginTop = SCROLL_MARGIN;
    element.scrollIntoView({ behavior: 'instant', block: 'start' });
    setTimeout(() => element.style.removeProperty('scroll-margin-top'), MARGIN_KEPT_MS);
  }, SCROLL_DELAY_MS);
}
