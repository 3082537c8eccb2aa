import type { MouseEvent, MouseEventHandler } from 'react';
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

  function press(event: MouseEvent<HTMLButtonElement>) {
    if (!disableStopPropagation) event.stopPropagation();
    if (isBusy) {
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
