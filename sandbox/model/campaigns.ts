import { Table } from '#sandbox/world/Table.ts';
import { ofBusiness } from '#sandbox/world/keys.ts';
import type {
  AudienceSelection,
  CampaignAudience,
  CampaignChannel,
  CampaignLinkType,
  CampaignType,
  OfferConfiguration,
  VoucherConfiguration,
} from '#src/marketing/wire.ts';

/** One message to many clients. Whether it has gone out follows from the clock. */
export interface Campaign {
  id: string;
  businessId: string;
  /** Empty until somebody names it. */
  title: string;
  channel: CampaignChannel;
  multichannelSupport: boolean;
  campaignType: CampaignType;
  state: 'draft' | 'awaiting-approval' | 'submitted';
  /** When it goes out, or went out. For a draft that shall go out at once there is none. */
  scheduledAt: string | null;
  /** When the review ends that follows the payment. */
  approvedAt: string | null;
  /** So that a second alarm for the same moment sends nothing. */
  isSent?: boolean;
  audience: CampaignAudience | null;
  /** One of the clients' segments. */
  segmentId: string | null;
  /** Single clients, in place of a segment. */
  selection: AudienceSelection | null;
  /** Whether a mail is also sent as a text message. */
  smsBoostEnabled: boolean;
  /** A text message's words. */
  smsBody: string;
  smsLinkType: CampaignLinkType;
  /** The address or the campaign to which it leads; empty for the online booking. */
  smsLink: string;
  offer: OfferConfiguration | null;
  /** In the link of a special offer, once it has gone out. */
  offerKey?: string;
  /** When somebody has ended its offer. */
  offerEndedAt?: string;
  voucher: VoucherConfiguration | null;
  createdById: string;
  createdAt: string;
  /** From where in the application it was begun. */
  creationSource: string | null;
  /** The campaign on which this one follows. */
  upselledFromCampaignId: string | null;
}

export interface CampaignRecipient {
  /** It is also the secret in the addresses of the recipient's message. */
  id: string;
  businessId: string;
  campaignId: string;
  clientId: string;
  /** Only set if it differs from the campaign's. */
  channel?: CampaignChannel;
  /** What the client does with the message, and how many minutes after it was sent. */
  reaction: 'sent' | 'delivered' | 'opened' | 'clicked';
  after: number;
}

export function createTables() {
  const campaigns = new Table<Campaign>('campaigns', { smsBoostEnabled: false });
  const campaignRecipients = new Table<CampaignRecipient>('campaignRecipients');
  return {
    campaigns,
    campaignsOf: campaigns.by(ofBusiness),
    campaignList: campaigns.list({
      group: ofBusiness,
      orders: {
        'created-at': ({ createdAt }) => Date.parse(createdAt),
        title: ({ title, campaignType }) => title || campaignType,
      },
    }),
    campaignRecipients,
    recipientsOfCampaign: campaignRecipients.by(({ campaignId }) => campaignId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
