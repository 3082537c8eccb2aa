/*
 * Creates blocks in layers, where a later layer overwrites an earlier one, and finds a block by
 * its id.
 */
import { generateId } from '#src/core/values/generateId.ts';
import { __ } from '#src/marketing/texts.ts';
import {
  BLOCK_DEFAULTS,
  BLOCK_VERSIONS,
  type BlockOfType,
  type EmailBlock,
  type KnownBlockType,
  latestVersion,
} from './emailDocument.ts';

/**
 * Functions, so `__` runs when a block is created. Kinds without an entry, such as the divider,
 * keep their plain defaults. With `createBlock('button', { content: 'Go' })`, the content is first
 * 'Button' from here, then 'Go'.
 */
const WORDS: { [Type in KnownBlockType]?: () => Partial<BlockOfType<Type>> } = {
  title: () => ({ content: __('Title') }),
  paragraph: () => ({ content: __('Write something your clients will enjoy reading.') }),
  button: () => ({ content: __('Button') }),
  deal: () => ({
    titleText: __('A treat for you'),
    bodyText: __('Choose a deal to show its discount here.'),
    buttonText: __('Book now'),
    footerText: __('Terms and conditions apply.'),
  }),
  referral: () => ({
    titleText: __('Bring a friend'),
    bodyText: __('Share your personal link with friends.'),
    buttonText: __('Share your link'),
  }),
};

/** A new block of a kind: its defaults, then what the caller wants otherwise. */
export const createBlock = <Type extends KnownBlockType>(
  type: Type,
  values: Partial<BlockOfType<Type>> = {},
  version = latestVersion(BLOCK_VERSIONS[type]),
) =>
  ({
    id: generateId(),
    version,
    type,
    ...BLOCK_DEFAULTS[type],
    ...WORDS[type]?.(),
    ...values,
  }) as unknown as BlockOfType<Type>;

/**
 * Gives null, not undefined, when nothing matches, which includes an undefined `id`.
 */
export const findBlockById = (blocks: readonly EmailBlock[], id: string | undefined) =>
  blocks.find((block) => block.id === id) ?? null;
