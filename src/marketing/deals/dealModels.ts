/*
 * Describes a deal as the store keeps it and registers its model with the orm, from which the
 * selector builds a dictionary by id.
 */
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import {
  DEAL_RESOURCE,
  type DealConfiguration,
  type DealStatus,
  type DealType,
} from '#src/marketing/wire.ts';

/** A discount that the business offers. */
export interface Deal {
  id: string;
  dealType?: DealType;
  status: DealStatus;
  /**
   * May be absent: the form then shows its defaults, and the status is worked out without dates.
   */
  currentVersion?: DealConfiguration;
}
export const Deal = new ApiModel<Deal>({ modelName: 'Deal', jsonApiType: DEAL_RESOURCE.DEAL });
orm.register(Deal);

export const dealSelectors = wrapSelectors({
  getDealsDict: (session): Readonly<Record<string, Deal>> =>
    Object.fromEntries(session.all(Deal).map((deal) => [deal.id, deal])),
});
