/*
 * Answers queries about finished sales and fills in the fields of sales, their items and their
 * payments. A sale is first checked for whether the visitor may see it, then put into wire form by
 * saleOnWire. Fields that need more work, such as linked sales, returned deposits or what voiding
 * would do, are worked out by the resolvers below when a query asks for them.
 */
import { describeLine } from '#sandbox/engines/onWire/itemsOnWire.ts';
import { standingSalesOf } from '#sandbox/engines/sales/clientSales.ts';
import { demandSales, seesOrder, seesSale, visibleSale } from '#sandbox/engines/orders/orders.ts';
import { owedOrdersOf } from '#sandbox/engines/orders/owed.ts';
import { packageStateOf } from '#sandbox/engines/prices/packageState.ts';
import { giftCardAtCounter } from '#sandbox/engines/prepaid/paying.ts';
import {
  ELECTRONIC,
  methodIdOf,
  namePayment,
  nameOfWay,
  wayBackOfDeposit,
} from '#sandbox/engines/payments/paymentKinds.ts';
import { rehearseVoid } from '#sandbox/engines/refunds/rehearseVoid.ts';
import { visitsToldOf } from '#sandbox/engines/refunds/voidSale.ts';
import { familyOf } from '#sandbox/engines/sales/refundable.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import { connection, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import { fold } from '#sandbox/world/List.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { activityOf } from './activity.ts';
import { owedOrderOnWire, saleOnWire } from './saleOnWire.ts';
import { nameLine } from '#sandbox/engines/prices/nameLine.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * Limits the receipt search to a short list of suggestions.
 */
const MOST_FOUND = 8;

/**
 * Other payment types have no entry and so give no channel.
 */
const PHONE_CHANNELS: Record<string, string> = { PAY_BY_QR: 'QR', PAY_BY_LINK: 'SMS' };

/**
 * Three types are their own channel and are tested first, so they are never reduced to the two
 * general ones. The rest depend on whether ELECTRONIC lists them.
 */
function channelOf({ paymentMethodType: type }: Payment) {
  if (type === 'TERMINAL' || type === 'DEPOSIT' || type === 'QUORVEL_CREDIT') return type;
  return ELECTRONIC[type] ? 'ONLINE_CARD' : 'OTHER';
}

export default {
  Query: {
    Partners_sales: (
      _,
      { customerId, statuses, ...paging }: Paging & { customerId: string; statuses?: string[] },
      visit,
    ) => {
      const { tables, demand, own } = visit;
      demand('CAN_SEE_CUSTOMER_DETAILS', 'INVOICES');
      const { id } = own(tables.clients, customerId);
      // Without statuses everything is wanted, but an empty list matches nothing. It reads only
      // paymentStatus, so it works for sales and owed orders alike.
      const isWanted = ({ paymentStatus }: Pick<Sale, 'paymentStatus'>) =>
        !statuses || statuses.includes(paymentStatus);
      const sales = standingSalesOf(tables, id)
        .filter((sale) => seesSale(visit, sale) && isWanted(sale))
        .toReversed();
      const owed = owedOrdersOf(tables, id, todayAt(visit))
        .filter((one) => seesOrder(visit, one.order) && isWanted(one))
        .toReversed();
      // Owed orders come before all sales, whatever their dates, and each group is reversed on its
      // own. Paging works on the joined list, so a page can contain both.
      return connection(
        [...owed.map((one) => owedOrderOnWire(visit, one)), ...sales.map((sale) => saleOnWire(visit, sale))],
        paging,
      );
    },

    Partners_salesByReceipt: (_, { receiptNumber }: { receiptNumber: string }, visit) => {
      demandSales(visit);
      // Spaces and hash signs are taken out, so "# 12" finds the same as "12".
      const wanted = fold(receiptNumber).replaceAll(/[\s#]/g, '');
      const found = visit.tables
        .salesOf(visit.workspace.id)
        .filter((sale) => fold(sale.receiptNumber).includes(wanted) && seesSale(visit, sale))
        .toReversed();
      // Exact matches are put first and the set removes their second appearance. For "12", receipt
      // 12 comes before 120 and 112, and it cannot be cut off by the limit behind partial matches.
      const exact = found.filter((sale) => fold(sale.receiptNumber) === wanted);
      return [...new Set([...exact, ...found])].slice(0, MOST_FOUND).map((sale) => saleOnWire(visit, sale));
    },

    Partners_sale: (_, { id }: { id: string }, visit) => saleOnWire(visit, visibleSale(visit, id)),
    // Takes a sale or a refund and returns the whole family, including the one asked for. The
    // number is made a string because ids are stored as strings.
    Partners_linkedSales: (_, { saleIdOrRefundId }: { saleIdOrRefundId: number }, visit) => {
      const asked = visibleSale(visit, String(saleIdOrRefundId));
      return familyOf(visit.tables, asked).map((sale) => saleOnWire(visit, sale));
    },

    Partners_saleActivitiesWithRefunds: (_, { saleId }: { saleId: number }, visit) =>
      activityOf(visit, visibleSale(visit, String(saleId))),

    // Only workspaces in France have this record. The location is not even looked up for others,
    // who get null.
    nf525FiscalEntity: (_, { locationId }: { locationId: string }, { tables, workspace, own }) =>
      workspace.countryCode === 'FR'
        ? { locationId, activatedAt: own(tables.locationSelling, locationId).fiscalActivatedAt }
        : null,
  },

  Provider: { printReceipts: (_, _args, { world }) => world.outside.printReceipts === true },

  Partners_Sale: {
    // The family contains the sale itself, which has to be removed here so that it is not linked
    // to itself.
    linkedSales: (sale: Sale, _args, visit) =>
      familyOf(visit.tables, sale)
        .filter(({ id }) => id !== sale.id)
        .map((other) => saleOnWire(visit, other)),
    vouchers: ({ id }: Sale, _args, { tables }) =>
      tables.vouchersOfSale(id).map((voucher) => ({ ...voucher, voucherCode: [voucher] })),
    giftCards: ({ id }: Sale, _args, { tables }) =>
      tables.giftCardsOfSale(id).map((card) => giftCardAtCounter(tables, card)),
    // Deposits of the sale's visits that this very sale made unnecessary and that have been
    // refunded. The matching payment is found by an identical creation time, as the deposit does
    // not name it here, and the id is undefined if there is none.
    returnedDeposits: ({ id, appointmentIds }: Sale, _args, { tables, words }) =>
      appointmentIds
        .flatMap((appointmentId) => tables.depositsOf(appointmentId))
        .filter(({ unneededById, refundedAt }) => unneededById === id && refundedAt)
        .map((deposit) => ({
          ...deposit,
          method: nameOfWay(words, wayBackOfDeposit(deposit)),
          paymentId: tables
            .paymentsOfSale(id)
            .find((one) => one.paymentMethodType === 'DEPOSIT' && one.createdAt === deposit.createdAt)?.id,
        })),
    voiding: (sale: Sale, _args, visit) => {
      const { world, tables, words } = visit;
      // The ways back are taken out so that they can be sent with readable names. The other
      // results pass through unchanged, including the moves that a later void sends back as
      // seenMoves.
      const { goesBackOnto, ...money } = rehearseVoid(world, authorOf(visit), sale);
      return {
        ...money,
        goesBackOnto: goesBackOnto.map(({ amount, paymentMethodType }) => ({
          amount,
          method: nameOfWay(words, { paymentMethodType, description: '' }),
        })),
        toldClients: visitsToldOf(tables, sale).map(({ clientId }) =>
          clientNames(visit)(tables.clients.need(clientId)),
        ),
      };
    },
    memberships: ({ id }: Sale, _args, { tables }) => tables.membershipsOfSale(id),
    packageInstances: ({ id }: Sale, _args, visit) =>
      visit.tables.packagesOfSale(id).map((sold) => {
        // An active package is the normal case and is sent as null, so only other states reach the
        // screen as something to show.
        const state = packageStateOf(authorOf(visit), sold);
        return {
          ...sold,
          state: state === 'ACTIVE' ? null : state,
          benefitsCount: sold.benefits.length,
          expiresOn: sold.expiresAt,
        };
      }),
  },

  Partners_SaleItem: {
    name: (item: SaleItem, _args, visit) => nameLine(item, visit),
    description: (item: SaleItem, _args, visit) => describeLine(item, visit),
  },

  Partners_Payment: {
    description: (payment: Payment, _args, { tables, words }) => namePayment(tables, words, payment),
    // Refunds are stored as payments with a negative amount, so the sign alone decides. Zero
    // counts as a payment.
    transactionType: ({ amount }: Payment) => (Number(amount) < 0 ? 'REFUND' : 'PAYMENT'),
    source: ({ isPostTip }: Payment) => (isPostTip ? 'POST_TIP' : 'SALE'),
    electronicPaymentMethod: ({ paymentMethodType }: Payment) => ELECTRONIC[paymentMethodType],
    channel: ({ paymentMethodType }: Payment) => PHONE_CHANNELS[paymentMethodType],
    creditCardBrand: ({ card }: Payment) => card?.brand,
    creditCardLast4: ({ card }: Payment) => card?.last4,
    // A payment that is not completed has collected nothing, so it has no such time even though it
    // was created.
    collectedAt: ({ status, createdAt }: Payment) => (status === 'COMPLETED' ? createdAt : null),
    // Only the OTHER type points to an entry in paymentTypes, which may since have been deleted.
    // For the remaining types the id means something else and must not be looked up there.
    paymentMethod: (payment: Payment, _args, { tables, words }) => ({
      id: methodIdOf(payment),
      name: namePayment(tables, words, payment),
      paymentChannel: channelOf(payment),
      deletedAt:
        payment.paymentMethodType === 'OTHER'
          ? tables.paymentTypes.get(payment.paymentMethodId)?.deletedAt
          : null,
    }),
  },
} satisfies Resolvers;
