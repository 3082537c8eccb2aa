/*
 * Answers questions about team members from the employee table and works out the fields that
 * aren't stored as they are asked for. The two queries pick employees of the visitor's business,
 * and the Partners_Employee resolvers then run on each one. What a visitor may see is decided
 * field by field: some demand a permission, while the email is merely blanked.
 */
import { connectionsKnownTo } from '#sandbox/engines/access/endAccess.ts';
import { grantsOf } from '#sandbox/engines/access/permissions.ts';
import { seesContactOf } from '#sandbox/engines/access/sight.ts';
import { connectionByPlace, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { avatarOf } from '#sandbox/engines/onWire/employeeResource.ts';
import { upcomingBookings } from '#sandbox/engines/calendar/toCome.ts';

export default {
  Query: {
    // Finds deleted employees too, unlike the list below, which leaves them out unless withDeleted
    // is set.
    Partners_employee: (_, { id }: { id: string }, { tables, workspace }) =>
      tables.employeesOf(workspace.id).find((employee) => employee.id === id),
    Partners_employees: (
      _,
      { ids, withDeleted, ...paging }: Paging & { ids?: string[] | null; withDeleted?: boolean | null },
      { tables, workspace },
    ) =>
      connectionByPlace(
        tables
          .employeesOf(workspace.id)
          .filter(({ id, deletedAt }) => (ids?.includes(id) ?? true) && (withDeleted || !deletedAt)),
        paging,
      ),
  },
  Partners_Employee: {
    role: (employee: Employee, _args, { tables }) => grantsOf(tables, employee).role,
    fullName: fullNameOf,
    // A visitor who may not see the contact details gets an empty string instead of an error, so
    // the rest of the employee still loads.
    email: ({ id, email }: Employee, _args, visit) => (seesContactOf(visit, id) ? email : ''),
    jobTitle: (employee: Employee) => employee.title,
    // Deleted locations may still be among the employee's locationIds, so they are dropped after
    // the lookup.
    accessibleLocations: (employee: Employee, _args, { tables }) =>
      employee.locationIds.map((id) => tables.locations.need(id)).filter(({ deletedAt }) => !deletedAt),
    dataConnections: (employee: Employee, _args, { tables, demand }) => {
      demand('EMPLOYEES');
      return connectionsKnownTo(tables, employee).map(({ displayName }) => displayName);
    },
    avatar: (employee: Employee, _args, visit) => {
      const avatar = avatarOf(visit, employee);
      return avatar && { employeeId: employee.id, ...avatar };
    },
    upcomingAppointments: (employee: Employee, _args, { world, demand }) => {
      demand('EMPLOYEES');
      // Several bookings can belong to one appointment, so distinct appointment ids are counted:
      // three bookings of which two share an appointment give 2. A location without upcoming
      // bookings has no entry.
      const byLocation = Map.groupBy(upcomingBookings(world, employee), ({ locationId }) => locationId);
      return [...byLocation].map(([locationId, bookings]) => ({
        locationId,
        count: new Set(bookings.map(({ appointmentId }) => appointmentId)).size,
      }));
    },
    isDeleted: (employee: Employee) => employee.deletedAt !== null,
  },
  Partners_Location: {
    name: teamNameOf,
  },
} satisfies Resolvers;
