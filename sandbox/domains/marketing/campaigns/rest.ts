/*
 * Answers the requests for campaigns: listing, drafting, offers and vouchers, recipients,
 * follow-ups, copies, cancelling and ending an offer. Handlers check the right to marketing and
 * whose campaign it is before they touch a table, then store the change, publish it and answer
 * with documents built from the stored row. Edits and deletion pass through a check that the
 * campaign is still a draft; cancelling instead goes by the status that follows from the clock.
 * New campaigns share one function, except copies, which start from the original's row.
 */
import { endOffer } from '#sandbox/engines/rewards/giveOffer.ts';
import { readDay, todayAt } from '#sandbox/world/wallClock.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { fold } from '#sandbox/world/List.ts';
import {
  type AudienceSelection,
  CAMPAIGN_CHANNEL as CHANNEL,
  CAMPAIGN_LINK_TYPE,
  CAMPAIGN_RESOURCE as TYPE,
  CAMPAIGN_STATUS as STATUS,
  CAMPAIGN_TYPE,
  type CampaignChannel,
  type EmailTemplateParams,
  type OfferConfiguration,
  type VoucherConfiguration,
} from '#src/marketing/wire.ts';
import { selectionTest } from '#sandbox/domains/marketing/submitting/audience.ts';
import { demandKeptPromises } from '#sandbox/domains/marketing/submitting/brokenPromises.ts';
import { isPresetId } from '#sandbox/domains/marketing/emails/presets.ts';
import { beginMail, copyMail } from '#sandbox/domains/marketing/emails/templates.ts';
import { campaignDocuments, inSubunits, isOfferOpen } from './documents.ts';
import { callOff, copyOf, ownDraft, tell } from './drafts.ts';
import { aboutSomethingElse } from './firstWords.ts';
import type { Campaign } from '#sandbox/model/campaigns.ts';
import { outcomeOf, statusAt } from './results.ts';
import { allowanceOf, canSendTexts, textSettingsOf } from './sending.ts';

const LARGEST_PAGE = 100;

/**
 * A missing or unreadable offset becomes 0, and a missing, unreadable or zero limit becomes 10. A
 * limit of 500 is cut to 100.
 */
const pageOf = ({ query }: Visit) => ({
  offset: Math.max(Number(query.get('offset')) || 0, 0),
  limit: Math.min(Number(query.get('limit')) || 10, LARGEST_PAGE),
});

const statusNow = ({ tables, world }: Visit, campaign: Campaign) =>
  statusAt(tables, campaign, world.clock.milliseconds);

function answer(visit: Visit, campaign: Campaign, status = 200) {
  // The first document is the campaign and becomes the data; its settings and figures travel
  // beside it.
  const [data, ...included] = campaignDocuments(visit, campaign);
  return jsonApi(data, { included }, status);
}

/** The answer to a command includes the complete campaign that it created or changed. */
const done = (visit: Visit, type: string, campaign: Campaign) =>
  jsonApi(resource(type, { id: campaign.id }), { included: campaignDocuments(visit, campaign) }, 201);

const MINUTE = 60_000;

/** From five minutes to a year. */
function demandTimeAhead({ world }: Visit, moment: string) {
  const minutes = (Date.parse(moment) - world.clock.milliseconds) / MINUTE;
  // Written as a negation so that an unreadable moment, which gives NaN, is refused too. The bound
  // of 4 lets a time chosen exactly five minutes ahead pass when the request arrives up to a
  // minute later.
  if (!(minutes >= 4)) throw refusedForm([{ field: 'scheduledAt', code: 'too-early' }]);
  // 366 days, so that the same day next year is allowed across a leap day as well.
  if (minutes > 366 * 24 * 60) throw refusedForm([{ field: 'scheduledAt', code: 'too-late' }]);
}

/**
 * Stores, publishes and answers, but checks nothing: callers must have made sure that it is their
 * own draft and that the changes are valid.
 */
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
  upselledFromCampaignId: string;
  segmentId: string;
  /** The template for the mail, if something has suggested one. */
  emailTemplatePresetKey: string;
  emailTemplateParams: EmailTemplateParams;
}

/** Everything else of a new draft is still to be written. */
function begin(request: RestRequest, sent: Partial<Initialization>, more: Partial<Campaign> = {}) {
  const { tables, workspace, employee, world, own } = request;
  // Looks the channel up among the known ones, so that an absent or unknown value is refused
  // instead of stored.
  const channel = Object.values(CHANNEL).find((one) => one === sent.channel);
  if (!channel) throw refusedForm([{ field: 'channel', code: 'invalid' }]);
  if (channel === CHANNEL.SMS && !canSendTexts(workspace))
    throw refusedForm([{ field: 'channel', code: 'not-activated' }]);
  const { segmentId = null, upselledFromCampaignId = null } = sent;
  // Both ids are checked before the row is added, so that a refusal leaves no half-made draft
  // behind.
  if (segmentId) own(tables.clientSegments, segmentId);
  if (upselledFromCampaignId) own(tables.campaigns, upselledFromCampaignId);
  // What the caller passes as more is spread last and wins over these defaults. That is how a
  // follow-up brings its selection, and the offer and words it takes over.
  const campaign = tables.campaigns.add({
    id: tables.campaigns.newId(workspace.id),
    businessId: workspace.id,
    title: '',
    channel,
    multichannelSupport: sent.multichannelSupport === true,
    campaignType: sent.campaignType ?? CAMPAIGN_TYPE.QUICK_UPDATE,
    state: 'draft',
    scheduledAt: null,
    approvedAt: null,
    audience: null,
    segmentId,
    selection: null,
    smsBoostEnabled:
      channel === CHANNEL.EMAIL && sent.multichannelSupport === true && canSendTexts(workspace),
    smsBody: '',
    smsLinkType: CAMPAIGN_LINK_TYPE.BOOK_NOW_LINK,
    smsLink: '',
    offer: null,
    voucher: null,
    createdById: employee.id,
    createdAt: world.clock.now().toString(),
    creationSource: sent.creationSource ?? null,
    upselledFromCampaignId,
    ...more,
  });
  const { emailTemplatePresetKey, emailTemplateParams } = sent;
  // The mail can only be begun once the campaign has its id. Without a known preset, an email
  // campaign starts with no mail at all.
  const begun =
    channel === CHANNEL.EMAIL && isPresetId(emailTemplatePresetKey)
      ? beginMail(request, campaign, emailTemplatePresetKey, emailTemplateParams)
      : campaign;
  // Published last, so that pages that reload find the mail as well.
  tell(request, begun);
  return begun;
}

/**
 * Of thousands of recipients only those on the page are read closely, unless the list is filtered by their reaction.
 */
function recipientsFound(visit: Visit, campaign: Campaign, query: string, status?: string | null) {
  const { tables, world } = visit;
  const now = world.clock.milliseconds;
  const nameOf = clientNames(visit);
  // An empty search splits into one empty word; dropping it leaves no words, which means no
  // filter.
  const words = fold(query).split(/\s+/).filter(Boolean);
  const all = tables.recipientsOfCampaign(campaign.id).map((recipient) => {
    const client = tables.clients.need(recipient.clientId);
    // A recipient may have been reached on another channel than the campaign's own, and the
    // contact shown has to be the one that was used.
    const channel = recipient.channel ?? campaign.channel;
    const contact = (channel === CHANNEL.SMS ? client.mobileNumber : client.email) ?? '';
    // A function, because the outcome may go through all visits and sales of the client. Each call
    // works it out anew.
    const outcome = () => outcomeOf(tables, campaign, recipient, now);
    return { id: recipient.id, client, name: nameOf(client), contact, outcome };
  });
  const isSought = ({ name, contact }: (typeof all)[0]) => {
    // The contact is searched as written and without its spaces, so that 555123 finds 555 123.
    // Every word has to occur, in any order: "ann 555" finds Ann by name and number together.
    const text = fold(`${name} ${contact} ${contact.replaceAll(/\s/g, '')}`);
    return words.every((word) => text.includes(word));
  };
  // The name is tested first, so the costly outcome is only worked out for rows that match the
  // words, and only if a status is asked for.
  return all.filter(
    (row) => (!words.length || isSought(row)) && (!status || row.outcome().status === status),
  );
}

type FoundRecipient = ReturnType<typeof recipientsFound>[number];

/**
 * What a follow-up may send: the settings of a new draft, a selection among clients, and the
 * filters of the recipient list.
 */
interface FollowUp extends Initialization, AudienceSelection {
  /** With the same words and the same offer. */
  shouldDuplicate: boolean;
  /** They choose among those who got the earlier campaign. */
  query: string;
  status: string;
}

export default restDomain({
  [`GET /${TYPE.CAMPAIGN}`]: (visit) => {
    const { tables, workspace, query, demand } = visit;
    demand('MARKETING');
    const channel = query.get('channel');
    // Both spellings of the parameter are accepted and put together; empty values do not count as
    // a filter.
    const statuses = [...query.getAll('statuses[]'), ...query.getAll('statuses')].filter(Boolean);
    const isAsked = (campaign: Campaign) =>
      (!channel || campaign.channel === channel) &&
      (!statuses.length || statuses.includes(statusNow(visit, campaign)));
    // Status is not a stored column but depends on the clock, so the filter works it out for each
    // campaign it looks at. Without a filter that work is left out.
    const { rows, total } = tables.campaignList(workspace.id, {
      ...pageOf(visit),
      orderBy: query.get('sortBy') === 'title' ? 'title' : 'created-at',
      descending: query.get('sortOrder') !== 'asc',
      where: channel || statuses.length ? isAsked : undefined,
    });
    const documents = rows.map((campaign) => campaignDocuments(visit, campaign));
    // The second count takes in all campaigns of the workspace, whatever the filter or the page.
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
    // Only these six fields are taken over. Anything else in the body, such as a state or an
    // approval, is ignored.
    const { title, smsBody, smsLinkType, smsLink, scheduledAt, campaignType } = attributesOf<Campaign>(
      request.body,
    );
    // This route can only turn a campaign back into a quick update. The special offer and voucher
    // types come with their configuration, through the routes below.
    if (campaignType && campaignType !== CAMPAIGN_TYPE.QUICK_UPDATE)
      throw refusedForm([{ field: 'campaignType', code: 'invalid' }]);
    // For this kind of link smsLink holds the id of another campaign, which has to belong to the
    // same workspace.
    if (smsLinkType === CAMPAIGN_LINK_TYPE.SMS_BOOST_LINK && smsLink)
      request.own(request.tables.campaigns, smsLink);
    // An empty time skips both checks: sending null takes the chosen time away again.
    if (scheduledAt) {
      demandTimeAhead(request, scheduledAt);
      demandKeptPromises(request.tables, campaign, Date.parse(scheduledAt));
    }
    const given = { title, smsBody, smsLinkType, smsLink, scheduledAt, campaignType };
    // Undefined means not sent and keeps the stored value, while null or an empty text is a real
    // change and is written.
    const changes = Object.entries(given).filter(([, value]) => value !== undefined);
    const changed = Object.fromEntries(changes);
    return change(
      request,
      campaign,
      campaignType ? aboutSomethingElse(request.tables, campaign, changed) : changed,
    );
  },

  /** Adding a discount turns the campaign into a special offer. */
  [`PUT /${TYPE.CAMPAIGN}/:id/offer-configuration`]: (request) => {
    const campaign = ownDraft(request, request.params.id);
    // The offer is replaced as a whole: a field that is left out falls back to its default here,
    // not to what was stored before.
    const {
      discountType = 'percentage',
      discountValue = '',
      allServices = false,
      includedServicePricingLevelIds = [],
      includedPackageIds = [],
      lastDay,
    } = attributesOf<OfferConfiguration>(request.body);
    // An empty discount counts as 0 and passes, since a draft may be unfinished. Negative numbers
    // and words that are no number are refused.
    if (!(Number(discountValue) >= 0)) throw refusedForm([{ field: 'discountValue', code: 'invalid' }]);
    // Today is still allowed as the last day.
    if (lastDay && readDay(lastDay).toString() < todayAt(request))
      throw refusedForm([{ field: 'lastDay', code: 'passed' }]);
    const offer = {
      discountType,
      discountValue: String(discountValue),
      allServices,
      includedServicePricingLevelIds,
      includedPackageIds,
      ...(lastDay && { lastDay }),
    };
    // Type and offer change together, because the suggested text message is worded from both.
    const subject = { campaignType: CAMPAIGN_TYPE.SPECIAL_OFFER, offer };
    return change(request, campaign, aboutSomethingElse(request.tables, campaign, subject));
  },

  [`PUT /${TYPE.CAMPAIGN}/:id/voucher-configuration`]: (request) => {
    const campaign = ownDraft(request, request.params.id);
    const { voucherTemplateIds: chosen = [] } = attributesOf<VoucherConfiguration>(request.body);
    // One that has left the online shop is no longer among the choices, so nobody could take it out.
    const voucherTemplateIds = chosen.filter((id) => {
      // An id from elsewhere is refused by the lookup, whereas a voucher of one's own that can no
      // longer be bought online is silently left out.
      const { availableOnline, deletedAt } = request.own(request.tables.voucherTemplates, id);
      return availableOnline && !deletedAt;
    });
    const subject = { campaignType: CAMPAIGN_TYPE.VOUCHER, voucher: { voucherTemplateIds } };
    return change(request, campaign, aboutSomethingElse(request.tables, campaign, subject));
  },

  [`DELETE /${TYPE.CAMPAIGN}/:id`]: (request) => {
    const campaign = ownDraft(request, request.params.id);
    request.tables.campaigns.remove(campaign.id);
    // The mail is stored under the campaign's id, so it has to go along with it.
    request.tables.emailTemplates.remove(campaign.id);
    tell(request, campaign, true);
    return noContent();
  },

  [`GET /${TYPE.CAMPAIGN}/:id/recipients`]: (visit) => {
    const { tables, query, params, own, demand } = visit;
    demand('MARKETING');
    // The rows show full names and contact details, so each of these rights is needed on top of
    // the one for marketing.
    for (const right of [
      'CAN_SEE_CUSTOMER_DETAILS',
      'CAN_SEE_CUSTOMER_FULL_NAME',
      'CAN_SEE_CUSTOMER_CONTACT_DETAILS',
    ] as const)
      demand(right);
    const campaign = own(tables.campaigns, params.id);
    // Every key is text, so that one comparison serves all three orders. Times in milliseconds
    // have equally many digits in our age and therefore sort as numbers would; rows without a time
    // come first when ascending.
    const keys: Record<string, (row: FoundRecipient) => string> = {
      name: ({ name }) => fold(name),
      last_activity_at: ({ outcome }) => String(outcome().activeAt ?? ''),
      status: ({ outcome }) => outcome().status ?? '',
    };
    // An unknown or missing order falls back to the name.
    const keyOf = keys[query.get('sortBy') ?? ''] ?? keys.name!;
    const direction = query.get('sortOrder') === 'desc' ? -1 : 1;
    const ids = query.getAll('ids[]');
    // Keys are worked out once per row before sorting, not at each comparison. Rows with equal
    // keys keep the order they were found in.
    const found = recipientsFound(visit, campaign, query.get('query') ?? '', query.get('status'))
      .filter(({ client }) => !ids.length || ids.includes(client.id))
      .map((row) => ({ row, key: keyOf(row) }))
      .sort((one, other) => (one.key === other.key ? 0 : one.key < other.key ? -direction : direction));

    const { offset, limit } = pageOf(visit);
    // Offset 20 with limit 10 gives the rows 20 to 29, counted from 0; past the end the page is
    // empty.
    const recipients = found.slice(offset, offset + limit).map(({ row }) => {
      const { id, client, name, contact } = row;
      const { status: stands, activeAt, bookingsValue, salesValue } = row.outcome();
      return resource(TYPE.RECIPIENTS, {
        id,
        name,
        contact,
        status: stands,
        lastActivityAt: activeAt && new Date(activeAt).toISOString(),
        customerId: client.deletedAt ? null : client.id,
        bookingsValue: inSubunits(visit, bookingsValue),
        salesValue: inSubunits(visit, salesValue),
      });
    });
    // Counts all rows that match the filters, not just those on the page.
    return jsonApi(recipients, { meta: { recipientsCount: found.length } });
  },

  [`POST /${TYPE.INITIALIZE}`]: (request) => {
    request.demand('MARKETING');
    return done(request, TYPE.INITIALIZE, begin(request, attributesOf<Initialization>(request.body)));
  },

  /** For clients whom somebody has chosen. */
  [`POST /${TYPE.INITIALIZE_FOR_AUDIENCE}`]: (request) => {
    request.demand('MARKETING');
    const {
      allSelected = false,
      includedCustomerIds = [],
      excludedCustomerIds = [],
      ...sent
    } = attributesOf<Initialization & AudienceSelection>(request.body);
    // All ids are checked before the draft is begun, so one foreign client refuses the whole
    // request.
    for (const id of [...includedCustomerIds, ...excludedCustomerIds])
      request.own(request.tables.clients, id);
    const selection = { allSelected, includedCustomerIds, excludedCustomerIds };
    return done(request, TYPE.INITIALIZE_FOR_AUDIENCE, begin(request, sent, { selection }));
  },

  /** A new campaign for those who got an earlier one, or for some of them. */
  [`POST /${TYPE.CAMPAIGN}/:campaignId/follow-ups`]: (request) => {
    const { tables, params, body, own, demand } = request;
    demand('MARKETING');
    const earlier = own(tables.campaigns, params.campaignId);
    const { shouldDuplicate, query = '', status, ...sent } = attributesOf<FollowUp>(body);
    // Everybody is selected unless the request says otherwise, unlike in the route above, where
    // nobody is.
    const { allSelected = true, includedCustomerIds = [], excludedCustomerIds = [] } = sent;
    const found = recipientsFound(request, earlier, query, status).map(({ client }) => client.id);
    const isSelected = selectionTest({ allSelected, includedCustomerIds, excludedCustomerIds });
    const { offer, voucher, smsBody } = earlier;
    const isMail = earlier.campaignType === CAMPAIGN_TYPE.EMAIL_COMPOSER;
    // The choice is written down as a fixed list of clients. If 12 of 40 recipients match the
    // filter and 10 of them are selected, those 10 stay, even when others react later. Offer and
    // voucher are copied as settings only; the earlier offer's key is not passed on.
    const campaign = begin(
      request,
      { ...sent, upselledFromCampaignId: earlier.id },
      {
        selection: {
          allSelected: false,
          includedCustomerIds: found.filter(isSelected),
          excludedCustomerIds: [],
        },
        ...(shouldDuplicate && !isMail && { offer, voucher, smsBody, campaignType: earlier.campaignType }),
      },
    );
    if (shouldDuplicate && campaign.channel === CHANNEL.EMAIL) copyMail(tables, earlier.id, campaign.id);
    return done(request, TYPE.INITIALIZE_FOR_AUDIENCE, campaign);
  },

  /** Copies everything except the time of sending. */
  [`POST /${TYPE.DUPLICATE}`]: (request) => {
    const { tables, body, own, demand } = request;
    demand('MARKETING');
    const original = own(tables.campaigns, attributesOf<{ campaignId: string }>(body).campaignId);
    // The copy gets its new id first, since its mail is stored under that id.
    const campaign = tables.campaigns.add(copyOf(request, original));
    copyMail(tables, original.id, campaign.id);
    tell(request, campaign);
    return done(request, TYPE.DUPLICATE, campaign);
  },

  [`POST /${TYPE.CANCEL}`]: (request) => {
    const { tables, world, body, own, demand } = request;
    demand('MARKETING');
    const campaign = own(tables.campaigns, attributesOf<{ campaignId: string }>(body).campaignId);
    const status = statusNow(request, campaign);
    // Goes by the clock, not by the stored state, which is still 'submitted' after sending. Due at
    // 12:00, a campaign can be cancelled at 11:59 but not at 12:00. Later on, calling it off would
    // delete the recipients from whom its results are worked out.
    if (status !== STATUS.SCHEDULED && status !== STATUS.AWAITING_APPROVAL)
      throw new Refusal(409, 'This campaign has already been sent.');
    const draft = callOff(world, campaign);
    tell(request, draft);
    return done(request, TYPE.CANCEL, draft);
  },

  /** Visits that are booked with the offer keep their price. */
  [`POST /${TYPE.END_OFFER}`]: (request) => {
    const { tables, world, body, own, demand } = request;
    demand('MARKETING');
    const campaign = own(tables.campaigns, attributesOf<{ campaignId: string }>(body).campaignId);
    // An open offer is sure to have a key, which the assertion below relies on.
    if (!isOfferOpen(request, campaign)) throw new Refusal(409, 'This offer has already ended.');
    endOffer(world, campaign.businessId, campaign.offerKey!);
    // This mark closes the offer in the documents too, so a second request to end it is refused.
    const ended = tables.campaigns.change(campaign.id, { offerEndedAt: world.clock.now().toString() });
    tell(request, ended);
    return done(request, TYPE.END_OFFER, ended);
  },

  [`GET /${TYPE.SETTINGS}`]: (visit) => {
    visit.demand('MARKETING');
    // These settings belong to the workspace, not to a campaign, and so carry its id.
    return jsonApi(resource(TYPE.SETTINGS, { id: visit.workspace.id, ...textSettingsOf(visit) }));
  },

  [`GET /${TYPE.ALLOWANCE}`]: (visit) => {
    visit.demand('MARKETING');
    return jsonApi(resource(TYPE.ALLOWANCE, { id: visit.workspace.id, ...allowanceOf(visit) }));
  },
});
