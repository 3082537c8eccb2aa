/*
 * Defines the values of the package form and converts them from a stored template and back into
 * the input of a write. A form starts from `BLANK_PACKAGE` or from `toPackageValues`, is checked
 * by `validatePackage`, and leaves through `toPackageInput`. In between, numbers that the user
 * types are kept as text, so a field can be empty or half typed.
 */
import { DEFAULT_PACKAGE_THEME, packageThemeOf } from '#src/catalog/shared/packageThemes.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import {
  PACKAGE_EXPIRATION_UNIT,
  PACKAGE_EXPIRATION_VALUE_MAX,
  PACKAGE_EXPIRATION_VALUE_MIN,
  type PackageExpirationUnit,
  type PackageTheme,
} from '#src/catalog/wire.ts';
import type { packages_packageTemplateQuery } from '#src/core/graphql/types.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { NO_TAX, toTaxRateId } from '#src/settings/shared/TaxRate.ts';

export const PACKAGE_TEXT_FIELD = { DESCRIPTION: 'description', NAME: 'name' } as const;

/**
 * Each value must equal a key of `PackageFormValues`, because it names the field that a form
 * control is bound to.
 */
export const PACKAGE_FORM_FIELDS = {
  ...PACKAGE_TEXT_FIELD,
  ALLOW_GIFT_PURCHASE: 'allowGiftPurchase',
  ALLOW_ONLINE_PURCHASE: 'allowOnlinePurchase',
  CATEGORY: 'category',
  COMMISSION_ENABLED: 'commissionEnabled',
  EXPIRATION_UNIT: 'expirationUnit',
  EXPIRATION_VALUE: 'expirationValue',
  LOCATION_IDS: 'locationIds',
  PRICE: 'price',
  REWARDS: 'rewards',
  TAX_RATE: 'taxRate',
  TERMS_AND_CONDITIONS: 'termsAndConditions',
  THEME: 'theme',
} as const;

/**
 * The labels are functions, so the translation is looked up on use and not when the module loads.
 */
export const PACKAGE_EXPIRATION_UNIT_LABELS: Record<PackageExpirationUnit, () => string> = {
  days: () => __('Days'),
  weeks: () => __('Weeks'),
  months: () => __('Months'),
  years: () => __('Years'),
};

/** How many of these services or products the client gets. */
export interface Benefit {
  id: string;
  type: 'SERVICES' | 'PRODUCTS';
  /** Null is no limit. */
  quantity: number | null;
  /** If true, `ids` are the exceptions. */
  allSelected: boolean;
  /**
   * With `allSelected` false these are the included items themselves. An empty list then means
   * that nothing is included; with `allSelected` true it means that there are no exceptions.
   */
  ids: readonly string[];
}

export interface PackageFormValues {
  name: string;
  description: string;
  /** A category's id; empty for the default one. */
  category: string;
  theme: PackageTheme;
  rewards: readonly Benefit[];
  price: string;
  expirationUnit: PackageExpirationUnit;
  expirationValue: string;
  /** The id of a tax rate, or `NO_TAX`. */
  taxRate: string;
  termsAndConditions: string;
  allowOnlinePurchase: boolean;
  allowGiftPurchase: boolean;
  commissionEnabled: boolean;
  locationIds: readonly string[];
}

/**
 * Name, rewards and price are left empty on purpose for `validatePackage` to catch; the expiration
 * of 1 year is already filled in.
 */
export const BLANK_PACKAGE: PackageFormValues = {
  name: '',
  description: '',
  category: '',
  theme: DEFAULT_PACKAGE_THEME.value,
  rewards: [],
  price: '',
  expirationUnit: PACKAGE_EXPIRATION_UNIT.YEARS,
  expirationValue: '1',
  taxRate: NO_TAX,
  termsAndConditions: '',
  allowOnlinePurchase: false,
  allowGiftPurchase: false,
  commissionEnabled: false,
  locationIds: [],
};

type Template = packages_packageTemplateQuery['packageTemplate'];

/**
 * A copy differs in its name only: 'Spa day' opens as 'Copy of Spa day'. A template without a tax
 * rate gets `NO_TAX`, since the form's field needs a string, and `toPackageInput` converts it
 * again.
 */
export const toPackageValues = (template: Template, isCopy: boolean): PackageFormValues => ({
  name: isCopy ? __('Copy of %{name}', { name: template.name }) : template.name,
  description: template.description,
  category: template.categoryId,
  theme: packageThemeOf(template.theme).value,
  rewards: template.rewards,
  price: template.price,
  expirationUnit: template.expirationUnit as PackageExpirationUnit,
  expirationValue: String(template.expirationValue),
  taxRate: template.taxRateId ?? NO_TAX,
  termsAndConditions: template.termsAndConditions,
  allowOnlinePurchase: template.allowOnlinePurchase,
  allowGiftPurchase: template.allowGiftPurchase,
  commissionEnabled: template.commissionEnabled,
  locationIds: template.locationIds,
});

/**
 * Takes out the three fields that need another name or shape and spreads the rest, so a field
 * added to the form is sent too unless it is taken out here. An empty category becomes null, ' Spa
 * day ' becomes 'Spa day', and an expiration of '6' becomes 6. The `id` of a reward is not sent,
 * and the lists are copied because the form's are read-only.
 */
export const toPackageInput = ({ category, taxRate, rewards, ...values }: PackageFormValues) => ({
  ...values,
  name: values.name.trim(),
  categoryId: category || null,
  taxRateId: toTaxRateId(taxRate),
  expirationValue: Number(values.expirationValue),
  locationIds: [...values.locationIds],
  rewards: rewards.map(({ type, quantity, allSelected, ids }) => ({
    type,
    quantity,
    allSelected,
    ids: [...ids],
  })),
});

const required = formValidators.required();
const isValidLength = formValidators.range(PACKAGE_EXPIRATION_VALUE_MIN, PACKAGE_EXPIRATION_VALUE_MAX);

/**
 * Gives an error or undefined for each checked field. The expiration is tested against its range
 * only if it is filled in, so an empty field gets the message about a missing value.
 */
export const validatePackage = (values: PackageFormValues) => ({
  name: required(values.name),
  rewards: values.rewards.length ? undefined : __('Add at least one benefit'),
  price: required(values.price),
  expirationValue: required(values.expirationValue) ?? isValidLength(values.expirationValue),
});

/**
 * Uses just the length, so any list will do: none gives an empty text, one gives '1 benefit',
 * three give '3 benefits'.
 */
export const formatBenefitsCount = ({ length: numberOfBenefits }: readonly unknown[]) =>
  numberOfBenefits
    ? n__('1 benefit', '%{numberOfBenefits} benefits', numberOfBenefits, { numberOfBenefits })
    : '';
