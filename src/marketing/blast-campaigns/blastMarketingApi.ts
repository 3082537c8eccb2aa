/*
 * Carries the requests about blast campaigns to the server and unpacks the answers. The functions
 * wrap their attributes with `command`, call an action of `api` and return what callers need.
 * Campaign reads fill the shared store, while calls with `updateStore: false` hand their answer to
 * the caller alone. A draft starts in one of the `initialize` functions, takes its content,
 * audience and schedule from the `save` functions, and ends in `payCampaign`. The `deleted` set
 * ties `deleteCampaign` to `readBlastMarketingCampaign`.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import {
  CAMPAIGN_RESOURCE as TYPE,
  CAMPAIGN_TYPE,
  type AudienceSelection,
  type CampaignChannel,
  type CampaignTemplateId,
  type CampaignType,
  type EmailTemplateParams,
  type OfferConfiguration,
  type RecipientStatus,
  type VoucherConfiguration,
} from '#src/marketing/wire.ts';
import { isNotSegmentQueryTimeout, retryWithDelay } from '#src/marketing/shared/retryWithDelay.ts';
import type { SmsValidation } from '#src/marketing/text-campaign/smsMessage.ts';
import { paramNames } from '#src/core/rest/paramNames.ts';
import type { BlastMarketingCampaign } from './campaignModels.ts';

/** Decimal amounts in the business's currency. */
export interface CampaignCosts {
  subtotal: string;
  taxName: string | null;
  taxRate: number | null;
  taxValue: string;
  /**
   * Stays a string, the form in which `payCampaign` and `sendAgain` take it. A trip through a
   * number would turn "12.50" into "12.5".
   */
  total: string;
  recipients: number;
  emailRecipients: number;
  smsRecipients: number;
  /** Clients who can be reached only by text message. */
  onlySmsClients: number;
  /** Free emails that this campaign uses, what they would cost, and how many are left afterwards. */
  allowanceUsed: number;
  allowanceSubtotal: string;
  allowanceRemaining: number;
}

interface CampaignListQuery {
  offset: number;
  limit: number;
  sortBy: string;
  sortOrder: string;
  channel: string;
  /**
   * Not sent under this name: `readCampaignsPage` turns it into `statuses` with one entry.
   */
  status?: string;
  /** Instead of a single status. */
  statuses?: readonly string[];
}

interface RecipientsQuery extends Pick<CampaignListQuery, 'offset' | 'limit' | 'sortBy' | 'sortOrder'> {
  query: string;
  status: string;
  /**
   * Narrows the answer to certain recipients, in addition to the search and the status.
   */
  ids: readonly string[];
}

/**
 * Action names come from the operation and the key, as in `createFollowUp`, unless `actionName`
 * sets another. The placeholder in a URL decides how an action is called: `:id` is filled by the
 * first argument, `:campaignId` by the options after the body. Renaming a placeholder therefore
 * means changing its callers too.
 */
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
                  queryParams: paramNames<Omit<CampaignListQuery, 'status'> & { schedulingSupport: true }>({
                    limit: true,
                    offset: true,
                    sortOrder: true,
                    sortBy: true,
                    channel: true,
                    statuses: true,
                    schedulingSupport: true,
                  }),
                },
              ],
            ],
          },
          blastMarketingCampaignSmsBoost: { url: `${TYPE.CAMPAIGN}/:id/sms-boost`, operations: ['update'] },
          offerConfiguration: { url: `${TYPE.CAMPAIGN}/:id/offer-configuration`, operations: ['update'] },
          voucherConfiguration: { url: `${TYPE.CAMPAIGN}/:id/voucher-configuration`, operations: ['update'] },
          recipient: {
            url: `${TYPE.CAMPAIGN}/:id/recipients`,
            operations: [
              [
                'read',
                {
                  actionName: 'readRecipientList',
                  queryParams: paramNames<RecipientsQuery>({
                    limit: true,
                    offset: true,
                    sortOrder: true,
                    sortBy: true,
                    query: true,
                    status: true,
                    ids: true,
                  }),
                },
              ],
            ],
          },
          audience: { url: `${TYPE.CAMPAIGN}/:id/audience`, operations: ['read', 'update'] },
          estimatedAudience: {
            url: `${TYPE.CAMPAIGN}/:campaignId/estimated-audience`,
            operations: ['create'],
          },
          campaignCosts: { url: `${TYPE.CAMPAIGN}/:id/costs`, operations: ['read'] },
          finalization: { url: `${TYPE.CAMPAIGN}/:campaignId/finalization`, operations: ['create'] },
          retargeting: { url: `${TYPE.CAMPAIGN}/:campaignId/retargeting`, operations: ['create'] },
          retargetingFinalization: {
            url: `${TYPE.CAMPAIGN}/:campaignId/retargeting-finalization`,
            operations: ['create'],
          },
          smsBodyCheck: { url: TYPE.VALIDATE_SMS, operations: ['create'] },
          initializeRequest: { url: TYPE.INITIALIZE, operations: ['create'] },
          initializeForClients: { url: TYPE.INITIALIZE_FOR_AUDIENCE, operations: ['create'] },
          followUp: { url: `${TYPE.CAMPAIGN}/:campaignId/follow-ups`, operations: ['create'] },
          duplicateRequest: { url: TYPE.DUPLICATE, operations: ['create'] },
          cancelRequest: { url: TYPE.CANCEL, operations: ['create'] },
          endOfferRequest: { url: TYPE.END_OFFER, operations: ['create'] },
          blastMarketingSettings: { url: TYPE.SETTINGS, operations: ['single-read'] },
          campaignAllowance: { url: TYPE.ALLOWANCE, operations: ['single-read'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'blast-marketing-api',
  ),
);

export const { readBlastMarketingSettings, readCampaignAllowance } = api;

/** Deleted in this window, or about to be: an open wizard follows every change, and would ask for them once more. */
const deleted = new Set<string>();

/**
 * Takes the place of the plain action, which is not exported, so that readers elsewhere pass the
 * check for deleted campaigns. Being async, it reports `GONE` as a rejected promise, like a failed
 * request.
 */
export const readBlastMarketingCampaign: typeof api.readBlastMarketingCampaign = async (id, ...rest) => {
  // The set compares strictly and holds strings, so a numeric id has to be converted first.
  if (deleted.has(String(id))) throw GONE;
  return await api.readBlastMarketingCampaign(id, ...rest);
};

/**
 * The JSON:API envelope of a request. Cancelling campaign "7" sends `{ data: { type, attributes: {
 * campaignId: "7" } } }`; the id is an attribute there, not part of the URL.
 */
const command = (type: string, attributes: object) => ({ data: { type, attributes } });

interface ListAnswer {
  data: { id: string }[];
  /**
   * `campaignsCount` follows the filters and gives the number of pages; `allCampaignsCount`
   * ignores them and tells whether there is any campaign at all.
   */
  meta: { campaignsCount: number; allCampaignsCount: number };
}

/** The campaigns themselves land in the tables. */
export async function readCampaignsPage({
  status,
  statuses = status ? [status] : undefined,
  channel,
  ...page
}: CampaignListQuery) {
  // A single status "x" arrives here as `statuses: ["x"]`. The default applies only when
  // `statuses` is undefined, so a list given by the caller wins over `status`. Falsy filters
  // become undefined and so do not filter.
  const { body } = await api.readBlastCampaigns<ListAnswer>({
    ...page,
    channel: channel || undefined,
    statuses,
    schedulingSupport: true,
  });
  // Only ids, in the server's order. Components look the campaign up in the store by its id, so
  // they also see later changes to it.
  return { ...body.meta, campaigns: body.data.map(({ id }) => id) };
}

export interface CampaignRecipient {
  /**
   * The recipient's own id, which is there even when `customerId` is null.
   */
  id: string;
  /** Null once the client has been deleted. */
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

/**
 * `campaignId` goes into the URL and the rest into the query. Everything but the campaign is
 * optional.
 */
export async function readRecipients({
  campaignId,
  ...page
}: Partial<RecipientsQuery> & { campaignId: string }) {
  // The recipients stay out of the store, so the returned page is the only copy that the caller
  // gets.
  const { body } = await api.readRecipientList<RecipientsAnswer>(campaignId, { ...page, updateStore: false });
  // Lifts the attributes beside the id, so callers see flat recipients and not the JSON:API shape.
  return {
    recipients: body.data.map(({ id, attributes }) => ({ id, ...attributes })),
    total: body.meta.recipientsCount,
  };
}

export interface NewCampaign {
  channel: CampaignChannel;
  campaignType: CampaignType;
  multichannelSupport: boolean;
  creationSource?: string;
  upselledFromCampaignId?: string;
  segmentId?: string;
  /** The template with which the email starts. */
  emailTemplatePresetKey?: CampaignTemplateId;
  emailTemplateParams?: EmailTemplateParams;
}

/** Those who got an earlier campaign, or some of them. */
export interface CampaignForSelectedAudience extends AudienceSelection {
  channel: CampaignChannel;
  campaignType: CampaignType;
  /** With the same text and the same offer. */
  shouldDuplicate: boolean;
  /** The search and the filters that selected its recipients. */
  query: string;
  status: string;
}

/**
 * The key travels among the attributes, not in a header.
 */
export const buildInitializeCampaignRequest = (campaign: NewCampaign & { idempotencyKey: string }) =>
  command(TYPE.INITIALIZE, campaign);

/** Returns the new draft's id. */
export async function initializeCampaign(campaign: NewCampaign, idempotencyKey: string) {
  // The caller supplies the key: a repeated attempt should carry the same one, so that the server
  // can recognise it, and a new draft needs a new one.
  const request = buildInitializeCampaignRequest({ ...campaign, idempotencyKey });
  const { body } = await api.createInitializeRequest<{ data: { id: string } }>(request);
  return body.data.id;
}

export const buildInitializeCampaignWithSelectedAudienceRequest = (
  campaign: CampaignForSelectedAudience & { idempotencyKey: string },
) => command(TYPE.INITIALIZE_FOR_AUDIENCE, campaign);

/**
 * Starts a draft from the recipients of an earlier campaign and returns the draft's id.
 */
export async function initializeFollowUp(
  earlierCampaignId: string,
  campaign: CampaignForSelectedAudience,
  idempotencyKey: string,
) {
  const request = buildInitializeCampaignWithSelectedAudienceRequest({ ...campaign, idempotencyKey });
  // The earlier campaign is named only in the URL. The body has the same type as in
  // `initializeForClients`, which goes to another endpoint because it has no earlier campaign.
  const { body } = await api.createFollowUp<{ data: { id: string } }>(request, {
    campaignId: earlierCampaignId,
  });
  return body.data.id;
}

/** For clients whom somebody has chosen in their list. */
export async function initializeForClients(
  campaign: NewCampaign & AudienceSelection,
  idempotencyKey: string,
) {
  const request = command(TYPE.INITIALIZE_FOR_AUDIENCE, { ...campaign, idempotencyKey });
  const { body } = await api.createInitializeForClients<{ data: { id: string } }>(request);
  return body.data.id;
}

export const duplicateCampaign = (campaignId: string, idempotencyKey: string) =>
  api.createDuplicateRequest(command(TYPE.DUPLICATE, { campaignId, idempotencyKey }));

export const cancelCampaign = (campaignId: string) =>
  api.createCancelRequest(command(TYPE.CANCEL, { campaignId }));

export const endOffer = (campaignId: string) =>
  api.createEndOfferRequest(command(TYPE.END_OFFER, { campaignId }));

/**
 * Marks the campaign before the request leaves, so that a read started while the deletion is under
 * way is refused too. After a success the mark stays as long as this module is loaded.
 */
export async function deleteCampaign(campaignId: string) {
  deleted.add(campaignId);
  try {
    // The `await` matters: without it a rejected request would leave the `try` unseen, and the
    // mark would stay on a campaign that still exists.
    return await api.deleteBlastMarketingCampaign(campaignId);
  } catch (error) {
    // The campaign is still there, so it must be readable again. The error goes on to the caller.
    deleted.delete(campaignId);
    throw error;
  }
}

// The last of these to be saved decides which kind of campaign it is.
export const saveAsQuickUpdate = (campaignId: string) =>
  api.patchBlastMarketingCampaign(
    campaignId,
    command(TYPE.CAMPAIGN, { campaignType: CAMPAIGN_TYPE.QUICK_UPDATE }),
  );
/**
 * Addressed by the campaign's id, not by the id of the configuration; the same holds for vouchers.
 */
export const saveOffer = (campaignId: string, offer: OfferConfiguration) =>
  api.updateOfferConfiguration(campaignId, command(TYPE.OFFER, offer));
export const saveVouchers = (campaignId: string, voucher: VoucherConfiguration) =>
  api.updateVoucherConfiguration(campaignId, command(TYPE.VOUCHER, voucher));

export const saveMessage = (
  campaignId: string,
  message: Pick<BlastMarketingCampaign, 'title' | 'smsBody' | 'smsLinkType' | 'smsLink'>,
) => api.patchBlastMarketingCampaign(campaignId, command(TYPE.CAMPAIGN, message));

/**
 * Picks the title out and wraps it anew, so other fields of a larger object passed in are not
 * saved with it.
 */
export const patchCampaignTitle = (campaignId: string, { title }: { title: string }) =>
  api.patchBlastMarketingCampaign(campaignId, command(TYPE.CAMPAIGN, { title }));

export interface SmsBoost {
  smsBoostEnabled: boolean;
  /**
   * Becomes `body` in the request, and only while the boost is enabled. Otherwise `body` is
   * undefined, which JSON leaves out.
   */
  smsContent: string;
}

/** The text message beside an email. It keeps its text when it is switched off. */
export const saveSmsBoost = (campaignId: string, { smsBoostEnabled: enabled, smsContent }: SmsBoost) =>
  api.updateBlastMarketingCampaignSmsBoost(
    campaignId,
    command(TYPE.SMS_BOOST, { enabled, body: enabled ? smsContent : undefined }),
  );

/** Without a moment it goes out at once. */
export const saveSchedule = (campaignId: string, scheduledAt: string | null) =>
  api.patchBlastMarketingCampaign(campaignId, command(TYPE.CAMPAIGN, { scheduledAt }));

export const buildValidateSmsBodyRequest = (attributes: { body: string; link: string }) =>
  command(TYPE.VALIDATE_SMS, attributes);

/**
 * Lets the server measure the text together with its link. The result describes a text that may
 * still change, so it is returned and not stored.
 */
export async function measureSms(message: { body: string; link: string }) {
  const { body } = await api.createSmsBodyCheck<{ data: { attributes: SmsValidation } }>(
    buildValidateSmsBodyRequest(message),
    { updateStore: false },
  );
  return body.data.attributes;
}

/**
 * Either a segment, or a selection with a null `segmentId`.
 */
interface CampaignAudienceChoice {
  segmentId: string | null;
  /** Missing for a segment. */
  selection?: AudienceSelection;
}
interface AudienceAnswer {
  data: { attributes: { segmentId: string | null; reach: number } & Partial<AudienceSelection> };
}

/**
 * Tells a segment from a selection by whether `allSelected` is there. The test is for undefined
 * because false is a valid value: `{ segmentId: null, allSelected: false, includedCustomerIds:
 * ["7"], reach: 1 }` gives a selection with "7" included and an empty list of exclusions. A test
 * for falsy values would lose it.
 */
const audienceFrom = ({ data: { attributes } }: AudienceAnswer) => {
  const { segmentId, reach, allSelected, includedCustomerIds = [], excludedCustomerIds = [] } = attributes;
  const selection =
    allSelected === undefined ? undefined : { allSelected, includedCustomerIds, excludedCustomerIds };
  return { segmentId, selection, reach };
};

export async function readCampaignAudience(campaignId: string) {
  // A function and not a promise, so that `retryWithDelay` can send a new request for another
  // attempt.
  const read = () => api.readAudience<AudienceAnswer>(campaignId, { updateStore: false });
  return audienceFrom((await retryWithDelay(read, isNotSegmentQueryTimeout)).body);
}

/** How many clients would get it. */
export async function estimateReach({
  campaignId,
  segmentId,
  selection,
}: CampaignAudienceChoice & { campaignId: string }) {
  // The choice travels in the body. For a segment `selection` is undefined, and spreading that
  // adds nothing, so only `segmentId` is sent.
  const ask = () =>
    api.createEstimatedAudience<{ data: { attributes: { reach: number } } }>(
      command(TYPE.ESTIMATE, { segmentId, ...selection }),
      { campaignId, updateStore: false },
    );
  return (await retryWithDelay(ask, isNotSegmentQueryTimeout)).body.data.attributes.reach;
}

/**
 * Sends the same attributes as `estimateReach`, so the choice that was estimated can be saved as
 * it is.
 */
export const saveAudience = (campaignId: string, { segmentId, selection }: CampaignAudienceChoice) =>
  api.updateAudience(campaignId, command(TYPE.AUDIENCE, { segmentId, ...selection }));

/**
 * What the campaign costs, for the person to see before `payCampaign` is called with the total.
 */
export async function readCampaignCosts(campaignId: string) {
  const read = () =>
    api.readCampaignCosts<{ data: { attributes: CampaignCosts } }>(campaignId, { updateStore: false });
  return (await retryWithDelay(read, isNotSegmentQueryTimeout)).body.data.attributes;
}

/** Pays and hands the campaign over. The server refuses another total than the one that the person has seen. */
export const payCampaign = (
  campaignId: string,
  order: { paymentPreferenceId: string; total: string },
  key: string,
) => api.createFinalization(command(TYPE.FINALIZE, { ...order, idempotencyKey: key }), { campaignId });

/**
 * Names the three fields one by one, so that anything else on the object passed in stays out of
 * the request.
 */
export const buildRetargetingRequest = ({
  allSelected,
  includedCustomerIds,
  excludedCustomerIds,
}: AudienceSelection) => command(TYPE.RETARGETING, { allSelected, includedCustomerIds, excludedCustomerIds });

interface RetargetingOrder extends AudienceSelection {
  paymentType: string;
  /** A saved payment method takes precedence over the type. */
  paymentPreferenceId?: string | null;
  creationSource?: string;
}

/**
 * Both payment fields are taken out of `order` first, so that exactly one goes back in. With
 * `paymentPreferenceId: "p1"` the request has no `paymentType`; with null or undefined it has only
 * `paymentType`. Further fields, such as the total and the key of `sendAgain`, pass through
 * unchanged.
 */
export const buildRetargetingFinalizePayload = <More extends object>({
  paymentType,
  paymentPreferenceId,
  ...order
}: RetargetingOrder & More) =>
  command(TYPE.RETARGETING_FINALIZE, {
    ...order,
    ...(paymentPreferenceId ? { paymentPreferenceId } : { paymentType }),
  });

/** What it costs to send a campaign again, to some of those who got it. */
export async function readRetargetingCosts(question: { campaignId: string; selection: AudienceSelection }) {
  // Asks for a price only; the order itself is placed by `sendAgain`.
  const { body } = await api.createRetargeting<{ data: { attributes: CampaignCosts } }>(
    buildRetargetingRequest(question.selection),
    { campaignId: question.campaignId, updateStore: false },
  );
  return body.data.attributes;
}

/**
 * Takes the same selection as `readRetargetingCosts`, now with payment, total and key. If the
 * selection changes in between, the costs have to be read again for the total to fit.
 */
export const sendAgain = (
  campaignId: string,
  order: RetargetingOrder & { total: string; idempotencyKey: string },
) => api.createRetargetingFinalization(buildRetargetingFinalizePayload(order), { campaignId });
