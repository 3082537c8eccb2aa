/*
 * Wraps ButtonBehaviour so that a day reports when a mouse or pen enters or leaves it, while touch
 * is ignored because a tap fires the same pointer events.
 */
import { ButtonBehaviour, type ButtonBehaviourProps } from '#src/design-system/actions/ButtonBehaviour.tsx';

interface DatePickerDayButtonProps extends Omit<ButtonBehaviourProps, 'onBlur'> {
  onHover?: () => void;
  /** Called when the pointer leaves the day. */
  onBlur?: () => void;
}

/**
 * onBlur is taken out of the rest, so it isn't attached as a handler for losing focus.
 */
export function DatePickerDayButton({ onHover, onBlur, ...rest }: DatePickerDayButtonProps) {
  return (
    <ButtonBehaviour
      {...rest}
      type="button"
      onPointerEnter={({ pointerType }) => pointerType !== 'touch' && onHover?.()}
      onPointerLeave={({ pointerType }) => pointerType !== 'touch' && onBlur?.()}
    />
  );
}
