import { withoutPictures } from '#sandbox/domains/core/avatars.ts';
import { seesContactOf } from '#sandbox/engines/sight.ts';
import { jsonApi } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { employeeResource } from './resources.ts';

const asSeen = (visit: Visit, employee: Employee) =>
  employeeResource(
    visit.tables,
    seesContactOf(visit, employee.id) ? employee : { ...employee, email: '', mobileNumber: '' },
  );

export default restDomain({
  'GET /employee-avatars': withoutPictures('employee-avatars', 'employeeIds', 'employee'),

  'GET /employees': (visit) =>
    jsonApi(
      visit.tables
        .employeesOf(visit.workspace.id)
        .filter((employee) => !employee.deletedAt)
        .map((employee) => asSeen(visit, employee)),
    ),

  /** Those who left, too: `?employee-ids[]=...` names them. */
  'GET /employees-with-deleted': (visit) => {
    const ids = new Set(visit.query.getAll('employeeIds[]'));
    return jsonApi(
      visit.tables
        .employeesOf(visit.workspace.id)
        .filter(({ id }) => ids.has(id))
        .map((employee) => asSeen(visit, employee)),
    );
  },

  'GET /employees/:id': (visit) => jsonApi(asSeen(visit, visit.own(visit.tables.employees, visit.params.id))),
});
