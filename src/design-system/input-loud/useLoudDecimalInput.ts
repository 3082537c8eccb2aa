import {
  type DecimalInputOptions,
  useDecimalInput,
} from '#src/design-system/number-fields/useDecimalInput.ts';

/** The properties of an `InputLoud` for an amount. Left empty, it stays empty. */
export function useLoudDecimalInput(
  options: Pick<DecimalInputOptions, 'value' | 'onChange' | 'onBlur' | 'precision'>,
) {
  const { value, onChange, onBlur } = useDecimalInput({ ...options, allowEmpty: true });
  return { value, onChange, onBlur, inputMode: 'decimal', type: 'text' } as const;
}
