import type { FocusEvent, KeyboardEvent, ReactNode } from 'react';

const STEPS: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 };

interface OneTabStopProps {
  /** A selector for the elements that the arrow keys reach; by default checkboxes. */
  stops?: string;
  children: ReactNode;
}

/** Wraps a long list of checkboxes or links: the arrow keys move between them, and Tab leaves the list. */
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
      // Determined anew for each press, because rows come and go while the list scrolls or is searched.
      const others = all.toSpliced(place, 1);
      for (const other of others) other.tabIndex = -1;
      event.target.addEventListener('blur', () => others.forEach((other) => (other.tabIndex = 0)), {
        once: true,
      });
    }
  }
  /** Entering by keyboard focuses the current element, not the last one. */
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
