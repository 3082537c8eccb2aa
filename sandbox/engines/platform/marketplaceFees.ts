// What the marketplace costs a business: a share of a new client's first visit, and a little of each booking.
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { isPrepaidBenefit } from '#sandbox/engines/prices/setAside.ts';
import { ownersIn } from '#sandbox/engines/wallets/whoseMoney.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { MerchantAgreement } from '#sandbox/model/merchants.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { addAmounts, type Amount, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import type { MarketplaceFeeSettings } from '#src/marketing/wire.ts';

/** Of the first visit, in per cent. */
const NEW_CLIENT_FEE = 20;

/** A percentage of what clients pay who booked on the marketplace, plus a fixed amount. */
const BOOKING_FEE = { rate: 0.5, base: 0.2 };

/** A business that was offered less pays less, for as long as that was promised. */
const rateOn = (tables: Tables, businessId: string, at: string) =>
  tables
    .feePromotionsOf(businessId)
    .findLast(({ from, until }) => Date.parse(from) <= Date.parse(at) && Date.parse(at) < Date.parse(until))
    ?.newClientFeePercentage ?? NEW_CLIENT_FEE;

export const newClientFeeOf = (
  tables: Tables,
  { businessId, createdAt }: Appointment,
  total: Amount,
  places = 2,
) => roundAmount(multiplyAmount(total, String(rateOn(tables, businessId, createdAt) / 100)), places);

const isBookedThere = ({ channel }: Pick<Appointment, 'channel'>) => channel === 'quorvel_marketplace';

/**
 * What the services of a visit cost: not what else the client bought on the way. A package or membership that pays for
 * them makes them no cheaper.
 */
export const worthOfVisit = (items: readonly SaleItem[]) =>
  addAmounts(
    ...items
      .filter(({ type }) => type === 'SERVICE_PRICING_LEVEL' || type === 'SERVICE_ADD_ON')
      .flatMap(({ gross, takenDiscounts }) => [
        gross,
        ...takenDiscounts.filter(isPrepaidBenefit).map(({ amount }) => amount),
      ]),
  );

/** How long after the first day of a month its fees are charged. */
export const UNTIL_CHARGED = { months: 1, days: 2 };

/** A sale that was voided before its month was charged costs nothing. A later void changes no invoice. */
export function isCharged(tables: Tables, { businessId, createdAt, voidance }: Sale): boolean {
  if (!voidance) return true;
  const dayOf = dayOnClock(tables.businesses.need(businessId));
  const first = Temporal.PlainDate.from(dayOf(createdAt)).with({ day: 1 });
  return dayOf(voidance.at) >= first.add(UNTIL_CHARGED).toString();
}

/** What was sold for these visits. What came on the way belongs to the client who pays, not to a friend's visit. */
const itemsOf = ({ items, appointmentIds }: Sale, visits: readonly string[]) =>
  appointmentIds.length > 1
    ? items.filter(({ booked }) => booked && visits.includes(booked.appointmentId))
    : items;

/** The visits that this sale pays the fees for. One that is checked out again after a refund or void has paid. */
function visitsChargedBy(tables: Tables, sale: Sale): string[] {
  const before = tables
    .salesOfClient(sale.clientId ?? '')
    .filter((one) => one.createdAt < sale.createdAt && !one.originalSaleId && one.appointmentIds.length)
    .filter((one) => Number(worthOfVisit(one.items)) > 0 && isCharged(tables, one))
    .flatMap(({ appointmentIds }) => appointmentIds);
  return sale.appointmentIds.filter((id) => !before.includes(id));
}

export interface FeeOnSale {
  amount: string;
  /** What it is taken on. Whoever has sold a part of that pays a part of the fee. */
  items: readonly SaleItem[];
}

export const NO_FEE: FeeOnSale = { amount: '0', items: [] };

/** The booking fee for a sale. */
export function bookingFeeOn(tables: Tables, sale: Sale): FeeOnSale {
  const owed = visitsChargedBy(tables, sale).filter((id) => isBookedThere(tables.appointments.need(id)));
  const items = itemsOf(sale, owed);
  const total = worthOfVisit(items);
  if (!owed.length || Number(total) <= 0) return NO_FEE;
  const fee = addAmounts(multiplyAmount(total, String(BOOKING_FEE.rate / 100)), String(BOOKING_FEE.base));
  return { amount: roundAmount(fee, sale.places), items };
}

/** As the platform's invoices name them. */
export const NAMES_OF_FEES = { booking: 'Marketplace booking fees', newClient: 'New client fees' } as const;

/** How much self-employed people pay of the fee for a new client of theirs. The business pays the rest. */
const agreedPart = ({ merchantPaysNewClientFees, newClientFeePercentage }: MerchantAgreement['terms']) =>
  merchantPaysNewClientFees ? newClientFeePercentage / 100 : 0;

/**
 * The sales of a month such as "2026-03" for which a business owes a fee, or with a `payerId` the self-employed person
 * to whom a part of them belongs.
 */
function salesWithFees(
  tables: Tables,
  { id, currencyCode, timeZone }: Business,
  month: string,
  payerId: string | null = null,
) {
  const dayOf = dayOnClock({ timeZone });
  const places = placesOf(currencyCode);
  const sales = tables
    .salesOf(id)
    .filter(({ originalSaleId, appointmentIds }) => !originalSaleId && appointmentIds.length)
    .filter((sale) => dayOf(sale.createdAt).startsWith(month) && isCharged(tables, sale));
  const agreements = tables.merchantAgreementsOf(id);
  const partOf = (ownerId: string | null, theirPart: typeof agreedPart) => {
    const agreement = agreements.findLast(({ merchantProviderId }) => merchantProviderId === ownerId);
    const theirs = agreement ? theirPart(agreement.terms) : 0;
    if (payerId) return payerId === ownerId ? theirs : 0;
    return 1 - theirs;
  };
  return (feeOn: typeof bookingFeeOn, theirPart: typeof agreedPart = () => 1) =>
    sales.flatMap((sale) => {
      const { amount: fee, items } = feeOn(tables, sale);
      if (!Number(fee)) return [];
      const ownerOf = ownersIn(tables, sale);
      const shares = [...Map.groupBy(items, (item) => ownerOf(item).ownerId)]
        .map(([ownerId, sold]) => ({ worth: worthOfVisit(sold), part: partOf(ownerId, theirPart) }))
        .filter(({ part }) => part);
      const price = addAmounts(...shares.map(({ worth }) => worth));
      const owed = addAmounts(...shares.map(({ worth, part }) => multiplyAmount(worth, part)));
      const amount = roundAmount((Number(fee) * Number(owed)) / Number(worthOfVisit(items)), places);
      return { sale, date: dayOf(sale.createdAt), price: roundAmount(price, places), amount };
    });
}

/** What a business owes for the sales of a month such as "2026-03". */
export function marketplaceFeesIn(tables: Tables, business: Business, month: string) {
  const feesBy = salesWithFees(tables, business, month);
  const totalBy = (...kind: Parameters<typeof feesBy>) =>
    sumOf(
      feesBy(...kind).map(({ amount }) => amount),
      placesOf(business.currencyCode),
    );
  return [
    { text: NAMES_OF_FEES.booking, amount: totalBy(bookingFeeOn) },
    { text: NAMES_OF_FEES.newClient, amount: totalBy(newClientFeeOn, agreedPart) },
  ].filter(({ amount }) => Number(amount));
}

/** Each of the new client fees that `marketplaceFeesIn` adds up. */
export const newClientFeesIn = (...month: Parameters<typeof salesWithFees>) =>
  salesWithFees(...month)(newClientFeeOn, agreedPart).filter(({ amount }) => Number(amount));

export const feesOf = (tables: Tables, businessId: string, at: string): MarketplaceFeeSettings => ({
  newMarketplaceCustomerFeeRate: rateOn(tables, businessId, at),
  newMarketplaceCustomerMinFeeValue: 0,
  commissionBase: BOOKING_FEE.base,
  commissionRate: BOOKING_FEE.rate,
  quorvelAppointmentsFeeEnabled: true,
});

/** The one that a new client booked first. Undefined if they were in the salon's list before. */
export function firstVisitOfNewClient(tables: Tables, clientId: string): Appointment | undefined {
  const first = tables
    .appointmentsOfClient(clientId)
    .reduce<Appointment | undefined>(
      (earliest, one) => (earliest && earliest.createdAt <= one.createdAt ? earliest : one),
      undefined,
    );
  return first?.isOfKnownClient ? undefined : first;
}

/** Undefined if the salon knew the client before, or the client didn't come through the marketplace. */
export function firstOnlineVisit(tables: Tables, clientId: string): Appointment | undefined {
  const first = firstVisitOfNewClient(tables, clientId);
  return first && isBookedThere(first) ? first : undefined;
}

/** The new client fee for a sale: none unless it is for that first visit. */
export function newClientFeeOn(tables: Tables, sale: Sale): FeeOnSale {
  const first = sale.clientId && firstOnlineVisit(tables, sale.clientId);
  if (!first || !visitsChargedBy(tables, sale).includes(first.id)) return NO_FEE;
  const items = itemsOf(sale, [first.id]);
  return { amount: newClientFeeOf(tables, first, worthOfVisit(items), sale.places), items };
}
