/*
 * Converts vouchers between the stored template, the form's values and the attributes sent on
 * saving, and holds the form's rules and wizard path. A template passes through toVoucherValues
 * into the form and through toVoucherAttributes back out; duplicating takes the same route. The
 * two shapes differ mainly in the services, which are a selection in the form and a list of item
 * ids, or null, outside it.
 */
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { levelItemId, packageItemId } from '#src/catalog/shared/OfferItem.ts';
import type { VoucherTemplate } from '#src/catalog/shared/prepaidModels.ts';
import type { ServiceSelection } from '#src/catalog/shared/ServicePickerField.tsx';
import { __ } from '#src/catalog/texts.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { splitIncludedItemIds } from '#src/core/vocabulary/includedItemIds.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { retailPriceNotAboveValue } from './retailPriceNotAboveValue.ts';
import { getVoucherDiscountPercent } from './voucherTerms.ts';

export const VOUCHER_FORM_MODES = { NEW: 'new', EDIT: 'edit', CUSTOM_VOUCHER: 'custom_voucher' } as const;

/**
 * For example, voucherWizardPath('7') fills the three parts with edit, 7 and create-voucher.
 */
export const VOUCHER_WIZARD_PATH = `${CATALOG_PATHS.VOUCHERS}/:mode/:voucherId/:step`;

/** Without an id, the path for a new voucher. */
export const voucherWizardPath = (id?: string, step = 'create-voucher') =>
  fillPattern(VOUCHER_WIZARD_PATH, {
    mode: id ? VOUCHER_FORM_MODES.EDIT : VOUCHER_FORM_MODES.NEW,
    voucherId: id ?? 'new',
    step,
  });

export const BLANK_VOUCHER = {
  name: '',
  value: '',
  retailPrice: '',
  expirationPeriod: 'months_6',
  services: { all: true, serviceIds: [], packageIds: [] } as ServiceSelection,
  availableOnline: false,
  description: '',
  color: 'purple',
  bookNowButtonEnabled: true,
  notesEnabled: false,
  notes: '',
};
/**
 * A field added to the blank voucher must also be set in toVoucherValues to compile, and
 * toVoucherAttributes then sends it without further changes.
 */
export type VoucherFormValues = typeof BLANK_VOUCHER;

/**
 * Missing offerItemIds mean all services, while an empty list means that none are chosen.
 */
export function toVoucherValues(template: VoucherTemplate): VoucherFormValues {
  const chosen = splitIncludedItemIds(template.offerItemIds ?? []);
  return {
    name: template.name,
    value: template.value,
    retailPrice: template.retailPrice,
    expirationPeriod: template.expirationPeriod,
    services: {
      all: !template.offerItemIds,
      serviceIds: chosen.includedServicePricingLevelIds,
      packageIds: chosen.includedPackageIds,
    },
    availableOnline: template.availableOnline,
    description: template.description,
    color: template.color,
    bookNowButtonEnabled: template.bookNowButtonEnabled,
    notesEnabled: template.notesEnabled,
    notes: template.notes,
  };
}

/** Null if it covers all services. */
export const offerItemIdsOf = ({ all, serviceIds, packageIds }: ServiceSelection) =>
  all ? null : [...serviceIds.map(levelItemId), ...packageIds.map(packageItemId)];

/**
 * The selection is taken out of the values so that only its ids are sent.
 */
export const toVoucherAttributes = ({ services, ...values }: VoucherFormValues) => ({
  ...values,
  name: values.name.trim(),
  offerItemIds: offerItemIdsOf(services),
});
export type VoucherAttributes = ReturnType<typeof toVoucherAttributes>;

const required = formValidators.required();

/**
 * The second check of an amount runs only if the required check finds nothing. The empty string of
 * a valid retail price becomes undefined, like the other fields without an error. Covering all
 * services gives null instead of a list, so it passes the services check.
 */
export const validateVoucher = ({ name, value, retailPrice, services }: VoucherFormValues) => ({
  name: required(name.trim()),
  value: required(value) ?? (Number(value) > 0 ? undefined : __('Enter an amount above 0')),
  retailPrice: required(retailPrice) ?? (retailPriceNotAboveValue({ value })(retailPrice) || undefined),
  services: offerItemIdsOf(services)?.length === 0 ? __('Select at least one service') : undefined,
});

/** How much a client saves, if anything. */
export function describeDiscount(amounts: Pick<VoucherFormValues, 'value' | 'retailPrice'>) {
  // A blank retail price would count as 0 and show 100% off, so it is ruled out first. A value of
  // 0 would mean dividing by zero.
  const percentage =
    Number(amounts.value) > 0 && amounts.retailPrice ? getVoucherDiscountPercent(amounts) : 0;
  return percentage > 0 && __('%{percentage} off', { percentage: formatPercentage({ percentage }) });
}
