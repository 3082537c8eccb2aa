import { useSelector } from 'react-redux';
import { useChatStatuses } from '#src/communication/shared/chatStatuses.ts';
import { CONNECT_PATHS } from '#src/communication/paths.ts';
import { CONNECT_ANNOUNCEMENTS } from '#src/communication/shared/connectAnnouncements.ts';
import { __, n__ } from '#src/communication/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { ChatIcon } from '#src/design-icons/ChatIcon.tsx';
import { InboxButton } from '#src/shared-ui/navigation/InboxButton.tsx';
import { getConnectBadgeProps } from './getConnectBadgeProps.ts';
import { useUnreadMessages } from './useUnreadMessages.ts';

/** The link to the messages, with the number of unread ones. */
export function ConnectNavigationItem({ variant }: { variant: 'desktop' | 'mobile' }) {
  const { customerChatStatus, teamChatStatus } = useChatStatuses();
  const { clientCount, teamCount } = useUnreadMessages({
    ofClients: customerChatStatus === 'enabled',
    ofTeam: teamChatStatus === 'enabled',
  });
  const count = clientCount + teamCount;
  const announcements = useSelector(providerSelectors.getGenericFeatureAnnouncements);
  // The link would lead to a page that only says who may see more.
  if (customerChatStatus !== 'enabled' && teamChatStatus !== 'enabled') return null;
  const name = __('Quorvel Connect');
  return (
    <InboxButton
      linkTo={CONNECT_PATHS.ROOT}
      icon={ChatIcon}
      label={count ? n__('%{name}, %{count} unread', '%{name}, %{count} unread', count, { name }) : name}
      hasBadge={announcements?.includes(CONNECT_ANNOUNCEMENTS.OVERVIEW)}
      qaType={`connect-navigation-${variant}`}
      {...getConnectBadgeProps(clientCount, teamCount)}
    />
  );
}
