/*
 * Builds a validator that gives an error text, or an empty string if valid; blank amounts count as
 * 0.
 */
import { __ } from '#src/catalog/texts.ts';

type Typed = string | number | null | undefined;

/** Validates the price of a voucher. */
export const retailPriceNotAboveValue =
  ({ value }: { value: Typed }) =>
  (retailPrice: Typed) =>
    Number(retailPrice || 0) > Number(value || 0)
      ? __('The retail price is higher than the voucher value')
      : '';
