/*
 * Changes what a location does by default with a fully paid order, after checking the permission
 * and the location.
 */
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { FULLY_PAID_ACTIONS } from '#src/settings/wire.ts';

export default {
  Mutation: {
    Checkout_updateFullyPaidOrderCheckoutSettings: (
      _,
      { input }: { input: { locationId: string; defaultAction: string } },
      visit,
    ) => {
      visit.demand('POINT_OF_SALE_SETTINGS');
      const { id, businessId } = visibleLocation(visit, input.locationId);
      // Finding the value, rather than just testing for it, narrows the sent string to a known
      // action.
      const action = FULLY_PAID_ACTIONS.find((one) => one === input.defaultAction);
      if (!action) throw new Refusal(422, `Choose one of these: ${FULLY_PAID_ACTIONS.join(', ')}.`);
      const { fullyPaidAction } = visit.tables.locationSelling.change(id, { fullyPaidAction: action });
      // The row lives in locationSelling, but the change is announced under locations, with the
      // location's id.
      visit.world.publish({ table: 'locations', businessId, ids: [id] });
      return { settings: { locationId: id, defaultAction: fullyPaidAction } };
    },
  },
} satisfies Resolvers;
