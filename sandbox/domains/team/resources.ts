import { openAgreement, storedAgreement } from '#sandbox/domains/team/merchants/agreements.ts';
import { wageHoldsFrom } from '#sandbox/domains/team/pay-runs/wageLines.ts';
import { lastAppointments } from '#sandbox/engines/work/departures.ts';
import { grantsOf } from '#sandbox/engines/access/permissions.ts';
import { seesContactOf } from '#sandbox/engines/access/sight.ts';
import { links, resource } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import type { TeamMemberDetails, WagesAndTimesheets } from '#src/team/wire.ts';

export function avatarOf(visit: Visit, { photoId }: Employee) {
  const address = photoId && fileAddress(visit, photoId);
  return address ? { thumbUrl: address, mediumUrl: address, fullUrl: address, shouldCrop: false } : null;
}

export function employeeResource(visit: Visit, employee: Employee, details?: TeamMemberDetails) {
  const { tables } = visit;
  const { id, firstName, lastName, title, email, mobileNumber, appointmentColor, sortingId, roleId } =
    employee;
  return resource(
    'employees',
    {
      id,
      name: fullNameOf({ firstName, lastName }),
      firstName,
      lastName,
      title,
      email,
      mobileNumber,
      appointmentColor,
      sortingId,
      avatar: avatarOf(visit, employee),
      role: grantsOf(tables, employee).role,
      // Owners and people without access have no role from the business's list.
      roleId: tables.roles.get(roleId)?.id ?? null,
      providesServices: employee.providesServices,
      invitationStatus: employee.invitationStatus,
      employmentType: employee.employmentType,
      employmentStartDate: employee.employmentStartDate ?? null,
      compensationAddons: { timesheetsEnabled: employee.wagesAndTimesheets?.enabled ?? false },
      calendarTipsReadAt: employee.calendarTipsReadAt,
      updatedAt: employee.updatedAt,
      deletedAt: employee.deletedAt,
      isRemoved: employee.isRemoved ?? false,
      lastAppointments: lastAppointments(visit.world, employee),
      // The person's own menu links to it.
      ...(employee.accountId === visit.session.accountId && { ownAgreement: openAgreement(visit, employee) }),
      ...details,
    },
    {
      locations: links('locations', employee.locationIds),
      services: links('services', employee.serviceIds),
    },
  );
}

/** As colleagues know each other: how to reach somebody is for who looks after the team. */
export const colleagueResource = (visit: Visit, employee: Employee) =>
  employeeResource(
    visit,
    seesContactOf(visit, employee.id) ? employee : { ...employee, email: '', mobileNumber: '' },
  );

const NOT_YET: WagesAndTimesheets = {
  enabled: false,
  wages: null,
  timesheets: { autoClockIn: 'DEFAULT', autoClockOut: 'DEFAULT', autoManageBreaks: 'DEFAULT' },
};

/** Everything about a person; what they earn only for who may see it. */
export const teamMemberResource = (visit: Visit, employee: Employee) =>
  employeeResource(visit, employee, {
    additionalMobileNumber: employee.additionalMobileNumber ?? '',
    birthday: employee.birthday ?? null,
    photoId: employee.photoId ?? null,
    addresses: employee.addresses ?? [],
    emergencyContacts: employee.emergencyContacts ?? [],
    employmentType: employee.employmentType,
    employmentStartDate: employee.employmentStartDate ?? null,
    employmentEndDate: employee.employmentEndDate ?? null,
    teamMemberNumber: employee.teamMemberNumber ?? '',
    notes: employee.notes ?? '',
    ...(visit.may('VIEW_COMPENSATION_SETTINGS') && {
      wagesAndTimesheets: employee.wagesAndTimesheets ?? NOT_YET,
      wageHoldsFrom: wageHoldsFrom(visit, employee),
    }),
    ...(visit.may('MANAGE_MERCHANT_AGREEMENTS') && { merchantAgreement: storedAgreement(visit, employee) }),
  });
