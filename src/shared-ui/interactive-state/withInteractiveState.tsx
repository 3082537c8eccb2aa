import { type ComponentType, type KeyboardEvent, type MouseEvent, type PointerEvent, useState } from 'react';
import { mergeProps } from 'react-aria/mergeProps';
import { getDisplayName } from '#src/core/components/getDisplayName.ts';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';

/** The interaction state of a wrapped view. All other properties belong on its element. */
export interface InteractiveState {
  isHover: boolean;
  isActive: boolean;
  isDisabled: boolean;
  isPending: boolean;
  /** The last press has finished its action. */
  isComplete: boolean;
  hasAction: boolean;
}

interface InteractiveProps {
  /** While the returned promise is pending, further presses do nothing. */
  onAction?: (event: MouseEvent<HTMLElement>) => unknown;
  isDisabled?: boolean;
  /** Marks it as busy from outside, instead of following the action's promise. */
  isPending?: boolean;
}

/** Browsers turn a key press into a click only for buttons and links; other elements need this. */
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
      // A finger doesn't hover, and its leaving isn't reported.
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

/** For the older components: makes a view pressable that passes its properties to one element. */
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
      // The surrounding row has its own action.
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
