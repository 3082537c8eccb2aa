/*
 * Holds the filter state of the client list and the choices that go with it. The provider supplies
 * the values and their defaults through a context, which the exported hook reads. The option lists
 * give the drawer its choices and are used again to name the chips of active filters. An empty
 * text or list stands for a filter that isn't set.
 */
import { type ReactNode, useMemo } from 'react';
import { useTagDefinitions } from '#src/clients/tags/clientTags.ts';
import { __ } from '#src/clients/texts.ts';
import type { ClientSortKey } from '#src/clients/wire.ts';
import type { ChipValue } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useSegmentChoices } from './useSegmentChoices.ts';

/**
 * Each key also gives the filter type its shape. The empty lists need the cast, as their element
 * type can't be inferred. The default sorting is the one offered as newest first.
 */
const DEFAULTS = {
  offset: 0,
  query: '',
  genders: '',
  customerType: '',
  blocked: '',
  tagIds: [] as string[],
  segmentIds: [] as string[],
  sortOrder: 'desc',
  sortBy: 'created-at',
  limit: 30,
};
export type ClientListFilters = typeof DEFAULTS;

const PHONE_PAGE_SIZE = 10;
/**
 * Kept outside the component so that each render passes the same object.
 */
const FIRST_PAGE = { offset: 0 };

/**
 * Only real filters belong here. The search text, sorting and paging are left out, and the list
 * page adds the search text itself where it needs it.
 */
export const CLIENT_LIST_FILTER_KEYS = [
  'genders',
  'customerType',
  'blocked',
  'tagIds',
  'segmentIds',
] as const;

const { Context, useContext } = createFiltersContext<ClientListFilters>();
export const useClientListFilters = useContext;

export function ClientListFiltersProvider({ children }: { children: ReactNode }) {
  const isMobile = useIsMobile();
  // Phones get 10 clients per page and wider screens 30. The memo keeps the same object until the
  // viewport changes kind.
  const defaultValues = useMemo(
    () => (isMobile ? { ...DEFAULTS, limit: PHONE_PAGE_SIZE } : DEFAULTS),
    [isMobile],
  );
  return (
    <FiltersProvider
      ContextInstance={Context}
      prefix="client-list"
      defaultValues={defaultValues}
      persistentFilters={FIRST_PAGE}
      useQsImplementation
    >
      {children}
    </FiltersProvider>
  );
}

/**
 * Labels are functions because the lists are built when the module loads, while the texts are
 * wanted at rendering.
 */
export type FilterOptions = readonly { value: string; label: () => string }[];

export const CLIENT_GROUP_OPTIONS: FilterOptions = [
  { value: '', label: () => __('All types') },
  { value: 'marketplace', label: () => __('Quorvel accounts') },
  { value: 'non-marketplace', label: () => __('Manually added clients') },
];

export const GENDER_FILTER_OPTIONS: FilterOptions = [
  { value: '', label: () => __('All') },
  { value: 'no_share', label: () => __('Prefer not to say') },
  { value: 'female', label: () => __('Female') },
  { value: 'male', label: () => __('Male') },
  { value: 'other', label: () => __('Non-binary') },
];

/**
 * The values are texts, not booleans. The empty one isn't sent at all, so it differs from 'false',
 * which is sent.
 */
export const BLOCKED_FILTER_OPTIONS: FilterOptions = [
  { value: '', label: () => __('All clients') },
  { value: 'true', label: () => __('Include blocked clients') },
  { value: 'false', label: () => __('Exclude blocked clients') },
];

/**
 * Key and direction are always set together: 'first-name' and 'asc' give the test id
 * "first-name-asc" and both filter values.
 */
const sorting = (sortBy: ClientSortKey, sortOrder: 'asc' | 'desc', label: () => string) => ({
  qaType: `${sortBy}-${sortOrder}`,
  values: { sortBy, sortOrder },
  label,
});

export const CLIENT_LIST_SORT_OPTIONS = [
  sorting('first-name', 'asc', () => __('First name (A-Z)')),
  sorting('first-name', 'desc', () => __('First name (Z-A)')),
  sorting('last-name', 'asc', () => __('Last name (A-Z)')),
  sorting('last-name', 'desc', () => __('Last name (Z-A)')),
  sorting('gender', 'asc', () => __('Gender (A-Z)')),
  sorting('gender', 'desc', () => __('Gender (Z-A)')),
  sorting('created-at', 'asc', () => __('Created at (oldest first)')),
  sorting('created-at', 'desc', () => __('Created at (newest first)')),
];

/**
 * Partial, so that looking up a key without options, such as the search text, has to allow for
 * undefined.
 */
const OPTIONS_BY_KEY: Partial<Record<string, FilterOptions>> = {
  genders: GENDER_FILTER_OPTIONS,
  customerType: CLIENT_GROUP_OPTIONS,
  blocked: BLOCKED_FILTER_OPTIONS,
};

/** The text on a filter's chip. Values without a name, such as a deleted tag, show their id. */
export function useClientFilterValueLabel() {
  const { tags } = useTagDefinitions();
  const { segments } = useSegmentChoices();
  // While the tags or segments are still loading, their chips show ids too, and change to names
  // once the definitions arrive.
  return (key: string, value: ChipValue) => {
    const text = String(value);
    if (key === 'tagIds') return tags?.find(({ id }) => id === text)?.name ?? text;
    if (key === 'segmentIds') return segments?.find(({ id }) => id === text)?.name ?? text;
    // The value 'female' under genders gives its option's label. A key without options, or a value
    // that isn't among them, gives an empty text.
    return OPTIONS_BY_KEY[key]?.find((option) => option.value === text)?.label() ?? '';
  };
}
