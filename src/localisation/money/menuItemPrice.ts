/** The price to show and, when it is a reduced one, the old price to strike through. */
export const getMenuItemPricePair = (nonDiscountedPrice: number, retailPrice: number) => ({
  price: retailPrice,
  oldPrice: nonDiscountedPrice > retailPrice ? nonDiscountedPrice : undefined,
});
