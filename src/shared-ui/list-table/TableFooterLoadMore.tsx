/*
 * Renders the line below a list that is loaded in steps: how many rows are shown, and a link that
 * loads the next ones. A press runs onLoadMoreData through useAsyncAction, and the loader shows
 * while that action is pending or while the caller reports a fetch of its own. The component holds
 * no rows; the counts and hasMoreRows come from the caller.
 */
import { css, cx, recipe } from '#src/design-system/foundations/css.ts';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { LegacyLink } from '#src/shared-ui/legacy-basics/LegacyLink.tsx';
import { LoaderContainer } from '#src/shared-ui/loading/LoaderContainer.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface TableFooterLoadMoreProps {
  className?: string;
  rowsCount: number;
  totalRowsCount?: number;
  /**
   * Decides alone whether the link is shown; the counts aren't consulted for that.
   */
  hasMoreRows?: boolean;
  /** The number of rows on a page. */
  limit: number;
  padding?: 'vertical';
  textColor?: 'grey-dark-400';
  onLoadMoreData?: () => unknown;
  isFetchingMoreData?: boolean;
}

const frame = recipe({
  base: { textStyle: 'body.s.regular' },
  variants: {
    isPadded: { true: { paddingBlock: '200' } },
    isFaded: { true: { color: 'foreground.neutralFaded' } },
  },
});
const column = css({ display: 'grid', justifyItems: 'center', gap: '50' });

export function TableFooterLoadMore({
  className,
  rowsCount,
  totalRowsCount = 0,
  hasMoreRows,
  limit,
  padding,
  textColor,
  onLoadMoreData,
  isFetchingMoreData = false,
}: TableFooterLoadMoreProps) {
  // The callback's result is returned, not dropped, so that the hook can follow a promise. A fetch
  // that the caller already reports disables the action.
  const loading = useAsyncAction({ onAction: () => onLoadMoreData?.(), isDisabled: isFetchingMoreData });
  // The size of the next step: the rows that remain, but at most one page. With 95 rows in total,
  // 80 shown and a limit of 20, it is 15; with 40 shown, it is 20. The inner max keeps it at 0 if
  // more rows are shown than the total says.
  const moreCount = formatNumber(Math.min(Math.max(totalRowsCount - rowsCount, 0), limit));
  const look = frame({ isPadded: Boolean(padding), isFaded: Boolean(textColor) });

  return (
    <LoaderContainer
      if={loading.isPending || isFetchingMoreData}
      spinnerSize="medium"
      className={cx(look, className)}
    >
      <div className={column}>
        <output data-qa="table-footer-text">
          {__('Showing %{rowsCount} of %{totalRowsCount} results', {
            rowsCount: formatNumber(rowsCount),
            totalRowsCount: formatNumber(totalRowsCount),
          })}
        </output>
        {hasMoreRows && (
          <LegacyLink inheritFontSize onAction={(event) => void loading.onAction?.(event)}>
            {__('Load %{moreCount} more', { moreCount })}
          </LegacyLink>
        )}
      </div>
    </LoaderContainer>
  );
}
// The accepted values of padding and textColor, for callers that prefer a name to a literal. The
// component only checks whether each prop is set.
TableFooterLoadMore.PADDING = { VERTICAL: 'vertical' } as const;
TableFooterLoadMore.TEXTCOLOR = { Gray: 'grey-dark-400' } as const;
