// The modals over the table of locations. They only change its rows, which the table then saves.
import { __ } from '#src/checkout/texts.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { DEFAULT_TIP_CALCULATION } from '#src/settings/shared/defaultTipCalculation.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  LocationInCheckoutTippingSwitch,
  LocationOnlineTippingSwitch,
  LocationPointOfSaleTippingSwitch,
  LocationTipCalculationSection,
  LocationTippingSourceSelect,
  LocationTipValuesSection,
} from './locationFields.tsx';
import { type TipCalculation, tipPercentageValidation } from './tipSettingsValues.ts';
import type { LocationRow } from './tipSettingsWrites.ts';
import { TipCalculationForm } from './workspaceModals.tsx';

function EditLocationTipCalculation({ match, closeModal }: RoutedModalProps) {
  // This is the table's form, because the hook runs outside the FormBinding rendered below. The
  // inner form holds a draft, and closing the modal without submitting leaves the rows alone.
  const { values: rows, setValues } = FormBinding.useFormContext<LocationRow[]>();
  // An id that matches no row gives undefined. The draft then starts from the default calculation,
  // and applying it changes nothing, since no row equals undefined.
  const edited = rows.find(({ id }) => id === match.params.locationId);

  // Replaces the calculation in a copy of the edited row and hands the other rows on as the same
  // objects. Comparing by identity works because "edited" was taken from this very array.
  function apply({ tipCalculation }: { tipCalculation: TipCalculation }) {
    void setValues(
      rows.map((row) =>
        row === edited ? { ...row, tipSettings: { ...row.tipSettings, tipCalculation } } : row,
      ),
    );
    closeModal();
  }
  return (
    <FormBinding
      initialValues={{ tipCalculation: edited?.tipSettings.tipCalculation ?? DEFAULT_TIP_CALCULATION }}
      onSubmit={apply}
    >
      <TipCalculationForm onClose={closeModal} />
    </FormBinding>
  );
}

/**
 * What a bulk edit overwrites in each chosen row. The id and name are left out, so they survive
 * the merge.
 */
type BulkValues = Pick<LocationRow, 'tipSettings' | 'selected'>;

function BulkTipValues({
  bulkInitialValues,
  match,
  closeModal,
}: RoutedModalProps & { bulkInitialValues: BulkValues }) {
  const { values: rows, setValues } = FormBinding.useFormContext<LocationRow[]>();
  // The ids come as one parameter joined by hyphens: "12-15" gives "12" and "15". An id must
  // therefore contain no hyphen itself. Without the parameter no row is chosen.
  const ids = match.params.ids?.split('-') ?? [];
  const chosen = rows.filter(({ id }) => ids.includes(id));

  function apply(values: BulkValues) {
    // Every chosen row receives the same complete tipSettings, including its source, and loses
    // what it had before. "selected" has no field in this modal, so the rows get the value that
    // came with bulkInitialValues.
    void setValues(rows.map((row) => (chosen.includes(row) ? { ...row, ...values } : row)));
    closeModal();
  }
  // The validator is given the same path under which the percentage fields are registered, so an
  // error for "tipSettings.percentageValues.1" belongs to the second field.
  return (
    <FormBinding
      initialValues={bulkInitialValues}
      validate={tipPercentageValidation('tipSettings.percentageValues')}
      validateOnChange={false}
      onSubmit={apply}
    >
      <SettingsModalForm
        title={__('Edit selected locations')}
        description={chosen.map(({ name }) => name).join(comma())}
        width="medium"
        isEdit
        onClose={closeModal}
      >
        <LocationTippingSourceSelect<BulkValues> name="tipSettings.isWorkspaceDefaults" />
        <Flex direction="vertical" gap="200">
          <LocationPointOfSaleTippingSwitch />
          <LocationInCheckoutTippingSwitch />
          <LocationOnlineTippingSwitch />
        </Flex>
        <LocationTipValuesSection />
        <LocationTipCalculationSection />
      </SettingsModalForm>
    </FormBinding>
  );
}

/**
 * The last argument names the route parameter and must match what the component reads from
 * match.params, here locationId and in the bulk modal ids.
 */
export const EditLocationTipCalculationModal = createModalRoute(
  EditLocationTipCalculation,
  'edit-tip-calculation',
  'locationId',
);
export const BulkTipValuesModal = createModalRoute<{ bulkInitialValues: BulkValues }>(
  BulkTipValues,
  'bulk',
  'ids',
);
