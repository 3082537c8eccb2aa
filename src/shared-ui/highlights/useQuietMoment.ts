import { useEffect, useEffectEvent } from 'react';
import { isModalSuppressedPath } from '#src/core/paths/isModalSuppressedPath.ts';
import { isHolding } from '#src/core/rest/heldRequests.ts';
import { readLayers } from '#src/core/routing/drawerPath.ts';
import { holdsChanges } from '#src/core/routing/history.ts';
import { highestLayer } from '#src/design-system/overlay/layerStack.ts';
import { isHintOpen } from './hintOnTurn.ts';

/** The length of a pause without any movement or press, in milliseconds. */
const PAUSE = 1500;

function isTyping(element: Element | null) {
  if (element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement)
    return element.value !== '';
  return element instanceof HTMLElement && element.isContentEditable && element.textContent !== '';
}

/** Whether somebody has a drawer, a dialog or a form open. */
const isPageTaken = () =>
  isModalSuppressedPath() ||
  readLayers(window.location.pathname).length > 1 ||
  highestLayer() !== undefined ||
  holdsChanges();

// When something last began to open: its code may still be loading, with nothing visible yet.
let lastBegun = 0;

const isBusy = () =>
  isHintOpen() || isHolding() || isTyping(document.activeElement) || Date.now() - lastBegun < PAUSE;

/**
 * For anything that opens automatically: true once the person has paused and nothing else has opened automatically. By
 * default, it also waits until nothing covers the page.
 */
export function useQuietMoment(callback: () => void, isWaiting: boolean, isCovered = isPageTaken) {
  const begin = useEffectEvent(callback);
  const isInTheWay = useEffectEvent(isCovered);
  useEffect(() => {
    if (!isWaiting) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    function look() {
      if (isBusy() || isInTheWay()) {
        wait();
        return;
      }
      lastBegun = Date.now();
      begin();
    }
    function wait() {
      clearTimeout(timer);
      timer = setTimeout(look, PAUSE);
    }
    wait();
    /** A pause doesn't begin before a pointer that drags something is released. */
    function follow(event: Event) {
      if (event instanceof PointerEvent && event.buttons) clearTimeout(timer);
      else wait();
    }
    const signs = ['pointerdown', 'pointermove', 'pointerup', 'pointercancel', 'keydown'];
    for (const sign of signs) window.addEventListener(sign, follow, { capture: true });
    return () => {
      clearTimeout(timer);
      for (const sign of signs) window.removeEventListener(sign, follow, { capture: true });
    };
  }, [isWaiting]);
}
