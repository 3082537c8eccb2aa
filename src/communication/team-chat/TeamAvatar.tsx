import type { TeamChatUser } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { __ } from '#src/communication/texts.ts';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import type { AvatarSize } from '#src/design-system/avatar/avatarLook.ts';
import { getInitialsFromName } from '#src/design-system/avatar/getInitialsFromName.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

const place = css({ position: 'relative', flex: 'none', display: 'inline-flex' });
const dot = recipe({
  base: {
    position: 'absolute',
    insetBlockEnd: '0',
    insetInlineEnd: '0',
    width: '[30%]',
    height: '[30%]',
    minWidth: '100',
    minHeight: '100',
    borderRadius: 'rounded',
    boxShadow: '[0 0 0 2px {colors.background.page}]',
  },
  variants: {
    isOnline: {
      true: { background: 'background.positive' },
      false: { background: 'background.page', border: '2px solid var(--color-border-neutral)' },
    },
  },
});

interface TeamAvatarProps {
  user: Pick<TeamChatUser, 'name' | 'image' | 'online'>;
  size?: AvatarSize;
  /** Whether to show if the person is online. */
  hasPresence?: boolean;
}

export const TeamAvatar = ({ user, size = 'm', hasPresence = false }: TeamAvatarProps) => (
  <span className={place}>
    <Avatar
      aria-hidden
      size={size}
      initials={getInitialsFromName(user.name ?? '')}
      src={user.image ?? undefined}
    />
    {hasPresence && (
      <span className={dot({ isOnline: Boolean(user.online) })}>
        <VisuallyHidden>{user.online ? __('Online') : __('Away')}</VisuallyHidden>
      </span>
    )}
  </span>
);
