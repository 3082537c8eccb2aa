/*
 * Lists the offer items that a sold voucher is good for. A list stored on the voucher wins, even
 * an empty one; without it, redeemableOn supplies the ids for the voucher's business.
 */
import { redeemableOn } from '#sandbox/engines/menu/menuOnWire.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  'GET /vouchers/:id/offer-items': ({ tables, params, own, demand }) => {
    demand('DISPLAY_VOUCHER_LIST', 'CAN_CHECKOUT_SALES', 'CAN_SEE_CUSTOMER_DETAILS', 'INVOICES');
    const { offerItemIds, businessId } = own(tables.soldVouchers, params.id);
    return jsonApi(
      (offerItemIds ?? redeemableOn(tables, businessId)).map((id) => resource('offer-items', { id })),
    );
  },
});
