import { type FocusEvent, type KeyboardEvent, type ReactNode, useRef } from 'react';

/** Returns the element to which an arrow key leads, false at the end of the list, and undefined for other keys. */
type FindNext = (
  all: readonly HTMLElement[],
  from: HTMLElement,
  key: string,
) => HTMLElement | false | undefined;

const alongList: FindNext = (all, from, key) => {
  const step = { ArrowDown: 1, ArrowUp: -1 }[key];
  return step ? (all[all.indexOf(from) + step] ?? false) : undefined;
};

const cellOf = (stop: Element) => stop.closest<HTMLTableCellElement>('td, th');

/** For tables: the arrow keys lead up and down a column, and sideways from cell to cell. */
export const acrossTable: FindNext = (all, from, key) => {
  const cell = cellOf(from)!;
  const right = getComputedStyle(from).direction === 'rtl' ? -1 : 1;
  const sideways = { ArrowRight: right, ArrowLeft: -right }[key];
  if (!sideways)
    return alongList(
      all.filter((stop) => cellOf(stop)?.cellIndex === cell.cellIndex),
      from,
      key,
    );
  const row = all.filter(
    (stop) => stop === from || (cellOf(stop) !== cell && cell.parentElement!.contains(stop)),
  );
  return row[row.indexOf(from) + sideways] ?? false;
};

interface OneTabStopProps {
  /** A selector for the elements that the arrow keys reach; by default checkboxes. */
  stops?: string;
  /** Where an arrow key leads; by default up and down a list. */
  findNext?: FindNext;
  children: ReactNode;
}

/** Wraps a long list of checkboxes or links: the arrow keys move between them, and Tab leaves the list. */
export function OneTabStop({
  stops = 'input[type=checkbox]:enabled',
  findNext = alongList,
  children,
}: OneTabStopProps) {
  const last = useRef<HTMLElement>(null);
  function move(event: KeyboardEvent<HTMLElement>) {
    const all = [...event.currentTarget.querySelectorAll<HTMLElement>(stops)];
    const from = all.find((stop) => stop === event.target);
    if (!from) return;
    const next = findNext(all, from, event.key);
    if (next !== undefined) {
      event.preventDefault();
      if (next) next.focus();
    } else if (event.key === 'Tab') {
      last.current = from;
      // Determined anew for each press, because rows come and go while the list scrolls or is searched.
      const others = all.filter((stop) => stop !== from);
      for (const other of others) other.tabIndex = -1;
      event.target.addEventListener('blur', () => others.forEach((other) => (other.tabIndex = 0)), {
        once: true,
      });
    }
  }
  /** Tab leads to the current element or back to the last used one, not to whichever is first or last. */
  function enter({ currentTarget, relatedTarget, target }: FocusEvent<HTMLElement>) {
    if (currentTarget.contains(relatedTarget)) return;
    const left = target.matches(stops) ? last.current : null;
    last.current = null;
    if (!target.matches(':focus-visible')) return;
    (currentTarget.querySelector<HTMLElement>(`:is(${stops})[aria-current]`) ?? left)?.focus();
  }
  return (
    <div role="presentation" onKeyDownCapture={move} onFocusCapture={enter}>
      {children}
    </div>
  );
}
