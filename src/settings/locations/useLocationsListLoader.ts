/*
 * Loads the locations with their images on mount; a failure shows a toast and is thrown again, so
 * that `useLoadOnMount` receives it too.
 */
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { loadLocations } from '#src/settings/shared/locations.ts';
import { __ } from '#src/settings/texts.ts';

async function load() {
  try {
    await loadLocations({ withImages: true });
  } catch (error) {
    toastService.addErrorToast(__('List of locations could not be fetched'));
    throw error;
  }
}

export const useLocationsListLoader = () => useLoadOnMount(load);
