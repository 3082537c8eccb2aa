import { beforePop, currentHistory } from '#src/core/routing/history.ts';
import { entryIndex } from '#src/core/routing/journal.ts';
import { isGoingBack } from '#src/core/routing/navigation.ts';
import { closeOwnLayer, hasOwnLayer, onOwnLayer } from '#src/design-system/overlay/layerStack.ts';

/**
 * The browser doesn't tell a page that somebody is leaving it with Back. So the first entry is doubled: Back then leads
 * to the one below, which has no number of its own in the application, and from there on out.
 */
function guardFirstEntry() {
  let isGuarded = false;
  let isPassedThrough = true;
  function guard() {
    if (isGuarded || entryIndex() !== 0) return;
    isGuarded = true;
    const { state } = window.history;
    window.history.replaceState({ ...state, idx: -1 }, '');
    window.history.pushState({ ...state, idx: 0 }, '');
  }
  if (hasOwnLayer()) guard();
  onOwnLayer(guard);
  currentHistory().listen(({ action }) => {
    // Somebody who came back from outside with Forward, or had nowhere to go, went on from the entry below.
    if (action === 'PUSH' && entryIndex() === 0) {
      isGuarded = true;
      isPassedThrough = false;
    }
    if (action === 'POP' && entryIndex() < 0 && isPassedThrough) window.history.back();
  });
}

/**
 * Makes Back close a menu or dialog without an address, in a browser as on a phone. Everything below it stays as it is.
 */
export function closeLayersFirst() {
  guardFirstEntry();
  let index = entryIndex();
  currentHistory().listen(() => (index = entryIndex()));

  let isReturning = false;
  beforePop((event) => {
    const steps = index - entryIndex();
    if (isReturning) {
      isReturning = false;
      closeOwnLayer();
    } else if (steps > 0 && !isGoingBack() && hasOwnLayer()) {
      isReturning = true;
      window.history.go(steps);
    } else return;
    event.stopImmediatePropagation();
  });
}
