import type { ComponentType } from 'react';

/** Times of day: "09:30:00". */
export type EditedShift = readonly [start: string, end: string];

export interface EditedDay {
  /** The shifts planned for the day so far. */
  scheduleDay: readonly EditedShift[];
  shiftDate: string;
}

export type ShiftEditorNotice = ComponentType<EditedDay & { employeeId: string; locationId: string }>;

/** Notices that other areas show in the editor of one day's shifts. They are rendered inside its form. */
export const shiftEditorNotices: ShiftEditorNotice[] = [];
