/*
 * Shows one row's categories and items with the account each resolves to, and lets a person tick
 * several and give them one account together. The row's source hook loads the data, which travels
 * with the overrides and the selection through AdvancedMappingContext to the category and item
 * rows; ticks come back through toggleSelected. The footer's account field calls
 * applyAccountToSelection, which hands the parent a new set of overrides and then empties the
 * selection. Overrides are a prop and aren't changed in place, while search, folding and selection
 * are state of the components here.
 */
import { useEffect, useRef, useState } from 'react';
import { toastService } from '#src/core/notices/toastService.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { MappingLevel } from '#src/settings/accounting/wire.ts';
import { __, n__ } from '#src/settings/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { CheckboxRow } from '#src/shared-ui/select-services/GroupedCheckboxList.tsx';
import { AccountSelect } from './AccountSelect.tsx';
import { AdvancedMappingContext, useAdvancedMappingContext } from './AdvancedMappingContext.ts';
import {
  formatMappedAccountLabel,
  type MappingCategory,
  type MappingData,
  type MappingItem,
  type MappingOption,
  type MappingOverrides,
  resolveAdvancedMappingBase,
  resolveMappedAccount,
} from './mappedAccounts.ts';
import { useExpandedCategories, useMappingSearch } from './mappingList.ts';
import { MAPPING_ROW_GRID, MappingLoadMore, NoItemsToMapEmptyState } from './mappingParts.tsx';
import type { AddOnCharge, MappingSource, MappingSourceOptions } from './mappingSources.ts';

/**
 * An option id that means "remove the override". applyAccountToSelection turns it into a deletion,
 * so it is never stored as an account.
 */
const DEFAULT_ACCOUNT = '__default_account';
/**
 * Both the initial selection and what it is reset to. These sets are shared by every use of the
 * modal, so they must not be mutated; toggleSelected copies a set before changing it.
 */
const NONE_SELECTED: Record<MappingLevel, ReadonlySet<string>> = { category: new Set(), item: new Set() };

const grid = css(MAPPING_ROW_GRID);
// On a phone each account is below its item, so the columns need no head.
const head = css(MAPPING_ROW_GRID, {
  display: 'none',
  paddingInlineStart: '[80px]',
  tablet: { display: 'grid' },
});
const line = css({ display: 'flex', alignItems: 'center', gap: '150' });
const rest = css({ flexGrow: 1, minWidth: '0' });
const items = css({ paddingInlineStart: '[44px]' });

const MappedAccountText = ({ label }: { label: string }) => (
  <Text font="body-s-regular" overflow="break">
    {label}
  </Text>
);

/**
 * The item's own override wins, then its category's, then the row's account. The category id is
 * passed along for that middle step, and the label says which default applied, such as "Hair
 * (Category default)".
 */
function ItemRow({ item, category }: { item: MappingItem; category: MappingCategory }) {
  const { data, overrides, isSelected, toggleSelected } = useAdvancedMappingContext();
  const { hasCategoryLevel, baseAccountId, baseAccountLabel, accountOptions } = data;
  const mapped = resolveMappedAccount({
    level: 'item',
    overrides,
    baseAccountId,
    hasCategoryLevel,
    categoryId: category.id,
    itemId: item.id,
  });
  return (
    <CheckboxRow
      label={item.label}
      isChecked={isSelected('item', item.id)}
      onChange={({ target }) => toggleSelected('item', item.id, target)}
    >
      <div className={grid}>
        <div>
          <Text overflow="break">{item.label}</Text>
          {item.subtitle && (
            <Text font="body-xs-regular" color="neutralFaded">
              {item.subtitle}
            </Text>
          )}
        </div>
        <MappedAccountText
          label={formatMappedAccountLabel(mapped, accountOptions, {
            categoryDisplayLabel: category.label,
            baseAccountLabel,
          })}
        />
      </div>
    </CheckboxRow>
  );
}

function CategoryHead({ category }: { category: MappingCategory }) {
  const { data, overrides, isSelected, toggleSelected } = useAdvancedMappingContext();
  const { hasCategoryLevel, baseAccountId, baseAccountLabel, accountOptions } = data;
  const name = (
    <Text font="body-m-semibold" overflow="break">
      {category.label}
    </Text>
  );
  // Without a category level the heading is plain text. With no checkbox, a category can't get
  // into the selection, and so can't be given an override that items would ignore.
  if (!hasCategoryLevel) return name;
  const mapped = resolveMappedAccount({
    level: 'category',
    overrides,
    baseAccountId,
    hasCategoryLevel,
    categoryId: category.id,
  });
  return (
    <CheckboxRow
      label={category.label}
      isChecked={isSelected('category', category.id)}
      onChange={({ target }) => toggleSelected('category', category.id, target)}
    >
      <div className={grid}>
        {name}
        <MappedAccountText label={formatMappedAccountLabel(mapped, accountOptions, { baseAccountLabel })} />
      </div>
    </CheckboxRow>
  );
}

/**
 * Here loadingMore is compared with the category's id, to mark only the list that is being loaded
 * as busy.
 */
interface CategoryRowsProps extends Pick<MappingSource, 'loadingMore' | 'onLoadMore'> {
  category: MappingCategory;
  isExpanded: boolean;
  onToggle: () => void;
}

function CategoryRows({ category, isExpanded, onToggle, loadingMore, onLoadMore }: CategoryRowsProps) {
  // A category without a remainingCount counts as fully loaded.
  const { id, label, items: loaded, remainingCount = 0 } = category;
  // isExpanded still holds the state from before the click, so !isExpanded means that the category
  // is being opened.
  function toggle() {
    onToggle();
    // Only a category with nothing loaded fetches on opening. With no items and 12 remaining it
    // loads at once; with 5 loaded and 7 remaining it shows those 5 and waits for the "load more"
    // control.
    if (!isExpanded && !loaded.length && remainingCount > 0) void onLoadMore(id);
  }
  return (
    <section aria-label={label}>
      <div className={line}>
        <Button
          variant="tertiary"
          isCompact
          isLabelHidden
          icon={isExpanded ? ChevronUpIcon : ChevronDownIcon}
          aria-expanded={isExpanded}
          onAction={toggle}
        >
          {isExpanded ? __('Hide items in %{label}', { label }) : __('Show items in %{label}', { label })}
        </Button>
        <div className={rest}>
          <CategoryHead category={category} />
        </div>
      </div>
      {isExpanded && (
        <div className={items}>
          {loaded.map((item) => (
            <ItemRow key={item.id} item={item} category={category} />
          ))}
          {remainingCount > 0 && (
            <MappingLoadMore
              remainingCount={remainingCount}
              isLoading={loadingMore === id}
              onLoadMore={() => onLoadMore(id)}
            />
          )}
        </div>
      )}
    </section>
  );
}

interface CategoryListProps {
  source: MappingSource;
  data: MappingData;
  search: string;
  isAllExpanded: boolean;
  onExpandAll: (isAllExpanded: boolean) => void;
}

/**
 * Chooses between an empty state and the list, and decides what is unfolded by default. The expand
 * link is left out during a search, which opens everything anyway, and for a single category.
 */
function CategoryList({ source, data, search, isAllExpanded, onExpandAll }: CategoryListProps) {
  const { isSearched, fetching, loadingMore, onLoadMore } = source;
  // When the source has already applied the search, the local one gets an empty text, so that
  // results aren't filtered a second time.
  const searched = useMappingSearch(data.categories, isSearched ? '' : search);
  // The local search can't tell that a filter is on when it was given an empty text, so the typed
  // text is checked as well. Blanks alone don't count as a search.
  const isFiltered = searched.isFiltered || search.trim() !== '';
  const { isExpanded, toggle } = useExpandedCategories({ isAllExpanded: isFiltered || isAllExpanded });
  const { visibleCategories } = searched;
  // An empty list during a fetch isn't final, so neither message is shown until the fetch ends.
  if (!visibleCategories.length && !fetching)
    return isFiltered ? (
      <EmptyState about="notFound" isWhole header={__('Nothing found')} />
    ) : (
      <NoItemsToMapEmptyState />
    );
  return (
    <div aria-busy={fetching}>
      {!isFiltered && visibleCategories.length > 1 && (
        <Flex justifyContent="flex-end" css={{ marginBlockEnd: '100' }}>
          <LinkButton onAction={() => onExpandAll(!isAllExpanded)}>
            {isAllExpanded ? __('Collapse all') : __('Expand all')}
          </LinkButton>
        </Flex>
      )}
      <div className={head}>
        <Text font="body-s-medium" color="neutralFaded">
          {data.itemsColumnLabel}
        </Text>
        <Text font="body-s-medium" color="neutralFaded">
          {data.accountColumnLabel}
        </Text>
      </div>
      {visibleCategories.map((category) => (
        <CategoryRows
          key={category.id}
          category={category}
          // One request loads everything that was just unfolded, so all of it is shown as loading.
          loadingMore={fetching ? category.id : loadingMore}
          onLoadMore={onLoadMore}
          isExpanded={isExpanded(category.id)}
          onToggle={() => toggle(category.id)}
        />
      ))}
    </div>
  );
}

interface AdvancedMappingModalProps {
  /** The row whose details are open. */
  activeRow: {
    label: string;
    accountOptions: readonly MappingOption[];
    source: (options: MappingSourceOptions) => MappingSource;
  };
  /** The account for the whole row. */
  selection: string;
  /**
   * Since a row is always open here, only accountColumnLabel is taken from this; the other values
   * come from the row and its selection.
   */
  fallbackMappingData: Parameters<typeof resolveAdvancedMappingBase>[0]['fallbackMappingData'];
  addOns: readonly AddOnCharge[];
  overrides: MappingOverrides;
  /**
   * Gets the complete overrides for both levels, not just what changed.
   */
  onChange: (overrides: MappingOverrides) => void;
  onAddAccount: (name: string) => { id: string };
  onClose: () => void;
}

/**
 * Returns a copy without the given ids; ids that have no override are skipped. For example, {
 * cuts: 'hair', color: 'sales' } without cuts leaves { color: 'sales' }.
 */
const without = (accounts: Readonly<Record<string, string>>, ids: ReadonlySet<string>) =>
  Object.fromEntries(Object.entries(accounts).filter(([id]) => !ids.has(id)));

/**
 * The new entries are spread last, so they replace existing ones. With { cuts: 'hair' }, the ids
 * cuts and color and the account 'sales', both end up as 'sales'.
 */
const withAccount = (
  accounts: Readonly<Record<string, string>>,
  ids: ReadonlySet<string>,
  accountId: string,
) => ({ ...accounts, ...Object.fromEntries([...ids].map((id) => [id, accountId])) });

/** Different accounts for some of a row's categories and items. A choice applies at once. */
export function AdvancedMappingModal({
  activeRow,
  selection,
  fallbackMappingData,
  addOns,
  overrides,
  onChange,
  onAddAccount,
  onClose,
}: AdvancedMappingModalProps) {
  const [search, setSearch] = useState('');
  // By id, because the selection has to survive a search, folding and pages that aren't loaded.
  const [selected, setSelected] = useState(NONE_SELECTED);
  // The row's current account becomes the base that categories and items without an override fall
  // back to.
  const base = resolveAdvancedMappingBase({ activeRow, selection, fallbackMappingData });
  // Called as a hook on every render, so while the modal is mounted, the row's source has to keep
  // calling the same hooks in the same order.
  const { source: useSource } = activeRow;
  // Until the person decides, only a row without categories is open.
  const [isAllExpanded, setIsAllExpanded] = useState<boolean>();
  // Items are requested for all categories once "Expand all" has been used. Collapsing sets
  // isAllExpanded to false, not undefined, so withItems stays true from then on. Unfolding one
  // category doesn't change it; that goes through onLoadMore.
  const source = useSource({
    ...base,
    isActive: true,
    search,
    addOns,
    // Items stay loaded after folding.
    withItems: isAllExpanded !== undefined,
  });
  const { data, error, onRetry } = source;
  // A ticked category counts as one, whatever it contains: one category and two items make 3.
  // Ticked rows that a search or folding hides are counted too.
  const count = selected.category.size + selected.item.size;

  // A ref, because remembering the box needn't cause a render.
  const lastBox = useRef<HTMLElement>(null);
  // The field for the account has gone, so the focus returns to where the person ticked something.
  useEffect(() => {
    // On opening, the count is 0 as well, but no box has been remembered, so focus isn't moved.
    if (!count) lastBox.current?.focus();
  }, [count]);

  // Ticks or unticks one id at one level. Ticking a category doesn't tick its items; they follow
  // it through the way accounts are resolved, unless they have their own.
  function toggleSelected(level: MappingLevel, id: string, box: HTMLElement) {
    lastBox.current = box;
    // Builds on the latest state, so quick successive ticks don't lose each other. The copied set
    // leaves the previous state and NONE_SELECTED untouched.
    setSelected((now) => {
      const ids = new Set(now[level]);
      // delete returns false when the id wasn't in the set, which is the case where it has to be
      // added.
      if (!ids.delete(id)) ids.add(id);
      return { ...now, [level]: ids };
    });
  }

  // Gives every ticked category and item the chosen account, or removes their overrides for the
  // default. Removing lets an item follow its category again, and then the row. Choosing the row's
  // own account by name is different: it stores an override, so the item no longer follows later
  // changes of the row.
  function applyAccountToSelection(accountId: string) {
    if (!count) return;
    // Each level is changed only by its own ids, since categories and items are kept in separate
    // maps.
    const change = (level: MappingLevel) =>
      accountId === DEFAULT_ACCOUNT
        ? without(overrides[level], selected[level])
        : withAccount(overrides[level], selected[level], accountId);
    onChange({ category: change('category'), item: change('item') });
    // Emptying the selection disables the account field and triggers the effect that returns the
    // focus. The count in the toast is still the one from this render.
    setSelected(NONE_SELECTED);
    toastService.addSuccessToast(n__('Updated %{count} item', 'Updated %{count} items', count));
  }

  return (
    <Modal isOpen size="wide" title={activeRow.label} qaType="advanced-mapping-modal" onClose={onClose}>
      <Modal.Header
        description={__(
          'Choose a different account for some items. All other items use the default account.',
        )}
      />
      <Modal.Body css={{ height: '[560px]' }}>
        <Modal.Body.StickySection>
          <SearchField
            label={__('Search')}
            isLabelHidden
            placeholder={__('Search')}
            value={search}
            isLoading={source.fetching && search !== ''}
            onChange={({ target }) => setSearch(target.value)}
            onClear={() => setSearch('')}
          />
        </Modal.Body.StickySection>
        <Modal.Body.Section>
          {!data && !error && [1, 2, 3, 4].map((row) => <Skeleton key={row} height={48} />)}
          {Boolean(error) && <LoadFailure isWhole error={error} onRetry={onRetry} />}
          {data && !error && (
            <AdvancedMappingContext
              value={{ data, overrides, toggleSelected, isSelected: (level, id) => selected[level].has(id) }}
            >
              <CategoryList
                source={source}
                data={data}
                search={search}
                isAllExpanded={isAllExpanded ?? !data.hasCategoryLevel}
                onExpandAll={setIsAllExpanded}
              />
            </AdvancedMappingContext>
          )}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Flex alignItems="flex-end" justifyContent="space-between" gap="200" css={{ width: 'fullWidth' }}>
          <div className={css({ flex: '1 1 0', minWidth: '0', maxWidth: '[320px]' })}>
            <AccountSelect
              label={n__('Account for %{count} selected item', 'Account for %{count} selected items', count)}
              placeholder={__('Choose an account')}
              value=""
              accountOptions={base.accountOptions}
              otherOptions={[{ id: DEFAULT_ACCOUNT, label: __('Default') }]}
              onAddAccount={onAddAccount}
              onChange={applyAccountToSelection}
              disabled={!count}
            />
          </div>
          <Button size="l" onAction={onClose}>
            {__('Done')}
          </Button>
        </Flex>
      </Modal.Footer>
    </Modal>
  );
}
