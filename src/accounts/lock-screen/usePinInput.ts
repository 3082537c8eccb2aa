/*
 * Collects a PIN key by key and reports when it's full. The PIN is kept twice: the state is for
 * rendering, and the ref is what the next key builds on.
 */
import { useRef, useState } from 'react';
import { DEFAULT_PIN_LENGTH } from '#src/accounts/pin-switching/pinSession.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';

export const KEYPAD_KEYS = {
  ONE: '1',
  TWO: '2',
  THREE: '3',
  FOUR: '4',
  FIVE: '5',
  SIX: '6',
  SEVEN: '7',
  EIGHT: '8',
  NINE: '9',
  ZERO: '0',
  BACKSPACE: 'Backspace',
} as const;

export type KeypadKey = (typeof KEYPAD_KEYS)[keyof typeof KEYPAD_KEYS];

export const isKeypadKey = (value: unknown): value is KeypadKey =>
  Object.values<unknown>(KEYPAD_KEYS).includes(value);

interface PinInputOptions {
  maxLength?: number;
  onKeyPress?: (key: KeypadKey) => void;
  onChange?: (pin: string) => void;
  onComplete?: (pin: string) => void;
}

export function usePinInput({
  maxLength = DEFAULT_PIN_LENGTH,
  onKeyPress,
  onChange,
  onComplete,
}: PinInputOptions) {
  const [pin, setPin] = useState('');
  const [hasError, setHasError] = useState(false);
  // A fast typist presses the next key before the last one has rendered.
  const typed = useRef('');

  // Every change goes through here, so that ref and state stay equal. With a maximum of 4, '123'
  // and a 4 call onComplete with '1234'; a fifth digit is dropped without onChange.
  function apply(next: string) {
    if (next.length > maxLength) return;
    typed.current = next;
    setPin(next);
    onChange?.(next);
    if (next.length === maxLength) onComplete?.(next);
  }

  return {
    pin,
    hasError,
    onError: useStableCallback(() => setHasError(true)),
    onErrorAnimationEnd: useStableCallback(() => {
      // The error and the PIN are cleared together, so the next attempt starts with empty dots.
      setHasError(false);
      apply('');
    }),
    onKeypadKeyPress: useStableCallback((key: KeypadKey) => {
      // Hears each key, including a digit that apply then drops.
      onKeyPress?.(key);
      apply(key === KEYPAD_KEYS.BACKSPACE ? typed.current.slice(0, -1) : typed.current + key);
    }),
  };
}
