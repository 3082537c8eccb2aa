import type { ValueOf } from '#src/core/wire.ts';
import type { LocationAddress } from '#src/settings/wire.ts';

// The values that this area shares with the server, written as they are sent.

export const ONBOARDING_STEP_STATUS = {
  COMPLETED: 'completed',
  PENDING: 'pending',
  NOT_APPLICABLE: 'not_applicable',
} as const;

/** Why the set-up is shown again. */
export const ONBOARDING_REASON = {
  UNFINISHED_STEPS: 'unfinishedSteps',
  UNFINISHED_CHECKLIST: 'unfinishedCheclist',
  UNFINISHED_GUIDES: 'unfinishedGuides',
} as const;

export const STAFF_NOTIFICATION_GROUP = {
  NEWS: 'news',
  ACTIONS: 'actions',
  STOCK: 'stock',
  ONLINE_SALES: 'online_sales',
  TIPS: 'tips',
  REVIEWS: 'reviews',
  APPOINTMENTS: 'appointments',
} as const;
export type StaffNotificationGroup = ValueOf<typeof STAFF_NOTIFICATION_GROUP>;

/** What can have happened, and where it counts. */
export const STAFF_NOTIFICATION_TYPES = {
  appointment_booked: 'appointments',
  appointment_changed: 'appointments',
  appointment_moved: 'appointments',
  appointment_canceled: 'appointments',
  appointment_missed: 'appointments',
  appointment_left_out: 'appointments',
  review_received: 'reviews',
  tip_received: 'tips',
  store_order_placed: 'online_sales',
  payment_failed: 'actions',
  membership_due: 'actions',
  membership_canceled: 'actions',
  stock_low: 'stock',
} as const satisfies Record<string, StaffNotificationGroup>;
export type StaffNotificationType = keyof typeof STAFF_NOTIFICATION_TYPES;

/** The number of days for which a notification is kept. */
export const STAFF_NOTIFICATION_DAYS = 7;

/** The questions to somebody who opens a business. */
export const ONBOARDING_STEP_TYPE = {
  BUSINESS_NAME: 'BUSINESS_NAME',
  LOCATION_SERVICE_TYPES: 'LOCATION_SERVICE_TYPES',
  TEAM_SIZE: 'TEAM_SIZE',
  TEAM_SIZE_TYPE: 'TEAM_SIZE_TYPE',
  TEAM_SIZE_RANGE: 'TEAM_SIZE_RANGE',
  LOCATION_TYPE: 'LOCATION_TYPE',
  LOCATION_VENUE_ADDRESS: 'LOCATION_VENUE_ADDRESS',
  LOCATION_ADDRESS: 'LOCATION_ADDRESS',
  PREVIOUS_SOFTWARE: 'PREVIOUS_SOFTWARE',
  RECOMMENDATION_SOURCE: 'RECOMMENDATION_SOURCE',
} as const;
export type OnboardingStepType = keyof typeof ONBOARDING_STEP_TYPE;

/** Where a business sees its clients. Only a physical location has an address of its own. */
export const LOCATION_TYPES = ['physical', 'mobile', 'virtual'] as const;
export type LocationType = (typeof LOCATION_TYPES)[number];

/** What was answered so far. */
export interface OnboardingAnswers {
  businessName?: string | null;
  partnerServiceTypes?: readonly string[];
  customPredefinedOtherBusinessTypeName?: string;
  customPredefinedOtherBusinessTypeId?: string;
  /** `to` is null for the largest size, which has no upper limit. */
  teamSize?: { from: number; to: number | null };
  locationTypes?: readonly LocationType[];
  addressDetails?: LocationAddress;
  providesServicesAtLocation?: boolean;
  previousSoftware?: string | null;
  recommendationSource?: string;
  recommendationSourceOther?: string;
}

/** A new business's first tasks in their order, each with the actions that complete it. */
export const GUIDE_ITEMS = {
  FIRST_APPOINTMENT: ['SERVICE_ADDED', 'APPOINTMENT_CREATED'],
  FIRST_SALE: ['APPOINTMENT_CHECKED_OUT'],
  FIRST_COLLEAGUE: ['TEAM_MEMBER_ADDED'],
  FIRST_CAMPAIGN: ['MULTICHANNEL_CAMPAIGN'],
} as const;
export type GuideType = keyof typeof GUIDE_ITEMS;
export type GuideItemType = (typeof GUIDE_ITEMS)[GuideType][number];

/** What a new team member has to do. */
export const CHECKLIST_ITEM_TYPE = {
  CREATE_QUORVEL_LOGIN: 'create_quorvel_login',
  JOIN_WORKSPACE: 'join_workspace',
  SETUP_MERCHANT_ACCOUNT: 'setup_merchant_account',
  DOWNLOAD_QUORVEL_APP: 'download_quorvel_app',
  COMPLETE_PROFESSIONAL_PROFILE: 'complete_professional_profile',
  CREATE_PORTFOLIO: 'create_portfolio',
} as const;
export type ChecklistItemType = ValueOf<typeof CHECKLIST_ITEM_TYPE>;

export const SUPPORT_CHAT_LIMITS = { TEXT_LENGTH: 2000 } as const;

export interface SupportChatUser {
  id: string;
  name: string;
  isAgent: boolean;
}

export interface SupportChatMessage {
  id: string;
  isOwn: boolean;
  sender: string;
  text: string;
  createdAt: string;
}

/** A conversation with a support specialist, as its service tells it. */
export interface SupportChatState {
  /** Changes with anything else in here. */
  version: string;
  /** "active" as long as the conversation is open, even before a specialist has joined. */
  conversationState: 'active' | 'closed';
  /** Whether the chat ended because nobody was free in time. */
  chatTimedOut: boolean;
  outOfHours: boolean;
  /** The person, and the specialist who is there. */
  users: readonly SupportChatUser[];
  messages: readonly SupportChatMessage[];
}

/** A field of the form that reaches the specialists by mail. The service words and orders them. */
export interface SupportFormField {
  name: string;
  label: string;
  fieldType: 'text' | 'email' | 'select' | 'textarea';
  required: boolean;
  options?: readonly { value: string; label: string }[];
}

/** The pictures that come with an award. */
export const AWARD_ASSET_TYPE = {
  CERTIFICATE: 'CERTIFICATE',
  AWARD: 'AWARD',
  QR_CODE: 'QR_CODE',
  SOCIAL_POST: 'SOCIAL_POST',
  SOCIAL_STORY: 'SOCIAL_STORY',
} as const;

/** The addresses to which the award's packs can be sent. */
export const AWARD_DELIVERY = { EACH_LOCATION: 'each-location', SINGLE_ADDRESS: 'single-address' } as const;

declare module '#src/core/wire.ts' {
  interface WireTables {
    engagement:
      | 'guideProgress'
      | 'notificationLocations'
      | 'onboardingFlows'
      | 'staffNotificationReadings'
      | 'staffNotifications'
      | 'supportConversations';
  }
}
