/*
 * Gallery of number fields, steppers and loud inputs, each tied to state so that typing works. The
 * input hooks take a value and an `onChange`, and their result is spread onto the field. Small
 * wrapper components hold the state wherever `statesOf` does not supply it.
 */
import { useState } from 'react';
import { FieldsInGallery, statesOf } from '#src/design-system/fields/fieldsInGallery.tsx';
import { InputLoud } from '#src/design-system/input-loud/InputLoud.tsx';
import { useLoudDecimalInput } from '#src/design-system/input-loud/useLoudDecimalInput.ts';
import { NumberField } from './NumberField.tsx';
import { NumberFieldWithSegmentedControl } from './NumberFieldWithSegmentedControl.tsx';
import { StepperField, type StepperFieldProps } from './StepperField.tsx';
import { useDecimalInput } from './useDecimalInput.ts';
import { useSegmentedDecimalInput } from './useSegmentedDecimalInput.ts';

const POUND = <NumberField.TextPrefix>£</NumberField.TextPrefix>;
/**
 * `value` is what the `type` of the segmented input holds, so its initial state has to be one of
 * these.
 */
const UNITS = [
  { value: 'FIXED', label: '£' },
  { value: 'PERCENTAGE', label: '%' },
];

function KeptAsNumber() {
  const [price, setPrice] = useState<number | null>(null);
  // The change arrives as text although the state is a number. Empty text needs its own case,
  // because `Number('')` is 0 and a cleared field would turn into a zero.
  const onChange = (text: string) => setPrice(text === '' ? null : Number(text));
  const input = useDecimalInput({ value: price, onChange, onlyPositive: true, allowEmpty: true });
  return (
    <FieldsInGallery>
      <NumberField label="May stay empty" prefix={POUND} {...input} />
    </FieldsInGallery>
  );
}

/**
 * Holds the value that the stepper reports. The given `value` only sets the start, and the state's
 * props follow the spread so that they replace it.
 */
function Stepper(props: StepperFieldProps) {
  const [value, setValue] = useState(props.value ?? '');
  return <StepperField {...props} value={value} onChange={setValue} />;
}

/**
 * `value` is taken out as the starting value, and the other props pass on unchanged as the look.
 */
function Loud({ value: first = '', ...look }: Parameters<typeof InputLoud>[0]) {
  const [value, onChange] = useState(first);
  const input = useLoudDecimalInput({ value, onChange });
  return <InputLoud {...look} {...input} prefix={<InputLoud.TextAffix>£</InputLoud.TextAffix>} />;
}

export default {
  Amount: statesOf('58.00', function Amount({ value, onChange, ...field }) {
    return <NumberField {...field} prefix={POUND} {...useDecimalInput({ value, onChange })} />;
  }),
  'Kept as a number': KeptAsNumber,
  'With a unit': statesOf('15.00', function WithUnit({ value: number, onChange, ...field }) {
    // The unit is kept here, while the number is kept by the caller.
    const [type, setType] = useState('PERCENTAGE');
    const input = useSegmentedDecimalInput({
      options: UNITS,
      value: { type, number },
      // Type and number arrive together in one object and are split again between their two
      // owners.
      onChange(next) {
        setType(next.type);
        onChange(next.number);
      },
    });
    return <NumberFieldWithSegmentedControl {...field} {...input} />;
  }),
  Stepper: statesOf('3', (field) => <StepperField {...field} min={0} />),
  'Compact stepper': statesOf('3', (field) => <StepperField {...field} type="compact" fixedWidth="140px" />),
  'Stepper rules': () => (
    <FieldsInGallery>
      <Stepper label="Two decimals" precision={2} allowEmpty />
      <Stepper label="From 10" min={10} value="10" />
      <Stepper label="Up to 10" max={10} />
    </FieldsInGallery>
  ),
  // The error is a fixed text, so typing a smaller refund does not remove it.
  Loud: () => (
    <FieldsInGallery>
      <Loud label="Tip" />
      <Loud label="Cash given" value="60.00" size="2xl" alignment="center" />
      <Loud label="Refund" value="80.00" error="At most £58.00" />
      <Loud label="Paid" value="58.00" disabled />
    </FieldsInGallery>
  ),
};
