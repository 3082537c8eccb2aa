/*
 * Either of two flags turns the price modifier flow on.
 */
import { useFlag } from '#src/core/flags/useFlag.ts';

export const useAllowsSeveralDiscounts = () => useFlag('MURVEX_MULTIPLE_DISCOUNTS_PRICE_MODIFIERS_ENABLED');

export function useIsPriceModifiersFlowEnabled() {
  // Read before the `||`, which would skip this hook whenever the other flag is on; hooks must run
  // on every render.
  const allowsOne = useFlag('MURVEX_SINGLE_DISCOUNT_PRICE_MODIFIERS_ENABLED');
  return useAllowsSeveralDiscounts() || allowsOne;
}
