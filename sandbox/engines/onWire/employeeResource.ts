/*
 * Turns an employee's record into the resource that is sent, with attributes first and links to
 * locations and services after them. Most attributes are copied, while the role, the picture, the
 * last appointments and the agreement are worked out from the visit and its tables.
 */
import { openAgreement } from '#sandbox/engines/wallets/agreements.ts';
import { grantsOf } from '#sandbox/engines/access/permissions.ts';
import { links, resource } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import type { TeamMemberDetails } from '#src/team/wire.ts';
import { lastAppointments } from '#sandbox/engines/calendar/toCome.ts';

/**
 * Gives null both without a photo and when no address is found for it. All sizes share one
 * address.
 */
export function avatarOf(visit: Visit, { photoId }: Employee) {
  const address = photoId && fileAddress(visit, photoId);
  return address ? { thumbUrl: address, mediumUrl: address, fullUrl: address, shouldCrop: false } : null;
}

/**
 * The `details` are spread last, so they replace an attribute of the same name. Values that a
 * record may lack are sent as null or false, as undefined would drop their keys from the JSON.
 * `ownAgreement` is different: its key is there only when the employee belongs to the account of
 * the session.
 */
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
