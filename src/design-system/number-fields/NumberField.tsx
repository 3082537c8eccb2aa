import { useRef } from 'react';
import { inputAffixes } from '#src/design-system/fields/inputAffixes.tsx';
import { TextField, type TextFieldProps } from '#src/design-system/fields/TextField.tsx';

function NumberFieldRoot({ onFocus, onMouseUp, ...props }: TextFieldProps) {
  const unchanged = useRef<string>(undefined);
  return (
    <TextField
      inputMode="decimal"
      inputDir="ltr"
      autoComplete="off"
      {...props}
      onFocus={(event) => {
        unchanged.current = event.target.value;
        event.target.select();
        onFocus?.(event);
      }}
      onMouseUp={(event) => {
        const { value, selectionStart, selectionEnd } = event.currentTarget;
        const isDragged = selectionStart !== selectionEnd && selectionEnd! - selectionStart! < value.length;
        // The first press, also on a field that a dialog has focused, keeps the number selected. The next sets the caret.
        if (value === unchanged.current && !isDragged) {
          event.currentTarget.select();
          event.preventDefault();
        }
        unchanged.current = undefined;
        onMouseUp?.(event);
      }}
    />
  );
}
NumberFieldRoot.displayName = 'Quorvel.DesignSystem.NumberField';

/** A field for numbers: typing replaces what it holds. For an amount, spread the result of `useDecimalInput` onto it. */
export const NumberField = Object.assign(NumberFieldRoot, inputAffixes);
