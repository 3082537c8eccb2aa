import { type ReactNode, use } from 'react';
import { useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { Thumbnail, type ThumbnailProps } from './Thumbnail.tsx';
import { ThumbnailContext } from './thumbnailLooks.ts';

export interface BadgedThumbnailProps extends ThumbnailProps {
  /** On the lower corner. */
  badge?: ReactNode;
}

/** The frame alone, or wrapped together with its badge. */
export function BadgedThumbnail({ badge, ...thumbnail }: BadgedThumbnailProps) {
  const context = use(ThumbnailContext);
  const { hasAction } = useActionComponent(thumbnail);
  if (!badge) return <Thumbnail {...thumbnail} />;
  return (
    <Thumbnail.Wrapper hasInteraction={hasAction}>
      <Thumbnail {...thumbnail} />
      <Thumbnail.Positioner
        size={thumbnail.size ?? context.size}
        thumbnailIsRound={thumbnail.shape === 'circle'}
      >
        {badge}
      </Thumbnail.Positioner>
    </Thumbnail.Wrapper>
  );
}
