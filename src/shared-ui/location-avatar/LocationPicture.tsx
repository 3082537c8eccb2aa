/*
 * Looks up a location's image by its id and lays a skeleton over the avatar while there is nothing
 * to show yet. The whole is hidden from assistive technology, so the location's name has to be
 * given elsewhere.
 */
import { useLocationImage } from '#src/core/entities/useLocationImage.ts';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { Avatar, type AvatarProps } from '#src/design-system/avatar/Avatar.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';

/**
 * Positioned, so that the skeleton's cover takes exactly the avatar's area.
 */
const frame = css({ position: 'relative', display: 'grid' });
const cover = css({ position: 'absolute', inset: '0', display: 'grid' });

/** A location's picture or, if it has none, a shop front. */
export function LocationPicture({
  locationId,
  size = 'l',
}: {
  locationId: string;
  size?: AvatarProps['size'];
}) {
  // An image that is already there stays visible even while `isLoading` is true.
  const { image, isLoading } = useLocationImage(locationId);
  return (
    <span aria-hidden className={frame}>
      <Avatar size={size} variant="neutral" src={image?.thumbUrl ?? undefined} icon={StorefrontIcon} />
      {!image && isLoading && (
        <span className={cover}>
          <Skeleton shape="rounded" width="100%" height="100%" />
        </span>
      )}
    </span>
  );
}
