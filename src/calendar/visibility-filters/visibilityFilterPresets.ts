/*
 * Keeps the saved filter presets in a shared store, and reads, saves and deletes them on the
 * server. After a successful save or deletion the whole list is read again, so the store follows
 * the server's answer instead of being patched by hand. Filters are normalised as they come in,
 * which lets callers compare them with `deepEqual`. Components get the list through the hook,
 * which also sets off the reading.
 */
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { useStoreRead } from '#src/core/hooks/useStoreRead.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { askFor, createRead } from '#src/core/rest/openReads.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { noop } from '#src/core/values/checks.ts';
import { FILTER_KEYS, type VisibilityFilters } from '#src/calendar/state/visibilityFiltersStore.ts';
import { __ } from '#src/calendar/texts.ts';
import {
  calendarFilterPresets,
  deleteCalendarFilterPreset,
  saveCalendarFilterPreset,
} from './visibilityFilters.graphql.ts';

interface VisibilityFilterPreset {
  id: string;
  name: string;
  /**
   * Held in normalised form: employee ids b, a and an empty list of client tags become just
   * employee ids a, b.
   */
  filters: VisibilityFilters;
}

/** Keeps only the filters that have an effect, so that equal choices are equal objects. */
export const withoutEmptyFilters = (
  filters: Partial<Record<keyof VisibilityFilters, readonly string[] | null>>,
): VisibilityFilters =>
  Object.fromEntries(
    FILTER_KEYS.flatMap((key) => (filters[key]?.length ? [[key, filters[key].toSorted()]] : [])),
  );

export const isSameName = (one: string, other: string) =>
  one.trim().toLowerCase() === other.trim().toLowerCase();

const presetsStore = createResettableStore(
  (): { presets: readonly VisibilityFilterPreset[] } => ({ presets: [] }),
  ({ set }) => ({
    // Sorts a copy by name, so whoever fills the store may pass the presets in any order.
    setVisibilityFilterPresets: (presets: readonly VisibilityFilterPreset[]) =>
      set({ presets: presets.toSorted((a, b) => a.name.localeCompare(b.name)) }),
  }),
);

async function fetchVisibilityFilterPresets(): Promise<VisibilityFilterPreset[]> {
  const { data, error } = await queryAnew(calendarFilterPresets, {});
  // An answer that has both a list and an error counts as failed too. The toast is shown here, and
  // the throw then tells callers to stop.
  if (error || !data?.calendarFilterPresets) {
    toastService.addErrorToast(__('There was an error while fetching calendar filter presets'));
    throw data?.calendarFilterPresets ? error : new Error('No calendar filter presets data');
  }
  return data.calendarFilterPresets.map(({ id, name, filters }) => ({
    id,
    name,
    filters: withoutEmptyFilters(filters),
  }));
}

/**
 * Shared by `refresh` and the hook, so that both refer to the same read.
 */
const presetsRead = createRead();

/** If this fails, a toast has been shown and the known presets stay. */
const refresh = () =>
  askFor(presetsRead, fetchVisibilityFilterPresets).then(presetsStore.setVisibilityFilterPresets, noop);

export function useVisibilityFilterPresets() {
  useStoreRead(refresh, undefined, presetsRead);
  return presetsStore(({ presets }) => presets);
}

/** Loads the presets again, since another window may have used the name in the meantime. */
export async function hasOtherPresetNamed(name: string, filters: VisibilityFilters) {
  // Fetches directly rather than through `refresh`, which swallows failures. Here a failed read
  // has to reject, so that the save stops instead of relying on an old list.
  const presets = await fetchVisibilityFilterPresets();
  presetsStore.setVisibilityFilterPresets(presets);
  // The same name with equal filters is no conflict, since saving would put the same filters in
  // place.
  return presets.some((preset) => isSameName(preset.name, name) && !deepEqual(preset.filters, filters));
}

/** Replaces a preset of the same name, so saving twice does no harm. */
export async function savePreset(name: string, filters: VisibilityFilters) {
  const { error } = await mainGraphqlClient.mutation(saveCalendarFilterPreset, { name, filters }).toPromise();
  // The client reports failures in its result instead of rejecting, so they are thrown here for
  // the caller's catch.
  if (error) throw error;
  // A failed reload doesn't reject, so a preset that was saved isn't reported as a failure.
  await refresh();
}

export async function deletePreset(id: string) {
  const { error } = await mainGraphqlClient.mutation(deleteCalendarFilterPreset, { id }).toPromise();
  if (error) throw error;
  await refresh();
}
