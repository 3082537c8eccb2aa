/*
 * Shows a single deal: a head with its status and actions, a card with its terms, and the
 * locations it covers. The deal is read by the id in the route. Until both the deal and its
 * current version are there, a skeleton or a failure notice takes the place of the card and the
 * list. Opening a location leads to the route of SelectedServicesDisplayModal, which gets the same
 * services by location that the list is built from.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { describeProducts } from '#src/catalog/shared/benefitWords.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatSecondsOfDay } from '#src/core/dates/secondsOfDay.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import type { DealConfiguration, SelectedServices, Selection } from '#src/marketing/wire.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { LocationAvatarById } from '#src/shared-ui/location-avatar/LocationAvatarById.tsx';
import { Deal } from './dealModels.ts';
import { readDeals } from './dealsApi.ts';
import { returnFromDeal } from './dealsReturnPath.ts';
import { dealStatusOf } from './dealStatuses.ts';
import { dealLook, describeDiscount, describeWeekdays } from './dealWords.ts';
import { SelectedServicesDisplayModal } from './SelectedServicesDisplayModal.tsx';
import { useDealActions } from './useDealActions.ts';

/**
 * Counts services and packages together: 3 service ids and 2 package ids give a count of 5. The
 * flag for all services is checked first, so the ids don't matter once it is set, and a missing
 * packages entry adds nothing.
 */
function describeServices({ services, packages }: SelectedServices) {
  if (services.all) return __('All services');
  const count = services.ids.length + (packages?.ids.length ?? 0);
  return count
    ? n__('%{serviceCount} service', '%{serviceCount} services', count, { serviceCount: count })
    : __('No services');
}

/**
 * An empty selection gives false instead of a text about zero memberships, and Facts then leaves
 * the row out. The vouchers below work the same way.
 */
const describeMemberships = ({ all, ids: { length } }: Selection) =>
  all
    ? __('All memberships')
    : length > 0 &&
      n__('%{membershipCount} membership', '%{membershipCount} memberships', length, {
        membershipCount: length,
      });

const describeVouchers = ({ all, ids: { length } }: Selection) =>
  all
    ? __('All vouchers')
    : length > 0 &&
      n__('%{voucherCount} voucher', '%{voucherCount} vouchers', length, { voucherCount: length });

/**
 * Ids that the dictionary doesn't hold are dropped, because flatMap flattens the empty array away:
 * of three ids with two known, two names are joined. If none is known, the result is an empty
 * string, which Facts treats as no value.
 */
function useTeamNames({ all, ids }: Selection) {
  const dict = useSelector(employeeSelectors.getEmployeeDict);
  return all ? __('All team members') : ids.flatMap((id) => dict[id]?.name ?? []).join(comma());
}

/**
 * An end of null means there is no last day, so only the start is named. Serves both the deal's
 * own dates and the dates of the visits.
 */
const describeDays = (start: string, end: string | null) =>
  end
    ? __('%{from} to %{to}', { from: formatDate(start), to: formatDate(end) })
    : __('From %{date}', { date: formatDate(start) });

/**
 * Collects the terms as pairs of title and value, then skips each pair whose value is false, null
 * or empty, so an entry can simply use && to drop out. One entry calls the hook useTeamNames, so
 * the list must be built on every render, with no condition or early return before it.
 */
function Facts({ deal, terms }: { deal: Deal; terms: DealConfiguration }) {
  const { money } = useBusinessFormats();
  const timeFormat24H = useSelector(providerSelectors.isProviderTimeFormat24h);
  // Further down, hoursAhead is compared with null and not just tested for truth, because 0 is a
  // valid number of hours and its row has to stay.
  const { hours, hoursAhead, appointmentDates: visits } = terms;
  const time = (slotInSeconds: number) => formatSecondsOfDay({ slotInSeconds, timeFormat24H });
  const facts: [title: string, value: ReactNode][] = [
    [__('Kind'), dealLook(deal).label()],
    [__('Discount'), describeDiscount(terms, money)],
    [__('Code'), terms.code],
    [__('Valid dates'), describeDays(terms.startDate, terms.endDate)],
    [
      __('Visit start time'),
      hours && `${describeWeekdays(hours.weekdays)}, ${time(hours.fromSeconds)} – ${time(hours.toSeconds)}`,
    ],
    [
      __('Booked'),
      hoursAhead !== null && n__('Up to %{count} hour ahead', 'Up to %{count} hours ahead', hoursAhead),
    ],
    [__('Products'), describeProducts(terms.products)],
    [__('Memberships'), describeMemberships(terms.memberships)],
    [__('Vouchers'), describeVouchers(terms.vouchers)],
    [__('Team members'), useTeamNames(terms.employees)],
    [__('Visits'), visits && describeDays(visits.start, visits.end)],
    [__('Limit'), terms.oncePerClient && __('Once per client')],
  ];
  // The title doubles as the React key, so no two facts may have the same one.
  return (
    <Card>
      <Card.Section>
        <DescriptionList rowGap={24}>
          {facts.map(
            ([title, value]) =>
              value && (
                <DescriptionList.Item
                  key={title}
                  colspan={{ default: 12, tablet: 6 }}
                  title={title}
                  description={value}
                />
              ),
          )}
        </DescriptionList>
      </Card.Section>
    </Card>
  );
}

/** The page of one deal. */
export default function DealView() {
  const { id = '' } = useRouteParams();
  const { data: deal, error, retry } = useRecord(Deal, id, readDeals);
  const locations = useSelector(locationSelectors.getLocationList);
  const { today } = useBusinessFormats();
  // The hook returns a function that takes the deal, so it can be called on every render, even
  // before the deal has arrived.
  const actions = useDealActions();
  // Can be missing although the deal is there. The head then still shows the picture, status and
  // actions, while the title falls back to the general word.
  const terms = deal?.currentVersion;
  const look = deal && dealLook(deal);
  // Depends on the day as well as on the deal, so it is worked out at each render from the
  // business's current date.
  const status = deal && dealStatusOf(deal, today());
  // Services by location id. The list below walks through the store's locations and keeps those
  // with an entry here, so it follows the store's order, and an entry for a location the store
  // doesn't hold gets no row.
  const places = terms?.servicesByLocation ?? {};

  return (
    <PageFrame>
      <PageHead
        trail={<WayBack onAction={() => returnFromDeal()}>{__('Deals')}</WayBack>}
        picture={look && <IconThumbnail size="l" variant={look.color} icon={look.icon} />}
        title={terms?.name ?? __('Deal')}
        status={status && <Tag variant={status.variant}>{status.label()}</Tag>}
      >
        {deal && actions(deal).length > 0 && (
          <ActionsMenu variant="secondary" label={__('Options')} actions={actions(deal)} />
        )}
      </PageHead>
      {deal && terms ? (
        <>
          <Facts deal={deal} terms={terms} />
          <SettingsList label={__('Locations')}>
            {locations
              .filter((location) => places[location.id])
              .map((location) => (
                <SettingsList.Item
                  key={location.id}
                  prefix={<LocationAvatarById locationId={location.id} />}
                  title={teamNameOf(location)}
                  description={describeServices(places[location.id]!)}
                  onOpen={() => SelectedServicesDisplayModal.navigateTo([location.id])}
                />
              ))}
          </SettingsList>
          <SelectedServicesDisplayModal.Route selectedServicesByLocationDict={places} />
        </>
      ) : error ? (
        <LoadFailure error={error} headers={{ gone: __('This deal no longer exists') }} onRetry={retry} />
      ) : (
        <div aria-busy data-qa="skeleton">
          <Skeleton height={240} css={{ borderRadius: 'l' }} />
        </div>
      )}
      <CutUnknownWords />
    </PageFrame>
  );
}
