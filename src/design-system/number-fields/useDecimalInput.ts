import { type ChangeEvent, type FocusEvent, type Ref, useRef, useState } from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { replaceTypedText } from '#src/design-system/fields/replaceTypedText.ts';
import {
  acceptDecimalInput,
  type DecimalValue,
  formatToPrecision,
  normalizeDecimalInput,
  withTypedSign,
} from './decimalText.ts';

export interface DecimalRules {
  precision?: number;
  onlyPositive?: boolean;
  /** A zero is cleared when the field is left. */
  noZeroesAllowed?: boolean;
  /** An empty field stays empty instead of becoming zero. */
  allowEmpty?: boolean;
}

export interface DecimalInputOptions extends DecimalRules {
  inputRef?: Ref<HTMLInputElement>;
  value: DecimalValue;
  onChange?: (text: string) => void;
  onBlur?: (text: string) => void;
}

/** The properties of an input for amounts: rejects text that can't become a number, and formats the rest on leaving. */
export function useDecimalInput({
  inputRef,
  value,
  onChange,
  onBlur,
  precision = 2,
  onlyPositive,
  noZeroesAllowed,
  allowEmpty,
}: DecimalInputOptions) {
  const ref = useObjectRef(inputRef);
  const [typed, setTyped] = useState<string>();
  const typedSign = useRef<string>(undefined);
  // A screen that stores a number returns "1." as 1, which must not become "1.00" while somebody is typing.
  const isTypedNumber = typed !== undefined && typeof value === 'number' && Object.is(Number(typed), value);
  const shown = formatToPrecision(isTypedNumber ? typed : value, precision);

  return {
    ref,
    value: shown,
    onChange({ target }: ChangeEvent<HTMLInputElement>) {
      const entered = withTypedSign(target.value, shown, typedSign.current);
      const text = acceptDecimalInput(entered, shown, precision, onlyPositive);
      if (text !== shown) typedSign.current = /[.,](?=\d*$)/.exec(entered)?.[0];
      replaceTypedText(target, text);
      setTyped(text);
      onChange?.(text);
    },
    onBlur({ target }: FocusEvent<HTMLInputElement>) {
      const text = normalizeDecimalInput(target.value, precision, noZeroesAllowed, allowEmpty);
      setTyped(undefined);
      typedSign.current = undefined;
      onChange?.(text);
      onBlur?.(text);
    },
  };
}
