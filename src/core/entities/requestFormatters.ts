/*
 * Turns form values and records into the JSON:API bodies of requests. The formatters hand their
 * values to a request model, whose toApiResource splits them into attributes and relationships,
 * and then add what the model can't know, such as ids. Only createMarketplaceCheckoutUser writes
 * its body by hand.
 */
import { toId, type IdOrRecord } from '#src/core/store/ApiModel.ts';
import type { Row } from '#src/core/store/resourceRows.ts';
import {
  CustomerBlockRequest,
  OfferCatalogMenuItemSortingRequest,
  PaymentCreateRequest,
  PaymentRefundsCreateRequest,
  UsersResetRequest,
  UsersSignInRequest,
} from './requestModels.ts';

type Reference = IdOrRecord<Row> | null | undefined;
/**
 * A missing reference becomes null, not undefined, so that the relationship is still sent, as {
 * data: null }. An empty string counts as missing, too.
 */
const idOf = (reference: Reference) => (reference ? toId(reference) : null);

interface RefundedPayment {
  amount: string | number;
  quorvelPay?: unknown;
  checkoutPaymentMethod?: Reference;
  voucherCode?: Reference;
  terminal?: Reference;
}

interface Refund {
  employee: IdOrRecord<Row>;
  saleId: string;
  orderedPayments: readonly RefundedPayment[];
  tips?: readonly unknown[];
}

interface MarketplaceUser {
  id: string;
  firstName: string;
  lastName: string;
  contactNumber: string;
}

/** The bodies of requests that more than one area sends. */
export const formatters = {
  usersSignInRequestFromForm: ({ email, password }: { email: string; password: string }) =>
    UsersSignInRequest.toApiResource({ email, password }),

  usersResetRequestFromForm: ({ email }: { email: string }) => UsersResetRequest.toApiResource({ email }),

  customerBlockRequest: ({ customerId, blockNote }: { customerId: string; blockNote: string }) =>
    CustomerBlockRequest.toApiResource({ customer: customerId, blockNote }),

  /** The payments are listed beside the refund, each with an id that is valid only within this request. */
  paymentRefundsCreateRequest({ employee, saleId, orderedPayments, tips = [] }: Refund) {
    // Ids come from the position: the first payment is "1", the second "2". The refund refers to
    // its payments by these ids, so both must come from this one list.
    const payments = orderedPayments.map((payment, index) => {
      const { data } = PaymentCreateRequest.toApiResource({
        amount: payment.amount,
        quorvelPay: Boolean(payment.quorvelPay),
        payByApp: false,
        checkoutPaymentMethod: idOf(payment.checkoutPaymentMethod),
        voucherCode: idOf(payment.voucherCode),
        terminal: idOf(payment.terminal),
      });
      // The id stands after the spread so that it wins over one that the model may have set.
      return { ...data, id: String(index + 1) };
    });
    // Built after the payments, because it needs their ids. Without tips, an empty list is sent.
    const { data } = PaymentRefundsCreateRequest.toApiResource({
      employee: toId(employee),
      sale: saleId,
      payments: payments.map(({ id }) => id),
      refundTips: tips,
    });
    return { data, included: payments };
  },

  offerCatalogMenuItemSortingUpdateRequest(
    id: string,
    place: { sortingId: number; category: string | null },
  ) {
    // The place holds no id, so the item's own is put on the finished resource.
    const { data } = OfferCatalogMenuItemSortingRequest.toApiResource(place);
    return { data: { ...data, id } };
  },

  // Here the id is an ordinary attribute and doesn't stand beside the type, as it does in the
  // other bodies.
  createMarketplaceCheckoutUser: ({ id, firstName, lastName, contactNumber }: MarketplaceUser) => ({
    data: { type: 'marketplace-user', attributes: { id, firstName, lastName, contactNumber } },
  }),
};
