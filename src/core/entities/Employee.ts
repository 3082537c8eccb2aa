import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { InvitationStatus, StoredMerchantAgreement, TeamMemberDetails } from '#src/team/wire.ts';
import type { Avatar } from './avatars.ts';

/** A team member of the workspace. Archived ones stay, with `deletedAt`. The details come with `fetchEmployeeV2`. */
export interface Employee extends Partial<TeamMemberDetails> {
  id: string;
  name: string;
  firstName: string;
  lastName: string;
  title: string | null;
  email: string | null;
  mobileNumber: string | null;
  avatar: Avatar | null;
  appointmentColor: string;
  /** "owner", "none" or the name of a role of the workspace. */
  role: string;
  roleId: string | null;
  invitationStatus: InvitationStatus;
  /** Takes bookings, and therefore has a column in the calendar. */
  providesServices: boolean;
  services: readonly string[];
  locations: readonly string[];
  sortingId: number;
  rating?: number | null;
  ratingCount?: number;
  compensationAddons?: { timesheetsEnabled?: boolean } | null;
  calendarTipsReadAt: string | null;
  fetchedTimestamp?: number | string;
  updatedAt: string;
  deletedAt: string | null;
  /** Deleted for good: only their past work still shows their name. */
  isRemoved?: boolean;
  /** Locations where they no longer take bookings: the calendar keeps their column there until that day. */
  lastAppointments?: readonly { locationId: string; date: string }[];
  /** Only for the signed-in person: a merchant agreement that isn't in force yet. */
  ownAgreement?: StoredMerchantAgreement | null;
}

export const Employee = new ApiModel<Employee>({
  modelName: 'Employee',
  jsonApiType: 'employees',
  fields: { services: relation('services'), locations: relation('locations') },
});
