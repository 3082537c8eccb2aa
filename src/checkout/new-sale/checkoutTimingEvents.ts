/*
 * Sends events to the data layer with the milliseconds since the drawer or the cash modal opened.
 * Both start times are shared by the whole module, so `drawerInit` and `cashModalInit` have to run
 * before the events that measure from them.
 */
import { pushToDataLayer } from '#src/core/analytics/dataLayer.ts';

let drawerStart = 0;
let cashModalStart = 0;

const sinceDrawerStart = (event: string) =>
  pushToDataLayer({ event, time_since_drawer_init: performance.now() - drawerStart });

/** How long the steps of a sale take. */
export const checkoutTimingEvents = {
  drawerInit() {
    drawerStart = performance.now();
  },
  customTipModalInit: () => sinceDrawerStart('quorvel.pos_custom_tip_modal_init'),
  cashModalInit() {
    sinceDrawerStart('quorvel.pos_cash_modal_init');
    cashModalStart = performance.now();
  },
  cashPaymentAdded: ({ isSplitPayment }: { isSplitPayment: boolean }) =>
    pushToDataLayer({
      event: 'quorvel.pos_cash_payment_added',
      time_since_cash_modal_init: performance.now() - cashModalStart,
      is_split_payment: isSplitPayment,
    }),
};
