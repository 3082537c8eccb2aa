import { currentHistory } from '#src/core/routing/history.ts';
import { findPage } from './findPage.ts';

const isShown = (heading: HTMLElement) => heading.checkVisibility({ visibilityProperty: true });
const nameOf = (heading?: HTMLElement) => heading?.dataset.title ?? heading?.textContent.trim() ?? '';

/** The page's own heading, and the one on top of it: of two the later covers the earlier. */
function readHeadings() {
  const headings = [...document.getElementsByTagName('h1')].filter(isShown);
  // Some pages are nothing but a dialog.
  const dialog = headings.length ? null : document.querySelector('[role=dialog]');
  return {
    page: nameOf(headings.findLast((heading) => !heading.closest('[role=dialog]'))),
    top: dialog?.ariaLabel ?? nameOf(headings.at(-1)),
  };
}

/** Names the browser's tab after the heading on top and its area, and tells a screen reader when another page has come. */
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
  const host = document.createElement('div');
  host.style.cssText = 'position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)';
  const status = document.createElement('div');
  status.role = 'status';
  // A closed root: whatever searches the page for words finds each heading once.
  host.attachShadow({ mode: 'closed' }).append(status);
  document.body.append(host);
  let said = '';
  return (page: string) => {
    if (!page || page === said) return;
    // The first page is read by itself.
    if (said) status.textContent = page;
    said = page;
  };
}
