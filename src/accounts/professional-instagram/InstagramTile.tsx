/*
 * Draws one Instagram post as a tile named by its number in the list, with a tag if the post is a
 * video.
 */
import { Tile } from '#src/accounts/professional-profile/tiles.tsx';
import { __ } from '#src/accounts/texts.ts';
import type { professionalProfileInstagramMediaPreviewFragment as Media } from '#src/core/graphql/types.ts';
import { PlayFilledIcon } from '#src/design-icons/PlayFilledIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';

export const InstagramTile = ({ post, number }: { post: Media['edges'][number]['node']; number: number }) => (
  <Tile url={post.url} name={__('Post %{number}', { number })}>
    {post.type === 'VIDEO' && <Tag icon={PlayFilledIcon}>{__('Video')}</Tag>}
  </Tile>
);
