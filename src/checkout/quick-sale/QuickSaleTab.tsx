/*
 * Shows the quick sale items as tiles and gives those with the permission a way to configure them.
 * Each item is matched against the service offers: a match is drawn as a service tile, and the
 * rest as plain tiles that add themselves to the order. The same match supplies the price type for
 * the configure modal, which is opened by navigation from the edit button or the empty state.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import type { Found } from '#src/checkout/items/Found.ts';
import { ItemTile } from '#src/checkout/items/ItemTile.tsx';
import { type ItemSearch, SearchErrorState } from '#src/checkout/items/searchStates.tsx';
import { ServiceTile } from '#src/checkout/items/ServicesTab.tsx';
import { ResultSection, SkeletonList, TileGrid } from '#src/checkout/items/TileGrid.tsx';
import { alreadyShown, useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { NothingOnSale } from '#src/checkout/prepaid-items/NothingOnSale.tsx';
import { getPackageThemeColor } from '#src/checkout/prepaid-items/packageLooks.ts';
import { __, html__ } from '#src/checkout/texts.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { QuickSaleConfigureModal } from './QuickSaleConfigureModal.tsx';
import { describeKind } from './quickSaleKinds.ts';
import type { QuickSaleItem } from './quickSaleStore.ts';

/**
 * The shape of details decides, not the item type; a theme goes before a colour, and with neither
 * the result is null.
 */
function colorOf({ details }: QuickSaleItem) {
  if ('theme' in details) return getPackageThemeColor(details.theme);
  return 'color' in details ? details.color : null;
}

/**
 * Service packages are matched by packageId and pricing levels by their own id. Any other type
 * never matches, so such an item gets a plain tile.
 */
const isOfferOf = ({ itemType, itemId }: QuickSaleItem, { servicePricingLevel, packageId }: OfferItem) =>
  itemType === 'SERVICE_PACKAGE'
    ? packageId === itemId
    : itemType === 'SERVICE_PRICING_LEVEL' && servicePricingLevel?.id === itemId;

/** The tile of a service is the same as on the menu, with its add-ons and the price for the serving team member. */
export function QuickSaleTiles({
  items,
  offers,
}: {
  items: readonly QuickSaleItem[];
  offers: readonly OfferItem[];
}) {
  const { addItemToOrder } = useCheckoutCartActions();
  return (
    <TileGrid items={items}>
      {(item) => {
        const { name, itemType, itemId } = item;
        // The type is part of the key, so equal ids of two types don't collide.
        const key = `${itemType} ${itemId}`;
        const offer = offers.find((one) => isOfferOf(item, one));
        // Without a matching offer, as when the services failed to load, even a service falls back
        // to the plain tile with its salePrice.
        return offer ? (
          <ServiceTile key={key} item={offer} />
        ) : (
          <ItemTile
            key={key}
            name={name}
            detail={describeKind(item)}
            color={colorOf(item)}
            price={item.salePrice}
            onAction={() => addItemToOrder({ itemType, itemId }, name).catch(alreadyShown)}
          />
        );
      }}
    </TileGrid>
  );
}

interface QuickSaleTabProps {
  search: ItemSearch;
  quickSale: Found<QuickSaleItem>;
  services: Found<OfferItem>;
}

export function QuickSaleTab({ search, quickSale, services }: QuickSaleTabProps) {
  const { pointOfSaleSettings: canConfigure } = usePermissions();
  const { items, count, error, retry } = quickSale;
  if (error) return <SearchErrorState search={search} onRetry={retry} />;
  // Waits for the services too, or their items would first appear as plain tiles and then change.
  // If the services failed, it goes on without them, as their count might never come.
  if (count === undefined || (services.count === undefined && !services.error))
    return <SkeletonList length={8} />;
  // The modal route stands outside the check of count, because the empty state's link needs it as
  // well. An item without a matching offer is passed on with priceType undefined.
  return (
    <>
      {count ? (
        <ResultSection>
          <QuickSaleTiles items={items} offers={services.items} />
          {canConfigure && (
            <Button
              variant="tertiary"
              icon={EditIcon}
              iconPosition="left"
              css={{ alignSelf: 'start' }}
              onAction={() => QuickSaleConfigureModal.navigateTo()}
            >
              {__('Edit quick sale items')}
            </Button>
          )}
        </ResultSection>
      ) : (
        <QuickSaleEmptyState />
      )}
      {canConfigure && (
        <QuickSaleConfigureModal.Route
          initialQuickSaleItems={items.map((item) => ({
            ...item,
            priceType: services.items.find((offer) => isOfferOf(item, offer))?.priceType,
          }))}
        />
      )}
    </>
  );
}

/**
 * Without the permission the description is falsy and there is no link, in line with the route,
 * which isn't rendered then either.
 */
export const QuickSaleEmptyState = () => (
  <NothingOnSale
    header={__('No quick sale items')}
    description={
      usePermissions().pointOfSaleSettings &&
      html__(
        'Try adding <a>quick sale items</a> to get started',
        {},
        { a: (text) => <Link text={text} onAction={() => QuickSaleConfigureModal.navigateTo()} /> },
      )
    }
  />
);
