/*
 * Turns a campaign into JSON:API resources: the campaign itself first, then its offer and voucher
 * settings, its statistics and, once it has gone out, its revenue. Status, figures and the end of
 * sending are worked out from the world's clock while the answer is built, so none of them is
 * stored. Building the documents also sets a timer for the campaign's next turn, through which
 * open pages hear of it without anybody changing the campaign.
 */
import { todayAt } from '#sandbox/world/wallClock.ts';
import { reachedBySms } from '#sandbox/engines/clientSegments/members.ts';
import { chargeFor } from '#sandbox/engines/platform/platformCharges.ts';
import { link, type Resource, resource } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { World } from '#sandbox/world/World.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import type { EmailDocument } from '#src/marketing/email-builder/emailDocument.ts';
import { CAMPAIGN_RESOURCE as TYPE } from '#src/marketing/wire.ts';
import type { Campaign } from '#sandbox/model/campaigns.ts';
import { completedAt, figuresOf, hasGoneOut, statusAt } from './results.ts';
import { canSendTexts } from './sending.ts';

/** Pence, cents; a yen has none. */
export function inSubunits({ workspace }: Visit, amount: string) {
  const currency = new Intl.NumberFormat('en', { style: 'currency', currency: workspace.currencyCode });
  // The currency decides the factor: 12.34 pounds have two digits and become 1234, 1200 yen have
  // none and stay 1200.
  const { maximumFractionDigits = 2 } = currency.resolvedOptions();
  return Number(roundAmount(multiplyAmount(amount, 10 ** maximumFractionDigits), 0));
}

/**
 * Turns for which a timer is already running, per world. Without it, every reading of a campaign
 * would add another timer for the same moment.
 */
const awaited = new WeakMap<World, Set<string>>();

/** Pages that show a campaign are told when it is approved, when sending begins, and when it ends. */
function tellWhenItGoes({ world, tables }: Visit, campaign: Campaign) {
  if (campaign.state !== 'submitted') return;
  const now = world.clock.milliseconds;
  const { approvedAt, scheduledAt } = campaign;
  const turns = [Date.parse(approvedAt ?? scheduledAt!), Date.parse(scheduledAt!)];
  // Takes the first turn still ahead, which relies on the order approval, sending, end. Approved
  // at 10:00, due at 12:00 with 25 recipients, it ends at 12:03; asked at 11:00, the next turn is
  // 12:00.
  const next = [...turns, completedAt(tables, campaign)].find((at) => at > now);
  const known = awaited.get(world) ?? new Set();
  awaited.set(world, known);
  // The moment is part of the key, so a campaign that is submitted again for another time gets a
  // new timer.
  const key = `${campaign.id} ${next}`;
  if (!next || known.has(key)) return;
  known.add(key);
  world.clock.after(next - now, () => {
    // No further timer is set here: the one for the following turn comes when the documents are
    // next built.
    known.delete(key);
    world.publish({ table: 'campaigns', businessId: campaign.businessId, ids: [campaign.id] });
  });
}

/** The first picture of a mail. */
function pictureIn({ addressOf }: World, mail: EmailDocument | undefined): string | null {
  const [address] = mail?.blocks.flatMap((block) => (block.type === 'image' && block.src) || []) ?? [];
  if (!address) return null;
  return address.startsWith('/') ? addressOf(address) : address;
}

/** How many of a mail's recipients a text message would also reach. */
const textReachOf = ({ tables, workspace }: Visit, { id }: Campaign) =>
  canSendTexts(workspace)
    ? reachedBySms(tables.recipientsOfCampaign(id).map(({ clientId }) => tables.clients.need(clientId)))
        .length
    : 0;

/** Whether clients can still use what it has offered. */
export function isOfferOpen(visit: Visit, { offer, offerKey, offerEndedAt }: Campaign) {
  // The last day still counts: the offer closes on the day after it.
  return Boolean(offer && offerKey && !offerEndedAt && !(offer.lastDay && offer.lastDay < todayAt(visit)));
}

/** A campaign, and beside it its settings and what came of it. */
export function campaignDocuments(visit: Visit, campaign: Campaign): [Resource, ...Resource[]] {
  const { tables, world } = visit;
  const now = world.clock.milliseconds;
  // Whatever is not taken out here reaches the answer through the rest, so a new field of a
  // campaign is sent along unless it is named on this line.
  const { id, businessId: _, state: __, offer, voucher, createdById, selection, ...others } = campaign;
  const { smsBoostEnabled, ...facts } = others;
  const segment = tables.clientSegments.get(facts.segmentId);
  const mail = tables.emailTemplates.get(id);
  tellWhenItGoes(visit, campaign);

  const status = statusAt(tables, campaign, now);
  const creator = tables.employees.get(createdById);
  const figures = figuresOf(tables, campaign, now);
  const money = {
    sales: inSubunits(visit, figures.salesValue),
    bookings: inSubunits(visit, figures.bookingsValue),
  };
  // The id joins type and campaign, and the links of the campaign below must be spelt the same way
  // to find these resources.
  const withId = <Row extends object>(type: string, row: Row) =>
    resource(type, { id: `${type}-${id}`, ...row });
  // A missing offer or voucher stays null here and is dropped when the list is put together.
  const settings = {
    offerConfiguration: offer && withId(TYPE.OFFER, { ...offer, isOpen: isOfferOpen(visit, campaign) }),
    voucherConfiguration: voucher && withId(TYPE.VOUCHER, voucher),
  };
  return [
    resource(
      TYPE.CAMPAIGN,
      {
        id,
        ...facts,
        status,
        completedAt: status === 'completed' ? new Date(completedAt(tables, campaign)).toISOString() : null,
        thumbnailUrlSmall: pictureIn(world, mail?.document),
        smsBoostConfiguration: { enabled: smsBoostEnabled },
        emailPresetId: mail?.presetId ?? null,
        emailSubject: mail?.emailSubject ?? '',
        hasAudience: Boolean(facts.segmentId ?? selection),
        segmentName: segment?.predefined ? visit.words.say(segment.name) : (segment?.name ?? null),
        paymentMethod: chargeFor(tables, { purpose: 'campaign', subjectId: id })?.method ?? null,
        createdBy: fullNameOf(creator),
      },
      {
        offerConfiguration: offer && link(TYPE.OFFER, `${TYPE.OFFER}-${id}`),
        voucherConfiguration: voucher && link(TYPE.VOUCHER, `${TYPE.VOUCHER}-${id}`),
      },
    ),
    ...Object.values(settings).flatMap((one) => one ?? []),
    withId(TYPE.STATISTICS, {
      sentTo: figures.sentTo,
      delivered: figures.delivered,
      opened: figures.opened,
      clicked: figures.clicked,
      appointmentsCount: figures.appointmentsCount,
      potentialReach: textReachOf(visit, campaign),
    }),
    ...(hasGoneOut(campaign, now) ? [withId(TYPE.REVENUE, money)] : []),
  ];
}
