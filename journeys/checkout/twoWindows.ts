import type { SharedEditors } from '#journeys/whole/twoWindows.ts';

export default {
  editors: [],
  others: {
    'PATCH /api/sales-update-requests/:id': 'names whose work was chosen anew',
    'PATCH /api/sales/:id/print_vouchers_pdf': 'makes a file',
    'PATCH /api/sales/:id/send-email': 'sends a mail',
    'PATCH /api/voucher-codes/:id/send-email': 'sends a mail',
    'PATCH /services/gift-cards/gift-cards/:id':
      'three texts, joined with the newest; who changes one later is asked',
    'PATCH /services/sale-activity/sale-activity-notes/:id': 'one text of one’s own',
    Checkout_setOrderDiscount: 'one discount',
    Checkout_setQuickSaleItems: 'tiles that were added, moved or taken away, joined with the newest',
    Checkout_setTipAmount: 'one amount',
    Checkout_setTipAmounts: 'the tip of one cart, as it was just shared',
    Checkout_updateFullyPaidOrderCheckoutSettings: 'one choice',
    Checkout_updateOrder: 'the client, the place or the note, whichever was changed',
    Checkout_updateOrderItems: 'one item of a cart, as it was just priced',
    Checkout_updateOrderRewards: 'the rewards of one cart, as they were just chosen',
    Checkout_updateServiceCharge: 'the rates of one charge',
    Customers_assignReferrerCustomer: 'one choice',
  },
} satisfies SharedEditors;
