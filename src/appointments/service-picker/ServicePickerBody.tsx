/*
 * Lists the bookable menu by category, with a search field and the client's recent visits above
 * it. Offers are sorted by how well they suit the employee and resource at hand, grouped, filtered
 * by the search, and flattened into rows that also stand for loading and failure. The rows are
 * then put together again into one section per category. Whether it comes from a line, the Enter
 * key or a recent visit, a pick reaches the caller through the same handler as a list of offers.
 */
import { type ReactNode, type Ref, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { edgeColour } from '#src/appointments/booking-items/itemColours.ts';
import { type PickedOffer, toPickedOffer } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { loadMenu, useMenu } from '#src/appointments/booking-items/menu.ts';
import { ServiceCard, ServiceLine, serviceTitle } from '#src/appointments/booking-items/ServiceLine.tsx';
import { __ } from '#src/appointments/texts.ts';
import { SERVICE_MENU_PATHS } from '#src/catalog/paths.ts';
import { formatServicesCount, useOfferItems } from '#src/catalog/shared/offerCatalogStore.ts';
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { SearchField, type SearchFieldProps } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { OnboardingGuideAnchor } from '#src/shared-ui/onboarding/OnboardingGuideAnchor.tsx';
import { GrowingScrollList } from './GrowingScrollList.tsx';
import { RecentAppointments, toRecentChoices } from './RecentAppointments.tsx';
import { buildServicePickerRows, toOfferGroups, usePagedServiceSearch } from './servicePickerRows.ts';
import type { RecentAppointment } from './useCustomerRecentlyBookedAppointments.ts';

const category = css({ display: 'flex', flexDirection: 'column', gap: '150' });
const categoryHead = css({ display: 'flex', alignItems: 'baseline', gap: '100' });

/**
 * An offer is either a bundle or a single pricing level, so one without a package must have a
 * servicePricingLevel.
 */
const servicesOf = ({ servicePricingLevel, package: bundle }: OfferItem) =>
  (bundle?.items.map((item) => item.servicePricingLevel) ?? [servicePricingLevel!]).map(
    ({ service }) => service,
  );

/**
 * Every service of a bundle has to be covered, except those that need no employee. If a bundle has
 * two such services and the member offers just one, the bundle isn't provided. Without a member
 * nothing is ruled out.
 */
const isProvidedBy = (member: Employee | undefined, offer: OfferItem) =>
  !member ||
  servicesOf(offer).every(({ id, employeeRequired }) => !employeeRequired || member.services.includes(id));

/**
 * Unlike with employees, one service with a matching room is enough for a whole bundle.
 */
const fitsResource = (resourceId: string | undefined, offer: OfferItem) =>
  !resourceId || servicesOf(offer).some(({ rooms }) => rooms.some(({ id }) => id === resourceId));

function OfferLine({
  offer,
  member,
  onAction,
}: {
  offer: OfferItem;
  member?: Employee;
  onAction: () => unknown;
}) {
  const { servicePricingLevel: level, package: bundle } = offer;
  // Facts that don't apply are falsy and are filtered out before joining, so no stray dots appear.
  // The note about the member can only appear when there is one, since isProvidedBy is true
  // otherwise.
  const facts = [
    formatDuration({ seconds: offer.durationInSeconds }),
    bundle && formatServicesCount(bundle.items.length),
    !isProvidedBy(member, offer) && __('Not provided by %{name}', { name: member!.firstName }),
  ];
  return (
    <ServiceLine
      qaType="service-item"
      edge={edgeColour(offer.category?.appointmentColor)}
      name={level ? serviceTitle(level.service.name, level.name) : offer.name}
      description={facts.filter(Boolean).join(DotCharacter)}
      price={<Price font="body-s-semibold" price={offer.retailPrice} priceType={offer.priceType} />}
      onAction={onAction}
    />
  );
}

const ServiceSearchField = (props: SearchFieldProps) => (
  <SearchField
    name="search"
    qaType="select-service-search-field"
    placeholder={__('Search by service name')}
    {...props}
  />
);

interface ServicePickerBodyProps {
  locationId: string;
  resourceId?: string;
  employeeId?: string | null;
  customerRecentlyBookedAppointments: readonly RecentAppointment[];
  handleAddOfferItem: (offers: readonly PickedOffer[]) => unknown;
  searchRef?: Ref<HTMLInputElement>;
  /** Shown above the search. */
  children?: ReactNode;
}

/** The menu by category. Categories with services for the pressed column come first. */
export function ServicePickerBody(props: ServicePickerBodyProps) {
  const { locationId, resourceId, employeeId, handleAddOfferItem: onPick } = props;
  const menu = useMenu();
  const offers = useOfferItems({ employeeId, locationId });
  const member = useSelector((state: StoreState) => employeeSelectors.getEmployee(state, employeeId));
  // Each offer scores 1 if both the member and the resource suit it, otherwise 0, and the ones
  // come first. Offers that don't suit are moved down, not removed. The sort is stable and works
  // on a copy, so equal offers keep their order and the list from the store isn't changed.
  const groups = useMemo(() => {
    const suits = (offer: OfferItem) =>
      Number(isProvidedBy(member, offer) && fitsResource(resourceId, offer));
    return toOfferGroups(offers.toSorted((a, b) => suits(b) - suits(a)));
  }, [offers, member, resourceId]);
  // The list further down is keyed by the search text, so a new search mounts it afresh. It gets
  // setLimit only while there is more to show, and stops watching its end without it.
  const { searchValue, filteredList, ...search } = usePagedServiceSearch(groups);
  // Both flags follow the menu's own loading. Showing more rows on scrolling is separate and only
  // raises the limit on what is already loaded.
  const rows = buildServicePickerRows({
    groupList: filteredList,
    categoryItemCounts: search.categoryItemCounts,
    hasNextPage: !menu.isFetched,
    isFetchingMore: !menu.isFetched,
    fetchError: menu.error,
  });
  const recent = searchValue ? [] : toRecentChoices(props.customerRecentlyBookedAppointments, locationId);
  // The first match, which Enter picks. It is missing without a real search text, so that Enter in
  // an empty field doesn't add whatever happens to be first.
  const best = searchValue.trim() ? filteredList[0]?.items[0] : undefined;
  // Collects the services under their category's id, so that each header row can render its own
  // services inside one card.
  const ofGroup = Map.groupBy(
    rows.filter((row) => row.type === 'service-item'),
    ({ groupId }) => groupId,
  );

  return (
    <Drawer.Body isPadded css={{ paddingBlockStart: '100', tablet: { paddingBlockStart: '100' } }}>
      {props.children}
      <ServiceSearchField
        ref={props.searchRef}
        value={searchValue}
        onChange={({ target }) => search.onSearchChange(target.value)}
        onClear={search.onSearchReset}
        onKeyDown={(event) => {
          // While text is being composed with an input method, Enter only accepts the suggestion
          // and mustn't pick a service.
          if (event.key !== 'Enter' || event.nativeEvent.isComposing || !best) return;
          // Otherwise the same key press would also activate whatever gets the focus next.
          event.preventDefault();
          onPick([toPickedOffer(best)]);
        }}
      />
      {recent.length > 0 && <RecentAppointments choices={recent} onPick={onPick} />}
      <OnboardingGuideAnchor
        id="selectService"
        isDone={!offers.length}
        triggerComponent={({ ref }) => (
          <GrowingScrollList
            ref={ref}
            key={searchValue}
            setLimit={search.hasMore ? search.setLimit : undefined}
          >
            {rows.map((row) => {
              // A single loading row stands for three placeholders.
              if (row.type === 'loading-more')
                return [0, 1, 2].map((at) => <Skeleton key={at} height={136} />);
              if (row.type === 'retry') return <Failed key={row.id} />;
              // Service rows are skipped here, because they are already rendered within the
              // section of their header.
              if (row.type !== 'category-header') return null;
              return (
                <section key={row.id} className={category}>
                  <div className={categoryHead}>
                    <Text as="h3" font="header-xs-semibold">
                      {row.group.name}
                    </Text>
                    <Text color="neutralFaded">{row.totalCount}</Text>
                  </div>
                  <ServiceCard>
                    {ofGroup.get(row.group.id)?.map(({ id, item }) => (
                      <OfferLine
                        key={id}
                        offer={item}
                        member={member}
                        onAction={() => onPick([toPickedOffer(item)])}
                      />
                    ))}
                  </ServiceCard>
                </section>
              );
            })}
            {!rows.length && (searchValue ? <NotFound /> : <NoServices />)}
          </GrowingScrollList>
        )}
      />
    </Drawer.Body>
  );
}

/**
 * Like NoServices, shown only if there are no rows at all, so a loading or retry row keeps both
 * away.
 */
const NotFound = () => (
  <EmptyState
    isWhole
    about="notFound"
    header={__('No services found')}
    description={__('Try another name or category.')}
  />
);

/**
 * The link to the catalog is offered only to people with the services permission. Others see the
 * text alone.
 */
const NoServices = () => (
  <EmptyState
    isWhole
    about="services"
    header={__('No services at this location yet')}
    description={__('To book services here, add them to the catalog first.')}
    action={usePermissions().services && { text: __('Manage services'), linkTo: SERVICE_MENU_PATHS.LIST }}
  />
);

/**
 * Trying again loads the whole menu, not just a single category.
 */
const Failed = () => (
  <LoadFailure isWhole headers={{ failed: __('The services couldn’t be loaded') }} onRetry={loadMenu} />
);
