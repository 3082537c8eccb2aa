import { minorOf } from '#sandbox/engines/prices/minorUnits.ts';
import { wayOf, wayOfDeposit } from '#sandbox/engines/payments/paymentKinds.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { isByBank, isSpentDeposit, placeOfPayment, sharesOf } from '#sandbox/engines/wallets/whoseMoney.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { ReportPeriod } from '#src/reports/wire.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { partiesIn } from './common.ts';
import { isIn } from './periods.ts';
import { countsIn, soldPayments } from './payments.ts';
import { salonSales } from './sales.ts';
import type { Source } from './Source.ts';

/** In the order of the page. */
const STEPS = {
  ahead: 'Gift cards and vouchers sold',
  sold: 'Sales without gift cards and vouchers',
  spent: 'Gift cards and vouchers redeemed',
  deposited: 'Deposits received',
  used: 'Deposits used',
  merchants: 'Received for self-employed team members',
  others: 'Unpaid amounts and later payments',
};

type StepId = keyof typeof STEPS;

interface Step {
  id: StepId;
  amount: number;
  at: string;
  locationId: string;
  employeeId: string | null;
  clientId: string | null;
}

/** What has paid for a sale counts on its day, except for a tip that came later. */
const paidAt = (sale: Sale, { isPostTip, createdAt }: Payment) => (isPostTip ? createdAt : sale.createdAt);

/** Why the payments of some days differ from their sales: the steps add up to the payments. */
export function fromSalesToPayments(visit: Visit): Source<Step> {
  const { tables, workspace } = visit;
  const dayOf = dayOnClock(workspace);
  const [sales, payments] = [salonSales(visit), soldPayments(visit)];
  const parties = partiesIn<Step>(visit, {
    locationOf: ({ locationId }) => locationId,
    employeeOf: ({ employeeId }) => employeeId,
    clientOf: ({ clientId }) => clientId,
  });
  /** Paid before the sale, with something else than the salon's money of that day. */
  function earlierMoney(payment: Payment): StepId | undefined {
    // What goes back of a deposit is money again, unless a gift card or voucher had paid it.
    const deposit = isSpentDeposit(payment) && tables.deposits.need(payment.paymentMethodId);
    const { paymentMethodType } = deposit ? wayOfDeposit(deposit) : wayOf(tables, payment);
    if (paymentMethodType === 'GIFT_CARD' || paymentMethodType === 'VOUCHER') return 'spent';
    return deposit ? 'used' : undefined;
  }

  /** What has paid for a sale, as far as it isn't the salon's money for the salon's sales. */
  function stepsOfPayment(sale: Sale, payment: Payment): Step[] {
    const id = earlierMoney(payment);
    return sharesOf(tables, payment).flatMap(
      ({ employeeId, issuerId, isInWallet, amount, at = paidAt(sale, payment) }) => {
        const isSalons = !isInWallet || !isByBank(tables, payment);
        const units = minorOf(amount);
        const step = { at, employeeId, locationId: placeOfPayment(tables, payment), clientId: sale.clientId };
        return [
          ...(id && isSalons ? [{ ...step, id, amount: -units }] : []),
          ...(isSalons === Boolean(issuerId)
            ? [{ ...step, id: 'merchants' as const, amount: isSalons ? units : -units }]
            : []),
        ];
      },
    );
  }

  function stepsOf(period: ReportPeriod | null): Step[] {
    const isWithin = ({ at }: Step) => !period || isIn(period, dayOf(at));
    const sold = sales.rows(period).map(({ sale, type, gross, tip, employeeId }): Step => ({
      id: type === 'GIFT_CARD' || type === 'VOUCHER' ? 'ahead' : 'sold',
      amount: gross + tip,
      at: sale.createdAt,
      locationId: sale.locationId,
      employeeId,
      clientId: sale.clientId,
    }));
    const isCounted = countsIn(visit, period);
    const covered = tables
      .salesOf(workspace.id)
      .filter(({ voidance }) => !voidance)
      .flatMap((sale) =>
        tables
          .paymentsOfSale(sale.id)
          .filter(({ status }) => status === 'COMPLETED')
          .filter((payment) => isCounted(paidAt(sale, payment), payment))
          .flatMap((payment) => stepsOfPayment(sale, payment)),
      )
      .filter(isWithin);
    const received = payments.rows(period).map((row): Step => ({
      ...row,
      id: row.origin && 'deposit' in row.origin ? 'deposited' : 'others',
      amount: minorOf(row.amount),
      at: row.createdAt,
    }));
    // Whatever a sale has left to pay was paid with it, unless the payments of its day say otherwise.
    const due = [...sold, ...covered].map((step): Step => ({ ...step, id: 'others', amount: -step.amount }));
    const all = Map.groupBy([...sold, ...covered, ...received, ...due], ({ id }) => id);
    return (Object.keys(STEPS) as StepId[]).flatMap((id) => all.get(id) ?? []);
  }

  return {
    changedBy: [...new Set([...sales.changedBy, ...payments.changedBy])],
    rows: stepsOf,
    locationOf: ({ locationId }) => locationId,
    employeeOf: ({ employeeId }) => employeeId,
    dates: { paid: { title: 'Payment date', dayOf: ({ at }) => dayOf(at) } },
    momentOf: ({ at }) => at,
    groupings: {
      ...parties.groupings,
      step: {
        title: 'Step',
        type: 'TEXT',
        keyOf: ({ id }) => id,
        nameOf: ({ id }) => visit.words.say(STEPS[id]),
      },
    },
    measures: {
      total: { title: 'Total', type: 'MONEY', sum: ({ amount }) => amount, isDifference: true },
    },
    filters: parties.filters,
  };
}
