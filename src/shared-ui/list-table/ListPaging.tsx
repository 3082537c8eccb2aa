import { Pagination } from '#src/design-system/pagination/Pagination.tsx';

interface ListPagingProps {
  /** From 1. */
  page: number;
  pageSize: number;
  total: number;
  onPageChange: (page: number) => unknown;
}

// The count is at the list's start, even if there is only one page.
const LOOK = {
  paddingInline: '0',
  paddingBlock: '200',
  '& > div': { flexDirection: 'row', justifyContent: 'space-between' },
} as const;

/** The line below a list: which rows are shown, and the buttons for the others. */
export const ListPaging = ({ page, pageSize, total, onPageChange }: ListPagingProps) => (
  <Pagination
    qaType="paging"
    hasBorder={false}
    css={LOOK}
    buttonDisplay="compact"
    currentPage={page}
    resultsPerPage={pageSize}
    totalResults={total}
    onPageChange={onPageChange}
  />
);
