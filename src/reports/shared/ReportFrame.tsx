/*
 * Lays report pages out in the shared page frame and translates between row offsets, which the
 * callers use, and page numbers, which the pager shows.
 */
import type { ReactNode } from 'react';
import { ListPaging } from '#src/shared-ui/list-table/ListPaging.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';

interface ReportFrameProps {
  /** The link back, above the title. */
  top?: ReactNode;
  title?: ReactNode;
  subtitle?: ReactNode;
  actions?: ReactNode;
  children: ReactNode;
}

/** A page of the sales area, which scrolls on its own. */
export const ReportFrame = ({ top, title, subtitle, actions, children }: ReportFrameProps) => (
  <PageFrame qaType="report-page">
    <PageHead trail={top} title={title} description={subtitle}>
      {actions}
    </PageHead>
    {children}
  </PageFrame>
);

interface ReportPagingProps extends Record<'totalCount' | 'limit' | 'offset', number> {
  onChange: (offset: number) => void;
}

/**
 * Pages count from 1. With a limit of 25, offset 50 is page 3, and choosing page 3 gives back (3 -
 * 1) * 25 = 50. The limit must not be zero.
 */
export const ReportPaging = ({ totalCount, limit, offset, onChange }: ReportPagingProps) => (
  <ListPaging
    page={Math.floor(offset / limit) + 1}
    pageSize={limit}
    total={totalCount}
    onPageChange={(page) => onChange((page - 1) * limit)}
  />
);
