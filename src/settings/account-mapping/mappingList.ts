// What the list of details shows: what was searched for, and what is unfolded.
import { useMemo, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import type { MappingCategory } from './mappedAccounts.ts';

/**
 * A blank search hands back the very array it was given. Otherwise a category stays when its own
 * label or one of its items matches.
 */
export function searchMapping(categories: readonly MappingCategory[], searchText: string) {
  if (!searchText.trim()) return { visibleCategories: categories, isFiltered: false };
  const isFound = matcherOf(searchText);
  const matches = ({ label }: { label: string }) => isFound(label);
  const visibleCategories = categories.flatMap((category) => {
    // A category found by its own label keeps all its items, even those that don't match
    // themselves.
    if (matches(category)) return category;
    const items = category.items.filter(matches);
    // The copy leaves the loaded category untouched, and the empty array makes flatMap drop one
    // without a match.
    return items.length ? { ...category, items } : [];
  });
  return { visibleCategories, isFiltered: true };
}

export const useMappingSearch = (categories: readonly MappingCategory[], searchText: string) =>
  useMemo(() => searchMapping(categories, searchText), [categories, searchText]);

type Toggles = Readonly<Record<string, boolean>>;

export function useExpandedCategories({ isAllExpanded }: { isAllExpanded: boolean }) {
  const [chosen, setChosen] = useState<{ isAllExpanded: boolean; toggles: Toggles }>({
    isAllExpanded,
    toggles: {},
  });
  if (chosen.isAllExpanded !== isAllExpanded) setChosen({ isAllExpanded, toggles: {} });
  // The state set just above arrives only with the next render, so the old toggles are passed over
  // here.
  const userToggles = chosen.isAllExpanded === isAllExpanded ? chosen.toggles : {};

  // A stored false must win over isAllExpanded, which is why this is ?? and not ||.
  const isExpanded = (key: string) => userToggles[key] ?? isAllExpanded;
  const setExpanded = useStableCallback((key: string, value: boolean) =>
    setChosen(({ toggles, ...now }) => ({ ...now, toggles: { ...toggles, [key]: value } })),
  );
  return {
    userToggles,
    isExpanded,
    setExpanded,
    toggle: (key: string) => setExpanded(key, !isExpanded(key)),
  };
}
