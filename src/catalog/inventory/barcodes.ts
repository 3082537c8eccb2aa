import { useEffect } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';

const GTIN = /^(\d{8}|\d{12,14}|\d{18})$/;
const LONGEST_PAUSE = 500;
const SHORTEST_SCAN = 5;

export const looksLikeGtin = (text: string) => GTIN.test(text);

/** Whether a product's number ends in the right check digit. */
export function isValidGtin(text: string): boolean {
  if (!looksLikeGtin(text)) return false;
  const sum = [...text]
    .toReversed()
    .reduce((total, digit, place) => total + Number(digit) * (place % 2 ? 3 : 1), 0);
  return sum % 10 === 0;
}

/** Some scanners press the down arrow after Enter, which would scroll the page. */
export function suppressNextArrowDown() {
  const suppress = (event: KeyboardEvent) => event.key === 'ArrowDown' && event.preventDefault();
  document.body.addEventListener('keydown', suppress);
  setTimeout(() => document.body.removeEventListener('keydown', suppress), 0);
}

/** Returns a function that restores a field's current value as if it had been typed, so that React notices. */
function remember(field: EventTarget | null) {
  const isField =
    field instanceof HTMLInputElement ||
    field instanceof HTMLTextAreaElement ||
    field instanceof HTMLSelectElement;
  if (!isField) return undefined;
  const { value } = field;
  return () => {
    if (field.value === value) return;
    // React takes no notice of a value that is set on the element itself.
    Reflect.set(Object.getPrototypeOf(field) as object, 'value', value, field);
    field.dispatchEvent(
      new Event(field instanceof HTMLSelectElement ? 'change' : 'input', { bubbles: true }),
    );
  };
}

/**
 * A scanner works like a keyboard that types fast and ends with Enter. If a field has the focus, the scanned digits are
 * removed from it, and it doesn't receive the Enter.
 */
export function useBarcodeScanner(onScan: (code: string) => void, onInvalid?: (typed: string) => void) {
  const finish = useStableCallback((code: string) => {
    if (!isValidGtin(code)) return onInvalid?.(code);
    onScan(code);
    suppressNextArrowDown();
  });

  useEffect(() => {
    let typed = '';
    let restoreField: (() => void) | undefined;
    let timer: ReturnType<typeof setTimeout>;
    const forget = () => void (typed = '');

    function listen(event: KeyboardEvent) {
      const { key } = event;
      if (key.length !== 1 && key !== 'Enter') return;
      clearTimeout(timer);
      timer = setTimeout(forget, LONGEST_PAUSE);
      if (!typed) restoreField = remember(event.target);
      if (key !== 'Enter' || typed.replaceAll('Enter', '').length < SHORTEST_SCAN) {
        typed += key;
        return;
      }
      const code = typed;
      forget();
      if (looksLikeGtin(code)) {
        event.preventDefault();
        event.stopPropagation();
        restoreField?.();
      }
      finish(code);
    }
    document.addEventListener('keydown', listen, true);
    document.addEventListener('focusin', forget);
    return () => {
      clearTimeout(timer);
      document.removeEventListener('keydown', listen, true);
      document.removeEventListener('focusin', forget);
    };
  }, [finish]);
}
