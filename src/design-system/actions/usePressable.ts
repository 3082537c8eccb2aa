import { type MouseEvent, type MouseEventHandler, useState } from 'react';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';

export interface PressableOptions {
  /** While the promise it returns is open, further presses do nothing. */
  onAction?: (event: MouseEvent<HTMLElement>) => unknown;
  isDisabled?: boolean;
  /** Says so instead of the running action. */
  isPending?: boolean;
  type?: 'button' | 'submit' | 'reset';
  /** Lets the elements around it hear of the press, too. */
  disableStopPropagation?: boolean;
  onClick?: MouseEventHandler<HTMLButtonElement>;
}

// Clicks that follow each other quickly in one place are one series, and each but the first has a higher count.
let series = 0;
const count = ({ detail }: { detail: number }) => {
  if (detail < 2) series += 1;
};
globalThis.window?.addEventListener('click', count, { capture: true });

/** What makes a button of an element: one press runs one action. */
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
  // The second click of a double click was meant for what stood in this place before.
  const isForAnother = ({ detail }: MouseEvent) => detail > 1 && appearedIn === series;

  function press(event: MouseEvent<HTMLButtonElement>) {
    if (!disableStopPropagation) event.stopPropagation();
    if (isBusy || isForAnother(event)) {
      // Else a second press would send the form again.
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
