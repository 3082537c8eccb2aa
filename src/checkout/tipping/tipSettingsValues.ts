// Tip settings between their records and their forms.
import { __ } from '#src/checkout/texts.ts';
import {
  TIPPED_KINDS,
  TIPPED_PARTS,
  type TipCalculationAttributes,
  type TippedKind,
  type TippedPart,
  type TipSettingsAttributes,
} from '#src/checkout/wire.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { DEFAULT_TIP_CALCULATION } from '#src/settings/shared/defaultTipCalculation.ts';
import { valueAt } from '#src/shared-ui/forms/formState.tsx';

export const TIP_SETTINGS_FIELDS = {
  percentageValues: 'percentageValues',
  enabledAfterCheckout: 'enabledAfterCheckout',
  enabledDuringCheckout: 'enabledDuringCheckout',
  enabledInPointOfSale: 'enabledInPointOfSale',
} as const;
/**
 * Derived from the map above, so a switch added there also becomes a required boolean in
 * TipSettingsValues.
 */
export type TippingSwitchName = Exclude<keyof typeof TIP_SETTINGS_FIELDS, 'percentageValues'>;

export const TIP_SETTINGS_SOURCE = { workspace: 'workspace', custom: 'custom' } as const;
export type TipSettingsSource = keyof typeof TIP_SETTINGS_SOURCE;

export type TipCalculation = { cartItems: Record<TippedKind, boolean> } & Record<
  TippedPart,
  'included' | 'excluded'
>;

export interface TipSettingsValues extends Record<TippingSwitchName, boolean> {
  /** The percentages as typed. */
  percentageValues: readonly string[];
  tipCalculation: TipCalculation;
}

/** A form contains either the settings directly, or a location's settings under "tipSettings". */
export type TipSettingsForm = TipSettingsValues | { tipSettings: TipSettingsValues };

/**
 * The key order of TIPPED_KINDS sets the order of the checkboxes and of the names in the summary.
 */
export const KINDS = Object.keys(TIPPED_KINDS) as TippedKind[];
export const PARTS = Object.keys(TIPPED_PARTS) as TippedPart[];

/**
 * The cast promises a value for every Key, which holds just when "keys" lists them all.
 */
const byKey = <Key extends string, Value>(keys: readonly Key[], valueOf: (key: Key) => Value) =>
  Object.fromEntries(keys.map((key) => [key, valueOf(key)])) as Record<Key, Value>;

export const tipCalculationConverters = {
  // A kind without a stored flag takes its default, and a stored false is kept because ?? replaces
  // only null and undefined. A part is excluded by an explicit false and otherwise included. So {
  // includeProducts: false } unticks products and leaves taxes at "included".
  toFormValue: (stored: Partial<TipCalculationAttributes>): TipCalculation => ({
    cartItems: byKey(KINDS, (kind) => stored[TIPPED_KINDS[kind]] ?? DEFAULT_TIP_CALCULATION.cartItems[kind]),
    ...byKey(PARTS, (part) => (stored[TIPPED_PARTS[part]] === false ? 'excluded' : 'included')),
  }),
  // Reverses toFormValue, but writes a flag for every kind and part, even those that were absent
  // before.
  toAttributes: (calculation: TipCalculation) =>
    Object.fromEntries([
      ...KINDS.map((kind) => [TIPPED_KINDS[kind], calculation.cartItems[kind]]),
      ...PARTS.map((part) => [TIPPED_PARTS[part], calculation[part] === 'included']),
    ]) as TipCalculationAttributes,
};

/**
 * The calculation flags lie directly on the record, so the record itself is converted unless it
 * already carries a finished tipCalculation. A missing record gives no percentages, all switches
 * off and the default calculation.
 */
export const toTipSettingsFormValues = (
  record?: (Partial<TipSettingsAttributes> & { tipCalculation?: TipCalculation }) | null,
): TipSettingsValues => ({
  percentageValues: (record?.percentageValues ?? []).map(String),
  enabledAfterCheckout: Boolean(record?.enabledAfterCheckout),
  enabledDuringCheckout: Boolean(record?.enabledDuringCheckout),
  enabledInPointOfSale: Boolean(record?.enabledInPointOfSale),
  tipCalculation: record?.tipCalculation ?? tipCalculationConverters.toFormValue(record ?? {}),
});

/**
 * Converts just what it is given: { enabledDuringCheckout: true } comes out unchanged, without
 * percentages or calculation flags. Loose flags pass through in "rest", but those from a
 * tipCalculation are spread later and win.
 */
export const toTipSettingsAttributes = ({
  percentageValues,
  tipCalculation,
  ...rest
}: Partial<TipSettingsValues & TipCalculationAttributes>): Partial<TipSettingsAttributes> => ({
  ...rest,
  ...(percentageValues && { percentageValues: percentageValues.map(Number) }),
  ...(tipCalculation && tipCalculationConverters.toAttributes(tipCalculation)),
});

/** A form's `validate` for the list under this key. */
export const tipPercentageValidation = (key: string) => (values: object) => {
  // Comparing numbers instead of texts lets "10.0" be recognised as a repeat of "10".
  const numbers = ((valueAt(values, key) ?? []) as TipSettingsValues['percentageValues']).map(Number);
  const errors = numbers.flatMap((number, index) => {
    const name = `${key}.${index}`;
    // The negated form also catches NaN, for which both comparisons are false: "1.2.3" is refused
    // here, as are 0 and 100.01, while 100 is allowed.
    if (!(number > 0 && number <= 100)) return [[name, __('Enter a percentage between 0 and 100')]];
    // indexOf finds the first occurrence, so the error goes to the later copy. In 10, 15, 10 the
    // last entry has index 2 but is first found at 0, and is refused; the first 10 stays valid.
    return numbers.indexOf(number) < index ? [[name, __('This value already exists')]] : [];
  });
  // Keys have the form "percentageValues.2", the same as the field names, and an empty object
  // means that all entries are valid.
  return Object.fromEntries(errors) as Record<string, string>;
};

/**
 * Functions delay the translation until a label is needed; plain texts would be fixed when the
 * module loads.
 */
export const KIND_LABELS: Record<TippedKind, () => string> = {
  service: () => __('Services'),
  serviceAddOn: () => __('Service add-ons'),
  product: () => __('Products'),
  membership: () => __('Memberships'),
  package: () => __('Packages'),
  giftCard: () => __('Gift cards'),
};

export const PART_TEXTS: Record<TippedPart, Record<'label' | 'included' | 'excluded', () => string>> = {
  serviceCharges: {
    label: () => __('Service charges'),
    included: () => __('With service charges'),
    excluded: () => __('Without service charges'),
  },
  discounts: {
    // "included" means that discounts are taken into account, so the tip is based on the amount
    // after them. That is why it reads "After discounts" and not "With discounts".
    label: () => __('Discounts'),
    included: () => __('After discounts'),
    excluded: () => __('Before discounts'),
  },
  taxes: { label: () => __('Taxes'), included: () => __('With taxes'), excluded: () => __('Without taxes') },
};

function describeKinds(cartItems: TipCalculation['cartItems']) {
  const namesOf = (kinds: TippedKind[]) => kinds.map((kind) => KIND_LABELS[kind]()).join(comma());
  const left = KINDS.filter((kind) => !cartItems[kind]);
  if (!left.length) return __('All items');
  // The shorter wording wins. With six kinds, one or two missing are named as exceptions; from
  // three missing on, the counted kinds are listed instead. Exactly half goes to the list, as 3 is
  // not below 3.
  if (left.length < KINDS.length / 2) return __('All items except %{kinds}', { kinds: namesOf(left) });
  return namesOf(KINDS.filter((kind) => cartItems[kind])) || __('No items');
}

export const tipCalculationSummary = (calculation: TipCalculation = DEFAULT_TIP_CALCULATION) =>
  [describeKinds(calculation.cartItems), ...PARTS.map((part) => PART_TEXTS[part][calculation[part]]())].join(
    DotCharacter,
  );

/**
 * The values are texts as typed or converted, so each is turned back into a number before
 * formatting.
 */
export const describePercentages = (values: TipSettingsValues['percentageValues']) =>
  values.map((value) => formatPercentage({ percentage: Number(value) })).join(DotCharacter);
