// Code that stays away although it was asked for several times: a browser may remember the failure for as long as the
// page lives, and after a release the old files are gone. Then only a whole new page brings it.
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import { holdsChanges, letTabGo } from '#src/core/routing/history.ts';

const missing = new WeakSet<object>();

/** Whether the page has to be loaded anew before that can be tried again. */
export const needsNewPage = (error: unknown) => !isOffline() && missing.has(error as object);

/** Whether the server has another version by now. */
export async function isReplaced(): Promise<boolean> {
  const entry = document.querySelector<HTMLScriptElement>('script[type=module][src]');
  if (!entry) return false;
  try {
    const page = await fetch('/', { cache: 'no-store' });
    return page.ok && !(await page.text()).includes(new URL(entry.src).pathname.split('/').at(-1)!);
  } catch {
    return false;
  }
}

const LAST = 'quorvelPartners.loadedAnewAt';
const PAUSE = 60_000;

/** While a release is under way the server may give the old page once more: nobody shall go round in circles. */
function isFirstInAWhile() {
  const isFirst = Date.now() - Number(safeSessionStorage.get(LAST)) > PAUSE;
  if (isFirst) safeSessionStorage.set(LAST, String(Date.now()));
  return isFirst;
}

/** Also when something is unsaved: the person has been asked. */
export function loadAnew() {
  letTabGo();
  window.location.reload();
}

/**
 * For code that somebody waits for. In a window that has been open over a release, the new page comes by itself, at the
 * same address, unless changes would be lost.
 */
export async function orLoadAnew<Code>(code: Promise<Code>): Promise<Code> {
  try {
    return await code;
  } catch (error) {
    missing.add(error as object);
    if (holdsChanges() || !(await isReplaced()) || !isFirstInAWhile()) throw error;
    loadAnew();
    return new Promise(() => {});
  }
}
