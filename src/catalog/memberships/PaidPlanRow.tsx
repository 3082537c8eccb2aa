import type { ReactNode } from 'react';
import { PaidPlanThumbnail } from '#src/catalog/shared/PaidPlanThumbnail.tsx';
import type { PaidPlan } from '#src/catalog/shared/prepaidModels.ts';
import { RecordRow } from '#src/catalog/shared/RecordRow.tsx';
import { RowPrice } from '#src/catalog/shared/RowPrice.tsx';
import { formatValidityPeriod } from '#src/catalog/shared/validityPeriods.ts';
import { PAID_PLAN_TYPE } from '#src/catalog/wire.ts';
import { __, n__ } from './texts.ts';

const describePaidPlan = ({ sessions, pricingLevelIds, expirationPeriod }: PaidPlan) =>
  [
    sessions === null ? __('Unlimited sessions') : n__('%{count} session', '%{count} sessions', sessions),
    pricingLevelIds ? n__('%{count} service', '%{count} services', pricingLevelIds.length) : __('All services'),
    formatValidityPeriod(expirationPeriod),
  ].join(' · ');

interface PaidPlanRowProps {
  paidPlan: PaidPlan;
  /** Takes the thumbnail's place. */
  handle?: ReactNode;
  onOpen?: () => void;
  children?: ReactNode;
}

export const PaidPlanRow = ({ paidPlan, handle, onOpen, children }: PaidPlanRowProps) => (
  <RecordRow
    title={paidPlan.name}
    description={describePaidPlan(paidPlan)}
    prefix={handle ?? <PaidPlanThumbnail color={paidPlan.color} type={paidPlan.type} />}
    onOpen={onOpen}
  >
    <RowPrice price={paidPlan.price} note={paidPlan.type === PAID_PLAN_TYPE.RECURRING && __('Recurring')} />
    {children}
  </RecordRow>
);
