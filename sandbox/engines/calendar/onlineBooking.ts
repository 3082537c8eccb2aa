// How clients can book online. Settings that a business hasn't changed have their defaults.
import type { Tables } from '#sandbox/world/tables.ts';
import type { OnlineBookingSettingsValues, ServicesSettingsValues } from '#src/marketing/wire.ts';

/**
 * A stored row replaces this object as a whole and isn't merged with it field by field, so a
 * setting added here doesn't reach a business that already has a row. The units differ: the notice
 * of 3600 seconds is one hour, the 24 * 60 minutes are one day.
 */
const BOOKING: OnlineBookingSettingsValues = {
  marketplaceInfo: '',
  snMembersEnabled: true,
  snCustomEnabled: false,
  snCustomEmails: [],
  advanceNoticeTimeInSeconds: 3600,
  widgetMaxAdvanceTimeInMonths: 3,
  advanceTimeInMinutes: 24 * 60,
  widgetAllowsEmployeeSelection: true,
  groupAppointmentsEnabledOnline: true,
  showStaffRatings: true,
  showFeaturedInBookingFlowDirectlink: true,
  displayProfessionalProfileModals: true,
  displayContactNumber: true,
  displayTaggedPortfolioImagesOnServices: true,
  displayRecommendedTeamMembers: false,
  displayTeamMembersPortfolioImages: false,
  portfolioAllowedEmployeeIds: [],
  stickyBookingSetting: 'anybody',
};

const UPSELLING: ServicesSettingsValues & { packagesUpsellingEnabled: boolean } = {
  serviceUpsellingEnabled: true,
  paidPlansUpsellingEnabled: false,
  paidPlansUpsellingType: 'cheapest',
  paidPlansUpsellingPlanId: null,
  packagesUpsellingEnabled: false,
};

const REASSIGNMENT = {
  shouldReassignOnlineBookings: false,
  shouldReassignTeamBookings: false,
  leadTimeMinutes: 120,
};

/**
 * The defaults are copied into a new object on each call and aren't stored, so a change to the
 * result is lost unless the caller saves it. The copy is shallow: the two empty lists are the same
 * ones every time.
 */
export const onlineBookingOf = (tables: Tables, id: string) =>
  tables.onlineBookingSettings.get(id) ?? { id, ...BOOKING };

export const upsellingOf = (tables: Tables, id: string) =>
  tables.upsellingSettings.get(id) ?? { id, ...UPSELLING };

export const reassignmentOf = (tables: Tables, id: string) =>
  tables.reassignmentSettings.get(id) ?? { id, ...REASSIGNMENT };
