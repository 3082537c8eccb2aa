import { type ReactNode, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { createPortal } from 'react-dom';
import { css } from '#src/design-system/foundations/css.ts';
import { isKeypadKey, type KeypadKey } from './usePinInput.ts';

const whole = css({
  width: 'fullWidth',
  height: 'fullHeight',
  maxWidth: '[none]',
  maxHeight: '[none]',
  padding: '0',
  border: 'none',
  outline: 'none',
  background: 'background.page',
});

/** On paper, backgrounds are left out, so the page behind would show. A receipt may still be printing, in a frame. */
const ALONE_IN_PRINT = 'body>:not([data-lock-layer],iframe){display:none!important}';

/** Tab goes from the last button to the first one, and back. */
function moveFocus(dialog: HTMLElement, step: 1 | -1) {
  const buttons = [...dialog.querySelectorAll('button')].filter(
    (button) => !button.closest('[inert]') && button.checkVisibility({ visibilityProperty: true }),
  );
  const index = buttons.indexOf(document.activeElement as HTMLButtonElement);
  buttons.at(index < 0 ? Math.min(step, 0) : (index + step) % buttons.length)?.focus();
}

/** Also identifies digits by the key's position: on a Czech keyboard, that row types letters. */
const keypadKeyOf = ({ key, code }: KeyboardEvent) => [key, /^Digit(\d)$/.exec(code)?.[1]].find(isKeypadKey);

interface LockLayerProps {
  label: string;
  onKey: (key: KeypadKey) => void;
  onEscape?: () => void;
  children: ReactNode;
}

/**
 * The browser's own modal dialog: it stays above everything that the page opens later, and the page is inert. No key
 * reaches the page's shortcuts, and no press closes anything there.
 */
export function LockLayer({ label, onKey, onEscape, children }: LockLayerProps) {
  const ref = useRef<HTMLDialogElement>(null);
  function show() {
    ref.current?.showModal();
    ref.current?.focus();
  }
  useLayoutEffect(() => {
    const dialog = ref.current!;
    show();
    // Closing it returns the focus to where it was.
    return () => dialog.close();
  }, []);

  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    event.stopImmediatePropagation();
    if (event.ctrlKey || event.metaKey || event.altKey) return;
    const key = keypadKeyOf(event);
    if (key) onKey(key);
    else if (event.key === 'Tab') moveFocus(ref.current!, event.shiftKey ? -1 : 1);
    else if (event.key === 'Escape') onEscape?.();
    else return;
    event.preventDefault();
  });
  // People start typing as soon as they see the keypad.
  useLayoutEffect(() => {
    const listener = (event: KeyboardEvent) => onKeyDown(event);
    window.addEventListener('keydown', listener, true);
    return () => window.removeEventListener('keydown', listener, true);
  }, []);

  return createPortal(
    // On a phone, Back closes a dialog without asking.
    <dialog
      ref={ref}
      aria-label={label}
      tabIndex={-1}
      data-lock-layer
      data-no-close-overlay
      className={whole}
      onClose={show}
    >
      <style media="print">{ALONE_IN_PRINT}</style>
      {children}
    </dialog>,
    document.body,
  );
}
