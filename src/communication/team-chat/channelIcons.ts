/*
 * Chooses the icon by archive state first, then by type, with a bold variant for unread channels.
 */
import { TEAM_CHANNEL_TYPE } from '#src/communication/wire.ts';
import { HashBoldIcon } from '#src/design-icons/HashBoldIcon.tsx';
import { HashIcon } from '#src/design-icons/HashIcon.tsx';
import { LockBoldIcon } from '#src/design-icons/LockBoldIcon.tsx';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { NavProductsIcon } from '#src/design-icons/NavProductsIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

/** What stands before a channel's name. */
export function getChannelIcon(type: string, { frozen = false, unread = false } = {}): DesignIconComponent {
  // Comes before the type, so a frozen private channel with unread messages gets this icon and no
  // bold lock. Below, whatever isn't private gets a hash.
  if (frozen) return NavProductsIcon;
  if (type === TEAM_CHANNEL_TYPE.MESSAGING_PRIVATE) return unread ? LockBoldIcon : LockIcon;
  return unread ? HashBoldIcon : HashIcon;
}
