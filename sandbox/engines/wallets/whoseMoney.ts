// Whose a sale is, and whose the money that was paid for it. It follows the work: what self-employed people do and sell
// is theirs, and the rest is the business's. Lines, payments and deposits say it themselves; for those that were stored
// before they did, it is worked out as it was on their day.
import { placeOfDeposit } from '#sandbox/engines/payments/depositOrigin.ts';
import { ELECTRONIC, wayOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { agreedCartOf } from '#sandbox/engines/prices/appointmentCart.ts';
import { addUp } from '#sandbox/engines/prices/amounts.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Cart, Deposit, Item, MoneyShare, Order, Owned, Payment } from '#sandbox/model/orders.ts';
import type { Sale, Taxed, TipMovement } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import { wasSelling } from './merchants.ts';

type Way = Pick<Payment, 'paymentMethodType'>;

export const isCredit = ({ paymentMethodType }: Way) => paymentMethodType === 'QUORVEL_CREDIT';

export const isBanked = (payment: Way) => Boolean(ELECTRONIC[payment.paymentMethodType]) || isCredit(payment);

/** What a sale takes out of a deposit. No money moves. */
export const isSpentDeposit = ({ paymentMethodType, amount }: Way & Pick<Payment, 'amount'>) =>
  paymentMethodType === 'DEPOSIT' && Number(amount) > 0;

/** Also for what a client had paid by card before the visit. */
export const isByBank = (tables: Tables, payment: Payment) =>
  isBanked(isSpentDeposit(payment) ? tables.deposits.need(payment.paymentMethodId) : wayOf(tables, payment));

export interface Sold {
  /** A tip has none. */
  type?: Item['type'];
  employeeId: string | null;
  merchantId?: string | null;
}

/** Everything else that somebody sells is the business's: it owes the services of a package, or the worth of a gift card. */
const isOwnWork = ({ type }: Sold) => !type || type.startsWith('SERVICE') || type === 'PRODUCT';

const OF_BUSINESS: Owned = { ownerId: null, issuerId: null };

/** Who sold on their own account at that moment. */
export const sellingAt = (tables: Tables, businessId: string, at: string) =>
  tables.merchantAgreementsOf(businessId).filter((agreement) => wasSelling(tables, agreement, at));

/** Whose something is that is sold at that moment. */
export function ownersAt(tables: Tables, businessId: string, at: string): (line: Sold) => Owned {
  const agreements = sellingAt(tables, businessId, at);
  return (line) => {
    const { employeeId, merchantId } = line;
    const agreement = agreements.findLast((one) =>
      merchantId ? one.merchantProviderId === merchantId : one.employeeId === employeeId,
    );
    if (!agreement || !isOwnWork(line)) return OF_BUSINESS;
    const { merchantProviderId: ownerId, terms } = agreement;
    return { ownerId, issuerId: terms.merchantIssuesInvoices ? ownerId : null };
  };
}

type Party = Omit<MoneyShare, 'amount'>;

export type SoldLine = Sold & Partial<Owned> & { id: string };

/** Who has sold the lines of a sale, and whose they are. What went back is taken from whoever the sale names now. */
export function ownersIn(tables: Tables, sale: Sale): (line: SoldLine) => Party {
  const { businessId, originalSaleId, createdAt } = sale;
  const agreements = tables.merchantAgreementsOf(businessId);
  const original = tables.sales.get(originalSaleId) ?? sale;
  const lines = new Map<string, SoldLine>(
    [...original.items, ...original.tips].map((line) => [line.id, line]),
  );
  if (!agreements.length)
    return (line) => ({ ...OF_BUSINESS, employeeId: (lines.get(line.id) ?? line).employeeId });
  const ownerThen = ownersAt(tables, businessId, original.createdAt);
  /** Their account is gone, so the business pays what is given back since. */
  const gone = agreements.flatMap(({ merchantProviderId, closedAt }) =>
    closedAt && createdAt > closedAt ? merchantProviderId : [],
  );
  return (line) => {
    const sold = lines.get(line.id) ?? line;
    const then = ownerThen(sold);
    const { ownerId = then.ownerId } = sold;
    // Older sales have noted at least who issued their own invoices.
    const wasIssuing = !original.merchantSellers || (then.ownerId ?? '') in original.merchantSellers;
    const { issuerId = wasIssuing ? then.issuerId : null } = sold;
    return { employeeId: sold.employeeId, ownerId: gone.includes(ownerId!) ? null : ownerId, issuerId };
  };
}

/** A line that turns out to be somebody else's work. The invoice stays whose it was. */
export const givenTo = <Line extends SoldLine>(
  tables: Tables,
  sale: Sale,
  line: Line,
  employeeId: string,
): Line => ({
  ...line,
  employeeId,
  ownerId: ownersAt(tables, sale.businessId, sale.createdAt)({ ...line, employeeId }).ownerId,
  issuerId: ownersIn(tables, sale)(line).issuerId,
});

export const isLateTip = ({ channel }: Pick<TipMovement, 'channel'>) => channel === 'POST_TIP';

interface Line extends MoneyShare {
  /** A tip that is left later has a payment of its own, which nobody else gets a part of. */
  isLater: boolean;
}

const linesOf = (
  {
    items,
    serviceCharges,
    tips,
  }: { items: readonly (Item & Taxed)[]; serviceCharges: readonly Taxed[] } & Pick<Cart, 'tips'>,
  ownerOf: (line: SoldLine) => Owned,
): Line[] => [
  ...items.map((item) => ({
    employeeId: item.employeeId,
    ...ownerOf(item),
    amount: item.gross,
    isLater: false,
  })),
  ...serviceCharges.map(({ gross }) => ({ ...OF_BUSINESS, employeeId: null, amount: gross, isLater: false })),
  ...tips.map((tip) => ({
    employeeId: tip.employeeId,
    ...ownerOf(tip),
    amount: tip.amount,
    isLater: isLateTip(tip),
  })),
];

/** The people for whom a share is, and where its money moves. */
export const partyOf = ({ employeeId, ownerId, issuerId, isInWallet }: Party) =>
  [employeeId, ownerId, issuerId, isInWallet].join(' ');

const byId = (a: { id: string }, b: { id: string }) => Number(a.id) - Number(b.id);

/** Divides payments by what was sold. Together they are worth for everybody what they have sold. */
function divide(payments: readonly Pick<Payment, 'id' | 'amount'>[], lines: readonly Line[], places: number) {
  const sold = [...Map.groupBy(lines, partyOf).values()].map((own) => {
    const { employeeId, ownerId, issuerId } = own[0]!;
    return { employeeId, ownerId, issuerId, amount: addUp(own, places) };
  });
  const worths = sold.map(({ amount }) => amount);
  const parties = Number(addUp(sold, places)) ? sold : [{ ...OF_BUSINESS, employeeId: null }];
  const shareOutAmount = (amount: string) => (parties === sold ? shareOut(amount, worths, places) : [amount]);
  let paid = roundAmount(0, places);
  let given = shareOutAmount(paid);
  return new Map(
    payments.map((payment): [string, MoneyShare[]] => {
      const before = given;
      paid = addUp([payment, { amount: paid }], places);
      given = shareOutAmount(paid);
      const shares = parties.map((party, index) => ({
        ...party,
        amount: roundAmount(subtractAmounts(given[index]!, before[index]!), places),
      }));
      return [payment.id, shares.filter(({ amount }) => Number(amount))];
    }),
  );
}

const whereMoved = (isInWallet: boolean, shares: readonly MoneyShare[]): MoneyShare[] =>
  shares.map((share) => (isInWallet && share.ownerId ? { ...share, isInWallet } : share));

const smallerSize = (a: number, b: number) => Math.max(0, Math.min(a, b));

/**
 * What is given back for somebody's work comes out of where its money is: out of their wallet as far as a bank had paid
 * it, and off their pay otherwise. If both have some, it goes back the way it came.
 */
function takenBack(
  tables: Tables,
  sale: Sale,
  shares: ReadonlyMap<string, MoneyShare[]>,
  payments: readonly Payment[],
) {
  const { places, originalSaleId } = sale;
  const family = [tables.sales.need(originalSaleId), ...tables.refundsOf(originalSaleId!)];
  const earlier = family
    .slice(
      0,
      family.findIndex(({ id }) => id === sale.id),
    )
    .filter(({ voidance }) => !voidance)
    .flatMap((one) => [...sharesIn(tables, one).values()].flat());
  const held = new Map<string, { wallet: number; till: number }>();
  const heldFor = (ownerId: string) => {
    const own = earlier.filter((share) => share.ownerId === ownerId);
    const known = held.get(ownerId) ?? {
      wallet: Number(
        addUp(
          own.filter(({ isInWallet }) => isInWallet),
          places,
        ),
      ),
      till: Number(
        addUp(
          own.filter(({ isInWallet }) => !isInWallet),
          places,
        ),
      ),
    };
    held.set(ownerId, known);
    return known;
  };
  return new Map(
    payments.map((payment): [string, MoneyShare[]] => {
      const [first, other] = isByBank(tables, payment)
        ? (['wallet', 'till'] as const)
        : (['till', 'wallet'] as const);
      const parts = shares.get(payment.id)!.flatMap((share): MoneyShare[] => {
        if (!share.ownerId) return [share];
        const left = heldFor(share.ownerId);
        const size = -Number(share.amount);
        const fromOther = smallerSize(size - Math.max(0, left[first]), left[other]);
        left[first] -= size - fromOther;
        left[other] -= fromOther;
        const part = (from: typeof first, amount: number): MoneyShare => ({
          ...share,
          amount: roundAmount(-amount, places),
          ...(from === 'wallet' && { isInWallet: true }),
        });
        return [part(first, size - fromOther), part(other, fromOther)].filter(({ amount }) => Number(amount));
      });
      return [payment.id, parts];
    }),
  );
}

function dividedBySale(tables: Tables, sale: Sale): Map<string, MoneyShare[]> {
  const isLater = (one: Payment) => Boolean((tables.payments.get(one.refundOfId) ?? one).isPostTip);
  const payments = tables
    .paymentsOfSale(sale.id)
    .filter(({ status }) => status === 'COMPLETED')
    .toSorted(byId);
  const lines = linesOf(sale, ownersIn(tables, sale));
  const isApart = payments.some(isLater);
  const shares = new Map(
    (isApart ? [true, false] : [undefined]).flatMap((later) => [
      ...divide(
        payments.filter((one) => later === undefined || isLater(one) === later),
        lines.filter((line) => later === undefined || line.isLater === later),
        sale.places,
      ),
    ]),
  );
  if (sale.originalSaleId) return takenBack(tables, sale, shares, payments);
  return new Map(
    payments.map((payment) => [payment.id, whereMoved(isByBank(tables, payment), shares.get(payment.id)!)]),
  );
}

/** A payment for a draft is for whoever that names now. */
function dividedByDraft(tables: Tables, order: Order): Map<string, MoneyShare[]> {
  const payments = tables
    .paymentsOfOrder(order.id)
    .filter(({ status, saleId, isDeposit }) => status === 'COMPLETED' && !saleId && !isDeposit)
    .toSorted(byId);
  if (!payments.length) return new Map();
  const ownerOf = ownersAt(tables, order.businessId, payments[0]!.createdAt);
  const lines = linesOf({ ...priceCart(order), tips: order.tips }, ownerOf);
  const shares = divide(payments, lines, order.places);
  return new Map(
    payments.map((payment) => [payment.id, whereMoved(isByBank(tables, payment), shares.get(payment.id)!)]),
  );
}

/** For whom each payment of a sale or draft is, by what it names now. */
export const divided = (tables: Tables, source: Sale | Order) =>
  'originalSaleId' in source ? dividedBySale(tables, source) : dividedByDraft(tables, source);

/** A deposit is for those who will do the work, until a sale has used it. */
export function dividedDeposit(tables: Tables, deposit: Deposit, at: string): MoneyShare[] {
  const { id, businessId, appointmentId, amount, used } = deposit;
  const sale = tables.sales.get(used?.saleId);
  const payment = tables
    .paymentsOfSale(sale?.id ?? '')
    .find((one) => isSpentDeposit(one) && one.paymentMethodId === id);
  if (payment) return dividedBySale(tables, sale!).get(payment.id)!;
  const cart = agreedCartOf(tables, tables.appointments.need(appointmentId));
  const lines = linesOf({ ...priceCart(cart), tips: cart.tips }, ownersAt(tables, businessId, at));
  const places = placesOf(tables.businesses.need(businessId).currencyCode);
  return whereMoved(isBanked(deposit), divide([{ id, amount }], lines, places).get(id)!);
}

/** Whose a payment is, and since when. */
export function sharesOf(tables: Tables, payment: Payment): MoneyShare[] {
  if (payment.shares) return payment.shares;
  const source = tables.sales.get(payment.saleId) ?? tables.orders.get(payment.orderId);
  return (
    (source && divided(tables, source).get(payment.id)) ?? [
      { ...OF_BUSINESS, employeeId: null, amount: payment.amount },
    ]
  );
}

/** Whose the payments of a sale are, each under its id. */
function sharesIn(tables: Tables, sale: Sale): Map<string, MoneyShare[]> {
  const payments = tables.paymentsOfSale(sale.id).filter(({ status }) => status === 'COMPLETED');
  if (payments.every(({ shares }) => shares)) return new Map(payments.map(({ id, shares }) => [id, shares!]));
  const shares = dividedBySale(tables, sale);
  return new Map(payments.map((payment) => [payment.id, payment.shares ?? shares.get(payment.id)!]));
}

/** Whose a deposit is, and since when. */
export const sharesOfDeposit = (tables: Tables, deposit: Deposit): MoneyShare[] =>
  deposit.shares ?? dividedDeposit(tables, deposit, deposit.createdAt);

/** Where a payment moved. */
export const placeOfPayment = (tables: Tables, { locationId, saleId, orderId }: Payment) =>
  locationId ?? (tables.sales.get(saleId) ?? tables.orders.need(orderId)).locationId;

/** Where a deposit was given back. */
export const placeOfReturn = (tables: Tables, deposit: Deposit) =>
  deposit.refundedBy?.locationId ?? placeOfDeposit(tables, deposit);
