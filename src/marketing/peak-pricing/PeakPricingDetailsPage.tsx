/*
 * Lists the locations with what is known of their peak prices, and lets the user edit, pause or
 * resume them. The locations come from the store and the settings from a separate read of the API;
 * a row joins the two by location id, so a location without settings still gets a row. Pausing and
 * resuming go to the server first, and the settings are then read again, since nothing here
 * changes the copy on screen.
 */
import { useSelector } from 'react-redux';
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { MARKETING_DEALS_PATHS, peakPricingConfigurationPath } from '#src/marketing/paths.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { HeadButton, PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { LocationAvatarById } from '#src/shared-ui/location-avatar/LocationAvatarById.tsx';
import {
  type PeakPricingLocationSettings,
  pausePeakPricing,
  readPeakPricing,
  resumePeakPricing,
} from './peakPricingApi.ts';

/**
 * Takes a location's id, or 'bulk', which the wizard at this path treats as several locations.
 */
const configure = (id: string) => navigateTo(peakPricingConfigurationPath(id));

/**
 * Joins up to three parts: the enabled days, the services and the team. With two days on, 2
 * services, 1 package and all team members, the result is the two day names and '3 services'; the
 * team part is false and is filtered out, as is the empty day list when no day is on.
 */
function describe({ timeRanges, services, packages, employees }: PeakPricingLocationSettings) {
  // A day's place in `timeRanges` is its weekday number, so it is used before the disabled days
  // are dropped; the empty array adds nothing to the result.
  const days = timeRanges.flatMap(({ enabled }, day) => (enabled ? weekdayName(WEEK_DAYS[day]!) : []));
  const count = services.ids.length + packages.ids.length;
  return [
    days.join(comma()),
    services.all ? __('All services') : n__('%{count} service', '%{count} services', count),
    !employees.all && n__('%{count} team member', '%{count} team members', employees.ids.length),
  ]
    .filter(Boolean)
    .join(DotCharacter);
}

const switchTo = (locationId: string, active: boolean) =>
  withOutcome((active ? resumePeakPricing : pausePeakPricing)([locationId]), {
    done: active ? __('Peak pricing resumed') : __('Peak pricing paused'),
    failed: __('Peak pricing couldn’t be changed. Please try again.'),
  });

/** The peak prices of each location. */
export default function PeakPricingDetailsPage() {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  // `error` and `settings` can both be set: the list then stays, with a notice above it, whereas a
  // failure without settings takes its place.
  const { data: settings, error, reload, retry } = useNewestRead({}, readPeakPricing);

  return (
    <PageFrame>
      <PageHead
        trail={
          <WayBack onAction={() => navigateBack(MARKETING_DEALS_PATHS.PEAK_PRICING, { strict: true })}>
            {__('Peak pricing')}
          </WayBack>
        }
        title={__('Prices by location')}
        wordedButton={
          locations.length > 1 && (
            <HeadButton icon={EditIcon} onAction={() => configure('bulk')}>
              {__('Edit multiple locations')}
            </HeadButton>
          )
        }
      />
      {Boolean(error) &&
        (settings ? <ReloadFailure onRetry={reload} /> : <LoadFailure error={error} onRetry={retry} />)}
      {settings && (
        <SettingsList label={__('Locations')}>
          {locations.map((place) => {
            const { id } = place;
            // Undefined when the location has no settings yet; the row then shows no tag and
            // offers no pause or resume.
            const own = settings[id];
            const isOn = own?.active === true;
            // Rereads the settings once the switch has succeeded, so the tag and the label follow
            // the server. A rejection ends here without a reload.
            const turn = () => switchTo(id, !isOn).then(reload, () => {});
            return (
              <SettingsList.Item
                key={id}
                prefix={<LocationAvatarById locationId={id} />}
                title={teamNameOf(place)}
                description={own ? describe(own) : __('Not set up yet')}
                value={
                  own && (
                    <Tag variant={isOn ? 'positive' : 'neutral'}>{isOn ? __('Active') : __('Paused')}</Tag>
                  )
                }
                onEdit={() => configure(id)}
                actions={
                  own
                    ? [
                        {
                          label: isOn ? __('Pause') : __('Resume'),
                          isAwaited: true,
                          onAction: turn,
                        },
                      ]
                    : []
                }
              />
            );
          })}
        </SettingsList>
      )}
      {!settings && !error && <Skeleton height={240} css={{ borderRadius: 'l' }} />}
      <CutUnknownWords />
    </PageFrame>
  );
}
