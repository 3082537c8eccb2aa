import type { SocialNetworkType } from '#src/accounts/professional-profile/wire.ts';
import { BookmarkIcon } from '#src/design-icons/BookmarkIcon.tsx';
import { CameraIcon } from '#src/design-icons/CameraIcon.tsx';
import { FacebookIcon } from '#src/design-icons/FacebookIcon.tsx';
import { HashIcon } from '#src/design-icons/HashIcon.tsx';
import { PlayCircleIcon } from '#src/design-icons/PlayCircleIcon.tsx';
import { WaveformIcon } from '#src/design-icons/WaveformIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

/**
 * The `Record` type demands an entry for each network, so adding one to `SocialNetworkType` fails
 * to compile until it has a label and an icon here.
 */
export const SOCIAL_NETWORKS: Record<SocialNetworkType, { label: string; icon: DesignIconComponent }> = {
  INSTAGRAM: { label: 'Instagram', icon: CameraIcon },
  TIKTOK: { label: 'TikTok', icon: WaveformIcon },
  FACEBOOK: { label: 'Facebook', icon: FacebookIcon },
  YOUTUBE: { label: 'YouTube', icon: PlayCircleIcon },
  PINTEREST: { label: 'Pinterest', icon: BookmarkIcon },
  X: { label: 'X', icon: HashIcon },
};

/** Converts "@name" or the address of a page to the name alone. */
export const toHandle = (typed: string) =>
  typed
    .trim()
    .replace(/^(?:https?:\/\/)?[\w.-]+\.\w+\/([^/?#]+).*$/, '$1')
    .replace(/^@/, '');
