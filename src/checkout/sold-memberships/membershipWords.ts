/*
 * Puts a membership's type and its remaining sessions into words, for both the list and the
 * details page.
 */
import type { SoldMembership } from '#src/catalog/shared/soldModels.ts';
import { __, p__ } from '#src/checkout/texts.ts';

export const describeType = (type: string) => (type === 'recurring' ? __('Recurring') : __('One-time'));

/**
 * A total of null means no limit. A missing remainder counts as 0, so a total of 10 reads "0 of 10
 * left".
 */
export const describeSessions = ({ sessions: total, sessionsLeft: left }: SoldMembership) =>
  total === null ? p__('sessions', 'Unlimited') : __('%{left} of %{total} left', { left: left ?? 0, total });
