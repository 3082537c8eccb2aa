/*
 * Serves the online booking settings and the services settings of the current workspace as
 * JSON:API resources. Both PATCH routes check the rights, read the known settings, validate what
 * was sent, store the merged row and then publish the change. Validation throws before anything is
 * stored, so a refused field leaves all settings as they were.
 */
import { readText, refusedField } from '#sandbox/http/sentFields.ts';
import { onlineBookingOf, upsellingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import {
  ONLINE_BOOKING_RESOURCE as TYPE,
  PAID_PLANS_UPSELLING_TYPES,
  PROFILE_TEXT_LIMIT,
  STICKY_BOOKING_SETTINGS,
  type OnlineBookingSettingsValues,
  type ServicesSettingsValues,
} from '#src/marketing/wire.ts';

const MOST_ADDRESSES = 10;

/**
 * Each limit is in its field's own unit: 14 days are 1,209,600 seconds in the first and 20,160
 * minutes in the last. Numbers not listed here only have to be 0 or more.
 */
const LONGEST: Partial<Record<keyof OnlineBookingSettingsValues, number>> = {
  advanceNoticeTimeInSeconds: 14 * 24 * 3600,
  widgetMaxAdvanceTimeInMonths: 24,
  advanceTimeInMinutes: 14 * 24 * 60,
};

function readSettings(
  visit: Visit,
  known: OnlineBookingSettingsValues,
  sent: Partial<OnlineBookingSettingsValues>,
) {
  // Unknown names are dropped silently, while a known name with a bad value is refused below.
  const changes: Partial<OnlineBookingSettingsValues> = Object.fromEntries(
    Object.entries(sent).filter(([name, value]) => name in known && value !== undefined),
  );
  for (const [name, value] of Object.entries(changes)) {
    const field = name as keyof typeof known;
    const longest = LONGEST[field] ?? Infinity;
    // Both ends are allowed: 24 months pass, 25 are refused.
    const isInside = typeof value !== 'number' || (value >= 0 && value <= longest);
    // The known value serves as the schema. Since typeof null is 'object', a null would pass for a
    // list, so it is accepted only where the known value is null as well.
    const isOfKind = typeof value === typeof known[field] && (value !== null || known[field] === null);
    if (!isOfKind || !isInside) throw refusedField(field);
  }
  // Compared with undefined so that an empty text goes through readText too.
  if (changes.marketplaceInfo !== undefined)
    changes.marketplaceInfo = readText(changes.marketplaceInfo, 'marketplaceInfo', PROFILE_TEXT_LIMIT);
  const { snCustomEmails, portfolioAllowedEmployeeIds, stickyBookingSetting } = changes;
  const isMail = (address: unknown) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(String(address));
  // Ten addresses pass and eleven don't. An empty list passes as well, which is how the addresses
  // are cleared.
  if (snCustomEmails && (snCustomEmails.length > MOST_ADDRESSES || !snCustomEmails.every(isMail)))
    throw refusedField('snCustomEmails');
  if (stickyBookingSetting && !STICKY_BOOKING_SETTINGS.includes(stickyBookingSetting))
    throw refusedField('stickyBookingSetting');
  // Ids are sent as numbers but looked up as text, so 12 is checked as '12' while the settings
  // keep the number.
  for (const id of portfolioAllowedEmployeeIds ?? []) {
    if (typeof id !== 'number') throw refusedField('portfolioAllowedEmployeeIds');
    visit.own(visit.tables.employees, String(id));
  }
  return changes;
}

/** The membership that clients are offered. */
function offeredPlan(
  { tables, own }: Visit,
  { paidPlansUpsellingType: type, paidPlansUpsellingPlanId: planId }: Partial<ServicesSettingsValues>,
) {
  if (!type || !PAID_PLANS_UPSELLING_TYPES.includes(type)) throw refusedField('paidPlansUpsellingType');
  // Only the type 'chosen' names a plan. With the other types the plan becomes null, even if an id
  // was sent along, so an earlier choice doesn't linger.
  const plan = type === 'chosen' ? own(tables.membershipTemplates, planId) : undefined;
  return { paidPlansUpsellingType: type, paidPlansUpsellingPlanId: plan?.id ?? null };
}

export default restDomain({
  'GET /online-booking-settings': ({ tables, workspace, demand }) => {
    demand('BUSINESS_SETTINGS', 'ONLINE_BOOKING');
    return jsonApi(resource(TYPE.SETTINGS, onlineBookingOf(tables, workspace.id)));
  },

  'PATCH /online-booking-settings': (visit) => {
    const { world, tables, workspace, demand, body } = visit;
    demand('BUSINESS_SETTINGS', 'ONLINE_BOOKING');
    const known = onlineBookingOf(tables, workspace.id);
    // The id is taken out because readSettings accepts just the names it finds in these values: an
    // id in the body is dropped and can't redirect the row.
    const { id, ...values } = known;
    const changes = readSettings(visit, values, attributesOf<OnlineBookingSettingsValues>(body));
    const settings = tables.onlineBookingSettings.add({ ...known, ...changes });
    world.publish({ table: 'onlineBookingSettings', businessId: id, ids: [id] });
    return jsonApi(resource(TYPE.SETTINGS, settings));
  },

  'GET /services-settings': ({ tables, workspace, demand }) => {
    demand('BUSINESS_SETTINGS', 'ONLINE_BOOKING');
    return jsonApi(resource(TYPE.SERVICES_SETTINGS, upsellingOf(tables, workspace.id)));
  },

  'PATCH /services-settings': (visit) => {
    const { world, tables, workspace, demand, body } = visit;
    demand('BUSINESS_SETTINGS', 'ONLINE_BOOKING');
    const known = upsellingOf(tables, workspace.id);
    const sent = attributesOf<ServicesSettingsValues>(body);
    // With ?? a false is stored, while a missing or null value keeps the known one. Type and plan
    // change together: without a type nothing is spread, so a plan id sent alone has no effect.
    const settings = tables.upsellingSettings.add({
      ...known,
      serviceUpsellingEnabled: sent.serviceUpsellingEnabled ?? known.serviceUpsellingEnabled,
      paidPlansUpsellingEnabled: sent.paidPlansUpsellingEnabled ?? known.paidPlansUpsellingEnabled,
      ...(sent.paidPlansUpsellingType && offeredPlan(visit, sent)),
    });
    world.publish({ table: 'onlineBookingSettings', businessId: workspace.id, ids: [workspace.id] });
    return jsonApi(resource(TYPE.SERVICES_SETTINGS, settings));
  },
});
