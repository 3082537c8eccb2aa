import { __ } from '#src/catalog/texts.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { LARGEST_QUANTITY } from '#src/catalog/wire.ts';

/** The error in a typed quantity, if any. An empty field is valid. */
export const validateQuantity = (text: string, least = 0) =>
  text === '' || (/^\d+$/.test(text) && Number(text) >= least && Number(text) <= LARGEST_QUANTITY)
    ? undefined
    : __('Enter a whole number from %{least} to %{most}', { least, most: formatNumber(LARGEST_QUANTITY) });
