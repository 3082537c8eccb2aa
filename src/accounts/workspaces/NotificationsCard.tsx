import { __ } from '#src/accounts/texts.ts';
import { AccountTitledCard } from '#src/accounts/user-account/accountCards.tsx';
import type { WorkspaceCardProps } from '#src/accounts/user-account/accountPages.ts';
import { useFreshQuery } from '#src/accounts/user-account/accountRequests.ts';
import { AccountWaiting } from '#src/accounts/user-account/AccountWaiting.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LocationSelectionModal } from './LocationSelectionModal.tsx';
import { NotificationLocationsField } from './NotificationLocationsField.tsx';
import { OwnNotificationLocations } from './workspaces.graphql.ts';

export function NotificationsCard({ workspace: { providerId } }: WorkspaceCardProps) {
  const { data, ...waiting } = useFreshQuery(OwnNotificationLocations, providerId);

  function content() {
    if (!data) return <AccountWaiting {...waiting} height={76} />;
    const { available, locationIds, accessToAllLocations } = data.notificationLocations;
    if (available.length === 0)
      return (
        <Text color="neutralFaded">{__('You’re not assigned to any locations in this workspace.')}</Text>
      );
    const chosen = available.filter(({ id }) => locationIds.includes(id));
    return (
      <>
        <NotificationLocationsField
          locationName={chosen.length === 1 ? chosen[0]?.name : undefined}
          count={chosen.length}
          allLocations={chosen.length === available.length}
          accessToAllLocations={accessToAllLocations}
        />
        <LocationSelectionModal.Route
          workspaceId={providerId}
          available={available}
          locationIds={locationIds}
        />
      </>
    );
  }
  return (
    <AccountTitledCard
      title={__('Notifications')}
      subtitle={__('Choose which locations to get notifications about.')}
    >
      {content()}
    </AccountTitledCard>
  );
}
