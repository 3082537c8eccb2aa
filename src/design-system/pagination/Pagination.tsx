/*
 * Shows which results of a list are visible and offers page buttons, a page size selector or a
 * link that loads more. The current page and size belong to the caller: the buttons report the
 * wanted page, and the bar changes when new props arrive. `pageRange` supplies the range and the
 * page count, from which the bar decides which controls to show and which to disable.
 */
import { useRef } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getHtmlProps, getQaId, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { type PagePosition, pageRange } from './pageRange.ts';
import { type PageSizeOptions, PageSizeSelect } from './PageSizeSelect.tsx';
import { showListStart } from './showListStart.ts';
import { usePaginationTexts } from './usePaginationTexts.ts';

const look = recipe({
  base: { position: 'relative', padding: '200' },
  variants: { hasBorder: { true: { borderBlockStart: '1px solid var(--color-border-neutral-faded)' } } },
});

interface PaginationOptions extends PagePosition {
  /** Adds a selector for the page size. */
  pageSizeOptions?: PageSizeOptions;
  /** "responsive" adds "First" and "Last" where there is room. */
  buttonDisplay?: 'none' | 'responsive' | 'compact';
  onPageChange?: (page: number) => unknown;
  /**
   * The link also needs `handleLoadMore`, and it gives way to the page buttons when those are
   * shown.
   */
  hasLoadMore?: boolean;
  handleLoadMore?: () => unknown;
  /**
   * Disables the link that loads more; the page buttons don't depend on it.
   */
  isLoading?: boolean;
  hasBorder?: boolean;
}

/** The bar below a list: which results are shown, and the buttons for the others. */
export function Pagination({
  currentPage,
  resultsPerPage,
  totalResults,
  pageSizeOptions,
  buttonDisplay = 'none',
  onPageChange,
  hasLoadMore = false,
  handleLoadMore,
  isLoading,
  hasBorder = true,
  ...rest
}: Omit<HtmlProps<'div', PaginationOptions>, 'children'>) {
  const texts = usePaginationTexts();
  const isWide = useIsAboveBreakpoint('tablet');
  const bar = useRef<HTMLDivElement>(null);
  // Stands after the hooks, which React needs to run in the same order on every render.
  if (currentPage < 1) return null;

  const { totalPages, ...shown } = pageRange({ currentPage, resultsPerPage, totalResults });
  const range = { ...shown, totalResults };
  // A page above 1 keeps the buttons even if only one page is left. On page 3 of 1, "Previous"
  // leads to page 2 and "Next" is disabled, because 3 >= 1.
  const showNextPrev = buttonDisplay !== 'none' && (currentPage > 1 || totalPages > 1);
  const hasEnds = buttonDisplay === 'responsive' && isWide;
  // Page buttons or a size selector spread the bar over a row; otherwise the text and the link are
  // centred in a column.
  const isRow = showNextPrev || pageSizeOptions;
  const qa = (part: string) => getQaId(`${rest.qaType}-${part}`, rest.qaType);

  // The caller works out the target page and whether the button is disabled, so this does no range
  // check of its own.
  const pageButton = (name: 'first' | 'previous' | 'next' | 'last', page: number, isDisabled: boolean) => (
    <Button
      variant="secondary"
      shape="pill"
      aria-label={texts[name].ariaLabel}
      qaType={qa(name)}
      isDisabled={isDisabled}
      onAction={() => {
        // Called before the page change is reported, while the bar still belongs to the old page.
        showListStart(bar.current);
        return onPageChange?.(page);
      }}
    >
      {texts[name].text}
    </Button>
  );

  // A narrow bar with a size selector leaves out the range text. Where there is a range, it is
  // rendered twice: a hidden live region announces changes, and the visible text is `aria-hidden`
  // so that it isn't read out as well. The visible text is compact only on a narrow window with
  // page buttons.
  return (
    <div {...getHtmlProps(rest, look({ hasBorder }))}>
      <Flex
        ref={bar}
        gap="50"
        wrap="wrap"
        alignItems="center"
        direction={isRow ? 'horizontal' : 'vertical'}
        justifyContent={isRow ? 'space-between' : 'center'}
      >
        {pageSizeOptions && (
          <PageSizeSelect {...pageSizeOptions} size={resultsPerPage} isWide={isWide} qaType={rest.qaType} />
        )}
        {(isWide || !pageSizeOptions) && (
          <div>
            <VisuallyHidden aria-live="polite">{texts.viewingRangeOfTotalArialLabel(range)}</VisuallyHidden>
            <Text aria-hidden color="neutralFaded" qaType={qa('text')}>
              {isWide || !showNextPrev
                ? texts.viewingRangeOfTotal(range)
                : texts.viewingRangeOfTotalCompact(range)}
            </Text>
          </div>
        )}
        {hasLoadMore && handleLoadMore && !showNextPrev && (
          <LinkButton
            size="s"
            aria-label={texts.link.ariaLabel}
            qaType={qa('link')}
            isDisabled={isLoading}
            onAction={handleLoadMore}
          >
            {texts.link.text}
          </LinkButton>
        )}
        {showNextPrev && (
          <Flex gap="100">
            {hasEnds && pageButton('first', 1, currentPage === 1)}
            {pageButton('previous', currentPage - 1, currentPage === 1)}
            {pageButton('next', currentPage + 1, currentPage >= totalPages)}
            {hasEnds && pageButton('last', totalPages, currentPage >= totalPages)}
          </Flex>
        )}
      </Flex>
    </div>
  );
}
Pagination.displayName = 'Quorvel.DesignSystem.Pagination';
