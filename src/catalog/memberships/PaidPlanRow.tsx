/*
 * Draws one membership as a row with its name, a one-line summary, its price and its colour. The
 * list and the reorder modal share it: the first adds a link and a menu, the second a drag handle.
 */
import type { ReactNode } from 'react';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { RowPrice } from '#src/catalog/prepaid/RowPrice.tsx';
import { PaidPlanThumbnail } from '#src/catalog/shared/PaidPlanThumbnail.tsx';
import type { PaidPlan } from '#src/catalog/shared/prepaidModels.ts';
import { formatValidityPeriod } from '#src/catalog/shared/validityPeriods.ts';
import { THUMBNAIL_GRADIENTS } from '#src/catalog/shared/VoucherThumbnail.tsx';
import { __, n__ } from '#src/catalog/texts.ts';
import { PAID_PLAN_TYPE } from '#src/catalog/wire.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/**
 * Null sessions mean unlimited, and missing `pricingLevelIds` mean all services. With 5 sessions
 * and three ids the parts are ‘5 sessions’, ‘3 services’ and the validity period. An empty array
 * isn't the same as null here: it reads as ‘0 services’.
 */
const describePaidPlan = ({ sessions, pricingLevelIds, expirationPeriod }: PaidPlan) =>
  [
    sessions === null ? __('Unlimited sessions') : n__('%{count} session', '%{count} sessions', sessions),
    pricingLevelIds
      ? n__('%{count} service', '%{count} services', pricingLevelIds.length)
      : __('All services'),
    formatValidityPeriod(expirationPeriod),
  ].join(DotCharacter);

interface PaidPlanRowProps {
  paidPlan: PaidPlan;
  /**
   * Goes in front of the thumbnail, and is shown on phones too.
   */
  handle?: ReactNode;
  /** Returns the address to which the row leads. */
  linkTo?: () => string;
  /**
   * Placed after the price, such as the actions menu.
   */
  children?: ReactNode;
}

export function PaidPlanRow({ paidPlan, handle, linkTo, children }: PaidPlanRowProps) {
  const { name, color, type, price } = paidPlan;
  // A phone needs the thumbnail's room for the name, and shows the colour as an edge.
  const isMobile = useIsMobile();
  return (
    <RecordRow
      title={name}
      description={describePaidPlan(paidPlan)}
      color={isMobile ? THUMBNAIL_GRADIENTS[color] : undefined}
      prefix={
        <>
          {handle}
          {!isMobile && <PaidPlanThumbnail color={color} type={type} />}
        </>
      }
      linkTo={linkTo}
    >
      <RowPrice price={price} note={type === PAID_PLAN_TYPE.RECURRING && __('Recurring')} />
      {children}
    </RecordRow>
  );
}
