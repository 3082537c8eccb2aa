import type { SoldMembership } from '#src/catalog/shared/soldModels.ts';
import { __ } from '#src/checkout/saleTexts.ts';

export const describeType = (type: string) => (type === 'recurring' ? __('Recurring') : __('One-time'));

export const describeSessions = ({ sessions: total, sessionsLeft: left }: SoldMembership) =>
  total === null ? __('Unlimited') : __('%{left} of %{total} left', { left: left ?? 0, total });
