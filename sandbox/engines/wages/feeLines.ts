// What the platform has taken of a sale, as far as the team shares it.
import { cardFeeOf } from '#sandbox/engines/wallets/cardFees.ts';
import { GROUP_OF_ITEM } from './commissionBase.ts';
import {
  bookingFeeOn,
  type FeeOnSale,
  isCharged,
  newClientFeeOn,
  worthOfVisit,
} from '#sandbox/engines/platform/marketplaceFees.ts';
import { ELECTRONIC } from '#sandbox/engines/payments/paymentKinds.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { addAmounts, roundAmount } from '#src/localisation/money/money.ts';
import { PAY_RUN_FEE_SETTINGS, type PayRunFeeSetting } from '#src/team/wire.ts';
import type { PayLine } from '#sandbox/model/payRuns.ts';
import { isOwnTaking } from './ownSales.ts';

const { BookingFees, NewClientFees, PaymentProcessingFees } = PAY_RUN_FEE_SETTINGS;

/** As they were set on that day: what was earned before keeps its fees. */
export const feesOn = (tables: Tables, businessId: string, date: string) =>
  tables
    .payRunFeesOf(businessId)
    .toSorted((a, b) => (a.from < b.from ? -1 : 1))
    .findLast(({ from }) => from <= date)?.fees ?? [];

/** What a fee is taken on: clients pay by card for everything, but the marketplace has only brought the visit. */
const worthFor = (fee: PayRunFeeSetting, items: FeeOnSale['items']) =>
  Number(
    fee === PaymentProcessingFees ? addAmounts(...items.map(({ gross }) => gross)) : worthOfVisit(items),
  );

const FEES: Record<PayRunFeeSetting, (tables: Tables, sale: Sale, employeeId: string) => FeeOnSale> = {
  [BookingFees]: bookingFeeOn,
  [PaymentProcessingFees](tables, { id, places, items }, employeeId) {
    const fees = tables
      .paymentsOfSale(id)
      .filter(({ status, paymentMethodType }) => status === 'COMPLETED' && ELECTRONIC[paymentMethodType])
      // The card fee was already deducted from what reached their own wallet.
      .filter((payment) => !isOwnTaking(tables, payment, employeeId))
      .map((payment) => cardFeeOf(payment, places));
    return { amount: addAmounts(...fees), items };
  },
  [NewClientFees]: newClientFeeOn,
};

/** What the platform doesn't charge for a sale that was voided in time. */
const isReturned = (fee: PayRunFeeSetting) => fee !== PaymentProcessingFees;

/**
 * The people who earn from a sale pay its fees for the part that they have sold. If it is voided before the platform
 * has charged it, they get them back.
 */
export function feeLines(tables: Tables, business: Business, commissions: readonly PayLine[]): PayLine[] {
  const dayOf = dayOnClock(business);
  const earned = Map.groupBy(commissions, ({ employeeId, saleId }) => `${employeeId}-${saleId}`);
  return [...earned].flatMap(([key, lines]) => {
    const sale = tables.sales.need(lines[0]!.saleId);
    const sold = lines.find(({ kind }) => kind === 'SALE');
    const isVisit = sale.items.some(({ type }) => GROUP_OF_ITEM[type] !== 'CANCELLATION');
    const voided = lines.find(({ kind }) => kind === 'REFUND' && !sale.originalSaleId && isVisit);
    const isBack = voided !== undefined && !isCharged(tables, sale);
    const sellerId = lines[0]!.employeeId;
    return feesOn(tables, business.id, dayOf(sale.createdAt)).flatMap((fee): PayLine[] => {
      const { amount, items } = FEES[fee](tables, sale, sellerId);
      const taken = Number(amount);
      const theirs = items.filter(({ employeeId }) => employeeId === sellerId);
      const [own, whole] = [worthFor(fee, theirs), worthFor(fee, items)];
      if (!taken || !whole) return [];
      const line = (
        { employeeId, locationId, date, saleId }: PayLine,
        part: number,
        prefix = '',
      ): PayLine => ({
        key: `${prefix}${fee}-${key}`,
        type: 'COMMISSIONS',
        employeeId,
        locationId,
        date,
        amount: roundAmount((part * own) / whole, sale.places),
        saleId,
        kind: 'PLATFORM_FEE',
        name: fee,
      });
      return [
        ...(sold ? [line(sold, -taken)] : []),
        ...(isBack && isReturned(fee) ? [line(voided, taken, 'void-')] : []),
      ];
    });
  });
}
