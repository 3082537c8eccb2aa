import type { CommissionCampaign } from '#sandbox/model/commissions.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

/** Everybody who takes bookings earns 10%; the second gets more at weekends, and the third is paid in tiers. */
export default {
  tables: ['commissionCampaigns'],
  salons: ['main'],
  fill({ tables, business: { id: businessId } }) {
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
        rate: { type: 'PERCENTAGE', value: '10.00' },
        overrides: [],
        ...terms,
      });
    const team = tables
      .employeesOf(businessId)
      .filter((member) => member.providesServices && !member.deletedAt);
    for (const [place, { id }] of team.entries()) {
      add(id, place === 2 ? { name: 'Monthly targets', commissionType: 'TIERED', rate: null } : {});
      if (place === 1)
        add(id, {
          name: 'Weekend bonus',
          weekdayFilter: ['SATURDAY', 'SUNDAY'],
          rate: { type: 'FIXED', value: '5.00' },
        });
    }
  },
} satisfies Filling;
