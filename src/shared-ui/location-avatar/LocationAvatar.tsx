import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ImageThumbnail } from '#src/design-system/thumbnail/ImageThumbnail.tsx';

interface LocationAvatarProps {
  locationUrl?: string | null;
  locationName?: string;
}

export const LocationAvatar = ({ locationUrl, locationName }: LocationAvatarProps) =>
  locationUrl ? (
    <ImageThumbnail size="5xl" src={locationUrl} alt={locationName} />
  ) : (
    <IconThumbnail size="5xl" icon={StorefrontIcon} variant="accentBackground" />
  );
