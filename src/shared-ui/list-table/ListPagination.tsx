/*
 * Renders the page controls of a list: buttons for going back, the page number, and buttons for
 * going forward. The current page comes from the caller and is held within range on each render;
 * the only state kept here is the text being typed into the number field. Button presses and typed
 * numbers both go through goTo, which clamps the target and hands it to onPageChange. The shown
 * page therefore changes only when the caller passes a new currentPage.
 */
import { useRef, useState } from 'react';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { showListStart } from '#src/design-system/pagination/showListStart.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { __ } from '#src/shared-ui/texts.ts';

interface ListPaginationProps {
  /**
   * Counted from 1. A value outside the range is clamped for display, without telling the caller.
   */
  currentPage: number;
  /** 0 while it isn't known. */
  numberOfPages: number;
  onPageChange: (page: number) => unknown;
  showFirstLast?: boolean;
  firstLabel?: string;
  lastLabel?: string;
  /** Shown after the page number: "of 4". */
  numberOfPagesLabel?: string;
}

const bar = css({
  display: 'flex',
  flexWrap: 'wrap',
  justifyContent: 'flex-end',
  gap: '200',
  paddingBlock: '200',
});
/**
 * Hiding by visibility keeps the group's space, so the page number doesn't shift when the first or
 * last page is reached.
 */
const group = recipe({
  base: { display: 'flex', alignItems: 'center', gap: '100' },
  variants: { isHidden: { true: { visibility: 'hidden' } } },
});

const BUTTON = { variant: 'secondary', shape: 'pill' } as const;

export function ListPagination({
  currentPage,
  numberOfPages,
  onPageChange,
  showFirstLast = false,
  firstLabel,
  lastLabel,
  numberOfPagesLabel,
}: ListPaginationProps) {
  // Holds a page between 1 and the last page. With 4 pages, 9 becomes 4 and -3 becomes 1; 0 and
  // NaN become 1 through the fallback. While the number of pages is 0, Infinity takes its place,
  // so page 9 stays 9 instead of being forced back.
  const clamp = (page: number) => Math.max(1, Math.min(page || 1, numberOfPages || Infinity));
  const page = clamp(currentPage);
  // Undefined means that nobody is typing, and the field then shows the current page. An empty
  // string is a real draft, so the field can be emptied while editing.
  const [typed, setTyped] = useState<string>();
  const barRef = useRef<HTMLDivElement>(null);
  function goTo(next: number) {
    showListStart(barRef.current);
    void onPageChange(clamp(next));
  }

  // Runs on Enter and on blur. The draft is cleared first, so rejected text such as "abc" or "2.5"
  // gives way to the current page, and a blur after Enter finds nothing left to commit. The check
  // below still sees the text, because typed is this render's constant. "-3" passes the pattern
  // and ends up as page 1 through clamp.
  function commitTyped() {
    setTyped(undefined);
    if (typed && /^\s*-?\d+\s*$/.test(typed)) goTo(Number(typed));
  }

  return (
    <div ref={barRef} data-qa="pagination" className={bar}>
      <div className={group({ isHidden: page <= 1 })}>
        {showFirstLast && firstLabel && (
          <Button {...BUTTON} iconPosition="left" icon={ChevronLeftIcon} onAction={() => goTo(1)}>
            {firstLabel}
          </Button>
        )}
        <Button
          {...BUTTON}
          icon={ChevronLeftIcon}
          isLabelHidden
          qaType="previous-page"
          onAction={() => goTo(page - 1)}
        >
          {__('Previous page')}
        </Button>
      </div>
      <div data-qa="number-of-pages" className={group()}>
        {numberOfPages === 1 ? (
          <Text color="neutralFaded">{formatNumber(1)}</Text>
        ) : (
          <NumberField
            name="current-page"
            label={__('Page')}
            isLabelHidden
            size="small"
            inputMode="numeric"
            css={{ flex: 'none', width: '[60px]', '& input': { textAlign: 'center' } }}
            value={typed ?? String(page)}
            onChange={({ target }) => setTyped(target.value)}
            onBlur={commitTyped}
            onKeyDown={({ key }) => key === 'Enter' && commitTyped()}
          />
        )}
        {numberOfPagesLabel && <Text color="neutralFaded">{numberOfPagesLabel}</Text>}
      </div>
      <div className={group({ isHidden: page === numberOfPages })}>
        <Button
          {...BUTTON}
          icon={ChevronRightIcon}
          isLabelHidden
          qaType="next-page"
          onAction={() => goTo(page + 1)}
        >
          {__('Next page')}
        </Button>
        {showFirstLast && lastLabel && (
          <Button
            {...BUTTON}
            icon={ChevronRightIcon}
            iconPosition="right"
            onAction={() => goTo(numberOfPages)}
          >
            {lastLabel}
          </Button>
        )}
      </div>
    </div>
  );
}
