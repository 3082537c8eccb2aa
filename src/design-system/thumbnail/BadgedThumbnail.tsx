import { type ReactNode, use } from 'react';
import { useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { Thumbnail, type ThumbnailProps } from './Thumbnail.tsx';
import { ThumbnailContext } from './thumbnailLooks.ts';

export interface BadgedThumbnailProps extends ThumbnailProps {
  /** Shown on the lower corner. */
  badge?: ReactNode;
}

/** The frame alone or, if there is a badge, wrapped together with it. */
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
