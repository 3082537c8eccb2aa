/*
 * Renders vouchers as clickable rows, with skeletons while they load and a placeholder when there
 * are none. `VoucherTemplateListWithSearch` wraps the plain `VoucherList`: it adds the search
 * field, works out whether the business has no vouchers, and builds the pagination from the offset
 * and limit in the filter context. Neither component fetches or cuts the list, so the caller has
 * to pass the vouchers of the current page.
 */
import type { ReactNode } from 'react';
import {
  CatalogListItemSkeleton,
  CatalogListPagination,
  NoSearchResultsPlaceholder,
} from '#src/catalog/prepaid/catalogListParts.tsx';
import { __, n__ } from '#src/catalog/texts.ts';
import { useVoucherFilters } from '#src/catalog/vouchers/voucherFilters.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import type { VoucherTemplate } from './prepaidModels.ts';
import { VoucherThumbnail } from './VoucherThumbnail.tsx';

interface VoucherRowProps {
  voucher: VoucherTemplate;
  currencyCode?: string;
  onClick: (voucher: VoucherTemplate) => void;
}

function VoucherRow({ voucher, currencyCode, onClick }: VoucherRowProps) {
  const { formatPrice } = usePriceFormatter();
  // A used voucher loses its own colour and gets the gray thumbnail, but its row stays clickable.
  const { name, color, value, retailPrice, servicesCount, isUsed } = voucher;
  // A `servicesCount` of 0 or none at all reads "All services", not "0 services".
  const details = {
    value: formatPrice({ price: value, currencyCode }),
    services: servicesCount
      ? n__('%{count} service', '%{count} services', servicesCount)
      : __('All services'),
  };
  return (
    <ListItem variant="lower" qaType="voucher-row" onAction={() => onClick(voucher)}>
      <ListItem.Prefix leftSection={<VoucherThumbnail color={isUsed ? 'gray' : color} />} />
      <ListItem.Content>
        <ListItem.Content.Label label={name} />
        <ListItem.Content.Description description={__('Worth %{value}\u00a0· %{services}', details)} />
      </ListItem.Content>
      <ListItem.Suffix
        rightSection={<Text noWrap>{formatPrice({ price: retailPrice, currencyCode })}</Text>}
      />
    </ListItem>
  );
}

interface VoucherListProps {
  isVoucherListLoaded: boolean;
  vouchers: readonly VoucherTemplate[];
  currencyCode?: string;
  onVoucherClick: (voucher: VoucherTemplate) => void;
  /**
   * Stays below the rows while skeletons are shown, but is left out together with them when a
   * placeholder takes over.
   */
  pagination?: ReactNode;
  /** The business has no vouchers at all, whatever the search. */
  zeroState?: boolean;
  /**
   * Appears only above at least one loaded voucher, since an empty list returns its placeholder
   * first.
   */
  topRow?: ReactNode;
  /**
   * Used only together with `zeroState`; any other empty list gets the placeholder for a search
   * without results.
   */
  noVouchersPlaceholder?: ReactNode;
}

export function VoucherList({
  isVoucherListLoaded: isLoaded,
  vouchers,
  zeroState,
  noVouchersPlaceholder,
  ...props
}: VoucherListProps) {
  // An empty array means "nothing found" only after loading. Before that it has to fall through to
  // the skeletons, or the placeholder would flash up on each first load.
  if (isLoaded && !vouchers.length)
    return (zeroState && noVouchersPlaceholder) || <NoSearchResultsPlaceholder />;
  return (
    <div aria-busy={!isLoaded}>
      {isLoaded && !zeroState && props.topRow}
      {isLoaded
        ? vouchers.map((voucher) => (
            <VoucherRow
              key={voucher.id}
              voucher={voucher}
              currencyCode={props.currencyCode}
              onClick={props.onVoucherClick}
            />
          ))
        : Array.from({ length: 10 }, (_, id) => (
            <CatalogListItemSkeleton key={id} id={id} itemType="voucher" />
          ))}
      <div data-qa="pagination">{props.pagination}</div>
    </div>
  );
}

/**
 * The outline is a shadow and not a border, so it adds nothing to the size of the box.
 */
const raised = css({
  paddingInline: '200',
  borderRadius: 'm',
  boxShadow: '[0 0 0 1px {colors.border.neutralFaded}]',
});

/**
 * The omitted props are worked out here: `vouchers` is `voucherTemplates` under another name, and
 * the other two follow from `totalCount`.
 */
interface VoucherTemplateListProps extends Omit<VoucherListProps, 'vouchers' | 'pagination' | 'zeroState'> {
  voucherTemplates: readonly VoucherTemplate[];
  totalCount: number;
  /** A search or a filter is on. */
  dirty?: boolean;
  isSearch?: boolean;
  withDropShadow?: boolean;
}

/** Has to be inside a `VoucherFiltersProvider`, which keeps the search and page in the address. */
export function VoucherTemplateListWithSearch({
  voucherTemplates,
  totalCount,
  dirty,
  isSearch = true,
  withDropShadow,
  ...list
}: VoucherTemplateListProps) {
  const { filterValues, setFilters } = useVoucherFilters();
  const { offset, limit } = filterValues;
  // Pages count from 1 and offsets from 0, so with a limit of 20, page 3 starts at offset 40. Both
  // are set in one call to keep them in step.
  const turnTo = (page: number) => setFilters({ page, offset: (page - 1) * limit });
  return (
    <Flex direction="vertical" gap="200">
      {isSearch && (
        <Flex>
          <FilterSearch
            searchKey="search"
            useFiltersContext={useVoucherFilters}
            placeholder={__('Search by voucher name')}
          />
        </Flex>
      )}
      <div className={withDropShadow ? raised : undefined}>
        <VoucherList
          {...list}
          vouchers={voucherTemplates}
          zeroState={!dirty && totalCount === 0}
          pagination={
            totalCount > limit && (
              <CatalogListPagination
                offset={offset}
                limit={limit}
                totalCount={totalCount}
                onPageChange={turnTo}
              />
            )
          }
        />
      </div>
    </Flex>
  );
}
