import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import {
  CAMPAIGN_RESOURCE as TYPE,
  type CampaignAudience,
  type CampaignChannel,
  type CampaignLinkType,
  type CampaignStatus,
  type CampaignType,
  type NumberVerification,
  type OfferConfiguration,
  type VoucherConfiguration,
} from '#src/marketing/wire.ts';

/** One message to many clients. */
export interface BlastMarketingCampaign {
  id: string;
  /** Empty until somebody names it. */
  title: string;
  channel: CampaignChannel;
  /** The campaign goes out over both channels. */
  multichannelSupport: boolean;
  status: CampaignStatus;
  campaignType: CampaignType;
  audience: CampaignAudience | null;
  createdAt: string;
  createdBy: string;
  scheduledAt: string | null;
  /** When the review ended. It is the only time of a campaign that goes out at once. */
  approvedAt: string | null;
  completedAt: string | null;
  thumbnailUrlSmall: string | null;
  /** The template of a mail; null until somebody has chosen one. */
  emailPresetId: string | null;
  emailSubject: string;
  /** Whether clients whom no email reaches get a text message. */
  smsBoostConfiguration: { enabled: boolean };
  /** A text message's words. */
  smsBody: string;
  smsLinkType: CampaignLinkType;
  smsLink: string;
  /** The payment method: its brand, and the name of the card or account. */
  paymentMethod: { variant: string; label: string } | null;
  upselledFromCampaignId: string | null;
  /** Whether somebody has chosen who gets it. */
  hasAudience: boolean;
  /** The clients' segment that gets it. */
  segmentName: string | null;
  offerConfiguration: string | null;
  voucherConfiguration: string | null;
}
export const BlastMarketingCampaign = new ApiModel<BlastMarketingCampaign>({
  modelName: 'BlastMarketingCampaign',
  jsonApiType: TYPE.CAMPAIGN,
  fields: { offerConfiguration: relation(TYPE.OFFER), voucherConfiguration: relation(TYPE.VOUCHER) },
});

/** `isOpen`: it has been sent, and clients can still use it. */
const Offer = new ApiModel<OfferConfiguration & { id: string; isOpen: boolean }>({
  modelName: 'BlastMarketingOfferConfiguration',
  jsonApiType: TYPE.OFFER,
});
const Voucher = new ApiModel<VoucherConfiguration & { id: string }>({
  modelName: 'BlastMarketingVoucherConfiguration',
  jsonApiType: TYPE.VOUCHER,
});

interface Stats {
  id: string;
  sentTo: number;
  delivered: number;
  opened: number;
  clicked: number;
  appointmentsCount: number;
  /** How many of the recipients a text message would reach. */
  potentialReach: number;
}
const BlastMarketingCampaignStats = new ApiModel<Stats>({
  modelName: 'BlastMarketingCampaignStats',
  jsonApiType: TYPE.STATISTICS,
});

/** In pence or cents. Missing before the campaign has gone out. */
interface Revenue {
  id: string;
  sales: number;
  bookings: number;
}
const BlastMarketingCampaignRevenue = new ApiModel<Revenue>({
  modelName: 'BlastMarketingCampaignRevenue',
  jsonApiType: TYPE.REVENUE,
});

interface Settings {
  id: string;
  smsActivated: boolean;
  smsEnabled: boolean;
  smsOptOutMessageForced: boolean;
  /** Whether a service can write texts for the business. */
  hasAiWriting: boolean;
  numberVerification: NumberVerification;
}
const BlastMarketingSettings = new ApiModel<Settings>({
  modelName: 'BlastMarketingSettings',
  jsonApiType: TYPE.SETTINGS,
});

interface Allowance {
  id: string;
  emailCount: number;
  validUntil: string;
}
const BlastMarketingCampaignAllowance = new ApiModel<Allowance>({
  modelName: 'BlastMarketingCampaignAllowance',
  jsonApiType: TYPE.ALLOWANCE,
});

orm.register(
  BlastMarketingCampaign,
  Offer,
  Voucher,
  BlastMarketingCampaignStats,
  BlastMarketingCampaignRevenue,
  BlastMarketingSettings,
  BlastMarketingCampaignAllowance,
);

export const campaignSelectors = wrapSelectors({
  getBlastMarketingCampaignOrUndefined: (session, campaignId: string) =>
    session.get(BlastMarketingCampaign, campaignId),
  getBlastMarketingCampaignStatsOrUndefined: (session, campaignId: string) =>
    session.get(BlastMarketingCampaignStats, `${TYPE.STATISTICS}-${campaignId}`),
  getBlastMarketingCampaignRevenueOrUndefined: (session, campaignId: string) =>
    session.get(BlastMarketingCampaignRevenue, `${TYPE.REVENUE}-${campaignId}`),
  getBlastCampaignOfferConfigurationOrUndefined: (session, campaignId: string) =>
    session.get(Offer, session.get(BlastMarketingCampaign, campaignId)?.offerConfiguration),
  getBlastCampaignVoucherConfigurationOrUndefined: (session, campaignId: string) =>
    session.get(Voucher, session.get(BlastMarketingCampaign, campaignId)?.voucherConfiguration),
  getBlastMarketingSettings: (session) => session.first(BlastMarketingSettings),
  isSmsChannelAvailable(session) {
    const settings = session.first(BlastMarketingSettings);
    return Boolean(settings?.smsActivated && settings.smsEnabled);
  },
  getBlastMarketingCampaignAllowance: (session) => session.first(BlastMarketingCampaignAllowance),
});
