/*
 * Answers the checkout's questions about prepaid codes: which gift cards are on offer, and what a
 * typed gift card or voucher code is worth to an order. Both code lookups first fetch the order,
 * then search only what the order's business has issued, and pass the find through one shared
 * check. That check returns an active card or voucher or throws a refusal with a machine-readable
 * code.
 */
import { orderAtCheckout } from '#sandbox/engines/orders/orders.ts';
import { giftCardAtCounter, voucherAtCounter } from '#sandbox/engines/prepaid/paying.ts';
import { giftCardsOnSale } from '#sandbox/engines/prepaid/prepaidItems.ts';
import { findByCode, valuableStatusOf } from '#sandbox/engines/prepaid/valuables.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { GiftCard, SoldVoucher } from '#sandbox/model/soldPrepaid.ts';
import type { RedemptionErrorCode } from '#src/checkout/wire.ts';
import { authorOf } from '#sandbox/world/author.ts';

interface Asked {
  orderId: string;
  code: string;
}

/**
 * The message is the same for all refusals; only the code tells the caller why.
 */
const refused = (code: RedemptionErrorCode) => new Refusal(422, 'This code can’t be redeemed.', { code });

/**
 * Covers the statuses other than active. Voided and refunded share one code, so a caller can't
 * tell them apart.
 */
const REASONS = {
  expired: 'EXPIRED',
  redeemed: 'REDEEMED',
  voided: 'INACTIVE',
  refunded: 'INACTIVE',
} as const;

/**
 * Generic, so that a search among gift cards returns a gift card and one among vouchers a voucher.
 */
function redeemable<One extends GiftCard | SoldVoucher>(visit: Visit, among: One[], code: string): One {
  const found = findByCode(among, code);
  if (!found) {
    // This second search only picks the error: a code found among the platform's credits exists
    // but can't be used here, which differs from an unknown code.
    const isPlatforms = findByCode(visit.tables.platformCreditsOf(visit.workspace.id), code);
    throw refused(isPlatforms ? 'QUORVEL_GIFT_CARD_NOT_APPLICABLE' : 'NOT_FOUND');
  }
  const status = valuableStatusOf(authorOf(visit), found);
  if (status !== 'active') throw refused(REASONS[status]);
  return found;
}

export default {
  Query: {
    Checkout_giftCardConfig: (_, _args, { tables, workspace, demand }) => {
      demand('CAN_CHECKOUT_SALES');
      // Without a setting the answer is still complete: not enabled, no values, and a validity of
      // “never”.
      const setting = giftCardsOnSale(tables, workspace.id);
      return {
        enabled: Boolean(setting),
        values: setting?.values ?? [],
        validityPeriod: setting?.validityPeriod ?? 'never',
      };
    },

    Checkout_giftCardByCode: (_, { orderId, code }: Asked, visit) => {
      const { businessId } = orderAtCheckout(visit, orderId);
      return giftCardAtCounter(visit.tables, redeemable(visit, visit.tables.giftCardsOf(businessId), code));
    },

    Checkout_voucherByCode: (_, { orderId, code }: Asked, visit) => {
      const order = orderAtCheckout(visit, orderId);
      const voucher = redeemable(visit, visit.tables.soldVouchersOf(order.businessId), code);
      return voucherAtCounter(authorOf(visit), order, voucher);
    },
  },
} satisfies Resolvers;
