/*
 * Defines the values the location wizard collects, their empty start and their conversion into the
 * data for a new location. The wizard fills in the opening hours over the defaults, the steps edit
 * the values through useLocationWizardForm, and toNewLocation runs on submission.
 */
import { createContext } from 'react';
import { type OpeningHoursValues, toOpeningHours } from '#src/settings/shared/openingHours.ts';
import {
  type LocationFormValues,
  toLocationFormValues,
  toSentAddress,
} from '#src/settings/shared/locationValues.ts';
import type { ServiceTypesValues } from '#src/settings/shared/ServiceTypesForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

/**
 * Outside a provider the billing steps count as hidden.
 */
export const LocationWizardContext = createContext({ showBillingSteps: false });

export interface LocationWizardValues extends LocationFormValues, ServiceTypesValues, OpeningHoursValues {
  locationBasicInfo: { name: string; contactNumber: string; email: string };
  /**
   * An empty string here or in bankAccountId means that nothing is chosen.
   */
  billingProfileId: string;
  bankAccountId: string;
}

export const LOCATION_WIZARD_DEFAULT_VALUES: LocationWizardValues = {
  locationBasicInfo: { name: '', contactNumber: '', email: '' },
  partnerServiceTypes: [],
  customPredefinedOtherBusinessTypeName: '',
  customPredefinedOtherBusinessTypeId: '',
  ...toLocationFormValues(),
  locationWorkingHoursRanges: [],
  billingProfileId: '',
  bankAccountId: '',
};

export const useLocationWizardForm = () => FormBinding.useFormContext<LocationWizardValues>();

/**
 * Leaves out the billing profile and bank account on purpose: the wizard sends them in a second
 * request, once the location has an id.
 */
export const toNewLocation = (values: LocationWizardValues) => ({
  ...values.locationBasicInfo,
  ...toSentAddress(values),
  partnerServiceTypes: values.partnerServiceTypes,
  customPredefinedOtherBusinessTypeName: values.customPredefinedOtherBusinessTypeName,
  customPredefinedOtherBusinessTypeId: values.customPredefinedOtherBusinessTypeId,
  workingHours: toOpeningHours(values.locationWorkingHoursRanges),
});
