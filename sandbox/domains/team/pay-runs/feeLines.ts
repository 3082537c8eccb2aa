// What the platform has taken of a sale, as far as the team shares it.
import { cardFeeOf } from '#sandbox/engines/cardFees.ts';
import { bookingFeeOn, newClientFeeOn } from '#sandbox/engines/marketplaceFees.ts';
import { ELECTRONIC } from '#sandbox/engines/sales/paymentKinds.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAmounts, roundAmount } from '#src/localisation/money/money.ts';
import { PAY_RUN_FEE_SETTINGS, type PayRunFeeSetting } from '#src/team/wire.ts';
import type { PayLine } from './model.ts';
import { isOwnTaking } from './ownTakings.ts';

const { BookingFees, NewClientFees, PaymentProcessingFees } = PAY_RUN_FEE_SETTINGS;

/** As they were set on that day: what was earned before keeps its fees. */
export const feesOn = (tables: Tables, businessId: string, date: string) =>
  tables
    .payRunFeesOf(businessId)
    .toSorted((a, b) => (a.from < b.from ? -1 : 1))
    .findLast(({ from }) => from <= date)?.fees ?? [];

const grossOf = (items: Sale['items']) => addAmounts(...items.map(({ gross }) => gross));

const FEES: Record<PayRunFeeSetting, (tables: Tables, sale: Sale, employeeId: string) => string> = {
  [BookingFees]: bookingFeeOn,
  [PaymentProcessingFees]: (tables, { id, places }, employeeId) =>
    addAmounts(
      ...tables
        .paymentsOfSale(id)
        .filter(({ status, paymentMethodType }) => status === 'COMPLETED' && ELECTRONIC[paymentMethodType])
        // The card fee was already deducted from what reached their own wallet.
        .filter((payment) => !isOwnTaking(tables, payment, employeeId))
        .map((payment) => cardFeeOf(payment, places)),
    ),
  [NewClientFees]: newClientFeeOn,
};

/** The people who earn from a sale pay its fees for the part that they have sold. */
export function feeLines(tables: Tables, businessId: string, commissions: readonly PayLine[]): PayLine[] {
  const sold = commissions.filter(({ kind, saleId }) => kind === 'SALE' && saleId);
  const byPerson = Map.groupBy(sold, ({ employeeId, saleId }) => `${employeeId}-${saleId}`);
  return [...byPerson].flatMap(([key, [line]]) => {
    const { employeeId, locationId, date, saleId } = line!;
    const sale = tables.sales.need(saleId);
    const whole = Number(grossOf(sale.items));
    const own = Number(grossOf(sale.items.filter((item) => item.employeeId === employeeId)));
    return feesOn(tables, businessId, date).flatMap((fee): PayLine[] => {
      const taken = Number(FEES[fee](tables, sale, employeeId));
      if (!taken || !whole) return [];
      const amount = roundAmount((-taken * own) / whole, sale.places);
      return [
        {
          key: `${fee}-${key}`,
          type: 'COMMISSIONS',
          employeeId,
          locationId,
          date,
          amount,
          saleId,
          kind: 'PLATFORM_FEE',
          name: fee,
        },
      ];
    });
  });
}
