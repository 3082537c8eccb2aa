/*
 * Lists, shows, creates, edits and switches the deals of one business. Each handler demands a
 * permission first, and single deals are looked up through `own`. Creating and editing share
 * `readConfiguration`, which checks the whole form and throws at the first mistake, so nothing is
 * stored from a form that is refused. Switching a deal on or off changes `active` alone. Deals
 * leave through `onWire`, which nests what can be edited under `currentVersion`.
 */
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Deal } from '#sandbox/model/deals.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import {
  DEAL_RESOURCE as TYPE,
  DEAL_STATUS as STATUS,
  DEAL_TYPE,
  type DealConfiguration,
  type DealHours,
  type DealStatus,
  type DealType,
  type SelectedServices,
} from '#src/marketing/wire.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { roundAmount } from '#src/localisation/money/money.ts';
import {
  isEmpty,
  readEmployees,
  readMemberships,
  readPackages,
  readServices,
  readVouchers,
} from './selections.ts';
import { authorOf } from '#sandbox/world/author.ts';

const LARGEST_PAGE = 1000;

/** A week. */
const MOST_HOURS_AHEAD = 168;

/**
 * Returns the error without throwing it. Callers write `throw refuse(…)`, which also tells
 * TypeScript that the code after it isn't reached.
 */
const refuse = (field: string, code = 'invalid') => refusedForm([{ field, code }]);

/**
 * The business's id is taken out by name and the rest of the deal goes into `currentVersion`, so a
 * field added to `Deal` reaches the client unless it is taken out here as well.
 */
const onWire = ({ id, dealType, active, businessId: _unused, ...currentVersion }: Deal) =>
  resource(TYPE.DEAL, { id, dealType, status: active ? STATUS.ENABLED : STATUS.DISABLED, currentVersion });

/**
 * Any type other than 'fixed' is read as a percentage. The pattern admits no sign and no exponent,
 * so '-5' and '1e3' become 0 and are refused. A percentage may be 100 but not 101, and is rounded
 * to a whole number; a fixed amount is rounded to the places of the business's currency.
 */
function readDiscount({ workspace }: Visit, { discountType, discountValue }: Partial<DealConfiguration>) {
  const isFixed = discountType === 'fixed';
  const value = /^\d{1,9}(\.\d+)?$/.test(String(discountValue)) ? Number(discountValue) : 0;
  if (!(value > 0) || (!isFixed && value > 100)) throw refuse('discountValue');
  const places = isFixed ? placesOf(workspace.currencyCode) : 0;
  return {
    discountType: isFixed ? 'fixed' : 'percentage',
    discountValue: roundAmount(value, places),
  } as const;
}

function readRange(field: string, start: string | undefined, end: string | null | undefined) {
  if (!start) throw refuse(field, 'blank');
  const range = { start: readDay(start).toString(), end: end ? readDay(end).toString() : null };
  // Both are ISO days such as '2026-03-09', which sort as text in the order of the calendar. A
  // range of a single day passes, and one without an end stays open.
  if (range.end && range.end < range.start) throw refuse(field);
  return range;
}

/** Clients type it, so no two deals have the same. */
function readCode({ tables, workspace }: Visit, sent: string | undefined, dealId: string | undefined) {
  // Trimmed and put in capitals before it is compared, so ' spring-10' clashes with a stored
  // 'SPRING-10'.
  const code = String(sent ?? '')
    .trim()
    .toUpperCase();
  if (!/^[A-Z0-9-]{0,20}$/.test(code)) throw refuse('code');
  // An empty code is allowed and any number of deals may have none. Leaving out the deal's own id
  // lets an edit keep its code; a new deal has no id yet and is compared with all of them.
  if (code && tables.dealsOf(workspace.id).some((deal) => deal.code === code && deal.id !== dealId))
    throw refuse('code', 'taken');
  return code;
}

/**
 * Without any hours, the defaults give an empty list of weekdays, which is refused. Weekdays run
 * from 0 to 6. The start must lie before the end, so hours across midnight, such as 79,200 to
 * 7,200 seconds, are refused.
 */
function readHours(sent: DealHours | null | undefined): DealHours {
  const { weekdays = [], fromSeconds = 0, toSeconds = 0 } = sent ?? {};
  const isDay = (day: number) => Number.isInteger(day) && day >= 0 && day < 7;
  if (!weekdays.length || !weekdays.every(isDay) || !(fromSeconds < toSeconds)) throw refuse('hours');
  return { weekdays, fromSeconds, toSeconds };
}

/**
 * Null becomes 0 and a missing value becomes NaN, so both are refused. The text '24' is accepted
 * as 24.
 */
function readHoursAhead(sent: number | null | undefined) {
  const hours = Number(sent);
  if (!Number.isInteger(hours) || hours < 1 || hours > MOST_HOURS_AHEAD) throw refuse('hoursAhead');
  return hours;
}

/**
 * Fields that don't belong to the deal's type are emptied, whatever was sent: only manual deals
 * keep a code, products, memberships and vouchers, only off-peak deals keep hours, and only
 * last-minute deals keep `hoursAhead`. The result is complete, so an edit replaces the former
 * configuration and doesn't merge with it.
 */
function readConfiguration(
  visit: Visit,
  dealType: DealType,
  sent: Partial<DealConfiguration>,
  dealId?: string,
): DealConfiguration {
  const { own, tables } = visit;
  const name = String(sent.name ?? '').trim();
  if (!name) throw refuse('name', 'blank');
  if (name.length > 100) throw refuse('name', 'too_long');

  const isManual = dealType === DEAL_TYPE.MANUAL;
  const { start: startDate, end: endDate } = readRange('endDate', sent.startDate, sent.endDate);
  const places = Object.entries<Partial<SelectedServices> | null>(sent.servicesByLocation ?? {}).map(
    ([locationId, chosen]) => {
      own(tables.locations, locationId);
      const { services, packages } = chosen ?? {};
      const read = { services: readServices(visit, services), packages: readPackages(visit, packages) };
      return [locationId, read] as const;
    },
  );
  if (!places.length) throw refuse('servicesByLocation', 'blank');

  // With `allSelected`, the ids are the products left out; otherwise they are the ones chosen.
  // They are checked against the business's own products in both cases.
  const { allSelected = false, ids = [] } = (isManual && sent.products) || {};
  for (const id of ids) own(tables.products, id);
  const memberships = readMemberships(visit, isManual ? sent.memberships : null);
  const vouchers = readVouchers(visit, isManual ? sent.vouchers : null);
  // A location may be listed with nothing chosen there, as long as the deal covers something: a
  // service or package at one location, or products, memberships or vouchers.
  const coversServices = places.some(([, one]) => !isEmpty(one.services) || !isEmpty(one.packages));
  const coversOthers = allSelected || ids.length > 0 || !isEmpty(memberships) || !isEmpty(vouchers);
  if (!coversServices && !coversOthers) throw refuse('servicesByLocation', 'blank');

  const { appointmentDates: visits } = sent;
  return {
    name,
    code: isManual ? readCode(visit, sent.code, dealId) : '',
    ...readDiscount(visit, sent),
    startDate,
    endDate,
    servicesByLocation: Object.fromEntries(places),
    products: { allSelected, ids },
    memberships,
    vouchers,
    employees: readEmployees(visit, sent.employees),
    appointmentDates: visits ? readRange('appointmentDates', visits.start, visits.end) : null,
    oncePerClient: sent.oncePerClient === true,
    hours: dealType === DEAL_TYPE.OFF_PEAK ? readHours(sent.hours) : null,
    hoursAhead: dealType === DEAL_TYPE.LAST_MINUTE ? readHoursAhead(sent.hoursAhead) : null,
  };
}

/**
 * Takes both spellings, `dealKinds[]=…` and `dealKinds=…`. Empty values are dropped, so a bare
 * `dealKinds=` doesn't filter at all.
 */
const listOf = ({ query }: Visit, name: string) =>
  [...query.getAll(`${name}[]`), ...query.getAll(name)].filter(Boolean);

export default restDomain({
  [`GET /${TYPE.DEAL}`]: (visit) => {
    const { tables, workspace, query, demand } = visit;
    demand('DEALS_VIEW');
    const { today } = authorOf(visit);
    const [kinds, statuses] = [listOf(visit, 'dealKinds'), listOf(visit, 'dealStatuses')];
    const all = tables.dealsOf(workspace.id);
    const matches = matcherOf(query.get('query') ?? '');
    // The filters add up: a deal has to pass each one that was sent. A deal that ends today is
    // still ongoing.
    const found = all.filter(
      ({ dealType, active, name, code, startDate, endDate }) =>
        matches(`${name} ${code}`) &&
        (!kinds.length || kinds.includes(dealType)) &&
        (!statuses.length || statuses.includes(active ? STATUS.ENABLED : STATUS.DISABLED)) &&
        (query.get('ongoing') !== 'true' || (startDate <= today && (!endDate || endDate >= today))) &&
        // Deals that the team applies by hand aren't available online.
        (query.get('onlineOnly') !== 'true' || dealType !== DEAL_TYPE.MANUAL || code),
    );
    // A missing, zero or unreadable size gives 25, -5 gives 1 and 5000 gives 1000.
    const pageSize = Math.min(Math.max(Number(query.get('pageSize')) || 25, 1), LARGEST_PAGE);
    // Ids are text, and as text '10' would come before '9', so they are compared as numbers.
    const newestFirst = found.toSorted((a, b) => Number(b.id) - Number(a.id));
    // `total` counts the matches before the page is cut, and `allCount` the deals before any
    // filter.
    return jsonApi(newestFirst.slice(0, pageSize).map(onWire), {
      meta: { total: found.length, allCount: all.length },
    });
  },

  [`GET /${TYPE.DEAL}/:id`]: ({ tables, params, demand, own }) => {
    demand('DEALS_VIEW');
    return jsonApi(onWire(own(tables.deals, params.id)));
  },

  [`POST /${TYPE.DEAL}`]: (request) => {
    const { tables, workspace, body, demand } = request;
    demand('DEALS_MANAGEMENT');
    const sent = attributesOf<DealConfiguration & { dealType: DealType }>(body);
    const dealType = Object.values(DEAL_TYPE).find((one) => one === sent.dealType);
    if (!dealType) throw refuse('dealType');
    const deal = tables.deals.add({
      ...readConfiguration(request, dealType, sent),
      id: tables.deals.newId(workspace.id),
      businessId: workspace.id,
      dealType,
      active: true,
    });
    return jsonApi(onWire(deal), {}, 201);
  },

  /** What was sold or booked keeps the discount that it was given. */
  [`PUT /${TYPE.DEAL}/:id`]: (request) => {
    const { tables, params, body, demand, own } = request;
    demand('DEALS_MANAGEMENT');
    // The type comes from the stored deal and not from the form, so an edit can't turn one kind of
    // deal into another.
    const { id, dealType } = own(tables.deals, params.id);
    const configuration = readConfiguration(request, dealType, attributesOf<DealConfiguration>(body), id);
    const deal = tables.deals.change(id, configuration);
    return jsonApi(onWire(deal));
  },

  /** Switches it on or off. */
  [`PATCH /${TYPE.DEAL}/:id`]: (request) => {
    const { tables, params, body, demand, own } = request;
    demand('DEALS_MANAGEMENT');
    const { id } = own(tables.deals, params.id);
    const { status } = attributesOf<{ status: DealStatus }>(body);
    // Without this check, a misspelt status would count as "not enabled" and switch the deal off.
    if (!Object.values(STATUS).some((one) => one === status)) throw refuse('status');
    const deal = tables.deals.change(id, { active: status === STATUS.ENABLED });
    return jsonApi(onWire(deal));
  },
});
