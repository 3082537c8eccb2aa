/*
 * Creates a product or edits a stored one in one long form. With a product id in the route, the
 * record is read first and ProductForm starts from it; without one, the form starts from defaults.
 * Later readings of the record are added to a list of versions: validation looks at the whole
 * list, saving at its last entry. The number of running photo uploads is kept beside the form
 * values and holds back saving. A successful save announces the inventory change and then returns
 * to the list.
 */
import { useRef, useState } from 'react';
import { tellInventoryChanged } from '#src/catalog/inventory/inventoryChanges.ts';
import type { ListDocument } from '#src/catalog/inventory/useListPage.ts';
import { useProductScanner } from '#src/catalog/inventory/useProductScanner.ts';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { returnToList } from '#src/catalog/lists/returnToList.ts';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { useFirstValue } from '#src/catalog/section-form/useFirstValue.ts';
import { inventoryApi, inventoryRequest } from '#src/catalog/shared/inventoryApi.ts';
import { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { readRecord, useRecord } from '#src/core/store/useRecord.ts';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { type ProductValues, toProductRequest, toProductValues, validateProduct } from './productForm.ts';
import { ProductPhotos } from './ProductPhotos.tsx';
import { BasicFields, PricingFields, StockFields } from './productSections.tsx';

const close = () => returnToList(CATALOG_PATHS.PRODUCTS);

export default function ProductEditor() {
  // The id also serves as the key of StoredProduct, so moving to another product mounts a new form
  // instead of keeping the previous one's values and versions.
  const { productId } = useRouteParams();
  return (
    <Editor title={productId ? __('Edit product') : __('New product')} onClose={close}>
      {productId ? <StoredProduct key={productId} productId={productId} /> : <ProductForm />}
    </Editor>
  );
}

function StoredProduct({ productId }: { productId: string }) {
  const { data, error, retry } = useRecord(InventoryProduct, productId, inventoryApi.readInventoryProduct);
  // ProductForm mounts only once there is a product, because it takes its starting values on its
  // first render. Until then, the waiting state offers a retry.
  const product = useFirstValue(data);
  return product ? <ProductForm product={product} /> : <Editor.Waiting error={error} onRetry={retry} />;
}

/**
 * Looks for a product by its exact name. Sorting by creation date puts a product that was just
 * created ahead of older matches.
 */
async function isListed(name: string) {
  const { body } = await inventoryApi.readInventoryInventoryList<ListDocument>({
    search: name,
    sortBy: 'created_at',
    sortOrder: 'desc',
  });
  // The search may also return similar names, so they are compared in full: 'Oil ' finds 'Oil' but
  // not 'Oil 2'.
  return body.data.some(({ attributes }) => attributes?.name === name.trim());
}

/**
 * Assigns an API error to a field when its JSON pointer ends in that field's name, so a duplicate
 * barcode is shown at the barcode input.
 */
const toFormErrors = (failure: unknown) =>
  mapApiErrorsToFormErrors(failure, {
    globalMessage: __('The product couldn’t be saved. Your changes are still here. Please try again.'),
    fields: [
      { field: 'barcode', jsonPointer: /barcode$/, message: __('Another product has this barcode') },
      { field: 'sku', jsonPointer: /sku$/, message: __('Another product has this SKU') },
    ],
  });

function ProductForm({ product }: { product?: InventoryProduct }) {
  const locations = useStockLocations();
  // Stock entries are built in the order of `locations`. Validation and saving compare versions by
  // index, so all versions must be built through this function.
  const valuesOf = (stored?: InventoryProduct) =>
    toProductValues(
      stored,
      locations.map(({ id }) => id),
    );
  // Computed once, so a render after a background update doesn't replace the values the form
  // started from.
  const [before] = useState(() => valuesOf(product));
  // The stock changes with every sale, so only values that differ from the latest record are sent.
  const versions = useRef([before]);
  // Versions are appended rather than replaced, because validation must still recognise a quantity
  // that an earlier version had put into the field.
  async function readValues(id: string) {
    const newest = valuesOf(await readRecord(InventoryProduct, id, inventoryApi.readInventoryProduct));
    versions.current.push(newest);
    return newest;
  }
  // Fixed on mount, so a path that grows later doesn't change the base of the sections. The
  // leading slash yields an empty first part: from '/a/b/c/d/e', an existing product keeps
  // '/a/b/c/d' and a new one '/a/b/c'.
  const [ownPath] = useState(() =>
    location.pathname
      .split('/')
      .slice(0, product ? 5 : 4)
      .join('/'),
  );
  // Counts files, not batches. ProductPhotos reports increases and decreases, and the functional
  // update adds them up correctly even when batches overlap.
  const [uploads, setUploads] = useState(0);
  const withKey = useIdempotencyKey((lost: { name: string }) => isListed(lost.name));

  async function save(values: ProductValues, { setErrors }: FormHelpers<ProductValues>) {
    // A photo gets into the values only after its upload, so saving earlier would leave it out.
    if (uploads) return setErrors({ _error: __('Wait until the photos have been uploaded.') });
    // The last version is the closest to the stored record; comparing with `before` would also
    // send values that have merely changed since the form was opened.
    const content = toProductRequest(values, versions.current.at(-1)!);
    try {
      // Only creation carries an idempotency key, since repeating it could add a second product.
      // The request is started inside the try block, so its failures reach the form too.
      const write = product
        ? inventoryApi.patchInventoryProduct(product.id, inventoryRequest('inventory-products', content))
        : withKey(content, (idempotencyKey) =>
            inventoryApi.createInventoryProduct(
              inventoryRequest('inventory-products', { ...content, idempotencyKey }),
            ),
          );
      await withOutcome(write, { done: product ? __('Product updated') : __('Product created') });
    } catch (failure) {
      // Returning here keeps the form open with what was typed, and no change is announced.
      return setErrors(toFormErrors(failure));
    }
    tellInventoryChanged();
    close();
  }

  return (
    <FormBinding
      initialValues={before}
      validate={(values) => validateProduct(values, versions.current)}
      stored={product && { read: () => readValues(product.id), tables: ['products'] }}
      onSubmit={save}
    >
      {({ values }) => (
        <>
          <Editor.LongForm
            basePath={ownPath}
            sections={[
              {
                key: 'basic-details',
                title: __('Basic details'),
                fields: ['name', 'brandName', 'categoryName', 'measureValue', 'barcode', 'sku'],
                content: <BasicFields values={values} />,
              },
              {
                key: 'pricing',
                title: __('Pricing'),
                fields: ['fullPrice'],
                content: <PricingFields values={values} locations={locations} />,
              },
              {
                key: 'stock',
                title: __('Stock'),
                description: __('Products count as low in stock once they reach their reorder point.'),
                fields: ['stock'],
                content: <StockFields values={values} locations={locations} />,
              },
              {
                key: 'photos',
                title: __('Photos'),
                description: __('Drag to reorder. The first photo is the main one.'),
                content: (
                  <ProductPhotos
                    uploads={uploads}
                    onUploadsChange={(change) => setUploads((count) => count + change)}
                  />
                ),
              },
            ]}
          />
          <ScanIntoBarcode />
        </>
      )}
    </FormBinding>
  );
}

/**
 * Renders nothing, but has to sit inside FormBinding because it writes to that form's context.
 */
function ScanIntoBarcode() {
  const { setFieldValue } = FormBinding.useFormContext<ProductValues>();
  // A scan replaces whatever the barcode field holds, whichever field has the focus.
  useProductScanner((barcode) => {
    void setFieldValue('barcode', barcode);
    toastService.addSuccessToast(__('Barcode scanned'));
  });
  return null;
}
