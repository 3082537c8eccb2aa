/*
 * Chooses the address of an avatar's picture: a ready-made size, or a crop that is made in the
 * browser when the avatar asks for one.
 */
import { useEffect, useState } from 'react';
import { loadAndCropImage } from '#src/core/files/loadAndCropImage.ts';
import { pickAvatarImageKey } from './avatarSizes.ts';
import type { Avatar } from './avatars.ts';

function useCroppedImage(avatar: Avatar | null | undefined): string | undefined {
  // The avatar is kept with its crop, so that a crop can be told from that of another avatar.
  const [cropped, setCropped] = useState<{ of: Avatar; url: string }>();

  useEffect(() => {
    if (!avatar?.shouldCrop || !avatar.mediumUrl) return undefined;
    const { mediumUrl, cropX = 0, cropY = 0, cropWidth = 0, cropHeight = 0 } = avatar;
    // The cleanup clears this, so a slow crop of an earlier avatar can't replace the current one.
    let isCurrent = true;
    loadAndCropImage(mediumUrl, { cropX, cropY, cropWidth, cropHeight }).then(
      (url) => isCurrent && setCropped({ of: avatar, url }),
      // The initials stay visible.
      () => {},
    );
    return () => {
      isCurrent = false;
    };
  }, [avatar]);

  // Compared by identity: after a change of avatar, the old crop disappears at once, before the
  // effect has run.
  return cropped?.of === avatar ? cropped?.url : undefined;
}

/** `[address, isReady]` of the picture in the size that fits. Not ready while newer addresses are being fetched. */
export function useAvatarImage(
  avatar: Avatar | null | undefined,
  size: string | number,
  isRefreshing = false,
): [address: string | undefined, isReady: boolean] {
  const cropped = useCroppedImage(avatar);
  // The size plays no part for a cropped avatar. While its crop is missing or has failed, there is
  // no address, rather than the uncropped picture.
  const address = avatar?.shouldCrop ? cropped : (avatar?.[pickAvatarImageKey(size)] ?? undefined);
  return [address, Boolean(address) && !isRefreshing];
}
