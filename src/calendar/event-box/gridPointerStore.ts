import { create } from 'zustand';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';

interface GridPointer {
  /** The event that the pointer is on, and its box. */
  hovered?: { event: CalendarEvent; box: HTMLElement };
  /** The free time that the pointer is on: the index of a column, and seconds after midnight. */
  slot?: { column: number; seconds: number };
  /** The keys of the events that leave a gap, so that the time behind them can be clicked. */
  nearby: string;
}

/** What the pointer is on. Boxes don't subscribe to it: CSS rules mark them. */
export const gridPointerStore = create<GridPointer>(() => ({ nearby: '' }));
