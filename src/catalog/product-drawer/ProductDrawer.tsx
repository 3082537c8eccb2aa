import { use } from 'react';
import { activeFeedItem, type DrawerFeedItem, DrawerFeedMenu } from '#src/catalog/inventory/DrawerFeed.tsx';
import { useInventoryChanges } from '#src/catalog/inventory/inventoryChanges.ts';
import { StockOrdersFeedItem } from '#src/catalog/inventory/StockOrdersFeedItem.tsx';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/shared/inventoryTexts.ts';
import { backToProductDrawer, PRODUCT_DRAWER_ROUTES } from '#src/catalog/shared/productDrawerRoutes.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { ArrowDownUpIcon } from '#src/design-icons/ArrowDownUpIcon.tsx';
import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { ShippedIcon } from '#src/design-icons/ShippedIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import {
  DrawerActions,
  DrawerActionsOuterContainer,
  DrawerBackButton,
  DrawerCloseButton,
} from '#src/shared-ui/drawer/drawerActions.tsx';
import { DrawerFeedHeader } from '#src/shared-ui/drawer/drawerFeedBlocks.tsx';
import { DrawerFeedLayout } from '#src/shared-ui/drawer/DrawerFeedLayout.tsx';
import { DrawerLeftSection, DrawerMiddleSection } from '#src/shared-ui/drawer/drawerSections.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { DetailsTab } from './DetailsTab.tsx';
import { SalesHistoryTab, StockHistoryTab } from './historyTabs.tsx';
import { ProductHead } from './ProductHead.tsx';
import { ImageGalleryModalRoute, LocationChoiceModal, StockAdjustmentModal } from './productModals.tsx';

const menu = css({ padding: '[24px 12px]' });
const content = css({ padding: '[8px 20px 32px]', tablet: { paddingInline: '300' } });

function tabsOf(product: InventoryProduct): DrawerFeedItem[] {
  const { id: productId } = product;
  const { DETAILS, STOCK_ORDERS, SALES_HISTORY, STOCK_HISTORY } = PRODUCT_DRAWER_ROUTES;
  const at = (path: string) => ({ path, navigationPath: fillPattern(path, { id: productId }) });
  return [
    {
      ...at(DETAILS),
      Icon: InfoIcon,
      menuText: __('Product details'),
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
  const { data, error, retry } = useRecord(InventoryProduct, productId, inventoryApi.readInventoryProduct);
  // Should this fail, what is shown stays; the next write is checked by the server.
  useInventoryChanges(
    () => void (data && !data.deletedAt && inventoryApi.readInventoryProduct(productId).catch(() => {})),
  );
  return data ? <Product product={data} /> : <DrawerWaiting layout="menu" error={error} onRetry={retry} />;
}

function Product({ product }: { product: InventoryProduct }) {
  const { closeDrawer, drawerSuffixPath, navigateBackToPreviousDrawer, registerDrawerBackText } =
    use(DrawerContext);
  const isMobile = useIsMobile();
  const tabs = tabsOf(product);
  const tab = activeFeedItem(tabs, drawerSuffixPath)!;
  const isTabOpen = drawerSuffixPath.includes(tab.navigationPath);
  const close = <DrawerCloseButton onAction={closeDrawer} />;
  registerDrawerBackText(product.name);

  return (
    <Drawer isOpen layout="menu" aria-label={product.name} onClose={closeDrawer}>
      <DrawerFeedLayout>
        {!(isMobile && isTabOpen) && (
          <DrawerLeftSection maxWidth="320" background="page-faded">
            {(isMobile || navigateBackToPreviousDrawer) && (
              <DrawerActionsOuterContainer>
                <DrawerActions>
                  {navigateBackToPreviousDrawer ? (
                    <DrawerBackButton onAction={navigateBackToPreviousDrawer} />
                  ) : (
                    <span />
                  )}
                  {isMobile && close}
                </DrawerActions>
              </DrawerActionsOuterContainer>
            )}
            <ProductHead product={product} />
            <div className={menu}>
              <DrawerFeedMenu feedItems={tabs} />
            </div>
          </DrawerLeftSection>
        )}
        {(!isMobile || isTabOpen) && (
          <DrawerMiddleSection maxWidth="none" qaType="feed">
            <DrawerFeedHeader feedTitle={tab.menuText}>
              {isMobile && (
                <DrawerBackButton css={{ order: -1 }} onAction={() => backToProductDrawer(product.id)} />
              )}
              {close}
            </DrawerFeedHeader>
            <div key={tab.path} className={content}>
              {tab.render?.()}
            </div>
          </DrawerMiddleSection>
        )}
      </DrawerFeedLayout>
      <ImageGalleryModalRoute.Route product={product} />
      <LocationChoiceModal.Route product={product} />
      <StockAdjustmentModal.Route product={product} />
    </Drawer>
  );
}
