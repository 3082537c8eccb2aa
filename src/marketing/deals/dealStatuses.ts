/*
 * Turns a deal's status and dates into the look of a tag; the first rule that fits decides.
 */
import type { TagProps } from '#src/design-system/badges/Tag.tsx';
import { __ } from '#src/marketing/texts.ts';
import { DEAL_STATUS } from '#src/marketing/wire.ts';
import type { Deal } from './dealModels.ts';

interface StatusLook {
  variant: TagProps['variant'];
  label: () => string;
}

/** Whether a deal can be had today. */
export function dealStatusOf({ status, currentVersion }: Deal, today: string): StatusLook {
  if (status !== DEAL_STATUS.ENABLED) return { variant: 'neutral', label: () => __('Off') };
  // Without a version the start counts as today and there is no end, so an enabled deal is active.
  const { startDate = today, endDate } = currentVersion ?? {};
  if (startDate > today) return { variant: 'accent', label: () => __('Scheduled') };
  // The last day itself still counts as active.
  if (endDate && endDate < today) return { variant: 'neutral', label: () => __('Ended') };
  return { variant: 'positive', label: () => __('Active') };
}
