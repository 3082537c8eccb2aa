/*
 * Filters a list of locations by typed text and hands the result to a render function, so the
 * parent decides how rows and empty states look. The text lives here, and the parent can reset it
 * through onClearSearch.
 */
import { type ReactNode, useState } from 'react';
import type { Location } from '#src/core/entities/Location.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { __, p__ } from '#src/settings/texts.ts';

interface LocationSearchProps {
  locations: readonly Location[];
  children: (found: {
    filteredAndSortedLocations: readonly Location[];
    onClearSearch: () => void;
  }) => ReactNode;
}

/** Shown if there is more than one location. */
export function LocationSearch({ locations, children }: LocationSearchProps) {
  const [text, setText] = useState('');
  const matches = matcherOf(text);
  // Both names are searched as one string, with a missing internal name counted as empty. The
  // order of the incoming list is kept; nothing is sorted here.
  const filteredAndSortedLocations = locations.filter(({ name, internalName }) =>
    matches(`${name} ${internalName ?? ''}`),
  );
  return (
    <>
      {locations.length > 1 && (
        <SearchField
          label={__('Search locations')}
          isLabelHidden
          size="small"
          isRounded
          placeholder={p__('Placeholder for location profile search box', 'Search')}
          value={text}
          onChange={({ target }) => setText(target.value)}
          onClear={() => setText('')}
          css={{ tablet: { maxWidth: '[320px]' } }}
        />
      )}
      {children({ filteredAndSortedLocations, onClearSearch: () => setText('') })}
    </>
  );
}
