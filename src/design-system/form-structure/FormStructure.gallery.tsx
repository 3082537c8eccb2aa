/*
 * Shows the form layout in a gallery: a whole form, a section that folds, and a section body
 * inside a modal. The whole form keeps its values in one object. Two helpers turn a field's name
 * into the value and change handler that its control takes, and the hooks for phone, birthday and
 * decimal numbers are fed by the same helpers. The JSON at the end of the form shows what has been
 * stored after each change.
 */
import { type FormEvent, useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Calendar } from '#src/design-system/calendar/Calendar.tsx';
import { ColorPicker } from '#src/design-system/color-picker/ColorPicker.tsx';
import { DateOfBirthField } from '#src/design-system/fields/DateOfBirthField.tsx';
import { EmailField } from '#src/design-system/fields/EmailField.tsx';
import { PasswordField } from '#src/design-system/fields/PasswordField.tsx';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { TextFieldPreview } from '#src/design-system/fields/TextFieldPreview.tsx';
import { type DateOfBirth, useDateOfBirthFields } from '#src/design-system/fields/useDateOfBirthFields.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { InputLoud } from '#src/design-system/input-loud/InputLoud.tsx';
import { useLoudDecimalInput } from '#src/design-system/input-loud/useLoudDecimalInput.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { AutocompleteMultiSelect } from '#src/design-system/multi-select/AutocompleteMultiSelect.tsx';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { NumberFieldWithSegmentedControl } from '#src/design-system/number-fields/NumberFieldWithSegmentedControl.tsx';
import { StepperField } from '#src/design-system/number-fields/StepperField.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import { useSegmentedDecimalInput } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { PhoneNumberField } from '#src/design-system/phone-field/PhoneNumberField.tsx';
import { usePhoneNumberField } from '#src/design-system/phone-field/usePhoneNumberField.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Slider } from '#src/design-system/slider/Slider.tsx';
import { FormStructure } from './FormStructure.tsx';

const { Section, Subsection, Row } = FormStructure;

/**
 * The types below are derived from this object, so a new field starts here. The assertions are
 * needed because a bare {} would have no known fields and a bare [] would become never[]. Note
 * that days is text while hours is a number, as their controls are given them.
 */
const EMPTY = {
  name: '',
  email: '',
  phone: '',
  birthday: {} as DateOfBirth,
  password: '',
  note: '',
  search: '',
  role: '',
  location: '',
  services: [] as string[],
  rate: '',
  commission: { type: 'PERCENTAGE', number: '' },
  days: '5',
  bonus: '',
  hours: 30,
  color: '#6950f3',
  start: '',
  access: 'Basic',
};
type Values = typeof EMPTY;
/**
 * Maps each name to itself if its value is a string and to never otherwise, then takes the union.
 * "days" and "color" stay, while "hours", "services", "birthday" and "commission" drop out.
 */
type TextName = { [Name in keyof Values]: Values[Name] extends string ? Name : never }[keyof Values];

/**
 * The commission in EMPTY starts with the type PERCENTAGE, which is the value of the % option
 * here.
 */
const UNITS = [
  { value: 'FIXED', label: '£' },
  { value: 'PERCENTAGE', label: '%' },
];
/**
 * Created once outside the component, so each render passes the same element.
 */
const POUND = <NumberField.TextPrefix>£</NumberField.TextPrefix>;

/**
 * The bar sticks to the top while the form scrolls. Its background covers the fields that pass
 * beneath it, and the z-index keeps it above those that are positioned.
 */
const header = css({
  position: 'sticky',
  top: '0',
  zIndex: 2,
  display: 'flex',
  justifyContent: 'end',
  paddingBlock: '100',
  background: 'background.page',
});

function WholeForm() {
  const [values, setValues] = useState(EMPTY);
  const [nameError, setNameError] = useState('');
  // For controls that hand over the bare value. Being generic over the name ties the value to its
  // handler: held('services') takes a string[] and held('hours') a number.
  const held = <Name extends keyof Values>(name: Name) => ({
    value: values[name],
    // The updater starts from the latest values rather than those of this render, so two fields
    // that change in the same batch don't undo each other.
    onChange: (value: Values[Name]) => setValues((before) => ({ ...before, [name]: value })),
  });
  // For controls that hand over a change event: it unwraps the text and passes it to held. The
  // parameter is limited to TextName because an event's value is a string, which would be wrong
  // for hours or services.
  const typed = (name: TextName) => ({
    value: values[name],
    onChange: ({ target }: { target: { value: string } }) => held(name).onChange(target.value),
  });
  const phone = usePhoneNumberField({ ...held('phone'), defaultCountry: 'US' });
  // The birthday hook gets only the handler. The form is told about changes but doesn't feed its
  // value back, unlike with the phone, rate, commission and bonus.
  const birthday = useDateOfBirthFields({ onChange: held('birthday').onChange });
  const rate = useDecimalInput(held('rate'));
  const commission = useSegmentedDecimalInput({ ...held('commission'), options: UNITS });
  const bonus = useLoudDecimalInput(held('bonus'));

  // Preventing the default stops the browser from submitting the form itself, which would load a
  // new page and lose the values.
  function answerSlowly(event: FormEvent) {
    event.preventDefault();
    // The error arrives three seconds after the submit, so the form can be used in the meantime.
    // The name field sits in a body with animateContentHeight, where an added message lets the
    // height be seen following.
    setTimeout(() => setNameError('Somebody has this name already'), 3000);
  }

  // The form's attributes come from a function, so the submit handler passes through it together
  // with the styles. The two Selects are wired differently: Role has options and reports a change
  // event, hence typed, while Location has items and reports the bare key, such as "soho", hence
  // onSelectionChange with held.
  return (
    <form
      {...FormStructure.getWrapperProps({
        hasDivider: true,
        css: { maxWidth: '[720px]', '--scroll-offset': '72px' },
        onSubmit: answerSlowly,
      })}
    >
      <div className={header}>
        <Button type="submit">Save</Button>
      </div>
      <Section>
        <Section.Header title="Profile" description="Who they are and how to reach them." />
        <Section.Body animateContentHeight>
          <Row splitEqually>
            <TextField label="Name" isRequired showRequiredHint error={nameError} {...typed('name')} />
            <EmailField label="Email" {...typed('email')} />
          </Row>
          <Row splitEqually>
            <PhoneNumberField label="Mobile" {...phone} />
            <DateOfBirthField label="Date of birth" {...birthday} />
          </Row>
          <PasswordField label="Password" autoComplete="new-password" {...typed('password')} />
          <TextArea label="Note" description="For internal use only." maxLength={1000} {...typed('note')} />
        </Section.Body>
      </Section>
      <Section>
        <Section.Header title="Work" suffix={<Section.OnOffTag isOn />} />
        <Section.Body>
          <SearchField label="Manager" {...typed('search')} />
          <Row splitEqually>
            <Select label="Role" placeholder="Select a role" {...typed('role')}>
              <Select.Option value="barber">Barber</Select.Option>
              <Select.Option value="stylist">Stylist</Select.Option>
            </Select>
            <Select label="Location" value={values.location} onSelectionChange={held('location').onChange}>
              <Select.Item key="marylebone" title="Marylebone" description="12 Blandford Street" />
              <Select.Item key="soho" title="Soho" description="4 Greek Street" />
            </Select>
          </Row>
          <AutocompleteMultiSelect label="Services" {...held('services')}>
            <AutocompleteMultiSelect.Option key="cut">Haircut</AutocompleteMultiSelect.Option>
            <AutocompleteMultiSelect.Option key="shave">Shave</AutocompleteMultiSelect.Option>
          </AutocompleteMultiSelect>
          <TextFieldPreview
            label="Access"
            value={values.access}
            onAction={() => held('access').onChange('Full')}
          />
          <Subsection>
            <Subsection.Header title="Pay" />
            <Row splitEqually>
              <NumberField label="Hourly rate" prefix={POUND} {...rate} />
              <NumberFieldWithSegmentedControl label="Commission" {...commission} />
              <StepperField label="Days a week" min={1} max={7} {...held('days')} />
            </Row>
            <InputLoud label="Bonus" prefix={<InputLoud.TextAffix>£</InputLoud.TextAffix>} {...bonus} />
            <Slider label="Hours a week" maxValue={48} {...held('hours')} />
          </Subsection>
          <Subsection isCompact>
            <Subsection.Header title="Color and first day" />
            <Row>
              <ColorPicker {...held('color')} />
              <Calendar
                currentDate="2026-03-19"
                selectedDays={values.start}
                onDayClick={held('start').onChange}
              />
            </Row>
          </Subsection>
        </Section.Body>
      </Section>
      <output dir="ltr" className={css({ overflowWrap: 'anywhere' })}>
        {JSON.stringify(values)}
      </output>
    </form>
  );
}

function Folding() {
  const [isOn, setIsOn] = useState(true);
  // The button goes into the header's suffix, outside the body that it folds, so it is still there
  // to unfold it.
  const toggle = (
    <Button variant="secondary" onAction={() => setIsOn(!isOn)}>
      {isOn ? 'Disable' : 'Enable'}
    </Button>
  );
  // The body receives true or false here and never undefined, which is what makes it collapsible
  // in the first place.
  return (
    <Section hasContainer css={{ maxWidth: '[720px]' }}>
      <Section.Header title="Deposits" description="Paid while booking." suffix={toggle} />
      <Section.Body isCollapsed={!isOn}>
        <TextField label="Terms" />
      </Section.Body>
    </Section>
  );
}

/**
 * The section body is used without a surrounding Section or form wrapper; the modal's own section
 * takes their place.
 */
function InModal() {
  const [isOpen, setIsOpen] = useState(false);
  // Keeps the whole series of choices instead of the latest one, so the output reveals each call
  // of the handler: "No tax" and then "Reduced 5%" gives "none, reduced". The state lives outside
  // the modal and therefore survives closing it.
  const [choices, setChoices] = useState<string[]>([]);
  // With no choices yet, at(-1) gives undefined and the Select starts without a value. Afterwards
  // it gets the last key in the list.
  return (
    <>
      <Button onAction={() => setIsOpen(true)}>Add a service charge</Button>
      <Modal isOpen={isOpen} title="Add a service charge" onClose={() => setIsOpen(false)}>
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section>
            <Section.Body>
              <TextField label="Title" defaultValue="Home visit" />
              <Select
                label="Tax rate"
                value={choices.at(-1)}
                onSelectionChange={(key) => setChoices([...choices, key])}
              >
                <Select.Item key="none">No tax</Select.Item>
                <Select.Item key="old" isDisabled>
                  Reduced, until 2025
                </Select.Item>
                <Select.Item key="reduced">Reduced 5%</Select.Item>
                <Select.Item key="standard">Standard 20%</Select.Item>
              </Select>
              <output>{choices.join(', ')}</output>
            </Section.Body>
          </Modal.Body.Section>
        </Modal.Body>
      </Modal>
    </>
  );
}

export default { 'Whole form': WholeForm, Folding, 'In a modal': InModal };
