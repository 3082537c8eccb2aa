import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { __ } from '#src/settings/texts.ts';

async function load() {
  try {
    await readLocationList();
  } catch (error) {
    toastService.addErrorToast(__('List of locations could not be fetched'));
    throw error;
  }
}

export const useLocationsListLoader = () => useLoadOnMount(load);
