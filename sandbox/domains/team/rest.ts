import { withoutPictures } from '#sandbox/domains/core/avatars.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { jsonApi } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { employeeResource } from './resources.ts';

export default restDomain({
  'GET /employee-avatars': withoutPictures('employee-avatars', 'employeeIds', 'employee'),

  'GET /employees': ({ tables, workspace }) =>
    jsonApi(
      tables
        .employeesOf(workspace.id)
        .filter((employee) => !employee.deletedAt)
        .map((employee) => employeeResource(tables, employee)),
    ),

  /** Those who left, too: `?employee-ids[]=...` names them. */
  'GET /employees-with-deleted': ({ tables, workspace, query }) => {
    const ids = new Set(query.getAll('employeeIds[]'));
    return jsonApi(
      tables
        .employeesOf(workspace.id)
        .filter(({ id }) => ids.has(id))
        .map((employee) => employeeResource(tables, employee)),
    );
  },

  'GET /employees/:id': ({ tables, workspace, params }) => {
    const employee = tables.employees.need(params.id);
    if (employee.businessId !== workspace.id) throw new Refusal(404, 'There is no such team member here.');
    return jsonApi(employeeResource(tables, employee));
  },
});
