// What the platform charges the business.
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';

const PRICES = [
  {
    id: 'payments_card_not_present',
    onlineTransactionFeePercentageRate: '1.4',
    onlineTransactionFeeFixedRate: 25,
    commissionBase: 10,
  },
  {
    id: 'payments_card_present',
    onlineTransactionFeePercentageRate: '1.2',
    onlineTransactionFeeFixedRate: 20,
  },
];

const NEW_CLIENT_SHARE = '0.2';

export default restDomain({
  'GET /wallet-pricing': ({ query, demand }) => {
    demand('PAYMENTS', 'EDIT_BILLING_INFO');
    const price = PRICES.find(({ id }) => id === query.get('item_type'));
    if (!price) throw new Refusal(404, 'That has no price.');
    return jsonApi(resource('wallet-pricings', price));
  },

  /** A share of the first visit of a client who has found the business online. */
  'GET /customers/:id/marketplace-customer-fee-value': ({ tables, params, own, demand }) => {
    demand('CAN_BOOK_APPOINTMENTS');
    const { id } = own(tables.clients, params.id);
    const visits = tables.appointmentsOfClient(id);
    const first = visits.some(({ status }) => status === 'COMPLETED')
      ? undefined
      : visits.find(({ bookedOnline }) => bookedOnline);
    const total = first ? priceCart(cartOfAppointment(tables, first)).total : 0;
    const calculatedFeeValue = roundAmount(multiplyAmount(total, NEW_CLIENT_SHARE));
    return jsonApi(resource('marketplace-customer-fee-values', { id, calculatedFeeValue }));
  },
});
