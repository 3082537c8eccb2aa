import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import type { ReactNode } from 'react';
import { spreadRow } from '#src/clients/shared/clientLayout.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { ListPagination } from '#src/shared-ui/list-table/ListPagination.tsx';
import { __, n__ } from './texts.ts';

interface ReportFrameProps {
  /** Above the title: the way back. */
  top?: ReactNode;
  title?: ReactNode;
  subtitle?: ReactNode;
  actions?: ReactNode;
  children: ReactNode;
}

/** A page of the sales area. It scrolls by itself. */
export const ReportFrame = ({ top, title, subtitle, actions, children }: ReportFrameProps) => (
  <PageFrame qaType="report-page">
    {top}
    <PageHead title={title} description={subtitle}>
      {actions}
    </PageHead>
    {children}
  </PageFrame>
);

interface ReportPagingProps extends Record<'totalCount' | 'limit' | 'offset', number> {
  onChange: (offset: number) => void;
}

export function ReportPaging({ totalCount: count, limit, offset, onChange }: ReportPagingProps) {
  const pages = Math.ceil(count / limit);
  return (
    <div className={spreadRow}>
      <Text as="output" color="neutralFaded" qaType="result-count" css={{ paddingBlock: '200' }}>
        {n__('%{count} result', '%{count} results', count, { count: formatNumber(count) })}
      </Text>
      {pages > 1 && (
        <ListPagination
          currentPage={Math.floor(offset / limit) + 1}
          numberOfPages={pages}
          numberOfPagesLabel={__('of %{count}', { count: formatNumber(pages) })}
          onPageChange={(next) => onChange((next - 1) * limit)}
        />
      )}
    </div>
  );
}
