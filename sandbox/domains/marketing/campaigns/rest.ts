import { clientNames } from '#sandbox/engines/sight.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { fold } from '#sandbox/world/List.ts';
import {
  CAMPAIGN_CHANNEL as CHANNEL,
  CAMPAIGN_RESOURCE as TYPE,
  CAMPAIGN_STATUS as STATUS,
  CAMPAIGN_TYPE,
  type CampaignChannel,
  type OfferConfiguration,
  type VoucherConfiguration,
} from '#src/marketing/wire.ts';
import { campaignDocuments, inSubunits } from './documents.ts';
import type { Campaign } from './model.ts';
import { outcomeOf, statusAt } from './results.ts';
import { allowanceOf, textSettingsOf } from './sending.ts';

const LARGEST_PAGE = 100;
const pageOf = ({ query }: Visit) => ({
  offset: Math.max(Number(query.get('offset')) || 0, 0),
  limit: Math.min(Number(query.get('limit')) || 10, LARGEST_PAGE),
});

const statusNow = ({ tables, world }: Visit, campaign: Campaign) =>
  statusAt(tables, campaign, world.clock.milliseconds);

const tell = ({ world }: Visit, { id, businessId }: Campaign, areGone = false) =>
  world.publish({ table: 'campaigns', businessId, ids: [id], areGone });

function answer(visit: Visit, campaign: Campaign, status = 200) {
  const [data, ...included] = campaignDocuments(visit, campaign);
  return jsonApi(data, { included }, status);
}

/** A command's answer names the campaign that it made or changed, whole, beside it. */
const done = (visit: Visit, type: string, campaign: Campaign) =>
  jsonApi(resource(type, { id: campaign.id }), { included: campaignDocuments(visit, campaign) }, 201);

function ownDraft(visit: Visit, id: string | undefined) {
  visit.demand('MARKETING');
  const campaign = visit.own(visit.tables.campaigns, id);
  if (campaign.state !== 'draft') throw new Refusal(409, 'Only a draft can be changed.');
  return campaign;
}

/** Offers and vouchers lead clients to the online booking. */
function demandPublishedLocation({ tables, workspace }: Visit) {
  if (!tables.locationsOf(workspace.id).some(({ isOnline, deletedAt }) => isOnline && !deletedAt))
    throw refusedForm([{ code: 'no-published-location' }]);
}

function change(request: RestRequest, campaign: Campaign, changes: Partial<Campaign>) {
  const changed = request.tables.campaigns.change(campaign.id, changes);
  tell(request, changed);
  return answer(request, changed);
}

interface Initialization {
  channel: CampaignChannel;
  campaignType: Campaign['campaignType'];
  multichannelSupport: boolean;
  creationSource: string;
}

export default restDomain({
  [`GET /${TYPE.CAMPAIGN}`]: (visit) => {
    const { tables, workspace, query, demand } = visit;
    demand('MARKETING');
    const channel = query.get('channel');
    const statuses = [...query.getAll('statuses[]'), ...query.getAll('statuses')].filter(Boolean);
    const isAsked = (campaign: Campaign) =>
      (!channel || campaign.channel === channel) &&
      (!statuses.length || statuses.includes(statusNow(visit, campaign)));
    const { rows, total } = tables.campaignList(workspace.id, {
      ...pageOf(visit),
      orderBy: query.get('sortBy') === 'title' ? 'title' : 'created-at',
      descending: query.get('sortOrder') !== 'asc',
      where: channel || statuses.length ? isAsked : undefined,
    });
    const documents = rows.map((campaign) => campaignDocuments(visit, campaign));
    return jsonApi(
      documents.map(([campaign]) => campaign),
      {
        included: documents.flatMap(([, ...others]) => others),
        meta: { campaignsCount: total, allCampaignsCount: tables.campaignsOf(workspace.id).length },
      },
    );
  },

  [`GET /${TYPE.CAMPAIGN}/:id`]: (visit) => {
    visit.demand('MARKETING');
    return answer(visit, visit.own(visit.tables.campaigns, visit.params.id));
  },

  [`PATCH /${TYPE.CAMPAIGN}/:id`]: (request) => {
    const campaign = ownDraft(request, request.params.id);
    const { campaignType } = attributesOf<Campaign>(request.body);
    if (campaignType !== CAMPAIGN_TYPE.QUICK_UPDATE)
      throw refusedForm([{ field: 'campaignType', code: 'invalid' }]);
    return change(request, campaign, { campaignType });
  },

  /** What a special offer takes off makes the campaign one. */
  [`PUT /${TYPE.CAMPAIGN}/:id/offer-configuration`]: (request) => {
    const campaign = ownDraft(request, request.params.id);
    demandPublishedLocation(request);
    const {
      discountType = 'percentage',
      discountValue = '',
      allServices = false,
      includedServicePricingLevelIds = [],
      includedPackageIds = [],
    } = attributesOf<OfferConfiguration>(request.body);
    const value = Number(discountValue);
    if (!(value > 0) || (discountType === 'percentage' && value > 100))
      throw refusedForm([{ field: 'discountValue', code: 'invalid' }]);
    if (!allServices && !includedServicePricingLevelIds.length && !includedPackageIds.length)
      throw refusedForm([{ field: 'services', code: 'blank' }]);
    return change(request, campaign, {
      campaignType: CAMPAIGN_TYPE.SPECIAL_OFFER,
      offer: {
        discountType,
        discountValue: String(discountValue),
        allServices,
        includedServicePricingLevelIds,
        includedPackageIds,
      },
    });
  },

  [`PUT /${TYPE.CAMPAIGN}/:id/voucher-configuration`]: (request) => {
    const campaign = ownDraft(request, request.params.id);
    demandPublishedLocation(request);
    const { voucherTemplateIds = [] } = attributesOf<VoucherConfiguration>(request.body);
    if (!voucherTemplateIds.length) throw refusedForm([{ field: 'voucherTemplateIds', code: 'blank' }]);
    for (const id of voucherTemplateIds) request.own(request.tables.voucherTemplates, id);
    return change(request, campaign, {
      campaignType: CAMPAIGN_TYPE.VOUCHER,
      voucher: { voucherTemplateIds },
    });
  },

  [`DELETE /${TYPE.CAMPAIGN}/:id`]: (request) => {
    const campaign = ownDraft(request, request.params.id);
    request.tables.campaigns.remove(campaign.id);
    tell(request, campaign, true);
    return noContent();
  },

  [`GET /${TYPE.CAMPAIGN}/:id/recipients`]: (visit) => {
    const { tables, world, query, params, own, demand } = visit;
    demand('MARKETING');
    for (const right of [
      'CAN_SEE_CUSTOMER_DETAILS',
      'CAN_SEE_CUSTOMER_FULL_NAME',
      'CAN_SEE_CUSTOMER_CONTACT_DETAILS',
    ] as const)
      demand(right);
    const campaign = own(tables.campaigns, params.id);
    const now = world.clock.milliseconds;
    const nameOf = clientNames(visit);
    const words = fold(query.get('query') ?? '')
      .split(/\s+/)
      .filter(Boolean);
    const status = query.get('status');

    // Of thousands only those on the page are looked at closely, unless they are asked for by what they did.
    const all = tables.recipientsOfCampaign(campaign.id).map((recipient) => {
      const client = tables.clients.need(recipient.clientId);
      const contact = (campaign.channel === CHANNEL.SMS ? client.mobileNumber : client.email) ?? '';
      const outcome = () => outcomeOf(tables, campaign, recipient, now);
      return { id: recipient.id, client, name: nameOf(client), contact, outcome };
    });
    const isSought = ({ name, contact }: (typeof all)[0]) => {
      const text = fold(`${name} ${contact} ${contact.replaceAll(/\s/g, '')}`);
      return words.every((word) => text.includes(word));
    };
    const keys: Record<string, (row: (typeof all)[0]) => string> = {
      name: ({ name }) => fold(name),
      last_activity_at: ({ outcome }) => outcome().lastActivityAt ?? '',
      status: ({ outcome }) => outcome().status ?? '',
    };
    const keyOf = keys[query.get('sortBy') ?? ''] ?? keys.name!;
    const direction = query.get('sortOrder') === 'desc' ? -1 : 1;
    const found = all
      .filter((row) => (!words.length || isSought(row)) && (!status || row.outcome().status === status))
      .map((row) => ({ row, key: keyOf(row) }))
      .sort((one, other) => (one.key === other.key ? 0 : one.key < other.key ? -direction : direction));

    const { offset, limit } = pageOf(visit);
    const recipients = found.slice(offset, offset + limit).map(({ row }) => {
      const { id, client, name, contact } = row;
      const { status: stands, lastActivityAt, bookingsValue, salesValue } = row.outcome();
      return resource(TYPE.RECIPIENTS, {
        ...{ id, name, contact, lastActivityAt, status: stands },
        customerId: client.deletedAt ? null : client.id,
        bookingsValue: inSubunits(visit, bookingsValue),
        salesValue: inSubunits(visit, salesValue),
      });
    });
    return jsonApi(recipients, { meta: { recipientsCount: found.length } });
  },

  [`POST /${TYPE.INITIALIZE}`]: (request) => {
    const { tables, workspace, employee, world, body, demand } = request;
    demand('MARKETING');
    const sent = attributesOf<Initialization>(body);
    const channel = Object.values(CHANNEL).find((one) => one === sent.channel);
    if (!channel) throw refusedForm([{ field: 'channel', code: 'invalid' }]);
    if (channel === CHANNEL.SMS && !textSettingsOf(request).smsActivated)
      throw refusedForm([{ field: 'channel', code: 'not-activated' }]);
    const campaign = tables.campaigns.add({
      id: tables.campaigns.newId(workspace.id),
      businessId: workspace.id,
      title: '',
      channel,
      multichannelSupport: sent.multichannelSupport === true,
      campaignType: sent.campaignType ?? CAMPAIGN_TYPE.QUICK_UPDATE,
      state: 'draft',
      scheduledAt: null,
      audience: null,
      smsBody: '',
      offer: null,
      voucher: null,
      createdById: employee.id,
      createdAt: world.clock.now().toString(),
      creationSource: sent.creationSource ?? null,
    });
    tell(request, campaign);
    return done(request, TYPE.INITIALIZE, campaign);
  },

  /** Everything but to whom and when. */
  [`POST /${TYPE.DUPLICATE}`]: (request) => {
    const { tables, workspace, employee, world, body, own, demand } = request;
    demand('MARKETING');
    const original = own(tables.campaigns, attributesOf<{ campaignId: string }>(body).campaignId);
    const campaign = tables.campaigns.add({
      ...original,
      id: tables.campaigns.newId(workspace.id),
      state: 'draft',
      scheduledAt: null,
      createdById: employee.id,
      createdAt: world.clock.now().toString(),
    });
    tell(request, campaign);
    return done(request, TYPE.DUPLICATE, campaign);
  },

  /** It becomes a draft again. */
  [`POST /${TYPE.CANCEL}`]: (request) => {
    const { tables, body, own, demand } = request;
    demand('MARKETING');
    const campaign = own(tables.campaigns, attributesOf<{ campaignId: string }>(body).campaignId);
    const status = statusNow(request, campaign);
    if (status !== STATUS.SCHEDULED && status !== STATUS.AWAITING_APPROVAL)
      throw new Refusal(409, 'It has gone out already.');
    for (const { id } of tables.recipientsOfCampaign(campaign.id)) tables.campaignRecipients.remove(id);
    const draft = tables.campaigns.change(campaign.id, { state: 'draft', scheduledAt: null });
    tell(request, draft);
    return done(request, TYPE.CANCEL, draft);
  },

  [`GET /${TYPE.SETTINGS}`]: (visit) => {
    visit.demand('MARKETING');
    return jsonApi(resource(TYPE.SETTINGS, { id: visit.workspace.id, ...textSettingsOf(visit) }));
  },

  [`GET /${TYPE.ALLOWANCE}`]: (visit) => {
    visit.demand('MARKETING');
    return jsonApi(resource(TYPE.ALLOWANCE, { id: visit.workspace.id, ...allowanceOf(visit) }));
  },
});
