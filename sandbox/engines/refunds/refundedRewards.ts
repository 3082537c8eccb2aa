// A reward is the client's again once everything that it was taken off has been refunded.
import { returnReward, spendReward } from '#sandbox/engines/rewards/giveReward.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { itemsWith, rewardIdsIn } from '#sandbox/engines/prices/ledgers.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { refundableOf } from '#sandbox/engines/sales/refundable.ts';

const itemIdsOfReward = ({ items, discounts }: Sale, rewardId: string) =>
  discounts.find(({ type, id }) => type === 'REWARD' && id === rewardId)?.itemIds ??
  itemsWith(items, 'REWARD', rewardId).map(({ id }) => id);

/** Whether this sale has returned the reward, and others have used it up since. */
function hasMovedOn(tables: Tables, rewardId: string, sale: Sale): boolean {
  const { saleIds, uses } = tables.rewards.need(rewardId);
  return !saleIds.includes(sale.id) && saleIds.length >= (uses ?? Infinity);
}

/** Call it after a refund of this sale, or after that refund was voided. */
export function moveRewards(tables: Tables, sale: Sale) {
  for (const rewardId of rewardIdsIn(sale)) {
    if (hasMovedOn(tables, rewardId, sale)) continue;
    const itemIds = itemIdsOfReward(sale, rewardId);
    const isKept = refundableOf(tables, sale).items.some(
      ({ sold, left }) => itemIds.includes(sold.id) && (isPositive(left.gross) || !isPositive(sold.gross)),
    );
    if (isKept) spendReward(tables, rewardId, sale);
    else returnReward(tables, rewardId, sale);
  }
}

/** This refund gave a reward back, and another sale has used it since. */
export function hasRewardMovedOn(tables: Tables, { originalSaleId, items }: Sale): boolean {
  const sale = tables.sales.get(originalSaleId);
  if (!sale) return false;
  return rewardIdsIn(sale).some(
    (rewardId) =>
      hasMovedOn(tables, rewardId, sale) &&
      items.some(({ id }) => itemIdsOfReward(sale, rewardId).includes(id)),
  );
}
