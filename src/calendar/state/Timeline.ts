import type { BookableAssetType } from '#src/calendar/wire.ts';
import type { CalendarEvent } from './CalendarEvent.ts';

/** Seconds after midnight on the business's clock. */
export interface TimeRange {
  startSeconds: number;
  endSeconds: number;
}

/** One column on one day. The timeline and its lists stay the same objects until something in them changes. */
export interface Timeline {
  /** Unique for every timeline, such as "e-7,2026-03-19". */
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
  /** The working hours; the whole day until they are known. */
  highlights: readonly TimeRange[];
  /** The hours in words, such as "9:00 – 5:30". Empty on a day off, for a whole day, and until the hours are known. */
  hoursLabel: string;
}

/** The timelines shown side by side: all columns of a day, or several days of one column. */
export type TimelinePage = readonly Timeline[];
