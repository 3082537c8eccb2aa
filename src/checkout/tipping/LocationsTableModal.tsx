/*
 * Edits the tip settings of many locations in one table, with tick boxes for changing several at
 * once. A single form holds the array of rows, and the cells address their values by row index.
 * The modals for one row's calculation and for bulk values are rendered inside the same form
 * binding. On save, each row is compared with the last stored copy and only the changed ones are
 * written, each by its own request. That copy lives in a ref which the form's read function
 * refreshes.
 */
import { useRef } from 'react';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { __, n__ } from '#src/checkout/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  LocationTipCalculationCell,
  LocationTippingOptionSelect,
  LocationTippingTypeSelect,
} from './locationCells.tsx';
import { BulkTipValuesModal, EditLocationTipCalculationModal } from './rowModals.tsx';
import { describePercentages } from './tipSettingsValues.ts';
import {
  type LocationRow,
  readLocationRows,
  saveLocationTips,
  TIPS_STORED,
  useLocationRows,
} from './tipSettingsWrites.ts';

const Fields = FormBinding.of<LocationRow[]>();

/**
 * Shared by the heading and the rows so their columns line up from tablet width: type, three
 * options, and calculation. Adding an option means changing the repeat count too.
 */
const COLUMNS = {
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 2fr) repeat(3, minmax(0, 1fr)) minmax(0, 2fr)',
  gap: '100',
} as const;
const head = css({
  display: 'none',
  paddingBlockEnd: '100',
  textStyle: 'body.xs.medium',
  color: 'foreground.neutralFaded',
  tablet: { ...COLUMNS, alignItems: 'end' },
});
// On a phone each row is a block of its own, and its fields carry their labels.
const row = css({
  display: 'grid',
  gap: '150',
  minWidth: '0',
  paddingBlock: '200',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
  tablet: { ...COLUMNS, rowGap: '150' },
});

/**
 * The labels are functions, so they are translated when the table renders and not once when the
 * module loads.
 */
const OPTIONS = [
  { field: 'enabledInPointOfSale', label: () => __('Point of sale') },
  { field: 'enabledDuringCheckout', label: () => __('Terminal') },
  { field: 'enabledAfterCheckout', label: () => __('Online') },
] as const;

function LocationsTable() {
  const { values: rows, setValues } = Fields.useFormContext();
  // Selection is part of the form values, not separate state. With 2 of 5 rows ticked, “Select
  // all” is indeterminate and the button offers to edit 2 locations; their ids travel in the
  // route, joined by hyphens.
  const ticked = rows.filter(({ selected }) => selected);
  // Field names such as 0.tipSettings.enabledInPointOfSale point into the form's array by
  // position. The rows must therefore be rendered from that same array in the same order;
  // filtering or sorting them here would bind the cells to other locations.
  return (
    <>
      <Flex alignItems="center" justifyContent="space-between" gap="200" wrap="wrap">
        <Checkbox
          label={__('Select all')}
          css={{ width: 'fit-content' }}
          isChecked={ticked.length === rows.length}
          isIndeterminate={ticked.length > 0 && ticked.length < rows.length}
          onChange={({ target }) => void setValues(rows.map((one) => ({ ...one, selected: target.checked })))}
        />
        <Button
          variant="secondary"
          isDisabled={!ticked.length}
          onAction={() => BulkTipValuesModal.navigateTo([ticked.map(({ id }) => id).join('-')])}
        >
          {ticked.length
            ? n__('Edit %{count} location', 'Edit %{count} locations', ticked.length)
            : __('Edit selected locations')}
        </Button>
      </Flex>
      <div>
        <div className={head} aria-hidden>
          {[__('Type'), ...OPTIONS.map(({ label }) => label()), __('Tip calculation')].map((title) => (
            <span key={title}>{title}</span>
          ))}
        </div>
        {rows.map((entity, index) => (
          <fieldset key={entity.id} className={row} aria-label={entity.name}>
            <Fields.SingleCheckboxField
              name={`${index}.selected`}
              label={entity.name}
              description={describePercentages(entity.tipSettings.percentageValues)}
              css={{ gridColumn: '1 / -1', width: 'fit-content' }}
            />
            <LocationTippingTypeSelect entity={entity} name={`${index}.tipSettings.isWorkspaceDefaults`} />
            {OPTIONS.map(({ field, label }) => (
              <LocationTippingOptionSelect
                key={field}
                entity={entity}
                name={`${index}.tipSettings.${field}`}
                label={label()}
              />
            ))}
            <LocationTipCalculationCell entity={entity} index={index} />
          </fieldset>
        ))}
      </div>
    </>
  );
}

function EditLocations({ closeModal }: RoutedModalProps) {
  // Rows are limited to locations this user can reach, both here and in each later read, so the
  // others are neither shown nor saved.
  const reachableIds = useReachableLocations().map(({ id }) => id);
  const isReachable = ({ id }: LocationRow) => reachableIds.includes(id);
  const rowsNow = useLocationRows().filter(isReachable);
  // The baseline for spotting changes. It starts as the rows of the first render, and later
  // renders do not move it; only read does.
  const storedRows = useRef(rowsNow);
  // Stores the fresh rows as the new baseline and returns the same array to the form, so both work
  // from one version.
  const read = async () => (storedRows.current = (await readLocationRows()).filter(isReachable));

  // Compares tipSettings alone, so ticking a row never causes a write. A row with no stored
  // counterpart counts as changed.
  async function saveRow({ id, tipSettings }: LocationRow) {
    const stored = storedRows.current.find((one) => one.id === id);
    if (!deepEqual(tipSettings, stored?.tipSettings)) await saveLocationTips(id, tipSettings);
  }

  async function save(rows: LocationRow[], { setErrors }: FormHelpers<LocationRow[]>) {
    // Using allSettled lets the remaining saves finish when one fails, and keeps the outcomes in
    // row order, which the lookup by index below depends on.
    const outcomes = await Promise.allSettled(rows.map(saveRow));
    const names = rows
      .flatMap(({ name }, index) => (outcomes[index]?.status === 'rejected' ? name : []))
      .join(comma());
    // If any row failed, the modal stays open with the names in the form error, and neither the
    // toast nor the close happens. If the second of three saves fails, only that location is
    // named.
    if (names)
      return setErrors({
        _error: __(
          'We couldn’t save the changes for %{names}. All other changes were saved. Please try again.',
          { names },
        ),
      });
    toastService.addSuccessToast(__('Tip settings updated'));
    return closeModal();
  }

  // The bulk modal starts from the first ticked row's settings. The fallback to the first row is
  // needed because this prop is computed on every render, also while nothing is ticked.
  return (
    <FormBinding initialValues={rowsNow} stored={{ ...TIPS_STORED, read }} onSubmit={save}>
      {({ values: rows }) => (
        <>
          <SettingsModalForm title={__('Tipping by location')} width="table" isEdit onClose={closeModal}>
            <LocationsTable />
          </SettingsModalForm>
          <EditLocationTipCalculationModal.Route />
          <BulkTipValuesModal.Route
            bulkInitialValues={{
              tipSettings: (rows.find(({ selected }) => selected) ?? rows[0]!).tipSettings,
              selected: false,
            }}
          />
        </>
      )}
    </FormBinding>
  );
}

export const LocationsTableModal = createModalRoute(EditLocations, 'locations');
