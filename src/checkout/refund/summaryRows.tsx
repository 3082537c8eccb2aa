/*
 * Lays out the lines of a summary, each with a title on one side and a price on the other. A
 * shared row does the layout, and the exported ones choose its title, look and test ids.
 */
import type { ComponentProps } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { Amount } from '#src/localisation/money/money.ts';

/**
 * Only rows outside the cart view get vertical padding of their own.
 */
const row = recipe({
  base: { display: 'flex', justifyContent: 'space-between', gap: '200' },
  variants: { isCartView: { false: { paddingBlock: '25' } } },
});

interface RowProps extends Pick<ComponentProps<typeof Text>, 'font' | 'color'> {
  price?: Amount | null;
  title?: string;
  isCartView?: boolean;
}

/**
 * A missing price is shown as zero. The ids are separate from RowProps, so the exported rows set
 * them and their callers don't.
 */
const Row = ({
  title,
  price,
  isCartView = false,
  ids,
  ...look
}: RowProps & { ids: Partial<Record<'row' | 'title' | 'price', string>> }) => (
  <div className={row({ isCartView })} data-qa={ids.row}>
    <Text {...look} qaType={ids.title}>
      {title}
    </Text>
    <Price {...look} noWrap price={price ?? 0} qaType={ids.price} />
  </div>
);

/**
 * Renders nothing for a missing price or one such as '0.00', which is compared as a number.
 */
export const PosSummaryCartDiscountRow = (props: RowProps) =>
  Number(props.price ?? 0) !== 0 && (
    <Row
      title={__('Cart discount')}
      {...props}
      ids={{ row: 'pos-summary-total', price: 'pos-summary-cart-discount' }}
    />
  );

export const PosSummaryTaxRow = ({ amount, title = __('Tax') }: { amount: Amount; title?: string }) => (
  <Row
    title={title}
    price={amount}
    font="body-xs-regular"
    color="neutralFaded"
    ids={{ title: 'tax-title', price: 'tax-amount' }}
  />
);

/**
 * The props come after the default title, so a caller's title replaces it.
 */
export const PosSummaryTotalRow = (props: Pick<RowProps, 'price' | 'title' | 'isCartView'>) => (
  <Row
    title={__('Total')}
    font="body-m-semibold"
    {...props}
    ids={{ row: 'pos-summary-total', price: 'pos-summary-total-price' }}
  />
);
