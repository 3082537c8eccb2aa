/*
 * Words what a voucher can be redeemed on and calculates its discount, for the list, the form and
 * the preview alike.
 */
import { __, n__ } from '#src/catalog/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';

/** "Redeem on 3 services", or "3 services" for short. Without a number it means all services. */
export function getRedeemOnServicesLabel(
  numberOfServices?: number | null,
  name?: string | null,
  minutes?: number | null,
  isShort = false,
) {
  // A name takes precedence over the number. Missing or zero minutes leave out the duration.
  if (name) {
    const serviceName = minutes ? `${name} ${formatDuration({ minutes })}` : name;
    return isShort ? serviceName : __('Redeem on %{serviceName}', { serviceName });
  }
  // Zero is treated like a missing number.
  if (!numberOfServices) return isShort ? __('all services') : __('Redeem on all services');
  // The number is passed twice below: once to choose singular or plural, once to fill the
  // placeholder.
  const count = { numberOfServices };
  return isShort
    ? n__('%{numberOfServices} service', '%{numberOfServices} services', numberOfServices, count)
    : n__(
        'Redeem on %{numberOfServices} service',
        'Redeem on %{numberOfServices} services',
        numberOfServices,
        count,
      );
}

/** Only for a value above 0. */
export const getVoucherDiscountPercent = ({
  retailPrice,
  value,
}: Record<'retailPrice' | 'value', string | number>) =>
  Math.round(((Number(value) - Number(retailPrice)) * 100) / Number(value));
