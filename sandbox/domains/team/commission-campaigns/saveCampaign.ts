/*
 * Checks a commission sent by the client and stores it as one campaign for each chosen team
 * member. saveCampaign reads the terms, people and dates before it writes, so input refused by
 * these checks leaves the campaigns as they were. placeCampaign does the storing and keeps a
 * person from having two campaigns with the same first day and the same filters. campaignsFrom
 * reads a person's campaigns back, without those that are deleted or deactivated.
 */
import { payableColleague } from '#sandbox/engines/access/sight.ts';
import { invalid } from '#sandbox/http/answers.ts';
import { isAmount } from '#sandbox/http/sentFields.ts';
import { campaignsOf, filtersOf, statusOf } from '#sandbox/engines/wages/commissionCampaigns.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { CommissionCampaign } from '#sandbox/model/commissions.ts';
import { readDay, todayAt } from '#sandbox/world/wallClock.ts';
import type { CommissionRate, CommissionTerms } from '#src/team/wire.ts';

/**
 * Without a campaignId this is a new campaign, without validFrom it starts today, and without
 * validTo it has no end.
 */
export interface SentCampaign extends CommissionTerms {
  employeeIds: string[];
  campaignId?: string | null;
  validFrom?: string | null;
  validTo?: string | null;
}

const isRate = ({ rateType, value }: CommissionRate) =>
  isAmount(value) && (rateType === 'fixed' || Number(value) <= 100);

/**
 * Fields that don't belong to the commission type come back as null: a fixed commission keeps no
 * tiers, sales period or restart day.
 */
function readTerms(sent: SentCampaign): CommissionTerms {
  const { commissionType, salesPeriod, restartsOn, items } = sent;
  const isTiered = commissionType === 'TIERED';
  const fixedCommission = isTiered ? null : sent.fixedCommission;
  const tieredCommission = isTiered ? sent.tieredCommission : null;
  const { rateType = 'fixed', tieredCommissionRates: tiers = [] } = tieredCommission ?? {};
  // The first tier must start at 0 and each later one strictly above the one before: 0, 500, 1000
  // passes, but 0, 500, 500 doesn't. An empty list passes here, which is why the length is tested
  // separately.
  const isInOrder = tiers.every(
    ({ salesFrom }, place) =>
      isAmount(salesFrom) &&
      (place ? Number(salesFrom) > Number(tiers[place - 1]!.salesFrom) : !Number(salesFrom)),
  );
  if (isTiered ? !tiers.length || !isInOrder : !fixedCommission)
    throw invalid('Enter a rate, or tiers that start at 0 and increase.');
  const rates = [
    ...tiers.map(({ value }) => ({ rateType, value })),
    ...[fixedCommission, ...items.map((item) => item.fixedCommission)].filter((rate) => rate != null),
  ];
  if (!rates.every(isRate)) throw invalid('Enter an amount, or a rate of up to 100%.');
  const last = salesPeriod === 'WEEKLY' ? 7 : 31;
  if (restartsOn != null && (restartsOn < 1 || restartsOn > last))
    throw invalid('The commission can’t start on this day.');
  return {
    commissionType,
    fixedCommission,
    tieredCommission,
    salesPeriod: isTiered ? (salesPeriod ?? 'DAILY') : null,
    restartsOn: isTiered && salesPeriod !== 'DAILY' ? (restartsOn ?? null) : null,
    items: items.map(({ group, itemId, fixedCommission: own }) => ({
      group,
      itemId,
      fixedCommission: own ?? null,
    })),
  };
}

/** From this day on it replaces the campaign that applied before, or was planned for the same day. */
export function placeCampaign(visit: Visit, campaign: Omit<CommissionCampaign, 'id'>, id?: string) {
  const { commissionCampaigns, commissionCampaignsOfEmployee } = visit.tables;
  // Leaving out the id given keeps a campaign that is being changed from being taken for its own
  // rival.
  const there = commissionCampaignsOfEmployee(campaign.employeeId).find(
    (other) =>
      other.id !== id && other.validFrom === campaign.validFrom && filtersOf(other) === filtersOf(campaign),
  );
  if (there) commissionCampaigns.remove(there.id);
  // The caller's id comes first, then that of the campaign just removed; a new one is drawn only
  // without either.
  return commissionCampaigns.add({
    ...campaign,
    id: id ?? there?.id ?? commissionCampaigns.newId(campaign.businessId),
  });
}

export function saveCampaign(visit: Visit, sent: SentCampaign): string[] {
  const { tables, workspace, own } = visit;
  const today = todayAt(visit);
  const terms = readTerms(sent);
  const employeeIds = sent.employeeIds.map((id) => payableColleague(visit, id).id);
  // A change has to name exactly the person the campaign belongs to. So there is a single employee
  // whenever `replaced` is set below, and two people can't end up with the same campaign id.
  const changed = sent.campaignId ? own(tables.commissionCampaigns, sent.campaignId) : undefined;
  if (!employeeIds.length || (changed && employeeIds.join() !== changed.employeeId))
    throw invalid('Choose at least one team member.');

  // A missing start means today, even when the campaign being changed was planned for later.
  const validFrom = sent.validFrom ? readDay(sent.validFrom).toString() : today;
  const validTo = sent.validTo ? readDay(sent.validTo).toString() : null;
  if (validFrom < today) throw invalid('A commission can’t start before today.');
  if (validTo && validTo < validFrom) throw invalid('A commission has to end after it starts.');

  const { name, locationFilter, weekdayFilter } = changed ?? {
    name: 'Commission',
    locationFilter: [],
    weekdayFilter: [],
  };
  // A campaign that has already earned something isn't changed but followed by a new one.
  const replaced = changed && changed.validFrom >= today ? changed.id : undefined;
  return employeeIds.map(
    (employeeId) =>
      placeCampaign(
        visit,
        {
          ...terms,
          businessId: workspace.id,
          employeeId,
          name,
          locationFilter,
          weekdayFilter,
          validFrom,
          validTo,
        },
        replaced,
      ).id,
  );
}

/** Campaigns that apply now or are planned. */
export const campaignsFrom = (visit: Visit, employeeId: string) =>
  campaignsOf(visit.tables, employeeId).filter(
    (campaign) => !campaign.isDeleted && statusOf(campaign, todayAt(visit)) !== 'DEACTIVATED',
  );
