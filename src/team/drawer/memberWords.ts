// The texts in a team member's drawer.
import type { AddressDetails, EmergencyContactDetails } from '#src/clients/wire.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatDateRange } from '#src/core/dates/formatRange.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { getCountryName } from '#src/localisation/places/countries.ts';
import { relationshipLabel } from '#src/team/data/teamLabels.ts';
import { __, n__ } from '#src/team/texts.ts';
import { INVITATION_STATUSES, type InvitationStatus } from '#src/team/wire.ts';

/**
 * The invitation badges reuse the invitation statuses themselves, so resolveTeamMemberStatusBadge
 * can return a status unchanged. Accepted has no badge.
 */
export const TEAM_MEMBER_STATUS_BADGES = {
  EXPIRED: INVITATION_STATUSES.EXPIRED,
  NOT_INVITED: INVITATION_STATUSES.NOT_INVITED,
  PENDING: INVITATION_STATUSES.PENDING,
  ARCHIVED: 'archived',
  NO_ACCESS: 'no-access',
} as const;
export type TeamMemberStatusBadge =
  (typeof TEAM_MEMBER_STATUS_BADGES)[keyof typeof TEAM_MEMBER_STATUS_BADGES];

interface MemberStatus {
  invitationStatus?: InvitationStatus;
  isArchived: boolean;
  hasNoAccess: boolean;
}

/** Nothing for somebody who works here and can sign in. */
export function resolveTeamMemberStatusBadge({
  invitationStatus,
  isArchived,
  hasNoAccess,
}: MemberStatus): TeamMemberStatusBadge | undefined {
  // The order matters: archiving hides every other status, and missing access hides the
  // invitation. An archived person with an expired invitation is just archived.
  if (isArchived) return TEAM_MEMBER_STATUS_BADGES.ARCHIVED;
  if (hasNoAccess) return TEAM_MEMBER_STATUS_BADGES.NO_ACCESS;
  // With accepted ruled out, what remains is either a badge or undefined, and undefined also means
  // no badge.
  return invitationStatus === INVITATION_STATUSES.ACCEPTED ? undefined : invitationStatus;
}

type Provider = Pick<Employee, 'providesServices' | 'services'>;

export function formatServicesSummary(allServicesCount: number, employee?: Provider) {
  if (!employee) return undefined;
  const servicesCount = employee.services.length;
  // Comes before the counts, so services still assigned to somebody who takes no bookings are not
  // mentioned.
  if (!employee.providesServices) return __('No services');
  if (!servicesCount) return __('No services set up');
  // Compares numbers, not ids: 3 assigned out of 3 is "All services", 2 out of 3 is "2 services".
  // Nobody with zero gets this far, so 0 out of 0 can't read as all.
  if (servicesCount === allServicesCount) return __('All services');
  return n__('%{servicesCount} service', '%{servicesCount} services', servicesCount, { servicesCount });
}

export const formatCalendarBookingsLabel = (employee?: Pick<Employee, 'providesServices'>) =>
  employee && (employee.providesServices ? __('Enabled') : __('Disabled'));

export const formatEmploymentPeriod = (start: string, end?: string | null) =>
  end ? formatDateRange(start, end) : `${formatDate(start)} - ${__('present')}`;

/**
 * Drops undefined and empty parts before joining, so no stray commas appear.
 */
const join = (...parts: (string | undefined)[]) => parts.filter(Boolean).join(comma());

/**
 * An empty country code skips the lookup of the name and is then dropped by `join`.
 */
export const formatAddress = ({ street, apartment, city, postcode, countryCode }: AddressDetails) =>
  join(street, apartment, city, postcode, countryCode && getCountryName(countryCode));

export const formatEmergencyContact = ({ fullName, relationship }: EmergencyContactDetails) =>
  join(fullName, relationshipLabel(relationship));
