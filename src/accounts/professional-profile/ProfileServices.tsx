/*
 * Lists the services a person offers across their active workspaces, each with its workspace,
 * duration and price. The workspaces are the input of the read, and its result passes through
 * waiting, failed and empty states before the rows. It doesn't use the profile context, so it can
 * be shown in the preview as well as in a profile tab.
 */
import { __ } from '#src/accounts/texts.ts';
import { AccountRow, AccountRows } from '#src/accounts/user-account/AccountRows.tsx';
import { formatDurationRangeText } from '#src/core/dates/formatDuration.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { createPriceFormatter } from '#src/localisation/money/formatPrice.ts';
import { ProfileErrorState } from './ProfileErrorState.tsx';
import { fetchServicesOfWorkspaces, useActiveEmployeeWorkspaces } from './services.ts';

/**
 * Shared with other profile lists as their placeholder: three bars, whatever the number of rows to
 * come.
 */
export const RowsSkeleton = () => (
  <Flex direction="vertical" gap="200">
    {[1, 2, 3].map((key) => (
      <Skeleton key={key} height={56} />
    ))}
  </Flex>
);

export function ProfileServices() {
  const workspaces = useActiveEmployeeWorkspaces();
  const { data: services, error, retry } = useNewestRead(workspaces, fetchServicesOfWorkspaces);

  // An error matters only while there are no services; once a list is there, a later failure
  // leaves it on screen.
  if (!services) return error ? <ProfileErrorState handleTryAgain={retry} /> : <RowsSkeleton />;
  if (services.length === 0)
    return <EmptyState about="services" isWhole description={__('No services to show')} />;
  // The currency belongs to each service, so the price formatter is created per row; one list can
  // mix currencies.
  return (
    <AccountRows>
      {services.map(({ key, name, workspaceName, seconds, currencyCode, price, priceType }) => (
        <AccountRow
          key={key}
          picture={null}
          title={name}
          lines={[`${workspaceName}${DotCharacter}${formatDurationRangeText(...seconds)}`]}
        >
          <Text font="body-s-semibold">{createPriceFormatter(currencyCode)({ price, priceType })}</Text>
        </AccountRow>
      ))}
    </AccountRows>
  );
}
