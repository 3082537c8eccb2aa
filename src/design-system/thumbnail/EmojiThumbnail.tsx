/*
 * Draws an emoji as text inside the badged frame, with the `custom` variant and without a border.
 * The size chooses both the frame and the type style of the emoji.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { THUMBNAIL_TOKENS } from '#src/design-system/tokens/thumbnailTokens.ts';
import { BadgedThumbnail, type BadgedThumbnailProps } from './BadgedThumbnail.tsx';

interface EmojiThumbnailProps extends Omit<
  BadgedThumbnailProps,
  'variant' | 'noBorder' | 'image' | 'children' | 'ref'
> {
  emoji: string;
}

export function EmojiThumbnail({ emoji, size = 'm', ...rest }: EmojiThumbnailProps) {
  // The tokens are looked up by size, so it needs a value here. Because it defaults to "m", a size
  // from `ThumbnailContext` has no effect on emoji.
  const font = THUMBNAIL_TOKENS.thumbnail.size[size].state.default.emoji.typography;
  return (
    <BadgedThumbnail {...rest} noBorder size={size} variant="custom">
      <span className={css({ font })}>{emoji}</span>
    </BadgedThumbnail>
  );
}
EmojiThumbnail.displayName = 'Quorvel.DesignSystem.EmojiThumbnail';
