import { use } from 'react';
import { useSelector } from 'react-redux';
import {
  DetailBlock,
  DetailRow,
  ExpandableTextRow,
  SupplierEmailRow,
  SupplierPhoneRow,
} from '#src/catalog/inventory/detailRows.tsx';
import type { DrawerFeedItem } from '#src/catalog/inventory/DrawerFeed.tsx';
import {
  navigateBackToSupplierDrawer,
  SUPPLIER_DRAWER_PATHS,
  tabAt,
} from '#src/catalog/inventory/drawerRoutes.ts';
import { drawerHead, InventoryDrawer } from '#src/catalog/inventory/InventoryDrawer.tsx';
import { formatProductsCount } from '#src/catalog/inventory/InventoryItemRow.tsx';
import { productSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { FEED_PAGE_SIZE, PagedFeed } from '#src/catalog/inventory/PagedFeed.tsx';
import { ProductThumbnail } from '#src/catalog/inventory/ProductLine.tsx';
import { getProductStockLabel } from '#src/catalog/inventory/stockFigures.ts';
import { StockOrdersFeedItem } from '#src/catalog/inventory/StockOrdersFeedItem.tsx';
import type { ListDocument } from '#src/catalog/inventory/useListPage.ts';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { CATALOG_PATHS, editSupplierPath, INVENTORY_PATHS, productDrawerUrl } from '#src/catalog/paths.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { InventoryProductSupplier } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { PackageIcon } from '#src/design-icons/PackageIcon.tsx';
import { ShippedIcon } from '#src/design-icons/ShippedIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { DrawerRecordName } from '#src/shared-ui/drawer/DrawerRecordName.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { DeleteSupplierModal } from './DeleteSupplierModal.tsx';
import { SupplierAvatar } from './SupplierAvatar.tsx';

interface SupplierProps {
  supplier: InventoryProductSupplier;
}

function tabsOf(supplier: InventoryProductSupplier): DrawerFeedItem[] {
  const { id: supplierId } = supplier;
  const { DETAILS, PURCHASE_ORDERS, PRODUCTS } = SUPPLIER_DRAWER_PATHS;
  return [
    {
      ...tabAt(DETAILS, { supplierId }),
      Icon: InfoIcon,
      menuText: __('Supplier details'),
      render: () => <Details supplier={supplier} />,
    },
    {
      ...tabAt(PURCHASE_ORDERS, { supplierId }),
      Icon: ShippedIcon,
      menuText: __('Stock orders'),
      render: () => <StockOrdersFeedItem readInventoryStockOrdersListFilters={{ supplierIds: supplierId }} />,
    },
    {
      ...tabAt(PRODUCTS, { supplierId }),
      Icon: PackageIcon,
      menuText: __('Products'),
      render: () => <Products supplierIds={supplierId} />,
    },
  ];
}

export default function SupplierDrawer({ supplierId }: { supplierId: string }) {
  const { closeDrawer } = use(DrawerContext);
  const { data, error, retry } = useRecord(
    InventoryProductSupplier,
    supplierId,
    inventoryApi.readInventoryProductSupplier,
  );
  if (!data) return <DrawerWaiting error={error} onRetry={retry} />;
  return (
    <InventoryDrawer
      name={data.name}
      head={<Head supplier={data} />}
      tabs={tabsOf(data)}
      onBackToMenu={() => navigateBackToSupplierDrawer(location, supplierId)}
    >
      <DeleteSupplierModal.Route onDelete={closeDrawer} />
    </InventoryDrawer>
  );
}

function Head({ supplier: { id, name, productsCount = 0 } }: SupplierProps) {
  const edit = () =>
    navigateTo(editSupplierPath(id), {
      keepQueryParams: location.pathname.startsWith(CATALOG_PATHS.SUPPLIERS),
    });
  return (
    <div className={drawerHead}>
      <SupplierAvatar name={name} size="3xl" />
      <div>
        <DrawerRecordName>{name}</DrawerRecordName>
        <Text color="neutralFaded">{formatProductsCount(productsCount)}</Text>
      </div>
      <Flex gap="100" justifyContent="center" wrap="wrap">
        <ActionsMenu
          variant="secondary"
          label={__('Actions')}
          actions={[
            { label: __('Edit supplier'), onAction: edit },
            {
              label: __('Delete supplier'),
              isDestructive: true,
              onAction: () => DeleteSupplierModal.navigateTo([id]),
            },
          ]}
        />
        <Button
          onAction={() => navigateTo(INVENTORY_PATHS.NEW_STOCK_ORDER, { userState: { supplierId: id } })}
        >
          {__('New order')}
        </Button>
      </Flex>
    </div>
  );
}

const Details = ({ supplier }: SupplierProps) => (
  <Flex direction="vertical" gap="200">
    <DetailBlock title={__('Contact')}>
      <DetailRow label={__('First name')} value={supplier.firstName} />
      <SupplierEmailRow email={supplier.email} />
      <SupplierPhoneRow phoneNumber={supplier.phoneNumber} />
    </DetailBlock>
    <DetailBlock title={__('Basic details')}>
      <DetailRow label={__('Supplier name')} value={supplier.name} />
      <ExpandableTextRow label={__('Description')} value={supplier.description} />
    </DetailBlock>
  </Flex>
);

function Products({ supplierIds }: { supplierIds: string }) {
  const products = useSelector(productSelectors.getInventoryListProductsDict);
  const empty = (
    <EmptyState
      about="products"
      header={__('No products yet')}
      description={__('Products from this supplier will appear here.')}
    />
  );
  return (
    <PagedFeed
      readPage={(page) =>
        inventoryApi.readInventoryInventoryList<ListDocument>({ supplierIds, page, pageSize: FEED_PAGE_SIZE })
      }
      empty={empty}
      endText={__('There are no more products.')}
    >
      {({ id }) =>
        products[id] && (
          <RecordRow
            key={id}
            prefix={<ProductThumbnail product={products[id]} />}
            title={products[id].name}
            description={__('In stock: %{quantity}', { quantity: getProductStockLabel(products[id]) })}
            linkTo={() => productDrawerUrl(id)}
          />
        )
      }
    </PagedFeed>
  );
}
