/*
 * Filters countries by the typed text and reports the one that is chosen, while the focus stays in
 * the search field. The matches are derived from the text on each render and handed to the list
 * state, whose focused key marks a row without moving the real focus. `useListMark` connects the
 * input with that list. Whichever way a row is picked, its key goes through `choose`, which turns
 * it back into a country.
 */
import { useState } from 'react';
import { useFilter } from 'react-aria/useFilter';
import type { Key } from 'react-stately';
import { Item } from 'react-stately/Item';
import { useListState } from 'react-stately/useListState';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListBox } from '#src/design-system/list-box/ListBox.tsx';
import { useListMark } from '#src/design-system/list-box/useListMark.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/design-system/texts.ts';
import type { PhoneCountry } from '#src/localisation/phones/phoneCountries.ts';
import { PhoneCountryOption } from './PhoneCountryOption.tsx';

/**
 * The negative margin reaches over the '100' padding of the popover's body, and the field's own
 * padding gives that room back. So the background also covers the edges when rows scroll beneath
 * it.
 */
const search = css({
  position: 'sticky',
  top: '0',
  zIndex: 1,
  margin: '-100',
  marginBlockEnd: '0',
  padding: '100',
  background: 'background.elevated',
});
// A fixed height, so that the search field stays in place while the list gets shorter.
const results = css({ minHeight: '[280px]', '& [role=option]': { scrollMarginBlock: '64px 8px' } });

/**
 * Defined once, so that React calls it when the input appears and not on each render, as it would
 * with an inline function. React may pass null when the input goes away.
 */
const takeFocus = (input: HTMLInputElement | null) => input?.focus({ preventScroll: true });

interface PhoneCountryListProps {
  countries: readonly PhoneCountry[];
  selected?: PhoneCountry;
  onChoose: (country: PhoneCountry) => void;
}

/** Countries that can be searched by name or by calling code. */
export function PhoneCountryList({ countries, selected, onChoose }: PhoneCountryListProps) {
  const [text, setText] = useState('');
  // Ignores case and accents: "reunion" finds "Réunion".
  const { contains } = useFilter({ sensitivity: 'base' });
  // Takes the text as an argument, because `searchFor` needs the matches before the new state is
  // rendered. Name and code form one string, so "44" finds +44 as well as "+44" does.
  const matching = (typed: string) =>
    countries.filter(({ name, prefix }) => contains(`${name} ${prefix}`, typed.trim()));
  // Keys are the `alpha2` codes given to the items below, and the `!` relies on that. It searches
  // all countries, not just the matches.
  const choose = (key?: Key) => onChoose(countries.find(({ alpha2 }) => alpha2 === key)!);

  const list = useListState<object>({
    items: matching(text),
    children: (country) => (
      <Item key={(country as PhoneCountry).alpha2}>{(country as PhoneCountry).name}</Item>
    ),
    selectionMode: 'single',
    selectedKeys: selected ? [selected.alpha2] : [],
    disallowEmptySelection: true,
    allowDuplicateSelectionEvents: true,
    // Also runs when the selected country is picked again, as duplicate events are allowed.
    // Without them, such a pick would go unreported and the popover would stay open.
    onSelectionChange: ([key]) => choose(key),
  });
  const hasResults = list.collection.size > 0;
  // Counts as open only while there are rows, because the list box isn't rendered without them.
  const { listId, listBoxRef, comboboxProps } = useListMark({ list, isOpen: hasResults, onChoose: choose });

  // Moves the mark to the first match, or removes it if there is none. `list` still holds the rows
  // for the previous text at this point, so the matches are computed anew.
  function searchFor(typed: string) {
    setText(typed);
    list.selectionManager.setFocusedKey(matching(typed)[0]?.alpha2 ?? null);
  }

  return (
    <>
      <div className={search}>
        <SearchField
          {...comboboxProps}
          type="text"
          size="small"
          ref={takeFocus}
          placeholder={__('Search countries')}
          value={text}
          onChange={(event) => searchFor(event.target.value)}
        />
      </div>
      <div className={results}>
        {hasResults ? (
          <ListBox
            id={listId}
            ref={listBoxRef}
            state={list}
            aria-label={__('Countries')}
            shouldUseVirtualFocus
            shouldSelectOnPressUp
          >
            {[...list.collection].map((item) => (
              <PhoneCountryOption key={item.key} item={item} state={list} textHighlight={text.trim()} />
            ))}
          </ListBox>
        ) : (
          <Text as="output" color="neutralFaded" css={{ display: 'block', padding: '150' }}>
            {__('No countries found')}
          </Text>
        )}
      </div>
    </>
  );
}
