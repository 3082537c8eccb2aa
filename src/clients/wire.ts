// The clients' terms, as used in the services' requests and answers.
import type { ValueOf, WireRow } from '#src/core/wire.ts';

export const FORM_REQUEST_STATUS = {
  NOT_COMPLETED: 'not_completed',
  COMPLETED: 'completed',
  EXPIRED: 'expired',
  DRAFT: 'draft',
} as const;
export type FormRequestStatus = ValueOf<typeof FORM_REQUEST_STATUS>;

export const FORM_DEFINITION_STATUS = { ACTIVE: 'active', INACTIVE: 'inactive', DRAFT: 'draft' } as const;
export type FormDefinitionStatus = ValueOf<typeof FORM_DEFINITION_STATUS>;

export const FORM_CLIENT_GROUP = { ALL: 'all', NEW: 'new', RECURRING: 'recurring' } as const;
export const FORM_SENDING = { MANUAL: 'manual', BEFORE_APPOINTMENT: 'before_appointment' } as const;
export const FORM_FREQUENCY = { ALWAYS: 'always', ONCE: 'once' } as const;

/** Everything about a consultation form but its questions. */
export interface FormSettings {
  name: string;
  requestType: ValueOf<typeof FORM_SENDING>;
  allServicesIncluded: boolean;
  servicesIds: readonly string[];
  clientGroup: ValueOf<typeof FORM_CLIENT_GROUP>;
  frequency: ValueOf<typeof FORM_FREQUENCY>;
  signatureRequired: boolean;
}

export const CUSTOM_SECTION = 'custom';

export interface AnswerOption {
  value: string | number;
  label: string;
}

export type AnswerValue = string | boolean | readonly string[];

export interface QuestionRules {
  required?: boolean;
  minSize?: number;
  maxSize?: number;
  /** ISO dates. */
  dateBefore?: string;
  dateAfter?: string;
}

/** A question as the service stores it, with its type in snake case. */
export interface StoredQuestion {
  id: string;
  label: string;
  type: string;
  position: number;
  answers: readonly AnswerOption[];
  validations?: QuestionRules;
  prefilledFrom?: string | null;
  predefinedQuestionKey?: string | null;
}

export type SentQuestion = Omit<StoredQuestion, 'position' | 'prefilledFrom'>;

export interface SentSection {
  id: string;
  name: string;
  description: string;
  sectionType: string;
  isChanged?: boolean;
  questions: readonly SentQuestion[];
}

export interface PredefinedQuestion extends Pick<StoredQuestion, 'label' | 'type' | 'prefilledFrom'> {
  predefinedSectionItemKey: string;
  answers?: readonly AnswerOption[];
}

/** Who signed, and on which device. */
export interface SignatureRecord {
  hash: string;
  presignId: string;
  signatoryName: string;
  signatoryTitle: string;
  platform: string;
  userAgent: string;
  appVersion: string;
}

export interface FormAnswers {
  answers: readonly { questionId: string; value: AnswerValue }[];
  isDraft: boolean;
  versionId: number;
  signatures?: readonly SignatureRecord[];
}

export type FormStatistics = Record<'sentTo' | 'completed' | 'toBeCompleted' | 'notCompleted', number>;

export const FORM_ERROR_CODES = {
  QUOTA_EXCEEDED: 'quota-exceeded',
  ALREADY_COMPLETED: 'already-completed',
  EXPIRED: 'expired',
  NO_EMAIL: 'no-email',
  /** The team has saved answers, which only the client may see or replace. */
  CODE_NEEDED: 'code-needed',
} as const;

export const CUSTOMER_LABEL = {
  NEW_CUSTOMER: 'NEW_CUSTOMER',
  NEW_MARKETPLACE_CUSTOMER: 'NEW_MARKETPLACE_CUSTOMER',
  DELETED_CUSTOMER: 'DELETED_CUSTOMER',
  NO_SHOW_APPOINTMENTS: 'NO_SHOW_APPOINTMENTS',
  UNPAID: 'UNPAID',
  BIRTHDAY: 'BIRTHDAY',
  BLOCKED_CUSTOMER: 'BLOCKED_CUSTOMER',
  PAID_PLAN_INSTANCE: 'PAID_PLAN_INSTANCE',
} as const;

/** A label that the service derives for a client. Each kind has its own detail. */
export interface CustomerLabel {
  /** One of CUSTOMER_LABEL, or a kind that this version doesn't know yet. */
  label: string;
  count?: number;
  amount?: string | number;
  date?: string;
  paidPlanInstanceDetails?: {
    paidPlanInstanceId: string | number;
    paidPlanInstanceName: string;
    unlimitedSessions: boolean;
    availableSessions: number;
    totalSessions: number;
    recurring: boolean;
  };
}

export const GENDERS = ['female', 'male', 'other', 'no_share'] as const;
export type Gender = (typeof GENDERS)[number];

export const PRONOUNS = ['she_her', 'he_him', 'they_them', 'no_share'] as const;
export type Pronouns = (typeof PRONOUNS)[number];

export const ADDRESS_KINDS = ['home', 'work', 'other'] as const;

export interface AddressDetails {
  kind: (typeof ADDRESS_KINDS)[number];
  street: string;
  apartment: string;
  city: string;
  region: string;
  postcode: string;
  countryCode: string;
}

export interface EmergencyContactDetails {
  fullName: string;
  relationship: string;
  email: string;
  contactNumber: string;
}

/** The channels on which a client agrees to receive messages. */
export interface Channels {
  email: boolean;
  sms: boolean;
  whatsapp: boolean;
}

/**
 * The plain texts of a client's record, empty until somebody fills them in. One that is added here is stored, sent,
 * merged and in the form's values.
 */
export const CLIENT_TEXTS = ['occupation'] as const;
type ClientText = (typeof CLIENT_TEXTS)[number];
export type ClientTexts = Record<ClientText, string>;

export const eachClientText = <Value>(valueOf: (name: ClientText) => Value) =>
  Object.fromEntries(CLIENT_TEXTS.map((name) => [name, valueOf(name)])) as Record<ClientText, Value>;

/** The data sent to save a client. A change contains only what is different. */
export interface CustomerAttributes extends ClientTexts {
  firstName: string;
  lastName: string;
  email: string | null;
  /** The team has asked the client whether this address is theirs. */
  isEmailConfirmed?: true;
  isNumberConfirmed?: true;
  contactNumber: string | null;
  additionalContactNumber: string | null;
  birthday: { day: number; month: number; year: number | null } | null;
  gender: Gender | null;
  pronouns: Pronouns | null;
  languageCode: string | null;
  /** The id of an upload. */
  photoId?: string | null;
  referralSourceId: string | null;
  referredByCustomerId: string | null;
  /** Which of the program's referral rewards the two clients get; if missing, all of them. */
  refereeRewardTemplateId?: string | null;
  referrerRewardTemplateIds?: readonly string[];
  tagIds: readonly string[];
  addresses: readonly AddressDetails[];
  emergencyContacts: readonly EmergencyContactDetails[];
  notifications: Channels;
  marketingConsent: Channels;
}

/** The other client who has the same email, and the one who has the same number. */
export type DuplicatesCheck = Record<'email' | 'contactNumber', { id: string; name: string } | null>;

export const LARGEST_CLIENT_FILE = 10 * 2 ** 20;

export type ClientSortKey = 'created-at' | 'first-name' | 'last-name' | 'gender';

/** The only default source that the team can choose. */
export const WALK_IN_SOURCE_NAME = 'Walk-In';

export const PREDEFINED_SEGMENT_TYPES = [
  'NEW_CLIENTS',
  'RECENT_CLIENTS',
  'FIRST_VISIT_CLIENTS',
  'LOYAL_CLIENTS',
  'LAPSED_CLIENTS',
  'HIGH_SPENDERS',
  'BIRTHDAY_CLIENTS',
] as const;
export type PredefinedSegmentType = (typeof PREDEFINED_SEGMENT_TYPES)[number];

export const SEGMENT_NAME_MAX_LENGTH = 200;
export const SEGMENT_BADGE_NAME_MAX_LENGTH = 20;
/** The highest number of days or months. */
export const SEGMENT_PERIOD_MAX = 999;

export type PeriodUnit = 'DAYS' | 'MONTHS';

/** For comparing periods in different units: twelve months equal 365 days. */
export const periodLength = (value: number, unit: PeriodUnit) => value * (unit === 'MONTHS' ? 365 : 12);

/** The settings of predefined segments. Each type uses only its own. */
export interface SegmentSettings {
  periodValue: number;
  periodUnit: PeriodUnit;
  scheduledDateMode: 'IS_IN_THE_FUTURE' | 'IS_IN_THE_NEXT';
  minSalesCount: number;
  noReturnPeriodValue: number;
  noReturnPeriodUnit: PeriodUnit;
  minSpentAmount: number;
  itemFilterType: 'ANY' | 'SELECTED_SERVICES' | 'SELECTED_PRODUCTS' | 'SELECTED_MEMBERSHIPS' | 'GIFT_CARDS';
  allItemsSelected: boolean;
  selectedItemIds: string[];
  excludedItemIds: string[];
}

const USUAL_SETTINGS: SegmentSettings = {
  periodValue: 30,
  periodUnit: 'DAYS',
  scheduledDateMode: 'IS_IN_THE_FUTURE',
  minSalesCount: 2,
  noReturnPeriodValue: 2,
  noReturnPeriodUnit: 'MONTHS',
  minSpentAmount: 500,
  itemFilterType: 'ANY',
  allItemsSelected: true,
  selectedItemIds: [],
  excludedItemIds: [],
};

export const DEFAULT_SEGMENT_SETTINGS: Record<PredefinedSegmentType, SegmentSettings> = {
  BIRTHDAY_CLIENTS: { ...USUAL_SETTINGS, periodValue: 1 },
  FIRST_VISIT_CLIENTS: USUAL_SETTINGS,
  HIGH_SPENDERS: { ...USUAL_SETTINGS, periodValue: 12, periodUnit: 'MONTHS' },
  LAPSED_CLIENTS: { ...USUAL_SETTINGS, minSalesCount: 3, periodValue: 12, periodUnit: 'MONTHS' },
  LOYAL_CLIENTS: { ...USUAL_SETTINGS, periodValue: 5, periodUnit: 'MONTHS' },
  NEW_CLIENTS: USUAL_SETTINGS,
  RECENT_CLIENTS: USUAL_SETTINGS,
};

export const TAG_NAME_MAX_LENGTH = 15;
export const TAGS_PER_CLIENT_MAX = 10;

export const CLIENT_LIST_REPORT = 'customer-list';

export const REVIEW_REPLY_DISPLAY_AS = { EMPLOYEE: 'employee', BUSINESS: 'business' } as const;
export const REVIEW_REPLY_VISIBLE_FOR = { MARKETPLACE: 'marketplace', CUSTOMER: 'customer' } as const;
export const REVIEW_REPLY_MAX_LENGTH = 1000;
export const REVIEW_STATUS = { REPLIED: 'replied', NOT_REPLIED: 'not_replied' } as const;

export const PATCH_TEST_STATUS = { PENDING: 'PENDING', PASSED: 'PASSED', FAILED: 'FAILED' } as const;
export type PatchTestStatus = ValueOf<typeof PATCH_TEST_STATUS>;

/** Who says that a test was done: the team, or the client while booking online. */
export const PATCH_TEST_ORIGIN = { TEAM: 'TEAM', CLIENT: 'CLIENT' } as const;
export type PatchTestOrigin = ValueOf<typeof PATCH_TEST_ORIGIN>;

export const NOTE_ATTACHMENT_RULES = {
  acceptedTypes: [
    'image/jpeg',
    'image/jpg',
    'image/png',
    'application/pdf',
    'text/csv',
    'application/vnd.ms-excel',
    'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  ],
  /** These files are refused whatever type the browser reports. */
  refusedExtensions: ['jfif', 'tiff', 'tif', 'gif', 'bmp', 'ico', 'cur', 'xbm'],
  imageTypes: ['image/jpeg', 'image/jpg', 'image/png'],
  fileKinds: {
    'application/pdf': 'pdf',
    'text/csv': 'csv',
    'application/vnd.ms-excel': 'xls',
    'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet': 'xlsx',
  } as Partial<Record<string, string>>,
  maxFiles: 10,
  maxBytes: LARGEST_CLIENT_FILE,
};

export const isAcceptedAttachment = ({ name, type }: { name: string; type: string }) =>
  NOTE_ATTACHMENT_RULES.acceptedTypes.includes(type) &&
  !NOTE_ATTACHMENT_RULES.refusedExtensions.includes(name.split('.').at(-1)!.toLowerCase());

export const CLIENT_ACTIVITY_TOPICS = [
  'appointments',
  'sales',
  'notes',
  'forms',
  'reviews',
  'rewards',
] as const;
export type ClientActivityTopic = (typeof CLIENT_ACTIVITY_TOPICS)[number];

export type ClientActivityEvent =
  | `appointment_${'booked' | 'completed' | 'cancelled' | 'no_show'}`
  | `sale_${'made' | 'refunded' | 'voided'}`
  | `form_${'sent' | 'completed'}`
  | `reward_${'granted' | 'used'}`
  | 'note_added'
  | 'review_left';

export const LOYALTY_POINTS_ADJUSTMENT_MAX = 1_000_000;

export const LOYALTY_STATUS = { ACTIVE: 'ACTIVE', INACTIVE: 'INACTIVE', ACTIVATING: 'ACTIVATING' } as const;
export type LoyaltyStatus = ValueOf<typeof LOYALTY_STATUS>;

/** The rules by which clients earn points, as the server types them. */
export const POINTS_CAMPAIGN_TYPENAME = {
  MAKE_PURCHASE: 'Loyalty_PointsCampaignMakePurchase',
  LEAVE_REVIEW: 'Loyalty_PointsCampaignLeaveReview',
  BOOK_ONLINE: 'Loyalty_PointsCampaignBookOnline',
  APPOINTMENT_MILESTONE: 'Loyalty_PointsCampaignAppointmentMilestone',
} as const;
export type PointsCampaignKind = keyof typeof POINTS_CAMPAIGN_TYPENAME;

/** The notification that explains referrals to a business with a new program. */
export const REFERRALS_TOUR = 'loyalty_referrals_onboarding_tooltips';

export const EARN_LIMIT_PERIOD = ['ONE_DAY', 'SEVEN_DAYS', 'THIRTY_DAYS', 'LIFETIME'] as const;
export type EarnLimitPeriod = (typeof EARN_LIMIT_PERIOD)[number];
/** How often a rule may give points in its period. */
export const EARN_LIMIT_MAX = 10;

export const POINTS_EXPIRY_PERIOD = ['SIX_MONTHS', 'TWELVE_MONTHS', 'TWENTY_FOUR_MONTHS', 'NEVER'] as const;
export type PointsExpiryPeriod = (typeof POINTS_EXPIRY_PERIOD)[number];
export const DEFAULT_POINTS_EXPIRY_PERIOD: PointsExpiryPeriod = 'TWELVE_MONTHS';

export const TIER_VALIDITY_PERIOD = ['LIFETIME', 'TWELVE_MONTHS'] as const;
export type TierValidityPeriod = (typeof TIER_VALIDITY_PERIOD)[number];

export const TIER_COLOURS = [
  ...(['AMETHYST', 'BRONZE', 'DIAMOND', 'EMERALD', 'GOLD'] as const),
  ...(['SILVER', 'RHODONITE', 'RUBY', 'SAPPHIRE'] as const),
] as const;
export type TierColour = (typeof TIER_COLOURS)[number];

export const LOYALTY_THEME_IDS = [
  ...(['BLUE_RICH', 'BLUE_DEEP', 'PURPLE_RICH', 'PURPLE_DEEP', 'PINK_RICH', 'PINK_DEEP'] as const),
  ...(['ORANGE_RICH', 'ORANGE_DEEP', 'GREEN_RICH', 'GREEN_DEEP', 'NEUTRAL_RICH', 'NEUTRAL_DEEP'] as const),
] as const;
export type LoyaltyThemeId = (typeof LOYALTY_THEME_IDS)[number];

export const REWARD_TYPE = {
  PERCENTAGE_DISCOUNT: 'PERCENTAGE_DISCOUNT',
  AMOUNT_DISCOUNT: 'AMOUNT_DISCOUNT',
  FREE_SERVICE: 'FREE_SERVICE',
  FREE_PRODUCT: 'FREE_PRODUCT',
  FREE_MEMBERSHIP: 'FREE_MEMBERSHIP',
  FREE_GIFT_CARD: 'FREE_GIFT_CARD',
  LOYALTY_POINTS: 'LOYALTY_POINTS',
} as const;
export type RewardType = ValueOf<typeof REWARD_TYPE>;

/** The rules that a business can set up, in the order in which they are offered. */
export const SUPPORTED_REWARD_TYPES = [
  REWARD_TYPE.AMOUNT_DISCOUNT,
  REWARD_TYPE.PERCENTAGE_DISCOUNT,
  REWARD_TYPE.FREE_PRODUCT,
  REWARD_TYPE.FREE_SERVICE,
] as const;
export type SupportedRewardType = (typeof SUPPORTED_REWARD_TYPES)[number];
export const isSupportedRewardType = (type: string): type is SupportedRewardType =>
  (SUPPORTED_REWARD_TYPES as readonly string[]).includes(type);

export const REWARD_USAGE_LIMIT = {
  NO_LIMIT: 'NO_LIMIT',
  SINGLE_USAGE: 'SINGLE_USAGE',
  QUANTITY_LIMIT: 'QUANTITY_LIMIT',
} as const;
export type RewardUsageLimit = ValueOf<typeof REWARD_USAGE_LIMIT>;
export const REWARD_USES_MAX = 999;

/** The part of the program that a reward belongs to. */
export const REWARD_ORIGIN = {
  MANUAL: 'MANUAL',
  TIERS: 'TIERS',
  POINTS_STORE: 'POINTS_STORE',
  REFERRALS: 'REFERRALS',
  PACKAGES: 'PACKAGES',
  PROVISIONAL: 'PROVISIONAL',
} as const;
export type RewardOrigin = ValueOf<typeof REWARD_ORIGIN>;

/** The highest price of a reward in points. */
export const REWARD_POINTS_MAX = 1_000_000;

export const REWARD_EXPIRY_UNIT = { DAYS: 'DAYS', MONTHS: 'MONTHS' } as const;
export type RewardExpiryUnit = ValueOf<typeof REWARD_EXPIRY_UNIT>;

/** Items of one kind: the listed ones, or with `all` everything except them. */
export interface LoyaltySelection {
  all: boolean;
  ids: readonly string[];
}

export const MERGE_STATUS = { DONE: 'done', RUNNING: 'running', ERROR: 'error' } as const;
export type MergeStatus = ValueOf<typeof MERGE_STATUS>;

/** The client that a merge would create. */
export interface MergeOutcome {
  name: string;
  email: string | null;
  contactNumbers: readonly string[];
  tags: readonly string[];
  blocked: boolean;
  /** The names, emails and numbers that would be lost. */
  dropped: readonly string[];
  /** The totals of all merged clients. */
  counts: Record<'appointments' | 'sales' | 'reviews', number>;
}

export const IMPORT_FIELDS = [
  'first_name',
  'last_name',
  'email',
  'mobile_number',
  'gender',
  'birthday',
  'client_notes',
  'tags',
] as const;
export type ImportField = (typeof IMPORT_FIELDS)[number];

export const IMPORTED_SOURCE_NAME = 'Imported';
export const ONLINE_SOURCE_NAME = 'Online booking';

/** What somebody can correct in the file. */
export type ImportMistake =
  | 'no-first-name'
  | 'long-name'
  | 'email'
  | 'mobile-number'
  | 'gender'
  | 'birthday'
  | 'tags'
  /** The service ended in the middle. This row and those after it are missing. */
  | 'interrupted';

export type ImportRefusal = ImportMistake | 'already-there';

export interface ImportProgress {
  isDone: boolean;
  rowCount: number;
  importedCount: number;
  /** Clients who were there already, and got details that they lacked. */
  completedCount: number;
  /** Clients who may get marketing since this import. */
  agreedCount: number;
  /** Those of them who are new. */
  agreedNewCount: number;
  /** How the clients of the list have agreed to be reached. */
  agreedChannels: Channels;
  refusedCount: number;
  /** Available once the import has finished. */
  refusedRows: readonly { number: number; name: string; reason: ImportRefusal }[];
  /** These clients were imported without the values that couldn't be read. Available once the import has finished. */
  incompleteRows: readonly { number: number; name: string; reasons: readonly ImportMistake[] }[];
}

/** The sources of clients that the application sets itself. */
export const CLIENT_SOURCE = {
  WALK_IN: 'Walk-In',
  IMPORTED: 'Imported',
  BOOK_NOW_LINK: 'Book Now Link',
  QUORVEL_MARKETPLACE: 'Quorvel Marketplace',
  REFERRAL_LINK: 'Referral Link',
} as const;

/** A client's name and contact details. Fields that the person may not see are empty. */
export interface CustomerPersonalData {
  /** First and last name. */
  name: string;
  firstName: string;
  lastName: string;
  email: string | null;
  contactNumber: string | null;
  /** Some details are hidden. Instead of a hidden email or number there is a hint, which is only for display. */
  isObfuscated: boolean;
  obfuscatedEmail: string | null;
  obfuscatedContactNumber: string | null;
  avatarUrl: string | null;
  blocked: boolean;
  isMarketplaceConnected: boolean;
  createdAt: string;
  deletedAt: string | null;
}

declare module '#src/core/wire.ts' {
  interface WireTables {
    clients:
      | 'allergies'
      | 'clientFiles'
      | 'clientSegments'
      | 'clientSources'
      | 'clientTags'
      | 'clients'
      | 'formDefinitions'
      | 'loyaltySettings'
      | 'patchTests'
      | 'pointsEntries'
      | 'reviewReplies'
      | 'reviews'
      | 'rewards'
      | 'tierAssignments';
  }

  interface WireRecords {
    customers: CustomerPersonalData &
      ClientTexts & {
        /** For fields that begin with it: missing if somebody else may have typed the email address online. */
        confirmedEmail: string | null;
        additionalContactNumber: string | null;
        birthdayDay: number | null;
        /** 1 to 12. */
        birthdayMonth: number | null;
        birthdayYear: number | null;
        gender: Gender | null;
        pronouns: Pronouns | null;
        languageCode: string | null;
        /** The client's own choice, made online, takes priority over the business's. */
        customerSelectedLanguageCode: string | null;
        tagIds: readonly string[];
        notifications: Channels;
        marketingConsent: Channels;
        blockNote: string;
        updatedAt: string;
        labels: readonly CustomerLabel[];
      };
    'customer-addresses': AddressDetails;
    'customer-emergency-contacts': EmergencyContactDetails;
    /** The details that clients keep in their online account. */
    'customer-marketplace-profiles': Pick<
      CustomerPersonalData,
      'firstName' | 'lastName' | 'email' | 'contactNumber'
    > & {
      authId: string;
    };
    /** A row of the list or of the picker. */
    'customer-search-results': CustomerPersonalData & {
      tags: readonly { id: string; name: string }[];
      averageRating: number | null;
      /** Null if the person may not know. */
      totalSales: string | null;
    };
    /** How clients found the business. */
    'referral-sources': { name: string; isDefault: boolean; isActive: boolean; sortingId: number };
    /** Whether a client's online account takes messages. The id is the account's `authId`. */
    'customer-available-channels': { sms: boolean; whatsapp: boolean };
    'customer-merge-groups': object;
    'customer-imports': ImportProgress;

    /** Totals of a client's visits and sales. */
    'customer-statistics': {
      totalSales: string;
      appointmentsCount: number;
      completedCount: number;
      cancelledCount: number;
      noShowCount: number;
    };
    /** A sale of a client, or a draft that may become one. */
    'customer-sales': {
      /** Only a draft has this; its id is then that of the order. */
      orderStatus: string | null;
      /** A draft has it while the client owes something for it. */
      paymentStatus: string | null;
      receiptNumber: string | null;
      createdAt: string;
      itemNames: readonly string[];
      total: string;
      /** Whether the person who asks may open it. */
      canBeOpened: boolean;
    };
    'customer-activities': {
      topic: ClientActivityTopic;
      event: ClientActivityEvent;
      at: string;
      /** The person who did it, if known. */
      employeeId: string | null;
      /** What it was about, such as services, items, the name of a form or the text of a note. */
      subject: string;
      amount?: string;
      /** Both are set only if the person may open it. */
      bookingId?: string;
      saleId?: string;
    };
    'customer-marketing-consent-logs': Channels & { employeeId: string | null; createdAt: string };

    /** A client's review of a visit. */
    'appointment-reviews-search': {
      /** 1 to 5. */
      rating: number;
      text: string;
      createdAt: string;
      status: ValueOf<typeof REVIEW_STATUS>;
      privateReplyAvailable: boolean;
      customerFirstName: string;
      customerLastName: string;
      /** The services of the visit, and who provided them. */
      serviceName?: string;
      employeeName?: string;
    };
    /** The business's answer. */
    'appointment-review-reply': {
      text: string;
      displayAs: ValueOf<typeof REVIEW_REPLY_DISPLAY_AS>;
      visibleFor: ValueOf<typeof REVIEW_REPLY_VISIBLE_FOR>;
      /** The author, and the location that they answered for. */
      employee?: { id: string; name: string };
      location: { id: string; name: string };
      createdAt: string;
      updatedAt: string | null;
    };
  }

  interface WireRelationships {
    customers: {
      referralSource: 'referral-sources' | null;
      referredByCustomer: 'customers' | null;
      marketplaceProfile: 'customer-marketplace-profiles' | null;
      /** The first address is the main one. The same goes for the emergency contacts. */
      addresses: 'customer-addresses'[];
      emergencyContacts: 'customer-emergency-contacts'[];
    };
    /** Records that seem to be the same person: the one to keep, and its duplicates. */
    'customer-merge-groups': { parentCustomer: 'customers'; customers: 'customers'[] };
    'appointment-reviews-search': {
      customer: 'customers';
      appointment: 'appointments';
      /** Null if the person may not open the visit. */
      booking: 'bookings' | null;
      location: 'locations';
    };
    'appointment-review-reply': { review: 'appointment-reviews-search' };
  }

  interface WireMeta {
    /**
     * `total` counts the reviews that match the filters. The ratings include all reviews of the location and team
     * member.
     */
    reviews: {
      total: number;
      totalRatings: number;
      averageRating: number | null;
      /** From one star to five. */
      ratingCounts: readonly number[];
    };
    duplicates: { duplicatesCheck: DuplicatesCheck };
    /** Whether some clients seem to be one person. */
    mergeable: { existenceCheck: boolean };
    mergeGroups: { hasMore: boolean };
    mergeOutcome: { outcome: MergeOutcome };
    /** The status of the latest smart merge; null if there has been none. */
    smartMerge: { status: MergeStatus | null };
  }
}

export type CustomerSale = WireRow<'customer-sales'>;
export type ClientActivity = WireRow<'customer-activities'>;
