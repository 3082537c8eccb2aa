/*
 * Turns the body of a team member request into the columns to change, or refuses it. Rights and
 * locations are checked first and throw at the first refusal, while mistakes in the form are
 * gathered and refused together. Without an employee the body describes a new person, so a first
 * name is required and there is no stored row to compare with. A separate step holds the resulting
 * changes against upcoming bookings, so that the caller can ask for confirmation before it saves.
 */
import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import { hasJoined } from '#sandbox/engines/access/invitations.ts';
import { demandToLetIn, permittedRoleId } from '#sandbox/engines/access/roles.ts';
import { reaches, reachesAllPlacesOf } from '#sandbox/engines/access/sight.ts';
import { attributesOf, changedColumns, refusedForm, type FieldError } from '#sandbox/http/jsonApi.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { uploadedFile } from '#sandbox/storage/storage.ts';
import { isPossiblePhoneNumber } from '#src/localisation/phones/phoneNumberHelper.ts';
import { formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { writePostcode } from '#src/localisation/places/writePostcode.ts';
import {
  EMPLOYMENT_TYPES,
  TEAM_MEMBER_ERRORS,
  type TeamMemberAttributes,
  type UnconfirmedChange,
} from '#src/team/wire.ts';
import { upcomingBookings } from '#sandbox/engines/calendar/toCome.ts';

export type Sent = Partial<TeamMemberAttributes>;

/**
 * Lengths are measured on the text as it was sent, before trimming: a first name of 50 letters
 * with a space behind it counts 51 and is too long.
 */
const LONGEST = { firstName: 50, lastName: 50, title: 60, teamMemberNumber: 30, notes: 1000 } as const;

/**
 * An empty or missing number isn't wrong, so a number can be cleared.
 */
const isWrongNumber = (number?: string) => number && !isPossiblePhoneNumber(number);

/** Whether somebody else on the team has this address. */
export function isEmailTaken({ tables, workspace }: Visit, sent: string, ownId?: string) {
  // Letter case and outer spaces don't tell addresses apart. An empty address is never taken, so
  // several people can go without one.
  const email = sent.trim().toLowerCase();
  // Deleted people don't hold on to their address, and ownId lets somebody send their own address
  // again unchanged.
  const others = tables.employeesOf(workspace.id).filter(({ id, deletedAt }) => id !== ownId && !deletedAt);
  return email !== '' && others.some((other) => other.email.toLowerCase() === email);
}

/** Without access to a location, nobody can add people there or remove them, themselves included. */
function demandLocations(request: RestRequest, wanted: readonly string[], present: readonly string[] = []) {
  // Only differences need access. If somebody works at A and B and the request wants B and C, then
  // C and A are checked; B stays even if the requester can't reach it.
  const moved = [
    ...wanted.filter((id) => !present.includes(id)),
    ...present.filter((id) => !wanted.includes(id)),
  ];
  if (!moved.every((id) => reaches(request, id)))
    throw refusedForm([{ field: 'locationIds', code: TEAM_MEMBER_ERRORS.NO_ACCESS_TO_LOCATIONS }], 403);
}

/** When somebody comes and goes, and what they earn, concerns all places where they work. */
function demandPlacesFor(request: RestRequest, sent: Sent, employee: Employee) {
  // The refusal names the first of these that was sent. Anything but undefined counts as sent, so
  // clearing a date needs the same access as setting one.
  const fields = ['employmentStartDate', 'employmentEndDate', 'wagesAndTimesheets'] as const;
  const field = fields.find((name) => sent[name] !== undefined);
  if (field && !reachesAllPlacesOf(request, employee))
    throw refusedForm([{ field, code: TEAM_MEMBER_ERRORS.NO_ACCESS_TO_LOCATIONS }], 403);
}

/**
 * Each row pairs a condition with the field and code to report if it is truthy. All rows are
 * evaluated, so the form can show every mistake at once.
 */
function mistakesIn(request: RestRequest, sent: Sent, employee?: Employee): FieldError[] {
  const email = sent.email?.trim();
  // Sent dates are laid over the stored ones, so an end date sent alone is still compared with the
  // stored start.
  const { employmentStartDate: start, employmentEndDate: end } = { ...employee, ...sent };
  // A new person must have a first name. For an existing one it may be left out, but not sent
  // blank.
  const checks: [isWrong: unknown, field: keyof Sent, code: string][] = [
    [(!employee || sent.firstName !== undefined) && !sent.firstName?.trim(), 'firstName', 'blank'],
    ...Object.entries(LONGEST).map(([field, most]): [boolean, keyof Sent, string] => [
      (sent[field as keyof typeof LONGEST]?.length ?? 0) > most,
      field as keyof typeof LONGEST,
      'too-long',
    ]),
    [email && !/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email), 'email', 'invalid'],
    [email && isEmailTaken(request, email, employee?.id), 'email', TEAM_MEMBER_ERRORS.EMAIL_TAKEN],
    [isWrongNumber(sent.mobileNumber), 'mobileNumber', 'invalid'],
    [isWrongNumber(sent.additionalMobileNumber), 'additionalMobileNumber', 'invalid'],
    [start && end && end < start, 'employmentEndDate', 'before-start'],
    [
      sent.employmentType && !Object.values(EMPLOYMENT_TYPES).includes(sent.employmentType),
      'employmentType',
      'invalid',
    ],
  ];
  return checks.filter(([isWrong]) => isWrong).map(([, field, code]) => ({ field, code }));
}

/** What other requests change, and the service itself. */
type SetOtherwise =
  | ('id' | 'businessId' | 'accountId' | 'sortingId' | 'invitationStatus' | 'calendarTipsReadAt')
  | ('updatedAt' | 'deletedAt' | 'isRemoved' | 'merchantAgreement' | 'wageHoldsFrom');

/** The changes that a request asks for; what it leaves out stays as it is. */
export function readTeamMember(request: RestRequest, employee?: Employee): Partial<Employee> {
  const { own, tables, demand } = request;
  // Takes out what isn't handled like a plain column: the lists and the role are checked on their
  // own, and the confirmation and replacements are no part of the person.
  const {
    serviceIds,
    locationIds,
    roleId,
    isConfirmed: _,
    replacements: __,
    ...sent
  }: Sent = attributesOf(request.body);
  if (sent.wagesAndTimesheets !== undefined) demand('VIEW_COMPENSATION_SETTINGS');
  const role = permittedRoleId(request, roleId, employee);
  // Stays falsy for a new person, who has no earlier address to differ from.
  const hasNewAddress = employee && sent.email !== undefined && !isSameAddress(sent.email, employee.email);
  // Until the person has joined, a new address is checked like letting somebody in, with the role
  // they are about to have and not the stored one.
  if (hasNewAddress && !hasJoined(tables, employee)) demandToLetIn(request, { ...employee, roleId: role });
  // For a new person nothing is present yet, so each wanted location must be within reach.
  if (locationIds) demandLocations(request, locationIds, employee?.locationIds);
  if (employee) demandPlacesFor(request, sent, employee);
  const mistakes = mistakesIn(request, sent, employee);
  if (mistakes.length) throw refusedForm(mistakes);
  // Looked up only once the form has no other mistakes. The upload must exist as an image,
  // whatever its file name says.
  if (sent.photoId && !uploadedFile(request, sent.photoId).type.startsWith('image/'))
    throw refusedForm([{ field: 'photoId', code: 'invalid' }]);

  // Fields left out arrive here as undefined. An empty phone number skips the formatting and is
  // passed on as an empty string. The end date fills two columns, and worksUntil is the one that
  // unconfirmedChanges reads.
  return changedColumns<Employee, SetOtherwise>({
    firstName: sent.firstName?.trim(),
    lastName: sent.lastName?.trim(),
    title: sent.title?.trim(),
    email: sent.email?.trim(),
    mobileNumber: sent.mobileNumber && formatPhoneNumber(sent.mobileNumber),
    additionalMobileNumber: sent.additionalMobileNumber && formatPhoneNumber(sent.additionalMobileNumber),
    birthday: sent.birthday,
    photoId: sent.photoId,
    appointmentColor: sent.appointmentColor,
    addresses: sent.addresses?.map((address) => ({
      ...address,
      postcode: writePostcode(address.postcode, address.countryCode),
    })),
    emergencyContacts: sent.emergencyContacts,
    employmentType: sent.employmentType,
    employmentStartDate: sent.employmentStartDate,
    employmentEndDate: sent.employmentEndDate,
    worksUntil: sent.employmentEndDate,
    teamMemberNumber: sent.teamMemberNumber,
    notes: sent.notes,
    providesServices: sent.providesServices,
    wagesAndTimesheets: sent.wagesAndTimesheets,
    roleId: role,
    serviceIds: serviceIds?.map((id) => own(tables.services, id).id),
    locationIds: locationIds?.map((id) => own(tables.locations, id).id),
  });
}

/** What a change takes away from a person although they are booked for it. */
export function unconfirmedChanges(
  { world, tables }: RestRequest,
  employee: Employee,
  { serviceIds, locationIds, employmentStartDate, worksUntil }: Partial<Employee>,
): UnconfirmedChange[] {
  const upcoming = upcomingBookings(world, employee);
  // A list left out of the request takes nothing away, and a service or location counts only if
  // the person had it before. Bookings on the first or the last day itself are still fine, as both
  // comparisons are strict.
  const lost = {
    services: upcoming.filter(({ pricingLevelId }) => {
      // A booking names only its pricing level, which leads to the service.
      const { serviceId } = tables.pricingLevels.need(pricingLevelId);
      return serviceIds && employee.serviceIds.includes(serviceId) && !serviceIds.includes(serviceId);
    }),
    locations: upcoming.filter(
      ({ locationId }) =>
        locationIds && employee.locationIds.includes(locationId) && !locationIds.includes(locationId),
    ),
    firstDay: upcoming.filter(({ date }) => employmentStartDate && date < employmentStartDate),
    lastDay: upcoming.filter(({ date }) => worksUntil && date > worksUntil),
  };
  return (['services', 'locations', 'firstDay', 'lastDay'] as const).flatMap((change) => {
    // Counts appointments, not bookings: one appointment with two bookings for dropped services
    // counts once. Kinds of change that touch nothing vanish in the flatMap.
    const appointmentsCount = new Set(lost[change].map(({ appointmentId }) => appointmentId)).size;
    return appointmentsCount ? { change, appointmentsCount } : [];
  });
}
