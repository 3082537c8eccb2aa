import { useAvatarImage } from '#src/core/entities/useAvatarImage.ts';
import { useLocationImage } from '#src/core/entities/useLocationImage.ts';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ImageThumbnail } from '#src/design-system/thumbnail/ImageThumbnail.tsx';

/** The picture of the location that represents a workspace. */
export function WorkspaceAvatar({ locationId }: { locationId: string | null }) {
  const { image } = useLocationImage(locationId);
  const [address] = useAvatarImage(image, 'xl');
  return address ? (
    <ImageThumbnail size="xl" src={address} alt="" />
  ) : (
    <IconThumbnail size="xl" icon={StorefrontIcon} variant="accentBackground" />
  );
}
