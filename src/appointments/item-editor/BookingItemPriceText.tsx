/*
 * Renders nothing when neither the price nor the usual price is above 0; a price of 0 with a usual
 * price of 20 still appears.
 */
import { Price } from '#src/design-system/price/Price.tsx';
import { type Amount, compareAmounts, roundAmount } from '#src/localisation/money/money.ts';

/** A price in brackets behind a name, with the usual one struck through where it differs. */
export function BookingItemPriceText({
  price,
  strikeThroughPrice,
}: {
  price: Amount;
  strikeThroughPrice?: Amount | null;
}) {
  const usual = strikeThroughPrice ?? 0;
  const hasUsual = compareAmounts(usual, 0) > 0;
  if (!hasUsual && compareAmounts(price, 0) <= 0) return null;
  // Whole amounts lose their decimals: 20 gets precision 0, 20.5 gets 2.
  const precision = compareAmounts(usual, roundAmount(usual, 0)) === 0 ? 0 : 2;
  return (
    <>
      (<Price inheritFont price={price} />
      {hasUsual && compareAmounts(usual, price) !== 0 && (
        <>
          {' '}
          <Price inheritFont isStrikethrough price={usual} precision={precision} />
        </>
      )}
      )
    </>
  );
}
