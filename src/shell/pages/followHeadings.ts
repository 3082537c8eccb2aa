import { currentHistory } from '#src/core/routing/history.ts';
import { addHiddenPlace } from '#src/shell/start/liveRegions.ts';
import { findPage } from './findPage.ts';

const isShown = (place: HTMLElement) => place.checkVisibility({ visibilityProperty: true });

/** A heading is named by its text, a drawer by its label or title. `data-title` names them differently in the tab. */
function nameOf(place?: HTMLElement) {
  const titleId = place?.getAttribute('aria-labelledby') ?? '';
  const title = place?.role === 'dialog' ? document.getElementById(titleId) : place;
  return title?.dataset.title ?? place?.ariaLabel ?? title?.textContent.trim() ?? '';
}

const DRAWER = '.root-container.is-visible:not([aria-busy=true])';

/** The names of the page and of what is open in it or over it. The last one is on top. */
function readHeadings() {
  const places = [...document.querySelectorAll<HTMLElement>(`h1, [data-names-tab], ${DRAWER}`)].filter(
    (place) => isShown(place) && nameOf(place),
  );
  const headings = places.filter(({ localName }) => localName === 'h1');
  // Some pages consist only of a dialog.
  const dialog = headings.length ? null : document.querySelector<HTMLElement>('[role=dialog]');
  return {
    page: nameOf(headings.findLast((heading) => !heading.closest('[role=dialog]'))),
    top: nameOf(dialog ?? places.at(-1)),
  };
}

/** Names the browser tab after the topmost heading and its area, and announces a new page to screen readers. */
export function followHeadings() {
  const sayPage = createAnnouncer();
  let frame = 0;
  function read() {
    frame = 0;
    const { page, top } = readHeadings();
    const area = top && findPage(currentHistory().location.pathname)?.route.name?.();
    document.title = [...new Set([top, area, 'Quorvel'])].filter(Boolean).join(' · ');
    sayPage(page);
  }
  new MutationObserver(() => (frame ||= requestAnimationFrame(read))).observe(document.body, {
    childList: true,
    subtree: true,
    characterData: true,
    // A drawer is rendered before it slides in, and its name may come last.
    attributeFilter: ['class', 'aria-busy', 'aria-label', 'aria-labelledby'],
  });
  read();
}

function createAnnouncer() {
  const status = document.createElement('div');
  status.role = 'status';
  // In a closed shadow root, so that a search in the page finds each heading only once.
  addHiddenPlace().attachShadow({ mode: 'closed' }).append(status);
  let said = '';
  return (page: string) => {
    if (!page || page === said) return;
    // Screen readers read the first page automatically.
    if (said) status.textContent = page;
    said = page;
  };
}
