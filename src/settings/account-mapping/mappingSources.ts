// The rows whose details are the same for every business. Those of the catalog stand in useCatalogMappingData.ts.
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { __ } from '#src/settings/texts.ts';
import { PLAN_ADD_ON } from '#src/settings/accounting/wire.ts';
import type { MappingCategory, MappingData } from './mappedAccounts.ts';

export interface MappingSource {
  /** Undefined until its row is open. */
  data: MappingData | undefined;
  fetching: boolean;
  /** The category whose next items are loading. */
  loadingMore: string | false;
  error: unknown;
  onLoadMore: (categoryId: string) => unknown;
  onRetry?: () => unknown;
  /** The server searches: what is loaded is only a part of it. */
  isSearched?: boolean;
}

export interface MappingSourceOptions extends Pick<
  MappingData,
  'accountOptions' | 'baseAccountId' | 'baseAccountLabel' | 'accountColumnLabel'
> {
  isActive: boolean;
  search: string;
  /** Whether the first items of every category are needed. */
  withItems: boolean;
  /** What the business pays the platform for. */
  addOns: readonly AddOnCharge[];
}

export interface AddOnCharge {
  name: string;
  label: string;
}

type Details = Pick<MappingData, 'categories' | 'itemsColumnLabel'>;

const doNothing = () => {};

const fixedSource =
  (describe: (options: MappingSourceOptions) => Details) =>
  (options: MappingSourceOptions): MappingSource => {
    const { accountOptions, baseAccountId, baseAccountLabel, accountColumnLabel } = options;
    const base = { accountOptions, baseAccountId, baseAccountLabel, accountColumnLabel };
    return {
      data: options.isActive ? { ...describe(options), ...base, hasCategoryLevel: false } : undefined,
      fetching: false,
      loadingMore: false,
      error: undefined,
      onLoadMore: doNothing,
    };
  };

/** A single list, whose name is also the heading of its items. */
const oneList = (id: string, label: string, items: Record<string, string>, itemsColumnLabel = label) => ({
  categories: [
    { id, label, items: Object.entries(items).map(([item, name]) => ({ id: item, label: name })) },
  ],
  itemsColumnLabel,
});

export const useFeesMappingData = fixedSource(() =>
  oneList('__all_cancellations_and_no_shows', __('All fees'), {
    no_show_fee: __('No-show fee'),
    late_cancellation_fee: __('Late cancellation fee'),
  }),
);

export const useCapitalLoansMappingData = fixedSource(() =>
  oneList('__all_capital_loans', __('All capital loans'), {
    grant_payout: __('Loan grant'),
    grant_top_up: __('Loan top up'),
    grant_repayment: __('Loan repayment'),
  }),
);

export const useGiftCardsMappingData = fixedSource(() =>
  oneList('__all_gift_cards', __('All gift cards'), { gift_card: __('Gift card') }),
);

export const useMarketplaceExpensesMappingData = fixedSource(() =>
  oneList('__all_marketplace_expenses', __('All marketplace expenses'), {
    new_client_fee: __('New client fee'),
  }),
);

export const usePrepaymentsMappingData = fixedSource(() =>
  oneList(
    '__all_prepayments',
    __('All prepayments'),
    { deposit_collection: __('Deposits'), prepayment_collection: __('Prepayments') },
    __('Type'),
  ),
);

/** First the plan, then everything that is bought in addition. */
export function buildAddOnMappingGroups(
  addOns: readonly AddOnCharge[],
  labels: { accountPlan: string; addOns: string },
): MappingCategory[] {
  const { compare } = new Intl.Collator(getCurrentLanguage());
  const listed = (charges: readonly AddOnCharge[]) =>
    charges.map(({ name: id, label }) => ({ id, label })).toSorted((a, b) => compare(a.label, b.label));
  const isPlan = ({ name }: AddOnCharge) => name === PLAN_ADD_ON;
  return [
    { id: '__account_plan', label: labels.accountPlan, items: listed(addOns.filter(isPlan)) },
    { id: '__add_ons', label: labels.addOns, items: listed(addOns.filter((charge) => !isPlan(charge))) },
  ].filter(({ items }) => items.length > 0);
}

export const useAddOnsMappingData = fixedSource(({ addOns }) => ({
  categories: buildAddOnMappingGroups(addOns, { accountPlan: __('Plan'), addOns: __('Add-ons') }),
  itemsColumnLabel: __('Charge'),
}));
