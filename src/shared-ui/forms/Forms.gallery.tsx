/*
 * Shows the bound fields together in one form, and a second, small form that validates itself
 * after changes. In the first, the chosen answer decides how a submit ends: at once, after a wait,
 * with an error at a field or with a thrown error. What was sent is listed below the button, so
 * the outcome can be read from the page. `Rest` takes its state from the same form through
 * context.
 */
import { useState } from 'react';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { EmojiPickerButton } from '#src/shared-ui/emoji/EmojiPickerButton.tsx';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';
import { FieldsGridWrapper } from './FieldsGridWrapper.tsx';
import { FormAutoValidate } from './FormAutoValidate.tsx';
import { FormBinding } from './FormBinding.tsx';
import type { FormHelpers } from './formState.tsx';
import { FormSubmitButton } from './FormSubmitButton.tsx';
import { PrimarySubmitButton } from './PrimarySubmitButton.tsx';
import { useFormField } from './withFormField.tsx';

const required = formValidators.required();
/**
 * The label doubles as the value: `optionsOf('Text', 'Call')` gives `{ label: 'Text', value:
 * 'Text' }` and the same for `Call`. Labels in one list must therefore differ.
 */
const optionsOf = (...labels: string[]) => labels.map((label) => ({ label, value: label }));
const SERVICES = [
  {
    label: 'Hair',
    values: [
      { value: '1', name: 'Cut' },
      { value: '2', name: 'Colour' },
    ],
  },
];
const UNITS = [
  { value: 'FIXED', label: '£' },
  { value: 'PERCENTAGE', label: '%' },
];
/**
 * Six of the grid's twelve columns, so two such fields share a row on a desktop.
 */
const half = { gridColspanDesktop: 6 };

/**
 * An open record lets a field be added below without declaring its name first. In return, a
 * misspelt name isn't noticed by the compiler.
 */
type Values = Record<string, unknown>;
const F = FormBinding.of<Values>();

function Rest() {
  // The date and emoji pickers aren't bound fields, so the hook connects them by hand: the value
  // goes in, and `setValue` takes what was picked. The type has to be given, because the values
  // are `unknown` here.
  const day = useFormField<string>('day');
  const emoji = useFormField<string>('emoji');
  return (
    <>
      <DateSelect
        label="First day"
        value={day.value}
        onChange={day.setValue}
        currentDate="2026-03-19"
        disableBeforeDate="2026-03-19"
      />
      <F.GeoField name="address" label="Address" countryCode="GB" />
      <F.PhoneNumberField name="phone" label="Mobile" defaultCountry="GB" {...half} />
      <F.EmailField name="email" label="Email" {...half} />
      <F.PasswordField name="password" label="Password" {...half} />
      <F.DigitCodeField name="code" label="Code" {...half} />
      <F.NumberFieldWithSegmentedControl name="discount" label="Discount" options={UNITS} {...half} />
      <F.MobileQuantityField name="quantity" label="Quantity" min={0} {...half} />
      <F.NumberField name="chairs" label="Chairs" {...half} />
      <F.DateNativeField name="birthday" label="Birthday" {...half} />
      <F.DateField name="opening" label="Opened on" {...half} />
      <F.SearchField name="search" label="Search" {...half} />
      <F.StaticField name="answer" label="Read only" {...half} />
      <F.TextArea name="note" label="Note" maxLength={200} />
      <F.RadioMultipleField name="contact" label="Contact by" options={optionsOf('Text', 'Call')} {...half} />
      <F.CheckboxMultipleField name="tags" label="Tags" options={optionsOf('Regular', 'VIP')} {...half} />
      <F.ToggleGroupField
        name="days"
        label="Days"
        multiple
        options={optionsOf('M', 'T', 'W')}
        itemComponent={F.ToggleGroupField.ToggleCircle}
      />
      <F.CheckBoxFieldArrayField name="services" label="Services" values={SERVICES} />
      <F.SwitchField name="online" label="Books online" />
      <div>
        <EmojiPickerButton value={emoji.value} onSelect={(picked) => emoji.setValue(picked.emoji)} />
      </div>
    </>
  );
}

/**
 * `locked` has no initial value. `Boolean(values.locked)` makes that false, so the button starts
 * enabled and is disabled once the box is ticked.
 */
function EveryField() {
  const [sent, setSent] = useState<Values[]>([]);

  async function send(values: Values, { setErrors }: FormHelpers<Values>) {
    // Recorded before the outcome is decided, so failed attempts count too: after one quick and
    // one refused submit, the output begins with `Sent 2:`. A submit that ran twice would show in
    // the same way.
    setSent((before) => [...before, values]);
    // The promise stays open for three seconds, which leaves time to see the busy button and to
    // try submitting again.
    if (values.answer === 'slow') await new Promise((resolve) => setTimeout(resolve, 3000));
    // Keyed by the field's name, so this error belongs to `first` and not to the form as a whole.
    if (values.answer === 'refused') setErrors({ first: 'That name is taken' });
    // Rejects instead of setting errors, as a request without an answer would.
    if (values.answer === 'lost') throw new Error('The answer was lost');
  }

  return (
    <FormBinding<Values> initialValues={{ first: '', answer: 'quick' }} onSubmit={send}>
      {({ values }) => (
        <FormBinding.Form css={{ maxWidth: '[720px]' }}>
          <FieldsGridWrapper>
            <FormBinding.FormError />
            <F.TextField name="first" label="First name" validate={required} {...half} />
            <F.TextField name="last" label="Last name" validate={required} {...half} />
            <F.AmountField name="price" label="Price" currencySymbol="£" {...half} />
            <F.Select name="answer" label="The answer is" {...half}>
              {['quick', 'slow', 'refused', 'lost'].map((answer) => (
                <F.Select.Option key={answer}>{answer}</F.Select.Option>
              ))}
            </F.Select>
            <Rest />
            <F.SingleCheckboxField name="locked" label="Disable the button" />
            <FormSubmitButton isDisabled={Boolean(values.locked)}>Save</FormSubmitButton>
            <output data-qa="sent">{`Sent ${sent.length}: ${JSON.stringify(sent.at(-1) ?? {})}`}</output>
          </FieldsGridWrapper>
        </FormBinding.Form>
      )}
    </FormBinding>
  );
}

/**
 * Here the type lists its names, so `nickname` is the only one that a field accepts.
 */
const Short = FormBinding.of<{ nickname: string }>();

/**
 * Starts out filled in. Once the name is cleared, validation runs 300 ms after the last change,
 * without a submit. `FormAutoValidate` draws nothing, but it must be inside the `FormBinding`
 * whose values it watches.
 */
const ChecksItself = () => (
  <FormBinding initialValues={{ nickname: 'Ana' }} onSubmit={() => {}}>
    <FormBinding.Form css={{ maxWidth: '[720px]' }}>
      <FieldsGridWrapper>
        <Short.TextField name="nickname" label="Nickname" validate={required} />
        <FormAutoValidate />
        <PrimarySubmitButton text="Confirm" />
      </FieldsGridWrapper>
    </FormBinding.Form>
  </FormBinding>
);

export default { 'Every field': EveryField, 'Checks itself': ChecksItself };
