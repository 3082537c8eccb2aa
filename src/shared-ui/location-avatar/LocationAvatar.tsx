/*
 * Draws a location's picture or, without a URL, a shop front icon of the same size.
 */
import type { ComponentProps } from 'react';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ImageThumbnail } from '#src/design-system/thumbnail/ImageThumbnail.tsx';

interface LocationAvatarProps {
  size?: ComponentProps<typeof IconThumbnail>['size'];
  /**
   * An empty string counts as no picture, like null.
   */
  locationUrl?: string | null;
  /**
   * Serves only as the picture's alternative text; the icon isn't given it.
   */
  locationName?: string;
}

export const LocationAvatar = ({ size = '5xl', locationUrl, locationName }: LocationAvatarProps) =>
  locationUrl ? (
    <ImageThumbnail size={size} src={locationUrl} alt={locationName} />
  ) : (
    <IconThumbnail size={size} icon={StorefrontIcon} variant="accentBackground" />
  );
