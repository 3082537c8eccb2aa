// Finds a place for the focus when the element that had it may have left the page.

export const TAB_STOPS = 'a[href], button, input, select, textarea, [tabindex]';
/** Text fields are left out: focusing one would open a phone's keyboard. */
const NEIGHBOURS = 'a[href], button:enabled, [tabindex="0"]';

/** An element's ancestors, nearest first, and the index of the child through which each of them held it. */
const places = new WeakMap<Element, { around: Element; index: number }[]>();

/** Must be called while the element is still in the page. */
export function notePlace(element: Element) {
  const place = [];
  for (let child = element; child.parentElement && child !== document.body; child = child.parentElement)
    place.push({ around: child.parentElement, index: [...child.parentElement.children].indexOf(child) });
  places.set(element, place);
}

const isTwinOf = (gone: Element) => (other: Element) =>
  other.localName === gone.localName &&
  other.ariaLabel === gone.ariaLabel &&
  other.textContent === gone.textContent;

/** Prefers the same button, as in a page that was drawn again, to the button that is now nearest to the old place. */
function findSuccessor(gone: Element): HTMLElement | undefined {
  const { around, index = 0 } = places.get(gone)?.find((place) => place.around.isConnected) ?? {};
  const frame = around?.closest<HTMLElement>('[tabindex]');
  if (!around || !frame) return undefined;
  const start = around.children[index];
  const stops = [...around.querySelectorAll<HTMLElement>(NEIGHBOURS)].filter((stop) =>
    stop.checkVisibility(),
  );
  const isBefore = (stop: Element) =>
    !start || Boolean(start.compareDocumentPosition(stop) & Node.DOCUMENT_POSITION_PRECEDING);
  const nearest = [...stops.filter((stop) => !isBefore(stop)), ...stops.filter(isBefore).toReversed()];
  return nearest.find(isTwinOf(gone)) ?? nearest[0] ?? frame;
}

let stopWatching = () => {};

/** A list that reloads may remove the element a moment later. Once the person has moved on, that no longer matters. */
function watch(element: HTMLElement) {
  stopWatching();
  const watcher = new MutationObserver(() => {
    if (element.isConnected) return;
    stopWatching();
    if (document.activeElement === document.body) focusAgain(element);
  });
  const until = new AbortController();
  stopWatching = () => {
    watcher.disconnect();
    until.abort();
  };
  watcher.observe(document.body, { childList: true, subtree: true });
  const options = { capture: true, signal: until.signal };
  for (const step of ['focusin', 'pointerdown']) document.addEventListener(step, stopWatching, options);
}

/** Focuses the element, or its successor if it has gone. Returns false if neither can be reached. */
export function focusAgain(element: Element): boolean {
  const canTakeIt = element.isConnected && !element.matches(':disabled');
  const next = canTakeIt ? element : findSuccessor(element);
  if (!(next instanceof HTMLElement) || next.closest('[inert]')) return false;
  next.focus({ preventScroll: true });
  notePlace(next);
  watch(next);
  return true;
}
