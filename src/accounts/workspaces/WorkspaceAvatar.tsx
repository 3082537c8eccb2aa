import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { loadLocationImage } from '#src/core/entities/avatarLoaders.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useAvatarImage } from '#src/core/entities/useAvatarImage.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ImageThumbnail } from '#src/design-system/thumbnail/ImageThumbnail.tsx';

/** The picture of the location that represents a workspace. */
export function WorkspaceAvatar({ locationId }: { locationId: string | null }) {
  const image = useSelector((state: StoreState) =>
    locationSelectors.getLocationAvatar(state, locationId ?? ''),
  );
  const [address] = useAvatarImage(image, 'xl');
  const load = useEffectEvent((id: string) => loadLocationImage(id, image?.fetchedTimestamp));
  useEffect(() => {
    // Without a picture, the icon stays.
    if (locationId) load(locationId).catch(() => {});
  }, [locationId]);
  return address ? (
    <ImageThumbnail size="xl" src={address} alt="" />
  ) : (
    <IconThumbnail size="xl" icon={StorefrontIcon} variant="accentBackground" />
  );
}
