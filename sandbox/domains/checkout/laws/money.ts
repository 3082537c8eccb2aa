// Where money is said to be: in payments, sales, deposits, drafts and wallets.
import { ELECTRONIC } from '#sandbox/engines/payments/paymentKinds.ts';
import { cents, dateOf, sumOf, tally, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { transactions } from '#sandbox/engines/sales/salesReports.ts';
import type { OrderPaymentMethodType } from '#src/checkout/wire.ts';

/** What else wallets get and give. */
const OTHER_MONEY = /^(fee|pay|payout|transfer|charge|top-up|loan|departure)-/;

const TAKEN_MONEY = /^(payment|deposit)-/;

/** By day, place and way, in cents. */
type Money = ReadonlyMap<string, number>;

const saleLines = ({ items, serviceCharges }: Sale) => [...items, ...serviceCharges];

const isByCard = (way: string) => way in ELECTRONIC || way.endsWith('_CREDIT');

export function moneyOf(salon: Salon) {
  const { tables } = salon;
  const earlierSales = new Set(tables.salesOf(SALON).map(({ id }) => id));
  const selfEmployed = tables.merchantAgreementsOf(SALON);
  const standingSales = () => tables.salesOf(SALON).filter(({ voidance }) => !voidance);

  /** What has moved. */
  const moved = (): Money =>
    tally(
      transactions
        .rows(salon.visit)
        .map((one) => [
          `${dateOf(one.createdAt)} ${one.locationId} ${one.paymentMethodType}`,
          cents(one.amount),
        ]),
    );
  /** What was sold, by day and place. */
  const sold = (): Money =>
    tally(
      standingSales().flatMap((sale) =>
        saleLines(sale).map(
          ({ gross }) => [`${dateOf(sale.createdAt)} ${sale.locationId}`, cents(gross)] as const,
        ),
      ),
    );

  /** Money that came, less what it came for: sales, deposits that are held, and drafts. */
  function unexplained(money: Money) {
    const held = tables.deposits.where((one) => one.businessId === SALON && !one.used && !one.refundedAt);
    const inDrafts = tables.payments.where(
      ({ businessId, status, saleId, isDeposit, orderId }) =>
        businessId === SALON && status === 'COMPLETED' && !saleId && !isDeposit && orderId !== null,
    );
    const inSales = total(standingSales(), (sale) => sumOf(saleLines(sale), 'gross') + sumOf(sale.tips));
    return total(money.values()) - inSales - sumOf([...held, ...inDrafts]);
  }

  /** What wallets have got by card, less what cards have paid. */
  function banked(money: Money) {
    const entries = tables.walletEntries.where(({ sourceId }) => !OTHER_MONEY.test(sourceId));
    const byCard = [...money].filter(([key]) => isByCard(key.split(' ')[2]!));
    return sumOf(entries) - total(byCard, ([, amount]) => amount);
  }

  const depositOf = ({ paymentMethodType, paymentMethodId }: Payment) =>
    paymentMethodType === 'DEPOSIT' ? tables.deposits.get(paymentMethodId ?? '') : undefined;
  /** What entries in wallets name as the reason for a payment. */
  function sourcesOf(payment: Payment) {
    const deposit = depositOf(payment);
    return [
      `payment-${payment.id}`,
      ...(deposit ? [`deposit-${deposit.id}`, `payment-${deposit.paymentId}`] : []),
    ];
  }
  /** Of each new sale: how much more a self-employed person's wallet holds than what cards paid for their work. */
  function misplaced() {
    const gaps = new Map<string, number>();
    // Whatever else names a sale has put its card money right.
    const corrections = tables.walletEntries.where(
      ({ sourceId }) => !OTHER_MONEY.test(sourceId) && !TAKEN_MONEY.test(sourceId),
    );
    for (const sale of standingSales()) {
      if (earlierSales.has(sale.id) || sale.originalSaleId || tables.refundsOf(sale.id).length) continue;
      const payments = tables.paymentsOfSale(sale.id).filter(({ status }) => status === 'COMPLETED');
      const wayOf = (one: Payment): OrderPaymentMethodType => (depositOf(one) ?? one).paymentMethodType;
      const paid = sumOf(payments);
      const paidByCard = sumOf(payments.filter((one) => ELECTRONIC[wayOf(one)]));
      const entries = [
        ...[...new Set(payments.flatMap(sourcesOf))].flatMap((id) => tables.entriesOfSource(id)),
        ...corrections.filter(({ sourceId }) => sourceId.split('-').includes(sale.id)),
      ];
      for (const { employeeId, merchantProviderId } of selfEmployed) {
        const isTheirs = (one: { employeeId: string | null }) => one.employeeId === employeeId;
        const work = sale.items.filter((item) => isTheirs(item) && /SERVICE|PRODUCT/.test(item.type));
        const earned = sumOf(work, 'gross') + sumOf(sale.tips.filter(isTheirs));
        const should = paid ? Math.round((earned * paidByCard) / paid) : 0;
        const has = sumOf(entries.filter(({ walletId }) => walletId === `merchant-${merchantProviderId}`));
        if (Math.abs(has - should) > 3) gaps.set(`${sale.id} ${salon.nameOf(employeeId)}`, has - should);
      }
    }
    return gaps;
  }

  return { moved, sold, unexplained, banked, misplaced };
}
