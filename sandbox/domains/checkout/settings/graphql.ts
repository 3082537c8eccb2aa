import { visibleLocation } from '#sandbox/engines/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';

export default {
  Mutation: {
    Checkout_updateFullyPaidOrderCheckoutSettings: (
      _,
      { input }: { input: { locationId: string; defaultAction: string } },
      visit,
    ) => {
      visit.demand('POINT_OF_SALE_SETTINGS');
      const { id } = visibleLocation(visit, input.locationId);
      const { fullyPaidAction } = visit.tables.locationSelling.change(id, {
        fullyPaidAction: input.defaultAction,
      });
      return { settings: { locationId: id, defaultAction: fullyPaidAction } };
    },
  },
} satisfies Resolvers;
