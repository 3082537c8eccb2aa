import { useEffect } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';

const GTIN = /^(\d{8}|\d{12,14}|\d{18})$/;
const LONGEST_PAUSE = 500;
const SHORTEST_SCAN = 5;

/** Whether a product's number ends in the right check digit. */
export function isValidGtin(text: string): boolean {
  if (!GTIN.test(text)) return false;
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

/** A scanner is a keyboard that types fast and ends with Enter. */
export function useBarcodeScanner(onScan: (code: string) => void, onInvalid?: () => void) {
  const finish = useStableCallback((code: string) => {
    if (!isValidGtin(code)) return onInvalid?.();
    onScan(code);
    suppressNextArrowDown();
  });

  useEffect(() => {
    let typed = '';
    let timer: ReturnType<typeof setTimeout>;
    function listen({ key }: KeyboardEvent) {
      clearTimeout(timer);
      timer = setTimeout(() => (typed = ''), LONGEST_PAUSE);
      if (key !== 'Enter' || typed.replaceAll('Enter', '').length < SHORTEST_SCAN) {
        typed += key;
        return;
      }
      finish(typed);
      typed = '';
    }
    document.addEventListener('keypress', listen);
    return () => {
      clearTimeout(timer);
      document.removeEventListener('keypress', listen);
    };
  }, [finish]);
}
