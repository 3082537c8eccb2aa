/*
 * Shows the product's photos or an icon, its name and stock, and the actions for it. Stock changes
 * and sales are started through action builders, and editing navigates to another page. Deleting
 * runs here: a confirmation calls the delete request, and only after its success does the drawer
 * close, the store get its mark and the other inventory views hear of the change.
 */
import { use } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { tellInventoryChanged } from '#src/catalog/inventory/inventoryChanges.ts';
import { drawerHead } from '#src/catalog/inventory/InventoryDrawer.tsx';
import { inventoryProductOrmActions } from '#src/catalog/inventory/inventorySelectors.ts';
import { getProductStockLabel } from '#src/catalog/inventory/stockFigures.ts';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { CATALOG_PATHS, editProductPath } from '#src/catalog/paths.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { PackageIcon } from '#src/design-icons/PackageIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { confirmEnding } from '#src/shared-ui/dependents/confirmEnding.tsx';
import { DrawerRecordName } from '#src/shared-ui/drawer/DrawerRecordName.tsx';
import { ImageGalleryModalRoute, startSale } from './productModals.tsx';
import { createAdjustStockAction, createSellProductAction } from './stockActions.ts';

/**
 * Created once at module level, so the component keeps its identity between renders. Its code is
 * in a separate chunk, and a product without photos never renders it.
 */
const InventoryCarousel = loadableWithRetry(() => import('./InventoryCarousel.tsx'));

const photoBox = css({ width: '[200px]' });

export function ProductHead({ product }: { product: InventoryProduct }) {
  const { id, name, photos = [] } = product;
  const { closeDrawer } = use(DrawerContext);
  const { canCheckoutSales } = usePermissions();
  const locations = useStockLocations();

  // Called by the confirmation dialog, which supplies `isConfirmed`. The flag is passed on to the
  // server unchanged.
  async function remove(isConfirmed: boolean) {
    // If this rejects, the steps below don't run, so the drawer stays open and the product isn't
    // marked as deleted in the store.
    await withOutcome(inventoryApi.deleteInventoryProduct(id, { isConfirmed }), {
      done: __('Product deleted'),
      failed: __('The product couldn’t be deleted. Try again.'),
    });
    closeDrawer();
    inventoryProductOrmActions.markInventoryProductAsDeleted(id);
    // Comes last, so that listeners which react at once already find the product marked in the
    // store.
    tellInventoryChanged();
  }
  const askToDelete = () =>
    void confirmEnding({
      title: __('Delete product?'),
      content: __('Past sales stay in your records. This can’t be undone.'),
      ctaLabel: __('Delete'),
      variant: 'destructive',
      doomed: { kind: 'products', ids: [id] },
      onConfirm: remove,
    });
  // Query parameters are kept only when the drawer is open over the products pages, where they
  // belong to the list that the user returns to. Over any other page they would mean nothing to
  // the edit page. `location` is the browser's global here, not one of the stock `locations`.
  const edit = () =>
    navigateTo(editProductPath(id), {
      keepQueryParams: location.pathname.startsWith(CATALOG_PATHS.PRODUCTS),
    });

  // The builders run on every render, so each handler works with the current product, locations
  // and permissions. The two stock actions differ only in their direction. Whether and how a sale
  // can start is left to the builder, which receives both the permission and the product's
  // `salesEnabled`.
  return (
    <div className={drawerHead}>
      {photos.length > 0 ? (
        <div className={photoBox}>
          <InventoryCarousel photos={photos} onOpen={(index) => ImageGalleryModalRoute.navigateTo([index])} />
        </div>
      ) : (
        <IconThumbnail size="4xl" variant="neutral" icon={PackageIcon} />
      )}
      <div>
        <DrawerRecordName>{name}</DrawerRecordName>
        <Text color="neutralFaded" qaType="stock-label">
          {__('In stock: %{quantity}', { quantity: getProductStockLabel(product) })}
        </Text>
      </div>
      <Flex gap="100" justifyContent="center" wrap="wrap">
        <ActionsMenu
          variant="secondary"
          label={__('Actions')}
          actions={[
            { label: __('Add stock'), onAction: createAdjustStockAction(product, locations, 'increase') },
            { label: __('Remove stock'), onAction: createAdjustStockAction(product, locations, 'decrease') },
            { label: __('Edit product'), onAction: edit },
            { label: __('Delete product'), isDestructive: true, onAction: askToDelete },
          ]}
        />
        <Button
          onAction={createSellProductAction(canCheckoutSales, product.salesEnabled, locations, id, startSale)}
        >
          {__('Sell')}
        </Button>
      </Flex>
    </div>
  );
}
