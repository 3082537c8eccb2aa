import * as v from 'valibot';
import { create } from 'zustand';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';
import { store as tables } from '#src/core/store/store.ts';

export const FILTER_KEYS = [
  'statusLabelIds',
  'employeeIds',
  'serviceGroupIds',
  'customerTagIds',
  'customerSegmentIds',
] as const;

/** What somebody wants to see on the calendar. An empty or missing list filters nothing. */
export type VisibilityFilters = Partial<Record<(typeof FILTER_KEYS)[number], string[]>>;

interface State {
  visibilityFilters: VisibilityFilters;
  /** Set while the filter drawer is open, so that the toolbar's button can close it. */
  drawerOnClose: (() => void) | undefined;
}

/** The storage key used until it is known whose filters they are. */
export const DEFAULT_FILTERS_KEY = 'visibility-filters';

const STORED_FILTERS = v.record(v.string(), v.array(v.string()));

const store = create<State>(() => ({ visibilityFilters: {}, drawerOnClose: undefined }));
let boundKey = DEFAULT_FILTERS_KEY;

const isSet = (value: unknown) => (Array.isArray(value) ? value.length > 0 : Boolean(value));

export const hasAnyFilterValue = (values: object) => Object.values(values).some(isSet);

export const visibilityFiltersStore = Object.assign(store, {
  /** Saves the person's choice for their next visit. Nothing else writes to the storage. */
  setVisibilityFilters(visibilityFilters: VisibilityFilters) {
    store.setState({ visibilityFilters });
    STORAGE_KEYS.set(boundKey, JSON.stringify(visibilityFilters));
  },
  getNumberOfFiltersApplied: () => Object.values(store.getState().visibilityFilters).filter(isSet).length,
  reset: () => store.setState({ visibilityFilters: {} }),
});

function currentKey() {
  const state = tables.getState();
  const provider = providerSelectors.getProvider(state);
  const account = userAccountSelectors.getUserAccount(state);
  return provider && account && `visibility-filters-p:${provider.id}-e:${account.id}`;
}

/** Whether the loaded filters are those of the signed-in person in this business. */
export const areFiltersTheirs = () => boundKey === currentKey();

/** Loads the filters of the signed-in person in this business. */
export async function rebindVisibilityFilters(): Promise<void> {
  const key = currentKey();
  if (!key || key === boundKey) return;

  const isFirst = boundKey === DEFAULT_FILTERS_KEY;
  boundKey = key;
  if (!isFirst) return visibilityFiltersStore.reset();

  const filters = readStoredJson(key, STORED_FILTERS) ?? readStoredJson(DEFAULT_FILTERS_KEY, STORED_FILTERS);
  if (filters) visibilityFiltersStore.setVisibilityFilters(filters);
  STORAGE_KEYS.remove(DEFAULT_FILTERS_KEY);
}
