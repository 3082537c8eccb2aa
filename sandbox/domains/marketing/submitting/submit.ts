// From the payment to the last message.
import { callOff } from '#sandbox/domains/marketing/campaigns/drafts.ts';
import type { Campaign } from '#sandbox/model/campaigns.ts';
import { nameOfCampaign } from '#sandbox/engines/messages/nameOfCampaign.ts';
import { writeCampaignMail } from '#sandbox/domains/marketing/emails/rendering.ts';
import { unsubscribePath } from '#sandbox/engines/automatedMessages/write.ts';
import {
  isReachableByEmail,
  isReachableBySms,
  mailedTo,
  textedTo,
} from '#sandbox/engines/clientSegments/members.ts';
import { hasStrangersEmail } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { giveOffer } from '#sandbox/engines/rewards/giveOffer.ts';
import { chargeFor } from '#sandbox/engines/platform/platformCharges.ts';
import { languageFor, wordsIn } from '#sandbox/engines/messages/words.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import {
  CAMPAIGN_CHANNEL as CHANNEL,
  CAMPAIGN_TYPE as TYPE,
  type CampaignChannel,
} from '#src/marketing/wire.ts';
import { escapeHtml } from '#src/shared-ui/rich-text/escapeHtml.ts';
import type { Audience } from './audience.ts';
import { brokenPromiseIn } from './brokenPromises.ts';
import { messageWith } from './message.ts';
import { textFor, variablesOf } from './variables.ts';

/**
 * In milliseconds of the world's clock: a campaign paid at 10:00:00 is approved at 10:00:30, and
 * can't go out before that.
 */
const REVIEW_TAKES = 30_000;

/**
 * For each channel, how to tell whether a client may be written to, and the address by which
 * recipientsBy recognises duplicates.
 */
const WAYS = {
  [CHANNEL.EMAIL]: { isReachable: isReachableByEmail, addressOf: mailedTo },
  [CHANNEL.SMS]: { isReachable: isReachableBySms, addressOf: textedTo },
};

/**
 * Recipients on a channel. Since the payment, some may have unsubscribed, and two may have been merged or have the same
 * address now.
 */
function recipientsBy({ tables }: World, { id, channel: own }: Campaign, channel: CampaignChannel) {
  // This also tidies the table, so it is meant for the moment of sending and not for a mere look.
  // A recipient without a channel of its own counts for the campaign's.
  const { isReachable, addressOf } = WAYS[channel];
  const reached = new Set<string>();
  return tables
    .recipientsOfCampaign(id)
    .filter((recipient) => (recipient.channel ?? own) === channel)
    .flatMap((recipient) => {
      const client = tables.clients.need(recipient.clientId);
      const isOthers = channel === CHANNEL.EMAIL && hasStrangersEmail(tables, client);
      // The first recipient at an address gets the message. If Ann and Bo share one and Ann comes
      // first, Bo's row is removed.
      if (isReachable(client) && !isOthers && !reached.has(addressOf(client))) {
        reached.add(addressOf(client));
        return { recipient, client };
      }
      // Removed and not just skipped, so that the table lists those to whom the campaign really
      // went. Sending it again starts from these rows.
      tables.campaignRecipients.remove(recipient.id);
      return [];
    });
}

function sendMails(world: World, campaign: Campaign) {
  // For a campaign of texts alone this is empty, and the mail template below is never asked for.
  const recipients = recipientsBy(world, campaign, CHANNEL.EMAIL);
  for (const { recipient, client } of recipients) {
    const way = (path: string) => world.addressOf(`/e/${recipient.id}/${path}`);
    // Starts again with each mail, so its links become links/0, links/1 and so on in the order in
    // which they are written.
    let links = 0;
    const mail = writeCampaignMail(world, world.tables.emailTemplates.need(campaign.id), {
      client,
      unsubscribeUrl: world.addressOf(unsubscribePath(world.tables, client.id)),
      linkTo: () => way(`links/${links++}`),
      ending: `<img src="${escapeHtml(way('opened'))}" alt="" width="1" height="1">`,
    });
    world.send(client, () => ({ kind: 'email', to: client.email!, ...mail }));
  }
}

/** Sent without a visit, because the person who paid may have signed out or left the team since. */
function sendTexts(world: World, campaign: Campaign) {
  const { tables } = world;
  const workspace = tables.businesses.need(campaign.businessId);
  const variables = variablesOf({ workspace, words: wordsIn(languageFor(undefined, workspace)) });
  const reached: Client[] = [];
  for (const { recipient, client } of recipientsBy(world, campaign, CHANNEL.SMS)) {
    const link = world.addressOf(`/c/${recipient.id}`);
    world.send(client, () => ({
      kind: 'text',
      to: client.mobileNumber!,
      text: messageWith({ workspace }, textFor(client, campaign.smsBody, variables), link),
    }));
    // Everybody who has this phone has read the offer.
    reached.push(...tables.clientsWithNumber(workspace.id, client.mobileNumber).filter(isReachableBySms));
  }
  // Given once, after the loop, when everybody reached by text is known. The key is kept on the
  // campaign.
  if (campaign.campaignType === TYPE.SPECIAL_OFFER && campaign.offer)
    tables.campaigns.change(campaign.id, {
      offerKey: giveOffer(world, campaign.businessId, campaign.offer, reached),
    });
}

/** The campaign is reviewed first. Then it is sent, at once or at its time, unless somebody has canceled it. */
export function submit(visit: Visit, draft: Campaign, { mails, texts }: Audience) {
  const { tables, world } = visit;
  const approvedAt = new Date(world.clock.milliseconds + REVIEW_TAKES).toISOString();
  // Of the planned time and the approval, the later one counts. Paid at 10:00:00, a campaign
  // planned for 10:00:10 moves to 10:00:30, and one planned for 12:00 stays. The times are
  // compared as text, so scheduledAt must have the same UTC form as toISOString gives.
  const campaign = tables.campaigns.change(draft.id, {
    state: 'submitted',
    // Without its text message, a mail counts as an ordinary one.
    multichannelSupport: draft.channel === CHANNEL.EMAIL && draft.smsBoostEnabled,
    approvedAt,
    isSent: false,
    scheduledAt: draft.scheduledAt && draft.scheduledAt > approvedAt ? draft.scheduledAt : approvedAt,
  });
  // A client who gets both a mail and a text has two rows, one for each channel, and recipientsBy
  // later tells them apart by it.
  const recipients = [
    ...mails.map(({ id: clientId }) => ({ clientId, channel: CHANNEL.EMAIL })),
    ...texts.map(({ id: clientId }) => ({ clientId, channel: CHANNEL.SMS })),
  ];
  // These rows settle who gets the campaign. Clients who would match the segment only later aren't
  // added at sending.
  for (const recipient of recipients)
    tables.campaignRecipients.add({
      ...recipient,
      id: crypto.randomUUID(),
      businessId: campaign.businessId,
      campaignId: campaign.id,
      reaction: 'delivered',
      after: 0,
    });
  awaitSending(world, campaign);
  return campaign;
}

/** The writer, or the owner once the writer has left the team. */
function whoCorrects({ employees, employeesOf }: Tables, { businessId, createdById }: Campaign) {
  // A writer without an e-mail address is passed over as well. If there is no owner either, nobody
  // is written to, but the campaign still goes back to the drafts.
  const writer = employees.get(createdById);
  if (writer?.email && !writer.deletedAt) return writer;
  return employeesOf(businessId).find(({ roleId, deletedAt }) => roleId === 'owner' && !deletedAt);
}

/** Nobody keeps what it promises any more: the campaign is a draft again, and somebody is asked to correct it. */
function refuseSending(
  world: World,
  campaign: Campaign,
  promise: NonNullable<ReturnType<typeof brokenPromiseIn>>,
) {
  // Looked up before the campaign is called off. A campaign without costs has no charge, and its
  // writer shouldn't read about a refund.
  const isPaid = chargeFor(world.tables, { purpose: 'campaign', subjectId: campaign.id }) !== undefined;
  const { id, businessId } = callOff(world, campaign);
  world.publish({ table: 'campaigns', businessId, ids: [id] });
  const reader = whoCorrects(world.tables, campaign);
  if (reader?.email)
    world.send(reader, (words) => ({
      kind: 'email',
      to: reader.email,
      subject: words.say('Your campaign wasn’t sent'),
      text: [
        words.say('“$1” includes $2.', nameOfCampaign(campaign, words), promise(words)),
        isPaid
          ? words.say('The campaign is back in your drafts, and you’ll get a refund.')
          : words.say('The campaign is back in your drafts.'),
        words.say('Please correct it before you send it again.'),
      ].join(' '),
    }));
}

/**
 * May be called several times for one campaign, as after a change of time zone. Earlier timers
 * aren't canceled; each remembers the times it was set for and does nothing if they no longer fit.
 * The campaign must have a scheduledAt.
 */
export function awaitSending(world: World, { id, scheduledAt, approvedAt }: Campaign) {
  world.clock.after(Date.parse(scheduledAt!) - world.clock.milliseconds, () => {
    // Read again, because the record passed in is as old as the timer.
    const now = world.tables.campaigns.get(id);
    // It may have been called off or moved since, and moved back.
    if (now?.state !== 'submitted' || now.isSent) return;
    // Moved from 12:00 to 15:00, a campaign is skipped by the timer for 12:00. Called off and
    // submitted again for the same time, it has a new approvedAt, which stops the timer of the
    // first submission.
    if (now.approvedAt !== approvedAt || now.scheduledAt !== scheduledAt) return;
    // Checked at payment too, but a deal or a service may have ended while the campaign waited.
    const promise = brokenPromiseIn(world, now, world.clock.milliseconds);
    if (promise) return refuseSending(world, now, promise);
    // Set before anything goes out. If a campaign was moved away and back, two timers fit, and the
    // second one stops at isSent.
    world.tables.campaigns.change(id, { isSent: true });
    sendMails(world, now);
    sendTexts(world, now);
  });
}
