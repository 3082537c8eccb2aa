import { TextField, type TextFieldProps } from './TextField.tsx';

export function EmailField(props: TextFieldProps) {
  return (
    <TextField
      // With the type "email", the browser would show its own error messages and hide the caret's position.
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
