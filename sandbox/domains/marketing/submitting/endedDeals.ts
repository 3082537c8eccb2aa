// A mail or a text mustn't promise what nobody gets any more.
import type { Campaign } from '#sandbox/domains/marketing/campaigns/model.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { DEAL_ENDED } from '#src/marketing/wire.ts';

/** The first deal in a campaign's mail that is over, or switched off, at that moment. */
export function endedDealIn(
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

/** What a campaign promises although it isn't on sale any more: a deal, a voucher, or a service with an offer. */
export function endedPromiseIn(tables: Tables, campaign: Campaign, moment: number): string | undefined {
  const vouchers = campaign.voucher?.voucherTemplateIds.map((id) => tables.voucherTemplates.need(id)) ?? [];
  const services = (
    campaign.offer?.allServices ? [] : (campaign.offer?.includedServicePricingLevelIds ?? [])
  ).map((id) => tables.services.need(tables.pricingLevels.need(id).serviceId));
  return (
    endedDealIn(tables, campaign, moment) ??
    vouchers.find(({ deletedAt }) => deletedAt) ??
    services.find(({ archived }) => archived)
  )?.name;
}

export function demandLastingDeals(tables: Tables, campaign: Campaign, moment: number) {
  const deal = endedDealIn(tables, campaign, moment);
  if (deal) throw refusedForm([{ field: 'scheduledAt', code: DEAL_ENDED, meta: { deal: deal.name } }]);
}
