import { type MouseEvent, type MouseEventHandler, useRef, useState } from 'react';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';

export interface PressableOptions {
  /** While the returned promise is pending, further presses do nothing. */
  onAction?: (event: MouseEvent<HTMLElement>) => unknown;
  isDisabled?: boolean;
  /** Marks the button as busy from outside, instead of following the action's promise. */
  isPending?: boolean;
  type?: 'button' | 'submit' | 'reset';
  /** Lets surrounding elements receive the press, too. */
  disableStopPropagation?: boolean;
  onClick?: MouseEventHandler<HTMLButtonElement>;
}

// Quick clicks in one place form a series, and each one after the first has a higher count.
let series = 0;
const count = ({ detail }: { detail: number }) => {
  if (detail < 2) series += 1;
};
globalThis.window?.addEventListener('click', count, { capture: true });

/** A press may disable the button itself, like "Next" on the last page. Such a button keeps the focus until it is left. */
function useHeldFocus(isDisabled: boolean) {
  const pressedRef = useRef<HTMLElement>(null);
  const [isHeld, setIsHeld] = useState(false);
  useClientLayoutEffect(() => {
    const button = pressedRef.current;
    const { activeElement } = document;
    // The browser takes the focus from a button that React has moved within the page.
    if (!isDisabled || !button || (activeElement !== button && activeElement !== document.body))
      return undefined;
    const letGo = () => setIsHeld(false);
    setIsHeld(true);
    button.addEventListener('blur', letGo);
    return () => {
      button.removeEventListener('blur', letGo);
      letGo();
    };
  }, [isDisabled]);
  return { pressedRef, isHeld };
}

/** Turns an element into a button: one press runs one action. */
export function usePressable({
  onAction,
  isDisabled = false,
  isPending,
  type = 'button',
  disableStopPropagation = false,
  onClick,
}: PressableOptions) {
  const action = useAsyncAction({ onAction, isDisabled });
  const isBusy = isPending ?? action.isPending;
  const { pressedRef, isHeld } = useHeldFocus(isDisabled);
  const [appearedIn] = useState(() => series);
  // The second click of a double click was meant for whatever was here before.
  const isForAnother = ({ detail }: MouseEvent) => detail > 1 && appearedIn === series;

  function press(event: MouseEvent<HTMLButtonElement>) {
    if (!disableStopPropagation) event.stopPropagation();
    if (isBusy || isDisabled || isForAnother(event)) {
      // Otherwise a second press would submit the form again.
      event.preventDefault();
      return;
    }
    pressedRef.current = event.currentTarget;
    onClick?.(event);
    void action.onAction?.(event);
  }

  return {
    isPending: isBusy,
    pressableProps: {
      type,
      // A busy button stays enabled: a disabled one would lose the keyboard's focus.
      disabled: isDisabled && !isHeld,
      // Left out otherwise: callers may set it themselves.
      ...(isDisabled && isHeld && { 'aria-disabled': true }),
      'aria-busy': isBusy || undefined,
      onClick: press,
    },
  };
}
