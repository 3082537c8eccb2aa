// What clients earn in the loyalty program through sales, and what refunds and voids take back.
import type {
  CountedItems,
  LoyaltySettings,
  PointsCampaign,
  PointsEntry,
  PointsReason,
} from '#sandbox/model/loyalty.ts';
import type { ItemType } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { EarnLimitPeriod, LoyaltySelection, PointsCampaignKind } from '#src/clients/wire.ts';
import { addAmounts, multiplyAmount } from '#src/localisation/money/money.ts';
import { sendAutomated } from '#sandbox/engines/automatedMessages/send.ts';
import { telling } from '#sandbox/engines/automatedMessages/wording.ts';
import { giveRewardOnce } from '#sandbox/engines/rewards/giveReward.ts';
import { fullProgressOf, isExcludedFromLoyalty, progressOf, watchTier, writePoints } from './loyalty.ts';
import { endOfPoints } from './loyaltyExpiry.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { bundleIdOf } from '#sandbox/engines/prices/items.ts';
import { pointsOf } from '#sandbox/engines/prices/ledgers.ts';
import type { Author, Writer } from '#sandbox/world/author.ts';

const SALE_REASONS: readonly PointsReason[] = ['sale', 'online-booking', 'visit'];

const holds = ({ all, ids }: LoyaltySelection, id: string) => all !== ids.includes(id);

function isCounted(tables: Tables, counted: CountedItems, sale: Sale, item: SaleItem): boolean {
  switch (item.type) {
    case 'SERVICE_PRICING_LEVEL':
      return item.bundleItemId
        ? holds(counted.packages, bundleIdOf(tables, sale, item))
        : holds(counted.services, item.catalogId);
    case 'SERVICE_ADD_ON':
      return counted.addOns;
    case 'PRODUCT':
      return holds(counted.products, item.catalogId);
    case 'MEMBERSHIP':
      return holds(counted.memberships, item.catalogId);
    case 'PACKAGE':
      return counted.packages.all;
    case 'GIFT_CARD':
    case 'VOUCHER':
      return counted.giftCards;
    default:
      return false;
  }
}

/** The points for a sale, minus what has been refunded since. */
export function pointsFor(
  { rate, itemIds, withTaxes, withCharges }: NonNullable<PointsEntry['earning']>,
  sales: readonly Sale[],
): number {
  const parts = sales.flatMap(({ items, serviceCharges }) => [
    ...items.filter(({ id }) => itemIds.includes(id)),
    ...(withCharges ? serviceCharges : []),
  ]);
  const paid = addAmounts(0, ...parts.map(({ gross, net }) => (withTaxes ? gross : net)));
  return Math.max(0, Math.floor(Number(multiplyAmount(paid, rate))));
}

const PERIOD_DAYS: Record<EarnLimitPeriod, number> = {
  ONE_DAY: 1,
  SEVEN_DAYS: 7,
  THIRTY_DAYS: 30,
  LIFETIME: Infinity,
};

/** Whether a moment is less than one period ago. */
const isWithin = (period: EarnLimitPeriod, at: string, now: string) =>
  Date.parse(now) - Date.parse(at) < PERIOD_DAYS[period] * 86_400_000;

const ruleOf = (tables: Tables, businessId: string, kind: PointsCampaignKind) =>
  tables
    .pointsCampaignsOf(businessId)
    .find((campaign) => campaign.kind === kind && campaign.status === 'ACTIVE');

/** Whether a client may earn from a rule again. Points that were taken back don't count. */
function mayEarnAgain(
  { tables, now }: Writer,
  clientId: string,
  reason: PointsReason,
  { earnLimit, earnLimitPeriod }: PointsCampaign,
): boolean {
  const given = tables
    .pointsEntriesOf(clientId)
    .filter(
      (entry) => entry.reason === reason && progressOf(entry) > 0 && isWithin(earnLimitPeriod, entry.at, now),
    );
  return given.length < earnLimit;
}

/** With the points switched off, only the progress counts. */
const amountsOf = ({ pointsStatus }: LoyaltySettings, earned: number) => ({
  points: pointsStatus === 'ACTIVE' ? earned : 0,
  progress: earned,
});

/** The program, for a client who takes part in what earns points. */
function programFor(tables: Tables, businessId: string, clientId: string | null) {
  const program = tables.loyaltySettings.get(businessId);
  return clientId && program?.status === 'ACTIVE' && !isExcludedFromLoyalty(tables, clientId)
    ? program
    : undefined;
}

const isEarning = ({ pointsStatus, tiersStatus }: LoyaltySettings) =>
  pointsStatus === 'ACTIVE' || tiersStatus !== 'INACTIVE';

/** Written together with the sale. */
export function earnWithSale(author: Author, sale: Sale) {
  const writer = author;
  const { businessId, clientId } = sale;
  const program = programFor(writer.tables, businessId, clientId);
  if (!program || !clientId) return;
  if (isEarning(program)) {
    earnWithPurchase(writer, program, sale, clientId);
    earnWithVisits(writer, program, sale, clientId);
  }
  thankReferrer(writer, program, sale, clientId);
}

/** What a sale earns by the business's rule for purchases. */
export function earnedWith(tables: Tables, program: LoyaltySettings, sale: Sale) {
  const rule = ruleOf(tables, program.id, 'MAKE_PURCHASE');
  if (!rule) return undefined;
  const earning = {
    rate: rule.rateValue,
    itemIds: sale.items.filter((item) => isCounted(tables, program.counted, sale, item)).map(({ id }) => id),
    withTaxes: program.counted.taxes,
    withCharges: program.counted.serviceCharges,
  };
  const earned = pointsFor(earning, [sale]);
  return earned ? { earning, earned } : undefined;
}

function earnWithPurchase(writer: Writer, program: LoyaltySettings, sale: Sale, clientId: string) {
  const { earning, earned } = earnedWith(writer.tables, program, sale) ?? {};
  if (!earning || !earned) return;
  writePoints(writer, {
    businessId: program.id,
    clientId,
    ...amountsOf(program, earned),
    reason: 'sale',
    sourceId: sale.id,
    earning,
  });
}

function earnWithVisits(writer: Writer, program: LoyaltySettings, sale: Sale, clientId: string) {
  const { tables } = writer;
  const visits = sale.appointmentIds
    .map((id) => tables.appointments.need(id))
    .filter((visit) => visit.clientId === clientId);
  const valueOf = (appointmentId: string) =>
    Number(
      addAmounts(
        0,
        ...sale.items
          .filter(({ booked }) => booked?.appointmentId === appointmentId)
          .map(({ gross }) => gross),
      ),
    );
  const rules = [
    ['BOOK_ONLINE', 'online-booking'],
    ['APPOINTMENT_MILESTONE', 'visit'],
  ] as const;
  for (const [kind, reason] of rules) {
    const rule = ruleOf(tables, program.id, kind);
    const earned = visits.filter(
      ({ id, channel }) =>
        rule && (channel || reason === 'visit') && valueOf(id) >= rule.minimumAppointmentValue,
    );
    // Several visits that are paid at once are one time.
    if (!rule || !earned.length || !mayEarnAgain(writer, clientId, reason, rule)) continue;
    const amounts = amountsOf(program, rule.rateValue);
    writePoints(writer, { businessId: program.id, clientId, ...amounts, reason, sourceId: sale.id });
  }
}

export function earnWithReview(
  writer: Writer,
  { id, businessId, clientId }: Record<'id' | 'businessId' | 'clientId', string>,
) {
  const program = programFor(writer.tables, businessId, clientId);
  const rule = ruleOf(writer.tables, businessId, 'LEAVE_REVIEW');
  if (!program || !rule || !isEarning(program) || !mayEarnAgain(writer, clientId, 'review', rule)) return;
  const amounts = amountsOf(program, rule.rateValue);
  writePoints(writer, { businessId, clientId, ...amounts, reason: 'review', sourceId: id });
}

const standingOf = (tables: Tables, sale: Sale) =>
  [sale, ...tables.refundsOf(sale.id)].filter(({ voidance }) => !voidance);

/** Whether some of what was paid for it hasn't been given back. */
const isKept = (tables: Tables, sale: Sale) =>
  !sale.voidance &&
  isPositive(
    addAmounts(0, ...standingOf(tables, sale).flatMap(({ items }) => items.map(({ gross }) => gross))),
  );

/** After a refund or a void, also of a refund: what the sale has earned follows what is left of it. */
export function recountEarnings(
  author: Author,
  { id: saleId }: Sale,
  source?: Pick<PointsEntry, 'isFromVoid'>,
) {
  const writer = author;
  const { tables } = writer;
  const sale = tables.sales.need(saleId);
  const entries = tables
    .pointsEntriesFrom(saleId)
    .filter(({ reason, businessId }) => SALE_REASONS.includes(reason) && businessId === sale.businessId);

  for (const [reason, lines] of Map.groupBy(entries, (entry) => entry.reason)) {
    const [first] = lines as [PointsEntry, ...PointsEntry[]];
    const { id, businessId, clientId, earning } = first;
    const earned = fullProgressOf(first);
    let due = 0;
    if (isKept(tables, sale)) due = earning ? pointsFor(earning, standingOf(tables, sale)) : earned;
    const change = due - progressOf(first);
    if (!change) continue;
    const missing = first.points && due - lines.reduce((sum, line) => sum + line.points, 0);
    const { timeZone } = tables.businesses.need(businessId);
    const endOf = endOfPoints(tables.loyaltySettings.need(businessId), timeZone);
    const left = endOf(first) < Date.parse(writer.now) ? 0 : Math.max(0, pointsOf(tables, clientId));
    // Points that were spent or have expired can't be taken back. Later corrections only return what was taken.
    const points =
      change < 0 ? first.points && -Math.min(-change, left) : Math.min(change, Math.max(0, missing));
    // The progress is corrected in the original entry, so that both leave the counted period together.
    const congratulate = watchTier(writer, tables.clients.need(clientId));
    tables.pointsEntries.change(id, { lostProgress: earned - due });
    writePoints(writer, { businessId, clientId, points, progress: 0, reason, sourceId: saleId, ...source });
    congratulate();
  }
  const program = programFor(tables, sale.businessId, sale.clientId);
  if (!isKept(tables, sale)) forgetReferral(writer, sale);
  // Their first sale was refunded by mistake.
  else if (source?.isFromVoid && program) thankReferrer(writer, program, sale, sale.clientId!);
}

const FEES: readonly ItemType[] = ['APPOINTMENT_NO_SHOW', 'APPOINTMENT_CANCELLATION'];

/** A fee for a visit that didn't take place is none. */
const isPurchase = ({ originalSaleId, items }: Sale) =>
  !originalSaleId && items.some(({ type }) => !FEES.includes(type));

const causeOfReferrer = (newcomerId: string | null) => `brought-${newcomerId}`;

/** Clients who were referred by a friend get their reward at once, unless they were clients already. */
export function welcomeReferred(writer: Writer, clientId: string) {
  const { tables } = writer;
  const { businessId, referrerId, refereeTemplateId } = tables.clients.need(clientId);
  const program = programFor(tables, businessId, clientId);
  if (!referrerId || program?.referralsStatus !== 'ACTIVE' || !program.refereeTemplateId) return;
  if (refereeTemplateId === null) return;
  if (tables.salesOfClient(clientId).length) return;
  giveRewardOnce(writer, clientId, program.refereeTemplateId, 'referred');
}

/** The referred client's first purchase rewards the friend who referred them, as often as the program allows. */
function thankReferrer(writer: Writer, program: LoyaltySettings, sale: Sale, clientId: string) {
  const { tables, now, world } = writer;
  const { referrerId, referrerTemplateIds } = tables.clients.need(clientId);
  if (program.referralsStatus !== 'ACTIVE' || !referrerId || !programFor(tables, program.id, referrerId))
    return;
  if (!isPurchase(sale)) return;
  const isFirst = tables
    .salesOfClient(clientId)
    .filter(isPurchase)
    .every(({ id, voidance }) => id === sale.id || voidance || tables.refundsOf(id).length > 0);
  if (!isFirst) return;
  const { limit, period } = program.referrerLimit ?? { limit: Infinity, period: 'LIFETIME' };
  const friends = tables
    .rewardsOfClient(referrerId)
    .filter(
      ({ cause, grantedAt }) => cause?.startsWith('brought-') && isWithin(period, grantedAt ?? now, now),
    )
    .map(({ cause }) => cause!.split('.')[0]);
  if (new Set(friends).size >= limit) return;
  const given = program.referrerTemplateIds.filter(
    (templateId) =>
      (referrerTemplateIds?.includes(templateId) ?? true) &&
      giveRewardOnce(writer, referrerId, templateId, `${causeOfReferrer(clientId)}.${templateId}`),
  );
  if (!world || !given.length) return;
  const names = given.map((id) => tables.rewardTemplates.need(id).name);
  const type = 'LOYALTY_REFERRER_REWARDS_EARNED';
  sendAutomated(world, tables.clients.need(referrerId), type, {
    text: (words) => telling(type, words.list(names))(words),
  });
}

/**
 * Once everything that the referred client has paid was taken back, the friend's reward ends. It isn't deleted, because
 * carts and refunded sales may refer to it.
 */
function forgetReferral({ tables, now, publish }: Writer, { businessId, clientId }: Sale) {
  const { referrerId } = tables.clients.get(clientId) ?? {};
  if (!clientId || !referrerId) return;
  if (tables.salesOfClient(clientId).some((sale) => isPurchase(sale) && isKept(tables, sale))) return;
  const cause = `${causeOfReferrer(clientId)}.`;
  const ids = tables
    .rewardsOfClient(referrerId)
    .filter((reward) => reward.cause?.startsWith(cause) && !reward.saleIds.length)
    .map(({ id }) => id);
  for (const id of ids) tables.rewards.change(id, { endedAt: now, cause: undefined });
  if (ids.length) publish({ table: 'rewards', businessId, ids });
}
