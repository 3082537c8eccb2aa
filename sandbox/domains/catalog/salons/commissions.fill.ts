/*
 * Fills the commission tables: one row of rules for the business, then campaigns for each employee
 * who provides services and isn't deleted. `add` holds the terms of the standard campaign, and its
 * callers pass only what differs. Who gets which terms depends on the place in the filtered team,
 * counted from zero.
 */
import type { CommissionCampaign } from '#sandbox/model/commissions.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

/** Everybody who takes bookings earns 10%; the second gets more at weekends, and the third is paid in tiers. */
export default {
  tables: ['commissionCampaigns', 'commissionRules'],
  salons: ['main'],
  fill({ tables, business: { id: businessId } }) {
    tables.commissionRules.add({
      id: businessId,
      rules: ['applicableOnLateCancellations', 'applicableOnNoShows'],
      before: [],
    });
    // `terms` is spread last and wins over the defaults, so a tiered campaign has to set
    // `fixedCommission` to null itself.
    const add = (employeeId: string, terms: Partial<CommissionCampaign> = {}) =>
      tables.commissionCampaigns.add({
        id: tables.commissionCampaigns.newId(businessId),
        businessId,
        employeeId,
        name: 'Service commission',
        validFrom: '2025-01-01',
        validTo: null,
        locationFilter: [],
        weekdayFilter: [],
        commissionType: 'FIXED',
        fixedCommission: { rateType: 'percentage', value: '10.00' },
        tieredCommission: null,
        salesPeriod: null,
        restartsOn: null,
        items: [],
        ...terms,
      });
    const targets: Partial<CommissionCampaign> = {
      name: 'Monthly targets',
      commissionType: 'TIERED',
      fixedCommission: null,
      tieredCommission: {
        tierType: 'PROGRESSIVE',
        rateType: 'percentage',
        tieredCommissionRates: [
          { salesFrom: '0', value: '8.00' },
          { salesFrom: '5000', value: '12.00' },
        ],
      },
      salesPeriod: 'MONTHLY',
    };
    const team = tables
      .employeesOf(businessId)
      .filter((member) => member.providesServices && !member.deletedAt);
    // Place 1 gets the standard campaign and the bonus as a second one; place 2 gets the targets
    // in place of the standard one.
    for (const [place, { id }] of team.entries()) {
      add(id, place === 2 ? targets : {});
      if (place === 1)
        add(id, {
          name: 'Weekend bonus',
          weekdayFilter: ['SATURDAY', 'SUNDAY'],
          fixedCommission: { rateType: 'fixed', value: '5.00' },
        });
    }
  },
} satisfies Filling;
