import { dependent } from '#sandbox/engines/dependents.ts';
import type { World } from '#sandbox/world/World.ts';

/** Campaigns that are paid for and promise this voucher, but haven't gone out yet. */
export function dependentsOfVoucher({ tables, clock }: World, template: { id: string; businessId: string }) {
  const names = tables
    .campaignsOf(template.businessId)
    .filter(
      ({ state, scheduledAt, voucher }) =>
        state === 'submitted' &&
        Date.parse(scheduledAt ?? '') > clock.milliseconds &&
        voucher?.voucherTemplateIds.includes(template.id),
    )
    .map(({ title, campaignType }) => title || campaignType);
  return dependent('CAMPAIGNS_TO_COME', names.length, { names });
}
