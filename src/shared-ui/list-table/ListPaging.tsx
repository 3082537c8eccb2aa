import { Pagination } from '#src/design-system/pagination/Pagination.tsx';

interface ListPagingProps {
  /** From 1. */
  page: number;
  pageSize: number;
  total: number;
  onPageChange: (page: number) => unknown;
}

// The count stands at the list's start edge, also where there is one page only.
const LOOK = {
  paddingInline: '0',
  paddingBlock: '200',
  '& > div': { flexDirection: 'row', justifyContent: 'space-between' },
} as const;

/** The line under a list: which rows are shown, and the way to the others. */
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
