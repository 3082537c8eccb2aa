/*
 * Puts the pieces that list screens are built from on one page: option pickers, a search field
 * with a tag filter, a table with a load-more footer and an endless list. The query and the chosen
 * tags live in the page and narrow the table through findClients, while the endless list shows
 * CLIENTS unfiltered. The table and the endless list have separate usePages counters, so loading
 * more in one leaves the other alone. All clients are in memory, and loading a page only raises
 * the number of rows shown.
 */
import { useMemo, useState } from 'react';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import {
  FilterClear,
  FilterPill,
  FilterPillsWrapper,
  FiltersWrapper,
} from '#src/shared-ui/filters/filterFrames.tsx';
import { CircleWithIcon } from '#src/shared-ui/list-table/CircleWithIcon.tsx';
import { HorizontalScrollTable } from '#src/shared-ui/list-table/HorizontalScrollTable.tsx';
import { ListTable, TableFooter } from '#src/shared-ui/list-table/ListTable.tsx';
import { TableCell } from '#src/shared-ui/list-table/TableCell.tsx';
import { TableFooterLoadMore } from '#src/shared-ui/list-table/TableFooterLoadMore.tsx';
import { TableRow } from '#src/shared-ui/list-table/TableRow.tsx';
import { DebouncedSearchField } from '#src/shared-ui/list-toolbar/DebouncedSearchField.tsx';
import { LegacySpinner } from '#src/shared-ui/loading/LegacySpinner.tsx';
import { FilterOptionsModal } from '#src/shared-ui/option-pickers/FilterOptionsModal.tsx';
import { MultiSelectPopover } from '#src/shared-ui/option-pickers/MultiSelectPopover.tsx';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { page, row } from './demoLook.ts';
import { CLIENTS, DEFAULT_FILTERS, findClients, pounds, TAGS } from './demoClients.ts';

/**
 * Stacked on narrow screens, two equal columns from the tablet breakpoint up.
 */
const pair = css({
  display: 'grid',
  alignItems: 'start',
  gap: '300',
  tablet: { gridTemplateColumns: '1fr 1fr' },
});

/** Simulates a server whose pages take a moment. */
function usePages(pageSize: number) {
  // Counts rows, not pages, and isn't capped: callers use it as the end of a slice, which may lie
  // beyond the array's length.
  const [count, setCount] = useState(pageSize);
  const [isLoading, setIsLoading] = useState(false);
  function loadMore() {
    setIsLoading(true);
    // The new count builds on the render in which loadMore was called, so a second call before the
    // timer fires still adds only one page. With 40 rows shown and a page size of 40, either call
    // sets 80.
    setTimeout(() => {
      setCount(count + pageSize);
      setIsLoading(false);
    }, 400);
  }
  return { count, isLoading, loadMore };
}

/**
 * The applied choice is kept here because the modal is mounted only while open and would lose it.
 * The button names at most the first five ids, so choosing 3 and 7 out of 250 reads "250 options:
 * 3, 7".
 */
function OptionPicker({ length }: { length: number }) {
  // Rebuilt only when length changes, so opening the modal or applying a choice hands over the
  // same array. Without the memo, each render of the larger picker would create 10,000 objects.
  const options = useMemo(
    () => Array.from({ length }, (_, index) => ({ id: `${index + 1}`, label: `Option ${index + 1}` })),
    [length],
  );
  const [isOpen, setIsOpen] = useState(false);
  const [chosen, setChosen] = useState<string[]>([]);
  return (
    <>
      <Button variant="secondary" onAction={() => setIsOpen(true)}>
        {`${length} options: ${chosen.slice(0, 5).join(', ') || 'none'}`}
      </Button>
      {isOpen && (
        <FilterOptionsModal
          title="Options"
          allOptionLabel="All options"
          options={options}
          selectedValues={chosen}
          onApply={setChosen}
          onClose={() => setIsOpen(false)}
        />
      )}
    </>
  );
}

export default function ListPartsPage() {
  const [query, setQuery] = useState('');
  const [tagIds, setTagIds] = useState<string[]>([]);
  // With no filter there are 73 matches, so one load is enough: the count goes from 50 to 100 and
  // the slice ends at 73.
  const byLink = usePages(50);
  // Reaches all 120 clients after two loads, from 40 to 80 to 120, and hasMore then turns false.
  const byScrolling = usePages(40);
  // The defaults come first in the spread, so the page's own query and tags replace theirs. They
  // also supply the sort order and the filters for which this page has no controls.
  const found = findClients(CLIENTS.slice(0, 73), { ...DEFAULT_FILTERS, query, tagIds });
  // The footer offers more rows while this is shorter than found, and the sum in the table covers
  // just these rows. Changing a filter doesn't reset the count.
  const shown = found.slice(0, byLink.count);
  // Shared by the popover's items and the pills. A chosen tag is taken out and another one is
  // appended, so the pills stand in the order of choosing. Both branches build a new array, since
  // React skips the update when state keeps the same reference.
  const toggle = (tag: string) =>
    setTagIds(tagIds.includes(tag) ? tagIds.filter((other) => other !== tag) : [...tagIds, tag]);

  // The pills and "Clear all" are rendered only while at least one tag is chosen, so they go
  // together with the last tag.
  return (
    <div className={page}>
      <TitleBlock title="Parts of lists" suffix={<CircleWithIcon iconComponent={CheckIcon} />} />
      <div className={row}>
        <OptionPicker length={250} />
        <OptionPicker length={10_000} />
      </div>
      <FiltersWrapper
        marginAllowed={false}
        prefix={<DebouncedSearchField placeholder="Name or email" handleSearchUpdate={setQuery} />}
        suffix={
          <MultiSelectPopover
            label="Tags"
            isLabelHidden
            size="small"
            popoverWidth={260}
            selectedText={tagIds.join(', ')}
            showFooterButton
            footerButtonText="Done"
          >
            {TAGS.map((tag) => (
              <MultiSelectPopover.Item
                key={tag}
                value={tag}
                title={tag}
                subtitle="20 clients"
                isChecked={tagIds.includes(tag)}
                onAction={toggle}
              />
            ))}
          </MultiSelectPopover>
        }
      >
        {tagIds.length > 0 && (
          <FilterPillsWrapper>
            {tagIds.map((tag) => (
              <FilterPill key={tag} onAction={() => toggle(tag)}>
                {tag}
              </FilterPill>
            ))}
            <FilterClear onAction={() => setTagIds([])}>Clear all</FilterClear>
          </FilterPillsWrapper>
        )}
      </FiltersWrapper>
      <div className={pair}>
        <HorizontalScrollTable
          footer={
            <TableFooterLoadMore
              padding="vertical"
              limit={50}
              rowsCount={shown.length}
              totalRowsCount={found.length}
              hasMoreRows={shown.length < found.length}
              isFetchingMoreData={byLink.isLoading}
              onLoadMoreData={byLink.loadMore}
            />
          }
        >
          <ListTable aria-label="Sales">
            <tbody>
              {shown.map(({ id, name, sales }) => (
                <TableRow key={id} height={40}>
                  <TableCell>{name}</TableCell>
                  <TableCell align="right">{pounds(sales)}</TableCell>
                </TableRow>
              ))}
            </tbody>
            <TableFooter
              colSpan={2}
            >{`${pounds(shown.reduce((sum, { sales }) => sum + sales, 0))} together`}</TableFooter>
          </ListTable>
        </HorizontalScrollTable>
        <div data-qa="endless">
          <InfiniteScrollList
            hasItems
            hasMore={byScrolling.count < CLIENTS.length}
            isLoadingMore={byScrolling.isLoading}
            loadMore={byScrolling.loadMore}
            loader={<LegacySpinner />}
            noMoreText="That's everybody"
          >
            {CLIENTS.slice(0, byScrolling.count).map(({ id, email }) => (
              <Text key={id} mb="200">
                {email}
              </Text>
            ))}
          </InfiniteScrollList>
        </div>
      </div>
    </div>
  );
}
