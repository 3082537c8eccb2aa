// A mail or a text mustn't promise what nobody gets any more.
import { nameOfOfferItem } from '#sandbox/engines/onWire/soldOnWire.ts';
import type { Campaign } from '#sandbox/model/campaigns.ts';
import { changedPromiseIn } from '#sandbox/domains/marketing/emails/promises.ts';
import { missingBehind } from '#sandbox/domains/marketing/public-site/soldTargets.ts';
import { isOffMenu } from '#sandbox/engines/menu/offMenu.ts';
import type { Words } from '#sandbox/engines/messages/words.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Deal } from '#sandbox/model/deals.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import {
  CAMPAIGN_LINK_TYPE,
  CAMPAIGN_TYPE,
  DEAL_CHANGED,
  DEAL_ENDED,
  OFFER_ENDED,
  type Selection,
} from '#src/marketing/wire.ts';
import { offeredIn, voucherIdsIn } from '#sandbox/engines/rewards/campaignsToCome.ts';

type Salon = Pick<World, 'tables' | 'flags'>;

/** The day on the salon's calendar. */
function dayAt({ businesses }: Tables, { businessId }: Pick<Campaign, 'businessId'>, moment: number) {
  const { timeZone } = businesses.need(businessId);
  return Temporal.Instant.fromEpochMilliseconds(moment).toZonedDateTimeISO(timeZone).toPlainDate().toString();
}

/** Whether clients can still buy or book something that the deal is for. */
function hasAnythingLeft(tables: Tables, { servicesByLocation, products, memberships, vouchers }: Deal) {
  const isLeft = ({ all, ids }: Selection, prefix: string) =>
    all || ids.some((id) => !isOffMenu(tables, `${prefix}${id}`));
  return (
    [products.allSelected, memberships.all, vouchers.all].includes(true) ||
    [products, memberships, vouchers].some(({ ids }) => ids.length > 0) ||
    Object.entries(servicesByLocation).some(
      ([locationId, { services, packages }]) =>
        !tables.locations.get(locationId)?.deletedAt &&
        (isLeft(services, 'spl') || (packages && isLeft(packages, 'p'))),
    )
  );
}

/** The first deal in a campaign's mail that nobody can use any more on that day. */
const endedDealIn = (tables: Tables, { id }: Pick<Campaign, 'id'>, day: string) =>
  (tables.emailTemplates.get(id)?.document.blocks ?? [])
    .flatMap((block) => (block.type === 'deal' ? (tables.deals.get(block.dealId) ?? []) : []))
    .find((deal) => {
      const ends = [deal.endDate, deal.appointmentDates?.end];
      return !deal.active || ends.some((end) => end && end < day) || !hasAnythingLeft(tables, deal);
    });

const vouchersIn = (tables: Tables, campaign: Campaign) =>
  voucherIdsIn(campaign).map((id) => tables.voucherTemplates.need(id));

/** What a campaign promises although it isn't on sale any more: a deal, a voucher, or a service with an offer. */
function endedPromiseIn(tables: Tables, campaign: Campaign, day: string): string | undefined {
  const ended =
    endedDealIn(tables, campaign, day) ?? vouchersIn(tables, campaign).find(({ deletedAt }) => deletedAt);
  const missing = offeredIn(campaign).find((id) => isOffMenu(tables, id));
  return ended?.name ?? (missing && nameOfOfferItem(tables, missing));
}

/** What a button or a picture in the mail leads to, although clients can't buy it there any more. */
function offlineBehindLinksIn(world: Salon, { id, businessId }: Campaign): string | undefined {
  const { tables } = world;
  const business = tables.businesses.need(businessId);
  return tables.emailTemplates
    .get(id)
    ?.document.blocks.flatMap((block) => {
      const isLinked = block.type === 'button' || (block.type === 'image' && block.enableLink);
      return (isLinked && block.link && missingBehind(world, business, block.link)) || [];
    })
    .at(0);
}

const endsBefore = ({ campaignType, offer }: Campaign, day: string) =>
  campaignType === CAMPAIGN_TYPE.SPECIAL_OFFER && Boolean(offer?.lastDay && offer.lastDay < day);

/** Why it can't go out at that moment, for the person who has written it. */
export function brokenPromiseIn(
  world: Salon,
  campaign: Campaign,
  moment: number,
): ((words: Pick<Words, 'say'>) => string) | undefined {
  const { tables } = world;
  const day = dayAt(tables, campaign, moment);
  const ended = endedPromiseIn(tables, campaign, day);
  if (ended) return ({ say }) => say('“$1”, which has ended', ended);
  if (endsBefore(campaign, day)) return ({ say }) => say('“$1”, which has ended', say('Special offer'));
  // The booking link leads to a page that no longer has it.
  const isLinked = campaign.smsLinkType === CAMPAIGN_LINK_TYPE.BOOK_NOW_LINK;
  const voucher = vouchersIn(tables, campaign).find(({ availableOnline }) => !availableOnline);
  const offline = (isLinked && voucher?.name) || offlineBehindLinksIn(world, campaign);
  if (offline) return ({ say }) => say('“$1”, which is no longer available online', offline);
  const changed = changedPromiseIn(tables, tables.emailTemplates.get(campaign.id), day);
  if (!changed) return undefined;
  return ({ say }) => say('“$1”, which has changed since the email was written', changed);
}

export function demandKeptPromises(tables: Tables, campaign: Campaign, moment: number) {
  const refuse = (code: string, deal: string) =>
    refusedForm([{ field: 'scheduledAt', code, meta: { deal } }]);
  const day = dayAt(tables, campaign, moment);
  const ended = endedDealIn(tables, campaign, day);
  if (ended) throw refuse(DEAL_ENDED, ended.name);
  if (endsBefore(campaign, day)) throw refusedForm([{ field: 'scheduledAt', code: OFFER_ENDED }]);
  const changed = changedPromiseIn(tables, tables.emailTemplates.get(campaign.id), day);
  if (changed) throw refuse(DEAL_CHANGED, changed);
}
