import { inputAffixes } from '#src/design-system/fields/inputAffixes.tsx';
import { TextField, type TextFieldProps } from '#src/design-system/fields/TextField.tsx';

const NumberFieldRoot = (props: TextFieldProps) => (
  <TextField inputMode="decimal" inputDir="ltr" autoComplete="off" {...props} />
);
NumberFieldRoot.displayName = 'Quorvel.DesignSystem.NumberField';

/** A field for numbers. For an amount, spread the result of `useDecimalInput` onto it. */
export const NumberField = Object.assign(NumberFieldRoot, inputAffixes);
