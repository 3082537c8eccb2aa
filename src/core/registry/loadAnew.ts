// For code that still fails to load after several attempts: a browser may remember the failure for as long as the page
// lives, and after a release the old files are gone. Then only reloading the page helps.
import { holdsTypedText } from '#src/core/browser/typedText.ts';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import { holdsChanges, letTabGo } from '#src/core/routing/history.ts';

/** Why code failed to load: no connection, replaced by a release, or missing although the server answers. */
type Reason = 'offline' | 'replaced' | 'stuck';
const reasons = new WeakMap<object, Reason>();
const reasonOf = (error: unknown) => reasons.get(error as object);

/** Whether the page has to be reloaded before another attempt. */
export const needsNewPage = (error: unknown) =>
  !isOffline() && (reasonOf(error) === 'replaced' || reasonOf(error) === 'stuck');

export const isOfOldVersion = (error: unknown) => reasonOf(error) === 'replaced';

/** Continues once the connection is back, or at once if it already is. Returns the cancel function. */
export function goOnWithLine(error: unknown, goOn: () => void) {
  if (isOffline()) window.addEventListener('online', goOn, { once: true });
  else if (reasonOf(error) === 'offline') goOn();
  return () => window.removeEventListener('online', goOn);
}

/** Forms that are being saved. Until the answer comes, what was entered is only in the page. */
export const formsInSaving = new Set<object>();

/** Whether reloading the page would lose anything that somebody has entered. */
export const holdsWork = () => formsInSaving.size > 0 || holdsChanges() || holdsTypedText();

/** The version on the server: this one, a new one, or unknown because the server doesn't answer. */
async function askForVersion(): Promise<'this' | 'new' | 'unknown'> {
  const entry = document.querySelector<HTMLScriptElement>('script[type=module][src]');
  if (!entry) return 'this';
  try {
    const page = await fetch('/', { cache: 'no-store' });
    if (!page.ok) return 'unknown';
    return (await page.text()).includes(new URL(entry.src).pathname.split('/').at(-1)!) ? 'this' : 'new';
  } catch {
    return 'unknown';
  }
}

export const isReplaced = async () => (await askForVersion()) === 'new';

const LAST = 'quorvelPartners.loadedAnewAt';
const PAUSE = 60_000;

/** During a release, the server may still send the old page: this prevents endless reloading. */
function isFirstInAWhile() {
  const isFirst = Date.now() - Number(safeSessionStorage.get(LAST)) > PAUSE;
  if (isFirst) safeSessionStorage.set(LAST, String(Date.now()));
  return isFirst;
}

/** Reloads even with unsaved changes: the person has been asked. */
export function loadAnew() {
  letTabGo();
  window.location.reload();
}

/**
 * For code that somebody is waiting for. If a release has replaced it, the page reloads automatically at the same
 * address, unless typed text would be lost. `canAskAgain` says that the next attempt needs no reload.
 */
export async function orLoadAnew<Code>(code: Promise<Code>, canAskAgain = () => false): Promise<Code> {
  try {
    return await code;
  } catch (error) {
    const failure = error as object;
    if (isOffline()) reasons.set(failure, 'offline');
    const version = await askForVersion();
    if (version === 'new') reasons.set(failure, 'replaced');
    // If the server doesn't answer, reloading the page wouldn't work either.
    else if (version === 'this' && !reasons.has(failure) && !canAskAgain()) reasons.set(failure, 'stuck');
    if (version !== 'new' || holdsWork() || !isFirstInAWhile()) throw error;
    loadAnew();
    return new Promise(() => {});
  }
}
