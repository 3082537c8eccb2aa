/*
 * Maps each repeat frequency to its plural-aware labels: EVERY gives the whole phrase, so WEEKLY
 * with 1 reads "Every week" and with 2 "Every 2 weeks", while UNITS gives the bare noun.
 */
import { n__ } from '#src/calendar/texts.ts';
import type { Frequency } from './blockedTimeValues.ts';

export const EVERY: Record<Frequency, (frequency: number) => string> = {
  DAILY: (frequency) => n__('Every day', 'Every %{count} days', frequency),
  WEEKLY: (frequency) => n__('Every week', 'Every %{count} weeks', frequency),
  MONTHLY: (frequency) => n__('Every month', 'Every %{count} months', frequency),
};

export const UNITS: Record<Frequency, (count: number) => string> = {
  DAILY: (count) => n__('Day', 'Days', count),
  WEEKLY: (count) => n__('Week', 'Weeks', count),
  MONTHLY: (count) => n__('Month', 'Months', count),
};
