import { ENABLEMENT_STATUS } from '#src/core/vocabulary/enablementStatus.ts';
import type { TimeFormat } from '#src/core/dates/temporal.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';

/** The business that the application is showing: a single row, for the current workspace. */
export interface Provider {
  id: string;
  name: string;
  slug: string;
  countryCode: string;
  currencyCode: string;
  timeZone: string | null;
  timeFormat: TimeFormat | null;
  /** 0 is Sunday. */
  weekStart: number | null;
  /** The calendar's time step, unless the person has chosen their own. */
  timeSlotMinutes?: number;
  /** A value of QUORVEL_SETTING: how far the business takes cards through the platform. */
  quorvelSetting: number;
  quorvelPayStatus: string;
  /** A value of PAYMENTS_PROVIDER, or another one for the older card payments. */
  paymentsProvider?: string;
  pricesIncludeTax?: boolean;
  isQuorvelPaySetUp: boolean;
  isBillingStatusSetUp: boolean;
  canPartnersChargeCustomers: boolean;
  canQuorvelChargePartners: boolean;
  financeAccountId: string | null;
  genericFeatureAnnouncements: readonly string[] | null;
  /** The business's other profiles and websites. */
  website?: string | null;
  facebookPage?: string | null;
  instagramPage?: string | null;
  twitterPage?: string | null;
}

export const Provider = new ApiModel<Provider>({ modelName: 'Provider', jsonApiType: 'providers' });

/** The state of the older card payments. */
export const QUORVEL_PAY_STATUS = ENABLEMENT_STATUS;
