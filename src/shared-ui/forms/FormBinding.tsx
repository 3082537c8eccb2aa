/*
 * Turns plain controls into fields bound to a form, and gathers them with the form's container,
 * element and hooks in one export. All fields are wrapped once, when the module loads, and `of`
 * hands out that same set under stricter types. The phone, date and address controls are fetched
 * separately, with a skeleton in their place until then.
 */
import type { ReactNode } from 'react';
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
import type { FieldName, ValueAt } from './fieldNames.ts';
import { FormContainer, FormFieldArray, type FormState, useFormContext } from './formState.tsx';
import { CheckBoxFieldArrayField, ToggleGroupField } from './groupFields.tsx';
import * as number from './numberFields.tsx';
import * as text from './textFields.tsx';
import { type FieldRules, type FormField, useFormField, withFormField } from './withFormField.tsx';

/**
 * For the two fields that are a single box or switch. `CheckboxMultipleField` goes without it, as
 * its value is a list.
 */
const CHECKBOX = { type: 'checkbox' } as const;
const WAITING = { fallback: <TextFieldSkeleton /> };

// These load a lot of code. Only the control waits: its field is validated from the start.
const PhoneControl = loadableWithRetry(() => import('./PhoneControl.tsx'), WAITING);
const DateControl = loadableWithRetry(() => import('./DateControl.tsx'), WAITING);
const AddressControl = loadableWithRetry(() => import('#src/shared-ui/address/AddressControl.tsx'), WAITING);

/**
 * Wrapping has to stay outside of any render. A wrapper made during one would be a new component
 * to React each time, which would mount the input again and lose its focus.
 */
const fields = {
  TextField: withFormField(text.TextField),
  TextArea: withFormField(text.TextArea),
  EmailField: withFormField(text.EmailField),
  PasswordField: withFormField(text.PasswordField),
  StaticField: withFormField(text.StaticField),
  SearchField: withFormField(text.SearchField),
  DateField: withFormField(DateControl),
  DateNativeField: withFormField(text.DateNativeField),
  DigitCodeField: withFormField(text.DigitCodeField),
  PhoneNumberField: withFormField(PhoneControl),
  GeoField: withFormField(AddressControl),

  AmountField: withFormField(number.AmountField),
  NumberField: withFormField(number.NumberField),
  NumberFieldWithSegmentedControl: withFormField(number.NumberFieldWithSegmentedControl),
  MobileQuantityField: withFormField(number.MobileQuantityField),

  Select: Object.assign(withFormField(text.Select), { Option: Select.Option }),
  SingleCheckboxField: withFormField(choice.SingleCheckboxField, CHECKBOX),
  SwitchField: withFormField(choice.SwitchField, CHECKBOX),
  RadioMultipleField: withFormField(choice.FormRadioMultiple),
  CheckboxMultipleField: withFormField(choice.CheckboxMultipleField),
  CheckBoxFieldArrayField: withFormField(CheckBoxFieldArrayField),
  ToggleGroupField: Object.assign(withFormField(ToggleGroupField), {
    CheckmarkToggle,
    TileToggle,
    IconRowTile,
    ToggleCircle,
  }),
};

type Fields = typeof fields;

/** A bound field that accepts only names from `Values`. */
type FieldFor<Values, Field extends (props: never) => ReactNode> = ((
  props: Parameters<Field>[0] & { name: FieldName<Values> },
) => ReactNode) &
  Pick<Field, keyof Field>;

/**
 * Follows the keys of `fields`, so a control added there is typed here too. `FieldFor` also keeps
 * a field's own properties, such as `Select.Option`.
 */
type FormOf<Values> = { [Name in keyof Fields]: FieldFor<Values, Fields[Name]> } & {
  useFormContext: () => FormState<Values>;
  useFormField: <Name extends FieldName<Values>, Value = ValueAt<Values, Name>>(
    name: Name,
    rules?: FieldRules,
  ) => FormField<Value>;
};

/**
 * The hooks come along so that they can be typed by `Values` as well.
 */
const bound = { ...fields, useFormContext, useFormField };

/**
 * Provides a form's state. Bind the fields to the type of the values once: `const SupplierForm =
 * FormBinding.of<SupplierValues>()`, then use `<SupplierForm.TextField name="email" />`.
 */
export const FormBinding = Object.assign(FormContainer, {
  // Nothing is created here: each call returns the same object, and only the type differs. The
  // cast through `unknown` stops the compiler from comparing the two, so a hook added to `FormOf`
  // must also be added to `bound` by hand, or it would be undefined at run time.
  of: <Values,>() => bound as unknown as FormOf<Values>,
  Form,
  FormError,
  ErrorFocus,
  FieldArray: FormFieldArray,
  useFormContext,
  withFormField,
});
