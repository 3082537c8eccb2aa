/*
 * Answers one GET route with the client's memberships whose sessionsOf count is above zero, each
 * as a JSON:API resource that lists its pricing levels.
 */
import { membershipsFor, sessionsOf } from '#sandbox/engines/prices/ledgers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { authorOf } from '#sandbox/world/author.ts';

export default restDomain({
  // Memberships that could cover a service today.
  'GET /checkout-paid-plan-instances': (visit) => {
    const { tables, demand, own, query } = visit;
    demand('CAN_CHECKOUT_SALES', 'CAN_BOOK_APPOINTMENTS');
    // Goes on with the id of the client that own returns, not with the raw query value.
    const { id: clientId } = own(tables.clients, query.get('customerId'));
    // A membership without pricingLevelIds gets an empty item list and the count 'all'; an empty
    // array gives the count 0.
    return jsonApi(
      membershipsFor(tables, { clientId }, authorOf(visit).today)
        .filter((membership) => sessionsOf(tables, membership) > 0)
        .map(({ id, name, pricingLevelIds }) =>
          resource('checkout-paid-plan-instances', {
            id,
            name,
            membershipOfferItems: (pricingLevelIds ?? []).map((itemId) => ({
              itemType: 'service-pricing-levels',
              itemId,
            })),
            offerItemsCount: { servicePricingLevels: pricingLevelIds?.length ?? 'all' },
          }),
        ),
    );
  },
});
