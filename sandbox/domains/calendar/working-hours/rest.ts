import { visibleLocation } from '#sandbox/engines/sight.ts';
import { noContent } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { changed, invalid } from './sentTimes.ts';

export default restDomain({
  /** From now on exactly these people work there. The others keep their shifts and bookings. */
  'PATCH /locations/:id/employee_assignments': (request) => {
    const { tables, workspace, params, body, demand, own } = request;
    demand('EMPLOYEES');
    const { id: locationId } = visibleLocation(request, params.id);
    const { employeeIds } = (body ?? {}) as { employeeIds?: unknown };
    if (!Array.isArray(employeeIds)) throw invalid('Choose the team members.');
    const chosen = new Set(employeeIds.map((id) => own(tables.employees, String(id)).id));
    for (const { id, locationIds, deletedAt } of tables.employeesOf(workspace.id)) {
      if (deletedAt || chosen.has(id) === locationIds.includes(locationId)) continue;
      const others = locationIds.filter((one) => one !== locationId);
      tables.employees.change(id, { locationIds: chosen.has(id) ? [...others, locationId] : others });
    }
    changed(request, 'employees', ...chosen);
    return noContent();
  },
});
