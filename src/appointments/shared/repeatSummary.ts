/*
 * Turns a recurrence's interval into one translated phrase, with the unit picking the text and the
 * multiplier serving as its plural count.
 */
import { n__ } from '#src/appointments/texts.ts';

interface Rule {
  intervalBase: string;
  intervalMultiplier: number;
}

/**
 * A unit without an entry here makes the lookup below fall back to an empty text.
 */
const EVERY: Record<string, (frequency: number) => string> = {
  DAILY: (frequency) => n__('Repeats every day', 'Repeats every %{frequency} days', frequency, { frequency }),
  WEEKLY: (frequency) =>
    n__('Repeats every week', 'Repeats every %{frequency} weeks', frequency, { frequency }),
  MONTHLY: (frequency) =>
    n__('Repeats every month', 'Repeats every %{frequency} months', frequency, { frequency }),
};

/** "Repeats every 2 weeks" */
export const repeatSummary = ({ intervalBase, intervalMultiplier }: Rule) =>
  EVERY[intervalBase]?.(intervalMultiplier) ?? '';
