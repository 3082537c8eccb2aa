/*
 * Shows products for sale as tiles that go into the cart when pressed, and lets the user narrow
 * them to one category. The chosen category lives in the URL: a category tile moves to a path with
 * its id, the tab reads the id back from the path and hands it to the product search, and the back
 * button returns to the plain products path. The product tiles need just a list and a way to load
 * more, so search results can use them too.
 */
import { type ProductCategory, readProductCategories } from '#src/catalog/shared/productCategories.ts';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { moveInCheckout } from '#src/checkout/new-sale/checkoutPlace.ts';
import { alreadyShown, useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { CHECKOUT_PATHS, checkoutTabPath } from '#src/checkout/paths.ts';
import { __, n__ } from '#src/checkout/texts.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { findPattern } from '#src/core/routing/patterns.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import type { Found } from './Found.ts';
import { ItemTile } from './ItemTile.tsx';
import { useFoundProducts } from './products.ts';
import { type ItemSearch, SearchErrorState } from './searchStates.tsx';
import { ResultSection, SkeletonList, TileGrid } from './TileGrid.tsx';

const PRODUCTS = checkoutTabPath('products');
/**
 * Used both to build a category's path and to match it, so the two can't drift apart.
 */
const CATEGORY = PRODUCTS + CHECKOUT_PATHS.PRODUCT_CATEGORY;

/**
 * A failed add ends in alreadyShown, so it doesn't become an unhandled rejection; the tile itself
 * ignores the promise.
 */
export function ProductTiles({ items, loadMore }: Pick<Found<InventoryProduct>, 'items' | 'loadMore'>) {
  const { locationId } = useCheckoutOrderContext();
  const { addItemToOrder } = useCheckoutCartActions();
  return (
    <TileGrid items={items} onEnd={loadMore}>
      {({ id, name, fullPrice, unlimitedStock, quantities, sku }) => {
        // Stock is counted for the order's own location. A product without an entry for it counts
        // as 0, even if another location has 5.
        const count = quantities?.find(({ location }) => location === locationId)?.quantity ?? 0;
        // False at zero or below, so that the detail falls back to the SKU and the out-of-stock
        // mark appears. A count of 3 gives "3 in stock" and no mark; unlimited stock overrides
        // both.
        const inStock = count > 0 && __('%{count} in stock', { count: formatNumber(count) });
        return (
          <ItemTile
            key={id}
            name={name}
            price={fullPrice}
            detail={unlimitedStock ? __('Unlimited stock') : inStock || sku}
            mark={
              !unlimitedStock &&
              !inStock && (
                <Tag size="s" variant="warning">
                  {__('Out of stock')}
                </Tag>
              )
            }
            onAction={() => addItemToOrder({ itemId: id, itemType: 'PRODUCT' }, name).catch(alreadyShown)}
          />
        );
      }}
    </TileGrid>
  );
}

/**
 * The id is encoded because it has to stay a single path segment, which the tab later matches as
 * `:id`.
 */
const CategoryTiles = ({ categories }: { categories: readonly ProductCategory[] }) => (
  <TileGrid items={categories}>
    {({ id, name, productsCount: count }) => (
      <ItemTile
        key={id}
        name={name}
        detail={n__('%{count} product', '%{count} products', count)}
        suffix={<ChevronRightIcon color="neutralFaded" />}
        onAction={() => moveInCheckout(`${CATEGORY}/${encodeURIComponent(id)}`)}
      />
    )}
  </TileGrid>
);

/** The categories, if there are several, followed by all products; or the products of one category. */
export function ProductsTab({ search }: { search: ItemSearch }) {
  // Undefined on the plain products path, which stands for all products.
  const categoryId = useLocationValue(({ pathname }) => findPattern(`${CATEGORY}/:id`, pathname)?.params.id);
  // If the categories can't be loaded, the products are still shown.
  const { data: categories, error } = useLoadOnMount(readProductCategories);
  const found = useFoundProducts({ categoryIds: categoryId });
  const { products: mayManage } = usePermissions();

  // An error takes over the whole tab only while there is nothing to show. With a count already
  // known, say 60, the tiles stay and the error appears below them. This check has to precede the
  // next one, or an error without a count would look like endless loading.
  if (found.error && !found.count) return <SearchErrorState search={search} onRetry={found.retry} />;
  // Waits for the categories too, so that their section doesn't push the products down when it
  // arrives. A failed load of the categories also ends the wait.
  if (found.count === undefined || !(categories ?? error)) return <SkeletonList />;
  // An empty category isn't an empty shop: it goes on to its section, with a count of 0 and the
  // back button as the way out.
  if (!found.count && !categoryId)
    return (
      <EmptyState
        about="products"
        header={__('No products to sell')}
        action={mayManage && { text: __('Manage products'), linkTo: CATALOG_PATHS.PRODUCTS }}
      />
    );

  // ResultSection puts the action last in a flex row, so the negative order moves this button in
  // front of the title.
  const back = (
    <Button
      variant="tertiary"
      size="s"
      icon={ArrowLeftIcon}
      isLabelHidden
      css={{ order: -1 }}
      onAction={() => moveInCheckout(PRODUCTS)}
    >
      {__('Go back')}
    </Button>
  );
  // A category's title falls back to "Products" if the categories couldn't be loaded or none of
  // them has this id.
  return (
    <>
      {!categoryId && categories && categories.length > 1 && (
        <ResultSection title={__('Categories')}>
          <CategoryTiles categories={categories} />
        </ResultSection>
      )}
      <ResultSection
        title={
          categoryId
            ? (categories?.find(({ id }) => id === categoryId)?.name ?? __('Products'))
            : __('All products')
        }
        count={found.count}
        action={categoryId && back}
      >
        <ProductTiles {...found} />
        {Boolean(found.error) && <SearchErrorState search={search} onRetry={found.retry} />}
      </ResultSection>
    </>
  );
}
