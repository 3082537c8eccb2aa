import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { Avatar } from './avatars.ts';

/** A team member of the workspace. Archived ones stay, with `deletedAt`. */
export interface Employee {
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
  invitationStatus: string;
  employmentStartDate?: string | null;
  /** Takes bookings, and so has a column on the calendar. */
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
}

export const Employee = new ApiModel<Employee>({
  modelName: 'Employee',
  jsonApiType: 'employees',
  fields: { services: relation('services'), locations: relation('locations') },
});
