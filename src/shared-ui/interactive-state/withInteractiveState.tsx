import { type ComponentType, type KeyboardEvent, type MouseEvent, type PointerEvent, useState } from 'react';
import { mergeProps } from 'react-aria/mergeProps';
import { getDisplayName } from '#src/core/components/getDisplayName.ts';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';

/** What a wrapped view learns about itself. Everything else that it gets belongs on its element. */
export interface InteractiveState {
  isHover: boolean;
  isActive: boolean;
  isDisabled: boolean;
  isPending: boolean;
  /** The last press has done its work. */
  isComplete: boolean;
  hasAction: boolean;
}

interface InteractiveProps {
  /** While the promise it returns is open, further presses do nothing. */
  onAction?: (event: MouseEvent<HTMLElement>) => unknown;
  isDisabled?: boolean;
  /** Says so instead of the running action. */
  isPending?: boolean;
}

/** Buttons and links click themselves when a key is pressed; other elements need it done. */
function pressByKey(event: KeyboardEvent<HTMLElement>) {
  const { currentTarget: element, target, key, repeat } = event;
  if (target !== element || repeat || element.matches('button, a[href]')) return;
  if (key !== 'Enter' && key !== ' ') return;
  event.preventDefault();
  element.click();
}

function usePointerState() {
  const [isHover, setIsHover] = useState(false);
  const [isActive, setIsActive] = useState(false);
  const release = () => setIsActive(false);
  return {
    isHover,
    isActive,
    pointerProps: {
      // A finger doesn't hover, and never says that it has gone.
      onPointerEnter: ({ pointerType }: PointerEvent) => setIsHover(pointerType !== 'touch'),
      onPointerLeave: () => {
        setIsHover(false);
        release();
      },
      onPointerDown: () => setIsActive(true),
      onPointerUp: release,
      onPointerCancel: release,
    },
  };
}

/** For the older kit: makes something to press of a view that puts its properties on one element. */
export function withInteractiveState<Props extends object>(View: ComponentType<Props>) {
  function Interactive({
    onAction,
    isDisabled = false,
    isPending,
    ...rest
  }: Omit<Props, keyof InteractiveState> & InteractiveProps) {
    const { isHover, isActive, pointerProps } = usePointerState();
    const action = useAsyncAction({ onAction, isDisabled });
    const isBusy = isPending ?? action.isPending;

    function press(event: MouseEvent<HTMLElement>) {
      // The row around a button has an action of its own.
      event.stopPropagation();
      if (!isBusy) void action.onAction?.(event);
    }
    const pressProps = onAction &&
      action.onAction && {
        role: 'button',
        tabIndex: 0,
        onClick: press,
        onKeyDown: pressByKey,
      };
    const state: InteractiveState = {
      isHover,
      isActive: isActive && Boolean(pressProps),
      isDisabled,
      isPending: isBusy,
      isComplete: action.isSuccess,
      hasAction: Boolean(onAction),
    };
    const attributes = {
      'aria-disabled': isDisabled || undefined,
      'aria-busy': isBusy || undefined,
    };
    const props = mergeProps(pointerProps, pressProps, attributes, rest);
    return <View {...(props as unknown as Props)} {...state} />;
  }
  Interactive.displayName = getDisplayName(View as ComponentType<never>);
  return Interactive;
}
