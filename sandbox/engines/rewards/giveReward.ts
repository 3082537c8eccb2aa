// Rewards in the hands of clients: given, used by sales, given back by refunds.
import type { Reward, RewardTemplate } from '#sandbox/model/loyalty.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { REWARD_USAGE_LIMIT } from '#src/clients/wire.ts';
import type { Writer } from '#sandbox/world/author.ts';

/**
 * Creates clients' rewards from templates and records which sales have used them. Value, uses and
 * expiry are stored on the reward when it is given; spending and returning change only `saleIds`,
 * so what is left follows from `uses` and `saleIds` together. Of the functions here, only
 * `giveRewardOnce` publishes a change.
 */
type Sold = { id: string };

export function usesOf({ usageLimit, usageQuantity }: RewardTemplate): number | null {
  if (usageLimit === REWARD_USAGE_LIMIT.NO_LIMIT) return null;
  // A quantity limit without a number counts as one use, as does any limit not handled above.
  return usageLimit === REWARD_USAGE_LIMIT.QUANTITY_LIMIT ? (usageQuantity ?? 1) : 1;
}

function endOf({ expiryPeriod }: RewardTemplate, givenAt: string): string | null {
  if (!expiryPeriod) return null;
  const { unit, value } = expiryPeriod;
  // Months need a calendar, which an instant lacks. A month from 31 January ends on the last day
  // of February.
  const end = Temporal.Instant.from(givenAt)
    .toZonedDateTimeISO('UTC')
    .add(unit === 'DAYS' ? { days: value } : { months: value });
  return end.toInstant().toString();
}

/**
 * `own` is spread last and wins over the template, even where it holds an explicit undefined.
 */
export const giveReward = (
  tables: Tables,
  template: RewardTemplate,
  clientId: string,
  grantedAt: string,
  own: Partial<Pick<Reward, 'value' | 'cause' | 'expiresAt'>> = {},
): Reward =>
  tables.rewards.add({
    id: tables.rewards.newId(template.businessId),
    businessId: template.businessId,
    clientId,
    templateId: template.id,
    value: template.value,
    saleIds: [],
    uses: usesOf(template),
    grantedAt,
    expiresAt: endOf(template, grantedAt),
    ...own,
  });

/** Gives a reward only once for the same cause. Returns whether the client has got it now. */
export function giveRewardOnce(
  { tables, now, publish }: Writer,
  clientId: string,
  templateId: string,
  cause: string,
): boolean {
  const template = tables.rewardTemplates.get(templateId);
  // The cause is compared across all of the client's rewards, used or expired ones included,
  // whatever their template.
  if (!template || tables.rewardsOfClient(clientId).some((reward) => reward.cause === cause)) return false;
  const { id, businessId } = giveReward(tables, template, clientId, now, { cause });
  publish({ table: 'rewards', businessId, ids: [id] });
  return true;
}

export function returnReward(tables: Tables, rewardId: string, sale: Sold) {
  const { saleIds } = tables.rewards.need(rewardId);
  tables.rewards.change(rewardId, { saleIds: saleIds.filter((id) => id !== sale.id) });
}

export function spendReward(tables: Tables, rewardId: string, sale: Sold) {
  const { saleIds } = tables.rewards.need(rewardId);
  // The set makes a repeated call for the same sale count as one use.
  tables.rewards.change(rewardId, { saleIds: [...new Set([...saleIds, sale.id])] });
}

/**
 * A changed template doesn't change what clients already have: their rewards keep the terms under which they were
 * given.
 */
export function changeTemplate(tables: Tables, id: string, changes: Partial<RewardTemplate>): RewardTemplate {
  const held = tables.rewardsOfTemplate(id);
  if (held.length) {
    const template = tables.rewardTemplates.need(id);
    // The copy takes the old terms and the held rewards, so it must be made before the change
    // below. The original id stays with the current terms for whoever gives rewards by it.
    const past = tables.rewardTemplates.add({
      ...template,
      id: tables.rewardTemplates.newId(template.businessId),
    });
    for (const reward of held) tables.rewards.change(reward.id, { templateId: past.id });
  }
  return tables.rewardTemplates.change(id, changes);
}
