/*
 * Answers the REST reads about employees: their pictures, the list, a list by ids and a single
 * person. People always leave through colleagueResource, which decides whether contact details go
 * along. Nothing here changes data.
 */
import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { avatarOf } from '#sandbox/engines/onWire/employeeResource.ts';
import { colleagueResource } from './resources.ts';
import { lastAppointments } from '#sandbox/engines/calendar/toCome.ts';

/**
 * Spread in when somebody has no avatar, so that the resource still has each picture field.
 */
const NO_PICTURE = { thumbUrl: null, mediumUrl: null, fullUrl: null, shouldCrop: false };

/**
 * Goes through the workspace's employees, not the ids: the result has the table's order, ids asked
 * for twice count once, unknown ids drop out silently, and no ids give an empty list.
 */
function namedEmployees({ tables, workspace, query }: Visit) {
  const ids = new Set(query.getAll('employeeIds[]'));
  return tables.employeesOf(workspace.id).filter(({ id }) => ids.has(id));
}

export default restDomain({
  'GET /employee-avatars': (visit) =>
    jsonApi(
      namedEmployees(visit).map((employee) =>
        resource(
          'employee-avatars',
          {
            id: employee.id,
            ...(avatarOf(visit, employee) ?? NO_PICTURE),
            fetchedTimestamp: visit.world.clock.now().toString(),
          },
          { employee: link('employees', employee.id) },
        ),
      ),
    ),

  /** Of archived people, only those with appointments that the calendar still shows. */
  'GET /employees': (visit) =>
    jsonApi(
      visit.tables
        .employeesOf(visit.workspace.id)
        .filter((employee) => !employee.deletedAt || lastAppointments(visit.world, employee).length)
        .map((employee) => colleagueResource(visit, employee)),
    ),

  /** Those who left, too: `?employee-ids[]=...` names them. */
  'GET /employees-with-deleted': (visit) =>
    jsonApi(namedEmployees(visit).map((employee) => colleagueResource(visit, employee))),

  'GET /employees/:id': (visit) =>
    jsonApi(colleagueResource(visit, visit.own(visit.tables.employees, visit.params.id))),
});
