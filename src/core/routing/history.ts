import { createBrowserHistory, type Action, type BrowserHistory, type Location } from 'history';
import { keepJournal } from './journal.ts';

/** Return false to stop the navigation; `retry` carries it out later. */
type BlockerCallback = (location: Location, action: `${Action}`, retry: () => void) => boolean | void;

interface Holds {
  /** Whether the browser asks before the tab closes. */
  holdsTab: () => boolean;
  /** Return false if the callback would allow Back or Forward to this path and has nothing to do. */
  mayHoldPop: (pathname: string) => boolean;
}

type Blocker = Holds & { callback: BlockerCallback };

const always = () => true;

let history: BrowserHistory | undefined;
let stopBlocking: (() => void) | undefined;
let previous: Location | undefined;
const blockers = new Map<string, Blocker>();

// While the history is blocked, the browser asks before the tab closes and every Back takes a detour, so it is blocked
// only when needed.
function bindBlockers() {
  stopBlocking?.();
  stopBlocking = undefined;
  if (!history || !blockers.size) return;
  stopBlocking = history.block(({ location, action, retry }) => {
    // The newest blocker is asked first: after its dialog, the form below can still stop the navigation.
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

// Runs before the blocked history's own listener, which undoes every Back, asks, and only then repeats it. After a
// save, the form's address would return for a moment, and a reload then would open the form again.
function skipDetour() {
  const { key = 'default' } = (window.history.state ?? {}) as { key?: string };
  const isUndoing = key === history?.location.key;
  if (!stopBlocking || isUndoing) return;
  if (![...blockers.values()].some(({ mayHoldPop }) => mayHoldPop(window.location.pathname))) letOnePass();
}

let hearPop: (event: PopStateEvent) => void = () => {};

/** Notices Back and Forward before the history does; stopping the event there hides it from the application. */
export const beforePop = (listener: typeof hearPop) => void (hearPop = listener);

/** Whether leaving this page would lose anybody's changes. */
export const holdsChanges = () => [...blockers.values()].some(({ holdsTab }) => holdsTab());

/** For a page that is about to close after the person has been asked. */
export const letTabGo = () => blockers.clear();

// Runs before the blocked history's own listener, which would always ask.
function askBeforeTabCloses(event: BeforeUnloadEvent) {
  if (!holdsChanges()) event.stopImmediatePropagation();
}

/** Stops navigation while the callback returns false. Returns the function that removes the blocker. */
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
