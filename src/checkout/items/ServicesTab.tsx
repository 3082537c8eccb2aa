/*
 * Shows services and packages as tiles, by category in the tab, and decides what a press does. An
 * item with nothing left to ask goes straight into the cart. One with several possible doers or
 * with add-on groups opens the add-on dialog, which then does the adding itself. The tab is given
 * its services by the caller, and the tiles can be used for other lists too.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { SERVICE_MENU_PATHS } from '#src/catalog/paths.ts';
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import { useCheckoutCustomer } from '#src/checkout/cart/CheckoutCustomerContext.tsx';
import { alreadyShown, useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { __ } from '#src/checkout/texts.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import type { Found } from './Found.ts';
import { formatItemDuration } from './itemTexts.ts';
import { ItemTile } from './ItemTile.tsx';
import { isCoveredByMembership } from './membershipCoverage.ts';
import { type ItemSearch, SearchErrorState } from './searchStates.tsx';
import { SelectServiceAddOnModal } from './SelectServiceAddOnModal.tsx';
import { ResultSection, SkeletonList, TileGrid } from './TileGrid.tsx';
import { useDoersOf } from './useFoundServices.ts';

export const ServiceTiles = ({ items }: { items: readonly OfferItem[] }) => (
  <TileGrid items={items}>{(item) => <ServiceTile key={item.id} item={item} />}</TileGrid>
);

export function ServiceTile({ item }: { item: OfferItem }) {
  const { addItemToOrder } = useCheckoutCartActions();
  const { servicesInMembership } = useCheckoutCustomer();
  const doersOf = useDoersOf();

  function choose(offer: OfferItem) {
    const { id, name, servicePricingLevel: level, packageId } = offer;
    // A single doer leaves `others` empty and is used without asking; with none, the item is added
    // without an employee.
    const [doer, ...others] = doersOf(offer);
    // The dialog looks its offer up by this same id: the level's, or the offer's own if it has no
    // level. For a package that is `id`, not `packageId`.
    if (others.length || level?.service.serviceAddOnGroupIds.length)
      return SelectServiceAddOnModal.navigateTo([level?.id ?? id]);
    const itemType = level ? 'SERVICE_PRICING_LEVEL' : 'SERVICE_PACKAGE';
    // An offer without a pricing level is expected to have a packageId; the assertion relies on
    // it.
    return addItemToOrder({ itemType, itemId: level?.id ?? packageId!, employeeId: doer?.id }, name).catch(
      alreadyShown,
    );
  }

  // ItemTile leaves out the colour bar only for undefined, so `?? null` keeps the bar on items
  // whose category has no colour.
  return (
    <ItemTile
      name={item.name}
      detail={formatItemDuration(item)}
      color={item.category?.appointmentColor ?? null}
      price={item.retailPrice}
      priceType={item.priceType}
      mark={
        isCoveredByMembership(servicesInMembership, item) && (
          <Tag size="s" variant="accent">
            {__('With membership')}
          </Tag>
        )
      }
      onAction={() => choose(item)}
    />
  );
}

/** The location's services by category. */
export function ServicesTab({ search, services }: { search: ItemSearch; services: Found<OfferItem> }) {
  // Checked before the count, since a failed load may have no count and would otherwise look like
  // loading.
  if (services.error) return <SearchErrorState search={search} onRetry={services.retry} />;
  if (services.count === undefined) return <SkeletonList length={12} />;
  if (!services.count) return <ServicesEmptyState />;
  // Categories appear in the order of their first item. Items without a category share one
  // section, which has no title and therefore no count either. A group always has at least one
  // item, so `items[0]` exists.
  return [...Map.groupBy(services.items, ({ category }) => category?.id)].map(([id = '', items]) => (
    <ResultSection key={id} title={items[0]!.category?.name} count={items.length}>
      <ServiceTiles items={items} />
    </ResultSection>
  ));
}

const ServicesEmptyState = () => (
  <EmptyState
    about="services"
    header={__('No services set up')}
    action={usePermissions().services && { text: __('Manage services'), linkTo: SERVICE_MENU_PATHS.LIST }}
  />
);
