/*
 * Checks two contracts of prices. The first test gives `Price` a formatter with spies and inspects
 * the call; the second renders the cart's price components twice and compares class names, to see
 * whether a caller's font, color and strikethrough have an effect.
 */
import { expect, test, vi } from 'vitest';
import { CartItem } from '#src/design-system/cart/CartItem.tsx';
import { CheckoutCartItem } from '#src/design-system/cart/CheckoutCartItem.tsx';
import { PriceFormatterContext } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { Price } from './Price.tsx';

test('the rich formatter is preferred and gets five fields, a precision of 0 among them', () => {
  // The two functions return different texts, so the rendered text tells which one was used.
  const formatter = {
    places: 2,
    formatPrice: vi.fn(() => 'plain'),
    richFormatPrice: vi.fn(() => <b>rich</b>),
  };
  const { container } = renderInTest(
    <PriceFormatterContext value={formatter}>
      <Price price="25.00" precision={0} qaType="total" />
    </PriceFormatterContext>,
  );
  expect(container.textContent).toBe('rich');
  expect(formatter.formatPrice).not.toHaveBeenCalled();
  // Strict equality also demands the keys whose value is undefined, which `toEqual` would ignore.
  // A default taken with `||` would turn the precision of 0 into 2 and fail here.
  expect(formatter.richFormatPrice.mock.calls).toStrictEqual([
    [
      {
        price: '25.00',
        priceType: 'fixed',
        currencyCode: undefined,
        precision: 0,
        enableFromFree: undefined,
      },
    ],
  ]);
});

const { ActualPrice, OriginalPrice } = CartItem.Content;
const { Price: LinePrice, DiscountedPrice } = CheckoutCartItem.Suffix;

// The last column is true where the caller's look replaces the component's own, and false where
// the component keeps its look whatever is asked.
test.each([
  ['the actual price of a summary', ActualPrice, false],
  ['the original price of a summary', OriginalPrice, false],
  ['the price of a cart line', LinePrice, true],
  ['the former price of a cart line', DiscountedPrice, true],
])("%s and the caller's look", (_, ItsPrice, givesWay) => {
  const { container } = renderInTest(
    <>
      <ItsPrice price={1} />
      <ItsPrice price={1} font="header-l-semibold" color="danger" isStrikethrough={false} />
    </>,
  );
  const [own, asked] = container.children;
  expect(own!.className !== asked!.className).toBe(givesWay);
});
