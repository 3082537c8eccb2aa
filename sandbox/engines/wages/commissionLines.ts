// What the team has earned by commission. Each sale, refund and voided sale counts once, on its own day.
import type { CommissionCampaign } from '#sandbox/model/commissions.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock, nextDay } from '#sandbox/world/wallClock.ts';
import { CANCELLATION_ITEMS, type CommissionRate } from '#src/team/wire.ts';
import { commissionBase, earnsCommission, GROUP_OF_ITEM } from './commissionBase.ts';
import { campaignsOf, filtersOf, holdsAt, rulesOn } from './commissionCampaigns.ts';
import { isTheirOwn } from './ownSales.ts';
import { earnedInTiers, salesPeriodOf } from './commissionTiers.ts';

export interface CommissionLine {
  /** Unique and permanent, because it shows what has already been paid. */
  key: string;
  employeeId: string;
  locationId: string;
  /** The business's day on which it counts: that of the sale, the refund or the voidance. */
  date: string;
  /** Below 0 for what was given back. */
  amount: string;
  kind: 'SALE' | 'REFUND' | 'FEE';
  /** What was sold. */
  name: string;
  /** What the rate was applied to. */
  base: string;
  saleId: string;
  receiptNumber: string;
  type: SaleItem['type'];
  /** The chosen seller: the business, or a self-employed person. */
  merchantId: string | null;
}

/** A sale, a refund, or either of them voided. */
interface Movement {
  source: Sale;
  isVoidance: boolean;
  at: string;
  date: string;
}

/** What is left of sold items: the price, the pieces, and how many items aren't given back as a whole. */
interface Left {
  base: number;
  quantity: number;
  items: number;
}

interface Change extends Movement, Left {
  key: string;
  item: SaleItem;
  campaign: CommissionCampaign;
}

/** What is counted together: one item, or with tiers all that was sold in a period. */
interface Pool {
  changes: Change[];
  /** By each campaign that applied in the period, in the order of their first days. */
  earnedBy: Map<CommissionCampaign, (left: Left) => number>;
}

const NOTHING: Left = { base: 0, quantity: 0, items: 0 };

const together = (a: Left, b: Left): Left => ({
  base: a.base + b.base,
  quantity: a.quantity + b.quantity,
  items: a.items + b.items,
});

const atRate =
  ({ rateType, value }: CommissionRate, mayExceedBase: boolean) =>
  ({ base, quantity, items }: Left) => {
    if (rateType === 'percentage') return (base * Number(value)) / 100;
    const flat = items > 0.0001 ? Number(value) * quantity : 0;
    return mayExceedBase ? flat : Math.min(flat, base);
  };

/** Null means no commission; undefined means the campaign's general rate. */
function ownRateOf({ items }: CommissionCampaign, { type, catalogId }: SaleItem) {
  const group = GROUP_OF_ITEM[type];
  const { NO_SHOW, LATE_CANCELLATION } = CANCELLATION_ITEMS;
  const fee = group === 'CANCELLATION' && (type === 'APPOINTMENT_NO_SHOW' ? NO_SHOW : LATE_CANCELLATION);
  const own = items.find((item) => item.group === group && item.itemId === (fee || catalogId));
  return own?.fixedCommission ?? (fee ? ({ rateType: 'percentage', value: '100' } as const) : own && null);
}

/** What a sale or refund adds to an item, or takes from it. */
function partIn({ source, isVoidance }: Movement, item: SaleItem, base: number): Left | null {
  const part = source.items.find(({ id }) => id === item.id);
  if (!part) return null;
  const share = Number(item.gross) ? Number(part.gross) / Number(item.gross) : part.quantity / item.quantity;
  const sign = isVoidance ? -1 : 1;
  return { base: sign * share * base, quantity: sign * part.quantity, items: sign * share };
}

function linesOf({ changes, earnedBy }: Pool): CommissionLine[] {
  const inOrder = [...earnedBy].toSorted(([a], [b]) => a.validFrom.localeCompare(b.validFrom));
  const leftOf = new Map<CommissionCampaign, Left>();
  /** Each campaign goes on from what was sold under those before it. */
  function earned() {
    let sum = 0;
    let reached = NOTHING;
    for (const [campaign, earnedFor] of inOrder) {
      const next = together(reached, leftOf.get(campaign) ?? NOTHING);
      sum += earnedFor(next) - earnedFor(reached);
      reached = next;
    }
    return sum;
  }
  let before = 0;
  return changes
    .toSorted((a, b) => a.at.localeCompare(b.at))
    .map((change) => {
      const { key, item, source, date, isVoidance, base, campaign } = change;
      leftOf.set(campaign, together(leftOf.get(campaign) ?? NOTHING, change));
      const inCents = 10 ** source.places;
      // The difference to the sum so far, so that the lines add up however pay runs divide them.
      const after = Math.round(earned() * inCents + 1e-6);
      const amount = (after - before) / inCents;
      before = after;
      const isFee = GROUP_OF_ITEM[item.type] === 'CANCELLATION';
      return {
        key,
        date,
        amount: amount.toFixed(source.places),
        base: base.toFixed(source.places),
        kind: source.originalSaleId || isVoidance ? 'REFUND' : isFee ? 'FEE' : 'SALE',
        name: item.name,
        employeeId: item.employeeId!,
        locationId: source.locationId,
        saleId: source.id,
        receiptNumber: source.receiptNumber,
        type: item.type,
        merchantId: item.merchantId,
      };
    });
}

function remember<Key, Value>(find: (key: Key) => Value) {
  const known = new Map<Key, Value>();
  return (key: Key): Value => {
    if (!known.has(key)) known.set(key, find(key));
    return known.get(key)!;
  };
}

/** Those that can have a line from this day on, and all that count towards the same tiers. */
function salesBehind(tables: Tables, businessId: string, from: string): Sale[] {
  const sales = tables.salesOf(businessId);
  const { rules = [], before = [] } = tables.commissionRules.get(businessId) ?? {};
  // A sale may be paid at any later time, also once that rule has ended, so all of them are needed.
  if ([...rules, ...before.flatMap((one) => one.rules)].includes('onlyOnFullyPaidInvoices')) return sales;
  const dayBefore = nextDay(from, -1);
  const takenBack = sales.filter(
    ({ originalSaleId, voidance, createdAt }) =>
      (voidance || originalSaleId) && (voidance?.at ?? createdAt) >= dayBefore,
  );
  const days = takenBack.map((sale) =>
    (tables.sales.get(sale.originalSaleId) ?? sale).createdAt.slice(0, 10),
  );
  const longestPeriod = 32;
  const since = nextDay([dayBefore, ...days].toSorted()[0]!, -longestPeriod);
  return sales.filter(({ createdAt }) => createdAt >= since);
}

interface Span {
  from: string;
  to: string;
  /** Without one, everybody's. */
  employeeId?: string;
}

/** The lines that count between two days, both included. */
export function commissionLines(tables: Tables, businessId: string, span: Span): CommissionLine[] {
  const dayOf = dayOnClock(tables.businesses.need(businessId));
  const rulesOf = remember((day: string) => rulesOn(tables, businessId, day));
  const commissionsOf = remember((employeeId: string) => campaignsOf(tables, employeeId));
  const isCounted = ({ date }: { date: string }) => date >= span.from && date <= span.to;

  /** When a sale counts: at once, or where the business wants that, when it is paid. */
  function countedAt(sale: Sale): string | null {
    if (!rulesOf(dayOf(sale.createdAt)).has('onlyOnFullyPaidInvoices')) return sale.createdAt;
    if (sale.paymentStatus !== 'PAID') return null;
    const paid = tables.paymentsOfSale(sale.id).filter(({ status }) => status === 'COMPLETED');
    return [sale.createdAt, ...paid.map(({ createdAt }) => createdAt)].toSorted().at(-1)!;
  }

  function movementsOf(source: Sale, earliest: string): Movement[] {
    const movement = (moment: string, isVoidance: boolean) => {
      const at = moment > earliest ? moment : earliest;
      return { source, isVoidance, at, date: dayOf(at) };
    };
    return [
      movement(source.createdAt, false),
      ...(source.voidance ? [movement(source.voidance.at, true)] : []),
    ];
  }

  const pools = new Map<string, Pool>();
  for (const sale of salesBehind(tables, businessId, span.from)) {
    const items = sale.items.filter(
      ({ employeeId }) => employeeId && (!span.employeeId || employeeId === span.employeeId),
    );
    const soldAt = sale.originalSaleId || !items.length ? null : countedAt(sale);
    if (!soldAt) continue;
    const day = dayOf(soldAt);
    const rules = rulesOf(day);
    const isOwn = isTheirOwn(tables, sale);
    const movements = [sale, ...tables.refundsOf(sale.id)].flatMap((source) => movementsOf(source, soldAt));
    for (const item of items) {
      if (isOwn(item) || !earnsCommission(tables, item, rules)) continue;
      const holding = commissionsOf(item.employeeId!).filter((one) => holdsAt(one, day, sale.locationId));
      const [main = holding[0]] = holding.filter((one) => !filtersOf(one));
      // A fee is only passed on through the main commission, whatever bonuses apply.
      const paying = main && GROUP_OF_ITEM[item.type] === 'CANCELLATION' ? [main] : holding;
      for (const campaign of paying) {
        const own = ownRateOf(campaign, item);
        const rate = own === undefined ? campaign.fixedCommission : own;
        const tiers = own === undefined && campaign.tieredCommission;
        if (!rate && !tiers) continue;
        // A commission that is saved again goes on in the same period.
        const id = tiers
          ? [item.employeeId, filtersOf(campaign), campaign.salesPeriod, salesPeriodOf(campaign, day)].join(
              ' ',
            )
          : `${campaign.id} ${item.id}`;
        const pool: Pool = pools.get(id) ?? { changes: [], earnedBy: new Map() };
        pools.set(id, pool);
        pool.earnedBy.set(
          campaign,
          tiers
            ? ({ base }) => earnedInTiers(tiers, base)
            : atRate(rate!, rules.has('allowFlatCommissionExceedsBase')),
        );
        const base = commissionBase(tables, sale, item, rules);
        for (const movement of movements) {
          const part = partIn(movement, item, base);
          const key = [
            movement.isVoidance ? 'void' : 'sale',
            movement.source.id,
            item.id,
            ...(filtersOf(campaign) ? [campaign.id] : []),
          ].join('-');
          if (part) pool.changes.push({ ...movement, ...part, item, key, campaign });
        }
      }
    }
  }
  return [...pools.values()]
    .filter(({ changes }) => changes.some(isCounted))
    .flatMap(linesOf)
    .filter((line) => isCounted(line) && Number(line.amount));
}
