/*
 * Draws a chat user's picture or initials, with an optional dot for presence. Name, image and
 * online state come from the chat user, while the employee with the same id in the Redux store
 * serves only to pick the colour.
 */
import { useSelector } from 'react-redux';
import type { TeamChatUser } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { __ } from '#src/communication/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import type { AvatarSize } from '#src/design-system/avatar/avatarLook.ts';
import { getInitialsFromName } from '#src/design-system/avatar/getInitialsFromName.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { colorOfTeamMember } from '#src/shared-ui/employee-avatar/appointmentColors.ts';

/**
 * Anchors the absolutely placed dot, and keeps the avatar from shrinking beside a long name in a
 * row.
 */
const place = css({ position: 'relative', flex: 'none', display: 'inline-flex' });
/**
 * The dot scales with the avatar at 30% of its size, down to a minimum. The ring in the page's
 * colour sets it off from the picture.
 */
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
  /**
   * The id may be undefined, but callers have to pass it explicitly.
   */
  user: Pick<TeamChatUser, 'name' | 'image' | 'online'> & { id: string | undefined };
  size?: AvatarSize;
  /** Whether to show if the person is online. */
  hasPresence?: boolean;
}

/**
 * The avatar is hidden from screen readers, so the name has to come from text beside it. Presence
 * is read out as hidden text, because the dot shows it by colour alone.
 */
export function TeamAvatar({ user, size = 'm', hasPresence = false }: TeamAvatarProps) {
  // Undefined for a user without an employee record; name and image are still shown then.
  const employee = useSelector(employeeSelectors.getEmployeeDict)[user.id ?? ''];
  return (
    <span className={place}>
      <Avatar
        aria-hidden
        size={size}
        color={colorOfTeamMember(employee)}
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
}
