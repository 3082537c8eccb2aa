import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { PermissionId, SocialProviderId } from '#src/accounts/wire.ts';
import type { EmploymentType, InvitationStatus, TeamMemberDetails } from '#src/team/wire.ts';

/** A person who can sign in. Their places at businesses are employees. */
export interface Account {
  id: string;
  /** Short name for tests and curious people: "owner", "stylist". */
  key: string;
  firstName: string;
  lastName: string;
  email: string;
  mobileNumber: string;
  /** In plain text, because the control page shows it. Null for people who only sign in with a social account. */
  password: string | null;
  localeCode: string;
  identityProviders: ('quorvel' | 'google' | 'apple' | 'facebook')[];
  /** The addresses of their social accounts, where they differ from `email`. */
  socialEmails?: Partial<Record<SocialProviderId, string>>;
  twoFactor: boolean;
  about?: string;
  /** When this person last read the platform's news. */
  alertsReadAt: string | null;
  /** The names of the announcements that this person has not seen yet, most important first. */
  featureAnnouncements: readonly string[];

  // Missing for the demo people, who are in London and have everything confirmed.
  signedUpAt?: string;
  countryCode?: string;
  currencyCode?: string;
  timeZone?: string;
  primaryBusinessTypeId?: string;
  onboardingSmsConsent?: boolean;
  /** Whether they have proven that `email` and `mobileNumber` are theirs: see `engines/messages/addresses.ts`. */
  emailVerificationStatus?: 'REQUIRED' | 'CONFIRMED';
  mobileVerificationStatus?: 'REQUIRED' | 'ASKED' | 'CONFIRMED';
  numberConfirmedAt?: string;
  mobileVerificationNextAttempt?: string | null;
  /** Their next address and number. These replace the present ones once the person has proven them. */
  emailToConfirm?: string;
  numberToConfirm?: string;
}

/** A named set of permission ids. "owner" and "none" are not rows: they include everything and nothing. */
export interface Role {
  id: string;
  businessId: string;
  name: string;
  permissions: readonly PermissionId[];
  isEmployeeDefaultRole: boolean;
  sortOrder: number;
}

/** Includes those of their details that somebody has filled in. */
export interface Employee extends Partial<TeamMemberDetails> {
  id: string;
  businessId: string;
  accountId: string | null;
  firstName: string;
  lastName: string;
  title: string;
  email: string;
  mobileNumber: string;
  /** A role's id, or "owner" or "none", which every business has. */
  roleId: string;
  appointmentColor: string;
  locationIds: string[];
  /** Takes bookings, and so has a column on the calendar. */
  providesServices: boolean;
  serviceIds: string[];
  sortingId: number;
  invitationStatus: InvitationStatus;
  employmentType: EmploymentType;
  /** Their last day, if it ends their shifts. One that was saved before it did so is only written down. */
  worksUntil?: string | null;
  calendarTipsReadAt: string | null;
  updatedAt: string;
  /** Since when they are archived. */
  deletedAt: string | null;
  /** Deleted permanently: only the records of their work still name them. */
  isRemoved?: boolean;
}

/** Where somebody belonged until then, by the salon's clock. */
export interface FormerPlaces {
  id: string;
  businessId: string;
  employeeId: string;
  until: string;
  /** Null while they had left, with the first and the last day that they had had before. */
  locationIds: readonly string[] | null;
  employmentStartDate?: string | null;
  worksUntil?: string | null;
}

export function createTables() {
  const employees = new Table<Employee>('employees');
  const formerPlaces = new Table<FormerPlaces>('formerPlaces');
  return {
    accounts: new Table<Account>('accounts'),
    roles: new Table<Role>('roles'),
    employees,
    employeesOf: employees.by(ofBusiness),
    formerPlaces,
    formerPlacesOf: formerPlaces.by(({ employeeId }) => employeeId),
    employeesOfAccount: employees.by((employee) => employee.accountId ?? ''),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
