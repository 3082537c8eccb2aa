import { findScrollableParent } from '#src/core/browser/scrollableParent.ts';

// For a bar that stays at the top of the page.
const ROOM_ABOVE = 72;

/** Shows the first rows of a list whose next page was opened with the bar below it. */
export function showListStart(bar: HTMLElement | null) {
  let box = bar;
  while (box && !box.previousElementSibling) box = box.parentElement;
  const start = box?.parentElement?.firstElementChild;
  const scroller = findScrollableParent(bar) ?? document.scrollingElement;
  if (!start || !scroller?.contains(start)) return;

  const above = start.getBoundingClientRect().top - scroller.getBoundingClientRect().top + scroller.scrollTop;
  // The page's title is only left out if the list begins far below it.
  scroller.scrollTo({ top: above < scroller.clientHeight / 2 ? 0 : above - ROOM_ABOVE });
}
