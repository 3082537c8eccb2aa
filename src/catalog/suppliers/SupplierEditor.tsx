/*
 * Renders the add and edit screen for a supplier. With a supplier id in the route the record is
 * read first and the form appears once there is a supplier to fill it; without an id the form
 * starts blank. Submitting patches the existing supplier or creates a new one, then announces the
 * inventory change and returns to the supplier list. If the write fails, none of that happens and
 * the form stays open with an error.
 */
import { useSelector } from 'react-redux';
import { tellInventoryChanged } from '#src/catalog/inventory/inventoryChanges.ts';
import type { ListDocument } from '#src/catalog/inventory/useListPage.ts';
import { returnToList } from '#src/catalog/lists/returnToList.ts';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { useFirstValue } from '#src/catalog/section-form/useFirstValue.ts';
import { inventoryApi, inventoryRequest } from '#src/catalog/shared/inventoryApi.ts';
import { InventoryProductSupplier } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { offlineText } from '#src/core/rest/offline.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { readRecord, useRecord } from '#src/core/store/useRecord.ts';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { validateEmail, validateRequired } from './contactRules.ts';

/**
 * All values are strings, so a missing attribute has to become an empty string before it reaches
 * the form.
 */
type SupplierValues = Record<'name' | 'description' | 'firstName' | 'email' | 'phoneNumber', string>;

const Fields = FormBinding.of<SupplierValues>();

const close = () => returnToList(CATALOG_PATHS.SUPPLIERS);

export default function SupplierEditor() {
  const { supplierId } = useRouteParams();
  // The key gives each supplier id its own StoredSupplier, so state held for one supplier is not
  // carried over when the route changes to another.
  return (
    <Editor title={supplierId ? __('Edit supplier') : __('New supplier')} onClose={close}>
      {supplierId ? <StoredSupplier key={supplierId} supplierId={supplierId} /> : <SupplierForm />}
    </Editor>
  );
}

function StoredSupplier({ supplierId }: { supplierId: string }) {
  const { data, error, retry } = useRecord(
    InventoryProductSupplier,
    supplierId,
    inventoryApi.readInventoryProductSupplier,
  );
  const supplier = useFirstValue(data);
  // Loading and failing share this branch: as long as there is no supplier, the waiting view gets
  // the error, if there is one, and the means to try again.
  return supplier ? <SupplierForm supplier={supplier} /> : <Editor.Waiting error={error} onRetry={retry} />;
}

/**
 * A search hit alone proves nothing, so the returned names are compared exactly. A typed " Acme "
 * counts as listed if "Acme" is returned, but "Acme Ltd" or "acme" does not match.
 */
async function isListed({ name }: SupplierValues) {
  const { body } = await inventoryApi.readInventoryProductSupplierList<ListDocument>({ search: name });
  return body.data.some(({ attributes }) => attributes?.name === name.trim());
}

/**
 * Used both for the first values and for later reads, so the two have the same shape and can be
 * compared field by field. No supplier gives a blank form.
 */
const toSupplierValues = (supplier?: InventoryProductSupplier): SupplierValues => ({
  name: supplier?.name ?? '',
  description: supplier?.description ?? '',
  firstName: supplier?.firstName ?? '',
  email: supplier?.email ?? '',
  phoneNumber: supplier?.phoneNumber ?? '',
});

const readValues = async (id: string) =>
  toSupplierValues(await readRecord(InventoryProductSupplier, id, inventoryApi.readInventoryProductSupplier));

function SupplierForm({ supplier }: { supplier?: InventoryProductSupplier }) {
  // Passes isListed along so that the helper can ask whether a supplier with the submitted name is
  // already there.
  const withKey = useIdempotencyKey(isListed);

  async function save(values: SupplierValues, { setErrors }: FormHelpers<SupplierValues>) {
    try {
      // Spreading an undefined key adds nothing, so a patch sends only the form values while a
      // create also carries the idempotencyKey.
      const bodyWith = (key?: { idempotencyKey: string }) =>
        inventoryRequest('inventory-product-suppliers', { ...values, ...key });
      // Only the create needs a key: sent twice it could add two suppliers, whereas repeating a
      // patch just sets the same values again.
      const write = supplier
        ? inventoryApi.patchInventoryProductSupplier(supplier.id, bodyWith())
        : withKey(values, (idempotencyKey) =>
            inventoryApi.createInventoryProductSupplier(bodyWith({ idempotencyKey })),
          );
      await withOutcome(write, { done: supplier ? __('Supplier updated') : __('Supplier created') });
    } catch (failure) {
      // Returning here skips the announcement and the closing below. The general text is used only
      // when offlineText has nothing to say about the failure.
      return setErrors({
        _error:
          offlineText(failure) ??
          __('The supplier couldn’t be saved. Your changes are still here. Please try again.'),
      });
    }
    // Reached only after a successful write. The change is announced before the editor closes.
    tellInventoryChanged();
    close();
  }

  // Only an existing supplier gets a stored source, because a new one has no record to read again.
  return (
    <FormBinding
      initialValues={toSupplierValues(supplier)}
      stored={supplier && { read: () => readValues(supplier.id), tables: ['productSuppliers'] }}
      onSubmit={save}
    >
      <Editor.LongForm
        sections={[
          {
            key: 'details',
            title: __('Supplier details'),
            fields: ['name'],
            content: <SupplierFields />,
          },
          {
            key: 'contact',
            title: __('Contact'),
            description: __('Stock orders are emailed to this person.'),
            fields: ['email', 'phoneNumber'],
            content: <ContactFields />,
          },
        ]}
      />
    </FormBinding>
  );
}

const SupplierFields = () => (
  <>
    <Fields.TextField
      name="name"
      label={__('Supplier name')}
      placeholder={__('e.g. L’Oreal')}
      maxLength={255}
      validate={validateRequired}
    />
    <Fields.TextArea
      name="description"
      label={__('Supplier description')}
      placeholder={__('e.g. Local provider of hair products')}
      maxLength={1024}
    />
  </>
);

/**
 * The selector hook sits in a prop but still runs on each render. Don't move it behind a
 * condition, as React needs hooks in a constant order. The country is undefined while there is no
 * provider in the store.
 */
const ContactFields = () => (
  <>
    <Fields.TextField name="firstName" label={__('First name')} maxLength={255} />
    <Fields.EmailField name="email" label={__('Email')} maxLength={255} validate={validateEmail} />
    <Fields.PhoneNumberField
      name="phoneNumber"
      label={__('Phone')}
      defaultCountry={useSelector(providerSelectors.getProvider)?.countryCode}
    />
  </>
);
