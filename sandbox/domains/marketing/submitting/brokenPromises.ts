// A mail or a text mustn't promise what nobody gets any more.
import { nameOfOfferItem } from '#sandbox/domains/checkout/soldOnWire.ts';
import type { Campaign } from '#sandbox/domains/marketing/campaigns/model.ts';
import { changedPromiseIn } from '#sandbox/domains/marketing/emails/promises.ts';
import { isOffMenu } from '#sandbox/engines/prepaid/offMenu.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { DEAL_CHANGED, DEAL_ENDED } from '#src/marketing/wire.ts';

/** The first deal in a campaign's mail that is over, or switched off, at that moment. */
function endedDealIn(
  tables: Tables,
  { id, businessId }: Pick<Campaign, 'id' | 'businessId'>,
  moment: number,
) {
  const { timeZone } = tables.businesses.need(businessId);
  const day = Temporal.Instant.fromEpochMilliseconds(moment).toZonedDateTimeISO(timeZone).toPlainDate();
  return (tables.emailTemplates.get(id)?.document.blocks ?? [])
    .flatMap((block) => (block.type === 'deal' ? (tables.deals.get(block.dealId) ?? []) : []))
    .find(({ active, endDate }) => !active || (endDate && endDate < day.toString()));
}

/** The variants ("spl12") and bundles ("p3") that a campaign's offer names. */
export const offeredIn = ({ offer }: Campaign): string[] =>
  offer && !offer.allServices
    ? [
        ...offer.includedServicePricingLevelIds.map((id) => `spl${id}`),
        ...offer.includedPackageIds.map((id) => `p${id}`),
      ]
    : [];

/** What a campaign promises although it isn't on sale any more: a deal, a voucher, or a service with an offer. */
function endedPromiseIn(tables: Tables, campaign: Campaign, moment: number): string | undefined {
  const vouchers = campaign.voucher?.voucherTemplateIds.map((id) => tables.voucherTemplates.need(id)) ?? [];
  const ended = endedDealIn(tables, campaign, moment) ?? vouchers.find(({ deletedAt }) => deletedAt);
  const missing = offeredIn(campaign).find((id) => isOffMenu(tables, id));
  return ended?.name ?? (missing && nameOfOfferItem(tables, missing));
}

/** Why it can't go out at that moment, for the person who has written it. */
export function brokenPromiseIn(tables: Tables, campaign: Campaign, moment: number): string | undefined {
  const ended = endedPromiseIn(tables, campaign, moment);
  if (ended) return `“${ended}”, which has ended`;
  const changed = changedPromiseIn(tables, tables.emailTemplates.get(campaign.id));
  return changed && `“${changed}”, which has changed since the email was written`;
}

export function demandKeptPromises(tables: Tables, campaign: Campaign, moment: number) {
  const refuse = (code: string, deal: string) =>
    refusedForm([{ field: 'scheduledAt', code, meta: { deal } }]);
  const ended = endedDealIn(tables, campaign, moment);
  if (ended) throw refuse(DEAL_ENDED, ended.name);
  const changed = changedPromiseIn(tables, tables.emailTemplates.get(campaign.id));
  if (changed) throw refuse(DEAL_CHANGED, changed);
}
