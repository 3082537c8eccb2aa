// Fields for a form that keeps a location's settings under "tipSettings".
import { __ } from '#src/checkout/texts.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { TipCalculationFields, TipPercentageFields } from './tipFields.tsx';
import {
  InCheckoutTippingSwitch,
  OnlineTippingSwitch,
  PointOfSaleTippingSwitch,
  useLacksPayments,
} from './tippingSwitches.tsx';
import type { TippingSwitchName } from './tipSettingsValues.ts';
import { followsWorkspace, type LocationRow, useWorkspaceTipValues } from './tipSettingsWrites.ts';

const Fields = FormBinding.of<Record<string, unknown>>();

const PREFIX = 'tipSettings.';
/**
 * Keeps the literal type, so getKey('tipCalculation') has the type "tipSettings.tipCalculation"
 * and fits the getKey prop of the shared tip fields.
 */
const getKey = <Field extends string>(field: Field) => `${PREFIX}${field}` as const;

/**
 * Values are texts because they end up as option values. The lists are functions, so the labels
 * are looked up at rendering and not once on import.
 */
export const TIPPING_OPTION_LISTS = {
  type: () => [
    { value: 'true', label: __('Workspace defaults') },
    { value: 'false', label: __('Custom for location') },
  ],
  yesNo: () => [
    { value: 'true', label: __('Yes') },
    { value: 'false', label: __('No') },
  ],
};

export const optionsOf = (list: keyof typeof TIPPING_OPTION_LISTS) =>
  TIPPING_OPTION_LISTS[list]().map(({ value, label }) => (
    <Select.Option key={value} value={value}>
      {label}
    </Select.Option>
  ));

/**
 * Reads the nearest form, which must keep one location's settings under "tipSettings". In a form
 * over an array of rows there would be no such key to read.
 */
const useFollowsWorkspace = () =>
  followsWorkspace(FormBinding.useFormContext<Pick<LocationRow, 'tipSettings'>>().values);

interface SourceProps<Values> {
  name: FieldName<Values>;
  label?: string;
  isLabelHidden?: boolean;
  isDisabled?: boolean;
}

/**
 * When a location goes back to the workspace's settings, their values are filled in, so that the locked fields show
 * what will apply.
 */
export function LocationTippingSourceSelect<Values>({
  name,
  label = __('Tipping'),
  ...rest
}: SourceProps<Values>) {
  const { setFieldValue } = Fields.useFormContext();
  const workspace = useWorkspaceTipValues();
  // Cuts the last segment off the path to replace the whole object:
  // "[2].tipSettings.isWorkspaceDefaults" becomes "[2].tipSettings". The workspace values lack
  // isWorkspaceDefaults, so it has to be added again or the row would lose its source. Choosing
  // "false" doesn't call this, which leaves the other values as they were.
  const follow = () =>
    setFieldValue(name.replace(/\.\w+$/, ''), { ...workspace, isWorkspaceDefaults: 'true' }, true);
  return (
    <Fields.Select
      name={name}
      label={label}
      {...rest}
      onChange={({ target }: { target: HTMLSelectElement }) => target.value === 'true' && follow()}
    >
      {optionsOf('type')}
    </Fields.Select>
  );
}

/**
 * Builds a component for one switch. Call it at module level, as below: a call during rendering
 * would create a new component type each time, and React would remount the switch. The field and
 * the control must belong together, since the field decides which workspace value is shown and
 * whether missing payments lock it.
 */
const atLocation = (field: TippingSwitchName, Control: typeof OnlineTippingSwitch) =>
  function LocationTippingSwitch() {
    const workspace = useWorkspaceTipValues();
    const lacksPayments = useLacksPayments();
    // This hook runs on every render although it stands in a condition, because no return comes
    // before it. While following, the switch shows the workspace's value and ignores updates.
    if (useFollowsWorkspace())
      return <Control namePrefix={PREFIX} isDisabled isSelected={workspace[field]} onUpdate={() => {}} />;
    return <Control namePrefix={PREFIX} isDisabled={lacksPayments(field)} />;
  };

export const LocationPointOfSaleTippingSwitch = atLocation('enabledInPointOfSale', PointOfSaleTippingSwitch);
export const LocationInCheckoutTippingSwitch = atLocation('enabledDuringCheckout', InCheckoutTippingSwitch);
export const LocationOnlineTippingSwitch = atLocation('enabledAfterCheckout', OnlineTippingSwitch);

/**
 * The hook is called inside the props but still once per render, so this section needs a
 * surrounding form with "tipSettings".
 */
export const LocationTipValuesSection = () => (
  <TipPercentageFields getKey={getKey} isDisabled={useFollowsWorkspace()} showSectionTitle />
);

export const LocationTipCalculationSection = () => (
  <TipCalculationFields getKey={getKey} isDisabled={useFollowsWorkspace()} showSectionTitle />
);
