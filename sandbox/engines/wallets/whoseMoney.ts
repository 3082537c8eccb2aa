// Whose wallet card money is for. It follows the work: self-employed people get what cards pay for the services, products
// and tips that are sold through them, and the business gets the rest.
import { ELECTRONIC, wayOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { agreedCartOf } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Deposit, Item, Payment, Tip } from '#sandbox/model/orders.ts';
import type { Sale, Taxed } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import { wasSelling } from './merchants.ts';
import { addUp } from '#sandbox/engines/prices/amounts.ts';

type Way = Pick<Payment, 'paymentMethodType'>;

export const isCredit = ({ paymentMethodType }: Way) => paymentMethodType === 'QUORVEL_CREDIT';

export const isBanked = (payment: Way) => Boolean(ELECTRONIC[payment.paymentMethodType]) || isCredit(payment);

/** Also for what a client had paid by card before the visit. */
function isByBank(tables: Tables, payment: Payment) {
  const isUsedDeposit = payment.paymentMethodType === 'DEPOSIT' && Number(payment.amount) > 0;
  return isBanked(isUsedDeposit ? tables.deposits.need(payment.paymentMethodId) : wayOf(tables, payment));
}

export interface Part {
  /** Whose wallet it is for, unless it is the business's. */
  merchantId: string | undefined;
  amount: string;
}

export interface Sold {
  /** A tip has none. */
  type?: Item['type'];
  employeeId: string | null;
  merchantId?: string | null;
}

/** Everything else that somebody sells is the business's: it owes the services of a package, or the worth of a gift card. */
const isOwnWork = ({ type }: Sold) => !type || type.startsWith('SERVICE') || type === 'PRODUCT';

/** Who sold on their own account at that moment, by their id in the team. */
export const merchantsAt = (tables: Tables, businessId: string, at: string) =>
  new Map(
    tables
      .merchantAgreementsOf(businessId)
      .filter((agreement) => wasSelling(tables, agreement, at))
      .map(({ employeeId, merchantProviderId }) => [employeeId, merchantProviderId]),
  );

/** The one of these self-employed people whose work it is, if it isn't the business's. */
export function earnerAmong(merchants: ReadonlyMap<string, string>) {
  const ids = new Set(merchants.values());
  return (line: Sold) => {
    const id = isOwnWork(line) ? (line.merchantId ?? merchants.get(line.employeeId ?? '')) : undefined;
    return id && ids.has(id) ? id : undefined;
  };
}

/** What a sale was for. What went back is taken from whoever the sale names now. */
export function earnerIn(tables: Tables, sale: Sale) {
  const original = tables.sales.get(sale.originalSaleId) ?? sale;
  const merchants = merchantsAt(tables, sale.businessId, original.createdAt);
  for (const { employeeId, closedAt } of tables.merchantAgreementsOf(sale.businessId))
    if (closedAt && sale.createdAt > closedAt) merchants.delete(employeeId);
  const earnerOf = earnerAmong(merchants);
  const sold = new Map<string, Sold>([...original.items, ...original.tips].map((line) => [line.id, line]));
  return (line: Sold & { id: string }) => earnerOf(sold.get(line.id) ?? line);
}

interface Line extends Part {
  /** A tip that is left later has a payment of its own, which nobody else gets a part of. */
  isLater: boolean;
}

function linesOf(
  cart: { items: readonly (Item & Taxed)[]; serviceCharges: readonly Taxed[]; tips: readonly Tip[] },
  earnerOf: (line: Sold & { id: string }) => string | undefined,
): Line[] {
  return [
    ...cart.items.map((item) => ({ merchantId: earnerOf(item), amount: item.gross, isLater: false })),
    ...cart.serviceCharges.map(({ gross }) => ({ merchantId: undefined, amount: gross, isLater: false })),
    ...cart.tips.map((tip) => ({
      merchantId: earnerOf(tip),
      amount: tip.amount,
      isLater: tip.channel === 'POST_TIP',
    })),
  ];
}

type Weight = readonly [merchantId: string | undefined, worth: number];

function weigh(lines: readonly Part[]): Weight[] {
  const byMerchant = Map.groupBy(lines, ({ merchantId }) => merchantId);
  return [...byMerchant].map(([merchantId, own]) => [
    merchantId,
    own.reduce((sum, { amount }) => sum + Number(amount), 0),
  ]);
}

function shared(amount: string, weights: readonly Weight[], places: number): Part[] {
  if (!weights.some(([merchantId, worth]) => merchantId && worth)) return [{ merchantId: undefined, amount }];
  const amounts = shareOut(
    amount,
    weights.map(([, worth]) => worth),
    places,
  );
  return weights
    .map(([merchantId], index) => ({ merchantId, amount: amounts[index]! }))
    .filter((part) => Number(part.amount));
}

/** How much of a sale cards have paid, from 0 to 1. The rest is in the till, and the business owes people their part. */
export function partPaidByCard(tables: Tables, sale: Sale, isPostTip = false): number {
  const paid = tables
    .paymentsOfSale(sale.originalSaleId ?? sale.id)
    .filter((payment) => payment.status === 'COMPLETED' && Boolean(payment.isPostTip) === isPostTip);
  const total = Number(addUp(paid, sale.places));
  const byCard = paid.filter((payment) => isByBank(tables, payment));
  return total ? Number(addUp(byCard, sale.places)) / total : 0;
}

/**
 * What goes back comes out of the wallets of those whose work it was, as far as cards had paid it. If it goes back in
 * cash, the business has paid it for them.
 */
function partsGivenBack(
  tables: Tables,
  sale: Sale,
  payment: Payment,
  lines: readonly Line[],
  alike: readonly Payment[],
): Part[] {
  const earned = weigh(lines).filter(([merchantId]) => merchantId);
  const part = partPaidByCard(
    tables,
    sale,
    lines.every(({ isLater }) => isLater),
  );
  const owed = earned.reduce((sum, [, worth]) => sum + worth * part, 0);
  if (!owed) return [{ merchantId: undefined, amount: payment.amount }];
  const isBack = isByBank(tables, payment);
  const sum = (payments: readonly Payment[]) => Number(addUp(payments, sale.places));
  const byCard = sum(alike.filter((one) => isByBank(tables, one)));
  const fromCards = Math.max(owed, byCard);
  const [total, own] = isBack ? [byCard, fromCards] : [sum(alike) - byCard, owed - fromCards];
  const weights = earned.map(([merchantId, worth]): Weight => [merchantId, (worth * part * own) / owed]);
  return shared(payment.amount, [...weights, [undefined, total - own]], sale.places);
}

/** For whose wallets a payment is. */
export function partsOfPayment(tables: Tables, payment: Payment): Part[] {
  const { businessId, amount, createdAt, saleId, orderId } = payment;
  const whole = [{ merchantId: undefined, amount }];
  const sale = tables.sales.get(saleId);
  if (!tables.merchantAgreementsOf(businessId).length) return whole;
  if (!sale) {
    const order = tables.orders.get(orderId);
    if (!order || !isByBank(tables, payment)) return whole;
    const earnerOf = earnerAmong(merchantsAt(tables, businessId, createdAt));
    const lines = linesOf({ ...priceCart(order), tips: order.tips }, earnerOf);
    return shared(amount, weigh(lines), order.places);
  }
  if (!sale.originalSaleId && !isByBank(tables, payment)) return whole;
  const isForLater = (one: Payment) => Boolean((tables.payments.get(one.refundOfId) ?? one).isPostTip);
  const payments = tables.paymentsOfSale(sale.id).filter(({ status }) => status === 'COMPLETED');
  const isApart = payments.some(isForLater);
  const isLater = isForLater(payment);
  const lines = linesOf(sale, earnerIn(tables, sale)).filter((line) => !isApart || line.isLater === isLater);
  if (!sale.originalSaleId) return shared(amount, weigh(lines), sale.places);
  const alike = payments.filter((one) => isForLater(one) === isLater);
  return partsGivenBack(tables, sale, payment, lines, alike);
}

/** For whose wallets a deposit is: the visit's, until a sale has used it. */
export function partsOfDeposit(tables: Tables, deposit: Deposit, now: string): Part[] {
  const { id, businessId, appointmentId, amount, used } = deposit;
  const whole = [{ merchantId: undefined, amount }];
  if (!isBanked(deposit) || !tables.merchantAgreementsOf(businessId).length) return whole;
  const payment = tables
    .paymentsOfSale(used?.saleId ?? '')
    .find((one) => one.paymentMethodType === 'DEPOSIT' && one.paymentMethodId === id);
  if (payment) return partsOfPayment(tables, payment);
  const earnerOf = earnerAmong(merchantsAt(tables, businessId, now));
  const cart = agreedCartOf(tables, tables.appointments.need(appointmentId));
  const lines = linesOf({ ...priceCart(cart), tips: cart.tips }, earnerOf);
  return shared(amount, weigh(lines), placesOf(tables.businesses.need(businessId).currencyCode));
}
