import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { TextFieldSkeleton } from '#src/design-system/fields/FieldSkeleton.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import {
  CheckmarkToggle,
  IconRowTile,
  TileToggle,
  ToggleCircle,
} from '#src/shared-ui/legacy-controls/toggles.tsx';
import * as choice from './choiceFields.tsx';
import { ErrorFocus } from './ErrorFocus.tsx';
import { Form, FormError } from './Form.tsx';
import { FormContainer, FormFieldArray, useFormContext } from './formState.tsx';
import { CheckBoxFieldArrayField, ToggleGroupField } from './groupFields.tsx';
import * as number from './numberFields.tsx';
import * as text from './textFields.tsx';
import { useFormField, withFormField } from './withFormField.tsx';

const CHECKBOX = { type: 'checkbox' } as const;
const WAITING = { fallback: <TextFieldSkeleton /> };

// These bring much with them. Only the control waits: its field is validated from the start.
const PhoneControl = loadableWithRetry(() => import('./PhoneControl.tsx'), WAITING);
const AddressControl = loadableWithRetry(() => import('#src/shared-ui/address/AddressControl.tsx'), WAITING);

const address = withFormField(AddressControl);
const email = withFormField(text.NextDSEmailField);
const password = withFormField(text.NextDSPasswordField);
const select = Object.assign(withFormField(text.NextDSSelect), { Option: Select.Option });
const amount = withFormField(number.NextDSAmountField);
const plainNumber = withFormField(number.NextDSNumberField);
const checkbox = withFormField(choice.NextDSSingleCheckboxField, CHECKBOX);

/** A form's state, with the fields that read and write it by `name`. An older field is its `NextDS` twin. */
export const FormBinding = Object.assign(FormContainer, {
  Form,
  FormError,
  ErrorFocus,
  FieldArray: FormFieldArray,
  useFormContext,
  useFormField,
  withFormField,

  NextDSTextField: withFormField(text.NextDSTextField),
  NextDSTextArea: withFormField(text.NextDSTextArea),
  NextDSEmailField: email,
  EmailField: email,
  NextDSPasswordField: password,
  PasswordField: password,
  StaticField: withFormField(text.StaticField),
  SearchField: withFormField(text.SearchField),
  DateNativeField: withFormField(text.DateNativeField),
  DigitCodeField: withFormField(text.DigitCodeField),
  PhoneNumberField: withFormField(PhoneControl),
  GeoField: address,
  NextDSDesktopGeoField: address,
  NextDSMobileGeoField: address,

  NextDSAmountField: amount,
  AmountField: amount,
  NextDSNumberField: plainNumber,
  NumberField: plainNumber,
  NumberFieldWithSegmentedControl: withFormField(number.NumberFieldWithSegmentedControl),
  MobileQuantityField: withFormField(number.MobileQuantityField),

  NextDSSelect: select,
  DeprecatedSelectField: select,
  NextDSSingleCheckboxField: checkbox,
  BooleanField: checkbox,
  NextDSSwitchField: withFormField(choice.NextDSSwitchField, CHECKBOX),
  RadioMultipleField: withFormField(choice.FormRadioMultiple),
  CheckboxMultipleField: withFormField(choice.CheckboxMultipleField),
  CheckBoxFieldArrayField: withFormField(CheckBoxFieldArrayField),
  ToggleGroupField: Object.assign(withFormField(ToggleGroupField), {
    CheckmarkToggle,
    TileToggle,
    IconRowTile,
    ToggleCircle,
  }),
});
