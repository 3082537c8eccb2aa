/*
 * Turns a verification status into a translated tag whose colour shows how urgent it is.
 */
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import type { LegalEntity } from '#src/settings/shared/legalEntities.ts';

/** How far the payments provider is with a legal entity or a bank account. */
export function VerificationTag({ verificationStatus }: Pick<LegalEntity, 'verificationStatus'>) {
  switch (verificationStatus.status) {
    case 'NOT_STARTED':
      return <Tag>{__('Not started')}</Tag>;
    case 'IN_PROGRESS':
      return <Tag variant="warning">{__('Incomplete')}</Tag>;
    case 'PENDING':
      return <Tag variant="info">{__('Being verified')}</Tag>;
    case 'INVALID':
      return <Tag variant="warning">{__('Action required')}</Tag>;
    case 'REJECTED':
      return <Tag variant="danger">{__('Not accepted')}</Tag>;
    // Any status without a case above ends up here and reads as verified, so a new status with
    // another meaning needs its own case.
    default:
      return <Tag variant="positive">{__('Verified')}</Tag>;
  }
}
