/*
 * Stacks the price of a cart line, with its quantity in front, above an optional former price.
 * Both prices arrive as ready-made nodes, so nothing is calculated here and the caller decides
 * whether the amount is for one unit or for all.
 */
import type { ReactNode } from 'react';
import { getHtmlProps, getQaId, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Price, type PriceProps } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { FontName } from '#src/design-system/text/textLook.ts';

interface SuffixOptions {
  price?: ReactNode;
  /** The price before the discount. */
  discountedPrice?: ReactNode;
  /**
   * Shown from 2 upwards, as in "2x"; for 1, the default, or 0 the price stands alone.
   */
  quantity?: number;
  /** The type style of the quantity. */
  font?: FontName;
}

export function Suffix({
  price,
  discountedPrice,
  quantity = 1,
  font = 'body-m-medium',
  ...rest
}: Omit<HtmlProps<'div', SuffixOptions>, 'children'>) {
  return (
    <div {...getHtmlProps(rest, 'mi-che__prices')}>
      <div className="mi-che__price-quantity">
        {quantity > 1 && (
          <Text font={font} color="neutralFaded" qaType={getQaId(`${rest.qaType}-quantity`, rest.qaType)}>
            {quantity}x
          </Text>
        )}
        {price}
      </div>
      {discountedPrice}
    </div>
  );
}
Suffix.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.Suffix';

/**
 * Here the props come last, so a caller can change the font, colour or wrapping, unlike the fixed
 * look of CartItem's ActualPrice.
 */
const LinePrice = (props: PriceProps) => <Price font="body-m-medium" color="neutral" noWrap {...props} />;
LinePrice.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.Suffix.Price';

const DiscountedPrice = (props: PriceProps) => (
  <Price color="neutralFaded" isStrikethrough noWrap {...props} />
);
DiscountedPrice.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.Suffix.DiscountedPrice';

Suffix.Price = LinePrice;
Suffix.DiscountedPrice = DiscountedPrice;
