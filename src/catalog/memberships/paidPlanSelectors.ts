/*
 * Reads and changes the paid plan rows in the shared store. The selectors work on a session and
 * derive lists, a dictionary or a yes/no answer from it; the actions are bound to the same store
 * and write or delete rows by id.
 */
import { PaidPlan, PaidPlanDetails } from '#src/catalog/shared/prepaidModels.ts';
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { byId } from '#src/core/store/byId.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';

export const paidPlanSelectors = wrapSelectors({
  getPaidPlanList: (session, sorted: boolean = true) =>
    sorted ? session.all(PaidPlan).toSorted(ORDER_BY_SORTING_ID) : session.all(PaidPlan),
  getPaidPlanDict: (session) => byId(session.all(PaidPlan)),
  getPaidPlanListOnline: (session) => session.all(PaidPlan).filter(({ availableOnline }) => availableOnline),
  // A count that isn't set is read as 'all', so a plan is listed only when its
  // servicePricingLevels holds something else.
  getPaidPlansWithCustomSPLs: (session) =>
    session
      .all(PaidPlan)
      .filter(({ offerItemsCount }) => (offerItemsCount?.servicePricingLevels ?? 'all') !== 'all'),
  getPaidPlan: (session, id: string) => session.get(PaidPlan, id) ?? null,
  isPaidPlanSold(session, id: string) {
    // The plan row only points to its details row, hence two lookups. Details that aren't found
    // count as 0 sold.
    const details = session.get(PaidPlanDetails, session.get(PaidPlan, id)?.paidPlanDetails);
    return (details?.soldPaidPlanInstancesCount ?? 0) > 0;
  },
});

export const paidPlanOrmActions = bindDispatchers(
  store,
  createOrmActions({
    // No merging happens here: the list is handed on as the new servicesIds, so ids to be kept
    // have to be in it.
    addServiceIdsToPaidPlanTemplate: (session, id: string, servicesIds: readonly string[]) =>
      session.update(PaidPlan, id, { servicesIds }),
    // The place in the array becomes the sortingId, from 0: plans b, a get 0 and 1. Plans left out
    // aren't renumbered, so pass the whole list.
    batchUpdatePaidPlanSortingIds: (session, templates: readonly { id: string }[]) =>
      templates.forEach(({ id }, sortingId) => session.update(PaidPlan, id, { sortingId })),
    deletePaidPlanFromORM: (session, id: string) => session.delete(PaidPlan, id),
    deletePaidPlans: (session) => session.deleteAll(PaidPlan),
  }),
);
