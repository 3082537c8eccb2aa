import type { ComponentType } from 'react';

/** Times of day: "09:30:00". */
export type EditedShift = readonly [start: string, end: string];

export interface EditedDay {
  /** As the day is planned now. */
  scheduleDay: readonly EditedShift[];
  shiftDate: string;
}

export type ShiftEditorNotice = ComponentType<EditedDay & { employeeId: string; locationId: string }>;

/** What other areas show in the editor of one day's shifts. They stand inside its form. */
export const shiftEditorNotices: ShiftEditorNotice[] = [];
