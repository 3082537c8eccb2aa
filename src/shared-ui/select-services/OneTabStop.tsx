import type { KeyboardEvent, ReactNode } from 'react';

const STEPS: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 };

function move(event: KeyboardEvent<HTMLElement>) {
  const boxes = [...event.currentTarget.querySelectorAll<HTMLElement>('input[type=checkbox]:enabled')];
  const place = boxes.findIndex((box) => box === event.target);
  const step = STEPS[event.key];
  if (place < 0) return;
  if (step) {
    event.preventDefault();
    boxes[place + step]?.focus();
  } else if (event.key === 'Tab') {
    // Only for this press: rows come and go while the list scrolls or is searched.
    const others = boxes.toSpliced(place, 1);
    for (const box of others) box.tabIndex = -1;
    event.target.addEventListener('blur', () => others.forEach((box) => (box.tabIndex = 0)), { once: true });
  }
}

/** Round a long list of boxes to tick: the arrow keys go from box to box, and Tab leads out of it. */
export const OneTabStop = ({ children }: { children: ReactNode }) => (
  <div role="presentation" onKeyDownCapture={move}>
    {children}
  </div>
);
