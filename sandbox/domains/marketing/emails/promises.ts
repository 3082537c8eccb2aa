// What a mail's words about a deal or a reward were written for. They are the salon's own, so they stay when the deal
// changes, and the mail waits until somebody has corrected them.
import { friendRewards, rewardsForBoth } from '#sandbox/domains/marketing/public-site/friendPage.ts';
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import type { RewardTemplate } from '#sandbox/model/loyalty.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import type { EmailBlock } from '#src/marketing/email-builder/emailDocument.ts';
import { coversLess, reachOf } from './dealReach.ts';
import type { EmailTemplate, Promised } from './model.ts';

/** What a reward takes off, and where. Its name may change while it gives the same. */
const worthOf = (rewards: readonly RewardTemplate[]) =>
  rewards.map(({ type, value, minOrderAmount, pricingLevelIds, bundleIds, productIds }) => [
    ...[type, Number(value), Number(minOrderAmount)],
    ...[pricingLevelIds, bundleIds, productIds],
  ]);

/** What a block can promise at the moment, and how the business calls it. */
function keptBy(
  tables: Tables,
  businessId: string,
  block: EmailBlock,
): { name: string; gives: Promised } | undefined {
  if (block.type === 'referral') {
    const terms = friendRewards(tables, businessId, wordsIn('en')).join(' ');
    const worth = JSON.stringify(rewardsForBoth(tables, businessId).map(worthOf));
    return { name: String(block.titleText), gives: { terms, worth, endDate: null } };
  }
  const deal = block.type === 'deal' ? tables.deals.get(String(block.dealId)) : undefined;
  if (!deal) return undefined;
  const { name, discountType, discountValue, code, startDate, endDate } = deal;
  const terms = `${Number(discountValue)} ${discountType} ${code}`;
  return { name, gives: { terms, startDate, endDate, reach: reachOf(deal) } };
}

/** By the blocks' ids. A block that stays as it was keeps its promise; a changed one is about today's terms. */
export function promisesIn(
  tables: Tables,
  { businessId, document }: Pick<EmailTemplate, 'businessId' | 'document'>,
  earlier?: EmailTemplate,
): Record<string, Promised> {
  const before = new Map(earlier?.document.blocks.map((block) => [block.id, block]));
  const promises = document.blocks.flatMap((block) => {
    const isUntouched = deepEqual(before.get(block.id), block);
    const promised =
      (isUntouched && earlier?.promises?.[block.id]) || keptBy(tables, businessId, block)?.gives;
    return promised ? [[block.id, promised] as const] : [];
  });
  return Object.fromEntries(promises);
}

/** Whether clients get something else, or less, on that day. */
function isBroken(promised: Promised, now: Promised, day: string): boolean {
  const { startDate = day } = now;
  return (
    (promised.worth ? promised.worth !== now.worth : promised.terms !== now.terms) ||
    (promised.startDate !== undefined && startDate > promised.startDate && startDate > day) ||
    (now.endDate !== null && (!promised.endDate || now.endDate < promised.endDate)) ||
    (promised.reach !== undefined && now.reach !== undefined && coversLess(promised.reach, now.reach))
  );
}

/** The name of the first deal or reward that doesn't give clients what the mail says, if it goes out on that day. */
export function changedPromiseIn(
  tables: Tables,
  mail: EmailTemplate | undefined,
  day: string,
): string | undefined {
  const { businessId, document, promises = {} } = mail ?? {};
  return document?.blocks
    .map((block) => ({ promised: promises[block.id], kept: keptBy(tables, businessId!, block) }))
    .find(({ promised, kept }) => promised?.terms && kept && isBroken(promised, kept.gives, day))?.kept?.name;
}
