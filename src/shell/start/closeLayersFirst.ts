import { beforePop, currentHistory } from '#src/core/routing/history.ts';
import { entryIndex } from '#src/core/routing/journal.ts';
import { isGoingBack } from '#src/core/routing/navigation.ts';
import { closeOwnLayer, hasOwnLayer } from '#src/design-system/overlay/layerStack.ts';

/**
 * Makes Back close a menu or dialog without an address, in a browser as on a phone. Everything below it stays as it is.
 */
export function closeLayersFirst() {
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
