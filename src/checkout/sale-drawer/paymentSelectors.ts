/*
 * Reads payments, transactions, gift cards, payment methods and tip settings from the store's
 * tables and joins related records where a view needs them. Each group goes through wrapSelectors,
 * so callers pass the store's state while the functions here receive a session. The transaction
 * selectors share one helper that picks the rows of a sale, and then narrow them by small
 * predicates for post-tips, refunds and cards.
 */
import { PAYMENT_SOURCES, PAYMENT_STATUSES, TRANSACTION_TYPES } from '#src/checkout/wire.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { PaymentMethod } from '#src/settings/shared/PaymentMethod.ts';
import { PAYMENT_CHANNEL } from '#src/settings/wire.ts';
import {
  CheckoutPaymentMethod,
  GiftCard,
  GiftCardImage,
  Payment,
  SaleTransactions,
  TipSettingsData,
  VoucherCode,
} from './saleModels.ts';
import { paymentsOfSale } from './saleSelectors.ts';

type Id = string | number;

const { COMPLETED, FAILED, PENDING, PROCESSING } = PAYMENT_STATUSES;

export const paymentSelectors = wrapSelectors({
  getPayment(session, id: Id) {
    const payment = session.get(Payment, id);
    // Null tells callers that the payment isn't in the store. Otherwise the result is a copy in
    // which three ids are replaced by the records they point to.
    if (!payment) return null;
    return {
      ...payment,
      paymentMethod: session.get(PaymentMethod, payment.paymentMethod),
      voucherCode: session.get(VoucherCode, payment.voucherCode),
      giftCard: session.get(GiftCard, payment.giftCard),
    };
  },
});

/**
 * The rows hold saleId as a number while callers may pass text, hence Number(id): '7' finds the
 * rows of sale 7. Without a status, each row is compared with its own status, so all rows of the
 * sale pass.
 */
const transactionsOf = (session: Session, id: Id, status?: string) =>
  session
    .all(SaleTransactions)
    .filter((one) => one.saleId === Number(id) && one.status === (status ?? one.status));
const isPostTip = ({ source }: SaleTransactions) => source === PAYMENT_SOURCES.POST_TIP;
const isRefund = ({ transactionType }: SaleTransactions) => transactionType === TRANSACTION_TYPES.REFUND;
/**
 * Needs both the brand and the last digits; a row with just one of them doesn't count as a card.
 */
const hasCard = ({ creditCardBrand, creditCardLast4 }: SaleTransactions) =>
  Boolean(creditCardBrand && creditCardLast4);

export const saleTransactionsSelectors = wrapSelectors({
  getTransactionById: (session, id: Id) => session.get(SaleTransactions, id),
  getTransactionByIds: (session, ids: readonly string[]) =>
    session.all(SaleTransactions).filter(({ id }) => ids.includes(id)),
  getSalePostTipTransaction: (session, id: Id) => transactionsOf(session, id, COMPLETED).find(isPostTip),
  getSaleCardTransactions: (session, id: Id) => transactionsOf(session, id, COMPLETED).filter(hasCard),
  // A transaction and its payment share an id, which is how the name of the method is found.
  // Completed transactions without a payment in the store are left out.
  getSaleTransactions: (session, saleId: Id) =>
    transactionsOf(session, saleId, COMPLETED).flatMap(({ id }) => {
      const payment = paymentsOfSale(session, saleId).find((one) => one.id === id);
      return payment
        ? {
            id,
            name: session.get(PaymentMethod, payment.paymentMethod)?.name,
            quorvelPay: payment.quorvelPay,
          }
        : [];
    }),
  // Looks at transactions of every status, unlike getSalePostTipTransaction, which accepts
  // completed ones only.
  isInvoiceWithPostTip: (session, id: Id) => transactionsOf(session, id).some(isPostTip),
  // Reduces several refund attempts to one status. Pending counts as processing, and the order of
  // the list below decides: failed with pending gives processing, failed with completed gives
  // completed. The result is undefined if no post-tip refund has one of these statuses.
  getPostTipRefundTransactionStatus(session, id: Id) {
    const statuses = transactionsOf(session, id)
      .filter((one) => isPostTip(one) && isRefund(one))
      .map(({ status }) => (status === PENDING ? PROCESSING : status));
    return [PROCESSING, COMPLETED, FAILED].find((status) => statuses.includes(status));
  },
  hasRefundedProcessingTransaction: (session, id: Id) =>
    transactionsOf(session, id, PROCESSING).some(isRefund),
  // Post-tips are included even when their card details aren't there.
  getProcessingSaleCardTransactions: (session, id: Id) =>
    transactionsOf(session, id, PROCESSING).filter((one) => hasCard(one) || isPostTip(one)),
});

export const giftCardSelectors = wrapSelectors({
  getGiftCard(session, id: Id) {
    const card = session.get(GiftCard, id);
    return card ? { ...card, image: session.get(GiftCardImage, card.giftCardImageId) ?? null } : null;
  },
  // Either code identifies the card, and the match is exact, including case. The first match wins.
  getGiftCardByCode: (session, text: string) =>
    session.all(GiftCard).find(({ code, customCode }) => code === text || customCode === text) ?? null,
  getGiftCardList: (session) => session.all(GiftCard),
});

/** The form that sends a gift card to whom it is for. */
export const GIFT_CARD_FORM_FIELDS = {
  SENDER_NAME: 'senderName',
  RECIPIENT_NAME: 'recipientName',
  RECIPIENT_EMAIL: 'recipientEmail',
  MESSAGE: 'message',
} as const;

/**
 * Methods on these channels are left out of getCheckoutPaymentMethodList; the online card has its
 * own selector.
 */
const PLATFORM_CHANNELS: readonly string[] = [
  PAYMENT_CHANNEL.ONLINE_CARD,
  PAYMENT_CHANNEL.DEPOSIT,
  PAYMENT_CHANNEL.TERMINAL,
  PAYMENT_CHANNEL.QUORVEL_CREDIT,
];

export const checkoutPaymentMethodSelectors = wrapSelectors({
  getCheckoutPaymentMethodList: (session) =>
    session
      .all(CheckoutPaymentMethod)
      .filter(({ paymentChannel }) => !PLATFORM_CHANNELS.includes(paymentChannel)),
  getOnlineCardCheckoutPaymentMethod: (session) =>
    session
      .all(CheckoutPaymentMethod)
      .find(({ paymentChannel }) => paymentChannel === PAYMENT_CHANNEL.ONLINE_CARD),
});

/**
 * Keyed by the location's id as text. Settings without a location are skipped, and if two records
 * name the same location, the later one stays.
 */
const tipSettingsByLocation = (session: Session) =>
  Object.fromEntries(
    session
      .all(TipSettingsData)
      .flatMap((settings) => (settings.locationId ? [[String(settings.locationId), settings] as const] : [])),
  );

export const tipSettingsSelectors = wrapSelectors({
  // A location without settings counts as not enabled. A numeric id works too, since object keys
  // are text.
  getTipSettingsDataEnabledInNotificationsByLocationId: (session, locationId: Id) =>
    tipSettingsByLocation(session)[locationId]?.enabledInNotifications ?? false,
  getTipSettingsDataById(session, id: Id) {
    const settings = session.get(TipSettingsData, id);
    return settings ? { ...settings } : null;
  },
  getTipSettingsGroupedByLocation: tipSettingsByLocation,
});
