/*
 * Shows a single-choice list, with a search above it once there are enough entries. The entries
 * pass through usePickerSearch, and what it finds feeds useListState, whose collection is drawn in
 * the ListBox. useListMark links the search input to that list, so the arrow keys can move a mark
 * through the options while the input keeps the focus. Typing runs through searchFor, which
 * changes both the text and the mark, and a choice ends in onChoose.
 */
import { type ReactElement, type ReactNode, useEffect, useRef } from 'react';
import type { Key } from 'react-stately';
import { Item } from 'react-stately/Item';
import { useListState } from 'react-stately/useListState';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListBox } from '#src/design-system/list-box/ListBox.tsx';
import { useListMark } from '#src/design-system/list-box/useListMark.ts';
import { SelectCustomOption, type SelectItemProps } from '#src/design-system/select/SelectCustomListBox.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { PickerSearchFields } from './PickerSearchFields.tsx';
import { type PickerEntry, usePickerSearch } from './usePickerSearch.ts';

// An empty key would count as none.
const ALL = 'all';

/**
 * The negative margin and the equal padding cancel out: the background reaches further while the
 * fields stay put. It must be opaque and above the options, which scroll beneath it.
 */
const searchInPopover = css({
  position: 'sticky',
  top: '0',
  zIndex: 1,
  margin: '-100',
  marginBlockEnd: '0',
  padding: '100',
  background: 'background.elevated',
});
// As high as before, so that the search stays in place while the list gets shorter.
const results = css({
  '&[data-searched]': { minHeight: '[280px]' },
  '& [role=option]': { scrollMarginBlock: '112px 8px' },
});

/**
 * Changes the type only, so that options accept the props of SelectCustomOption, such as prefix.
 */
const OptionItem = Item as (props: SelectItemProps) => ReactElement;

interface PickerOptionsProps {
  label: string;
  entries: readonly PickerEntry[];
  allLabel?: string;
  allPicture?: ReactNode;
  searchLabel?: string;
  value: string;
  onChoose: (id: string) => void;
}

/** The list from which one person or location is chosen. The keyboard's focus stays in the search. */
export function PickerOptions({
  label,
  entries,
  allLabel,
  allPicture,
  searchLabel,
  value,
  onChoose,
}: PickerOptionsProps) {
  const search = usePickerSearch(entries);
  const searchRef = useRef<HTMLInputElement>(null);
  // Turns the key of the "all" entry back into the empty value: 'all' becomes '', 'abc' stays
  // 'abc'. A missing key chooses nothing.
  const choose = (key?: Key) => key !== undefined && onChoose(key === ALL ? '' : String(key));

  // The "all" entry is left out as soon as a text or location narrows the list, since it isn't a
  // search result.
  const list = useListState<PickerEntry>({
    items: [
      ...(allLabel && !search.isNarrowed ? [{ id: ALL, name: allLabel, picture: allPicture }] : []),
      ...search.found,
    ],
    children: ({ id, name, title, picture }) => (
      <OptionItem key={id} textValue={name} title={name} description={title || undefined} prefix={picture} />
    ),
    selectionMode: 'single',
    selectedKeys: [value || ALL],
    disallowEmptySelection: true,
    allowDuplicateSelectionEvents: true,
    // Also runs when the selected entry is chosen again, because duplicate events are allowed.
    // PickerSelect relies on this to close without reporting a change.
    onSelectionChange: ([key]) => choose(key),
  });
  const hasResults = list.collection.size > 0;
  const { listId, listBoxRef, comboboxProps } = useListMark({ list, isOpen: hasResults, onChoose: choose });

  // Without a search the ref is null and this does nothing; the ListBox then focuses its first
  // option itself.
  useEffect(() => searchRef.current?.focus({ preventScroll: true }), []);

  function searchFor(typed: string) {
    search.setText(typed);
    // The new text reaches search.found only with the next render, so the matches are computed
    // here. The first one is marked; blank text or no match clears the mark.
    list.selectionManager.setFocusedKey((typed.trim() && search.find(typed)[0]?.id) || null);
  }

  return (
    <>
      {search.isSearched && (
        <div className={searchInPopover}>
          <PickerSearchFields
            search={search}
            label={searchLabel}
            onSearch={searchFor}
            ref={searchRef}
            comboboxProps={comboboxProps}
          />
        </div>
      )}
      <div className={results} data-searched={search.isSearched || undefined}>
        {hasResults ? (
          <ListBox
            id={listId}
            ref={listBoxRef}
            state={list}
            aria-label={label}
            // Otherwise Escape would try to clear the selection instead of closing the list.
            disallowEmptySelection
            autoFocus={search.isSearched ? undefined : 'first'}
            shouldUseVirtualFocus={search.isSearched}
            shouldSelectOnPressUp
          >
            {[...list.collection].map((item) => (
              <SelectCustomOption key={item.key} item={item} state={list} />
            ))}
          </ListBox>
        ) : (
          <EmptyState about="notFound" isWhole header={__('Nothing found')} />
        )}
      </div>
    </>
  );
}
