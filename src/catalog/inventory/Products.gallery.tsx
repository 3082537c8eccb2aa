/*
 * Demonstrates the inventory's product picker, its barcode scanner and the rows of a drawer as
 * entries of a component gallery. Each demo keeps its results in local state and prints them, so
 * that the effect of an action shows on the page. The two demos that open a modal render its route
 * beside the button that navigates to it, inside WithBusiness.
 */
import { useState } from 'react';
import { WithBusiness } from '#src/catalog/frame/WithBusiness.tsx';
import type { ProductSelection } from '#src/catalog/shared/productSelection.ts';
import { useInventoryProductCount } from '#src/catalog/shared/useInventoryProductCount.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useBarcodeScanner } from './barcodes.ts';
import { DeletePhotosModal } from './DeletePhotosModal.tsx';
import {
  DetailLinkRow,
  DetailRow,
  ExpandableTextRow,
  SupplierEmailRow,
  SupplierPhoneRow,
} from './detailRows.tsx';
import { DrawerFeedMenu } from './DrawerFeed.tsx';
import { ProductItem } from './ProductItem.tsx';
import { SelectedProductsModal } from './SelectedProductsModal.ts';

/**
 * The selection makes a round trip: the route gets it as initialSelected and onSubmit replaces it
 * as a whole, so the picker is handed the last submitted choice when it opens again.
 */
function Picker() {
  const [selection, setSelection] = useState<ProductSelection>({ allSelected: false, ids: [] });
  const { totalCount } = useInventoryProductCount();
  return (
    <WithBusiness>
      <Button onAction={() => SelectedProductsModal.navigateTo()}>Select products</Button>
      <Text as="output">{` ${JSON.stringify(selection)} of ${totalCount ?? '…'}`}</Text>
      <SelectedProductsModal.Route initialSelected={selection} onSubmit={setSelection} />
    </WithBusiness>
  );
}

/**
 * Scanning 4006381333931 adds the code, because its weighted digits sum to 90, a multiple of 10.
 * Other input of at least five characters, such as "hello" typed without long pauses and followed
 * by Enter, adds "invalid" instead.
 */
function Scanner() {
  const [scans, setScans] = useState<string[]>([]);
  useBarcodeScanner(
    (code) => setScans([...scans, code]),
    () => setScans([...scans, 'invalid']),
  );
  return <Text as="output">Scans: {scans.join(', ')}</Text>;
}

const FEED = ['Details', 'Sales'].map((menuText) => ({
  menuText,
  path: `/product/:id/${menuText}`,
  navigationPath: `/product/1/${menuText}`,
}));

/**
 * The modal is opened with the index 0, while a photo is removed by its key. Once "front" is gone,
 * index 0 stands for "back" and the button counts one photo. The description has ten lines, so
 * that it exceeds the seven that ExpandableTextRow asks for.
 */
function DrawerRows() {
  const [photos, setPhotos] = useState([{ key: 'front' }, { key: 'back' }]);
  return (
    <WithBusiness>
      <div style={{ maxWidth: 420 }}>
        <DrawerFeedMenu feedItems={FEED} />
        <DescriptionList>
          <DetailRow label="Barcode" value="4006381333931" />
          <DetailRow label="Brand" />
          <DetailLinkRow label="Supplier" linkText="North Moss" linkTo="/dev/gallery/products" />
          <SupplierEmailRow email="orders@northmoss.example" />
          <SupplierPhoneRow phoneNumber="+442079460123" />
          <ExpandableTextRow label="Description" value={'Work into wet hair, then rinse.\n'.repeat(10)} />
        </DescriptionList>
        <ProductItem
          name="Colour shampoo"
          productId="5000001"
          sku="FF-1001"
          measureType="milliliters"
          measureValue={250}
          quantity={2}
          unitPrice={22}
          totalPrice={44}
        />
        <ProductItem.Skeleton />
        <Button
          variant="secondary"
          onAction={() => DeletePhotosModal.navigateTo([0])}
        >{`Delete one of ${photos.length} photos`}</Button>
        <DeletePhotosModal.Route
          filesWithMeta={photos}
          removeFileFromFilesState={(key) => setPhotos(photos.filter((photo) => photo.key !== key))}
        />
      </div>
    </WithBusiness>
  );
}

export default { Picker, Scanner, 'Drawer rows': DrawerRows };
