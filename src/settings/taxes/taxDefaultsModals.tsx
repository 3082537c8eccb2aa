/*
 * Two modals set which taxes a location uses by default for services and products: one for a
 * single location, one for many at once. Both turn locations into the same row shape with toRow,
 * let DefaultTaxSelectField change the tax ids inside it, and send the result through saveRow to
 * saveTaxDefaults. Rows come from the store, but readRows refreshes the location list first.
 */
import { useSelector } from 'react-redux';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { type Location, teamNameOf } from '#src/core/entities/Location.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { NO_TAX, toTaxRateId } from '#src/settings/shared/TaxRate.ts';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { type BulkColumn, BulkEditForm, type BulkValues } from './BulkEditForm.tsx';
import { DefaultTaxSelectField } from './TaxRateSelectField.tsx';
import { saveTaxDefaults } from './taxWrites.ts';

/**
 * The field names must match the keys of toRow, since the form builds its paths from them, such as
 * "defaultServiceTaxRate.id". Labels are functions so that the text is looked up at render time
 * and not when the module loads.
 */
const TAX_DEFAULT_FIELDS = {
  DEFAULT_SERVICE_TAX_RATE: {
    field: 'defaultServiceTaxRate',
    label: () => __('Services'),
    description: () => __('You can override this per service'),
  },
  DEFAULT_PRODUCT_TAX_RATE: {
    field: 'defaultProductTaxRate',
    label: () => __('Products'),
    description: () => __('You can override this per product'),
  },
} as const;

/**
 * Each tax sits in an object with an id, which is the shape that the field paths and the bulk
 * columns address. A location without a default gets NO_TAX, so that the select has a value to
 * show; saveRow converts it back with toTaxRateId.
 */
const toRow = (location: Location) => ({
  id: location.id,
  name: teamNameOf(location),
  defaultServiceTaxRate: { id: location.defaultServiceTaxRate ?? NO_TAX },
  defaultProductTaxRate: { id: location.defaultProductTaxRate ?? NO_TAX },
});
type Row = ReturnType<typeof toRow>;

const TAX_DEFAULTS_BULK_EDIT_COLUMNS: readonly BulkColumn<Row>[] = [
  { type: 'name', title: () => __('Location'), width: '33.33%' },
  { type: 'defaultServiceTaxRate.id', title: () => __('Services default tax'), width: '33.33%' },
  { type: 'defaultProductTaxRate.id', title: () => __('Products default tax'), width: '33.33%' },
];

/**
 * The request must finish before the store is read, or the rows would show the locations as they
 * were before it.
 */
async function readRows() {
  await readLocationList();
  return locationSelectors.getExistingLocationList(store.getState()).map(toRow);
}

/**
 * Accepts a partial row. A tax that the row lacks stays undefined instead of going through
 * toTaxRateId, so it isn't confused with NO_TAX, which is a choice the user can make.
 */
const saveRow = (
  id: string,
  { defaultServiceTaxRate: services, defaultProductTaxRate: products }: Partial<Row>,
) =>
  saveTaxDefaults(id, {
    defaultServiceTaxRate: services && toTaxRateId(services.id),
    defaultProductTaxRate: products && toTaxRateId(products.id),
  });

function EditTaxDefaults({ match, closeModal }: RoutedModalProps) {
  const stored = useSelector((state: StoreState) =>
    locationSelectors.getLocation(state, match.params.locationId),
  );
  const location = useOpenedRecord(stored, closeModal);
  // Hooks have all run by now, so returning early is allowed. Past this line, a location is
  // certain to exist.
  if (!location) return null;
  const save = saveAndClose<Row>({
    // The id travels in the form's values, where toRow put it, although no field shows it.
    save: (row) => saveRow(row.id, row),
    done: __('Tax defaults updated'),
    close: closeModal,
  });
  return (
    <FormBinding
      initialValues={toRow(location)}
      stored={{
        // If the fresh list no longer has this location, the form falls back to the record it was
        // opened with.
        read: async () => (await readRows()).find(({ id }) => id === location.id) ?? toRow(location),
        tables: ['locations'],
      }}
      onSubmit={save}
    >
      <SettingsModalForm
        title={__('Tax defaults')}
        description={teamNameOf(location)}
        width="medium"
        isEdit
        onClose={closeModal}
      >
        {Object.values(TAX_DEFAULT_FIELDS).map(({ field, label, description }) => (
          <DefaultTaxSelectField<Row>
            key={field}
            name={`${field}.id`}
            label={label()}
            description={description()}
            alwaysShowLabel
          />
        ))}
      </SettingsModalForm>
    </FormBinding>
  );
}

function BulkEditTaxDefaults({ closeModal }: RoutedModalProps) {
  // readRows returns the existing locations in the store; this list narrows them to the ones that
  // the user can reach.
  const reachableIds = useReachableLocations().map(({ id }) => id);
  return (
    <BulkEditForm
      title={__('Edit tax defaults')}
      description={__('Items use these taxes unless they have their own.')}
      columns={TAX_DEFAULTS_BULK_EDIT_COLUMNS}
      readRows={async () => (await readRows()).filter(({ id }) => reachableIds.includes(id))}
      tables={['locations']}
      renderField={(field) => <DefaultTaxSelectField<BulkValues<Row>> {...field} />}
      saveRow={saveRow}
      done={__('Tax defaults updated')}
      onClose={closeModal}
    />
  );
}

export const TaxDefaultsEditModal = createModalRoute(EditTaxDefaults, 'tax-defaults', 'locationId');
export const TaxDefaultsBulkEditModal = createModalRoute(BulkEditTaxDefaults, 'bulk-edit');
