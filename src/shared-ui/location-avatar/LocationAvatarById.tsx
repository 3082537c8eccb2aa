import type { ComponentProps } from 'react';
import { useLocationImage } from '#src/core/entities/useLocationImage.ts';
import { LocationAvatar } from './LocationAvatar.tsx';

interface LocationAvatarByIdProps extends Pick<ComponentProps<typeof LocationAvatar>, 'size'> {
  locationId: string | null | undefined;
}

/** The tile of a location in lists, beside its name: its picture or, if it has none, a shop front. */
export function LocationAvatarById({ locationId, size = 'l' }: LocationAvatarByIdProps) {
  const { image } = useLocationImage(locationId);
  return <LocationAvatar size={size} locationUrl={image?.thumbUrl} locationName="" />;
}
