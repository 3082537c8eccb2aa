import { useEffect, useEffectEvent } from 'react';
import { isScreenLocked } from '#src/accounts/pin-switching/pinSession.ts';
import { isModalSuppressedPath } from '#src/core/paths/isModalSuppressedPath.ts';
import { holdsChanges } from '#src/core/routing/history.ts';
import { readLayers } from '#src/core/routing/drawerPath.ts';
import { highestLayer } from '#src/design-system/overlay/layerStack.ts';

/** How long nobody has pressed anything, in milliseconds. */
const PAUSE = 1500;

const hasWords = (element: Element | null) =>
  (element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement) && element.value !== '';

/** Whether somebody is in the middle of something: in a drawer, a dialog, a form or behind the lock. */
const isAtWork = () =>
  isModalSuppressedPath() ||
  readLayers(window.location.pathname).length > 1 ||
  highestLayer() !== undefined ||
  isScreenLocked() ||
  holdsChanges() ||
  hasWords(document.activeElement);

/** What opens by itself waits until the person has paused and nothing is open. */
export function useQuietMoment(callback: () => void, isWaiting: boolean) {
  const begin = useEffectEvent(callback);
  useEffect(() => {
    if (!isWaiting) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const look = () => (isAtWork() ? wait() : begin());
    function wait() {
      clearTimeout(timer);
      timer = setTimeout(look, PAUSE);
    }
    wait();
    const presses = ['pointerdown', 'keydown'];
    for (const press of presses) window.addEventListener(press, wait, { capture: true });
    return () => {
      clearTimeout(timer);
      for (const press of presses) window.removeEventListener(press, wait, { capture: true });
    };
  }, [isWaiting]);
}
