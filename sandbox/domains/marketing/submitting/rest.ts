import { campaignDocuments } from '#sandbox/domains/marketing/campaigns/documents.ts';
import type { Campaign } from '#sandbox/domains/marketing/campaigns/model.ts';
import { copyOf, ownDraft, tell } from '#sandbox/domains/marketing/campaigns/drafts.ts';
import { taxFor } from '#sandbox/engines/platformBilling.ts';
import { chargeBusiness } from '#sandbox/engines/platformCharges.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { hasGoneOut } from '#sandbox/domains/marketing/campaigns/results.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { type AudienceSelection, CAMPAIGN_RESOURCE as TYPE } from '#src/marketing/wire.ts';
import { audienceOf } from './audience.ts';
import { costOfTexts } from './costs.ts';
import { measure, optOutOf } from './message.ts';
import { submit } from './submit.ts';

const ownCampaign = (visit: RestRequest) => {
  visit.demand('MARKETING');
  return visit.own(visit.tables.campaigns, visit.params.id);
};

function audienceDocument(visit: Visit, campaign: Campaign) {
  const { id, segmentId, selection } = campaign;
  const reach = audienceOf(visit, campaign).length;
  return jsonApi(resource(TYPE.AUDIENCE, { id, segmentId, ...selection, reach }), {
    included: campaignDocuments(visit, campaign),
  });
}

/** A segment, or single clients. */
function chosenIn(request: RestRequest): Pick<Campaign, 'segmentId' | 'selection'> {
  const { segmentId = null, ...selection } = attributesOf<AudienceSelection & { segmentId: string | null }>(
    request.body,
  );
  if (segmentId)
    return { segmentId: request.own(request.tables.clientSegments, segmentId).id, selection: null };
  const { allSelected = false, includedCustomerIds = [], excludedCustomerIds = [] } = selection;
  return { segmentId, selection: { allSelected, includedCustomerIds, excludedCustomerIds } };
}

const costsOf = (visit: Visit, campaign: Campaign, recipients: number) =>
  costOfTexts(
    visit.workspace,
    measure(visit, campaign.smsBody).text,
    recipients,
    taxFor(visit.world, visit.workspace),
  );

/** Of those who got a campaign, the chosen ones who still take texts. */
function audienceAgain(request: RestRequest, earlier: Campaign) {
  const { selection } = chosenIn(request);
  const got = new Set(request.tables.recipientsOfCampaign(earlier.id).map(({ clientId }) => clientId));
  return audienceOf(request, { ...earlier, segmentId: null, selection }).filter(({ id }) => got.has(id));
}

function demandSent(request: RestRequest) {
  const campaign = ownCampaign(request);
  if (!hasGoneOut(campaign, request.world.clock.milliseconds))
    throw new Refusal(409, 'It has not gone out yet.');
  return campaign;
}

function charge(
  { world }: Visit,
  { id: subjectId, businessId }: Campaign,
  { subtotal, tax }: ReturnType<typeof costsOf>,
  { paymentPreferenceId = '' }: Partial<Order>,
) {
  chargeBusiness(world, { businessId, purpose: 'campaign', subjectId, subtotal, tax }, paymentPreferenceId);
}

function costsDocument(visit: Visit, campaign: Campaign, recipients: number) {
  const { tax: taxValue, ...costs } = costsOf(visit, campaign, recipients);
  return jsonApi(
    resource(TYPE.COSTS, {
      id: campaign.id,
      ...costs,
      taxValue,
      recipients,
    }),
  );
}

interface Order {
  paymentPreferenceId: string;
  /** What the person has seen. */
  total: string;
}

export default restDomain({
  [`POST /${TYPE.VALIDATE_SMS}`]: (request) => {
    request.demand('MARKETING');
    const { body = '' } = attributesOf<{ body: string }>(request.body);
    const { text: _, ...sizes } = measure(request, body);
    return jsonApi(resource(TYPE.VALIDATE_SMS, { id: 'latest', ...sizes, optOutMessage: optOutOf(request) }));
  },

  [`GET /${TYPE.CAMPAIGN}/:id/audience`]: (visit) => audienceDocument(visit, ownCampaign(visit)),

  [`PUT /${TYPE.CAMPAIGN}/:id/audience`]: (request) => {
    const campaign = ownDraft(request, request.params.id);
    const changed = request.tables.campaigns.change(campaign.id, {
      audience: null,
      ...chosenIn(request),
    });
    tell(request, changed);
    return audienceDocument(request, changed);
  },

  /** How many a choice would reach that nobody has made yet. */
  [`POST /${TYPE.CAMPAIGN}/:id/estimated-audience`]: (request) => {
    const campaign = { ...ownCampaign(request), ...chosenIn(request) };
    const reach = audienceOf(request, campaign).length;
    return jsonApi(resource(TYPE.ESTIMATE, { id: campaign.id, reach }));
  },

  [`GET /${TYPE.CAMPAIGN}/:id/costs`]: (visit) => {
    const campaign = ownCampaign(visit);
    return costsDocument(visit, campaign, audienceOf(visit, campaign).length);
  },

  /** Paid, and from then on no draft any more. */
  [`POST /${TYPE.CAMPAIGN}/:id/finalization`]: (request) => {
    const { world } = request;
    const campaign = ownDraft(request, request.params.id);
    const order = attributesOf<Order>(request.body);
    const audience = audienceOf(request, campaign);
    if (!campaign.smsBody.trim()) throw refusedForm([{ field: 'smsBody', code: 'blank' }]);
    if (!audience.length) throw refusedForm([{ field: 'audience', code: 'blank' }]);
    if (campaign.scheduledAt && Date.parse(campaign.scheduledAt) <= world.clock.milliseconds)
      throw refusedForm([{ field: 'scheduledAt', code: 'passed' }]);
    const costs = costsOf(request, campaign, audience.length);
    if (order.total !== costs.total) throw refusedForm([{ field: 'total', code: 'changed' }]);

    charge(request, campaign, costs, order);
    const submitted = submit(request, campaign, audience);
    tell(request, submitted);
    return jsonApi(resource(TYPE.FINALIZE, { id: campaign.id }), {
      included: campaignDocuments(request, submitted),
    });
  },

  /** What it costs to send a campaign again. */
  [`POST /${TYPE.CAMPAIGN}/:id/retargeting`]: (request) => {
    const earlier = demandSent(request);
    return costsDocument(request, earlier, audienceAgain(request, earlier).length);
  },

  /** A copy goes out at once. */
  [`POST /${TYPE.CAMPAIGN}/:id/retargeting-finalization`]: (request) => {
    const { tables } = request;
    const earlier = demandSent(request);
    const audience = audienceAgain(request, earlier);
    if (!audience.length) throw refusedForm([{ field: 'audience', code: 'blank' }]);
    const order = attributesOf<Order & { creationSource?: string }>(request.body);
    const costs = costsOf(request, earlier, audience.length);
    if (order.total !== costs.total) throw refusedForm([{ field: 'total', code: 'changed' }]);

    const copy: Campaign = {
      ...copyOf(request, earlier),
      ...chosenIn(request),
      creationSource: order.creationSource ?? null,
      upselledFromCampaignId: earlier.id,
    };
    charge(request, copy, costs, order);
    tables.campaigns.add(copy);
    const submitted = submit(request, copy, audience);
    tell(request, submitted);
    return jsonApi(resource(TYPE.RETARGETING_FINALIZE, { id: copy.id }), {
      included: campaignDocuments(request, submitted),
    });
  },
});
