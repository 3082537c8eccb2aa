// The words of the settings that are only on or off, for their form and for what the page says of them.
import { __ } from '#src/marketing/texts.ts';
import type { StickyBookingSetting } from '#src/marketing/wire.ts';

/**
 * Words are functions so that each text is looked up when it is shown, not when the module loads.
 * `Name` ties an entry to the setting names that its list allows, so a misspelt name doesn't
 * compile.
 */
export interface SwitchSetting<Name> {
  name: Name;
  label: () => string;
  description?: () => string;
}

/**
 * The union limits which names may appear but doesn't demand that each of them does: an entry can
 * be dropped without a type error. A new setting needs both its name in the union and its entry in
 * the array.
 */
export const WIDGET_DISPLAY_FIELDS: readonly SwitchSetting<
  | 'widgetAllowsEmployeeSelection'
  | 'groupAppointmentsEnabledOnline'
  | 'showStaffRatings'
  | 'showFeaturedInBookingFlowDirectlink'
  | 'displayProfessionalProfileModals'
  | 'displayContactNumber'
  | 'displayTaggedPortfolioImagesOnServices'
  | 'displayRecommendedTeamMembers'
>[] = [
  {
    name: 'widgetAllowsEmployeeSelection',
    label: () => __('Clients choose their team member'),
    description: () => __('Otherwise, the appointment goes to anyone who’s available.'),
  },
  {
    name: 'groupAppointmentsEnabledOnline',
    label: () => __('Group appointments'),
    description: () => __('Clients can book for up to three people at the same time.'),
  },
  { name: 'showStaffRatings', label: () => __('Team member ratings') },
  { name: 'showFeaturedInBookingFlowDirectlink', label: () => __('Featured services come first') },
  { name: 'displayProfessionalProfileModals', label: () => __('Team member profiles') },
  { name: 'displayContactNumber', label: () => __('Phone number') },
  {
    name: 'displayTaggedPortfolioImagesOnServices',
    label: () => __('Photos next to services'),
    description: () => __('Portfolio photos tagged with the service.'),
  },
  {
    name: 'displayRecommendedTeamMembers',
    label: () => __('Recommended team member'),
    description: () => __('Team members with the best rating come first.'),
  },
];

/**
 * Profiles and ratings also appear in WIDGET_DISPLAY_FIELDS under the same names and labels. They
 * are separate entries, so new wording has to be put in both places to stay alike.
 */
export const TEAM_DISPLAY_FIELDS: readonly SwitchSetting<
  'displayProfessionalProfileModals' | 'showStaffRatings' | 'displayTeamMembersPortfolioImages'
>[] = [
  { name: 'displayProfessionalProfileModals', label: () => __('Team member profiles') },
  { name: 'showStaffRatings', label: () => __('Team member ratings') },
  {
    name: 'displayTeamMembersPortfolioImages',
    label: () => __('Team member photos'),
    description: () => __('From the portfolio on their professional profile.'),
  },
];

export const UPSELLING_FIELDS: readonly SwitchSetting<
  'serviceUpsellingEnabled' | 'paidPlansUpsellingEnabled' | 'packagesUpsellingEnabled'
>[] = [
  { name: 'serviceUpsellingEnabled', label: () => __('Services') },
  { name: 'packagesUpsellingEnabled', label: () => __('Packages') },
  { name: 'paidPlansUpsellingEnabled', label: () => __('Memberships') },
];

/**
 * `as const` keeps each `value` as a literal, so a type of the two names can be derived from the
 * array. The key here is `value`, not the `name` of the switch lists, so these entries don't fit
 * SwitchSetting.
 */
export const REASSIGNMENT_OPTIONS = [
  {
    value: 'shouldReassignOnlineBookings',
    label: () => __('Appointments booked online'),
    description: () => __('Automatically reassign online appointments to make room for new bookings'),
  },
  {
    value: 'shouldReassignTeamBookings',
    label: () => __('Appointments booked by your team'),
    description: () =>
      __('Automatically reassign appointments created by your team to accommodate new bookings'),
  },
] as const;

/**
 * Words for people, unlike the constant of the same name in onlineBookingSettingsApi.ts, which
 * holds codes for the tag manager. The Record type demands a label for each StickyBookingSetting.
 */
export const STICKY_OPTIONS: Record<StickyBookingSetting, () => string> = {
  anybody: () => __('Anyone who’s available'),
  same_team_member: () => __('The same team member, if available'),
};

const HOUR = 3600;
const DAY = 24 * HOUR;
/**
 * Counted in seconds: HOUR / 4 is 900, a quarter of an hour, and 7 * DAY is 604,800.
 */
export const ADVANCE_NOTICE_SECONDS = [
  0,
  HOUR / 4,
  HOUR / 2,
  HOUR,
  2 * HOUR,
  4 * HOUR,
  12 * HOUR,
  DAY,
  2 * DAY,
  7 * DAY,
];
/**
 * Counted in minutes, unlike the advance notice above: 1440 is one day and 10_080 is seven. Mixing
 * the two units would be wrong by a factor of 60.
 */
export const CANCELLATION_MINUTES = [0, 60, 120, 240, 720, 1440, 2880, 4320, 10_080];
/**
 * The gaps widen, so a stored number may be absent: with 5 as the present value, withPresent puts
 * it between 4 and 6. With 6 the Set drops the duplicate and the choices stay as they are.
 */
export const MONTHS_AHEAD = [1, 2, 3, 4, 6, 9, 12, 24];

/** Keeps a value from an older page among the choices. */
export const withPresent = (choices: readonly number[], present: number) =>
  [...new Set([...choices, present])].toSorted((a, b) => a - b);
