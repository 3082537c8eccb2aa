import { __ } from '#src/catalog/texts.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { LARGEST_QUANTITY } from '#src/catalog/wire.ts';

/** What is wrong with a typed quantity, if anything. An empty field is fine. */
export const validateQuantity = (text: string, least = 0) =>
  text === '' || (/^\d+$/.test(text) && Number(text) >= least && Number(text) <= LARGEST_QUANTITY)
    ? undefined
    : __('Enter a whole number from %{least} to %{most}', { least, most: formatNumber(LARGEST_QUANTITY) });
