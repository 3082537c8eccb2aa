import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import { type CategoryOffers, STORE_RESOURCE } from '#src/marketing/wire.ts';

/** What the store offers, as a single record. Without filters it is everything. */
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
