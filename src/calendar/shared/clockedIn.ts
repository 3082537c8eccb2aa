import type { ComponentType } from 'react';
import { create } from 'zustand';

/** The team members who are clocked in at the location that the calendar shows. */
export const clockedIn = create<ReadonlySet<string>>(() => new Set());

/** Components from other areas that keep `clockedIn` up to date while the calendar is open. They render nothing. */
export const clockedInKeepers: ComponentType<{ locationId: string }>[] = [];
