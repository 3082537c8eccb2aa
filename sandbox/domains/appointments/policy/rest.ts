// What the platform charges the business.
import { CARD_PRICES } from '#sandbox/engines/wallets/cardFees.ts';
import { firstOnlineVisit, newClientFeeOf } from '#sandbox/engines/platform/marketplaceFees.ts';
import { priceOfVisit } from '#sandbox/engines/prices/visitPrices.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

/**
 * Two read-only routes, each asking for its rights before it looks anything up. Amounts come from
 * the price list and the fee engine; nothing is stored.
 */
export default restDomain({
  'GET /wallet-pricing': ({ tables, workspace, query, demand }) => {
    demand('PAYMENTS', 'EDIT_BILLING_INFO');
    // Without an `item_type` the query gives null, which matches no price and ends in the same 404
    // as an unknown one.
    const price = CARD_PRICES.find(({ id }) => id === query.get('item_type'));
    if (!price) throw new Refusal(404, 'We couldn’t find a price for this.');
    // A business without a row for credits counts as not paying for messages with them.
    const creditsAllowedForMessageAccounting =
      tables.businessCredits.get(workspace.id)?.payForMessages ?? false;
    return jsonApi(resource('wallet-pricings', { ...price, creditsAllowedForMessageAccounting }));
  },

  'GET /customers/:id/marketplace-customer-fee-value': ({ tables, params, own, demand }) => {
    demand('CAN_BOOK_APPOINTMENTS');
    const { id } = own(tables.clients, params.id);
    // One completed visit is enough to make the client a known one, and the fee is then 0.00. The
    // same holds if no first online visit is found.
    const hasBeenHere = tables.appointmentsOfClient(id).some(({ status }) => status === 'COMPLETED');
    const first = hasBeenHere ? undefined : firstOnlineVisit(tables, id);
    const calculatedFeeValue = first ? newClientFeeOf(tables, first, priceOfVisit(tables, first)) : '0.00';
    return jsonApi(resource('marketplace-customer-fee-values', { id, calculatedFeeValue }));
  },
});
