/*
 * Loads one product and shows it in the inventory drawer with its head, four tabs and routed
 * dialogs. The outer component owns the loading and listens for inventory changes; the inner one
 * is rendered only once there is a product, so everything below it can rely on having one. Tabs
 * and dialogs are chosen by the address, and all get the same product object.
 */
import type { DrawerFeedItem } from '#src/catalog/inventory/DrawerFeed.tsx';
import { InventoryDrawer } from '#src/catalog/inventory/InventoryDrawer.tsx';
import { useInventoryChanges } from '#src/catalog/inventory/inventoryChanges.ts';
import { StockOrdersFeedItem } from '#src/catalog/inventory/StockOrdersFeedItem.tsx';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { backToProductDrawer, PRODUCT_DRAWER_ROUTES } from '#src/catalog/shared/productDrawerRoutes.ts';
import { __ } from '#src/catalog/texts.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { ArrowDownUpIcon } from '#src/design-icons/ArrowDownUpIcon.tsx';
import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { ShippedIcon } from '#src/design-icons/ShippedIcon.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { DetailsTab } from './DetailsTab.tsx';
import { SalesHistoryTab, StockHistoryTab } from './historyTabs.tsx';
import { ProductHead } from './ProductHead.tsx';
import { ImageGalleryModalRoute, LocationChoiceModal, StockAdjustmentModal } from './productModals.tsx';

function tabsOf(product: InventoryProduct): DrawerFeedItem[] {
  const { id: productId } = product;
  const { DETAILS, STOCK_ORDERS, SALES_HISTORY, STOCK_HISTORY } = PRODUCT_DRAWER_ROUTES;
  // Pairs the route pattern with the same pattern filled in for this product: the pattern serves
  // to match the address, the filled path to navigate to the tab.
  const at = (path: string) => ({ path, navigationPath: fillPattern(path, { id: productId }) });
  return [
    {
      ...at(DETAILS),
      Icon: InfoIcon,
      menuText: __('Product details'),
      // `render` is a function, so building the list of tabs doesn't yet create their content. The
      // same holds for the other three.
      render: () => <DetailsTab product={product} />,
    },
    {
      ...at(STOCK_ORDERS),
      Icon: ShippedIcon,
      menuText: __('Stock orders'),
      render: () => <StockOrdersFeedItem readInventoryStockOrdersListFilters={{ productId }} />,
    },
    {
      ...at(SALES_HISTORY),
      Icon: ReceiptIcon,
      menuText: __('Sales history'),
      render: () => <SalesHistoryTab productId={productId} />,
    },
    {
      ...at(STOCK_HISTORY),
      Icon: ArrowDownUpIcon,
      menuText: __('Stock history'),
      render: () => <StockHistoryTab productId={productId} />,
    },
  ];
}

export default function ProductDrawer({ productId }: { productId: string }) {
  // The listener below reads again only if a product is shown and not marked as deleted, so
  // deleting it here doesn't cause a read of a missing record.
  const { data, error, retry } = useRecord(InventoryProduct, productId, inventoryApi.readInventoryProduct);
  // If this fails, the product stays on the screen. The server checks the next write anyway.
  useInventoryChanges(
    () => void (data && !data.deletedAt && inventoryApi.readInventoryProduct(productId).catch(() => {})),
  );
  // Data comes before the error: a product that is already loaded stays visible, and the waiting
  // view with its retry appears only when there is nothing to show.
  return data ? <Product product={data} /> : <DrawerWaiting error={error} onRetry={retry} />;
}

const Product = ({ product }: { product: InventoryProduct }) => (
  <InventoryDrawer
    name={product.name}
    head={<ProductHead product={product} />}
    tabs={tabsOf(product)}
    onBackToMenu={() => backToProductDrawer(product.id)}
  >
    <ImageGalleryModalRoute.Route product={product} />
    <LocationChoiceModal.Route product={product} />
    <StockAdjustmentModal.Route product={product} />
  </InventoryDrawer>
);
