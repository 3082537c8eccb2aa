// Which commission applies when, and the business's rules for calculating it.
import type { CommissionCampaign } from '#sandbox/model/commissions.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { nextDay, weekdayOf } from '#sandbox/world/wallClock.ts';
import type { CommissionRule } from '#src/team/wire.ts';

const WEEKDAYS = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

/** Campaigns with the same filters replace each other; others, such as a bonus for weekends, apply in addition. */
export const filtersOf = ({
  locationFilter,
  weekdayFilter,
}: Pick<CommissionCampaign, 'locationFilter' | 'weekdayFilter'>) =>
  [...locationFilter, ...weekdayFilter].join();

interface PlacedCampaign extends CommissionCampaign {
  /** The end that is stored. Without it, the campaign goes on if the next one is deleted. */
  chosenEnd: string | null;
}

/** In the order of their first days, each with the day on which it really ends. */
export function campaignsOf(tables: Tables, employeeId: string): PlacedCampaign[] {
  const inOrder = tables
    .commissionCampaignsOfEmployee(employeeId)
    .toSorted((a, b) => a.validFrom.localeCompare(b.validFrom));
  return inOrder.map((campaign, place) => {
    const next = inOrder.slice(place + 1).find((later) => filtersOf(later) === filtersOf(campaign));
    const last = next && nextDay(next.validFrom, -1);
    const { validTo } = campaign;
    return {
      ...campaign,
      validTo: last && (!validTo || last < validTo) ? last : validTo,
      chosenEnd: validTo,
    };
  });
}

export function statusOf({ validFrom, validTo }: CommissionCampaign, today: string) {
  if (today < validFrom) return 'SCHEDULED';
  return validTo && today > validTo ? 'DEACTIVATED' : 'ACTIVE';
}

export const holdsAt = (campaign: CommissionCampaign, day: string, locationId: string) =>
  statusOf(campaign, day) === 'ACTIVE' &&
  (!campaign.locationFilter.length || campaign.locationFilter.includes(locationId)) &&
  (!campaign.weekdayFilter.length || campaign.weekdayFilter.includes(WEEKDAYS[weekdayOf(day)]!));

/** The rules on that day: a later change doesn't affect earlier commissions. */
export function rulesOn(tables: Tables, businessId: string, day: string): ReadonlySet<CommissionRule> {
  const known = tables.commissionRules.get(businessId);
  return new Set(known?.before.find(({ until }) => day < until)?.rules ?? known?.rules);
}

/**
 * Changes the rates from today on. If the commission has already applied, a new one follows it, so that earlier
 * earnings stay.
 */
export function changeItems(
  tables: Tables,
  campaignId: string,
  today: string,
  change: (items: CommissionCampaign['items']) => CommissionCampaign['items'],
): string {
  const { commissionCampaigns } = tables;
  const named = commissionCampaigns.need(campaignId);
  // A form that was opened before may still name the predecessor.
  const holding = campaignsOf(tables, named.employeeId).find(
    (other) => filtersOf(other) === filtersOf(named) && statusOf(other, today) === 'ACTIVE',
  );
  const meant = commissionCampaigns.need(named.validFrom > today ? campaignId : (holding?.id ?? campaignId));
  const items = change(meant.items);
  if (meant.validFrom >= today) return commissionCampaigns.change(meant.id, { items }).id;
  const id = commissionCampaigns.newId(meant.businessId);
  return commissionCampaigns.add({ ...meant, id, items, validFrom: today }).id;
}
