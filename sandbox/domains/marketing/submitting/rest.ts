/*
 * Takes a campaign from the choice of its recipients to its payment, and does the same for sending
 * an earlier campaign again. A request's choice becomes an audience, the audience gives the costs,
 * and these are either shown or compared with the total that the person has seen. Both
 * finalizations finish their checks before they charge, and charge before they submit, so a
 * refused request neither costs anything nor changes the campaign. The costs are worked out anew
 * on each request, since clients and the allowance may have changed in between.
 */
import { campaignDocuments } from '#sandbox/domains/marketing/campaigns/documents.ts';
import type { Campaign } from '#sandbox/model/campaigns.ts';
import { copyOf, ownDraft, tell } from '#sandbox/domains/marketing/campaigns/drafts.ts';
import { taxFor } from '#sandbox/engines/platform/platformBilling.ts';
import { choose, chooseWallet } from '#sandbox/engines/platform/platformMethods.ts';
import { creditsId } from '#sandbox/engines/platform/payers.ts';
import { chargeBusiness } from '#sandbox/engines/platform/platformCharges.ts';
import { balanceOf } from '#sandbox/engines/wallets/wallets.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { hasGoneOut } from '#sandbox/domains/marketing/campaigns/results.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { type AudienceSelection, CAMPAIGN_CHANNEL, CAMPAIGN_RESOURCE as TYPE } from '#src/marketing/wire.ts';
import { allowanceOf } from '#sandbox/domains/marketing/campaigns/sending.ts';
import { copyMail } from '#sandbox/domains/marketing/emails/templates.ts';
import { type Audience, audienceOf, boostAudienceOf, selectionTest, sizeOf } from './audience.ts';
import { demandContent } from './content.ts';
import { priceOfMails, priceOfTexts, withTax } from '#sandbox/engines/platform/costsOfCampaigns.ts';
import { demandKeptPromises } from './brokenPromises.ts';
import { measure, optOutOf } from './message.ts';
import { submit } from './submit.ts';
import { writerOf } from '#sandbox/world/author.ts';

const ownCampaign = (visit: RestRequest) => {
  visit.demand('MARKETING');
  return visit.own(visit.tables.campaigns, visit.params.id);
};

/**
 * Shared by reading and saving the audience. The reach is counted from the campaign as passed in,
 * so after a change the caller must hand over the changed record.
 */
function audienceDocument(visit: Visit, campaign: Campaign) {
  const { id, segmentId, selection } = campaign;
  const reach = sizeOf(audienceOf(visit, campaign));
  return jsonApi(resource(TYPE.AUDIENCE, { id, segmentId, ...selection, reach }), {
    included: campaignDocuments(visit, campaign),
  });
}

/** A segment, or single clients. */
function chosenIn(request: RestRequest): Pick<Campaign, 'segmentId' | 'selection'> {
  // What is left after segmentId may hold other attributes too, such as the total of an order, so
  // the selection is put together below from its three known fields.
  const { segmentId = null, ...selection } = attributesOf<AudienceSelection & { segmentId: string | null }>(
    request.body,
  );
  // Segment and selection exclude each other: saving one sets the other to null or leaves it
  // empty.
  if (segmentId)
    return { segmentId: request.own(request.tables.clientSegments, segmentId).id, selection: null };
  const { allSelected = false, includedCustomerIds = [], excludedCustomerIds = [] } = selection;
  return { segmentId, selection: { allSelected, includedCustomerIds, excludedCustomerIds } };
}

function costsOf(visit: Visit, campaign: Campaign, { mails, texts }: Audience) {
  const { workspace, world } = visit;
  // The allowance pays for as many mails as it can. With 100 left and 120 mails, 100 are free, 20
  // are charged and 0 remain; with 30 mails, nothing is charged and 70 remain. Texts have no share
  // in it.
  const free = Math.min(mails.length, allowanceOf(visit).emailCount);
  // A text is priced by its measured form, with the link, the opt-out line and the room reserved
  // for variables, because the real names aren't filled in yet. Without recipients for texts the
  // body isn't measured at all.
  const subtotal = addAmounts(
    priceOfMails(workspace, mails.length - free),
    texts.length ? priceOfTexts(workspace, measure(visit, campaign.smsBody).text, texts.length) : '0',
  );
  return {
    ...withTax(workspace, subtotal, taxFor(world, workspace)),
    allowanceUsed: free,
    allowanceSubtotal: priceOfMails(workspace, free),
    allowanceRemaining: allowanceOf(visit).emailCount - free,
  };
}

/** The chosen recipients of an earlier campaign who still accept its messages. */
function audienceAgain(request: RestRequest, earlier: Campaign): Audience {
  // The filter runs over those who got the earlier campaign, so a client whom the request names
  // but who wasn't among them can't slip in. A segment instead of a selection leaves the list
  // empty, and the finalization then refuses with “blank”. audienceOf gets the narrowed list as a
  // plain selection of single clients.
  const { selection } = chosenIn(request);
  const got = request.tables.recipientsOfCampaign(earlier.id).map(({ clientId }) => clientId);
  const includedCustomerIds = selection ? got.filter(selectionTest(selection)) : [];
  return audienceOf(request, {
    ...earlier,
    segmentId: null,
    selection: { allSelected: false, includedCustomerIds, excludedCustomerIds: [] },
  });
}

function demandSent(request: RestRequest) {
  const campaign = ownCampaign(request);
  // Measured by the world's clock, like the sending itself. The 409 keeps drafts and waiting
  // campaigns out of both retargeting routes.
  if (!hasGoneOut(campaign, request.world.clock.milliseconds))
    throw new Refusal(409, 'This campaign hasn’t been sent yet.');
  return campaign;
}

/** The payment preference of an order. A balance is named only by its kind; of several wallets, the fullest pays. */
function preferenceIn(
  { world, tables, workspace }: Visit,
  { paymentPreferenceId, paymentType }: Partial<Order>,
) {
  // A named preference wins over a kind. With neither, the result is undefined, and charge passes
  // on an empty string.
  if (paymentPreferenceId || paymentType === undefined) return paymentPreferenceId;
  if (paymentType === 'credits')
    return choose(world, { id: creditsId(workspace.id), businessId: workspace.id }).id;
  const writer = writerOf(world);
  // Settled amounts are compared as numbers, since as text “9” would come after “10”. With no
  // wallet of the kind “location”, fullest is undefined and so is the preference.
  const [fullest] = tables
    .walletsOf(workspace.id)
    .filter(({ kind }) => kind === 'location')
    .toSorted((a, b) => Number(balanceOf(writer, b).settled) - Number(balanceOf(writer, a).settled));
  return paymentType === 'balance' && fullest ? chooseWallet(world, fullest).id : undefined;
}

function charge(
  visit: Visit,
  { id: subjectId, businessId }: Campaign,
  { subtotal, tax }: ReturnType<typeof costsOf>,
  order: Partial<Order>,
) {
  // A campaign that the allowance covers has a subtotal of zero and leaves no charge behind.
  // refuseSending in submit.ts relies on that when it decides whether to speak of a refund.
  if (Number(subtotal))
    chargeBusiness(
      visit.world,
      { businessId, purpose: 'campaign', subjectId, subtotal, tax },
      preferenceIn(visit, order) ?? '',
    );
}

function costsDocument(visit: Visit, campaign: Campaign, audience: Audience) {
  // The tax goes out under the name taxValue; the other costs keep theirs.
  const { tax: taxValue, ...costs } = costsOf(visit, campaign, audience);
  return jsonApi(
    resource(TYPE.COSTS, {
      id: campaign.id,
      ...costs,
      taxValue,
      recipients: sizeOf(audience),
      emailRecipients: audience.mails.length,
      smsRecipients: audience.texts.length,
      onlySmsClients:
        campaign.channel === CAMPAIGN_CHANNEL.EMAIL ? boostAudienceOf(visit, campaign).length : 0,
    }),
  );
}

/**
 * Both finalizations read this from the request body. The total is needed for the comparison,
 * while the payment fields may be missing.
 */
interface Order {
  paymentPreferenceId?: string;
  /** Instead of a preference: "balance" or "credits". */
  paymentType?: string;
  /** What the person has seen. */
  total: string;
}

export default restDomain({
  [`POST /${TYPE.VALIDATE_SMS}`]: (request) => {
    request.demand('MARKETING');
    const { body = '' } = attributesOf<{ body: string }>(request.body);
    // Only the counts are answered. The measured text has placeholders of reserved length in it
    // and isn't meant for reading.
    const { text: _, ...sizes } = measure(request, body);
    return jsonApi(resource(TYPE.VALIDATE_SMS, { id: 'latest', ...sizes, optOutMessage: optOutOf(request) }));
  },

  [`GET /${TYPE.CAMPAIGN}/:id/audience`]: (visit) => audienceDocument(visit, ownCampaign(visit)),

  [`PUT /${TYPE.CAMPAIGN}/:id/audience`]: (request) => {
    const campaign = ownDraft(request, request.params.id);
    // The null for audience comes first, and chosenIn returns only segmentId and selection, so it
    // can't be overwritten.
    const changed = request.tables.campaigns.change(campaign.id, {
      audience: null,
      ...chosenIn(request),
    });
    tell(request, changed);
    return audienceDocument(request, changed);
  },

  /** How many clients a choice would reach, before it is saved. */
  [`POST /${TYPE.CAMPAIGN}/:id/estimated-audience`]: (request) => {
    // The choice is laid over a copy of the campaign, so the stored one keeps its own.
    const campaign = { ...ownCampaign(request), ...chosenIn(request) };
    const reach = sizeOf(audienceOf(request, campaign));
    return jsonApi(resource(TYPE.ESTIMATE, { id: campaign.id, reach }));
  },

  [`GET /${TYPE.CAMPAIGN}/:id/costs`]: (visit) => {
    const campaign = ownCampaign(visit);
    return costsDocument(visit, campaign, audienceOf(visit, campaign));
  },

  /** Pays for the campaign, which is then no longer a draft. */
  [`POST /${TYPE.CAMPAIGN}/:id/finalization`]: (request) => {
    const { world } = request;
    const campaign = ownDraft(request, request.params.id);
    const order = attributesOf<Order>(request.body);
    const audience = audienceOf(request, campaign);
    demandContent(request, campaign);
    if (!sizeOf(audience)) throw refusedForm([{ field: 'audience', code: 'blank' }]);
    // A time equal to the present counts as passed too. A campaign without a time skips this check
    // and goes out once it is approved.
    if (campaign.scheduledAt && Date.parse(campaign.scheduledAt) <= world.clock.milliseconds)
      throw refusedForm([{ field: 'scheduledAt', code: 'passed' }]);
    // Checked for the moment of sending, not of paying: a deal that ends on Friday is fine today
    // but not for a campaign planned for Saturday.
    demandKeptPromises(
      request.tables,
      campaign,
      campaign.scheduledAt ? Date.parse(campaign.scheduledAt) : world.clock.milliseconds,
    );
    const costs = costsOf(request, campaign, audience);
    // The two totals are compared as text, so “12” doesn't match “12.00”. The client has to send
    // back the total exactly as the costs route gave it.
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
    return costsDocument(request, earlier, audienceAgain(request, earlier));
  },

  /** A copy goes out at once. */
  [`POST /${TYPE.CAMPAIGN}/:id/retargeting-finalization`]: (request) => {
    const { tables, world } = request;
    const earlier = demandSent(request);
    demandKeptPromises(tables, earlier, world.clock.milliseconds);
    const audience = audienceAgain(request, earlier);
    if (!sizeOf(audience)) throw refusedForm([{ field: 'audience', code: 'blank' }]);
    const order = attributesOf<Order & { creationSource?: string }>(request.body);
    const costs = costsOf(request, earlier, audience);
    if (order.total !== costs.total) throw refusedForm([{ field: 'total', code: 'changed' }]);

    // The request's choice replaces the one copied from the earlier campaign. The audience itself
    // was worked out above and goes to submit as it is.
    const copy: Campaign = {
      ...copyOf(request, earlier),
      ...chosenIn(request),
      creationSource: order.creationSource ?? null,
      upselledFromCampaignId: earlier.id,
    };
    // Charged under the copy's own id, because refuseSending later looks for the charge by the id
    // of the campaign that was to be sent.
    charge(request, copy, costs, order);
    tables.campaigns.add(copy);
    // The mail is stored under the campaign's id, and sendMails needs one under the copy's id when
    // the time comes.
    copyMail(tables, earlier.id, copy.id);
    const submitted = submit(request, copy, audience);
    tell(request, submitted);
    return jsonApi(resource(TYPE.RETARGETING_FINALIZE, { id: copy.id }), {
      included: campaignDocuments(request, submitted),
    });
  },
});
