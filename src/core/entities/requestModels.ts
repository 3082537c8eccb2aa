/*
 * Describes the shape of each request: its JSON:API type and which of its fields point to other
 * resources. A field declared with relation() is given as an id and leaves under relationships
 * with the named type; the other fields stay attributes. The formatters call toApiResource on
 * these models to get the body.
 */
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { Row } from '#src/core/store/resourceRows.ts';

// Requests that are written like records but never stored.

interface Credentials extends Row {
  email: string;
  password: string;
}

export const UsersSignInRequest = new ApiModel<Credentials>({
  modelName: 'UsersSignInRequest',
  jsonApiType: 'sign-in-requests',
});

/**
 * Picks only the email from the credentials, so passing a password here is a type error.
 */
export const UsersResetRequest = new ApiModel<Pick<Credentials, 'id' | 'email'>>({
  modelName: 'UsersResetRequest',
  jsonApiType: 'send-reset-password-instructions-requests',
});

/**
 * The literal type allows no scope but 'reports'; another one has to be added here first.
 */
export const SessionTokenCreateRequest = new ApiModel<Row & { scope: 'reports' }>({
  modelName: 'SessionTokenCreateRequest',
  jsonApiType: 'session-token-create-requests',
});

export const AppointmentNoShowCreateRequest = new ApiModel<Row>({
  modelName: 'AppointmentNoShowCreateRequest',
  jsonApiType: 'appointment-no-show-create-requests',
});

/**
 * The customer is passed as a plain id, and relation() turns it into a pointer of type
 * "customers".
 */
export const CustomerBlockRequest = new ApiModel<Row & { customer: string; blockNote: string }>({
  modelName: 'CustomerBlockRequest',
  jsonApiType: 'block-customer-requests',
  fields: { customer: relation('customers') },
});

interface PaymentRefunds extends Row {
  employee: string;
  sale: string;
  /**
   * The ids of the payment requests that are sent beside the refund, not of payments that are
   * stored already.
   */
  payments: readonly string[];
  refundTips: readonly unknown[];
}

/**
 * Tips are not declared as a relation, so refundTips stays among the attributes.
 */
export const PaymentRefundsCreateRequest = new ApiModel<PaymentRefunds>({
  modelName: 'PaymentRefundsCreateRequest',
  jsonApiType: 'payment-refunds-create-requests',
  fields: {
    employee: relation('employees'),
    sale: relation('sales'),
    payments: relation('payment-create-requests'),
  },
});

interface Payment extends Row {
  amount: string | number;
  quorvelPay: boolean;
  payByApp: boolean;
  /**
   * Null in this field and the two below means that the payment has none; the relationship is then
   * sent empty.
   */
  voucherCode: string | null;
  checkoutPaymentMethod: string | null;
  terminal: string | null;
}

export const PaymentCreateRequest = new ApiModel<Payment>({
  modelName: 'PaymentCreateRequest',
  jsonApiType: 'payment-create-requests',
  fields: {
    voucherCode: relation('voucher-codes'),
    checkoutPaymentMethod: relation('checkout-payment-methods'),
    terminal: relation('terminals'),
  },
});

interface MenuItemPlace extends Row {
  sortingId: number;
  category: string | null;
}

/**
 * The type is that of the menu items themselves, not of a request, and the formatter adds the id
 * of the item to place.
 */
export const OfferCatalogMenuItemSortingRequest = new ApiModel<MenuItemPlace>({
  modelName: 'OfferCatalogMenuItemSortingRequest',
  jsonApiType: 'offer-catalog-menu-items',
  fields: { category: relation('offer-catalog-categories') },
});
