import type { FocusEvent, KeyboardEvent, ReactNode } from 'react';

const STEPS: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 };

interface OneTabStopProps {
  /** What the arrows lead to, as a selector; by default the boxes to tick. */
  stops?: string;
  children: ReactNode;
}

/** Round a long list of boxes or links: the arrow keys go from one to the next, and Tab leads out of it. */
export function OneTabStop({ stops = 'input[type=checkbox]:enabled', children }: OneTabStopProps) {
  function move(event: KeyboardEvent<HTMLElement>) {
    const all = [...event.currentTarget.querySelectorAll<HTMLElement>(stops)];
    const place = all.findIndex((stop) => stop === event.target);
    const step = STEPS[event.key];
    if (place < 0) return;
    if (step) {
      event.preventDefault();
      all[place + step]?.focus();
    } else if (event.key === 'Tab') {
      // Only for this press: rows come and go while the list scrolls or is searched.
      const others = all.toSpliced(place, 1);
      for (const other of others) other.tabIndex = -1;
      event.target.addEventListener('blur', () => others.forEach((other) => (other.tabIndex = 0)), {
        once: true,
      });
    }
  }
  /** Who comes in by keyboard finds the current one, not whichever is last. */
  function enter({ currentTarget, relatedTarget, target }: FocusEvent<HTMLElement>) {
    const isFromOutside = !currentTarget.contains(relatedTarget) && target.matches(':focus-visible');
    if (isFromOutside) currentTarget.querySelector<HTMLElement>(`:is(${stops})[aria-current]`)?.focus();
  }
  return (
    <div role="presentation" onKeyDownCapture={move} onFocusCapture={enter}>
      {children}
    </div>
  );
}
