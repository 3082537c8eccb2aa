/**
 * Defines the words that calendar sync exchanges, with union types derived from the arrays, so
 * that a new word extends its type too.
 */
export const SYNC_DIRECTIONS = ['export', 'import', 'both'] as const;
export type SyncDirection = (typeof SYNC_DIRECTIONS)[number];
export const SYNCED_CALENDAR_TYPES = ['google', 'custom'] as const;
export type SyncedCalendarType = (typeof SYNCED_CALENDAR_TYPES)[number];
export const SYNC_STATUSES = ['new', 'syncing', 'synced', 'failed'] as const;
export type SyncStatus = (typeof SYNC_STATUSES)[number];
export const GOOGLE_CALENDAR_SCOPE = 'https://www.googleapis.com/auth/calendar';
