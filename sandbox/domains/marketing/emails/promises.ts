// What a mail's words about a deal or a reward were written for. They are the salon's own, so they stay when the deal
// changes, and the mail waits until somebody has corrected them.
import { friendRewards } from '#sandbox/domains/marketing/public-site/friendPage.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import type { EmailBlock } from '#src/marketing/email-builder/emailDocument.ts';
import { coversLess, reachOf } from './dealReach.ts';
import type { EmailTemplate, Promised } from './model.ts';

interface Kept extends Promised {
  /** How the business calls it. */
  name: string;
}

/** What a block can promise at the moment. */
function keptBy(tables: Tables, businessId: string, block: EmailBlock): Kept | undefined {
  if (block.type === 'referral') {
    const terms = friendRewards(tables, businessId).join(' ');
    return { name: String(block.titleText), terms, endDate: null };
  }
  const deal = block.type === 'deal' ? tables.deals.get(String(block.dealId)) : undefined;
  if (!deal) return undefined;
  const { name, discountType, discountValue, code, endDate } = deal;
  const terms = `${Number(discountValue)} ${discountType} ${code}`;
  return { name, terms, endDate, reach: reachOf(deal) };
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
    const promised = (isUntouched && earlier?.promises?.[block.id]) || keptBy(tables, businessId, block);
    if (!promised) return [];
    const { terms, endDate, reach } = promised;
    return [[block.id, { terms, endDate, ...(reach && { reach }) }] as const];
  });
  return Object.fromEntries(promises);
}

/** The name of the first deal or reward that gives clients something else, or less, than the mail says. */
export function changedPromiseIn(tables: Tables, mail: EmailTemplate | undefined): string | undefined {
  const { businessId, document, promises = {} } = mail ?? {};
  return document?.blocks
    .map((block) => ({ promised: promises[block.id], kept: keptBy(tables, businessId!, block) }))
    .find(
      ({ promised, kept }) =>
        promised?.terms &&
        kept &&
        (promised.terms !== kept.terms ||
          (kept.endDate !== null && (!promised.endDate || kept.endDate < promised.endDate)) ||
          (promised.reach && kept.reach && coversLess(promised.reach, kept.reach))),
    )?.kept?.name;
}
