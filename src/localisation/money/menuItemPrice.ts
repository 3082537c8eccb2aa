/** The price to show and, if it is reduced, the old price to cross out. */
export const getMenuItemPricePair = (nonDiscountedPrice: number, retailPrice: number) => ({
  price: retailPrice,
  oldPrice: nonDiscountedPrice > retailPrice ? nonDiscountedPrice : undefined,
});
