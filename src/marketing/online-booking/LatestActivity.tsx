/*
 * Previews a location's three newest activities in a dashboard panel that links to the full list.
 * It shares its reader and its rows with the full activity page and differs in the fixed page and
 * limit.
 */
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { onlineLocationActivityPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ActivityRows } from './ActivityRows.tsx';
import { LocationDashboardPanel } from './LocationDashboardPanel.tsx';
import { readMarketplaceActivities } from './marketplaceProfile.ts';

const FIRST = { page: 1, limit: 3 };

/** Shows nothing before anything has happened. */
export function LatestActivity({ locationId }: { locationId: string }) {
  const { data, error, retry } = useNewestRead({ id: locationId, ...FIRST }, readMarketplaceActivities);
  // Only a loaded total of 0 hides the panel. While loading or after a failure `data` is
  // undefined, so the panel stays and shows the skeleton or the retry.
  if (data?.total === 0) return null;
  return (
    <LocationDashboardPanel
      title={__('Latest activity')}
      suffix={<Link text={__('View all activity')} linkTo={onlineLocationActivityPath(locationId)} />}
    >
      {data && <ActivityRows activities={data.activities} />}
      {!data &&
        (error ? (
          <LoadFailure error={error} onRetry={retry} />
        ) : (
          <Skeleton height={168} css={{ borderRadius: 'l' }} />
        ))}
    </LocationDashboardPanel>
  );
}
