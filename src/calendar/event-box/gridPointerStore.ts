import { create } from 'zustand';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';

interface GridPointer {
  /** The event that the pointer is on, and its box. */
  hovered?: { event: CalendarEvent; box: HTMLElement };
  /** The free time that it is on: a column, from 0, and seconds after midnight. */
  slot?: { column: number; seconds: number };
  /** The keys of the events that make room for a click on the time behind them. */
  nearby: string;
}

/** What the pointer is on. Boxes don't subscribe to it: they are marked by rules. */
export const gridPointerStore = create<GridPointer>(() => ({ nearby: '' }));
