import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import {
  CAMPAIGN_RESOURCE as TYPE,
  CAMPAIGN_TYPE,
  type CampaignChannel,
  type CampaignType,
  type OfferConfiguration,
  type RecipientStatus,
  type VoucherConfiguration,
} from '#src/marketing/wire.ts';

const PAGE = ['limit', 'offset', 'sortOrder', 'sortBy'] as const;

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          blastMarketingCampaign: {
            url: TYPE.CAMPAIGN,
            operations: [
              'read',
              'patch',
              'delete',
              [
                'list',
                {
                  actionName: 'readBlastCampaigns',
                  queryParams: [...PAGE, 'channel', 'statuses', 'schedulingSupport'],
                },
              ],
            ],
          },
          offerConfiguration: { url: `${TYPE.CAMPAIGN}/:id/offer-configuration`, operations: ['update'] },
          voucherConfiguration: { url: `${TYPE.CAMPAIGN}/:id/voucher-configuration`, operations: ['update'] },
          recipient: {
            url: `${TYPE.CAMPAIGN}/:id/recipients`,
            operations: [
              ['read', { actionName: 'readRecipientList', queryParams: [...PAGE, 'query', 'status'] }],
            ],
          },
          initializeRequest: { url: TYPE.INITIALIZE, operations: ['create'] },
          duplicateRequest: { url: TYPE.DUPLICATE, operations: ['create'] },
          cancelRequest: { url: TYPE.CANCEL, operations: ['create'] },
          blastMarketingSettings: { url: TYPE.SETTINGS, operations: ['single-read'] },
          campaignAllowance: { url: TYPE.ALLOWANCE, operations: ['single-read'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'blast-marketing-api',
  ),
);

export const { readBlastMarketingCampaign, readBlastMarketingSettings, readCampaignAllowance } = api;

const command = (type: string, attributes: object) => ({ data: { type, attributes } });

export interface CampaignListQuery {
  offset: number;
  limit: number;
  sortBy: string;
  sortOrder: string;
  channel: string;
  status: string;
}

interface ListAnswer {
  data: { id: string }[];
  meta: { campaignsCount: number; allCampaignsCount: number };
}

/** The campaigns themselves land in the tables. */
export async function readCampaignsPage({ status, channel, ...page }: CampaignListQuery) {
  const { body } = await api.readBlastCampaigns<ListAnswer>({
    ...page,
    channel: channel || undefined,
    statuses: status ? [status] : undefined,
    schedulingSupport: true,
  });
  return { ...body.meta, campaigns: body.data.map(({ id }) => id) };
}

export interface CampaignRecipient {
  id: string;
  /** Nobody once the client has been deleted. */
  customerId: string | null;
  name: string;
  contact: string;
  status: RecipientStatus | null;
  lastActivityAt: string | null;
  /** In pence or cents. */
  bookingsValue: number;
  salesValue: number;
}

interface RecipientsAnswer {
  data: { id: string; attributes: Omit<CampaignRecipient, 'id'> }[];
  meta: { recipientsCount: number };
}

export async function readRecipients({
  campaignId,
  ...page
}: {
  campaignId: string;
  [name: string]: unknown;
}) {
  const { body } = await api.readRecipientList<RecipientsAnswer>(campaignId, { ...page, updateStore: false });
  return {
    recipients: body.data.map(({ id, attributes }) => ({ id, ...attributes })),
    total: body.meta.recipientsCount,
  };
}

interface NewCampaign {
  channel: CampaignChannel;
  campaignType: CampaignType;
  multichannelSupport: boolean;
  creationSource?: string;
}

export const buildInitializeCampaignRequest = (campaign: NewCampaign & { idempotencyKey: string }) =>
  command(TYPE.INITIALIZE, campaign);

/** Gives the new draft's id. */
export async function initializeCampaign(campaign: NewCampaign, idempotencyKey: string) {
  const request = buildInitializeCampaignRequest({ ...campaign, idempotencyKey });
  const { body } = await api.createInitializeRequest<{ data: { id: string } }>(request);
  return body.data.id;
}

export const duplicateCampaign = (campaignId: string, idempotencyKey: string) =>
  api.createDuplicateRequest(command(TYPE.DUPLICATE, { campaignId, idempotencyKey }));

export const cancelCampaign = (campaignId: string) =>
  api.createCancelRequest(command(TYPE.CANCEL, { campaignId }));

export const deleteCampaign = (campaignId: string) => api.deleteBlastMarketingCampaign(campaignId);

// What a campaign is follows from the last of these that was saved.
export const saveAsQuickUpdate = (campaignId: string) =>
  api.patchBlastMarketingCampaign(
    campaignId,
    command(TYPE.CAMPAIGN, { campaignType: CAMPAIGN_TYPE.QUICK_UPDATE }),
  );
export const saveOffer = (campaignId: string, offer: OfferConfiguration) =>
  api.updateOfferConfiguration(campaignId, command(TYPE.OFFER, offer));
export const saveVouchers = (campaignId: string, voucher: VoucherConfiguration) =>
  api.updateVoucherConfiguration(campaignId, command(TYPE.VOUCHER, voucher));
