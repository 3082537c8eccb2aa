/*
 * Renders the closing rows of a price summary: the total, the struck-through price before
 * discounts, and the amount left to pay or give back. The components keep no state and take their
 * amounts as props. `showLeftToPayRow` ties them together: it fades the total while the last row
 * takes over the emphasis, so a caller should give the same value to all of them.
 */
import { __, p__ } from '#src/appointments/texts.ts';
import { PRICE_TYPE, type PriceType } from '#src/core/wire.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { Amount } from '#src/localisation/money/money.ts';

const row = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '200',
  minHeight: '500',
});

interface Beside {
  /** If so, the amount left to pay is emphasised instead of the total. */
  showLeftToPayRow?: boolean;
}

/**
 * The label and the price of the total both take their look from here, so they change together.
 */
const totalLook = (isSecond?: boolean) =>
  isSecond
    ? ({ font: 'body-s-regular', color: 'neutralFaded' } as const)
    : ({ font: 'header-xs-semibold' } as const);

interface TotalLabelProps extends Beside {
  label?: string;
  taxAndChargesText?: string;
}

/**
 * The non-breaking space keeps the tax text from wrapping onto a new line at the gap after the
 * label.
 */
export const TotalLabel = ({ label = __('Total'), taxAndChargesText, showLeftToPayRow }: TotalLabelProps) => (
  <Text as="span" qaType="total" {...totalLook(showLeftToPayRow)}>
    {label}
    {taxAndChargesText && (
      <>
        {'\u00a0'}
        <Text as="span" font="body-s-regular" color="neutralFaded" qaType="taxes-and-charges">
          {taxAndChargesText}
        </Text>
      </>
    )}
  </Text>
);

interface TotalRowProps extends TotalLabelProps {
  /** Missing until the amount is known. */
  price?: Amount;
  priceType?: PriceType;
  currencyCode?: string;
}

/**
 * Only an undefined price is hidden, so a total of 0 still shows. The row and its label stay in
 * place meanwhile.
 */
export const TotalRow = ({ price, priceType, currencyCode, ...label }: TotalRowProps) => (
  <div className={row}>
    <TotalLabel {...label} />
    <Price
      {...totalLook(label.showLeftToPayRow)}
      price={price}
      priceType={priceType}
      currencyCode={currencyCode}
      isHidden={price === undefined}
    />
  </div>
);

interface NonDiscountedTotalPriceProps extends Beside {
  hasDiscount: boolean;
  nonDiscountedTotalPrice: Amount;
}

/**
 * Renders nothing without a discount, or when the amount is not above 0.
 */
export const NonDiscountedTotalPrice = ({
  hasDiscount,
  nonDiscountedTotalPrice,
  showLeftToPayRow,
}: NonDiscountedTotalPriceProps) =>
  hasDiscount &&
  Number(nonDiscountedTotalPrice) > 0 && (
    <span data-qa="non-discounted-price" className={css({ marginInlineEnd: '50' })}>
      <Price
        isStrikethrough
        font={showLeftToPayRow ? 'body-s-medium' : 'body-m-regular'}
        color="neutralFaded"
        price={nonDiscountedTotalPrice}
        priceType={PRICE_TYPE.FIXED}
        qaType="non-discounted-total-price"
      />
    </span>
  );

/**
 * The sign chooses the label and is then dropped: 5 shows 'Left to pay' with 5, -5 shows 'Change'
 * with 5, and 0 shows no row.
 */
export const LeftToPayRow = ({ showLeftToPayRow, leftToPay }: Beside & { leftToPay: Amount }) =>
  showLeftToPayRow &&
  Number(leftToPay) !== 0 && (
    <div className={row} data-qa="footer-left-to-pay">
      <Text as="span" font="header-xs-semibold" qaType="left-to-pay">
        {Number(leftToPay) > 0 ? __('Left to pay') : p__('cash payment', 'Change')}
      </Text>
      <Price font="header-xs-semibold" price={Math.abs(Number(leftToPay))} qaType="price-left-to-pay" />
    </div>
  );
