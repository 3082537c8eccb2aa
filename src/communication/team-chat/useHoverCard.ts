import { type PointerEvent, useEffect, useRef, useState } from 'react';

const OPENS_AFTER = 400;
/** Long enough to reach the card. */
const STAYS_FOR = 200;

/** For a card that a mouse finds by resting on its trigger. The same handlers belong on the card itself. */
export function useHoverCard() {
  const [isOpen, setOpen] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function change({ pointerType }: PointerEvent, next: boolean, delay: number) {
    if (pointerType !== 'mouse') return;
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setOpen(next), delay);
  }
  return {
    isOpen,
    close: () => setOpen(false),
    hoverHandlers: {
      onPointerEnter: (event: PointerEvent) => change(event, true, isOpen ? 0 : OPENS_AFTER),
      onPointerLeave: (event: PointerEvent) => change(event, false, STAYS_FOR),
    },
  };
}
