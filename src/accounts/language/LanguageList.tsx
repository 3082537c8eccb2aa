/*
 * Lets a person search the languages and choose one. The typed text filters the items of a list
 * state, which the search field and the list box share: focus stays in the field while a virtual
 * focus marks an option. A choice from either side goes to onChoose as a locale code, and the
 * parent passes it back as selected.
 */
import { useState } from 'react';
import { useFilter } from 'react-aria/useFilter';
import { useListState } from 'react-stately/useListState';
import { ONLY_FIELD } from '#src/accounts/auth-flow/formOptions.ts';
import { __ } from '#src/accounts/texts.ts';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListBox } from '#src/design-system/list-box/ListBox.tsx';
import { useListMark } from '#src/design-system/list-box/useListMark.ts';
import {
  MenuItemContent,
  MenuItemDescription,
  MenuItemLabel,
} from '#src/design-system/menu/MenuItemParts.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { Language } from '#src/localisation/languages/languageStore.ts';
import { nameOf, useLanguages } from './useLanguages.ts';
import { Item } from 'react-stately/Item';

// A fixed height, so that the search field stays in place while the list gets shorter.
const results = css({ minHeight: '[60dvh]', '& [role=option]': { scrollMarginBlock: '160px 8px' } });

interface LanguageListProps {
  selected: string;
  onChoose: (locale: string) => void;
}

/** A dialog's sections: the search field, and the languages that match by their own or their translated name. */
export function LanguageList({ selected, onChoose }: LanguageListProps) {
  const languages = useLanguages();
  const [typed, setTyped] = useState('');
  // Base sensitivity ignores case and accents, so 'francais' finds 'Français'.
  const { contains } = useFilter({ sensitivity: 'base' });
  // Both names are searched as one text. Surrounding spaces are dropped, so typing only spaces
  // still shows the whole list.
  const matching = (words: string) =>
    languages.filter(({ name, localName }) => contains(`${name} ${localName}`, words.trim()));

  const list = useListState<object>({
    items: matching(typed),
    // The locale code is the key, which is why selected, the focused key and the argument of
    // onChoose can all be compared directly. The casts are needed because the state is typed with
    // plain objects.
    children: (item) => <Item key={(item as Language).localeCode}>{nameOf(item as Language)}</Item>,
    selectionMode: 'single',
    selectedKeys: [selected],
    disallowEmptySelection: true,
    allowDuplicateSelectionEvents: true,
    // The set has a key because an empty selection is disallowed. Duplicate events are allowed so
    // that choosing the current language again is reported too; otherwise that click would do
    // nothing and the dialog would stay open.
    onSelectionChange: ([key]) => onChoose(String(key)),
  });
  const hasResults = list.collection.size > 0;
  // Counts as open only with results, because the list box that listId refers to isn't rendered
  // without them.
  const { listId, listBoxRef, comboboxProps } = useListMark({
    list,
    isOpen: hasResults,
    onChoose: (key) => onChoose(String(key)),
  });

  function searchFor(words: string) {
    setTyped(words);
    // Matches the new words again, because list still holds the items for the old text until the
    // next render. The mark moves to the first match, or is cleared with null when there is none.
    list.selectionManager.setFocusedKey(matching(words)[0]?.localeCode ?? null);
  }

  return (
    <>
      <Modal.Body.StickySection>
        <SearchField
          {...comboboxProps}
          {...ONLY_FIELD}
          type="text"
          placeholder={__('Search languages')}
          value={typed}
          onChange={({ target }) => searchFor(target.value)}
        />
      </Modal.Body.StickySection>
      <Modal.Body.Section className={results}>
        {hasResults ? (
          <ListBox
            id={listId}
            ref={listBoxRef}
            state={list}
            aria-label={__('Language')}
            shouldUseVirtualFocus
          >
            {[...list.collection].map((item) => {
              const language = item.value as Language;
              // The translated name is added below only if it differs from the main one, so that
              // no language is shown twice.
              return (
                <ListBox.Option key={item.key} item={item} state={list} isHighlighted={item.key === selected}>
                  <span aria-hidden>{language.flag}</span>
                  <MenuItemContent>
                    <MenuItemLabel>
                      <bdi lang={language.localeCode}>{nameOf(language)}</bdi>
                    </MenuItemLabel>
                    {language.name !== nameOf(language) && (
                      <MenuItemDescription>{language.name}</MenuItemDescription>
                    )}
                  </MenuItemContent>
                </ListBox.Option>
              );
            })}
          </ListBox>
        ) : (
          <Text as="output" color="neutralFaded">
            {__('No languages found')}
          </Text>
        )}
      </Modal.Body.Section>
    </>
  );
}
