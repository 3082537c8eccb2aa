/*
 * Turns the state of the payments set-up into a coloured tag, with the same warning colour for the
 * two states that still need something done.
 */
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { __ } from '#src/settings/texts.ts';
import type { PaymentsSetupStatus } from './paymentsSetupStatus.ts';

/** Nothing before the set-up has begun. */
export function PaymentsSetupStatusBadge({ status }: { status: PaymentsSetupStatus | undefined }) {
  switch (status) {
    case 'ActionRequired':
      return <Tag variant="warning">{__('Action required')}</Tag>;
    case 'IncompleteSetUp':
      return <Tag variant="warning">{__('Incomplete setup')}</Tag>;
    case 'Valid':
      return <Tag variant="positive">{__('Active')}</Tag>;
    case 'Disabled':
      return <Tag variant="danger">{__('Disabled')}</Tag>;
    // An undefined status lands here, as does any value without a case above, so a new status
    // stays invisible until it gets one.
    default:
      return null;
  }
}
