// The words that the team shares with the services.
import type { AddressDetails, EmergencyContactDetails } from '#src/clients/wire.ts';
import type { ValueOf } from '#src/core/wire.ts';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';

export const INVITATION_STATUSES = {
  PENDING: 'pending',
  ACCEPTED: 'accepted',
  EXPIRED: 'expired',
  NOT_INVITED: 'not-invited',
} as const;
export type InvitationStatus = ValueOf<typeof INVITATION_STATUSES>;

export const EMPLOYMENT_TYPES = { EMPLOYEE: 'employee', SELF_EMPLOYED: 'self_employed' } as const;
export type EmploymentType = ValueOf<typeof EMPLOYMENT_TYPES>;

/** In the order of the list, which has "other" in the middle. */
export const EMERGENCY_CONTACT_RELATIONSHIPS = [
  'mother',
  'father',
  'parent',
  'brother',
  'sister',
  'son',
  'daughter',
  'child',
  'friend',
  'spouse',
  'partner',
  'assistant',
  'manager',
  'other',
  'housemate',
  'doctor',
  'emergency',
  'family_member',
  'teacher',
  'carer',
  'guardian',
  'social_worker',
  'school',
  'day_care',
] as const;
export type EmergencyContactRelationship = (typeof EMERGENCY_CONTACT_RELATIONSHIPS)[number];

/** Each of a person's own timesheet settings. */
export const TIMESHEET_SETTING_MODES = ['DEFAULT', 'ENABLED', 'DISABLED'] as const;
export type TimesheetSettingMode = (typeof TIMESHEET_SETTING_MODES)[number];

/** Amounts are decimal texts. */
export interface WageSettings {
  calculationType: 'NONE' | 'HOURLY';
  hourlyRate: string;
  overtimeEnabled: boolean;
  overtimeCalculationType: 'DAILY' | 'WEEKLY';
  overtimeRateType: 'HOURLY_RATE' | 'MULTIPLIER';
  overtimeHourlyRate: string;
  overtimeMultiplier: number;
  standardDayInSeconds: number;
  standardWeekInSeconds: number;
  /** Set if a first wage shouldn't pay for hours that were worked before. */
  isFromToday?: boolean;
}

/** The business's timesheet settings apply, unless a person has their own. */
export interface TeamMemberTimesheetSettings {
  autoClockIn: TimesheetSettingMode;
  autoClockOut: TimesheetSettingMode;
  autoManageBreaks: TimesheetSettingMode;
}

/** Only for people who may see pay. */
export interface WagesAndTimesheets {
  enabled: boolean;
  /** Missing until it has been saved once. */
  wages: WageSettings | null;
  timesheets: TeamMemberTimesheetSettings;
}

/** Details that only a person's form and drawer need. */
export interface TeamMemberDetails {
  additionalMobileNumber: string;
  birthday: { day: number; month: number; year: number | null } | null;
  /** The id of an upload. */
  photoId: string | null;
  addresses: readonly AddressDetails[];
  emergencyContacts: readonly EmergencyContactDetails[];
  employmentType: EmploymentType;
  employmentStartDate: string | null;
  employmentEndDate: string | null;
  /** The number that the business itself gives its people. */
  teamMemberNumber: string;
  notes: string;
  wagesAndTimesheets?: WagesAndTimesheets;
  /** The first day that a new wage would apply to. */
  wageHoldsFrom?: string;
  /** Only for people who may manage agreements. Null if there has been none. */
  merchantAgreement?: StoredMerchantAgreement | null;
}

/** The data sent to save a person. Fields that are left out stay as they are. */
export interface TeamMemberAttributes extends Omit<TeamMemberDetails, 'merchantAgreement' | 'wageHoldsFrom'> {
  merchantAgreement: MerchantAgreementTerms;
  firstName: string;
  lastName: string;
  title: string;
  email: string;
  mobileNumber: string;
  appointmentColor: string;
  providesServices: boolean;
  /** Null means no access. Only for people who may manage permissions. */
  roleId: string | null;
  serviceIds: readonly string[];
  locationIds: readonly string[];
  /** The signed-in person has confirmed the changes in `TEAM_MEMBER_ERRORS.UNCONFIRMED`. */
  isConfirmed: boolean;
  /** The replacement at each location, for a person who stops taking bookings. */
  replacements: Readonly<Record<string, string>>;
}

/**
 * The services that store a person's data, by the section of the form. If one of them fails, the answer's `meta.errors`
 * names it.
 */
export const TEAM_MEMBER_SERVICES = ['services', 'locations', 'wagesAndTimesheets'] as const;
export type TeamMemberService = (typeof TEAM_MEMBER_SERVICES)[number];
export interface FailedService {
  service: TeamMemberService;
}

/** Why a person isn't saved, archived or invited. */
export const TEAM_MEMBER_ERRORS = {
  EMAIL_TAKEN: 'email-taken',
  /** The change takes something away that upcoming appointments need; its meta is an `UnconfirmedChange`. */
  UNCONFIRMED,
  /** The signed-in person may not manage one of their locations. */
  NO_ACCESS_TO_LOCATIONS: 'no-access-to-locations',
  /** Nobody else can be booked at a location; its meta names the `locationIds`. */
  REPLACEMENT_NEEDED: 'replacement-needed',
  NO_EMAIL: 'no-email',
} as const;

/** Removes people from the team or restores them. Their records are kept. */
export interface TeamCommand {
  employeeIds: readonly string[];
  /** For archiving: see `TeamMemberAttributes`. */
  replacements?: Readonly<Record<string, string>>;
  /** For archiving: the signed-in person has seen what stays behind. */
  isConfirmed?: boolean;
  idempotencyKey?: string;
}

export interface UnconfirmedChange {
  change: 'services' | 'locations' | 'firstDay' | 'lastDay';
  appointmentsCount: number;
}

/** How far a self-employed person's agreement has come. */
export const MERCHANT_AGREEMENT_STATES = {
  UNSPECIFIED: 'unspecified',
  INITIALIZED: 'initialized',
  SIGNED: 'signed',
  KYC_COMPLETED: 'kyc_completed',
  FULL_SETUP: 'full_setup',
  TERMINATED: 'terminated',
} as const;
export type MerchantAgreementState = ValueOf<typeof MERCHANT_AGREEMENT_STATES>;

/** What a self-employed person's agreement says about fees, if there is one. */
export interface MerchantAgreementTerms {
  active: boolean;
  merchantPaysPaymentFees: boolean;
  merchantPaysNewClientFees: boolean;
  /** The merchant's share of a new client's fee, from 0 to 100. */
  newClientFeePercentage: number;
}

export interface StoredMerchantAgreement extends MerchantAgreementTerms {
  id: string;
  state: MerchantAgreementState;
}

/** The ways to pay somebody in a pay run. */
export const TEAM_MEMBER_PAY_METHODS = {
  OFFLINE: 'offline',
  WALLET_TRANSFER: 'wallet_transfer',
  BANK_TRANSFER: 'bank_transfer',
} as const;

export const COMMISSION_RATE_TYPES = { PERCENTAGE: 'percentage', FIXED: 'fixed' } as const;

/** The business's rules for commissions. Each is on or off. */
export const COMMISSION_RULES = [
  'applicableOnLateCancellations',
  'applicableOnNoShows',
  'allowFlatCommissionExceedsBase',
  'deductDiscounts',
  'deductMembershipDiscounts',
  'deductPackagesDiscounts',
  'deductProductCost',
  'deductServiceCost',
  'deductTaxes',
  'onlyOnFullyPaidInvoices',
] as const;
export type CommissionRule = (typeof COMMISSION_RULES)[number];

export const COMMISSION_TYPES = { FIXED: 'FIXED', TIERED: 'TIERED' } as const;
export type CommissionType = ValueOf<typeof COMMISSION_TYPES>;

export const TIER_TYPES = { PROGRESSIVE: 'PROGRESSIVE', RETROACTIVE: 'RETROACTIVE' } as const;
export type TierType = ValueOf<typeof TIER_TYPES>;

/** The period over which sales add up towards the tiers. */
export const SALES_PERIODS = ['DAILY', 'WEEKLY', 'MONTHLY'] as const;
export type SalesPeriod = (typeof SALES_PERIODS)[number];

/** The kinds of items that can have their own rate. */
export const COMMISSION_ITEM_TYPES = [
  'SERVICES',
  'SERVICE_ADD_ONS',
  'PRODUCTS',
  'PACKAGES',
  'MEMBERSHIPS',
] as const;
export type CommissionItemType = (typeof COMMISSION_ITEM_TYPES)[number];

/** The items of the group "CANCELLATION". Their rate is the share of these fees that is passed on. */
export const CANCELLATION_ITEMS = { LATE_CANCELLATION: 'LATE_CANCELLATION', NO_SHOW: 'NO_SHOW' } as const;

export interface CommissionRate {
  rateType: ValueOf<typeof COMMISSION_RATE_TYPES>;
  /** A decimal text: money, or per cent. */
  value: string;
}

export interface CommissionItem {
  group: CommissionItemType | 'CANCELLATION';
  /** For a service, the id of its variant. */
  itemId: string;
  /** Null earns nothing. */
  fixedCommission: CommissionRate | null;
}

export interface CommissionTier {
  /** The first begins at 0. */
  salesFrom: string;
  value: string;
}

export interface TieredCommission {
  tierType: TierType;
  rateType: CommissionRate['rateType'];
  tieredCommissionRates: readonly CommissionTier[];
}

/** A person's commission on their sales. */
export interface CommissionTerms {
  commissionType: CommissionType;
  fixedCommission: CommissionRate | null;
  tieredCommission: TieredCommission | null;
  salesPeriod: SalesPeriod | null;
  /** The weekday (1 is Monday) or the day of the month on which the sales start from 0 again. Null is the first. */
  restartsOn: number | null;
  items: readonly CommissionItem[];
}

/** In metres: how far from the location somebody may clock in. */
export const PROXIMITY_DISTANCE_OPTIONS = [50, 100, 150, 200, 250, 300] as const;

/** The business's settings, which apply unless a person has their own. */
export interface TimesheetSettings {
  autoClockIn: boolean;
  autoClockOut: boolean;
  autoManageBreaks: boolean;
  /** Clocking in and out, and breaks, only near the location. */
  proximityControl: boolean;
  proximityDistanceMeters: number;
}

export const TIMESHEET_STATUSES = {
  PendingClockIn: 'PENDING_CLOCK_IN',
  Pending: 'PENDING',
  ClockedIn: 'CLOCKED_IN',
  PendingClockOut: 'PENDING_CLOCK_OUT',
  ClockedOut: 'CLOCKED_OUT',
} as const;
export type TimesheetStatus = ValueOf<typeof TIMESHEET_STATUSES>;

/** The kinds of entries in a timesheet's activity. */
export const TIMESHEET_ACTIVITY_KINDS = [
  'TIMESHEET_CLOCKED_IN',
  'TIMESHEET_CLOCKED_OUT',
  'TIMESHEET_BREAK_STARTED',
  'TIMESHEET_BREAK_ENDED',
  'TIMESHEET_PAID_OUT',
  'TIMESHEET_UPDATED',
  'UNSCHEDULED_TIMESHEET_CREATED',
] as const;
export type TimesheetActivityKind = (typeof TIMESHEET_ACTIVITY_KINDS)[number];

/** Why a clock action or a timesheet is refused: the message of the first error. */
export const TIMESHEET_ERRORS = {
  TOO_FAR: 'too_far',
  /** Another timesheet is still open. */
  ACTIVE_EXISTS: 'active_timesheet_already_exists',
  /** The times overlap with another timesheet. */
  OVERLAPS: 'timesheet_overlaps',
  /** The shift has lasted so long that the person must have forgotten to clock out, and has to say when it ended. */
  END_NEEDED: 'end_of_shift_needed',
  /** The same for a break that should have been over long ago. */
  BREAK_END_NEEDED: 'end_of_break_needed',
} as const;

/** In milliseconds. People who seem to be at work for longer have probably forgotten to clock out. */
export const LONGEST_SHIFT = 16 * 60 * 60_000;

/** In milliseconds. Whoever is so late back from a break has probably forgotten to end it. */
export const LATEST_RETURN = 2 * 60 * 60_000;

/** Whoever has left can still be given last hours and holiday pay for three months, without being restored. */
export const canBePaid = (
  { deletedAt, isRemoved }: { deletedAt: string | null; isRemoved?: boolean },
  now: Temporal.ZonedDateTime,
) => !deletedAt || (!isRemoved && Date.parse(deletedAt) > now.subtract({ months: 3 }).epochMilliseconds);

export const LARGEST_TEAM_PHOTO = 10 * 2 ** 20;

/** The kinds of pay, in the order in which they are shown. */
export const COMPENSATION_TYPES = ['WAGES', 'COMMISSIONS', 'TIPS'] as const;
export type CompensationType = (typeof COMPENSATION_TYPES)[number];

/** How often the team is paid. A period starts on a weekday, on a day of the month, or on the 1st and the 16th. */
export const PAY_RUN_FREQUENCIES = ['WEEKLY', 'EVERY_TWO_WEEKS', 'TWICE_A_MONTH', 'MONTHLY'] as const;
export type PayRunFrequency = (typeof PAY_RUN_FREQUENCIES)[number];

/** In the order of the calendar's numbers: Sunday is 0. */
export const PAY_RUN_WEEK_DAYS = ['SUN', 'MON', 'TUE', 'WED', 'THU', 'FRI', 'SAT'] as const;
export type PayRunWeekDay = (typeof PAY_RUN_WEEK_DAYS)[number];

/** The platform's fees that can be deducted from people's earnings. */
export const PAY_RUN_FEE_SETTINGS = {
  BookingFees: 'BOOKING_FEES',
  NewClientFees: 'NEW_CLIENT_FEES',
  PaymentProcessingFees: 'PAYMENT_PROCESSING_FEES',
} as const;
export type PayRunFeeSetting = ValueOf<typeof PAY_RUN_FEE_SETTINGS>;

export type TeamMemberPayMethod = ValueOf<typeof TEAM_MEMBER_PAY_METHODS>;

/** Why a pay run or a correction is refused: the message of the first error. */
export const PAY_RUN_ERRORS = {
  /** The amounts have changed since the person saw them, or somebody else has paid them. */
  CHANGED: 'pay_run_changed',
  /** The chosen method isn't available to the person who is to be paid. */
  PAY_METHOD: 'pay_method_unavailable',
  /** The location's wallet doesn't have enough money. */
  FUNDS: 'insufficient_funds',
} as const;

declare module '#src/core/wire.ts' {
  interface WireTables {
    team:
      | 'commissionCampaigns'
      | 'commissionRules'
      | 'merchantAgreements'
      | 'payAdjustments'
      | 'payProfiles'
      | 'payRunFees'
      | 'payRuns'
      | 'paySchedules'
      | 'roles'
      | 'timesheetSettings'
      | 'timesheets';
  }
}
