// A gift card's validity period is written "months_3" in the form, in upper case in an order and in lower case in the
// catalog.
import { GIFT_CARD_CONSTANTS } from '#src/catalog/wire.ts';

const { VALIDITY_PERIOD, VALIDITY_TYPE } = GIFT_CARD_CONSTANTS;

interface Validity {
  validForType: string;
  validForUnit?: string | null;
  validForValue?: number | null;
}

export function toGiftCardValidity(period: string): Required<Validity> {
  if (period === VALIDITY_PERIOD.NEVER)
    return { validForType: 'NEVER_ENDING', validForUnit: null, validForValue: null };
  const [unit = '', count] = period.split('_');
  return { validForType: 'LIMITED', validForUnit: unit.toUpperCase(), validForValue: Number(count) };
}

/** Takes either case. */
export const toGiftCardExpirationPeriod = ({ validForType, validForUnit, validForValue }: Validity) =>
  validForType.toLowerCase() === VALIDITY_TYPE.NEVER_ENDING
    ? VALIDITY_PERIOD.NEVER
    : `${validForUnit?.toLowerCase()}_${validForValue}`;

/** "LIMITED--6--MONTHS" */
export function parseValidityOption(option: string, separator = '--') {
  const [validForType, validForValue, validForUnit] = option.split(separator);
  return { validForType, validForUnit, validForValue };
}
