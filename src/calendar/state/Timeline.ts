import type { BookableAssetType } from '#src/calendar/wire.ts';
import type { CalendarEvent } from './CalendarEvent.ts';

/** Seconds after midnight on the business's clock. */
export interface TimeRange {
  startSeconds: number;
  endSeconds: number;
}

/** One column on one day. The same object until something in it changes, and so are its lists. */
export interface Timeline {
  /** Different for every timeline: "e-7,2026-03-19". */
  key: string;
  /** The team member's or resource's id. */
  id: string;
  type: BookableAssetType;
  name: string;
  isFormer?: boolean;
  /** "2026-03-19" */
  date: string;
  /** By start, longer ones first. */
  events: readonly CalendarEvent[];
  /** The working hours. Until they are known, the whole day. */
  highlights: readonly TimeRange[];
  /** "9:00 – 5:30"; empty on a day off, for one who works round the clock, and until the hours are known. */
  hoursLabel: string;
}

/** The timelines that stand side by side: all columns of a day, or several days of one column. */
export type TimelinePage = readonly Timeline[];
