import { type MouseEvent, type MouseEventHandler, useState } from 'react';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';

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
  const [appearedIn] = useState(() => series);
  // The second click of a double click was meant for whatever was here before.
  const isForAnother = ({ detail }: MouseEvent) => detail > 1 && appearedIn === series;

  function press(event: MouseEvent<HTMLButtonElement>) {
    if (!disableStopPropagation) event.stopPropagation();
    if (isBusy || isForAnother(event)) {
      // Otherwise a second press would submit the form again.
      event.preventDefault();
      return;
    }
    onClick?.(event);
    void action.onAction?.(event);
  }

  return {
    isPending: isBusy,
    // A busy button stays enabled: a disabled one would lose the keyboard's focus.
    pressableProps: { type, disabled: isDisabled, 'aria-busy': isBusy || undefined, onClick: press },
  };
}
