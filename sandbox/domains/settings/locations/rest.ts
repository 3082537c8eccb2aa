/*
 * Answers the requests about a business's locations, from reading and opening one to sorting and
 * closing it. Handlers that write first demand the right, then check what was sent, and change the
 * tables last, so a refusal leaves nothing half done. Closing is the longest path: it marks the
 * location as deleted, hands over what is still to come, gives the people their new places and
 * then moves their working time, in that order.
 */
import { otherBusinessTypes } from '#sandbox/engines/locations/businessTypes.ts';
import { inOrder, moveInOrder } from '#sandbox/http/moveInOrder.ts';
import { locationResource } from '#sandbox/engines/onWire/locationResource.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { refusedField, undeleted } from '#sandbox/http/sentFields.ts';
import { demandConfirmed, isConfirmedIn } from '#sandbox/http/dependents.ts';
import { rememberPlaces } from '#sandbox/engines/work/employment.ts';
import { followOpeningHours } from '#sandbox/engines/work/firstShifts.ts';
import { activateWhenComplete } from '#sandbox/engines/locations/fiscal.ts';
import { noContent } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import { EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION, type LocationAddress } from '#src/settings/wire.ts';
import { dependentsOfHours, dependentsOfLocation, moveEverything } from './closeLocation.ts';
import { detailsOf, readLocation, type SentLocation } from '#sandbox/engines/locations/locationDetails.ts';
import { leaveGoodsTo } from './moveGoods.ts';
import { moveWorkingTime } from './moveWorkingTime.ts';
import { openLocation } from '#sandbox/engines/locations/openLocation.ts';
import { followPlace } from '#sandbox/engines/locations/taxesThere.ts';
import { readMapAddress } from './readMapAddress.ts';

function wholeResource({ tables, world }: Visit, location: Location) {
  const known = locationResource(tables, location);
  return { ...known, attributes: { ...known.attributes, ...detailsOf(world, location) } };
}

/** Fields that clients can see, which the people who manage the marketplace profile may also change. */
const PUBLIC_FIELDS: readonly string[] = [
  'addressDetails',
  'providesServicesAtLocation',
  'partnerServiceTypes',
  'customPredefinedOtherBusinessTypeId',
  'customPredefinedOtherBusinessTypeName',
  'workingHours',
] satisfies (keyof SentLocation)[];

/** A location that the person can open, and that hasn't been deleted. */
function ownLocation(visit: Visit, id: string | undefined, ...rights: readonly PermissionId[]): Location {
  // The right is demanded before the lookup, so somebody without it learns nothing about whether
  // the location exists.
  visit.demand('BUSINESS_SETTINGS', ...rights);
  return undeleted(visibleLocation(visit, id));
}

export default restDomain({
  'GET /predefined-other-business-types': ({ headers }) =>
    jsonApi(
      otherBusinessTypes(headers['quorvel-language'] as string | undefined).map((type) =>
        resource('predefined-other-business-types', type),
      ),
    ),

  /** Sorts the map service's answer into the parts of an address. */
  'POST /location-address-taxonomies': ({ demand, body }) => {
    demand('BUSINESS_SETTINGS', 'ONLINE_BOOKING');
    const { autocompleteResult } = attributesOf<{ autocompleteResult: string }>(body);
    const address: LocationAddress = readMapAddress(autocompleteResult);
    return jsonApi(resource('location-address-taxonomies', { id: 'found', ...address }));
  },

  'GET /locations/:id': (visit) =>
    jsonApi(wholeResource(visit, ownLocation(visit, visit.params.id, 'ONLINE_BOOKING'))),

  'POST /locations': (visit) => {
    visit.demand('BUSINESS_SETTINGS');
    const values = readLocation(visit, attributesOf<SentLocation>(visit.body));
    return jsonApi(wholeResource(visit, openLocation(visit, values)), {}, 201);
  },

  'PATCH /locations/:id': (visit) => {
    const { world, tables, params, body } = visit;
    const sent = attributesOf<SentLocation>(body);
    // One field outside the list is enough to make the whole request non-public, even if the
    // others are on it.
    const isPublic = Object.keys(sent).every((field) => PUBLIC_FIELDS.includes(field));
    const known = ownLocation(visit, params.id, ...(isPublic ? ['ONLINE_BOOKING' as const] : []));
    const changes = readLocation(visit, sent, known);
    // New hours can affect things that depend on them, so the confirmation is demanded while the
    // old hours are still stored.
    if (changes.openingHours)
      demandConfirmed(dependentsOfHours(visit, known, changes.openingHours), isConfirmedIn(visit.query));
    const location = tables.locations.change(known.id, changes);
    followPlace(tables, known, location);
    if (changes.openingHours) followOpeningHours(visit, location);
    activateWhenComplete(world, location);
    return jsonApi(wholeResource(visit, location));
  },

  /** `successorId` names the location that takes over what is still to come. */
  'DELETE /locations/:id': (visit) => {
    const { world, tables, workspace, params, query } = visit;
    const location = ownLocation(visit, params.id);
    const { id } = location;
    // Deleted employees are in the team as well, because their places change further down. The
    // check on who would be left without a location skips them.
    const team = tables.employeesOf(workspace.id).filter(({ locationIds }) => locationIds.includes(id));
    // The closing location is ruled out by its id, so the answer is the same before and after it
    // is marked as deleted.
    const isOpen = (other: string) => other !== id && !tables.locations.get(other)?.deletedAt;
    if (team.some(({ deletedAt, locationIds }) => !deletedAt && !locationIds.some(isOpen)))
      throw refusedForm([{ code: EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION }]);
    const dependents = dependentsOfLocation(visit, location);
    demandConfirmed(dependents, isConfirmedIn(query));
    // A successor is only looked up if something depends on the location. Otherwise a
    // `successorId` in the query has no effect.
    const successor = dependents.length > 0 && visibleLocation(visit, query.get('successorId'));
    if (successor && !isOpen(successor.id)) throw refusedField('successorId');

    // All refusals in this handler lie above this line. From here on, the location counts as
    // closed for whoever reads the tables.
    tables.locations.change(id, { deletedAt: world.clock.now().toString(), isOnline: false });
    const joined = successor ? moveEverything(visit, location, successor.id) : [];
    // Without a successor, another open location takes over the goods and the people. If this was
    // the last one, there is no heir, and those steps are left out.
    const heir = successor || tables.locationsOf(workspace.id).find((other) => isOpen(other.id));
    if (heir) leaveGoodsTo(visit, location, heir.id);
    // Somebody can be both in the team and among those who joined the successor. The set makes
    // sure that they are handled once.
    const touched = [...new Set([...team.map((employee) => employee.id), ...joined])];
    for (const employeeId of touched) {
      const employee = tables.employees.need(employeeId);
      const open = employee.locationIds.filter(isOpen);
      // Has to run before the change below, while the employee's `locationIds` still name the
      // closing location.
      rememberPlaces(world, employee);
      // Only those who have left belonged to no other: they may come back, or still be paid something.
      tables.employees.change(employeeId, { locationIds: open.length || !heir ? open : [heir.id] });
    }
    // Comes after the loop, because it reads the new `locationIds` to decide where each person's
    // shifts go. The loop has given everybody an open location by then, if need be the heir.
    if (heir) moveWorkingTime(visit, id, { employeeIds: touched, heirId: heir.id });
    world.publish({ table: 'employees', businessId: workspace.id, ids: touched });
    return noContent();
  },

  /** The location takes this place in the list, counted from 0. The order belongs to the business, not to a location. */
  'PATCH /locations/:id/sort': (visit) => {
    const { tables, workspace, params, body, own, demand } = visit;
    demand('BUSINESS_SETTINGS');
    const location = undeleted(own(tables.locations, params.id));
    const open = tables.locationsOf(workspace.id).filter(({ deletedAt }) => !deletedAt);
    const { index } = Object(body) as { index?: number };
    // The index counts within the open locations in their current order. A missing, negative,
    // fractional or too large index finds no entry and is refused.
    const target = inOrder(open)[Number(index)];
    if (!target) throw refusedField('index');
    moveInOrder(tables.locations, open, location, target.sortingId);
    return noContent();
  },
});
