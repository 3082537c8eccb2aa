import { currentHistory } from '#src/core/routing/history.ts';
import { addHiddenPlace } from '#src/shell/start/liveRegions.ts';
import { findPage } from './findPage.ts';

const isShown = (heading: HTMLElement) => heading.checkVisibility({ visibilityProperty: true });
const nameOf = (heading?: HTMLElement) => heading?.dataset.title ?? heading?.textContent.trim() ?? '';

/** The headings of the page and of any layer over it. The last one is on top. */
function readHeadings() {
  const headings = [...document.getElementsByTagName('h1')].filter((h1) => isShown(h1) && nameOf(h1));
  // Some pages consist only of a dialog.
  const dialog = headings.length ? null : document.querySelector('[role=dialog]');
  return {
    page: nameOf(headings.findLast((heading) => !heading.closest('[role=dialog]'))),
    top: dialog?.ariaLabel ?? nameOf(headings.at(-1)),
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
