// One business day as an accountant reads it: so much to this account, so much to that one.
import { issueInvoices, NAME_OF_PLAN } from '#sandbox/engines/platform/platformBilling.ts';
import { NAMES_OF_BOUGHT } from '#sandbox/engines/platform/invoiceAmounts.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { NAMES_OF_FEES } from '#sandbox/engines/platform/marketplaceFees.ts';
import { refundedValueOf } from '#sandbox/engines/prepaid/refundedValue.ts';
import { withdrawalOf } from '#sandbox/engines/prices/sold.ts';
import { redeemedValueOf } from '#sandbox/engines/prepaid/valuables.ts';
import { MINOR_UNITS, minorOf } from '#sandbox/engines/prices/minorUnits.ts';
import { wayOf, wayOfDeposit } from '#sandbox/engines/payments/paymentKinds.ts';
import { ownersIn, sharesOfDeposit, type SoldLine } from '#sandbox/engines/wallets/whoseMoney.ts';
import { byDay } from '#sandbox/engines/sales/byDay.ts';
import { describeAccount, payoutAccountOf } from '#sandbox/engines/wallets/wallets.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { ItemType, Payment } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem, TakenTax } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { addAmounts, subtractAmounts } from '#src/localisation/money/money.ts';
import {
  bankAccountMappingKey,
  type MappingRowId,
  PLAN_ADD_ON,
  rowMappingKey,
  taxMappingKey,
} from '#src/settings/accounting/wire.ts';
import { NO_CATEGORY } from './mappedItems.ts';
import type { AccountingIntegration, LedgerPost, PostKind } from './model.ts';
import { accountIdOf, taxRateIdFor, usualAccountId } from './organisations.ts';
import { writerOf } from '#sandbox/world/author.ts';

/** What an account was chosen for. The first of the keys that has an account counts. */
interface Place {
  row: MappingRowId;
  keys: string[];
}

interface Part {
  day: string;
  kind: PostKind;
  units: number;
  place?: Place;
  tax?: TakenTax;
  /** The business's bank account that money was paid out to. */
  bankAccountId?: string;
}

const placeAt = (row: MappingRowId, itemId?: string, categoryId?: string | null): Place => ({
  row,
  keys: [
    ...(itemId ? [rowMappingKey(row, 'item', itemId)] : []),
    ...(categoryId ? [rowMappingKey(row, 'category', categoryId)] : []),
    rowMappingKey(row),
  ],
});

function serviceAt(tables: Tables, pricingLevelId: string): Place {
  const service = tables.services.get(tables.pricingLevels.get(pricingLevelId)?.serviceId);
  return placeAt('services', service?.id, service?.groupId);
}

const GIFT_CARDS = placeAt('gift_cards', 'gift_card');

const PLACES: Record<ItemType, (tables: Tables, item: SaleItem, sale: Sale) => Place> = {
  SERVICE_PRICING_LEVEL: (tables, { catalogId }) => serviceAt(tables, catalogId),
  // An extra goes where its service does.
  SERVICE_ADD_ON: (tables, { parent }, { items }) =>
    serviceAt(tables, items.find(({ id }) => id === parent?.id)?.catalogId ?? ''),
  PRODUCT: (tables, { catalogId }) =>
    placeAt('products', catalogId, tables.products.get(catalogId)?.categoryId ?? NO_CATEGORY),
  MEMBERSHIP: (_, { catalogId }) => placeAt('memberships', catalogId),
  PACKAGE(tables, { catalogId }, { businessId }) {
    const template = tables.packageTemplates.get(catalogId);
    const usual = tables.packageCategoriesOf(businessId).find(({ isDefault }) => isDefault);
    return placeAt('packages', catalogId, template?.categoryId ?? usual?.id ?? NO_CATEGORY);
  },
  VOUCHER: (_, { catalogId }) => placeAt('vouchers', catalogId),
  GIFT_CARD: () => GIFT_CARDS,
  APPOINTMENT_NO_SHOW: () => placeAt('fees', 'no_show_fee'),
  APPOINTMENT_CANCELLATION: () => placeAt('fees', 'late_cancellation_fee'),
};

/**
 * What clients may spend with the gift cards and vouchers of an item; nothing for other items. A refund takes back its
 * part of that, or all that is left on those that it ends.
 */
function owedFor(tables: Tables, { id, originalSaleId }: Sale, item: SaleItem) {
  if (item.type !== 'GIFT_CARD' && item.type !== 'VOUCHER') return undefined;
  const saleId = originalSaleId ?? id;
  const sold = [...tables.giftCardsOfSale(saleId), ...tables.vouchersOfSale(saleId)].filter(
    ({ saleItemId }) => saleItemId === item.id,
  );
  if (!originalSaleId) return addAmounts(0, ...sold.map(({ value }) => value));
  const refunds = tables.refundsOf(saleId);
  const index = refunds.findIndex((refund) => refund.id === id);
  const takenBack = sold.map((one) => {
    const before = refundedValueOf(tables, one, refunds.slice(0, index));
    return withdrawalOf(tables, one)?.saleId === id
      ? subtractAmounts(addAmounts(redeemedValueOf(tables, one), before), one.value)
      : subtractAmounts(before, refundedValueOf(tables, one, refunds.slice(0, index + 1)));
  });
  return addAmounts(0, ...takenBack);
}

/**
 * Together these parts match the sales of the Finance summary. What self-employed people have invoiced is theirs to account
 * for.
 */
function* partsOfSale(tables: Tables, sale: Sale, day: string): Generator<Part> {
  const kind = sale.originalSaleId ? 'Refunds' : 'Sales';
  const ownerOf = ownersIn(tables, sale);
  const isSalons = (line: SoldLine) => !ownerOf(line).issuerId;
  const lines = [
    ...sale.items.filter(isSalons).map((item) => ({
      ...item,
      place: PLACES[item.type](tables, item, sale),
      owed: owedFor(tables, sale, item),
    })),
    ...sale.serviceCharges.map((charge) => ({
      ...charge,
      place: placeAt('service_charges', charge.templateId),
      owed: undefined,
    })),
  ];
  for (const { gross, takenTaxes, place, owed } of lines) {
    let units = minorOf(gross);
    for (const tax of takenTaxes) {
      units -= minorOf(tax.amount);
      yield { day, kind, units: minorOf(tax.amount), tax };
    }
    // What clients may spend is owed to them in full. Whatever they have paid less for it lowers the income.
    const ownUnits = owed === undefined ? units : minorOf(owed);
    yield { day, kind, units: ownUnits, place };
    if (ownUnits !== units) yield { day, kind, units: units - ownUnits, place: placeAt('services') };
  }
  for (const { amount } of sale.tips.filter(isSalons))
    yield { day, kind, units: minorOf(amount), place: placeAt('tips') };
}

type Way = Pick<Payment, 'paymentMethodType' | 'paymentMethodId'>;

function prepaidWith(tables: Tables, { paymentMethodType, paymentMethodId }: Way): Place | undefined {
  if (paymentMethodType === 'GIFT_CARD') return GIFT_CARDS;
  if (paymentMethodType !== 'VOUCHER') return undefined;
  return placeAt('vouchers', tables.soldVouchers.get(paymentMethodId)?.templateId ?? undefined);
}

/** What a gift card or voucher has paid is no longer owed to the client. A refund owes it again. */
function* redemptions(tables: Tables, { id }: Sale, day: string): Generator<Part> {
  for (const payment of tables.paymentsOfSale(id)) {
    const place = payment.status === 'COMPLETED' && prepaidWith(tables, wayOf(tables, payment));
    if (place) yield { day, kind: 'Prepayments', units: -minorOf(payment.amount), place };
  }
}

/** Nor is what was paid out in cash, because a sale was voided or a draft canceled after its gift card had ended. */
function* paidOut(tables: Tables, business: Business, dayOf: (moment: string) => string): Generator<Part> {
  for (const payment of tables.paymentsTakenBy(business.id)) {
    const given = payment.saleId ? undefined : tables.payments.get(payment.refundOfId);
    const place = given && !prepaidWith(tables, payment) && prepaidWith(tables, given);
    if (place)
      yield { day: dayOf(payment.createdAt), kind: 'Prepayments', units: minorOf(payment.amount), place };
  }
}

/** What was paid before the visit is owed to the client until a sale uses it. */
function* prepayments(
  { tables }: World,
  business: Business,
  dayOf: (moment: string) => string,
): Generator<Part> {
  for (const deposit of tables.deposits.where(({ businessId }) => businessId === business.id)) {
    const { createdAt, refundedAt, used, isPrepayment } = deposit;
    const place = placeAt('prepayments', isPrepayment ? 'prepayment_collection' : 'deposit_collection');
    const kind = 'Prepayments';
    const salons = sharesOfDeposit(tables, deposit).filter(({ isInWallet }) => !isInWallet);
    for (const { amount: part, at = createdAt } of salons)
      yield { day: dayOf(at), kind, units: minorOf(part), place };
    const amount = addAmounts(0, ...salons.map((share) => share.amount));
    if (!Number(amount)) continue;
    if (refundedAt) yield { day: dayOf(refundedAt), kind, units: -minorOf(amount), place };
    // A gift card that pays ahead is owed no more, and the visit is.
    const paidWith = prepaidWith(tables, wayOfDeposit(deposit));
    if (paidWith) yield { day: dayOf(createdAt), kind, units: -minorOf(amount), place: paidWith };
    if (paidWith && refundedAt && !deposit.returnedTo)
      yield { day: dayOf(refundedAt), kind, units: minorOf(amount), place: paidWith };
    const sale = tables.sales.get(used?.saleId);
    if (sale) yield { day: dayOf(sale.createdAt), kind, units: -minorOf(amount), place };
  }
}

function* walletMoney(world: World, business: Business, dayOf: (moment: string) => string): Generator<Part> {
  const { tables } = world;
  const accounts = tables.legalEntitiesOf(business.id).flatMap(({ bankAccounts }) => bankAccounts);
  for (const wallet of tables.walletsOf(business.id)) {
    if (wallet.kind !== 'location') continue;
    const usual = payoutAccountOf(tables, wallet)?.account;
    for (const { type, amount, fee, at, party } of tables.entriesOfWallet(wallet.id)) {
      const day = dayOf(at);
      if (Number(fee))
        yield { day, kind: 'Fees', units: minorOf(fee), place: placeAt('add_ons', CARD_FEES.name) };
      if (type === 'payout') {
        // The location's payout account may have changed since.
        const paid = [usual, ...accounts].find((one) => one && describeAccount(one) === party) ?? usual;
        yield { day, kind: 'Payouts', units: -minorOf(amount), bankAccountId: paid?.id };
      }
      if (type === 'loan' || type === 'loan_repayment') {
        const place = placeAt('capital_loans', type === 'loan' ? 'grant_payout' : 'grant_repayment');
        yield { day, kind: 'Fees', units: minorOf(amount), place };
      }
    }
  }
}

/** Taken off each card payment, so no invoice has them. */
const CARD_FEES = { name: 'card_fees', label: 'Card fees' };

/** Under these names the platform's invoices list what else a business has bought. */
export const ADD_ON_CHARGES = [
  CARD_FEES,
  { name: PLAN_ADD_ON, label: NAME_OF_PLAN },
  { name: 'text_messages', label: NAMES_OF_BOUGHT.campaign },
  { name: 'message_balance', label: NAMES_OF_BOUGHT.messages },
  { name: 'card_terminals', label: NAMES_OF_BOUGHT.terminal },
];

const MARKETPLACE: Record<string, Place | undefined> = {
  [NAMES_OF_FEES.booking]: placeAt('marketplace_expenses'),
  [NAMES_OF_FEES.newClient]: placeAt('marketplace_expenses', 'new_client_fee'),
};

function* invoices(world: World, business: Business): Generator<Part> {
  issueInvoices(world, business);
  for (const { id, year, month, items, tax } of world.tables.platformInvoicesOf(business.id)) {
    const day = new Temporal.PlainDate(year, month, 3).add({ months: 1 }).toString();
    for (const { text, amount } of items) {
      const name = ADD_ON_CHARGES.find(({ label }) => label === text)?.name;
      yield {
        day,
        kind: 'Fees',
        units: minorOf(amount),
        place: MARKETPLACE[text] ?? placeAt('add_ons', name),
      };
    }
    const rate = String(Number((Number(tax.rate) * 100).toFixed(3)));
    if (Number(tax.amount))
      yield { day, kind: 'Fees', units: minorOf(tax.amount), tax: { ...tax, id: `invoice-${id}`, rate } };
  }
}

/** All that has happened, by the business's days. */
export function businessDays(world: World, business: Business) {
  const { tables } = world;
  // First, because it decides whose the money of the day is.
  keepWallets(writerOf(world), business);
  const dayOf = dayOnClock(business);
  const sales = tables
    .salesOf(business.id)
    .filter(({ voidance }) => !voidance)
    .map((sale) => ({ sale, day: dayOf(sale.createdAt) }));
  const parts = [
    ...sales.flatMap(({ sale, day }) => [
      ...byDay(sale).flatMap((part) => [...partsOfSale(tables, part, dayOf(part.createdAt))]),
      ...redemptions(tables, sale, day),
    ]),
    ...paidOut(tables, business, dayOf),
    ...prepayments(world, business, dayOf),
    ...walletMoney(world, business, dayOf),
    ...invoices(world, business),
  ];
  const [salesByDay, partsByDay] = [
    Map.groupBy(sales, ({ day }) => day),
    Map.groupBy(parts, ({ day }) => day),
  ];
  return (day: string) => ({
    saleCount: salesByDay.get(day)?.length ?? 0,
    parts: partsByDay.get(day) ?? [],
  });
}

const amountOf = (units: number, places: number) => (units / MINOR_UNITS).toFixed(places);

/** One line for each account and tax, as this connection wants it. */
export function postsOf(
  { organisationId, mappings }: Pick<AccountingIntegration, 'organisationId' | 'mappings'>,
  parts: readonly Part[],
  places: number,
): Pick<LedgerPost, 'kind' | 'accountId' | 'taxRateId' | 'amount'>[] {
  const chosen = new Map(mappings.map(({ key, accountId }) => [key, accountId]));
  const lines = parts.map(({ kind, units, place, tax, bankAccountId }) => {
    if (tax) {
      const taxRateId = chosen.get(taxMappingKey(tax.id)) ?? taxRateIdFor(tax.rate);
      return { kind, units, accountId: null, taxRateId };
    }
    const keys = place?.keys ?? [bankAccountMappingKey(bankAccountId ?? '')];
    const key = keys.find((one) => chosen.has(one));
    const usual = place ? usualAccountId(organisationId, place.row) : accountIdOf(organisationId, '090');
    return { kind, units, accountId: key ? chosen.get(key)! : usual, taxRateId: null };
  });
  const groups = Map.groupBy(lines, ({ kind, accountId, taxRateId }) => [kind, accountId, taxRateId].join());
  return [...groups.values()].flatMap((group) => {
    const [{ kind, accountId, taxRateId }] = group as [(typeof lines)[number]];
    const units = group.reduce((sum, line) => sum + line.units, 0);
    return units ? [{ kind, accountId, taxRateId, amount: amountOf(units, places) }] : [];
  });
}

/** What the sales of the Finance summary add up to. */
export const totalOf = (parts: readonly Part[], places: number) =>
  amountOf(
    parts
      .filter(({ kind }) => kind === 'Sales' || kind === 'Refunds')
      .reduce((sum, { units }) => sum + units, 0),
    places,
  );
