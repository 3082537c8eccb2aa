/*
 * Pairs each known kind of block with a label and an icon, and names a block from that table. The
 * type of the table demands an entry for every `KnownBlockType`, so a new kind doesn't compile
 * until it has its tile.
 */
import { ButtonIcon } from '#src/design-icons/ButtonIcon.tsx';
import { DividerIcon } from '#src/design-icons/DividerIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { ImageIcon } from '#src/design-icons/ImageIcon.tsx';
import { SealPercentIcon } from '#src/design-icons/SealPercentIcon.tsx';
import { ShareNetworkIcon } from '#src/design-icons/ShareNetworkIcon.tsx';
import { TextAaIcon } from '#src/design-icons/TextAaIcon.tsx';
import { TextShortIcon } from '#src/design-icons/TextShortIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { __ } from '#src/marketing/texts.ts';
import { type EmailBlock, isKnownBlock, type KnownBlockType } from './emailDocument.ts';

interface Tile {
  /**
   * A function, so the text is looked up when it is needed and not when the module loads.
   */
  label: () => string;
  icon: DesignIconComponent;
}

/** What each kind of block is called. */
export const BLOCK_TILES: Readonly<Record<KnownBlockType, Tile>> = {
  title: { label: () => __('Title'), icon: TextAaIcon },
  paragraph: { label: () => __('Paragraph'), icon: TextShortIcon },
  divider: { label: () => __('Divider'), icon: DividerIcon },
  image: { label: () => __('Image'), icon: ImageIcon },
  button: { label: () => __('Button'), icon: ButtonIcon },
  social: { label: () => __('Social'), icon: ShareNetworkIcon },
  deal: { label: () => __('Deal'), icon: SealPercentIcon },
  referral: { label: () => __('Referral'), icon: GiftIcon },
};

/**
 * The check has to come first: a kind without a tile would give undefined, and reading its `label`
 * would throw.
 */
export const blockName = (block: EmailBlock) =>
  isKnownBlock(block) ? BLOCK_TILES[block.type].label() : __('Unknown block');
