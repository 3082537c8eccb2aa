// What each right opens, taken from its name in the role editor, never from the server.
import { SALON } from '#sandbox/laws/requests.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Table } from '#sandbox/world/Table.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { PERMISSION_IDS, type PermissionId } from '#src/accounts/wire.ts';

/** The tables that have rows of their own. */
export type TableName = {
  /**
   * A key whose value isn't a Table becomes never, and the lookup by keyof drops never from the
   * union. So a helper method such as `bookingsOf` doesn't count as a table name.
   */
  [Name in keyof Tables]: Tables[Name] extends Table<any> ? Name : never;
}[keyof Tables];
/**
 * The row type is inferred from the Table itself, so a changed row shape reaches whoever uses this
 * without an edit here.
 */
export type RowOf<Name extends TableName> = Tables[Name] extends Table<infer Row> ? Row : never;

/**
 * The order matters a little: `rightsTo` and `rightsToOwn` filter this list, so their results come
 * in its order. It is also what an owner holds.
 */
export const ALL: readonly PermissionId[] = Object.values(PERMISSION_IDS).flat();

/**
 * Partial, because many rights only show something. A right without an entry opens no table here.
 */
type Opens = Partial<Record<PermissionId, readonly TableName[]>>;

/** The tables that each right lets people change. One of them is enough. */
const OPENS: Opens = {
  ADMINISTRATE_PIN_SWITCHING: ['pinConfigurations'],
  APPOINTMENT_REVIEW_REPLY: ['reviewReplies'],
  BUSINESS_SETTINGS: [
    'locations',
    'resources',
    'resourceTypes',
    'schedules',
    'statusLabels',
    'trackingCodes',
    'accountingIntegrations',
    'receptionists',
    'waitlistSettings',
    'waitlistEntries',
  ],
  CAN_BOOK_APPOINTMENTS: [
    'appointments',
    'bookings',
    'appointmentSeries',
    'appointmentGroups',
    'waitlistEntries',
    'deposits',
    'orders',
    'clients',
  ],
  CAN_CHECKOUT_SALES: [
    'appointments',
    'bookings',
    'orders',
    'sales',
    'payments',
    'deposits',
    'giftCards',
    'soldVouchers',
    'memberships',
    'packageInstances',
    'clients',
  ],
  CAN_EDIT_SALE: ['sales'],
  CAN_MANAGE_PACKAGES: ['packageTemplates'],
  CAN_REFUND_SALES: [
    'sales',
    'payments',
    'deposits',
    'giftCards',
    'soldVouchers',
    'memberships',
    'packageInstances',
  ],
  CAN_VIEW_PACKAGES_SOLD_REPORT: ['packageInstances'],
  CLIENT_SEGMENTS: ['clientSegments'],
  CLIENT_SETTINGS: ['clientSources', 'clientTags'],
  CLOSED_DAYS: ['closedDates'],
  CUSTOMERS: ['clients', 'allergies', 'patchTests', 'clientFiles', 'clientTags'],
  DATA_CONNECTOR: ['dataConnections'],
  DEALS_MANAGEMENT: ['deals'],
  DELETE_INVOICES: [
    'sales',
    'payments',
    'deposits',
    'giftCards',
    'soldVouchers',
    'memberships',
    'packageInstances',
  ],
  DISPLAY_VOUCHER_LIST: ['giftCards', 'soldVouchers'],
  EDIT_BILLING_INFO: [
    'walletTransfers',
    'walletTopUps',
    'payoutAccounts',
    'legalEntities',
    'billingInformation',
    'platformPaymentMethods',
  ],
  EDIT_OTHER_TEAM_MEMBER_TIMESHEETS: ['timesheets'],
  EMPLOYEES: ['invitations', 'joinRequests', 'schedules', 'dataConnections'],
  INVENTORY_BULK_OPERATIONS: ['products'],
  MANAGE_ALL_BLOCKED_TIMES: ['blockedTimes'],
  MANAGE_ALL_NOTES: ['clientNotes'],
  MANAGE_BLOCKED_TIME_TYPES: ['blockedTimeTypes'],
  MANAGE_BUSINESS_LOANS: ['loans'],
  MANAGE_CONSULTATION_FORMS: ['formDefinitions', 'formVersions'],
  MANAGE_CUSTOMER_CONNECT: ['conversationMessages'],
  MANAGE_LOYALTY_SETTINGS: [
    'loyaltySettings',
    'tierDefinitions',
    'pointsCampaigns',
    'rewardTemplates',
    'pointsOffers',
  ],
  MANAGE_PAY_RUNS: ['payRuns', 'payAdjustments', 'paySchedules', 'payProfiles'],
  MANAGE_TIMESHEETS_SETTINGS: ['timesheetSettings'],
  MANAGE_VOUCHERS: ['voucherTemplates', 'giftCardSettings'],
  MARKETING: ['campaigns', 'emailTemplates', 'notificationSettings'],
  NOTIFICATIONS: ['notificationSettings'],
  ONLINE_BOOKING: ['onlineBookingSettings', 'marketplaceProfiles', 'galleryImages', 'locations'],
  PAID_PLANS: ['membershipTemplates'],
  PAID_PLAN_SALES: ['memberships'],
  PANNOCK_ORDERS: ['storeOrders'],
  PANNOCK_STORE: ['shops'],
  PAYMENTS: ['walletTransfers', 'walletTopUps', 'payoutAccounts', 'protectionSettings', 'terminals'],
  PERMISSIONS: ['roles'],
  POINT_OF_SALE_SETTINGS: [
    'taxRates',
    'paymentTypes',
    'sellingSettings',
    'serviceChargeTemplates',
    'giftCardSettings',
  ],
  PRODUCTS: ['products', 'productSuppliers', 'stockOrders', 'stocktakes'],
  PRODUCT_IMPORT: ['products', 'productSuppliers'],
  ROSTER: ['schedules', 'scheduleDays', 'timesOff', 'timeOffTypes'],
  SERVICES: ['services', 'serviceGroups', 'pricingLevels', 'addOns', 'addOnGroups', 'bundles'],
  SMART_PRICING_MANAGEMENT: ['peakPricings'],
  VIEW_COMPENSATION_SETTINGS: ['commissionCampaigns', 'commissionRules'],
};
/** The same for what is one's own. Everybody clocks in. */
const OPENS_OWN: Opens = {
  MANAGE_OWN_BLOCKED_TIMES: ['blockedTimes'],
  MANAGE_OWN_NOTES: ['clientNotes'],
  ROSTER_MANAGE_OWN: ['schedules', 'scheduleDays', 'timesOff'],
};

/**
 * Turns the map around: it asks of each right whether its list has the table. For 'deposits' that
 * finds CAN_BOOK_APPOINTMENTS, CAN_CHECKOUT_SALES, CAN_REFUND_SALES and DELETE_INVOICES. A table
 * that no right lists gives an empty array.
 */
const openedBy = (opens: Opens) => (table: TableName) => ALL.filter((right) => opens[right]?.includes(table));
export const rightsTo = openedBy(OPENS);
/**
 * Kept apart from `rightsTo`, so a caller who accepts either kind has to ask both. For
 * 'blockedTimes' this gives MANAGE_OWN_BLOCKED_TIMES, and the other gives
 * MANAGE_ALL_BLOCKED_TIMES. For 'timesheets' it is empty, as no right stands for one's own.
 */
export const rightsToOwn = openedBy(OPENS_OWN);

/**
 * The owner is known by the role id alone, whatever the roles table says. A role that can't be
 * found gives no rights instead of an error.
 */
export const rightsOf = (tables: Tables, { roleId }: Employee): readonly PermissionId[] =>
  roleId === 'owner' ? ALL : (tables.roles.get(roleId)?.permissions ?? []);

/**
 * An employee as they stand at one moment, with the rights of their role worked out and, from
 * `memberFor`, a wider list of locations. Writing one back to the employees table would store
 * both.
 */
export interface Member extends Employee {
  rights: readonly PermissionId[];
}

/** With the closed locations that these have taken over, and those that had been taken over by them. */
const withTakenOver = (tables: Tables, places: readonly string[]): string[] =>
  places.flatMap((place) => {
    // Goes backwards along `successorId`. If A closed in favour of B, and B in favour of C, then
    // somebody at C gets C, B, A. It stops at a place that nobody names as successor, so
    // successors must not form a ring.
    const closed = tables.locations.where(({ successorId }) => successorId === place);
    return [
      place,
      ...withTakenOver(
        tables,
        closed.map(({ id }) => id),
      ),
    ];
  });

/** Somebody with the rights that they have now. Nobody, if they have left, or have only a PIN that was taken away. */
export function memberFor(
  tables: Tables,
  { employeeId, isPin }: { employeeId: string | undefined; isPin?: boolean },
): Member | undefined {
  const one = tables.employees.get(employeeId);
  // Somebody who has left keeps their row, with `deletedAt` set, so finding the row isn't enough.
  if (!one || one.deletedAt) return undefined;
  // Two switches have to be on: PIN switching for the business, and this person's own PIN.
  const hasPin = tables.pinConfigurations.get(one.businessId)?.enabled && tables.pins.get(one.id)?.enabled;
  const locationIds = withTakenOver(tables, one.locationIds);
  // Without `isPin` the PIN switches don't matter. The spread makes a new object, so the
  // employee's row keeps its own shorter `locationIds`.
  return !isPin || hasPin ? { ...one, locationIds, rights: rightsOf(tables, one) } : undefined;
}
/**
 * One match is enough. An empty list is refused to everybody, even to an owner who holds all
 * rights.
 */
export const may = (member: Member, rights: readonly PermissionId[]) =>
  rights.some((right) => member.rights.includes(right));

/**
 * What has no place belongs to the business as a whole, so everybody reaches it. Otherwise it
 * takes ALL_LOCATIONS or a place from the member's list, which `memberFor` has widened by the
 * closed ones.
 */
export const reaches = (member: Member, place: string | null | undefined) =>
  !place || may(member, ['ALL_LOCATIONS']) || member.locationIds.includes(place);

/** Whose wallet it is: a person's, or a place's. */
export function holderOf(tables: Tables, walletId: string) {
  // The first group can't contain a hyphen, so it ends at the first one, and the rest may have
  // more: 'personal-ab-1' gives 'personal' and 'ab-1'. An id that doesn't fit leaves `kind`
  // undefined, which is then the answer.
  const [, kind, id = ''] = /^(\w+)-(.*)/.exec(walletId) ?? [];
  if (kind === 'merchant')
    return tables.merchantAgreements.find((one) => one.merchantProviderId === id)?.employeeId;
  // The id is an account's, and an account can have an employee in several businesses. The answer
  // is the employee at SALON, or undefined if there is none.
  if (kind === 'personal')
    return tables.employeesOfAccount(id).find(({ businessId }) => businessId === SALON)?.id;
  // Any other wallet id has its holder before the first hyphen, so 'abc-1' belongs to 'abc'.
  return kind;
}
