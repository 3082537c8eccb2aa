import { useEffect, useEffectEvent } from 'react';

/**
 * Browsers undo only what was typed. While there is something else to undo, the undo key does that inside the element.
 */
export function useUndoKey(findElement: () => Element | null | undefined, undo: (() => unknown) | undefined) {
  const press = useEffectEvent((event: KeyboardEvent) => {
    const isUndo = (event.ctrlKey || event.metaKey) && !event.shiftKey && event.key.toLowerCase() === 'z';
    if (!isUndo || !undo) return;
    event.preventDefault();
    // Otherwise the editor would undo one more step.
    event.stopPropagation();
    undo();
  });
  const find = useEffectEvent(findElement);
  useEffect(() => {
    const element = find();
    const listen = (event: Event) => press(event as KeyboardEvent);
    element?.addEventListener('keydown', listen, { capture: true });
    return () => element?.removeEventListener('keydown', listen, { capture: true });
  }, []);
}
