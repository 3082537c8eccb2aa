import { formatDate } from '#src/core/dates/formatDate.ts';
import type { FormattedPrice } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { getCountryName } from '#src/localisation/places/countries.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { getFieldOptionLabel } from '#src/settings/shared/legalEntityOptionLabels.ts';
import { formatSortCode } from '#src/settings/shared/sortCode.ts';
import type { LegalEntityFieldType } from '#src/settings/wire.ts';

type FormatPrice = (price: FormattedPrice) => string;

/** An answer as a person reads it. */
export function textOfAnswer(
  value: string,
  fieldType: LegalEntityFieldType | undefined,
  formatPrice: FormatPrice,
) {
  switch (fieldType) {
    case 'SORT_CODE':
      return formatSortCode(value);
    case 'DATE':
    case 'DATE_OF_BIRTH':
      return formatDate(value);
    case 'PHONE':
      return formatPhoneNumber(value);
    case 'AMOUNT':
      return formatPrice({ price: value });
    case 'COUNTRY':
      return getCountryName(value);
    case 'CHOICE':
      return getFieldOptionLabel(value);
    case 'BOOLEAN':
      return value === 'true' ? __('Yes') : __('No');
    default:
      return value;
  }
}
