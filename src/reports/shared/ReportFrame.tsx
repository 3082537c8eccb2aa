import type { ReactNode } from 'react';
import { spreadRow } from '#src/clients/shared/clientLayout.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { ListPagination } from '#src/shared-ui/list-table/ListPagination.tsx';
import { __, n__ } from './texts.ts';

const scroller = css({ flexGrow: 1, minWidth: '0', minHeight: '0', overflowY: 'auto' });
const page = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '250',
  padding: '[16px 20px 24px]',
  tablet: { padding: '[24px 32px 24px]' },
});
const buttons = css({ display: 'flex', alignItems: 'center', gap: '100', flex: 'none' });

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
  <div className={scroller} data-qa="report-page">
    <div className={page}>
      {top}
      <div>
        <div className={spreadRow}>
          <Text as={title ? 'h1' : 'span'} font="header-l-semibold" overflow="break">
            {title}
          </Text>
          <div className={buttons}>{actions}</div>
        </div>
        {subtitle && (
          <Text color="neutralFaded" css={{ marginBlockStart: '50' }}>
            {subtitle}
          </Text>
        )}
      </div>
      {children}
    </div>
  </div>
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
