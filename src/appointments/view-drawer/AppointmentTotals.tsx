import { useAppointmentPricing } from '#src/appointments/shared/appointmentPricingStore.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { PRICE_TYPE } from '#src/core/wire.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { getOrderTotalLabel } from './footerValues.ts';

const line = css({ display: 'flex', justifyContent: 'space-between', gap: '200' });

/** The amounts are the server's; nothing is added up here. */
export function AppointmentTotals({
  appointment: { appointmentId, saleId },
}: {
  appointment: AppointmentSummary;
}) {
  const pricing = useAppointmentPricing(appointmentId);
  const orderType = pricing?.orderType ?? 'PURCHASE_ORDER';
  return (
    <div className={line}>
      <Text font="header-xs-semibold">{getOrderTotalLabel({ hasSaleIds: Boolean(saleId), orderType })}</Text>
      <Price
        font="header-xs-semibold"
        isHidden={!pricing}
        price={pricing?.total}
        priceType={PRICE_TYPE[pricing?.totalPriceType ?? 'FIXED']}
        currencyCode={pricing?.currencyCode}
      />
    </div>
  );
}
