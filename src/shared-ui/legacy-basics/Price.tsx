/*
 * Shows an amount in the design system's `Price`, or as plain formatted text. A former price is
 * struck through, faded and set in a lighter font.
 */
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Price as DesignPrice, type PriceProps } from '#src/design-system/price/Price.tsx';

interface LegacyPriceProps extends Pick<
  PriceProps,
  'price' | 'priceType' | 'currencyCode' | 'precision' | 'enableFromFree' | 'className' | 'qaType'
> {
  /** Shows a former price. */
  inactive?: boolean;
  /** Shows only the text, without an element. */
  inheritFont?: boolean;
}

export function Price({ inactive, inheritFont, className, qaType, ...amount }: LegacyPriceProps) {
  const { formatPrice } = usePriceFormatter();
  // Must stay below the hook call. `inactive`, `className` and `qaType` have no effect here, as
  // there is no element to carry them.
  if (inheritFont) return formatPrice(amount);
  return (
    <DesignPrice
      {...amount}
      className={className}
      qaType={qaType}
      noWrap
      font={inactive ? 'body-s-regular' : 'header-xs-semibold'}
      color={inactive ? 'neutralFaded' : 'neutral'}
      isStrikethrough={inactive}
    />
  );
}
Price.displayName = 'Quorvel.Price';
Price.PRICE_TYPE = { FIXED: 'fixed', FREE: 'free', STARTS_AT: 'starts_at' } as const;
