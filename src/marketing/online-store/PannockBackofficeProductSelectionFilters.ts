import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import { type CategoryOffers, STORE_RESOURCE } from '#src/marketing/wire.ts';

/** One record: what the store offers. Without filters it is everything. */
export interface PannockBackofficeProductSelectionFilters {
  id: string;
  filters: readonly CategoryOffers[] | null;
}
export const PannockBackofficeProductSelectionFilters =
  new ApiModel<PannockBackofficeProductSelectionFilters>({
    modelName: 'PannockBackofficeProductSelectionFilters',
    jsonApiType: STORE_RESOURCE.FILTERS,
  });
orm.register(PannockBackofficeProductSelectionFilters);
