import { TextField, type TextFieldProps } from './TextField.tsx';

export function EmailField(props: TextFieldProps) {
  return (
    <TextField
      // With the type "email" the browser would refuse the form in its own words, and hide the caret's place.
      inputMode="email"
      autoCapitalize="none"
      autoCorrect="off"
      spellCheck={false}
      inputDir="ltr"
      {...props}
    />
  );
}
EmailField.displayName = 'Quorvel.DesignSystem.EmailField';
