/*
 * Serves the team over REST: the list, single people, adding and changing them, and uploads of
 * their photos. Adding and changing both read the body through readTeamMember, set aside the
 * section whose service is to fail and save the rest. Shifts, agreements and other records that
 * depend on the person follow from the saved row. A change keeps the former row at hand, because
 * several of these steps compare before with after. Both end in answerWith, which announces the
 * change and reports the section that failed.
 */
import { joinDefaultChannels } from '#sandbox/engines/conversations/teamChannels.ts';
import { locationResource } from '#sandbox/engines/onWire/locationResource.ts';
import { readAgreement, saveAgreement } from '#sandbox/engines/wallets/agreements.ts';
import { keepFormerWages } from '#sandbox/engines/wages/wageLines.ts';
import { colleagueResource, teamMemberResource } from '#sandbox/domains/team/resources.ts';
import { handOver } from '#sandbox/engines/team/departures.ts';
import { rememberPlaces } from '#sandbox/engines/work/employment.ts';
import { planFirstShifts } from '#sandbox/engines/work/firstShifts.ts';
import { dropDaysElsewhere, resumeShifts } from '#sandbox/engines/work/joinLocation.ts';
import { rememberTeam } from '#sandbox/engines/platform/platformBilling.ts';
import { isPlanned } from '#sandbox/engines/work/workingDays.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { presign } from '#sandbox/storage/storage.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import {
  type FailedService,
  INVITATION_STATUSES,
  LARGEST_TEAM_PHOTO,
  TEAM_MEMBER_ERRORS,
  type TeamMemberService,
} from '#src/team/wire.ts';
import { followAddress } from '#sandbox/engines/team/followAddress.ts';
import { readTeamMember, type Sent, unconfirmedChanges } from './readTeamMember.ts';

/** What clients said of each person's visits. */
function ratingsOf(tables: Tables, businessId: string) {
  // A review counts for the employee of the appointment's first booking, even if others took part.
  // Reviews without a booking gather under undefined, which no employee id matches.
  const byEmployee = Map.groupBy(
    tables.reviews.where((review) => review.businessId === businessId),
    ({ appointmentId }) => tables.bookingsOf(appointmentId)[0]?.employeeId,
  );
  // The groups are built once and shared by all calls, so listing the team doesn't search the
  // reviews again for each person.
  return (employeeId: string) => {
    const ratings = (byEmployee.get(employeeId) ?? []).map(({ rating }) => rating);
    const sum = ratings.reduce((total, rating) => total + rating, 0);
    // Null keeps "no ratings yet" apart from a low average, and avoids dividing by zero.
    return { rating: ratings.length ? sum / ratings.length : null, ratingCount: ratings.length };
  };
}

/**
 * The column that is lost when a service fails.
 */
const KEPT_BY: Record<TeamMemberService, keyof Employee> = {
  services: 'serviceIds',
  locations: 'locationIds',
  wagesAndTimesheets: 'wagesAndTimesheets',
};

/** The control page lets the service behind one section fail: the rest of the person is saved. */
function withoutFailed({ world }: RestRequest, changes: Partial<Employee>) {
  // If no service is set to fail, the lookup finds no column, lost is undefined and everything is
  // saved. If it is locations, locationIds is left out of saved and reported, but only when the
  // request would have changed it.
  const service = world.outside.failingTeamService as TeamMemberService;
  const { [KEPT_BY[service]]: lost, ...saved } = changes;
  const errors: FailedService[] = lost === undefined ? [] : [{ service }];
  return { saved, errors };
}

/**
 * Gives somebody whom clients can now book first shifts, so that there are free times. Only at one location, as
 * nobody works in two places at once.
 */
function planIfUnplanned(request: RestRequest, employee: Employee, before?: Employee) {
  const { tables } = request;
  const { id, providesServices, locationIds } = employee;
  if (!providesServices || isPlanned(tables, employee)) return;
  // Somebody who already served clients gets shifts only for a location that is new: from A to A
  // and B, that is B. Somebody who has just begun to serve has no known places, so their first
  // location is taken.
  const known = before?.providesServices ? before.locationIds : [];
  const added = locationIds.find((locationId) => !known.includes(locationId));
  if (added) planFirstShifts(request, id, tables.locations.need(added));
}

/**
 * Sorted copies are compared, so the same locations in another order are no move.
 */
const hasMoved = (before: Employee, after: Employee) =>
  before.locationIds.toSorted().join() !== after.locationIds.toSorted().join();

/** The person, and the locations that name their people. */
function answerWith(request: RestRequest, employee: Employee, errors: FailedService[], status?: number) {
  const { world, tables, workspace } = request;
  // Callers come here after their last write, so whoever reacts to this finds the finished state.
  world.publish({ table: 'employees', businessId: workspace.id, ids: [employee.id] });
  const included = tables.locationsOf(workspace.id).map((location) => locationResource(tables, location));
  return jsonApi(teamMemberResource(request, employee), { included, meta: { errors } }, status);
}

export default restDomain({
  /** The whole team, with those who have left. */
  'GET /v2/employees': (visit) => {
    const { tables, workspace } = visit;
    const ratingOf = ratingsOf(tables, workspace.id);
    // Having left and being removed are different: only removed people disappear from the list.
    const team = tables.employeesOf(workspace.id).filter(({ isRemoved }) => !isRemoved);
    return jsonApi(
      team.map((employee) => {
        const known = colleagueResource(visit, employee);
        return { ...known, attributes: { ...known.attributes, ...ratingOf(employee.id) } };
      }),
    );
  },

  'GET /v2/employees/:id': (visit) => {
    visit.demand('EMPLOYEES');
    return jsonApi(teamMemberResource(visit, visit.own(visit.tables.employees, visit.params.id)));
  },

  'POST /v2/employees': (request) => {
    const { world, tables, workspace, demand } = request;
    demand('EMPLOYEES');
    // Read from the body separately, as readTeamMember doesn't return the agreement among the
    // columns.
    const { merchantAgreement } = attributesOf<Sent>(request.body);
    const sent = readTeamMember(request);
    const agreement = readAgreement(request, merchantAgreement, sent.email);
    const { saved, errors } = withoutFailed(request, sent);
    const id = tables.employees.newId(workspace.id);
    const team = tables.employeesOf(workspace.id);
    // Called before the row is added, and in the change below before the row is changed, so it
    // meets the team as it was.
    rememberTeam(world, workspace.id);
    // The defaults come first and the saved values last, so whatever was sent wins. A section
    // whose service failed keeps its default, such as no locations. The new person sorts last:
    // after 1, 2 and 5 comes 6, and in an empty team 1.
    const employee = tables.employees.add({
      id,
      businessId: workspace.id,
      accountId: null,
      firstName: '',
      lastName: '',
      title: '',
      email: '',
      mobileNumber: '',
      roleId: 'none',
      appointmentColor: 'BLUE',
      locationIds: [],
      providesServices: true,
      serviceIds: [],
      sortingId: Math.max(0, ...team.map(({ sortingId }) => sortingId)) + 1,
      invitationStatus: INVITATION_STATUSES.NOT_INVITED,
      employmentType: 'employee',
      calendarTipsReadAt: null,
      updatedAt: world.clock.now().toString(),
      deletedAt: null,
      ...saved,
    });
    // Without a location, for instance because that service failed, this plans nothing.
    planIfUnplanned(request, employee);
    joinDefaultChannels(world, employee);
    saveAgreement(request, employee, agreement);
    return answerWith(request, employee, errors, 201);
  },

  'PATCH /v2/employees/:id': (request) => {
    const { world, tables, params, own, demand } = request;
    demand('EMPLOYEES');
    const employee = own(tables.employees, params.id);
    const changes = readTeamMember(request, employee);
    const { merchantAgreement } = attributesOf<Sent>(request.body);
    // The agreement goes by the new address if one is sent, otherwise by the stored one.
    const agreement = readAgreement(request, merchantAgreement, changes.email ?? employee.email);
    // Checked before the row changes, so the same request can be sent again with isConfirmed after
    // the warning. Each kind of change becomes an error of its own with its number of
    // appointments.
    const touched = attributesOf<Sent>(request.body).isConfirmed
      ? []
      : unconfirmedChanges(request, employee, changes);
    if (touched.length)
      throw refusedForm(touched.map((meta) => ({ code: TEAM_MEMBER_ERRORS.UNCONFIRMED, meta: { ...meta } })));
    // Only an explicit false counts; a request that doesn't mention it leaves the person serving.
    const stopsServing = employee.providesServices && changes.providesServices === false;
    // Prepared while the person still serves, and carried out by passOn() once the row has
    // changed. If the preparation throws, the person is unchanged.
    const passOn =
      stopsServing && handOver(request, [employee], attributesOf<Sent>(request.body).replacements);
    const { saved, errors } = withoutFailed(request, changes);
    // Comes before the change, while the former wages are still in the row. If the wages service
    // fails, the key is missing from saved and nothing is kept.
    if ('wagesAndTimesheets' in saved) keepFormerWages(request, employee, changes.wagesAndTimesheets);
    const updatedAt = world.clock.now().toString();
    if ((changes.providesServices ?? employee.providesServices) !== employee.providesServices)
      rememberTeam(world, employee.businessId);
    const changed = tables.employees.change(employee.id, { ...saved, updatedAt });
    // Receives the former row, since the places to remember are the ones from before the move.
    if (hasMoved(employee, changed)) rememberPlaces(world, employee);
    if (passOn) passOn();
    dropDaysElsewhere(world, changed, employee.locationIds);
    resumeShifts(world, changed, employee.locationIds);
    // Comes after days were dropped and shifts resumed, so its check for existing shifts sees what
    // those two steps left.
    planIfUnplanned(request, changed, employee);
    saveAgreement(request, changed, agreement);
    followAddress(request, changed);
    // Read afresh, because the steps since the change may have written to the row again.
    return answerWith(request, tables.employees.need(changed.id), errors);
  },

  'POST /employee-photos/presign': (request) => {
    request.demand('EMPLOYEES');
    return jsonApi(resource('presigns', presign(request, LARGEST_TEAM_PHOTO)));
  },
});
