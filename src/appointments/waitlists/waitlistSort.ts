/*
 * Defines the orders a waitlist can be sorted in and picks the one it opens with. Each option ties
 * a key to the field and direction for the query and to a label, which is a function so that its
 * text is looked up when shown.
 */
import { __ } from '#src/appointments/texts.ts';
import type { WaitlistSettings } from './waitlistSettings.ts';

// prettier-ignore
export const WAITLIST_SORT_OPTIONS = [
  { key: 'created-asc', field: 'CREATED_AT', direction: 'ASC', label: () => __('Created (oldest first)') },
  { key: 'created-desc', field: 'CREATED_AT', direction: 'DESC', label: () => __('Created (newest first)') },
  { key: 'appointment-value-desc', field: 'ESTIMATED_VALUE', direction: 'DESC', label: () => __('Price (highest first)') },
  { key: 'appointment-value-asc', field: 'ESTIMATED_VALUE', direction: 'ASC', label: () => __('Price (lowest first)') },
  { key: 'preferred-times-asc', field: 'PREFERRED_TIMES', direction: 'ASC', label: () => __('Requested date (nearest first)') },
  { key: 'preferred-times-desc', field: 'PREFERRED_TIMES', direction: 'DESC', label: () => __('Requested date (furthest first)') },
] as const;

/**
 * Derived from the table, so a default that isn't an option fails type checking.
 */
type WaitlistSortKey = (typeof WAITLIST_SORT_OPTIONS)[number]['key'];

/**
 * Gives undefined for null or an unknown key.
 */
export const findWaitlistSort = (key: string | null) =>
  WAITLIST_SORT_OPTIONS.find((sort) => sort.key === key);

export function toWaitlistSortOrder(key: string) {
  const { field, direction } = findWaitlistSort(key) ?? WAITLIST_SORT_OPTIONS[0];
  return { field, direction };
}

export const getWaitlistSortLabel = (key: string) =>
  (findWaitlistSort(key) ?? WAITLIST_SORT_OPTIONS[1]).label();

/** The list opens in the order in which free times are offered. */
export function getDefaultWaitlistSort(
  settings?: Partial<WaitlistSettings> | null,
): WaitlistSortKey | undefined {
  if (!settings) return undefined;
  const { waitlistType: type, waitlistPriority: priority } = settings;
  // Checked before the priority, which has no effect on a manual list.
  if (type === 'MANUAL') return 'created-asc';
  if (type !== 'AUTOMATIC' || !priority) return 'created-desc';
  // Any priority other than HIGHEST_VALUE, such as OFFER_TO_ALL, opens with the oldest entries.
  return priority === 'HIGHEST_VALUE' ? 'appointment-value-desc' : 'created-asc';
}
