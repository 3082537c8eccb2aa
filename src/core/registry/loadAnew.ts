// Code that stays away although it was asked for several times: a browser may remember the failure for as long as the
// page lives, and after a release the old files are gone. Then only a whole new page brings it.
import { holdsTypedText } from '#src/core/browser/typedText.ts';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import { holdsChanges, letTabGo } from '#src/core/routing/history.ts';

/** Why code didn't come: the line was down, a release took it away, or it stays away though the server answers. */
type Reason = 'offline' | 'replaced' | 'stuck';
const reasons = new WeakMap<object, Reason>();
const reasonOf = (error: unknown) => reasons.get(error as object);

/** Whether the page has to be loaded anew before that can be tried again. */
export const needsNewPage = (error: unknown) =>
  !isOffline() && (reasonOf(error) === 'replaced' || reasonOf(error) === 'stuck');

export const isOfOldVersion = (error: unknown) => reasonOf(error) === 'replaced';

/** Goes on once the line is back, also when it came back while the failure was on its way. Gives what calls it off. */
export function goOnWithLine(error: unknown, goOn: () => void) {
  if (isOffline()) window.addEventListener('online', goOn, { once: true });
  else if (reasonOf(error) === 'offline') goOn();
  return () => window.removeEventListener('online', goOn);
}

/** Whether a new page would take away what somebody has entered. */
export const holdsWork = () => holdsChanges() || holdsTypedText();

/** Which version the server has by now: this one, a new one, or nobody knows, since it doesn't answer. */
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
 * same address, unless something typed would be lost. `canAskAgain` says that the next attempt needs no new page.
 */
export async function orLoadAnew<Code>(code: Promise<Code>, canAskAgain = () => false): Promise<Code> {
  try {
    return await code;
  } catch (error) {
    const failure = error as object;
    if (isOffline()) reasons.set(failure, 'offline');
    const version = await askForVersion();
    if (version === 'new') reasons.set(failure, 'replaced');
    // Without an answer a new page wouldn't come either.
    else if (version === 'this' && !reasons.has(failure) && !canAskAgain()) reasons.set(failure, 'stuck');
    if (version !== 'new' || holdsWork() || !isFirstInAWhile()) throw error;
    loadAnew();
    return new Promise(() => {});
  }
}
