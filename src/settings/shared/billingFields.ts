/*
 * Describes the form of billing details for one place: which fields it has, in what order, and
 * which must be filled in. billingFields picks them by country, by whether e-invoicing applies and
 * by the kind of VAT number, so the list has to be built again when one of these changes.
 * billingFieldProps then turns each description into the props of an input with its validators.
 */
import { formValidators, type Validator } from '#src/core/validators/formValidators.ts';
import { isPersonsNumber } from '#src/localisation/places/businessNumbers.ts';
import { hasPostcodes, inTownOrder } from '#src/localisation/places/cityLine.ts';
import { __ } from '#src/settings/texts.ts';
import { addressLabels, hasDistricts, hasStates } from '#src/shared-ui/address/addressLabels.ts';
import type { BillingInformation } from '#src/settings/wire.ts';
import { numberRule } from './numberRule.ts';

/**
 * Each detail is an empty string rather than undefined, so code that reads one gets text even
 * where nothing is known.
 */
export const NO_BILLING_INFORMATION: BillingInformation = {
  firstName: '',
  lastName: '',
  companyName: '',
  address: '',
  city: '',
  stateProvince: '',
  postalCode: '',
  countryCode: '',
  vatNumber: '',
  district: '',
  buildingNumber: '',
  companyNumber: '',
  activityCode: '',
};

/**
 * billingFieldProps uses up the label, width, isRequired and rule; the other properties reach the
 * input unchanged.
 */
interface BillingField {
  name: keyof BillingInformation;
  label: string;
  /** Of twelve columns. */
  width?: number;
  autoComplete?: string;
  helperText?: string;
  /**
   * Adds the validator for required fields; without it the label is marked as optional.
   */
  isRequired?: boolean;
  isDisabled?: boolean;
  /**
   * Runs after the required check, and also applies to optional fields.
   */
  rule?: Validator;
}

const SAUDI_ARABIA = 'SA';
const FRANCE = 'FR';

interface Place {
  countryCode: string;
  /** The tax office compares the company's name and number with its own. */
  eInvoicingMode: boolean;
  /**
   * Decides, together with the country, whether the number belongs to a person. It matters only in
   * eInvoicingMode.
   */
  vatNumber: string;
}

/** The tax office knows people who work for themselves by their own name, whatever their salon is called. */
export const isKnownByOwnName = ({ countryCode, eInvoicingMode, vatNumber }: Place) =>
  eInvoicingMode && isPersonsNumber(vatNumber, countryCode);

/** What the platform's invoices say, in the order of the form. */
export function billingFields(place: Place): BillingField[] {
  const { countryCode, eInvoicingMode } = place;
  // When true, the company name is switched off and not required. With e-invoicing and any other
  // number it is required, and without e-invoicing it is optional.
  const hasOwnName = isKnownByOwnName(place);
  const isSaudi = countryCode === SAUDI_ARABIA;
  // The names of these three parts of an address depend on the country.
  const { district, postcode, state } = addressLabels(countryCode);
  // A field that the country doesn't use becomes false here, which keeps the list readable in one
  // order. Saudi Arabia adds a required building number and makes the district required too;
  // elsewhere a district, if shown, may stay empty.
  const fields: (BillingField | false)[] = [
    { name: 'firstName', label: __('First name'), width: 6, autoComplete: 'given-name', isRequired: true },
    { name: 'lastName', label: __('Last name'), width: 6, autoComplete: 'family-name', isRequired: true },
    {
      name: 'companyName',
      label: __('Company name'),
      autoComplete: 'organization',
      helperText: hasOwnName
        ? __('Not needed: with your personal NIF, your own name appears on your invoices.')
        : __('Appears on your invoices instead of your own name.'),
      isRequired: eInvoicingMode && !hasOwnName,
      isDisabled: hasOwnName,
    },
    { name: 'address', label: __('Address'), autoComplete: 'address-line1', isRequired: true },
    isSaudi && { name: 'buildingNumber', label: __('Building number'), width: 6, isRequired: true },
    hasDistricts(countryCode) && {
      name: 'district',
      label: district,
      width: 6,
      isRequired: isSaudi,
    },
    { name: 'city', label: __('City'), width: 6, autoComplete: 'address-level2', isRequired: true },
    {
      name: 'postalCode',
      label: postcode,
      width: 6,
      autoComplete: 'postal-code',
      isRequired: hasPostcodes(countryCode),
    },
    hasStates(countryCode) && {
      name: 'stateProvince',
      label: state,
      width: 6,
      autoComplete: 'address-level1',
      isRequired: true,
    },
    countryCode === FRANCE && {
      name: 'companyNumber',
      label: __('SIREN or SIRET number'),
      width: 6,
      rule: numberRule('companyNumber', countryCode),
    },
    countryCode === FRANCE && { name: 'activityCode', label: __('NAF/APE code'), width: 6 },
  ];
  // The false entries must go first, so that inTownOrder gets nothing but fields.
  return inTownOrder(
    fields.filter((field) => field !== false),
    countryCode,
  );
}

/** Marks fields that may stay empty. */
export const billingFieldProps = ({ isRequired, rule, label, width = 12, ...field }: BillingField) => ({
  ...field,
  label: isRequired ? label : __('%{label} (optional)', { label }),
  gridColspan: width,
  gridColspanMobile: 12,
  maxLength: 255,
  validate: [
    ...(isRequired ? [formValidators.required()] : []),
    ...(rule ? [rule] : []),
  ] as Validator<never>[],
});
