/** Former names of report fields, which still occur in old links. */
export const MEMBERSHIP_FIELD_ALIASES = {
  paidPlanName: 'membershipName',
  paidPlanTotalSales: 'membershipTotalSales',
  paidPlanTotal: 'membershipTotal',
  paidPlanCommissionAvg: 'membershipCommissionAvg',
  paidPlanCommissionTotal: 'membershipCommissionTotal',
} as const;

const CURRENT_NAMES = new Map<string, string>(Object.entries(MEMBERSHIP_FIELD_ALIASES));

export const currentFieldName = (name: string) => CURRENT_NAMES.get(name) ?? name;
