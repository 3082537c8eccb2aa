/*
 * Shows a business one of its locations as the marketplace has it: status, results, activity, the
 * parts of the profile, the portfolio and the cost. The page component takes the id from the
 * route, reads the location record and the marketplace profile side by side, and hands both to the
 * view once both are there. Until then it draws a waiting head with a skeleton or a failure that
 * can be retried. Whether the profile is published then decides what the view offers: figures and
 * a link to the public page, or a callout, a preview and the button to go online.
 */
import { useSelector } from 'react-redux';
import { Location, teamNameOf } from '#src/core/entities/Location.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { getMarketplaceProfileUrl } from '#src/core/paths/publicLinks.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { OpenInNewIcon } from '#src/design-icons/OpenInNewIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { LocationPortfolioSection } from '#src/marketing/portfolio/LocationPortfolioSection.tsx';
import {
  ONLINE_BOOKING_PATHS,
  onlineLocationPath,
  onlineLocationPortfolioPath,
} from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import type { MarketplaceProfile } from '#src/marketing/wire.ts';
import { LOCATION_SETUP_PATHS } from '#src/settings/paths.ts';
import { readLocation } from '#src/settings/shared/locations.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { HeadButton, PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { WaitingTitle } from '#src/shared-ui/page/WaitingTitle.tsx';
import type { WidgetValue } from './formatWidgetValue.ts';
import { GoOnlineButton } from './GoOnlineButton.tsx';
import { LatestActivity } from './LatestActivity.tsx';
import { LocationDashboardPanel } from './LocationDashboardPanel.tsx';
import { MarketplaceCost } from './MarketplaceCost.tsx';
import {
  type MarketplaceFigures,
  readMarketplaceFigures,
  readMarketplaceProfile,
} from './marketplaceProfile.ts';
import { getLocationPreviewLink } from './previewLink.ts';
import { ProfileDetails } from './ProfileDetails.tsx';
import { ProfileStatusTag } from './ProfileStatusTag.tsx';
import { SimpleDashboardWidgets } from './SimpleDashboardWidgets.tsx';

const toList = () => navigateBack(ONLINE_BOOKING_PATHS.ROOT, { strict: true });
/**
 * Returns a handler instead of opening at once, so the result can be passed straight to onAction.
 * With noopener the new tab gets no handle on this window.
 */
const open = (address: string) => () => void window.open(address, '_blank', 'noopener');

/** The retention wizard comes back to this page. */
const takeOffline = (id: string) =>
  navigateTo(
    `${LOCATION_SETUP_PATHS.MARKETPLACE_RETENTION}/reason?${new URLSearchParams({ location: id })}`,
    {
      userState: { redirectFrom: onlineLocationPath(id) },
    },
  );

/**
 * Wraps a bare number in the nested shape that the widgets take. Without a fourth argument it is a
 * plain count: a value of 12 becomes mainValue { value: { format: 'NUMBER', value: 12 } }.
 */
const widget = (id: string, title: string, value: number, format: WidgetValue['format'] = 'NUMBER') => ({
  id,
  title,
  mainValue: { value: { format, value } },
});
/**
 * The ids serve as React keys in SimpleDashboardWidgets, so they must stay distinct. Sales arrive
 * as text and become a number here, so '120.50' turns into 120.5; the currency itself is added by
 * the widgets.
 */
const toWidgets = ({ views, bookings, newClients, sales }: MarketplaceFigures) => [
  widget('views', __('Profile views'), views),
  widget('bookings', __('Online bookings'), bookings),
  widget('new-clients', __('New clients'), newClients),
  widget('sales', __('Booked online'), Number(sales), 'CURRENCY'),
];

function Figures({ id }: { id: string }) {
  // The failure takes the panel over only while there are no figures; if there are some beside an
  // error, they are shown. Before the first answer `data` is undefined, which the widgets treat as
  // an empty list and draw as outlines.
  const { data, error, isLoading, retry } = useNewestRead(id, readMarketplaceFigures);
  return (
    <LocationDashboardPanel title={__('Results')} description={__('The last 30 days')}>
      {error && !data ? (
        <LoadFailure error={error} onRetry={retry} />
      ) : (
        <SimpleDashboardWidgets widgets={data && toWidgets(data)} isLoading={isLoading} />
      )}
    </LocationDashboardPanel>
  );
}

/**
 * A published page gets a menu and a link to what clients see; an unpublished one gets at most a
 * preview. Both addresses open in a new tab, so this page stays where it is.
 */
function HeadButtons({ location, profile }: { location: Location; profile: MarketplaceProfile }) {
  const provider = useSelector(providerSelectors.getProvider);
  // The provider's id comes after the spread, so it wins over a field of the same name in the
  // profile. It is undefined as long as the store has no provider.
  const preview = getLocationPreviewLink({ ...profile, providerId: provider?.id });
  const { id, slug } = location;
  // The menu entry doesn't take the page offline by itself: it leads to the retention wizard, with
  // the location's id in the query.
  if (profile.isPublished)
    return (
      <>
        <ActionsMenu
          label={__('Options')}
          variant="secondary"
          actions={[{ label: __('Take offline'), isDestructive: true, onAction: () => takeOffline(id) }]}
        />
        <HeadButton icon={OpenInNewIcon} onAction={open(getMarketplaceProfileUrl(slug))}>
          {__('View page')}
        </HeadButton>
      </>
    );
  // Without a preview link the button is left out, because the expression then yields the falsy
  // link itself.
  return (
    preview && (
      <HeadButton variant="secondary" icon={EyeIcon} onAction={open(preview)}>
        {__('Preview')}
      </HeadButton>
    )
  );
}

/**
 * Gets both records complete, so it needs no waiting state for them. Figures is mounted only for a
 * published profile, which means that its read isn't sent for an offline one.
 */
function View({ location, profile }: { location: Location; profile: MarketplaceProfile }) {
  // The activity panel depends on this flag alone and not on publication, so an offline location
  // can have one too.
  const hasActivity = useFlag('CORVANE_LOCATION_DASHBOARD_ACTIVITY_LOG');
  const { id } = location;
  return (
    <>
      <PageHead
        trail={<WayBack onAction={toList}>{__('Marketplace profile')}</WayBack>}
        title={teamNameOf(location)}
        status={<ProfileStatusTag isPublished={profile.isPublished} />}
        wordedButton={!profile.isPublished && <GoOnlineButton profile={profile} />}
      >
        <HeadButtons location={location} profile={profile} />
      </PageHead>
      {!profile.isPublished && (
        <Callout
          variant="accent"
          title={__('Clients can’t find this location yet')}
          description={
            profile.missingParts.length
              ? __('Add a description and a photo, then publish the page.')
              : __('Ready to publish')
          }
        />
      )}
      {profile.isPublished && <Figures id={id} />}
      {hasActivity && <LatestActivity locationId={id} />}
      <ProfileDetails location={location} profile={profile} />
      <LocationDashboardPanel
        title={__('Portfolio')}
        suffix={<Link text={__('Edit')} linkTo={onlineLocationPortfolioPath(id)} />}
      >
        <LocationPortfolioSection />
      </LocationDashboardPanel>
      <MarketplaceCost />
    </>
  );
}

/** A location as clients see it, and what that brings. */
export default function OnlineLocationPage() {
  const { id = '' } = useRouteParams();
  const location = useRecord(Location, id, readLocation);
  const profile = useNewestRead(id, readMarketplaceProfile);
  // A profile error counts only while there is no profile. A location error is picked up in any
  // case, but since the data is checked first below, it isn't drawn as long as both records are
  // there.
  const error = location.error ?? (profile.data ? undefined : profile.error);
  // Repeats both reads, even if just one failed. The promise resolves when both are through and
  // rejects as soon as one of them fails.
  const retry = () => Promise.all([location.retry(), profile.retry()]);

  return (
    <PageFrame>
      {location.data && profile.data ? (
        <View location={location.data} profile={profile.data} />
      ) : (
        <>
          <PageHead
            trail={<WayBack onAction={toList}>{__('Marketplace profile')}</WayBack>}
            title={error ? __('Location') : <WaitingTitle>{__('Location')}</WaitingTitle>}
          />
          {error ? (
            <LoadFailure error={error} onRetry={retry} />
          ) : (
            <Skeleton height={480} css={{ borderRadius: 'l' }} />
          )}
        </>
      )}
      <CutUnknownWords />
    </PageFrame>
  );
}
