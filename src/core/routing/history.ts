import { createBrowserHistory, type Action, type BrowserHistory, type Location } from 'history';
import { keepJournal } from './journal.ts';

/** False holds the navigation; `retry` carries it out after all. */
export type BlockerCallback = (location: Location, action: `${Action}`, retry: () => void) => boolean | void;

interface Holds {
  /** Whether the browser asks before the tab closes. */
  holdsTab: () => boolean;
  /** False promises that the callback would let Back or Forward to this path pass, and has nothing to do. */
  mayHoldPop: (pathname: string) => boolean;
}

type Blocker = Holds & { callback: BlockerCallback };

const always = () => true;

let history: BrowserHistory | undefined;
let stopBlocking: (() => void) | undefined;
let previous: Location | undefined;
const blockers = new Map<string, Blocker>();

// A blocked history also makes the browser ask before the tab closes and costs every Back a detour,
// so it is blocked only while somebody wants it.
function bindBlockers() {
  stopBlocking?.();
  stopBlocking = undefined;
  if (!history || !blockers.size) return;
  stopBlocking = history.block(({ location, action, retry }) => {
    // The latest asks first: whoever then stays is still held by the form below its dialog.
    const latestFirst = [...blockers.values()].toReversed();
    const isHeld = latestFirst.some(({ callback }) => callback(location, action, retry) === false);
    if (isHeld) return;
    letOnePass();
    retry();
  });
}

function letOnePass() {
  stopBlocking?.();
  stopBlocking = undefined;
  const stopListening = history!.listen(() => {
    stopListening();
    bindBlockers();
  });
}

// Heard before the blocked history's own listener, which undoes every Back, asks, and only then repeats it.
// After a save the form's address would come back for a moment, and a reload then would open the form again.
function skipDetour() {
  const { key = 'default' } = (window.history.state ?? {}) as { key?: string };
  const isUndoing = key === history?.location.key;
  if (!stopBlocking || isUndoing) return;
  if (![...blockers.values()].some(({ mayHoldPop }) => mayHoldPop(window.location.pathname))) letOnePass();
}

let hearPop: (event: PopStateEvent) => void = () => {};

/** Hears Back and Forward before the history does; what stops the event there keeps it from the application. */
export const beforePop = (listener: typeof hearPop) => void (hearPop = listener);

/** Whether anybody would lose changes with this page. */
export const holdsChanges = () => [...blockers.values()].some(({ holdsTab }) => holdsTab());

/** For a page that is about to go after the person has been asked. */
export const letTabGo = () => blockers.clear();

// Heard before the blocked history's own listener, which would always ask.
function askBeforeTabCloses(event: BeforeUnloadEvent) {
  if (!holdsChanges()) event.stopImmediatePropagation();
}

/** Holds navigation while the callback returns false. Gives the function that takes the blocker away. */
export function registerNavigationBlocker(
  id: string,
  callback: BlockerCallback,
  { holdsTab = always, mayHoldPop = always }: Partial<Holds> = {},
): () => void {
  const blocker = { callback, holdsTab, mayHoldPop };
  blockers.set(id, blocker);
  if (blockers.size === 1) bindBlockers();
  return () => {
    if (blockers.get(id) !== blocker) return;
    blockers.delete(id);
    if (!blockers.size) bindBlockers();
  };
}

function keepPrevious({ location, listen }: BrowserHistory) {
  let latest = location;
  listen((update) => {
    previous = latest;
    latest = update.location;
  });
}

/** Where the person was before the latest navigation. */
export const previousLocation = () => previous;

export function getAppHistory({ recreate = false } = {}): BrowserHistory {
  if (!history || recreate) {
    window.addEventListener('beforeunload', askBeforeTabCloses);
    window.addEventListener('popstate', (event) => hearPop(event));
    window.addEventListener('popstate', skipDetour);
    history = createBrowserHistory();
    keepJournal(history);
    keepPrevious(history);
    bindBlockers();
  }
  return history;
}

export const currentHistory = () => history ?? getAppHistory();
