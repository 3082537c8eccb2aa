import { grantsOf } from '#sandbox/engines/permissions.ts';
import { links, resource } from '#sandbox/http/jsonApi.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';

export function employeeResource(tables: Tables, employee: Employee) {
  const { id, firstName, lastName, title, email, mobileNumber, appointmentColor, sortingId, roleId } =
    employee;
  return resource(
    'employees',
    {
      id,
      name: `${firstName} ${lastName}`.trim(),
      firstName,
      lastName,
      title,
      email,
      mobileNumber,
      appointmentColor,
      sortingId,
      avatar: null,
      role: grantsOf(tables, employee).role,
      // Owners and those without access hold no role of the business's list.
      roleId: tables.roles.get(roleId)?.id ?? null,
      providesServices: employee.providesServices,
      invitationStatus: employee.invitationStatus,
      employmentType: employee.employmentType,
      employmentStartDate: employee.employmentStartDate ?? null,
      calendarTipsReadAt: employee.calendarTipsReadAt,
      updatedAt: employee.updatedAt,
      deletedAt: employee.deletedAt,
    },
    {
      locations: links('locations', employee.locationIds),
      services: links('services', employee.serviceIds),
    },
  );
}
