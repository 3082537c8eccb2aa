/*
 * Handles changes to cancellation reasons, closed dates and the calendar settings of a business,
 * and lists the reasons in order. A handler first demands the permission, then reads and checks
 * the body, writes the table, and calls changed before it answers. POST and PUT share one function
 * for each kind of record, which tells them apart by params.id. Closed dates have a further check:
 * the person must be able to see every location concerned.
 */
import { providerResource } from '#sandbox/engines/onWire/providerResource.ts';
import { changed } from '#sandbox/http/changed.ts';
import { readDays } from '#sandbox/http/sentTimes.ts';
import { inOrder, moveInOrder, nextSortingId } from '#sandbox/http/moveInOrder.ts';
import { closedDateResource } from '#sandbox/domains/settings/rest.ts';
import { readName, readText, refusedField } from '#sandbox/http/sentFields.ts';
import { withWeekStart } from '#sandbox/engines/wages/overtimeWeeks.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { noContent } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, relatedIds, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business, ClosedDate } from '#sandbox/model/business.ts';
import type { CancellationReason } from '#sandbox/model/cancellationReasons.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';

const reasonResource = ({ id, name, sortingId }: CancellationReason) =>
  resource('cancellation-reasons', { id, name, sortingId });

/**
 * Besides checking the permissions, this returns the existing reasons, which callers need for
 * comparing names and for working out positions.
 */
function reasonsToChange({ tables, workspace, demand }: RestRequest) {
  demand('BUSINESS_SETTINGS', 'CLIENT_SETTINGS');
  return tables.cancellationReasonsOf(workspace.id);
}

/**
 * Creates a reason without params.id and renames one with it. Only the name is read from the body:
 * a known reason keeps its sortingId, and a new one gets the next. Both go through add, which
 * stores a renamed reason under its old id.
 */
function saveReason(request: RestRequest) {
  const { tables, workspace, params, own, body } = request;
  const reasons = reasonsToChange(request);
  const name = readName(attributesOf<CancellationReason>(body).name, reasons, params.id);
  const known = params.id
    ? own(tables.cancellationReasons, params.id)
    : {
        id: tables.cancellationReasons.newId(workspace.id),
        businessId: workspace.id,
        sortingId: nextSortingId(reasons),
      };
  const reason = tables.cancellationReasons.add({ ...known, name });
  changed(request, 'cancellationReasons', reason.id);
  return jsonApi(reasonResource(reason));
}

/** Nobody closes a location that they can't open, or all of them along with it. */
function demandPlacesOf(visit: Visit, { locationIds }: Pick<ClosedDate, 'locationIds'>) {
  const { tables, workspace } = visit;
  // An empty locationIds stands for the whole business, so all locations that aren't deleted are
  // checked. With two open locations and one deleted, that makes two checks. The result of
  // visibleLocation is not used; the call itself is the check.
  const places = tables
    .locationsOf(workspace.id)
    .filter(({ id, deletedAt }) => !deletedAt && (!locationIds.length || locationIds.includes(id)));
  for (const { id } of places) visibleLocation(visit, id);
}

/**
 * Checks the locations that the stored record covers, not those in the request. Otherwise someone
 * could take over a closed date of a location they can't see by sending other locations.
 */
function changeableClosedDate(visit: RestRequest) {
  visit.demand('CLOSED_DAYS');
  const closed = visit.own(visit.tables.closedDates, visit.params.id);
  demandPlacesOf(visit, closed);
  return closed;
}

function saveClosedDate(request: RestRequest) {
  const { tables, workspace, params, own, body, demand } = request;
  demand('CLOSED_DAYS');
  // A missing end takes the value of start, which makes a closure of one day. A missing start
  // becomes an empty string and goes on to readDays.
  const {
    start = '',
    end = start,
    description,
    allLocations,
  } = attributesOf<ClosedDate & { allLocations: boolean }>(body);
  readDays(start, end);
  const locationIds = allLocations
    ? []
    : (relatedIds(body, 'locations') ?? []).map((id) => own(tables.locations, id).id);
  // An empty list would be stored as "all locations", so it is accepted only when allLocations
  // says so.
  if (!allLocations && !locationIds.length) throw refusedField('locations', 'blank');
  demandPlacesOf(request, { locationIds });
  // The record is put together before add runs. A description that is refused, or a closed date
  // that this person may not change, therefore leaves the table as it was. On PUT both the new
  // locations, above, and the old ones, here, have been checked.
  const closed = tables.closedDates.add({
    description: readText(description ?? '', 'description', 100),
    id: params.id ? changeableClosedDate(request).id : tables.closedDates.newId(workspace.id),
    businessId: workspace.id,
    start,
    end,
    locationIds,
  });
  changed(request, 'closedDates', closed.id);
  return jsonApi(closedDateResource(closed));
}

/**
 * The sent value has to be in lower case, and the answer is the value as it is stored:
 * "service_group" gives 'SERVICE_GROUP', and 1 or "1" gives the number 1. A missing field turns
 * into the text "undefined", matches nothing and is refused, so callers can't leave one out.
 */
function oneOf<Value>(field: string, sent: unknown, values: readonly Value[]) {
  const value = values.find((one) => String(one).toLowerCase() === String(sent));
  if (value === undefined) throw refusedField(field);
  return value;
}

export default restDomain({
  'GET /cancellation-reasons': ({ tables, workspace }) =>
    jsonApi(inOrder(tables.cancellationReasonsOf(workspace.id)).map(reasonResource)),
  'POST /cancellation-reasons': saveReason,
  'PUT /cancellation-reasons/:id': saveReason,

  'DELETE /cancellation-reasons/:id': (request) => {
    const { cancellationReasons } = request.tables;
    reasonsToChange(request);
    // The permission has been demanded by now; own then finds the reason for this request.
    const { id } = request.own(cancellationReasons, request.params.id);
    cancellationReasons.remove(id);
    changed(request, 'cancellationReasons', id);
    return noContent();
  },

  'PATCH /cancellation-reasons/:id/sort': (request) => {
    const { cancellationReasons } = request.tables;
    const reasons = reasonsToChange(request);
    const { sortingId } = attributesOf<CancellationReason>(request.body);
    const reason = request.own(cancellationReasons, request.params.id);
    moveInOrder(cancellationReasons, reasons, reason, sortingId);
    changed(request, 'cancellationReasons', reason.id);
    return noContent();
  },

  'POST /closed-dates': saveClosedDate,
  'PUT /closed-dates/:id': saveClosedDate,

  'DELETE /closed-dates/:id': (request) => {
    // Needs the same rights as changing the closed date, including sight of all its locations.
    const { id } = changeableClosedDate(request);
    request.tables.closedDates.remove(id);
    changed(request, 'closedDates', id);
    return noContent();
  },

  'PATCH /provider-time-and-calendar-settings-update-requests': (request) => {
    const { tables, workspace, body, demand } = request;
    demand('BUSINESS_SETTINGS');
    const sent = attributesOf<Business>(body);
    // All three settings are read while the argument is being built, so one refused value keeps
    // the others from being stored too. withWeekStart gets today's date as well and may supply
    // more fields than the one.
    const business = tables.businesses.change(workspace.id, {
      timeFormat: oneOf('timeFormat', sent.timeFormat, ['12h', '24h'] as const),
      ...withWeekStart(
        workspace,
        oneOf('weekStart', sent.weekStart, [0, 1, 2, 3, 4, 5, 6]),
        todayAt(request),
      ),
      appointmentColorSource: oneOf('appointmentColorSource', sent.appointmentColorSource, [
        'EMPLOYEE',
        'SERVICE_GROUP',
        'STATUS',
      ] as const),
    });
    changed(request, 'businesses', business.id);
    return jsonApi(providerResource(tables, business));
  },
});
