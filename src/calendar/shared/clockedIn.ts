import type { ComponentType } from 'react';
import { create } from 'zustand';

/** The team members who are at work right now, at the location that the calendar shows. */
export const clockedIn = create<ReadonlySet<string>>(() => new Set());

/** Whoever knows it keeps `clockedIn` up to date for as long as the calendar is open. They draw nothing. */
export const clockedInKeepers: ComponentType<{ locationId: string }>[] = [];
