/*
 * Lets the user edit the tip settings of one location, either following the workspace or with
 * values of its own. The route parameter picks the location's row, and its settings become the
 * form's values. The chosen source is not kept in separate state: it is read back from those
 * values, so changing the select rewrites the form, and the new values in turn enable or disable
 * the fields. Saving writes the values for that location and closes the modal.
 */
import { __ } from '#src/checkout/texts.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TipCalculationFields, TipPercentageFields } from './tipFields.tsx';
import { TIPPING_SWITCHES, useLacksPayments } from './tippingSwitches.tsx';
import {
  TIP_SETTINGS_FIELDS,
  TIP_SETTINGS_SOURCE,
  tipPercentageValidation,
  type TipSettingsSource,
} from './tipSettingsValues.ts';
import {
  followsWorkspace,
  type LocationTipValues,
  readLocationRows,
  saveLocationTips,
  TIPS_STORED,
  useLocationRows,
  useWorkspaceTipValues,
} from './tipSettingsWrites.ts';

const { workspace, custom } = TIP_SETTINGS_SOURCE;

const TippingSourceSelect = ({
  source,
  onChange,
}: {
  source: TipSettingsSource;
  onChange: (source: TipSettingsSource) => void;
}) => (
  <Select
    label={__('Tipping')}
    value={source}
    onChange={({ target }) => onChange(target.value as TipSettingsSource)}
  >
    <Select.Option value={custom}>{__('Custom for location')}</Select.Option>
    <Select.Option value={workspace}>{__('Workspace defaults')}</Select.Option>
  </Select>
);

interface FormProps {
  locationName: string;
  source: TipSettingsSource;
  onSourceChange: (source: TipSettingsSource) => void;
  onClose: () => void;
}

function TipValuesAndCalculationForm({ locationName, source, onSourceChange, onClose }: FormProps) {
  const lacksPayments = useLacksPayments();
  // Under workspace defaults the fields still show values but cannot be edited. A switch is also
  // disabled when it lacks payments, whatever the source.
  const isDisabled = source === workspace;
  return (
    <SettingsModalForm
      formId={source}
      title={__('Tip values and calculation')}
      description={locationName}
      width="medium"
      isEdit
      onClose={onClose}
    >
      <TippingSourceSelect source={source} onChange={onSourceChange} />
      <Flex direction="vertical" gap="200">
        {TIPPING_SWITCHES.map(({ field, Control }) => (
          <Control key={field} isDisabled={isDisabled || lacksPayments(field)} />
        ))}
      </Flex>
      <TipPercentageFields isDisabled={isDisabled} showSectionTitle />
      <TipCalculationFields isDisabled={isDisabled} showSectionTitle />
    </SettingsModalForm>
  );
}

function EditLocationTipping({ match, closeModal }: RoutedModalProps) {
  const workspaceValues = useWorkspaceTipValues();
  const row = useOpenedRecord(
    useLocationRows().find(({ id }) => id === match.params.locationId),
    closeModal,
  );
  // No row can mean that no location matches the id in the route, so nothing is rendered and the
  // code below may rely on row.
  if (!row) return null;

  // Gives a complete set of values for a source, so switching replaces what was typed. Workspace
  // copies the workspace values in; custom goes back to the location's own settings as last read,
  // not to earlier unsaved edits. The flag is the text 'true' or 'false', not a boolean, so a
  // plain truthiness test on it would be wrong.
  const valuesFor = (source: TipSettingsSource): LocationTipValues =>
    source === workspace
      ? { ...workspaceValues, isWorkspaceDefaults: 'true' }
      : { ...row.tipSettings, isWorkspaceDefaults: 'false' };
  const save = saveAndClose<LocationTipValues>({
    save: (values) => saveLocationTips(row.id, values),
    done: __('Tip settings updated'),
    close: closeModal,
  });
  return (
    <FormBinding
      initialValues={row.tipSettings}
      stored={{
        ...TIPS_STORED,
        // Reads this location's settings afresh, and falls back to the row already at hand if the
        // location is no longer in the list.
        read: async () =>
          (await readLocationRows()).find(({ id }) => id === row.id)?.tipSettings ?? row.tipSettings,
      }}
      validate={tipPercentageValidation(TIP_SETTINGS_FIELDS.percentageValues)}
      validateOnChange={false}
      onSubmit={save}
    >
      {({ values, setValues }) => (
        <TipValuesAndCalculationForm
          locationName={row.name}
          source={followsWorkspace({ tipSettings: values }) ? workspace : custom}
          onSourceChange={(source) => void setValues(valuesFor(source), true)}
          onClose={closeModal}
        />
      )}
    </FormBinding>
  );
}

/**
 * The last argument names the route parameter, which must match the match.params.locationId read
 * above.
 */
export const LocationTippingModal = createModalRoute(EditLocationTipping, 'location', 'locationId');
