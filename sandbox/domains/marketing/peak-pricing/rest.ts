/*
 * Keeps the peak prices of each location and lists the appointments whose price they changed. A
 * save stores the same days, services, packages and employees once per location, under the
 * location's own id, and pausing and resuming find the row by that id. The list starts from
 * bookings instead: it gathers those of the days asked for, groups them by appointment, prices
 * each with and without its peak change, then filters, sorts and cuts out a page. Each handler
 * demands the same right before it does anything else.
 */
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { emptyCart } from '#sandbox/engines/prices/items.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { clientNames, reaches, seesAppointment } from '#sandbox/engines/access/sight.ts';
import {
  isEmpty,
  readEmployees,
  readPackages,
  readServices,
} from '#sandbox/domains/marketing/deals/selections.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { PeakPricing } from '#sandbox/model/deals.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import { fold } from '#sandbox/world/List.ts';
import { DAY, daysBetween } from '#sandbox/world/wallClock.ts';
import {
  DEAL_RESOURCE as TYPE,
  PEAK_PRICE_KIND,
  PEAK_PRICING_APPLIES_TO,
  type PeakDay,
  type PeakPricingConfiguration,
  type Selection,
} from '#src/marketing/wire.ts';
import { authorOf } from '#sandbox/world/author.ts';

const RIGHT = 'SMART_PRICING_MANAGEMENT';

const LARGEST_PAGE = 100;

const refuse = (field: string, code = 'invalid') => refusedForm([{ field, code }]);

/**
 * The row's id is that of its location, so it goes out under both names, while the business's id
 * is held back.
 */
const onWire = ({ id, businessId: _unused, employeeIds, ...settings }: PeakPricing) =>
  resource(TYPE.PEAK_PRICING, { id, locationId: id, employees: employeeIds, ...settings });

/**
 * The settings of a deleted location stay in the table and are left out here.
 */
const settingsOf = ({ tables, workspace }: Visit) =>
  tables.peakPricingsOf(workspace.id).filter(({ id }) => !tables.locations.need(id).deletedAt);

function readLocations({ own, tables }: Visit, ids: readonly string[] = []) {
  // A missing list counts as an empty one, so callers can rely on at least one id.
  if (!ids.length) throw refuse('selectedLocations', 'blank');
  return ids.map((id) => own(tables.locations, String(id)).id);
}

function readDay({ enabled, ranges = [] }: Partial<PeakDay>): PeakDay {
  // A day that is switched off loses its ranges, even those that were sent with it.
  if (!enabled) return { enabled: false, ranges: [] };
  const read = ranges.map(({ startTimeInSeconds, endTimeInSeconds, kind, value }) => {
    // A missing value becomes NaN, for which the comparisons and the integer test below are false,
    // so it is refused without a check of its own.
    const [start, end, percentage] = [startTimeInSeconds, endTimeInSeconds, value?.number].map(Number);
    // The end may equal DAY, so a range can run up to midnight but not across it. 32400 to 43200,
    // for example, is 9:00 to 12:00.
    const isRange = start! >= 0 && start! < end! && end! <= DAY;
    const isShare = Number.isInteger(percentage) && percentage! > 0 && percentage! <= 100;
    if (!isRange || !isShare || !Object.values(PEAK_PRICE_KIND).some((one) => one === kind))
      throw refuse('timeRanges');
    return {
      startTimeInSeconds: String(start),
      endTimeInSeconds: String(end),
      kind,
      value: { number: String(percentage), type: 'percentage' },
    } as const;
  });
  // Sorted by start, a range has to be compared with just the one before it. After 9:00 to 12:00,
  // a start at 12:00 passes, since 43200 < 43200 is false; a start at 11:00 is refused, since
  // 39600 < 43200. The values are text and are compared as numbers, because as text 9000 would
  // come after 36000.
  const inOrder = read.toSorted((a, b) => Number(a.startTimeInSeconds) - Number(b.startTimeInSeconds));
  const overlaps = inOrder.some(
    (range, index) =>
      index > 0 && Number(range.startTimeInSeconds) < Number(inOrder[index - 1]!.endTimeInSeconds),
  );
  if (!inOrder.length || overlaps) throw refuse('timeRanges');
  return { enabled: true, ranges: inOrder };
}

interface SentSettings extends PeakPricingConfiguration {
  locationIds: readonly string[];
  employees: Selection;
}

function switchTo(request: RestRequest, active: boolean) {
  request.demand(RIGHT);
  // The whole list is read before the first change, so an id that is refused leaves every location
  // as it was.
  const ids = readLocations(request, attributesOf<{ locationIds: string[] }>(request.body).locationIds);
  const changed = ids.map((id) => request.tables.peakPricings.change(id, { active }));
  return jsonApi(changed.map(onWire), {}, 201);
}

/** The services of a visit with a peak price, with their usual price and that one. */
function changedPrices({ tables }: Visit, appointmentId: string) {
  const appointment = tables.appointments.need(appointmentId);
  const items = tables.orders.get(appointment.purchaseOrderId)?.items ?? [];
  const cart = emptyCart(tables, appointment.locationId);
  return items.flatMap((item) => {
    // A higher peak price is in the item's increase, a lower one among its discounts, so either of
    // them marks the item. A price set by hand leaves it out.
    const ofHour = item.discounts.filter(({ type }) => type === 'SMART_DECREASE');
    if (item.manualPrice !== null || !(item.increase || ofHour.length)) return [];
    // Bundle discounts go into both prices and other kinds into neither, so the two differ by the
    // peak change alone.
    const others = item.discounts.filter(({ type }) => type === 'BUNDLE');
    // Prices this item alone in an otherwise empty cart. The usual price clears the increase; the
    // other call doesn't mention it and so keeps it. With an increase that adds 10% to 50, the
    // results are 50 and 55.
    const priceOf = (more: Partial<typeof item>) =>
      priceCart({ ...cart, items: [{ ...item, ...more }] }).items[0]!.totalPrice;
    return {
      name: item.name,
      usualPrice: priceOf({ increase: null, discounts: others }),
      price: priceOf({ discounts: [...others, ...ofHour] }),
    };
  });
}

function appointmentsFound(visit: Visit) {
  const { tables, workspace, query } = visit;
  const { today } = authorOf(visit);
  // Both "all" and an absent parameter come out as null, which means no filter.
  const asked = (name: string) => {
    const value = query.get(name);
    return value === 'all' ? null : value;
  };
  const locations = tables
    .locationsOf(workspace.id)
    .filter(({ id }) => reaches(visit, id) && (asked('locationId') ?? id) === id);
  // An empty date counts as missing too, and today takes its place.
  const days = daysBetween(query.get('dateFrom') || today, query.get('dateTo') || today);
  const bookings = days.flatMap((day) => locations.flatMap(({ id }) => tables.bookingsAt(dayKey(id, day))));
  const nameOf = clientNames(visit);
  // Folded like the text it is compared with. An empty search leaves no words, and a test of every
  // word in an empty list is true, so nothing is filtered out.
  const words = fold(query.get('search') ?? '')
    .split(/\s+/)
    .filter(Boolean);
  const active = asked('active');

  // Gives one row, or an empty list that flatMap drops. The status is tested before any price is
  // worked out, and the first booking gives the place, day and start.
  function describe(appointmentId: string, [first]: Booking[]) {
    const { status, clientId } = tables.appointments.need(appointmentId);
    const isActive = status !== 'CANCELLED' && status !== 'NO_SHOW';
    // With "active", a cancelled visit compares true with false and is dropped. Any other value
    // asks for the visits that were cancelled or missed.
    if (active && (active === 'active') !== isActive) return [];
    const services = changedPrices(visit, appointmentId);
    if (!services.length || !seesAppointment(visit, appointmentId)) return [];
    const { places } = emptyCart(tables, first!.locationId);
    const client = tables.clients.get(clientId);
    const clientName = client ? nameOf(client) : null;
    const serviceNames = services.map(({ name }) => name);
    const text = fold([clientName, ...serviceNames].join(' '));
    // Each word may match in a different place, so one can find the client's name and another a
    // service.
    if (!words.every((word) => text.includes(word))) return [];
    return {
      id: appointmentId,
      clientName,
      serviceNames,
      isActive,
      locationId: first!.locationId,
      date: first!.date,
      startInSeconds: first!.startInSeconds,
      usualPrice: sumOf(
        services.map(({ usualPrice }) => usualPrice),
        places,
      ),
      price: sumOf(
        services.map(({ price }) => price),
        places,
      ),
    };
  }
  // Grouping gives an appointment with several bookings a single row. The latest day comes first,
  // and within a day the latest start.
  return [...Map.groupBy(bookings, ({ appointmentId }) => appointmentId)]
    .flatMap(([id, own]) => describe(id, own))
    .toSorted((a, b) => b.date.localeCompare(a.date) || b.startInSeconds - a.startInSeconds);
}

export default restDomain({
  [`GET /${TYPE.PEAK_PRICING}`]: (visit) => {
    visit.demand(RIGHT);
    return jsonApi(settingsOf(visit).map(onWire));
  },

  /** The same for each of the locations. What is booked keeps its price. */
  [`PUT /${TYPE.PEAK_PRICING}`]: (request) => {
    const { tables, workspace, body, demand } = request;
    demand(RIGHT);
    const sent = attributesOf<SentSettings>(body);
    const ids = readLocations(request, sent.locationIds);
    const employees = readEmployees(request, sent.employees);
    const services = readServices(request, sent.services);
    const packages = readPackages(request, sent.packages);
    if (isEmpty(services) && isEmpty(packages)) throw refuse('selectedServices', 'blank');
    // Seven days come out whatever was sent: a weekday missing from the list is read from an empty
    // object and is switched off.
    const timeRanges = Array.from({ length: 7 }, (_, weekday) => readDay(sent.timeRanges?.[weekday] ?? {}));
    if (!timeRanges.some(({ enabled }) => enabled)) throw refuse('timeRanges', 'blank');
    const { ONLINE, ALL } = PEAK_PRICING_APPLIES_TO;
    // By now everything has been read and checked, so a refusal can't leave some locations saved
    // and others not. An applyFor other than ONLINE is stored as ALL.
    const saved = ids.map((id) =>
      tables.peakPricings.add({
        id,
        businessId: workspace.id,
        active: true,
        employeeIds: employees.ids,
        services,
        packages,
        applyFor: sent.applyFor === ONLINE ? ONLINE : ALL,
        timeRanges,
      }),
    );
    return jsonApi(saved.map(onWire));
  },

  [`POST /${TYPE.PAUSE}`]: (request) => switchTo(request, false),
  [`POST /${TYPE.RESUME}`]: (request) => switchTo(request, true),

  [`GET /${TYPE.APPOINTMENT}`]: (visit) => {
    visit.demand(RIGHT);
    const found = appointmentsFound(visit);
    const offset = Math.max(Number(visit.query.get('offset')) || 0, 0);
    // A limit that is missing, unreadable or 0 becomes 25, then is kept between 1 and 100: -5
    // gives 1 and 500 gives 100. The total in meta still counts all the rows found.
    const limit = Math.min(Math.max(Number(visit.query.get('limit')) || 25, 1), LARGEST_PAGE);
    return jsonApi(
      found.slice(offset, offset + limit).map((row) => resource(TYPE.APPOINTMENT, row)),
      { meta: { total: found.length } },
    );
  },
});
