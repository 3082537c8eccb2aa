/*
 * Shows an author's name as a link to the profile and mounts a popover beside it while the hover
 * card is open. The same hover handlers go to the name and to the popover.
 */
import { useRef } from 'react';
import type { TeamChatUser } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { profilePath } from './teamConnectAddresses.ts';
import { useHoverCard } from './useHoverCard.ts';
import { UserProfilePopover } from './UserProfile.tsx';

const look = css({
  borderRadius: 's',
  textStyle: 'body.s.semibold',
  color: 'foreground.neutral',
  _hover: { textDecorationLine: 'underline' },
});

/** Links to the person's profile, which also appears when a mouse rests on the name. */
export function AuthorName({ user }: { user: TeamChatUser }) {
  const ref = useRef<HTMLSpanElement>(null);
  // The handlers are split off because the span takes them alone, while the popover gets the
  // remaining state as one object.
  const { hoverHandlers, ...state } = useHoverCard();
  // bdi keeps a name written from right to left from reordering the text around it. An empty name
  // gives way to the id.
  return (
    <span ref={ref} {...hoverHandlers}>
      <BaseAnchor linkTo={profilePath(user.id)} className={look}>
        <bdi>{user.name || user.id}</bdi>
      </BaseAnchor>
      {state.isOpen && (
        <UserProfilePopover triggerRef={ref} user={user} state={state} hoverHandlers={hoverHandlers} />
      )}
    </span>
  );
}
