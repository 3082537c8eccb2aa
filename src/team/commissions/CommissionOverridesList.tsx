/*
 * Lists the sellable items of one type, grouped, with the rate each one earns. Items come from
 * useCommissionItems by search term and are then filtered here by kind of rate; a growing row
 * count limits how many are rendered. The rates and the bulk selection belong to the overrides
 * object from the parent, so rows only report changes to it. Depending on the mode, a row shows a
 * field, plain text or a checkbox.
 */
import { useState } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { __ } from '#src/team/texts.ts';
import type { CommissionItemType } from '#src/team/wire.ts';
import { useCampaignWizardConfig } from './campaignWizardConfig.ts';
import { type ItemGroup, type ListedItem, useCommissionItems } from './commissionItems.ts';
import { describeRate } from './commissionTerms.ts';
import type { CommissionValues } from './commissionForm.ts';
import { RATE_FILTER, rateFilterLabels, useCustomizeItemsFilters } from './customizeItemsFilters.tsx';
import { CommissionRateInput } from './rateFields.tsx';
import { NO_OWN_RATE, type Overrides, type OwnRate, rateFilterOf, toCommissionRate } from './useOverrides.ts';
import { validateRate } from './validateRate.ts';

const Fields = FormBinding.of<CommissionValues>();

/**
 * The second column has a fixed width so that the rates line up from row to row, and the first may
 * shrink so that long names wrap.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) 176px]',
  tablet: { gridTemplateColumns: '[minmax(0, 1fr) 220px]' },
  alignItems: 'center',
  gap: '200',
  minHeight: '700',
  paddingBlock: '100',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
const heading = css({ paddingBlock: '[24px 4px]' });

/** More rows come as the list is scrolled: a menu can have hundreds, each with a field. */
const STEP = 40;

/**
 * Keeps the first rows across all groups, in order. With groups of 30 and 25 items and a count of
 * 40, the first keeps 30, which leaves 10 for the second. Groups after that get nothing and are
 * dropped, so no heading stands without rows.
 */
function cut(groups: readonly ItemGroup[], count: number) {
  let left = count;
  return groups.flatMap((group) => {
    const items = group.items.slice(0, Math.max(0, left));
    left -= items.length;
    return items.length ? { ...group, items } : [];
  });
}

interface ListProps {
  itemType: CommissionItemType;
  overrides: Overrides;
}

/** The rate as text, where it can't be edited: "10%", "No commission". */
function RateText({ rate }: { rate: OwnRate }) {
  const { money } = useBusinessFormats();
  // Rates are sorted into the same kinds as the filter, so its labels also serve as texts here.
  // Only an own rate needs to be described with its number.
  const kind = rateFilterOf(rate);
  return (
    <Text font="body-s-regular" color={kind === RATE_FILTER.OWN ? 'neutral' : 'neutralFaded'} align="end">
      {kind === RATE_FILTER.OWN ? describeRate(toCommissionRate(rate), money) : rateFilterLabels()[kind]}
    </Text>
  );
}

function ItemRow({ item, overrides }: Omit<ListProps, 'itemType'> & { item: ListedItem }) {
  const { isReadOnly } = useCampaignWizardConfig();
  const { formatPrice } = usePriceFormatter();
  // The commission's main rate, shown as a placeholder in an empty field. It appears only if both
  // have the same type, since a percentage would be misleading in a field for an amount.
  const usual = Fields.useFormContext().values.fixedCommission;
  const { rates, changeRate, bulkEditActive, bulkIds, selectForBulkEdit } = overrides;
  // Items without an entry have no rate of their own.
  const rate = rates[item.id] ?? NO_OWN_RATE;
  const isChosen = bulkIds.includes(item.id);
  const price = formatPrice({ price: Number(item.price) });

  // The order matters: an item that isn't enabled earns nothing in any mode, so it is handled
  // first. During bulk editing the fields give way to text, because the row is then there for
  // selecting.
  function rateOf() {
    if (!item.isEnabled)
      return (
        <Text font="body-s-regular" color="neutralFaded" align="end">
          {__('Earns no commission')}
        </Text>
      );
    if (isReadOnly || bulkEditActive) return <RateText rate={rate} />;
    // An empty field is valid and means no own rate, so only a filled one is checked for errors.
    return (
      <CommissionRateInput
        isSmall
        allowEmpty
        isLabelHidden
        name={__('Commission on %{item}', { item: item.name })}
        placeholder={usual?.rateType === rate.type ? formatNumber(Number(usual.value)) : undefined}
        currentRateType={rate.type}
        currentRateValue={rate.number}
        hasError={Boolean(rate.number && validateRate(toCommissionRate(rate)))}
        handleRateChange={(next) => changeRate(item.id, next)}
      />
    );
  }
  return (
    <li className={row}>
      {bulkEditActive && item.isEnabled ? (
        <Checkbox
          label={item.name}
          description={price}
          isChecked={isChosen}
          onChange={() =>
            selectForBulkEdit(isChosen ? bulkIds.filter((id) => id !== item.id) : [...bulkIds, item.id])
          }
        />
      ) : (
        <div>
          <Text font="body-s-medium" overflow="break">
            {item.name}
          </Text>
          <Text font="body-xs-regular" color="neutralFaded">
            {price}
          </Text>
        </div>
      )}
      {rateOf()}
    </li>
  );
}

/** Selects everything in the filtered list. */
function AllItems({ ids, overrides }: { ids: readonly string[]; overrides: Overrides }) {
  // The ids are those of the enabled items that pass the filter. Selecting replaces the earlier
  // selection, and clearing empties it, including items that the filter hides.
  const { bulkIds, selectForBulkEdit } = overrides;
  // "every" is true for an empty list, so without the length check the box would be ticked with
  // nothing to select.
  const isAll = ids.length > 0 && ids.every((id) => bulkIds.includes(id));
  return (
    <Checkbox
      label={__('Select all items shown')}
      css={{ paddingBlockEnd: '100' }}
      isChecked={isAll}
      isIndeterminate={!isAll && ids.some((id) => bulkIds.includes(id))}
      onChange={() => selectForBulkEdit(isAll ? [] : ids)}
    />
  );
}

/** All sellable items of one kind, with their rates. */
export function CommissionOverridesList({ itemType, overrides }: ListProps) {
  const { people } = useCampaignWizardConfig().config;
  const { searchTerm, commissionRate } = useCustomizeItemsFilters().filterValues;
  const { groups, error, isLoading, retry, hasMore, loadMore } = useCommissionItems({
    itemType,
    employeeIds: people.map(({ id }) => id),
    searchTerm,
  });
  // Counts the rows to render, separately from how many items have been loaded.
  const [count, setCount] = useState(STEP);
  // An item stays visible while its rate is being typed, even if the new rate doesn't match the filter.
  const [ratesBefore, setRatesBefore] = useState({ commissionRate, rates: overrides.rates });
  // Setting state during rendering makes React render again at once, before the old result is
  // shown. The condition is false the second time, which prevents a loop. Changing the filter thus
  // takes a new copy of the rates, and edited items are sorted by their new rate.
  if (ratesBefore.commissionRate !== commissionRate)
    setRatesBefore({ commissionRate, rates: overrides.rates });

  // An error replaces the list only if nothing has been loaded. Later failures appear above the
  // rows that are already there.
  if (!groups)
    return error ? <LoadFailure isWhole error={error} onRetry={retry} /> : <Skeleton height={320} />;
  // Filters by the copied rates, not the current ones, and drops groups that end up empty.
  const shown = groups
    .map((group) => ({
      ...group,
      items: group.items.filter(
        ({ id }) =>
          commissionRate === RATE_FILTER.ALL || rateFilterOf(ratesBefore.rates[id]) === commissionRate,
      ),
    }))
    .filter(({ items }) => items.length);
  const total = shown.reduce((sum, { items }) => sum + items.length, 0);
  // The items loaded so far may all be filtered out while later ones match, so the list counts as
  // empty only when nothing more can come.
  if (!total && !hasMore && !isLoading)
    return (
      <EmptyState
        about="notFound"
        header={
          searchTerm || commissionRate !== RATE_FILTER.ALL ? __('No results found') : __('No items yet')
        }
        description={
          searchTerm || commissionRate !== RATE_FILTER.ALL
            ? __('Try adjusting your search criteria')
            : __('Items you add to your catalog will appear here.')
        }
      />
    );
  return (
    <div aria-busy={isLoading}>
      {Boolean(error) && <ReloadFailure onRetry={retry} />}
      {overrides.bulkEditActive && (
        <AllItems
          overrides={overrides}
          ids={shown.flatMap(({ items }) => items.flatMap(({ id, isEnabled }) => (isEnabled ? id : [])))}
        />
      )}
      <InfiniteScrollList
        hasMore={!error && (total > count || hasMore)}
        isLoadingMore={isLoading}
        loader={<Skeleton height={56} />}
        loadMore={() => {
          // Rows that are already loaded are revealed first. With 100 loaded, the count goes from
          // 40 to 80 to 120, and only the next call, at 120, fetches more.
          if (count >= total) loadMore();
          // Raised in both cases, so that newly fetched items have room to appear.
          setCount(count + STEP);
        }}
      >
        {cut(shown, count).map((group) => (
          <section key={group.id} aria-label={group.name || undefined}>
            {group.name && (
              <Text as="h3" font="body-s-semibold" className={heading}>
                {group.name}
              </Text>
            )}
            <ul>
              {group.items.map((item) => (
                <ItemRow key={item.id} item={item} overrides={overrides} />
              ))}
            </ul>
          </section>
        ))}
      </InfiniteScrollList>
    </div>
  );
}
