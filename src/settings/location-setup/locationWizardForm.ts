import { createContext } from 'react';
import { type DayHours, toOpeningHours } from '#src/settings/shared/openingHours.ts';
import {
  type LocationFormValues,
  toLocationFormValues,
  toSentAddress,
} from '#src/settings/shared/locationValues.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

export const LocationWizardContext = createContext({ showBillingSteps: false });

export interface LocationWizardValues extends LocationFormValues {
  locationBasicInfo: { name: string; contactNumber: string; email: string };
  /** The primary one first. */
  partnerServiceTypes: readonly string[];
  customPredefinedOtherBusinessTypeName: string;
  customPredefinedOtherBusinessTypeId: string;
  locationWorkingHoursRanges: readonly DayHours[];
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

export const toNewLocation = (values: LocationWizardValues) => ({
  ...values.locationBasicInfo,
  ...toSentAddress(values),
  partnerServiceTypes: values.partnerServiceTypes,
  customPredefinedOtherBusinessTypeName: values.customPredefinedOtherBusinessTypeName,
  customPredefinedOtherBusinessTypeId: values.customPredefinedOtherBusinessTypeId,
  workingHours: toOpeningHours(values.locationWorkingHoursRanges),
});
