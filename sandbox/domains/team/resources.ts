/*
 * Turns an employee record into what a client receives, in a short form for colleagues and a full
 * one for team management. Both go through employeeResource; the short form blanks email and
 * mobile number first unless the visitor may see them, while the full form adds further fields.
 * Fields bound to a right are left out altogether when the visitor lacks it, so a client can tell
 * "not allowed" from "empty".
 */
import { storedAgreement } from '#sandbox/engines/wallets/agreements.ts';
import { wageHoldsFrom } from '#sandbox/engines/wages/wageLines.ts';
import { seesContactOf } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { WagesAndTimesheets } from '#src/team/wire.ts';
import { employeeResource } from '#sandbox/engines/onWire/employeeResource.ts';

/** As colleagues know each other: how to reach somebody is for who looks after the team. */
export const colleagueResource = (visit: Visit, employee: Employee) =>
  employeeResource(
    visit,
    seesContactOf(visit, employee.id) ? employee : { ...employee, email: '', mobileNumber: '' },
  );

/**
 * Sent for somebody whose wages and timesheets were never set up, so that a visitor with the right
 * still gets a complete object.
 */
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
