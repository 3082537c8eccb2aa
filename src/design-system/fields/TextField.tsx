import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { FieldFrame } from './FieldFrame.tsx';
import { inputAffixes } from './inputAffixes.tsx';
import { InputStructure, type InputStructureProps } from './InputStructure.tsx';
import { type FieldOptions, useField } from './useField.ts';

export type TextFieldProps = FieldOptions & Omit<InputStructureProps, 'isSuccess'>;

function TextFieldRoot(props: TextFieldProps) {
  const { frame, control } = useField(props);
  return (
    <FieldFrame {...frame}>
      <InputStructure {...control} />
    </FieldFrame>
  );
}
TextFieldRoot.displayName = 'Quorvel.DesignSystem.TextField';

const SQUARE = { borderRadius: 'm', '& > *': { borderRadius: 'm' } } as const;

/** A button with the same corners as the field beside it. */
const TextFieldButton = (props: Omit<ButtonProps, 'variant' | 'shape' | 'css'>) => (
  <Button {...props} variant="secondary" shape="circle" css={SQUARE} />
);
TextFieldButton.displayName = 'Quorvel.DesignSystem.TextField.Button';

/** One line of text, with its label, description and error. The ref is the input. */
export const TextField = Object.assign(TextFieldRoot, inputAffixes, { Button: TextFieldButton });
