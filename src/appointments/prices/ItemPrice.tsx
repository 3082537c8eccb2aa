/*
 * Shows the price of one line and the reasons behind it, both read from the same `LinePrice`.
 * Until that is known, the price is hidden and no reasons are rendered.
 */
import { __ } from '#src/appointments/texts.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { compareAmounts } from '#src/localisation/money/money.ts';
import type { LinePrice } from './AppointmentPrices.ts';

const amounts = css({ display: 'flex', alignItems: 'baseline', gap: '100' });

export function ItemPrice({ line }: { line: LinePrice | undefined }) {
  // Shown only if it differs from the price: 50 beside 40 is struck through, while 40 beside 40 is
  // left out.
  const struck = line?.strikeThroughPrice;
  return (
    <div className={amounts}>
      {struck && compareAmounts(struck, line.price) !== 0 && (
        <Price font="body-xs-regular" color="neutralFaded" isStrikethrough price={struck} />
      )}
      <Price font="body-s-semibold" isHidden={!line} price={line?.price} priceType={line?.priceType} />
    </div>
  );
}

/** Explains why a line's price differs from the menu. */
export function DiscountLine({ line }: { line: LinePrice | undefined }) {
  const { formatPrice } = usePriceFormatter();
  // The defaults let a missing line through as one without reasons.
  const { discountNames = [], smartIncrease, manualAdjustment } = line ?? {};
  // The order here is the order on screen: peak increase, manual price, then discount names. A
  // manual price with a difference of 0 isn't mentioned.
  const reasons = [
    ...(smartIncrease
      ? [__('%{amount} peak increase', { amount: formatPrice({ price: smartIncrease }) })]
      : []),
    ...(manualAdjustment?.signedDelta ? [__('Manual price')] : []),
    ...discountNames,
  ];
  return (
    reasons.length > 0 && (
      <Text font="body-xs-medium" color="accent" qaType="discount-line">
        {reasons.join(DotCharacter)}
      </Text>
    )
  );
}
