/*
 * Finds what is wrong with the blocks of an email before it is sent. findBlockErrors chooses the
 * checks by the type of the block and gives messages by field name, or an empty object if there
 * are none; findBlockFault runs it on all blocks and picks the first one with an error. The small
 * checks return '' when a field is in order, and "only" drops those entries. Image loads and deal
 * requests go through two caches that live as long as the module.
 */
import { businessToday } from '#src/core/entities/today.ts';
import { preloadImages } from '#src/core/files/imageUrls.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { store } from '#src/core/store/store.ts';
import { type Deal, dealSelectors } from '#src/marketing/deals/dealModels.ts';
import { readDeals } from '#src/marketing/deals/dealsApi.ts';
import { createBlock } from '#src/marketing/email-builder/blockKinds.ts';
import { mailLink, SOCIAL_FIELDS } from '#src/marketing/email-builder/blockLooks.ts';
import { blocksToPlainText } from '#src/marketing/email-builder/blocksToPlainText.ts';
import {
  type EmailBlock,
  type ImageBlock,
  isKnownBlock,
  type SocialBlock,
} from '#src/marketing/email-builder/emailDocument.ts';
import { IMAGE_PLACEHOLDER_URL } from '#src/marketing/email-builder/imagePlaceholder.ts';
import { __ } from '#src/marketing/texts.ts';
import { DEAL_STATUS } from '#src/marketing/wire.ts';
import { TimedPromiseCache } from './TimedPromiseCache.ts';

/** The errors in a block's fields, by field name. */
type BlockErrors = Readonly<Record<string, string>>;
/**
 * Shared by all the branches without an error, so it must not be changed.
 */
const NONE: BlockErrors = {};

const imageLoadCache = new TimedPromiseCache(async (address: string) => (await preloadImages([address]))[0]!);
/**
 * The response itself is not used: dealError waits for it and then looks in the store. An answer
 * kept after the store was emptied would make a running deal look ended.
 */
const dealResponseCache = new TimedPromiseCache(async (id: string) => (await readDeals(id)).body);
// The deals themselves have gone from the store.
onDataReset(() => dealResponseCache.clear());

/**
 * The caller chooses the message for an empty or blank address. Passing '' makes the link
 * optional, as socialErrors does.
 */
const linkError = (address: string | undefined, missing: string) => {
  if (!address?.trim()) return missing;
  return mailLink(address) ? '' : __('Enter an address that starts with https://');
};

/**
 * Leaves only fields with a message, so that having a key means having an error. findBlockFault
 * counts on this.
 */
const only = (errors: Record<string, string>) =>
  Object.fromEntries(Object.entries(errors).filter(([, message]) => message));

async function sourceError({ src }: ImageBlock) {
  if (!src) return __('Image is required');
  const isPlaceholder = src.includes('image-placeholder') || src === IMAGE_PLACEHOLDER_URL;
  // A placeholder is settled first, so it is never loaded.
  const isMissing = isPlaceholder || (await imageLoadCache.read(src)).type === 'error';
  return isMissing ? __('Image is not found') : '';
}

/**
 * The dates are compared as text, which needs year, month and day in that order on both sides. A
 * deal that ends today is not over yet, and one without an end date is over only by its status.
 */
function isOver({ status, currentVersion }: Deal) {
  const today = businessToday().toString();
  return status !== DEAL_STATUS.ENABLED || Boolean(currentVersion?.endDate && currentVersion.endDate < today);
}

async function dealError(dealId: string) {
  if (!dealId) return __('Choose a deal');
  try {
    await dealResponseCache.read(dealId);
  } catch (error) {
    // A failed request says nothing about the deal.
    if (refusalOf(error) !== 'gone') return '';
  }
  // A deal that the store lacks is treated like one that has ended.
  const deal = dealSelectors.getDealsDict(store.getState())[dealId];
  return !deal || isOver(deal) ? __('This deal has ended. Choose another one.') : '';
}

const socialErrors = (block: SocialBlock) =>
  only(
    Object.fromEntries(
      SOCIAL_FIELDS.map((field) => [field, block[field] ? linkError(block[field], '') : '']),
    ),
  );

/**
 * Variables get no value here. Both texts in the comparison below are made this way, so a change
 * of looks alone doesn't count as writing.
 */
const wordsOf = (block: EmailBlock) => blocksToPlainText({ getByName: () => undefined })([block]);

/** These errors never stop a change from being saved, only the email from being sent. */
export async function findBlockErrors(block: EmailBlock): Promise<BlockErrors> {
  if (!isKnownBlock(block)) return NONE;
  switch (block.type) {
    case 'title':
    case 'paragraph': {
      const isUnwritten = wordsOf(block) === wordsOf(createBlock(block.type));
      return isUnwritten ? { content: __('Write your own text here, or remove this block.') } : NONE;
    }
    case 'button':
      return only({ link: linkError(block.link, __('Enter a link')) });
    case 'image':
      // The order of the keys counts: findBlockFault reports a bad image before a bad link.
      return only({
        src: await sourceError(block),
        link: block.enableLink ? linkError(block.link, __('Enter a link')) : '',
      });
    case 'social':
      return socialErrors(block);
    case 'deal':
      return only({ dealId: await dealError(block.dealId) });
    default:
      return NONE;
  }
}

/** The first block that can't be sent, and why. */
export async function findBlockFault(blocks: readonly EmailBlock[]) {
  // The checks run side by side, but their results keep the order of the blocks, so "first" means
  // highest in the email and not quickest to answer.
  const errors = await Promise.all(blocks.map(findBlockErrors));
  const index = errors.findIndex((one) => Object.keys(one).length > 0);
  if (index < 0) return undefined;
  // The index was found by having at least one key, so there is a first entry. Further errors in
  // the same block are not reported.
  const [field, message] = Object.entries(errors[index]!)[0]!;
  return { blockId: blocks[index]!.id, field, message };
}
