// The words that the checkout shares with the services. Orders speak in upper case, sales in lower case.
import type { PaidPlanType } from '#src/catalog/wire.ts';
import type { ValueOf } from '#src/core/wire.ts';

export const ORDER_STATUS = {
  /** The order is open in a checkout, and appears in no list. */
  INITIALIZED: 'INITIALIZED',
  /** A draft sale. */
  OPEN: 'OPEN',
  COMPLETED: 'COMPLETED',
  CANCELLED: 'CANCELLED',
} as const;
export type OrderStatus = ValueOf<typeof ORDER_STATUS>;

export const ORDER_PAYMENT_METHOD_TYPES = {
  CASH: 'CASH',
  /** A payment type that the business defined. */
  OTHER: 'OTHER',
  PAY_BY_QR: 'PAY_BY_QR',
  PAY_BY_LINK: 'PAY_BY_LINK',
  TAP_TO_PAY: 'TAP_TO_PAY',
  GIFT_CARD: 'GIFT_CARD',
  VOUCHER: 'VOUCHER',
  TERMINAL: 'TERMINAL',
  MANUAL_CARD_ENTRY: 'MANUAL_CARD_ENTRY',
  /** A card on file. */
  QUORVEL_PAY: 'QUORVEL_PAY',
  QUORVEL_CREDIT: 'QUORVEL_CREDIT',
  DEPOSIT: 'DEPOSIT',
  IDEAL: 'IDEAL',
} as const;
export type OrderPaymentMethodType = ValueOf<typeof ORDER_PAYMENT_METHOD_TYPES>;

/** Why a write to an order was refused: the `extensions.code` of its error. */
export const ORDER_ERROR_CODES = {
  /** The total or the payments have changed since the person saw them. Nothing was taken. */
  ORDER_CHANGED: 'ORDER_CHANGED',
  /** The order has become a sale, or was canceled. */
  ORDER_CLOSED: 'ORDER_CLOSED',
  /** The order has already been paid in part. */
  CART_FIXED: 'CART_FIXED',
  /** The order is waiting for an electronic payment. */
  PAYMENT_RUNNING: 'PAYMENT_RUNNING',
  EMPTY_ORDER: 'EMPTY_ORDER',
  INVALID_AMOUNT: 'INVALID_AMOUNT',
  ITEM_UNAVAILABLE: 'ITEM_UNAVAILABLE',
  APPOINTMENT_UNAVAILABLE: 'APPOINTMENT_UNAVAILABLE',
  DISCOUNT_UNAVAILABLE: 'DISCOUNT_UNAVAILABLE',
  PAYMENT_METHOD_UNAVAILABLE: 'PAYMENT_METHOD_UNAVAILABLE',
  NOT_ENOUGH_POINTS: 'NOT_ENOUGH_POINTS',
  /** The balance of a gift card, voucher or credit is too low for its payment. */
  INSUFFICIENT_BALANCE: 'INSUFFICIENT_BALANCE',
  /** A membership or package can't be sold to a walk-in. */
  CLIENT_REQUIRED: 'CLIENT_REQUIRED',
  /** Another gift card has this custom code. */
  CODE_TAKEN: 'CODE_TAKEN',
  /** The amount left to refund has changed since the person saw it. Nothing was refunded. */
  REFUND_CHANGED: 'REFUND_CHANGED',
  /** The bank doesn't accept refunds to the card at the moment. Nothing was refunded. */
  REFUND_REFUSED: 'REFUND_REFUSED',
} as const;
export type OrderErrorCode = ValueOf<typeof ORDER_ERROR_CODES>;

/** Why the code of a gift card or voucher can't be redeemed. */
export const REDEMPTION_ERROR_CODES = {
  NOT_FOUND: 'NOT_FOUND',
  EXPIRED: 'EXPIRED',
  /** The sale of the gift card or voucher was voided or refunded. */
  INACTIVE: 'INACTIVE',
  REDEEMED: 'REDEEMED',
  /** The platform's own cards pay through their owner's account, not by their code. */
  QUORVEL_GIFT_CARD_NOT_APPLICABLE: 'QUORVEL_GIFT_CARD_NOT_APPLICABLE',
  UNKNOWN: 'UNKNOWN',
} as const;
export type RedemptionErrorCode = ValueOf<typeof REDEMPTION_ERROR_CODES>;

/**
 * Replaces the value of a gift card. Used as the id of an order item, it previews a card that isn't in the cart yet.
 */
export const CUSTOM_GIFT_CARD = 'custom';
export const GIFT_CARD_CODE_PATTERN = /^[A-Z\d][A-Z\d-]{2,18}[A-Z\d]$/i;
export const MOST_QUICK_SALE_ITEMS = 24;

export const SALE_PAYMENT_METHOD_TYPES = {
  CASH: 'cash',
  QUORVEL_PAY: 'quorvel_pay',
  PAY_BY_LINK: 'pay_by_link',
  PAY_BY_QR: 'pay_by_qr',
  TERMINAL: 'terminal',
  VOUCHER: 'voucher',
  GIFT_CARD: 'gift_card',
  OTHER: 'other',
  DEPOSIT: 'deposit',
  MANUAL_CARD_ENTRY: 'manual_card_entry',
  TAP_TO_PAY: 'tap_to_pay',
  QUORVEL_CREDIT: 'quorvel_credit',
} as const;

export const ELECTRONIC_PAYMENT_METHODS = {
  APPLE_PAY: 'apple_pay',
  CARD_ON_FILE: 'card_on_file',
  CREDIT_CARD: 'credit_card',
  GOOGLE_PAY: 'google_pay',
  TERMINAL: 'terminal',
  TAP_TO_PAY: 'tap_to_pay',
  IDEAL: 'ideal',
} as const;

export const PAYMENT_SOURCES = { SALE: 'sale', POST_TIP: 'post_tip' } as const;

export const TRANSACTION_TYPES = { REFUND: 'refund', PAYMENT: 'payment' } as const;

export const PAYMENT_STATUSES = {
  COMPLETED: 'completed',
  FAILED: 'failed',
  PROCESSING: 'processing',
  /** Waits for the client to authorize it. */
  PENDING: 'pending_authorization',
} as const;
export type PaymentStatus = ValueOf<typeof PAYMENT_STATUSES>;

/** Converts an order transaction's status to that of a sale. Unknown ones count as processing. */
export const toPaymentStatus = (status: string): PaymentStatus =>
  Object.values(PAYMENT_STATUSES).find((known) => known === status.toLowerCase()) ??
  PAYMENT_STATUSES.PROCESSING;

export const PAYMENT_TOKEN_STATES = {
  INITIALIZED: 'initialized',
  USED: 'used',
  COMPLETED: 'completed',
  EXPIRED: 'expired',
} as const;

export const SALE_ITEM_TYPES = {
  APPOINTMENT: 'appointment',
  APPOINTMENT_CANCELLATION: 'appointment-cancellation',
  APPOINTMENT_NO_SHOW: 'appointment-no-show',
  PRODUCT: 'product',
  MEMBERSHIP: 'paid-plan',
  VOUCHER: 'voucher',
  SERVICE_PRICING_LEVEL: 'service-pricing-level',
  SERVICE_PACKAGE: 'service-package',
  ONE_OFF_VOUCHER: 'one-off-voucher',
  GIFT_CARD: 'gift-card',
} as const;

export const SaleItemKind = {
  BookedService: 'booked-service',
  ServicePricingLevel: 'service-pricing-level',
  Product: 'product',
  PaidPlan: 'paid-plan',
  Voucher: 'voucher',
  GiftCard: 'gift-card',
  AppointmentCancellation: 'appointment-cancellation',
  AppointmentNoShow: 'appointment-no-show',
} as const;
export type SaleItemKind = ValueOf<typeof SaleItemKind>;

export const TIP_TYPES = {
  CUSTOMER: 'CUSTOMER',
  POST_TIP: 'POST_TIP',
  SALE: 'SALE',
  DEPOSIT: 'DEPOSIT',
} as const;
export type TipType = ValueOf<typeof TIP_TYPES>;

export const TRANSACTION_RESTRICTIONS = {
  TRANSACTION_LIMIT_EXCEEDED: 'transaction_limit_exceeded',
  TRANSACTION_24H_AHEAD_START_TIME: 'transaction_24h_ahead_start_time',
  TRANSACTION_AFTER_END_TIME: 'transaction_after_end_time',
} as const;

export const SALE_PAYMENT_STATUSES = {
  UNPAID: 'unpaid',
  PART_PAID: 'part_paid',
  PAID: 'paid',
  PROCESSING: 'processing',
  EDITED: 'edited',
  VOIDED: 'voided',
  EXCHANGE: 'exchange',
  REFUND: 'refund',
} as const;

/** A new refund starts with the first reason. */
export const REFUND_REASON_VALUES = [
  'wrong_payment_method',
  'accidental_charge',
  'incorrect_amount',
  'duplicate_transaction',
  'item_not_available',
  'client_request',
  'potential_fraud',
  'other',
] as const;
export type RefundReason = (typeof REFUND_REASON_VALUES)[number];

/** Why a sale can't be voided. */
export type VoidCheckCode =
  | 'already-voided'
  | 'has-refunds'
  | 'card-payment'
  | 'fiscal-lock'
  | 'prepaid-used'
  | 'sold-again'
  | 'reopened'
  /** It would move other money than the question has named. */
  | 'money-changed';

/** The warning before a void that changes a month which is over. */
export type VoidanceWarningType = 'finished_month';

export const SALE_NOTE_LIMIT = 1000;

export const GIFT_CARD_ACTIVITY_TYPES = {
  CLAIMED: 'claimed',
  EXPIRED: 'expired',
  EXPIRY_EXTENDED: 'expiry_extended',
  FULLY_REDEEMED: 'fully_redeemed',
  MIGRATED: 'migrated_from_voucher',
  PARTIALLY_REDEEMED: 'redeemed',
  PURCHASED: 'sold',
  SHARED: 'shared',
  TOPPED_UP: 'topped_up',
  VOIDED: 'voided',
  REFUNDED: 'refunded',
} as const;
export type GiftCardActivityType = ValueOf<typeof GIFT_CARD_ACTIVITY_TYPES>;

/** The statuses of a gift card or voucher. The last two come from the sale that sold it. */
export const VALUABLE_STATUSES = ['active', 'redeemed', 'expired', 'refunded', 'voided'] as const;
export type ValuableStatus = (typeof VALUABLE_STATUSES)[number];

export const GIFT_CARD_MESSAGE_LIMIT = 500;

export const PACKAGE_STATES = ['ACTIVE', 'PENDING', 'PAUSED', 'USED', 'EXPIRED', 'CANCELLED'] as const;
export type PackageState = (typeof PACKAGE_STATES)[number];

/** The statuses that a sold membership can come to here. */
export const SOLD_MEMBERSHIP_STATUSES = [
  // Renewed in advance, it hasn’t begun.
  'inactive',
  'active',
  'paused',
  'used',
  'expired',
  'cancelled',
  'refunded_sale',
  'voided_sale',
] as const;
export type SoldMembershipStatus = (typeof SOLD_MEMBERSHIP_STATUSES)[number];

export const STOREFRONT_ORDER_STATUSES = {
  PLACED: 'placed',
  READY_FOR_PICKUP: 'ready_for_pickup',
  SHIPPED: 'shipped',
  COMPLETED: 'completed',
  CANCELLED: 'cancelled',
  REFUNDED: 'refunded',
} as const;
export type StorefrontOrderStatus = ValueOf<typeof STOREFRONT_ORDER_STATUSES>;

export const STOREFRONT_DELIVERY_TYPES = ['shipping', 'click_and_collect'] as const;
export type StorefrontDeliveryType = (typeof STOREFRONT_DELIVERY_TYPES)[number];

/** The next status, and the one that ends the order early: unshipped orders are canceled, others refunded. */
export function storefrontStatusesAfter(
  status: StorefrontOrderStatus,
  deliveryType: StorefrontDeliveryType,
): { ahead?: StorefrontOrderStatus; out?: StorefrontOrderStatus } {
  if (status === 'placed')
    return { ahead: deliveryType === 'shipping' ? 'shipped' : 'ready_for_pickup', out: 'cancelled' };
  if (status === 'ready_for_pickup') return { ahead: 'completed', out: 'cancelled' };
  if (status === 'shipped') return { ahead: 'completed', out: 'refunded' };
  return status === 'completed' ? { out: 'refunded' } : {};
}

/** The kinds of entries in a membership's history, besides changes of its status. */
export const MEMBERSHIP_LEDGER_EVENTS = {
  USED: 'paid_plan_session_used',
  RETURNED: 'paid_plan_session_returned',
  VOIDED: 'paid_plan_voided',
} as const;

/** The kinds of items that can count towards a tip, with the attribute that stores each. */
export const TIPPED_KINDS = {
  service: 'includeServices',
  serviceAddOn: 'includeServiceAddOns',
  product: 'includeProducts',
  membership: 'includeMemberships',
  package: 'includePackages',
  giftCard: 'includeGiftCards',
} as const;
export type TippedKind = keyof typeof TIPPED_KINDS;

/** Whether tips are calculated from the prices after discounts. */
export const TIPPED_PARTS = {
  serviceCharges: 'includeServiceCharges',
  discounts: 'includeDiscounts',
  taxes: 'includeTaxes',
} as const;
export type TippedPart = keyof typeof TIPPED_PARTS;

export type TipCalculationAttributes = Record<
  (typeof TIPPED_KINDS)[TippedKind] | (typeof TIPPED_PARTS)[TippedPart],
  boolean
>;

export interface TipSettingsAttributes extends TipCalculationAttributes {
  percentageValues: readonly number[];
  /** Online, after a completed appointment. */
  enabledAfterCheckout: boolean;
  /** On a terminal, or on the client's phone. */
  enabledDuringCheckout: boolean;
  enabledInPointOfSale: boolean;
}

export const MOST_TIP_PERCENTAGES = 5;

export const CHECKOUT_ITEM_TYPE = {
  PRODUCT: 'product',
  SERVICE_PRICING_LEVEL: 'servicePricingLevel',
  PACKAGE_ITEM: 'packageItem',
  VOUCHER: 'voucher',
  PAID_PLAN: 'paidPlan',
  CANCELLATION: 'cancellation',
  NO_SHOW: 'noShow',
  GENERIC_ITEM: 'genericItem',
  SERVICE_VOUCHER: 'serviceVoucher',
  GIFT_VOUCHER: 'giftVoucher',
  BOOKING: 'booking',
} as const;

export const PAYMENT_FLOW = {
  SALE_CHECKOUT: 'sale-checkout',
  PAY_BY_APP: 'pay-by-app',
  TERMINAL: 'terminal',
  ONLINE_TIPS: 'online-tips',
} as const;

interface Person {
  id: string;
  name: string;
}

declare module '#src/core/wire.ts' {
  interface WireTables {
    checkout:
      | 'deposits'
      | 'giftCards'
      | 'memberships'
      | 'orders'
      | 'packageInstances'
      | 'payments'
      | 'sales'
      | 'soldVouchers';
  }

  interface WireRecords {
    /** An appointment that waits for its checkout. */
    'checkout-appointments': {
      /** The date and time on the business's clock. */
      date: string;
      startInSeconds: number;
      durationInSeconds: number;
      employeeIds: readonly string[];
      serviceNames: readonly string[];
      color: string | null;
      total: string;
      /** The name as the person may see it; missing for a walk-in. */
      customerName: string | null;
      groupId: string | null;
    };
    /** A client's membership, with what it covers in a sale. */
    'checkout-paid-plan-instances': {
      name: string;
      /** Those of the type "service-pricing-levels" are the services that it covers. */
      membershipOfferItems: readonly { itemType: string; itemId: string }[];
      offerItemsCount: { servicePricingLevels: number | 'all' };
    };
    'sale-activity-notes': { text: string };
    'print-voucher': { url: string };

    'gift-cards': {
      code: string;
      status: ValuableStatus;
      /** Its value when it was sold, and the price paid for it. */
      value: string;
      price: string;
      remainingValue: string;
      redeemedValue: string;
      soldAt: string;
      /** The last day on which it is valid. */
      expirationDate: string | null;
      saleId: string;
      receiptNumber: string;
      locationName: string;
      buyer: Person | null;
      /** Null until somebody claims the card. */
      owner: Person | null;
      senderName: string;
      recipientName: string;
      message: string;
    };
    /** Beside the first two, each kind has only its own fields. */
    'gift-card-activities': {
      activityType: GiftCardActivityType;
      createdAt: string;
      employeeId?: string | null;
      customerId?: string | null;
      amount?: string;
      saleId?: string;
      receiptNumber?: string;
      voucherName?: string;
      senderName?: string;
      recipientEmail?: string;
      oldExpirationDate?: string | null;
      newExpirationDate?: string | null;
    };

    /** A membership that a client has bought, with the terms of that day. */
    'sold-paid-plans': {
      name: string;
      color: string;
      type: PaidPlanType;
      status: SoldMembershipStatus;
      price: string;
      expirationPeriod: string;
      /** Both are null where there is no limit. */
      sessions: number | null;
      sessionsLeft: number | null;
      startsOn: string;
      validUntil: string | null;
      client: Person;
      /** Null if it ends by itself, or has been canceled. */
      renewal: {
        templateId: string;
        /** What the next period costs; null if it isn’t sold any more. */
        price: string | null;
        /** "Visa *4242", if the client wants it to be charged. */
        card: string | null;
        /** Whether the next period can be paid already. */
        isDue: boolean;
      } | null;
    };
    'paid-plan-entry-details': WireRecords['sold-paid-plans'] & {
      saleId: string;
      receiptNumber: string;
      locationName: string;
      termsAndConditions: string;
      /** Null for every service. */
      serviceNames: readonly string[] | null;
    };
    'paid-plan-status-activity-logs': {
      eventType: string;
      createdAt: string;
      employeeId?: string | null;
      /** The note for the client. */
      reason?: string;
      saleId?: string;
      receiptNumber?: string;
    };
  }

  interface WireRelationships {
    'checkout-appointments': { customer: 'customers' | null; groupOwner: 'customers' | null };
    'paid-plan-entry-details': { statusActivityLogs: 'paid-plan-status-activity-logs'[] };
  }

  interface WireMeta {
    /** How many match the filters, and how many the business has in all. */
    soldPaidPlans: { totalCount: number; totalEntries: number };
  }
}
