import { Table } from '#sandbox/world/Table.ts';
import { ofBusiness } from '#sandbox/world/keys.ts';
import type {
  CampaignAudience,
  CampaignChannel,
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
  /** When it goes out, or went out. */
  scheduledAt: string | null;
  audience: CampaignAudience | null;
  /** A text message's words. */
  smsBody: string;
  offer: OfferConfiguration | null;
  voucher: VoucherConfiguration | null;
  createdById: string;
  createdAt: string;
  /** From where in the application it was begun. */
  creationSource: string | null;
}

/** Their id begins with the campaign's. */
export interface CampaignRecipient {
  id: string;
  businessId: string;
  campaignId: string;
  clientId: string;
  /** How far the message gets with them, and so many minutes after it was sent. */
  reaction: 'sent' | 'delivered' | 'opened' | 'clicked';
  after: number;
}

export function createTables() {
  const campaigns = new Table<Campaign>('campaigns');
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
