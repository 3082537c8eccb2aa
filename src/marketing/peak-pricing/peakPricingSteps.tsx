/*
 * Decides which steps the peak pricing wizard has and defines their screens, apart from the
 * schedule. getPeakPricingWizardSteps chooses the steps from the number of locations and employees
 * and from what is being edited. The fields of the different screens bind by name to the same
 * PeakPricingValues, so the steps share one set of answers and pass nothing to each other
 * directly.
 */
import { type ComponentType, useCallback } from 'react';
import { ServicePickerField, type ServiceSelection } from '#src/catalog/shared/ServicePickerField.tsx';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { EmployeesField } from '#src/marketing/shared/EmployeesField.tsx';
import { __ } from '#src/marketing/texts.ts';
import { PEAK_PRICING_APPLIES_TO as APPLIES_TO } from '#src/marketing/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { LocationsField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { PEAK_PRICING_FORM_FIELDS as FIELD, type PeakPricingValues } from './peakPricingForm.ts';
import { ScheduleStep } from './ScheduleStep.tsx';

/**
 * Made once for the module, so its field components don't change identity between renders. React
 * would remount a field whose component type changed.
 */
const Fields = FormBinding.of<PeakPricingValues>();

/**
 * The step components share these props, whether or not they read them, so the wizard can render
 * any step in the same way.
 */
interface StepProps {
  isPaused: boolean;
  /** The locations that have prices of their own. */
  configuredIds: readonly string[];
}

function LocationsStep({ configuredIds }: StepProps) {
  // Gives a note for locations that already have prices and undefined for the others. It only
  // informs: choosing such a location is still allowed. The callback keeps its identity until
  // configuredIds changes.
  const describe = useCallback(
    (id: string) =>
      configuredIds.includes(id) ? __('Already has peak prices. Saving will replace them.') : undefined,
    [configuredIds],
  );
  return (
    <WizardFormStep title={__('Where should prices change?')}>
      <LocationsField<PeakPricingValues>
        name={FIELD.SELECTED_LOCATIONS}
        label={__('Locations')}
        describe={describe}
        validate={formValidators.requiredText(__('Choose at least one location'))}
      />
    </WizardFormStep>
  );
}

const EmployeesStep = () => (
  <WizardFormStep title={__('Whose prices should change?')}>
    <EmployeesField<PeakPricingValues> name={FIELD.SELECTED_EMPLOYEES} />
  </WizardFormStep>
);

/**
 * The condition reads as all, or a total above zero. With all false, no services and one package
 * the total is 1, so the choice is valid although the message speaks of services.
 */
const validateServices = ({ all, serviceIds, packageIds }: ServiceSelection) =>
  all || serviceIds.length + packageIds.length ? undefined : __('Select at least one service');

const BookingSettingsStep = () => (
  <WizardFormStep title={__('Which bookings does peak pricing apply to?')}>
    <ServicePickerField<PeakPricingValues>
      name={FIELD.SELECTED_SERVICES}
      label={__('Services')}
      includeSelectAll
      validate={validateServices}
    />
    <Fields.RadioMultipleField
      name={FIELD.APPLY_FOR}
      label={__('Bookings')}
      options={[
        { value: APPLIES_TO.ALL, label: __('All bookings') },
        { value: APPLIES_TO.ONLINE, label: __('Online bookings only') },
      ]}
    />
  </WizardFormStep>
);

const FinalStep = () => (
  <WizardStepFrame
    isSuccess
    title={__('Prices now change with the time of day')}
    subtitle={__('The new prices apply to new bookings. Existing bookings keep their price.')}
  />
);

/**
 * The component type accepts screens without parameters, too, such as EmployeesStep.
 */
interface PeakPricingWizardStep {
  id: string;
  url: string;
  component: ComponentType<StepProps>;
}

/** Leaves out steps that have nothing to choose. */
export function getPeakPricingWizardSteps({
  locations,
  employees,
  editedLocationId,
}: {
  locations: readonly unknown[];
  employees: readonly unknown[];
  /** A location, "new" or "bulk". */
  editedLocationId: string;
}): PeakPricingWizardStep[] {
  // Locations are asked for only when there are several and the edit isn't tied to one of them;
  // employees only when there are several. For "new" with three locations and one employee, the
  // steps are locations, booking settings, schedule and final. The array order is the order of the
  // result.
  const steps: (PeakPricingWizardStep | false)[] = [
    locations.length > 1 &&
      ['new', 'bulk'].includes(editedLocationId) && {
        id: 'SELECT_LOCATIONS',
        url: 'locations',
        component: LocationsStep,
      },
    employees.length > 1 && { id: 'SELECT_EMPLOYEES', url: 'employees', component: EmployeesStep },
    { id: 'BOOKING_SETTINGS', url: 'booking-settings', component: BookingSettingsStep },
    { id: 'SETUP_PEAK_HOURS', url: 'smart-pricing-schedule', component: ScheduleStep },
    { id: 'FINAL_SCREEN', url: 'final', component: FinalStep },
  ];
  // Conditions that don't hold leave false in the array. Comparing with false lets TypeScript
  // narrow the result to real steps without a cast.
  return steps.filter((step) => step !== false);
}
