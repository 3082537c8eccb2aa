/*
 * Supplies the pagination bar and the placeholder content for the catalog's lists and tables. The
 * pagination takes either ready page numbers or an offset with counts, which it converts through
 * the same arithmetic that is exported for callers. A pressed page comes back as a number counted
 * from 1, and the exported inverse turns it into the offset for the next read.
 */
import { __ } from '#src/catalog/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListPagination } from '#src/shared-ui/list-table/ListPagination.tsx';
import { TableCell } from '#src/shared-ui/list-table/TableCell.tsx';
import { TableRow } from '#src/shared-ui/list-table/TableRow.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface CatalogListPaginationProps {
  /** If missing, both are calculated from the offset and the counts. */
  page?: number;
  totalPages?: number;
  offset?: number;
  limit?: number;
  totalCount?: number;
  onPageChange: (page: number) => void;
}

export const CATALOG_PAGE_SIZE = 25;

/**
 * Offsets count from 0 and pages from 1. With a limit of 25, offset 50 gives floor(2) + 1 = page
 * 3, and 51 records give ceil(2.04) = 3 pages. A total of 0 gives 0 pages. The limit must not be
 * 0, because both results divide by it.
 */
export const getPageFromOffset = ({
  offset,
  limit,
  totalCount,
}: Record<'offset' | 'limit' | 'totalCount', number>) => ({
  page: Math.floor(offset / limit) + 1,
  totalPages: Math.ceil(totalCount / limit),
});

/**
 * Undoes the page calculation only for lists that use the standard page size: page 3 gives offset
 * 50. A list with another limit needs its own multiplication.
 */
export const getOffsetFromPage = (page: number) => (page - 1) * CATALOG_PAGE_SIZE;

export function CatalogListPagination({
  page,
  totalPages,
  offset = 0,
  limit = CATALOG_PAGE_SIZE,
  totalCount = 0,
  onPageChange,
}: CatalogListPaginationProps) {
  const counted = getPageFromOffset({ offset, limit, totalCount });
  // An empty list still shows one page, so the bar never reads "1 of 0" by its own count. The
  // minimum applies only to the calculated value; a `totalPages` passed in is used as it is.
  const totalPagesValue = totalPages ?? Math.max(1, counted.totalPages);
  return (
    <ListPagination
      currentPage={page ?? counted.page}
      numberOfPages={totalPagesValue}
      showFirstLast={!useIsMobile()}
      firstLabel={__('First')}
      lastLabel={__('Last')}
      numberOfPagesLabel={__('of %{totalPagesValue}', { totalPagesValue })}
      onPageChange={onPageChange}
    />
  );
}

export const CatalogListItemSkeleton = ({ id, itemType }: { id: number | string; itemType: string }) => (
  <Flex qaType={`${itemType}-list-skeleton-${id}`} gap="200" css={{ paddingBlock: '150' }}>
    <Skeleton width={86} height={86} />
    <Flex direction="vertical" gap="100" css={{ flex: '1' }}>
      <Skeleton height={24} />
      <Skeleton width="50%" height={21} />
      <Skeleton width="70%" height={24} />
    </Flex>
  </Flex>
);

interface TableRowsSkeletonProps {
  columns: readonly unknown[];
  rowCount?: number;
  showOptionsColumn?: boolean;
}

/**
 * Only the length of `columns` matters here, so the real column definitions can be passed
 * unchanged. The first cell gets two bars and the others one. Keys made from positions are enough,
 * because these rows hold no state and never change order.
 */
export const TableRowsSkeleton = ({ columns, rowCount = 10, showOptionsColumn }: TableRowsSkeletonProps) =>
  Array.from({ length: rowCount }, (_row, row) => (
    <TableRow key={`row-${row}`} highlightable={false}>
      {columns.map((_column, column) => (
        <TableCell.Skeleton key={`cell-${row}-${column}`}>
          {column === 0 && <Skeleton height={24} />}
          <Skeleton width="70%" height={column === 0 ? 18 : 24} />
        </TableCell.Skeleton>
      ))}
      {showOptionsColumn && <TableCell />}
    </TableRow>
  ));

export function NoSearchResultsPlaceholder() {
  return (
    <EmptyState
      qaType="zero-state-appointment-placeholder"
      about="notFound"
      header={__('No results found')}
      description={__('Try adjusting your search criteria')}
    />
  );
}
