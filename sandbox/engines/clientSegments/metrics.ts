/*
 * Lists what a segment rule can ask about and how each answer is read from the tables.
 * METRIC_GROUPS is the catalogue, and METRICS indexes it by id for `checkOf` in members.ts, which
 * joins a metric to a condition. Which `of…` reader is set decides whether the rule is tested on
 * the client, a booking, a sale or a sold item. Metrics with `adds` have no reader: they are
 * totals over the records that the other rules of the group let through.
 */
import { nextBirthday } from '#sandbox/engines/reminders/birthdays.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { ItemType } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { GENDERS } from '#src/clients/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { CONDITIONS, type Fact } from './conditions.ts';

export interface Scope {
  tables: Tables;
  /**
   * Taken once for a whole evaluation, so that clients tested around midnight are all judged by
   * the same day.
   */
  today: string;
  /** The business's day of a moment. */
  dayOf: (moment: string) => string;
}

interface Option {
  id: string;
  name: string;
  imageType?: 'EMPLOYEE' | 'LOCATION';
}

/**
 * A metric reads the client, or one of their bookings, sales or sold items. With `adds` it counts the records that
 * pass the other rules of its group.
 */
export interface Metric {
  id: string;
  /**
   * Decides which conditions fit and what a reader has to give them: a LIST metric gives an array,
   * a DATE metric a day as text.
   */
  type: keyof typeof CONDITIONS;
  /** Set if only some of its type's conditions apply. */
  conditionIds?: readonly string[];
  entityType?: 'service' | 'product' | 'customer';
  /**
   * Only choices to offer. Each LIST metric here has either this or an `entityType`.
   */
  options?: (tables: Tables, businessId: string) => Option[];
  ofClient?: (client: Client, scope: Scope) => Fact;
  ofBooking?: (booking: Booking, scope: Scope) => Fact;
  ofSale?: (sale: Sale, scope: Scope) => Fact;
  /** Undefined for items of another kind. */
  ofItem?: (item: SaleItem, scope: Scope) => Fact;
  /**
   * "appointments" counts different appointments and "sales" counts purchases without refunds,
   * while "spent" adds up amounts with refunds taken off.
   */
  adds?: 'appointments' | 'sales' | 'spent';
}

/**
 * Gives bookings, not appointments: one appointment with three bookings gives three entries, so
 * whoever counts visits has to count different `appointmentId`s. Bookings in the future are
 * included.
 */
export const keptBookingsOf = (tables: Tables, clientId: string) =>
  tables
    .appointmentsOfClient(clientId)
    .filter(({ status }) => status !== 'CANCELLED' && status !== 'NO_SHOW')
    .flatMap(({ id }) => tables.bookingsOf(id));

/**
 * Unsorted, and a day with two purchases appears twice. Refunds are left out, or else returning a
 * product would look like a visit.
 */
const saleDays = ({ id }: Client, { tables, dayOf }: Scope) =>
  tables
    .salesOfClient(id)
    .flatMap((sale) => (sale.voidance || sale.originalSaleId ? [] : dayOf(sale.createdAt)));

/**
 * Bookings and sold items hold a pricing level, but rules name services. An unknown level gives
 * [null], which still gets tested, unlike undefined.
 */
const serviceOfLevel = (id: string, { tables }: Scope) => [tables.pricingLevels.get(id)?.serviceId ?? null];

/**
 * For an item of another type, undefined makes it fail the rule whatever the condition is. So
 * "none of these products" is met by other products, not by a haircut.
 */
const soldAs = (type: ItemType) => (item: SaleItem) => (item.type === type ? [item.catalogId] : undefined);

const named = (ids: readonly string[]) => () => ids.map((id) => ({ id, name: id }));

/**
 * Several types share a kind, so ITEM_TYPE offers each kind once by way of a Set.
 */
const ITEM_KINDS: Partial<Record<ItemType, string>> = {
  SERVICE_PRICING_LEVEL: 'service',
  SERVICE_ADD_ON: 'service',
  PRODUCT: 'product',
  MEMBERSHIP: 'membership',
  PACKAGE: 'package',
  GIFT_CARD: 'gift_card',
  VOUCHER: 'gift_card',
};

/**
 * For days that can't lie ahead. IS_IN_THE_NEXT_DAYS and IS_IN_THE_FUTURE are dropped by their
 * names, so a new forward-looking condition needs one of these words in its id.
 */
const PAST = Object.keys(CONDITIONS.DATE).filter((id) => !/NEXT|FUTURE/.test(id));

/**
 * The group a metric stands in doesn't decide how it is tested. FIRST_VISIT and LAST_SALE read the
 * client, so booking and sale rules beside them don't narrow what they look at.
 */
export const METRIC_GROUPS: readonly { id: string; metrics: readonly Metric[] }[] = [
  {
    id: 'CLIENT',
    metrics: [
      {
        id: 'DATE_ADDED',
        type: 'DATE',
        conditionIds: PAST,
        ofClient: ({ createdAt }, { dayOf }) => dayOf(createdAt),
      },
      {
        id: 'BIRTHDAY',
        type: 'DATE',
        conditionIds: ['IS_IN_THE_NEXT_DAYS', 'IS_IN_THE_NEXT_MONTHS'],
        // Compares the coming birthday, not the date of birth, which is why only the two "next"
        // conditions are allowed.
        ofClient: ({ birthday }, { today }) => (birthday ? nextBirthday(birthday, today) : undefined),
      },
      { id: 'GENDER', type: 'LIST', options: named(GENDERS), ofClient: ({ gender }) => [gender] },
      {
        id: 'TAG',
        type: 'LIST',
        options: (tables, id) => tables.clientTagsOf(id),
        // Already a list. Single values such as the gender or the source are wrapped in one, as
        // LIST conditions expect.
        ofClient: ({ tagIds }) => tagIds,
      },
      {
        id: 'SOURCE',
        type: 'LIST',
        options: (tables, id) => tables.clientSourcesOf(id),
        ofClient: ({ sourceId }) => [sourceId],
      },
      { id: 'REFERRER', type: 'LIST', entityType: 'customer', ofClient: ({ referrerId }) => [referrerId] },
      { id: 'OCCUPATION', type: 'TEXT', ofClient: ({ occupation }) => occupation },
    ],
  },
  {
    id: 'APPOINTMENTS',
    metrics: [
      { id: 'NUMBER_OF_APPOINTMENTS', type: 'NUMBER', adds: 'appointments' },
      { id: 'APPOINTMENT_DATE', type: 'DATE', ofBooking: ({ date }) => date },
      {
        id: 'BOOKED_SERVICE',
        type: 'LIST',
        entityType: 'service',
        ofBooking: ({ pricingLevelId }, scope) => serviceOfLevel(pricingLevelId, scope),
      },
      {
        id: 'TEAM_MEMBER',
        type: 'LIST',
        // People who have left are no longer offered, but a rule that names one still finds their
        // bookings, because the reader doesn't consult this list.
        options: (tables, businessId) =>
          tables
            .employeesOf(businessId)
            .filter(({ providesServices, deletedAt }) => providesServices && !deletedAt)
            .map(({ id, firstName, lastName }) => ({
              id,
              name: fullNameOf({ firstName, lastName }),
              imageType: 'EMPLOYEE',
            })),
        ofBooking: ({ employeeId }) => [employeeId],
      },
      {
        id: 'LOCATION',
        type: 'LIST',
        options: (tables, businessId) =>
          tables
            .locationsOf(businessId)
            .filter(({ deletedAt }) => !deletedAt)
            .map((location) => ({ id: location.id, name: teamNameOf(location), imageType: 'LOCATION' })),
        ofBooking: ({ locationId }) => [locationId],
      },
      {
        id: 'FIRST_VISIT',
        type: 'DATE',
        // People who have bought something without an appointment have also been here. Whoever was a client before the
        // salon came here had theirs on a day that nobody knows.
        ofClient: (client, scope) =>
          client.wasClientBefore
            ? undefined
            : [
                ...keptBookingsOf(scope.tables, client.id).map(({ date }) => date),
                ...saleDays(client, scope),
              ].sort()[0],
      },
      {
        id: 'NUMBER_OF_NO_SHOWS',
        type: 'NUMBER',
        // No-shows are missing from the kept bookings, so they are counted per client. A rule
        // about the location or the date doesn't narrow this number.
        ofClient: ({ id }, { tables }) => tables.noShowsOfClient(id).length,
      },
    ],
  },
  {
    id: 'SALES',
    metrics: [
      { id: 'TOTAL_SPENT', type: 'CURRENCY', adds: 'spent' },
      { id: 'NUMBER_OF_SALES', type: 'NUMBER', adds: 'sales' },
      {
        id: 'SALE_DATE',
        type: 'DATE',
        conditionIds: PAST,
        ofSale: ({ createdAt }, { dayOf }) => dayOf(createdAt),
      },
      {
        id: 'ITEM_TYPE',
        type: 'LIST',
        options: named([...new Set(Object.values(ITEM_KINDS))]),
        ofItem: ({ type }) => [ITEM_KINDS[type] ?? null],
      },
      {
        id: 'PURCHASED_SERVICE',
        type: 'LIST',
        entityType: 'service',
        // Add-ons are not looked up here, although ITEM_TYPE counts them as services.
        ofItem: ({ type, catalogId }, scope) =>
          type === 'SERVICE_PRICING_LEVEL' ? serviceOfLevel(catalogId, scope) : undefined,
      },
      { id: 'PURCHASED_PRODUCT', type: 'LIST', entityType: 'product', ofItem: soldAs('PRODUCT') },
      {
        id: 'PURCHASED_MEMBERSHIP',
        type: 'LIST',
        options: (tables, id) => tables.membershipTemplateList(id, { limit: Infinity }).rows,
        ofItem: soldAs('MEMBERSHIP'),
      },
      {
        id: 'LAST_SALE',
        type: 'DATE',
        conditionIds: PAST,
        // ISO days sort as text in the order of time: of "2026-03-19" and "2025-12-01", the first
        // is last. Without a purchase it is undefined.
        ofClient: (client, scope) => saleDays(client, scope).sort().at(-1),
      },
    ],
  },
];

/**
 * Ids have to be unique across all groups, since a later metric with the same id would replace the
 * earlier one.
 */
export const METRICS = new Map(
  METRIC_GROUPS.flatMap(({ metrics }) => metrics.map((metric) => [metric.id, metric])),
);

/**
 * `checkOf` refuses a rule whose condition isn't in this list.
 */
export const conditionIdsOf = ({ type, conditionIds }: Metric) =>
  conditionIds ?? Object.keys(CONDITIONS[type]);
