/*
 * Keeps the rates of single items as a draft, apart from the wizard's form, until they are
 * applied. The draft starts from the form's stored items, and single or bulk edits change it in
 * local state. Applying checks the draft first and writes to the form if there are no errors.
 */
import { useState } from 'react';
import type { NumberWithUnit } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import {
  COMMISSION_RATE_TYPES,
  type CommissionItem,
  type CommissionItemType,
  type CommissionRate,
} from '#src/team/wire.ts';
import type { CommissionValues } from './commissionForm.ts';
import { RATE_FILTER } from './customizeItemsFilters.tsx';
import { validateRate } from './validateRate.ts';

const Fields = FormBinding.of<CommissionValues>();

/** An empty rate uses the commission's general rate; 0 earns nothing. */
export type OwnRate = NumberWithUnit;

export const NO_OWN_RATE: OwnRate = { type: COMMISSION_RATE_TYPES.PERCENTAGE, number: '' };

export const NO_COMMISSION: OwnRate = { ...NO_OWN_RATE, number: '0' };

/**
 * The check for '' is needed because Number('') is 0, which would turn an unset rate into no
 * commission. Both '0' and '0.00' count as nothing.
 */
const isNothing = ({ number }: OwnRate) => number !== '' && !Number(number);

/**
 * Items without an entry in the draft arrive as undefined. So undefined and '' give DEFAULT, '0'
 * gives NONE and '12.5' gives OWN; '0' gets past the first check because it is a non-empty string.
 */
export function rateFilterOf(rate: OwnRate | undefined) {
  if (!rate?.number) return RATE_FILTER.DEFAULT;
  return isNothing(rate) ? RATE_FILTER.NONE : RATE_FILTER.OWN;
}

export const toCommissionRate = ({ type, number }: OwnRate): CommissionRate => ({
  rateType:
    type === COMMISSION_RATE_TYPES.FIXED ? COMMISSION_RATE_TYPES.FIXED : COMMISSION_RATE_TYPES.PERCENTAGE,
  value: number,
});

/**
 * A stored item with no fixedCommission earns nothing, so it comes back as '0' and not as an empty
 * rate. This mirrors handleApply, which stores null for zero and leaves empty rates out.
 */
const toOwnRate = ({ fixedCommission }: CommissionItem): OwnRate =>
  fixedCommission ? { type: fixedCommission.rateType, number: fixedCommission.value } : NO_COMMISSION;

/** The rates of one kind of item while they are edited. The wizard gets them when they are applied. */
export function useOverrides(itemType: CommissionItemType) {
  const { value: stored = [], setValue } = Fields.useFormField('items');
  // Filled on the first render; later changes to the form's items don't reach the draft.
  const [rates, setRates] = useState(() =>
    Object.fromEntries(
      stored.filter(({ group }) => group === itemType).map((item) => [item.itemId, toOwnRate(item)]),
    ),
  );
  /** The chosen items, while several are edited at once. */
  const [bulkIds, setBulkIds] = useState<readonly string[]>();

  const getValidationErrors = () => {
    // Empty rates are skipped because validateRate would report them as missing, while here they
    // are allowed. The Set below merges equal texts, so three rates over 100 give one message.
    const texts = Object.values(rates).flatMap(
      (rate) => (rate.number && validateRate(toCommissionRate(rate))) || [],
    );
    return [...new Set(texts)];
  };

  return {
    rates,
    changeRate: (id: string, rate: OwnRate) => setRates({ ...rates, [id]: rate }),
    getValidationErrors,
    handleApply() {
      const own = Object.entries(rates)
        .filter(([, { number }]) => number !== '')
        .map(([itemId, rate]): CommissionItem => ({
          group: itemType,
          itemId,
          fixedCommission: isNothing(rate) ? null : toCommissionRate(rate),
        }));
      // Items of other kinds are kept, and those of this kind are replaced as a whole. A draft
      // with a: '', b: '0' and c: '15' drops a, stores b with null and stores c with 15.
      setValue([...stored.filter(({ group }) => group !== itemType), ...own]);
    },
    bulkEditActive: bulkIds !== undefined,
    bulkIds: bulkIds ?? [],
    selectForBulkEdit: setBulkIds,
    clearBulkEdit: () => setBulkIds(undefined),
    // Overwrites the rate of each chosen item with the same one, then ends the bulk edit. If
    // nothing is chosen, the rates keep their values.
    applyBulkEdit(rate: OwnRate) {
      setRates({ ...rates, ...Object.fromEntries((bulkIds ?? []).map((id) => [id, rate])) });
      setBulkIds(undefined);
    },
  };
}

export type Overrides = ReturnType<typeof useOverrides>;

/** Applies the rates and returns true, or shows the errors if any rate is invalid. */
export function useApplyCommissionOverrides({ getValidationErrors, handleApply }: Overrides) {
  return () => {
    const errors = getValidationErrors();
    for (const error of errors) toastService.addErrorToast(error);
    if (!errors.length) handleApply();
    return !errors.length;
  };
}
