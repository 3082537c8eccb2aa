import type { Frequency } from './blockedTimeValues.ts';
import { n__ } from './texts.ts';

export const EVERY: Record<Frequency, (frequency: number) => string> = {
  DAILY: (frequency) => n__('Every day', 'Every %{frequency} days', frequency, { frequency }),
  WEEKLY: (frequency) => n__('Every week', 'Every %{frequency} weeks', frequency, { frequency }),
  MONTHLY: (frequency) => n__('Every month', 'Every %{frequency} months', frequency, { frequency }),
};

export const UNITS: Record<Frequency, (count: number) => string> = {
  DAILY: (count) => n__('Day', 'Days', count),
  WEEKLY: (count) => n__('Week', 'Weeks', count),
  MONTHLY: (count) => n__('Month', 'Months', count),
};
